/*
 * Checks that a Grip pulls the body in Held towards itself, drags it when its parent moves, and
 * lets go when Held is cleared or the held object is removed.
 */
using Pawstead.Engine;

namespace Pawstead.Tests;

public class Gripping
{
    [Fact]
    public void Jaws_draw_what_they_hold_and_drag_it_along()
    {
        using var world = new World();
        var wolf = Playground.Add(world, "Wolf", new(0, .5f, 0), Layer.Animals, Shape.Sphere(.5f)).Object;
        var jaws = wolf.AddChild("Jaws", new(0, .3f, .6f)).Add<Grip>();
        var leg = Playground.AddFree(world, new(0, .1f, 1.2f), Shape.Capsule(new(0, 0, -.2f), new(0, 0, .2f), .08f));
        leg.Mass = 25;
        world.Run(1);
        Assert.True(Apart() > .3f, "holding nothing pulls nothing");

        jaws.Held = leg;
        world.Run(.35f);
        Assert.InRange(Apart(), 0, .06f);

        for (var i = 0; i < 120; i++)
        {
            // This is 6 m/s, 12 m in all, so the leg must follow and not merely stretch the hold.
            wolf.Position += new Vector3(0, 0, -.1f);
            world.Tick();
            Assert.InRange(Apart(), 0, .5f);
        }

        jaws.Held = null;
        world.Run(1);
        Assert.True(Apart() > .4f, "what was let go falls");

        jaws.Held = leg;
        // Held is not cleared by the test: the grip itself must drop a removed body within a few
        // ticks.
        leg.Object.Remove();
        world.Run(.1f);
        Assert.Null(jaws.Held);

        float Apart() => Vector3.Distance(jaws.Object.Position, leg.Position);
    }
}
