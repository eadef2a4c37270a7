/*
 * Checks CharacterMover against slopes, steps, obstacles, other creatures and roofs. AddWolf makes
 * a mover standing on the ground; Walk then moves it and steps the world once per tick, and fails
 * as soon as a tick turns it back or makes it jump. The mover has no gravity of its own, so the
 * tests add a fall to each move. Obstacles are placed by numbers that match the wolf's radius of
 * .5 m.
 */
using Pawstead.Engine;

namespace Pawstead.Tests;

public class Moving
{
    /// <summary>
    /// The way down in one tick at a steady 10 m/s, about .17 m.
    /// </summary>
    const float Fall = -10 * World.StepSeconds;

    readonly World world = new();

    CharacterMover AddWolf(Vector3 at)
    {
        // The sphere's centre lies one radius above the object, so the object's position is at the
        // feet. The move down that follows puts it on the ground.
        var mover = Playground.Add(world, "Wolf", at, Layer.Animals, Shape.Sphere(.5f, new(0, .5f, 0))).Object.Add<CharacterMover>();
        mover.Move(new(0, -1, 0));
        return mover;
    }

    /// <summary>Walks, and asks that no tick turns back or jumps.</summary>
    void Walk(CharacterMover mover, Vector3 speed, float seconds, float fall = Fall)
    {
        for (var ticks = seconds / World.StepSeconds; ticks > 0; ticks--)
        {
            var before = mover.Object.Position;
            mover.Move(speed * World.StepSeconds + new Vector3(0, fall, 0));
            world.Tick();
            var way = mover.Object.Position - before;
            // Only the part of the way along the wanted direction counts: standing still or
            // sliding sideways is allowed, going back is not.
            Assert.True(Vector3.Dot(way with { Y = 0 }, speed) >= -1e-4f, $"back by {way} at {before}");
            Assert.True(way.Length() < .35f, $"jumped by {way} at {before}");
        }
    }

    [Theory]
    [InlineData(20, 45, true)]
    [InlineData(40, 45, true)]
    [InlineData(50, 45, false)]
    [InlineData(50, 90, true)]
    [InlineData(10, 0, false)] // a swimmer
    public void Slopes_stop_a_walker_beyond_the_limit(float slope, float limit, bool climbs)
    {
        var rise = MathF.Tan(slope * Angles.Radians);
        // The ground is flat up to z = 20 and rises from there. 5 m/s for 4 seconds would lead
        // from z = 15 to 35, so a climber passes 30.
        Playground.MakeGround(world, at => MathF.Max(0, at.Z - 20) * rise);
        var mover = AddWolf(new(30, 0, 15));
        mover.SlopeLimit = limit;
        Walk(mover, new(0, 0, 5), 4);
        Assert.True(mover.Grounded);
        Assert.Equal(climbs, mover.Object.Position.Z > 30);
        if (!climbs)
            Assert.InRange(mover.Object.Position.Y, 0, .35f);
        // The direction still leans into the slope. Only that part may be lost, so nearly all of
        // the 3 m along x must remain.
        Walk(mover, new(3, 0, 1), 1);
        Assert.True(mover.Object.Position.X > 32.5f, "along the slope it goes on");
    }

    [Theory]
    [InlineData(.28f, true)]
    [InlineData(.5f, false)]
    public void Low_steps_are_taken_by_walkers_and_swimmers(float height, bool climbs)
    {
        // The box is centred at height 0, so half of it is buried and its top lies at the given
        // height. A limit of 0 forbids slopes, but not steps.
        Playground.Add(world, "Step", new(30, 0, 25), Layer.Default, Shape.Box(new(9, 2 * height, 4)), still: true);
        foreach (var limit in new[] { 45, 0 })
        {
            var mover = AddWolf(new(30, 0, 20));
            mover.SlopeLimit = limit;
            Walk(mover, new(0, 0, 4), 1.2f);
            Assert.Equal(climbs ? height : 0, mover.Object.Position.Y, 2);
            mover.Object.RemoveNow();
        }
    }

    [Fact]
    public void Trees_walls_and_creatures_are_slid_along()
    {
        Playground.Add(world, "Tree", new(30.1f, 0, 24), Layer.Default, Shape.Capsule(default, new(0, 5, 0), .5f), still: true);
        Playground.Add(world, "Buffalo", new(29.7f, 0, 28), Layer.EnemyLayer, Shape.Capsule(new(0, 1, -1), new(0, 1, 1), .6f));
        Playground.Add(world, "Wall", new(30, 0, 34), Layer.BG_WALL, Shape.Box(new(40, 5, 1), default, Angles.Turn(30)), still: true);
        var mover = AddWolf(new(30, 0, 20));
        Walk(mover, new(0, 0, 5), 3);
        Assert.InRange(mover.Object.Position.Z, 30, 40);
        var x = mover.Object.Position.X;
        Walk(mover, new(0, 0, 5), 1);
        // The wall is turned by 30 degrees, so of 5 m/s about 2.2 m/s are left along x.
        Assert.True(mover.Object.Position.X < x - 1, "along the slanting wall");
    }

