/*
 * Checks how NavAgent finds a way over made land, walks it and reports on itself. A test gets its
 * own world, mostly through WorldOf, spawns agents, sets Destination, steps the world and then
 * reads Remaining, Velocity and the object's position. Country is drawn once, shared by several
 * tests and only read by them, so moving anything in it shifts the distances they expect. A tick
 * lasts a sixtieth of a second, so a limit such as 20 * 60 means 20 seconds.
 */
using Pawstead.Engine;

namespace Pawstead.Tests;

public class NavAgentTests
{
    /// <summary>100 m of meadow with a wall across, a wood, and a lake.</summary>
    static readonly Land Country = Draw();

    /// <summary>
    /// The boulders stand 1 m apart along z = -15 from x = -30 to 30: they close the straight way
    /// across and leave both ends open. The tests' coordinates rely on where this row, the lake and
    /// the wood lie.
    /// </summary>
    static Land Draw()
    {
        var land = new LandMaker(120, 120, TestPalette.Green, seed: 3);
        land.Rolling(1, 30);
        land.Lake(new(25, 25), 14, -1);
        land.Grow(Plants.Pine, 500, land.Around(new(-25, 20), 22));
        for (var x = -30; x <= 30; x += 1)
            land.Put(Plants.Boulder, new(x, -15), 1.2f);
        return land.Make();
    }

    static World WorldOf(Land land)
    {
        var content = new Content();
        content.Add<NavAgent>("Animal", static _ => { });
        return new(content) { Land = land };
    }

    [Fact]
    public void Walks_around_what_is_in_the_way_and_stops_where_it_should()
    {
        using var world = WorldOf(Country);
        var agent = world.Spawn<NavAgent>(new(0, 0, -30));
        world.Tick();
        agent.Speed = 5;
        agent.StoppingDistance = 1;
        agent.Destination = new(0, 0, 0);
        Assert.Equal(PathResult.Complete, agent.FindPath(agent.Destination));
        // A new destination makes the remaining way infinite until a tick has found the path.
        // FindPath answers directly and does not fill it in.
        Assert.Equal(float.PositiveInfinity, agent.Remaining);
        world.Tick();
        // Straight ahead it is 30 m. Round an end of the wall it is about 34 m to (31, -15) and as
        // much again to the goal, some 69 m.
        Assert.InRange(agent.Remaining, 55, 90);

        var grid = Country.Grid(Going.Land, agent.Radius);
        for (var i = 0; i < 25 * 60 && agent.Remaining > 1; i++)
        {
            world.Tick();
            var at = agent.Object.Position;
            Assert.True(grid.IsWalkable(new(at.X, at.Z)));
            Assert.Equal(Country.Height(at), at.Y, 1e-4f);
            Assert.InRange(agent.Velocity.Length(), 0, 5.01f);
        }
        world.Run(2);
        // The goal has Y = 0 while the agent stands at the land's height, so only the distance on
        // the map is compared.
        Assert.InRange(Vector3.Distance(agent.Object.Position with { Y = 0 }, agent.Destination), .5f, 1.2f);
        Assert.Equal(0, agent.Velocity.Length());
    }

    [Fact]
    public void A_goal_that_is_no_place_holds_up_nobody()
    {
        using var world = WorldOf(Country);
        var (lost, other) = (world.Spawn<NavAgent>(new(-40, 0, -40)), world.Spawn<NavAgent>(new(-40, 0, -35)));
        lost.Destination = new(float.NaN);
        other.Destination = new(-30, 0, -35);
        // Both agents share one world: if the search for the NaN goal blocked or threw, the
        // neighbour would not cover its 10 m in this time.
        world.Run(6);
        Assert.InRange(other.Remaining, 0, 1);
        Assert.True(float.IsFinite(lost.Object.Position.LengthSquared()));
    }

    [Fact]
    public void Who_is_sent_where_no_way_leads_has_arrived_as_near_as_one_can_get()
    {
        var maker = new LandMaker(100, 100, TestPalette.Green, seed: 3);
        // The sides rise 20 m over an edge of 1 m and no jump is laid, so no way leads up.
        maker.Plateau(new(0, 0), radius: 12, height: 20, edge: 1);
        using var world = WorldOf(maker.Make());
        var agent = world.Spawn<NavAgent>(new(0, 0, -40));
        for (var tick = 0; tick < 20 * 60; tick++)
        {
            // As animals do: they say in each tick where they go.
            agent.Destination = new(0, 0, 0);
            world.Tick();
        }
        // Naming the same goal again must not set the remaining way back to infinity, as a new
        // goal does. It stays 0, though the goal itself is still metres away.
        agent.Destination = new(0, 0, 0);
        Assert.Equal(0, agent.Remaining);
        agent.Destination = new(0, 0, -40);
        world.Run(25); // it may have ended on the far side
        Assert.InRange(agent.Object.Position.Z, -42, -35);
    }

