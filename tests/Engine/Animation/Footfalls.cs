using Pawstead.Engine;

namespace Pawstead.Tests;

public class Footfalls
{
    static readonly string[] Feet = ["fore4.L", "fore4.R", "hind4.L", "hind4.R"];

    [Theory]
    [InlineData(0, 90)]
    [InlineData(0, -200)]
    [InlineData(.4f, 0)]
    [InlineData(1.4f, 0)]
    [InlineData(1.4f, 60)]
    [InlineData(1.4f, 30, .3f)]
    [InlineData(3, -40)]
    [InlineData(6.5f, 0)]
    [InlineData(6.5f, 50)]
    [InlineData(6.5f, 0, -.25f)]
    [InlineData(10.5f, 0)]
    public void A_foot_that_stands_stays_where_it_is(float speed, float turning, float slope = 0)
    {
        using var world = new World { Land = Slope(slope) };
        var (wolf, skeleton) = Walker(world);
        var stood = new Vector3?[4];
        var (steps, farthest) = (0, 0f);
        for (var tick = 0; tick < 600; tick++)
        {
            wolf.Yaw += turning * World.StepSeconds;
            wolf.Position = world.Land.Grounded(wolf.Position + wolf.Forward * speed * World.StepSeconds);
            world.Tick();
            for (var leg = 0; leg < 4 && tick > 120; leg++)
            {
                var joint = skeleton.Joint(Feet[leg]);
                var at = skeleton.WorldPosition(joint);
                if (at.Y - world.Land.Height(at) - skeleton.Blueprint.Joints[joint].Position.Y > .002f)
                {
                    stood[leg] = null;
                    continue;
                }
                steps += stood[leg] == null ? 1 : 0;
                stood[leg] ??= at;
                farthest = MathF.Max(farthest, Vector3.Distance(stood[leg]!.Value, at));
            }
        }
        Assert.InRange(steps, 8, 200);
        Assert.InRange(farthest, 0, .01f);
    }

    [Theory]
    [InlineData("wolf")]
    [InlineData("buffalo")]
    public void A_body_changes_its_pace_without_a_jerk(string animal)
    {
        using var world = new World();
        var (body, skeleton) = Walker(world, animal);
        var chest = skeleton.Joint("chest");
        var (speed, before, last, worst) = (0f, default(Vector3), default(Vector3), 0f);
        for (var tick = 0; tick < 900; tick++)
        {
            var wanted = (tick / 150) switch { 0 => 0, 1 => 1.5f, 2 => 3.2f, 3 => 7, 4 => 2, _ => 0f };
            speed = Angles.StepTowards(speed, wanted, 8 * World.StepSeconds);
            body.Yaw += tick is > 500 and < 600 ? 1.5f : 0;
            body.Position += body.Forward * speed * World.StepSeconds;
            world.Tick();
            var now = skeleton.Positions[chest];
            if (tick > 5)
                worst = MathF.Max(worst, Vector3.Distance(now + before, 2 * last));
            (before, last) = (last, now);
        }
        Assert.InRange(worst / skeleton.Blueprint.Joints[chest].Position.Y, .001f, .03f);
    }

    static Land Slope(float rise)
    {
        var heights = new float[41 * 241];
        for (var i = 0; i < heights.Length; i++)
            heights[i] = i / 41 * rise;
        return new() { Ground = new(new(-20, -60), 40, 240, heights) };
    }

    static (SceneObject, Skeleton) Walker(World world, string animal = "wolf")
    {
        var wolf = world.Make(animal);
        var skeleton = wolf.Add<Skeleton>();
        skeleton.Blueprint = Blueprint.Read(Path.Combine(AppContext.BaseDirectory, $"content/creatures/{animal}.txt"));
        wolf.Add<Animator>();
        return (wolf, skeleton);
    }
}