    [Fact]
    public void A_corner_holds_without_trembling()
    {
        Playground.Add(world, "Left", new(29, 0, 25), Layer.BG_WALL, Shape.Box(new(1, 5, 10), default, Angles.Turn(30)), still: true);
        Playground.Add(world, "Right", new(31, 0, 25), Layer.BG_WALL, Shape.Box(new(1, 5, 10), default, Angles.Turn(-30)), still: true);
        var mover = AddWolf(new(30, 0, 16));
        Walk(mover, new(.4f, 0, 6), 3);
        // The walls narrow to a wedge. Once in it, a further second of pushing may not move the
        // wolf by a centimetre, or it would be seen to shake.
        var stuck = mover.Object.Position;
        Walk(mover, new(.4f, 0, 6), 1);
        Assert.Equal(0, Vector3.Distance(stuck, mover.Object.Position), 2);
    }

    [Theory]
    [InlineData(.1f, 0)]
    [InlineData(.3f, 0)]
    [InlineData(.3f, 40)]
    [InlineData(.3f, -40)]
    [InlineData(.55f, 40)]
    public void Between_a_tree_and_a_boulder_nobody_stays_wedged(float gap, float yaw)
    {
        // The facing sides of tree and boulder are one gap apart, with x = 30 in the middle. Even
        // .55 m is too narrow for a wolf 1 m wide, so it has to get round or over.
        Playground.Add(world, "Tree", new(30 - gap / 2 - .4f, 0, 25), Layer.Default, Shape.Capsule(default, new(0, 5, 0), .4f),
            still: true);
        Playground.Add(world, "Boulder", new(30 + gap / 2 + 1.2f, .2f, 25), Layer.Default, Shape.Sphere(1.2f), still: true);
        foreach (var x in new[] { 29.8f, 30, 30.2f })
        {
            var mover = AddWolf(new(x, 0, 24));
            var way = Angles.Out(yaw, 2 * World.StepSeconds);
            for (var ticks = 0; ticks < 300; ticks++)
            {
                mover.Move(new(way.X, Fall, way.Y));
                world.Tick();
            }
            var made = mover.Object.Position - new Vector3(x, 0, 24);
            // The dot product is the way made along the heading times the length of one step, so
            // this asks for 2.5 m of the 10 m that 5 seconds at 2 m/s would give.
            Assert.True(Vector3.Dot(made, new(way.X, 0, way.Y)) > 2.5f * way.Length(), $"In 5 seconds it came on by {made}.");
            mover.Object.RemoveNow();
        }
    }

    [Fact]
    public void A_creature_that_comes_too_near_pushes_softly()
    {
        var mover = AddWolf(new(30, 0, 30));
        Playground.Add(world, "Tiger", new(30.5f, .6f, 30), Layer.EnemyLayer, Shape.Sphere(.6f));
        world.Tick();
        mover.Move(new(0, Fall, 0));
        // The radii of .5 and .6 overlap by about .6 m. One move may undo only up to .05 m of
        // that, or the wolf would visibly leap aside.
        Assert.InRange(30 - mover.Object.Position.X, .005f, .05f);
        for (var i = 0; i < 60; i++)
            mover.Move(new(0, Fall, 0));
        Assert.True(mover.Object.Position.X < 29.7f);
    }

    [Fact]
    public void It_falls_only_by_moving_and_jumps_under_a_roof()
    {
        var mover = AddWolf(new(30, 0, 30));
        mover.Object.Position = new(30, 3, 30);
        world.Run(.5f);
        Assert.Equal(3, mover.Object.Position.Y);
        mover.Move(new(0, -1, 0));
        Assert.False(mover.Grounded);
        // Velocity is the way made divided by the tick: -1 m in a sixtieth of a second.
        Assert.Equal(-60, mover.Velocity.Y, 2);
        mover.Move(new(0, -5, 0));
        Assert.True(mover.Grounded);
        Assert.Equal(0, mover.Object.Position.Y, 3);

        Playground.Add(world, "Roof", new(30, 2, 30), Layer.Default, Shape.Box(new(4, .2f, 4)), still: true);
        mover.Move(new(0, 3, 0));
        // The roof's underside is at 1.9 m and the wolf is 1 m high, so it can rise by .9 m at
        // most, not by 3.
        Assert.InRange(mover.Object.Position.Y, .7f, .95f);
    }
}
