/*
 * Checks free bodies against the ground and against a body that is led by its object. Each test
 * fills a new World through Playground, lets it run and compares positions and velocities with
 * what the shapes' sizes allow.
 */
using Pawstead.Engine;

namespace Pawstead.Tests;

public class BodiesOnGround
{
    [Theory]
    [InlineData(10)]
    [InlineData(30)]
    [InlineData(60)]
    public void Nothing_falls_through_the_ground(float speed)
    {
        using var world = new World();
        Playground.MakeHills(world);
        var bodies = new List<Body>();
        for (var i = 0; i < 100; i++)
        {
            var at = new Vector3(world.Random.Real(20, 40), 12, world.Random.Real(20, 40));
            // At 60 m/s a body covers 1 m in a tick, while the box is only .05 m thick and the
            // capsule .1 m, so a check of end positions alone would miss the ground.
            var thin = i % 3 == 0 ? Shape.Box(new(1, .05f, .1f)) : Shape.Capsule(new(0, -.2f, 0), new(0, .2f, 0), .05f);
            var body = Playground.AddFree(world, at, thin, Angles.Turn(i * 37, i * 71));
            body.Velocity = new(0, -speed, 0);
            bodies.Add(body);
        }
        world.Run(1.5f);
        // Some are thrown beyond the map.
        bodies.RemoveAll(body => !Playground.IsOverGround(body.Position));
        // Enough bodies must be left, or the check below would prove little.
        Assert.True(bodies.Count > 80);
        Assert.DoesNotContain(bodies, body => body.Position.Y < Playground.HillHeight(body.Position) - .1f);
    }

    [Fact]
    public void What_lies_still_sleeps_and_has_no_speed()
    {
        using var world = new World();
        var body = Playground.AddFree(world, new(30, 1, 30), Shape.Box(new(.4f, .4f, .4f)));
        Assert.Equal(0, body.Velocity.Length());
        world.Run(8);
        Assert.Equal(0, body.Velocity.Length());
        // The box is .4 m high, so at rest its centre lies about .2 m up.
        Assert.InRange(body.Position.Y, .18f, .21f);

        body.Kinematic = true;
        body.Kinematic = false;
        Assert.True(body.Velocity.Y < 0, "set free, it falls from the first moment");

        body.Object.Position = new(30, 5, 30);
        world.Run(.5f);
        Assert.InRange(body.Position.Y, 3, 4.5f);
    }

    [Theory]
    [InlineData(.8f, true)]
    [InlineData(3, false)]
    public void What_is_led_pushes_unless_it_jumps(float way, bool pushes)
    {
        using var world = new World();
        var stone = Playground.AddFree(world, new(30, .2f, 30), Shape.Sphere(.2f));
        var hull = Playground.Add(world, "Buffalo", new(29, .5f, 30), Layer.Animals, Shape.Sphere(.5f));
        world.Tick();
        // The radii add up to .7 m. A way of .8 ends at x = 29.8, overlapping the stone; a way of
        // 3 ends at 32, beyond it, and must not sweep it along.
        hull.Object.Position += new Vector3(way, 0, 0);
        world.Run(.2f);
        Assert.Equal(pushes, stone.Position.X > 30.05f);
    }
}