    [Fact]
    public void Nobody_gets_caught_at_a_tree_in_full_run()
    {
        using var world = WorldOf(Country);
        var agent = world.Spawn<NavAgent>();
        var dice = new Dice(1);
        for (var run = 0; run < 600; run++)
        {
            Assert.True(Country.FindFooting(dice.Around(new(-25, 0, 20), 20), 10, out var from));
            Assert.True(Country.FindFooting(dice.Around(new(-25, 0, 20), 20), 10, out var to));
            agent.Object.Position = from;
            agent.Speed = 7;
            for (var waited = 0; Vector3.Distance(agent.Object.Position, to) > 1.5f; waited++)
            {
                // 15 seconds at 7 m/s make 105 m, while start and goal are drawn at most 40 m
                // apart, so even long detours fit and only a caught agent runs out of time.
                Assert.True(waited < 15 * 60, $"From {from} to {to} it gets to {agent.Object.Position}.");
                agent.Destination = to;
                world.Tick();
            }
        }
    }

    [Fact]
    public void Follows_a_goal_that_runs()
    {
        using var world = WorldOf(Country);
        var agent = world.Spawn<NavAgent>(new(-40, 0, -40));
        agent.Speed = 6;
        for (var t = 0f; t < 12; t += World.StepSeconds)
        {
            // The prey makes 4 m/s along x and up to 3 m/s along z, so at most 5 m/s together. An
            // agent with 6 m/s catches up only if it keeps walking while its goal changes in each
            // tick.
            var prey = new Vector3(-30 + t * 4, 0, -35 + 3 * MathF.Sin(t));
            agent.Destination = prey;
            world.Tick();
            if (t > 9) Assert.InRange(Vector3.Distance(agent.Object.Position with { Y = 0 }, prey), 0, 2.5f);
        }
    }

    [Fact]
    public void Answers_at_once_that_a_goal_cannot_be_reached_and_goes_as_near_as_it_can()
    {
        using var world = WorldOf(Country);
        var agent = world.Spawn<NavAgent>(new(0, 0, 25));
        var inTheLake = new Vector3(25, 0, 25);
        Assert.Equal(PathResult.Partial, agent.FindPath(inTheLake));
        agent.Destination = inTheLake;
        world.Run(15);
        var at = agent.Object.Position;
        // The middle of the lake is too deep for a walker, so its partial path ends in the
        // shallows near the shore.
        Assert.InRange(Country.WaterDepth(at.X, at.Z), .05f, .6f);
        Assert.Equal(0, agent.Velocity.Length());

        agent.Object.Position = new(300, 0, 300);
        Assert.False(agent.OnMesh);
        Assert.Equal(PathResult.None, agent.FindPath(inTheLake));
    }

    [Fact]
    public void A_swimmer_crosses_the_lake_and_stays_in_it()
    {
        using var world = WorldOf(Country);
        var agent = world.Spawn<NavAgent>(new(18, 0, 25));
        agent.Going = Going.Water;
        agent.Destination = new(32, 0, 26);
        world.Run(10);
        Assert.InRange(Vector3.Distance(agent.Object.Position with { Y = 0 }, agent.Destination), 0, .3f);
        // This goal lies on land, so the swimmer must stop while the water is still deep enough.
        agent.Destination = new(0, 0, 25);
        world.Run(20);
        Assert.True(Country.WaterDepth(agent.Object.Position.X, agent.Object.Position.Z) > .5f);
    }

