using Pawstead.Engine;

namespace Pawstead.Tests;

/// <summary>What must hold for all animals and everything they can do.</summary>
public class EveryMovement
{
    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "content/creatures");

    public static TheoryData<string, string?> Movements
    {
        get
        {
            var animals = Names(Folder);
            var all = new TheoryData<string, string?>();
            foreach (var animal in animals)
                all.Add(animal, null);
            // Texts without an animal of their own are for those that look like wolves.
            foreach (var text in Names(Path.Combine(Folder, "motion")).Except(animals))
                all.Add("wolf", text);
            return all;
        }
    }

    static string[] Names(string folder) =>
        [.. Directory.GetFiles(folder, "*.txt").Select(static file => Path.GetFileNameWithoutExtension(file)).Order()];

    [Theory, MemberData(nameof(Movements))]
    public void Bodies_stay_whole_and_above_the_ground(string animal, string? text)
    {
        using var world = new World();
        var blueprint = Blueprint.Read(Path.Combine(Folder, animal + ".txt"));
        world.Content.Add(animal, body =>
        {
            body.Add<Skeleton>().Blueprint = blueprint;
            body.Add<Animator>().Text = text;
        });
        var animator = world.Spawn(animal)!.Need<Animator>();
        var skeleton = animator.Get<Skeleton>()!;
        var joints = skeleton.Blueprint.Joints;
        world.Tick();
        // The tips of wings and the heads of upright animals swing in a wide bow.
        float[] fastest =
            [.. joints.Select(joint => .35f * MathF.Max(joints[0].Position.Y, .6f * Vector3.Distance(joint.Position, joints[0].Position)))];

        foreach (var state in Movement.Of(blueprint, text).StateNames)
        {
            // Great bodies take their time.
            animator.CrossFade(state, .2f * MathF.Max(1, blueprint.Height / 2));
            var last = (Vector3[])skeleton.Positions.Clone();
            for (var tick = 0; tick < 240; tick++)
            {
                world.Tick();
                for (var i = 0; i < joints.Count; i++)
                {
                    var (at, name) = (skeleton.Positions[i], $"{animal} {state} {joints[i].Name} tick {tick}");
                    Assert.True(float.IsFinite(at.X + at.Y + at.Z + skeleton.Rotations[i].W), name);
                    Assert.True(at.Y > -.05f * joints[0].Position.Y, $"{name}: {at.Y:F2} below the ground");
                    var jump = Vector3.Distance(at, last[i]);
                    Assert.True(jump < fastest[i], $"{name}: jumps {jump:F2}");
                    last[i] = at;
                }
            }
        }
    }

    [Fact]
    public void A_moving_herd_leaves_no_garbage()
    {
        using var world = new World();
        var wolf = Blueprint.Read(Path.Combine(Folder, "wolf.txt"));
        var herd = Enumerable.Range(0, 20).Select(i =>
        {
            var body = world.Make("Wolf");
            body.Position = new(i, 0, 0);
            body.Add<Skeleton>().Blueprint = wolf;
            body.Add<Animator>();
            body.Add<CreatureBody>();
            return body;
        }).ToArray();
        Assert.Equal(0, Garbage.Of(Run));

        void Run()
        {
            for (var tick = 0; tick < 240; tick++)
            {
                for (var i = 0; i < herd.Length; i++)
                {
                    var animator = herd[i].Get<Animator>()!;
                    animator.Set("speed", i * .1f);
                    animator.Set("AttackType", tick / 60 % 6);
                    herd[i].Position += new Vector3(0, 0, i * .5f * World.StepSeconds);
                }
                world.Tick();
            }
        }
    }
}
