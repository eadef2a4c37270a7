/*
 * Checks ActiveRagdoll on a wolf: which hits make it flinch or fall, how it lies, rises and dies,
 * and what it reports meanwhile. The test class is made anew for each case, so world, wolf and the
 * list of calls start fresh. The handlers write the events into that list in order, and the tests
 * compare it with the expected sequence. React and Fall start a reaction, GetUp leads back through
 * Blend and GettingUp to Animated, and time passes only through Tick and Run.
 */
using Pawstead.Engine;

namespace Pawstead.Tests;

public class HitBodies
{
    readonly World world = new();
    readonly SceneObject wolf;
    readonly ActiveRagdoll body;
    readonly Animator animator;
    readonly List<string> calls = [];

    public HitBodies()
    {
        wolf = world.Make("Wolf");
        wolf.Add<Skeleton>().Blueprint = Blueprint.Read(Path.Combine(AppContext.BaseDirectory, "content", "creatures", "wolf.txt"));
        animator = wolf.Add<Animator>();
        body = wolf.Add<ActiveRagdoll>();
        body.Hit += () => calls.Add("hit");
        body.TransitionStarted += () => calls.Add("transition");
        body.GetUpStarted += () => calls.Add("get up");
        // IsFull still tells here which kind of reaction has ended, so it is noted first and
        // cleared afterwards. Without the clearing, a later flinch would be noted as full.
        body.Finished += () =>
        {
            calls.Add(body.IsFull ? "finished full" : "finished");
            body.IsFull = false;
        };
        // The body becomes ready only in a tick; before that it has no parts to hit and a fall is
        // merely remembered.
        world.Tick();
    }

    Vector3 Root => body.Bones[0].Body.Position;

    void GetUp()
    {
        // The animation has to be chosen first, with no fade, since BlendBack leads from the lying
        // pose into what the animator plays.
        animator.CrossFade("Stand Up", 0);
        body.BlendBack();
    }

    [Theory]
    [InlineData(1, BodyState.Animated, false, "")]
    [InlineData(2, BodyState.Blend, false, "hit")]
    [InlineData(10, BodyState.Blend, false, "hit")]
    [InlineData(11, BodyState.Ragdoll, true, "hit")]
    [InlineData(float.NaN, BodyState.Animated, false, "")]
    public void The_force_decides_what_a_hit_does(float force, BodyState state, bool full, string called)
    {
        body.React(3, new(force, 0, 0));
        Assert.Equal((state, full, called), (body.State, body.IsFull, string.Join(',', calls)));
        // A flinch is over within .6 seconds and reports it. A full fall stays down and adds no
        // call.
        world.Run(.6f);
        Assert.Equal(state == BodyState.Blend ? "hit,finished" : called, string.Join(',', calls));
    }

    [Theory]
    [InlineData(float.NaN)]
    [InlineData(float.PositiveInfinity)]
    [InlineData(3e38f)]
    public void A_body_that_is_thrown_out_of_the_world_comes_back(float speed)
    {
        // A force of 3e38 is finite, but its squared length overflows to infinity, so it must be
        // ignored just like NaN and infinity.
        body.React(3, new(speed, 0, speed));
        Assert.Equal(BodyState.Animated, body.State);
        body.Fall();
        world.Run(.1f);
        var place = Root;
        body.Bones[3].Body.Velocity = new(speed, 0, 0);
        body.Bones[5].Body.Spin = new(0, speed, 0);
        world.Run(2);
        Assert.True(Vector3.Distance(place, Root) < 3, $"It lies at {Root}.");
        wolf.Position = new(speed, 0, 0);
        world.Run(.1f);
        GetUp();
        world.Run(2);
        (wolf.Position, wolf.Rotation) = (new(speed), new(speed, 0, 0, speed));
        world.Run(.1f);
        // Place and rotation of the wolf were spoilt as well, so being near the origin means that
        // the last usable place was kept.
        Assert.True(body.Bones[3].Body.Position.Length() < 3, $"It stands at {wolf.Position}, turned by {wolf.Rotation}.");
    }