    [Fact]
    public void Jumps_down_where_the_land_allows_it_but_not_up_again()
    {
        var land = new LandMaker(100, 100, TestPalette.Green, seed: 3);
        land.Plateau(new(0, 0), radius: 12, height: 6, edge: 2);
        // The plateau's edge is too steep to walk, and this link leads only from its first point
        // to its second: the way down is Complete, the way back Partial.
        land.Jump(new(8, 0), new(22, 0));
        using var world = WorldOf(land.Make());
        var agent = world.Spawn<NavAgent>(new(-5, 6, 0));
        var below = new Vector3(30, 0, 10);
        Assert.Equal(PathResult.Complete, agent.FindPath(below));
        agent.Destination = below;
        var jumped = false;
        for (var i = 0; i < 20 * 60; i++)
        {
            world.Tick();
            if (agent.Crossing is not { } jump) continue;
            jumped = true;
            Assert.Equal(2, jump.Area);
            Assert.True(jump.End.Y < jump.Start.Y);
        }
        Assert.True(jumped);
        Assert.InRange(Vector3.Distance(agent.Object.Position with { Y = 0 }, below), 0, .2f);
        Assert.Equal(PathResult.Partial, agent.FindPath(new(-5, 6, 0)));
    }

    [Fact]
    public void Its_switches_act_at_once()
    {
        using var world = WorldOf(Country);
        var agent = world.Spawn<NavAgent>(new(0, 0, -40));
        agent.Destination = new(30, 0, -40);
        world.Run(2);
        Assert.True(agent.Velocity.Length() > 3);
        agent.Speed = 0;
        world.Tick();
        // There is no braking: a single tick at zero speed ends a motion of more than 3 m/s.
        Assert.Equal(0, agent.Velocity.Length());

        agent.Speed = 4;
        world.Run(1);
        agent.Enabled = false;
        Assert.False(agent.OnMesh);
        Assert.Equal(0, agent.Velocity.Length());
        var at = agent.Object.Position;
        world.Run(1);
        Assert.Equal(at, agent.Object.Position);

        // In the middle of a leap: it may not be taken for lost, nor pulled down.
        agent.Enabled = true;
        // A stopped agent stays on the mesh but leaves the object's height alone, so the 3 m added
        // next outlast the tick.
        agent.Stopped = true;
        agent.Object.Position += new Vector3(0, 3, 0);
        Assert.True(agent.OnMesh);
        world.Tick();
        Assert.Equal(at.Y + 3, agent.Object.Position.Y, 1e-4f);
    }

    [Fact]
    public void Two_herds_walk_through_each_other()
    {
        using var world = WorldOf(Land.Level);
        var agents = new List<NavAgent>();
        for (var i = 0; i < 100; i++)
        {
            var side = i % 2 == 0 ? -1 : 1;
            // Integer division makes five columns of ten rows on each side: i = 47 gives x = 30 -
            // 2 = 28 and z = -10 + 3 * 2 = -4. Its partner i = 46 starts at x = -28 in the same
            // row, so each walks to where the other began.
            var agent = world.Spawn<NavAgent>(new(side * (30 - i / 20), 0, -10 + i / 2 % 10 * 2));
            agent.Speed = 5;
            agent.Acceleration = 12;
            agent.Destination = agent.Object.Position with { X = -agent.Object.Position.X };
            agents.Add(agent);
        }
        world.Run(30);
        // Whoever has arrived may have been pushed on by those who came later.
        Assert.All(agents, static agent => Assert.InRange(agent.Remaining, 0, 2));
    }

    [Fact]
    public void A_hundred_animals_roam_without_waste()
    {
        using var world = WorldOf(Country);
        var agents = new List<NavAgent>();
        var grid = Country.Grid(Going.Land, .5f);
        while (agents.Count < 100)
        {
            var at = world.Random.Around(default, 45);
            if (!grid.IsWalkable(new(at.X, at.Z))) continue;
            agents.Add(world.Spawn<NavAgent>(at));
        }
        long before = 0;
        for (var tick = 0; tick < 3600; tick++)
        {
            // The first 30 seconds let buffers grow to their size. Only what this thread allocates
            // in the second half counts.
            if (tick == 1800) before = GC.GetAllocatedBytesForCurrentThread();
            // The way is infinite until a path is found and falls to 0 even at a goal out of
            // reach, so no animal is left without a new goal.
            foreach (var agent in agents)
                if (agent.Remaining < 1)
                    agent.Destination = world.Random.Around(default, 45);
            world.Tick();
            if (tick % 30 != 0) continue;
            foreach (var agent in agents)
                Assert.True(grid.IsWalkable(new(agent.Object.Position.X, agent.Object.Position.Z)));
        }
        // Now and then a way is longer than any before. Waste would be counted in megabytes.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100_000);
    }
}
