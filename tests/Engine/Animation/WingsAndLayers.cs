using Pawstead.Engine;

namespace Pawstead.Tests;

/// <summary>What bodies do that are no four-legged walkers.</summary>
public class WingsAndLayers
{
    static Animator Make(World world, string animal)
    {
        var body = world.Make(animal);
        body.Add<Skeleton>().Blueprint = Blueprint.Read(Path.Combine(AppContext.BaseDirectory, "content/creatures", animal + ".txt"));
        return body.Add<Animator>();
    }

    [Fact]
    public void A_layer_plays_once_each_time_it_rises_while_the_rest_goes_on()
    {
        using var world = new World();
        var dragon = Make(world, "mountain-dragon");
        var skeleton = dragon.Get<Skeleton>()!;
        dragon.Set("flying", true);
        dragon.Set("start_fly", true);
        world.Run(1);
        Assert.InRange(Gape(), 0, 2);

        for (var roar = 0; roar < 2; roar++)
        {
            // The weight may come before its parameter, in the same tick.
            dragon.SetLayer("Mask Layer", 1);
            dragon.Set("attack", 5);
            world.Run(1.5f);
            Assert.InRange(Gape(), 25, 40);
            Assert.Equal("Fly", dragon.StateName);
            world.Run(5);
            Assert.InRange(Gape(), 0, 2);
            dragon.SetLayer("Mask Layer", 0);
            world.Tick();
        }

        float Gape()
        {
            var open = Quaternion.Conjugate(skeleton.Rotations[skeleton.Joint("head")]) * skeleton.Rotations[skeleton.Joint("jaw")];
            return 2 * MathF.Acos(MathF.Min(1, MathF.Abs(open.W))) / Angles.Radians;
        }
    }

    [Fact]
    public void A_leap_tells_its_whole_way_also_when_it_follows_upon_itself()
    {
        using var world = new World();
        var penguin = Make(world, "penguin");
        (penguin.Object.Yaw, penguin.Object.Scale) = (90, .5f);
        world.Run(.5f);
        penguin.Set("jump", true);
        var (way, top) = (Vector3.Zero, 0f);
        for (var tick = 0; tick < 150; tick++)
        {
            if (tick == 60)
                penguin.Set("jump", false);
            world.Tick();
            way += penguin.Travel;
            top = MathF.Max(top, way.Y);
        }
        // Two leaps of two metres, at half the size.
        Assert.True(Vector3.Distance(way, new(2, 0, 0)) < .01f, $"{way}");
        Assert.InRange(top, .12f, .17f);
    }

    [Theory]
    [InlineData("penguin", .6f)]
    [InlineData("velociraptor", 1.5f)]
    [InlineData("velociraptor", 8)]
    public void Two_feet_carry_in_turn_and_do_not_slide(string animal, float speed)
    {
        using var world = new World();
        var body = Make(world, animal).Object;
        var skeleton = body.Get<Skeleton>()!;
        int[] feet = [skeleton.Joint("hind4.L"), skeleton.Joint("hind4.R")];
        Walk(3);
        var standing = new int[2];
        var last = feet.Select(skeleton.WorldPosition).ToArray();
        for (var tick = 0; tick < 240; tick++)
        {
            Walk(World.StepSeconds);
            for (var i = 0; i < 2; i++)
            {
                var now = skeleton.WorldPosition(feet[i]);
                if (Vector3.Distance(now, last[i]) < .1f * speed * World.StepSeconds)
                    standing[i]++;
                last[i] = now;
            }
        }
        Assert.All(standing, ticks => Assert.InRange(ticks, 30, 190));
        Assert.InRange(standing[0] - standing[1], -15, 15);

        void Walk(float seconds)
        {
            for (var left = seconds; left > 0; left -= World.StepSeconds)
            {
                body.Position += body.Forward * speed * World.StepSeconds;
                world.Tick();
            }
        }
    }
}