    [Theory]
    [InlineData(true, BodyState.Blend)]
    [InlineData(false, BodyState.Animated)]
    public void A_flinch_begins_anew_with_each_hit_that_holds_and_ends_once(bool holds, BodyState state)
    {
        body.React(3, new(9, 0, 0));
        animator.Enabled = body.Enabled = false;
        world.Run(.3f);
        // Here .3 seconds of the first flinch have passed. After .4 more it would be over, unless
        // this hit holds and starts it anew. It runs on although body and animator are disabled.
        body.React(3, new(9, 0, 0), holds);
        world.Run(.4f);
        Assert.Equal(state, body.State);
        world.Run(.4f);
        Assert.Equal(["hit", "hit", "finished"], calls);

        body.PartsEnabled = false;
        // With the parts switched off a hit does nothing and raises no event, but Fall still works
        // and adds the fourth call.
        body.React(3, new(9, 0, 0));
        Assert.Equal((BodyState.Animated, 3), (body.State, calls.Count));
        body.Fall();
        Assert.Equal((BodyState.Ragdoll, 4), (body.State, calls.Count));
        world.Run(2);
        Assert.InRange(Root.Y, 0, .3f);
    }

    [Fact]
    public void A_blow_from_the_side_moves_the_trunk_over_standing_feet()
    {
        var skeleton = wolf.Get<Skeleton>()!;
        int chest = skeleton.Joint("chest"), foot = skeleton.Joint("fore4.L");
        world.Run(1);
        var (trunk, stood) = (skeleton.WorldPosition(chest), skeleton.WorldPosition(foot));
        body.React(0, new(9, 0, 0));
        world.Run(.12f);
        Assert.InRange(skeleton.WorldPosition(chest).X - trunk.X, .05f, .3f);
        // The blow shifts the chest by at least 5 cm while the foot may move by 1 cm at most, so
        // the leg has to give between them.
        Assert.InRange(Vector3.Distance(skeleton.WorldPosition(foot), stood), 0, .01f);
        world.Run(1.5f);
        Assert.InRange(Vector3.Distance(skeleton.WorldPosition(chest), trunk), 0, .03f);
    }

    [Fact]
    public void A_felled_wolf_lies_and_rises()
    {
        body.Fall();
        for (var i = 0; i < 5; i++)
        {
            world.Run(1);
            // Falling again while it lies must neither raise another event nor keep the body from
            // coming to rest.
            body.Fall();
        }
        Assert.Equal(["hit"], calls);
        Assert.InRange(Root.Y, 0, .3f);
        Assert.Equal(0, body.Bones[0].Body.Velocity.Length());
        body.React(0, new(5, 0, 0));
        world.Tick();
        Assert.True(body.Bones[0].Body.Velocity.X > .1f);

        GetUp();
        Assert.Equal((BodyState.Blend, true), (body.State, body.IsFull));
        body.React(3, new(5, 0, 0));
        world.Run(.45f);
        Assert.Equal((BodyState.GettingUp, true), (body.State, body.IsFull));
        world.Run(4);
        // The wolf was struck twice after its fall, yet only one more hit is noted, and the blow
        // while rising does not break off the rise.
        Assert.Equal(["hit", "hit", "transition", "get up", "finished full"], calls);
        Assert.InRange(Root.Y, .6f, .8f);
    }

    [Theory]
    [InlineData(.2f)]
    [InlineData(.6f)]
    public void Death_while_rising_fells_for_good(float after)
    {
        body.RisesAlone = true;
        body.Fall();
        world.Run(3);
        GetUp();
        world.Run(after);
        body.UseJoints = false;
        // This fall comes in the middle of rising and without joints. From then on neither
        // RisesAlone, nor GetUp, nor Finish may bring the wolf back, though one that rises alone
        // is up within 10 seconds.
        body.Fall();
        world.Run(9);
        GetUp();
        body.Finish();
        Assert.Equal(BodyState.Ragdoll, body.State);
        Assert.Equal(2, calls.Count(call => call == "hit"));
        Assert.DoesNotContain("finished full", calls);
    }

