using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>What players see of each other's wolves, also over a bad line.</summary>
public class Wolves_Together
{
    [Theory]
    [InlineData(0, .02f)]
    [InlineData(.2f, .1f)]
    public void All_see_what_a_wolf_does(float loss, float delay)
    {
        using var worlds = new Worlds(Den.Content);
        var ash = worlds.Join("Ash", quality: new(loss, delay, delay / 3, Seed: 3));
        var birch = worlds.Join("Birch", quality: new(loss, delay, delay / 3, Seed: 4));
        var wolf = ash.Be_Born(at: new(0, 0, -4));
        var buffalo = ash.Room.SpawnForRoom(Den.Buffalo)!;
        worlds.Run(1);
        var copy = wolf.In(birch);
        Assert.False(copy.Enabled);

        ash.Input.Tap(Key.H);
        worlds.Run(1.5f);
        Assert.Equal(("Howling", "Howling"), (wolf.Tag(), copy.Tag()));
        worlds.Run(4);

        var struck = false;
        ash.Input.Set(Key.Space, true);
        worlds.Run(.1f);
        ash.Input.Set(Key.Space, false);
        worlds.Run(1.5f, () => struck |= copy.Tag() == "Attack");
        Assert.True(struck);

        ash.Input.Set(Key.Space, true);
        worlds.Run(1.1f);
        ash.Input.Set(Key.W, true);
        worlds.Until(() => wolf.Hangs);
        ash.Input.Set(Key.W, false);
        worlds.Run(1);
        Assert.True(copy.Hangs && copy.Get<ActiveRagdoll>()!.State == BodyState.Ragdoll);
        Assert.True(Vector3.Distance(Head(copy), birch.Room.Find(buffalo.Need<NetView>().Id)!.Object.Position) < 2.5f);
        ash.Input.Set(Key.Space, false);
        worlds.Run(7);
        Assert.Equal((false, BodyState.Animated, BodyState.Animated),
            (copy.Hangs, wolf.Get<ActiveRagdoll>()!.State, copy.Get<ActiveRagdoll>()!.State));
        Assert.True(Vector3.Distance(wolf.Object.Position, copy.Object.Position) < .1f);

        Damage_Controller.Send_doHitReaction(0, wolf.Object, new(60, Vector3.UnitX, 500));
        worlds.Run(5);
        wolf.Get<NetView>()!.Call(nameof(BlendShapes.Net_BlendShapes), To.OwnerOrMaster, (int)BodyRegion.LeftHip);
        var late = worlds.Join("Cedar");
        worlds.Run(3);
        Assert.All([ash, birch, late], world =>
        {
            var body = wolf.In(world);
            Assert.Equal((AnimalState.Death, Layer.Ragdoll), (body._characterState, body.Object.Layer));
            Assert.True(Vector3.Distance(Head(wolf), Head(body)) < 1.5f);
            var limp = body.Get<ActiveRagdoll>()!;
            Assert.Equal([BodyRegion.LeftHip, BodyRegion.LeftKnee], limp.Bones.Where(limp.IsLost).Select(static part => part.Region));
        });

        static Vector3 Head(Player_Wolf one) => one.Get<ActiveRagdoll>()!.Bones[2].Body.Position;
    }

