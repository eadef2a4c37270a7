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
    [InlineData(3, -40)]
    [InlineData(6.5f, 0)]
    [InlineData(6.5f, 50)]
    [InlineData(10.5f, 0)]
    public void A_foot_that_stands_stays_where_it_is(float speed, float turning)
    {
        using var world = new World();
        var (wolf, skeleton) = Walker(world);
        var stood = new Vector3?[4];
        var (steps, farthest) = (0, 0f);
        for (var tick = 0; tick < 600; tick++)
        {
            wolf.Yaw += turning * World.StepSeconds;
            wolf.Position += wolf.Forward * speed * World.StepSeconds;
            world.Tick();
            for (var leg = 0; leg < 4 && tick > 120; leg++)
            {
                var joint = skeleton.Joint(Feet[leg]);
                var at = skeleton.World_Position(joint);
                if (at.Y - skeleton.Blueprint.Joints[joint].Position.Y > .002f)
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

    static (SceneObject, Skeleton) Walker(World world)
    {
        var wolf = world.Make("Wolf");
        var skeleton = wolf.Add<Skeleton>();
        skeleton.Blueprint = Blueprint.Read(Path.Combine(AppContext.BaseDirectory, "content/creatures/wolf.txt"));
        wolf.Add<Animator>();
        return (wolf, skeleton);
    }
}