    [Fact]
    public void Some_rise_alone()
    {
        body.RisesAlone = true;
        body.Fall();
        // Nobody calls GetUp here, yet the same events follow in the same order.
        world.Run(10);
        Assert.Equal(["hit", "transition", "get up", "finished full"], calls);
    }

    [Fact]
    public void A_fall_before_the_body_is_ready_is_remembered()
    {
        var cub = world.Make("Cub");
        cub.Add<Skeleton>().Blueprint = wolf.Need<Skeleton>().Blueprint;
        var late = cub.Add<ActiveRagdoll>();
        // A disabled body does not get ready, so Fall has no parts to act on. It takes effect in
        // the first tick after enabling.
        late.Enabled = false;
        late.Fall();
        world.Run(.5f);
        Assert.Equal((false, BodyState.Animated), (late.IsReady, late.State));
        late.Enabled = true;
        world.Tick();
        Assert.Equal((true, BodyState.Ragdoll), (late.IsReady, late.State));
    }

    [Fact]
    public void The_picture_shows_no_jump_between_lying_and_standing()
    {
        var skeleton = wolf.Need<Skeleton>();
        var last = new Vector3[skeleton.Positions.Length];
        for (var i = 0; i < 60 * 7; i++)
        {
            if (i == 60)
                body.React(1, new(12, 0, 12));
            if (i == 60 * 4)
                GetUp();
            for (var joint = 0; joint < last.Length; joint++)
                last[joint] = skeleton.WorldPosition(joint);
            world.Tick();
            // .2 m in a tick is 12 m/s: room for a quick fall, but not for a pose that is swapped
            // at once.
            for (var joint = 0; joint < last.Length; joint++)
                Assert.True(Vector3.Distance(last[joint], skeleton.WorldPosition(joint)) < .2f, $"joint {joint} jumps in tick {i}");
        }
    }

    [Fact]
    public void The_limp_body_goes_with_its_object_and_its_root()
    {
        body.Fall();
        world.Run(3);
        var head = body.Bones[3].Body;
        var (root, way) = (Root, head.Position - Root);

        wolf.Position += new Vector3(5, 0, 0);
        // No tick lies between, so the parts follow their object at once. The same holds below for
        // the root part: moving or turning it takes the other parts along as one rigid whole.
        Assert.Equal(5, Root.X - root.X, 3);
        body.Bones[0].Body.Position = root;
        Assert.Equal(0, Vector3.Distance(way, head.Position - Root), 3);
        body.Bones[0].Body.Rotation = Angles.Turn(180) * body.Bones[0].Body.Rotation;
        Assert.Equal(-way.X, head.Position.X - Root.X, 3);
        world.Run(.2f);
        Assert.Equal(0, Vector3.Distance(root, Root), 1);
    }

    [Fact]
    public void Parts_lie_on_the_layer_of_their_state_until_the_game_says_otherwise()
    {
        Assert.All(body.Bones, bone => Assert.Equal(Layer.ColliderInactiveLayer, bone.Body.Object.Layer));
        body.Fall();
        Assert.All(body.Bones, bone => Assert.Equal(Layer.ColliderLayer, bone.Body.Object.Layer));
        // The body sets the layer when its state changes and not in each tick, or this choice
        // would be lost during the next second.
        foreach (var bone in body.Bones)
            bone.Body.Object.Layer = Layer.Ragdoll;
        world.Run(1);
        // The sphere starts 1 m above the root and looks 2 m down on the chosen layer only. What
        // it finds must lead back to the wolf and to the bone that was struck.
        Assert.True(world.Make("Nose").Sphere(Root + Vector3.UnitY, .25f, -Vector3.UnitY, 2, Layer.Ragdoll, out var food));
        Assert.Same(wolf, food.Collider.Object.Root);
        Assert.NotNull(food.Collider.Bone);
    }
}