    [Theory]
    [InlineData(0, .02f)]
    [InlineData(.05f, .1f)]
    public void Others_see_it_run_smoothly_and_where_it_is(float loss, float delay)
    {
        using var worlds = new Worlds(Den.Content);
        var ash = worlds.Join("Ash", quality: new(loss, delay, delay / 3, Seed: 3));
        var birch = worlds.Join("Birch", quality: new(loss, delay, delay / 3, Seed: 4));
        var wolf = ash.Be_Born();
        worlds.Run(1);
        var copy = wolf.In(birch).Object;
        ash.Input.Set(Key.W, true);
        ash.Input.Set(Key.LeftShift, true);
        worlds.Run(3);
        var (last, slowest, fastest, farthest) = (copy.Position, float.MaxValue, 0f, 0f);
        worlds.Run(4, () =>
        {
            var speed = Vector3.Distance(copy.Position, last) / World.StepSeconds;
            last = copy.Position;
            (slowest, fastest) = (MathF.Min(slowest, speed), MathF.Max(fastest, speed));
            farthest = MathF.Max(farthest, Vector3.Distance(last, wolf.Object.Position));
        });
        Assert.True(slowest > 5 && fastest < 8, $"At 6.5 m/s it seems to run between {slowest} and {fastest}.");
        Assert.InRange(farthest, 0, .7f);
    }

    [Theory]
    [InlineData(0, .02f)]
    [InlineData(.2f, .1f)]
    public void A_pack_brings_a_buffalo_down_for_all(float loss, float delay)
    {
        using var worlds = new Worlds(Den.Content);
        World[] pack = [.. new[] { "Ash", "Birch", "Cedar" }.Select(
            (name, i) => worlds.Join(name, quality: new(loss, delay, delay / 3, Seed: i + 5)))];
        var buffalo = pack[0].Room.SpawnForRoom(Den.Buffalo)!.Need<NetView>().Id;
        worlds.Run(.5f);
        // One from each side. Without a camera all walk to the north, so each turns its own.
        var wolves = pack.Select((world, i) =>
        {
            var yaw = i * 90 - 90;
            world.Add_Follow_Camera();
            return world.Be_Born(at: Vector3.Transform(new(0, 0, -4.5f), Angles.Turn(yaw)), yaw: yaw);
        }).ToArray();
        worlds.Run(1);
        foreach (var world in pack)
            world.Input.Set(Key.Space, true);
        worlds.Run(1.1f);
        foreach (var world in pack)
            world.Input.Set(Key.W, true);
        worlds.Until(() => wolves.All(static wolf => wolf.Hangs));
        worlds.Run(1.5f);
        Assert.All(pack, world =>
        {
            var prey = world.Room.Find(buffalo)!;
            Assert.Equal((3, BodyState.Ragdoll), (prey.Get<Ragdoll>()!.hangOn_count, prey.Get<ActiveRagdoll>()!.State));
        });

        // They rise beside it, or on it: nobody throws it away by that.
        foreach (var world in pack)
            world.Input.Set(Key.Space, false);
        var fastest = 0f;
        worlds.Run(7, () =>
        {
            foreach (var world in pack)
                if (world.Room.Find(buffalo)!.Get<ActiveRagdoll>() is { State: BodyState.Ragdoll } body)
                    fastest = MathF.Max(fastest, body.Bones.Max(static bone => bone.Body.Velocity.Length()));
        });
        Assert.InRange(fastest, 0, 12);
    }

    [Theory]
    [InlineData("Player_Snow_Wolf", 2, true)]
    [InlineData("Player_Snow_Wolf", 11, false)] // too late
    [InlineData("Player_Wild_Wolf", 2, false)] // an enemy
    public void A_howl_calls_the_family(string species, float answer, bool comes)
    {
        using var worlds = new Worlds(Den.Content);
        var (ash, birch) = (worlds.Join("Ash"), worlds.Join("Birch"));
        var howler = ash.Be_Born("Player_Snow_Wolf", new(40, 0, 0));
        var other = birch.Be_Born(species);
        worlds.Run(1);
        ash.Input.Tap(Key.H);
        worlds.Run(1.8f + answer);
        birch.Input.Tap(Key.H);
        worlds.Run(.5f);
        var distance = Vector3.Distance(howler.Object.Position, other.Object.Position);
        Assert.Equal((comes, !comes), (distance < 3, other._characterState == AnimalState.howl));
        Assert.True(Vector3.Distance(other.Object.Position, other.In(ash).Object.Position) < .1f);
    }
}
