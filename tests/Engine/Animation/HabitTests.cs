using Pawstead.Engine;

namespace Pawstead.Tests;

public sealed class HabitTests : IDisposable
{
    readonly World world = new();
    readonly SceneObject wolf;
    readonly Skeleton skeleton;

    public HabitTests()
    {
        wolf = world.Make("Wolf");
        skeleton = wolf.Add<Skeleton>();
        skeleton.Blueprint = Blueprint.Read(Path.Combine(AppContext.BaseDirectory, "content/creatures/wolf.txt"));
        wolf.Add<Animator>();
    }

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(60, 0, 60)]
    [InlineData(-60, 0, -60)]
    [InlineData(60, .5f, 30)]
    [InlineData(60, 1, 0)] // keeps to the clip
    [InlineData(175, 0, 0)] // behind its back
    public void The_head_turns_to_what_it_looks_at(float bearing, float plain, float turned)
    {
        wolf.Yaw = 130;
        var look = wolf.Add<LookAnimator>();
        look.Plain = plain;
        look.Target = world.Make("Rabbit");
        look.Target.Position = Vector3.Transform(new(0, .9f, 50), Angles.Turn(130 + bearing));
        world.Run(2);
        Assert.InRange(HeadYaw(), turned - 25, turned + 25);
        look.Target.Remove();
        world.Run(2);
        Assert.InRange(HeadYaw(), -25, 25);
    }

    [Theory]
    [InlineData(9, 60)]
    [InlineData(10.1f, 0)]
    public void What_is_too_far_away_is_left_alone(float away, float turned)
    {
        var look = wolf.Add<LookAnimator>();
        look.Reach = 10;
        look.Target = world.Make("Rabbit");
        look.Target.Position = Vector3.Transform(new(0, 0, away), Angles.Turn(60));
        world.Run(2);
        Assert.InRange(HeadYaw(), turned - 25, turned + 25);
    }

    [Theory]
    [InlineData(1, true, 1)]
    [InlineData(.5f, true, .5f)]
    [InlineData(1, false, 0)]
    public void Feet_stand_on_the_land_as_far_as_grounding_lets_them(float weight, bool isOn, float share)
    {
        var heights = new float[21 * 21];
        for (var i = 0; i < heights.Length; i++)
            heights[i] = (i / 21 - 10) * .5f;
        world.Land = new() { Ground = new(new(-10, -10), 20, 20, heights) };
        var child = wolf.AddChild("Grounding");
        child.Add<FootGrounding>().Weight = weight;
        child.Active = isOn;
        world.Run(1);
        foreach (var name in new[] { "fore4.R", "hind4.L" })
        {
            var foot = skeleton.Joint(name);
            var above = skeleton.Positions[foot].Y - skeleton.Blueprint.Joints[foot].Position.Y;
            Assert.Equal(share * world.Land.Height(skeleton.Positions[foot]), above, 2);
        }
    }

    float HeadYaw() => Angles.YawOf(Vector3.Transform(Vector3.UnitZ, skeleton.Rotations[skeleton.Joint("head")]));
}
