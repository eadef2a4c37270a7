/*
 * Builds small lands with LandMaker and checks the result of Make: heights, water, plants,
 * obstacles and where one can walk. The calls on the maker describe the land, and Make turns them
 * into a Land that answers by position. Walking is checked on a grid with cells of half a unit,
 * through regions, single points or straight lines. Order matters while describing: hills and
 * lakes are refused once a path has been drawn.
 */
using Pawstead.Engine;

namespace Pawstead.Tests;

public class LandMakerTests
{
    static LandMaker Flat(int size = 100) => new(size, size, TestPalette.Green, seed: 5);

    /// <summary>
    /// Region 0 belongs to no walkable ground, so two blocked points don't count as connected
    /// although their numbers are equal.
    /// </summary>
    static bool Connects(Land land, Vector2 from, Vector2 to)
    {
        var grid = land.Grid(Going.Land, .5f);
        return grid.RegionAt(from) != 0 && grid.RegionAt(from) == grid.RegionAt(to);
    }

    [Fact]
    public void Relief_stands_where_it_was_drawn()
    {
        var land = Flat(200);
        land.Hill(new(-60, -60), radius: 25, height: 8);
        land.Ridge(new((-40, 50), (40, 60)), width: 20, height: 12);
        land.Plateau(new(50, -50), radius: 12, height: 6);
        land.Cliff(new((80, -30), (80, 40)), height: 10, behind: 15);
        land.Ledge("climb_1", new(0, -20), yaw: 0, height: 3);
        var made = land.Make();

        Assert.InRange(made.Height(-60, -60), 7, 9);
        // The ridge runs from 50 to 60 in z while x goes from -40 to 40, so its middle is at 0,55.
        Assert.InRange(made.Height(0, 55), 6, 14);
        Assert.Equal(6, made.Height(50, -50), .3f);
        // Both points lie about 7 units from the middle of a plateau of radius 12, so its top must
        // be level.
        Assert.Equal(made.Height(45, -45), made.Height(55, -55), .4f);
        // Who walks north along the foot of a cliff has it on the right.
        Assert.InRange(made.Height(87, 5) - made.Height(75, 5), 7, 11);
        Assert.Equal(0, made.Height(-90, 0), .1f);

        var steps = Flat();
        steps.Hill(default, radius: 60, height: 40);
        steps.Terraces(from: 5, step: 10);
        var worn = steps.Make();
        // Whole steps from one height to the next, with hardly a slope between.
        var heights = Enumerable.Range(0, 50).Select(z => worn.Height(0, z)).ToArray();
        // Steps stand at 5, 15, 25 and 35, so the remainder is near 0 or 10 on a step: 18 gives 3
        // and counts as slope, 15.5 gives .5 and doesn't. Below 5 the remainder is negative and
        // never counts.
        Assert.InRange(heights.Count(static height => (height - 5) % 10 is > 1.3f and < 8.7f), 2, 14);

        var valley = Flat();
        valley.Valley(new((0, -50), (0, 50)), floor: 15, height: 12, over: 20);
        var sides = valley.Make();
        Assert.Equal(0, sides.Height(5, 0), .1f);
        // 45 units from the line is beyond floor and slope together, 15 + 20, so the full height
        // is reached.
        Assert.Equal(12, sides.Height(-45, 10), .1f);

        var (below, above) = (made.Place("climb_1").At, made.Place("climb_1 top").At);
        Assert.Equal(3, above.Y - below.Y, .1f);
        // The ledge names a place at its foot and one at its top, but the straight way between
        // them must stay closed to walking.
        Assert.False(made.Grid(Going.Land, .5f).IsClear(new(below.X, below.Z), new(above.X, above.Z)));
    }

    [Fact]
    public void A_path_goes_through_a_river_and_trees_leave_it_free()
    {
        var land = Flat();
        land.River(new((0, -1, -50), (0, -1, 50)), width: 10);
        land.Path(new((-45, 0), (45, 4)), width: 3);
        land.Grow(Plants.Pine, 3000, land.Everywhere);
        var made = land.Make();
        // The path makes a ford where it crosses the river. This also fails if the 3000 pines
        // close the way.
        Assert.True(Connects(made, new(-35, 0), new(35, 3)));
        // Away from the path the river keeps its depth.
        Assert.True(made.WaterDepth(0, 25) > 1.5f);

        // The same river without a path must part the land; otherwise the check above would prove
        // nothing about the ford.
        var dry = Flat();
        dry.River(new((0, -1, -50), (0, -1, 50)), width: 10);
        Assert.False(Connects(dry.Make(), new(-30, 0), new(30, 0)));
    }

    [Fact]
    public void Plants_keep_to_their_habits_and_areas()
    {
        var land = Flat();
        land.Hill(new(30, 30), radius: 20, height: 30);
        land.Lake(new(-20, -20), radius: 14, level: -.5f);
        land.Clearing(new(-25, 25), radius: 10);
        var east = land.Around(new(60, 0), 70);
        land.Grow(Plants.Pine, 2000, east);
        land.Grow(Plants.Reeds, 20000, land.Everywhere);
        land.Grow(Plants.Grass, 5000, land.Everywhere);
        var made = land.Make();

        // Assert.All also passes on an empty list, so the count of pines further down is needed to
        // give this meaning.
        Assert.All(Of("Pine"), pine =>
        {
            Assert.True(east.At(new(pine.X, pine.Z)) > 0);
            Assert.Equal(0, made.WaterDepth(pine.X, pine.Z));
            // The upward part of a normal is the cosine of the slope, so Acos gives the slope in
            // radians, while Steepest is in degrees.
            Assert.InRange(MathF.Acos(made.Normal(pine.X, pine.Z).Y), 0, Plants.Pine.Steepest * Angles.Radians + .01f);
        });
        Assert.NotEmpty(Of("Reeds"));
        Assert.All(Of("Reeds"), reed => Assert.InRange(made.WaterDepth(reed.X, reed.Z), 0, .3f));
        Assert.Contains(Of("Grass"), grass => Vector2.Distance(new(grass.X, grass.Z), new(-25, 25)) < 5);
        Assert.True(Of("Pine").Count > 50);

        var pines = Of("Pine");
        // j stays below i, so each pair is measured once and no pine against itself.
        for (var i = 0; i < pines.Count; i++)
            for (var j = 0; j < i; j++)
                Assert.True(Vector3.Distance(pines[i], pines[j]) > .5f);

        List<Vector3> Of(string shape) =>
            [.. from plants in made.Plants where plants.Shape.Name == shape from plant in plants.Instances select plant.Position];
    }

    [Fact]
    public void What_is_in_the_way_can_be_bumped_into_and_walked_around()
    {
        var land = Flat();
        land.Put(Plants.Boulder, new(0, 0), scale: 2);
        land.Put(Plants.FallenTrunk, new(20, 0), yaw: 90);
        var made = land.Make();
        var grid = made.Grid(Going.Land, .5f);
        Assert.False(grid.IsClear(new(-5, 0), new(5, 0)));
        // The line passes 1.5 units beside the middle of the trunk and is still blocked, so the
        // turn by 90 degrees has laid the trunk along x.
        Assert.False(grid.IsClear(new(18.5f, -4), new(18.5f, 4)));
        Assert.True(grid.IsClear(new(20, -8), new(20, -3)));
        // The walls stand where walking ends.
        Assert.Equal(4, made.Obstacles.Count(static wall => wall.Layer == Layer.BG_WALL));
        // The land reaches 50 units from its middle, but walking ends earlier, between 37 and 39.
        Assert.True(grid.IsWalkable(new(0, 37)));
        Assert.False(grid.IsWalkable(new(0, 39)));
    }

    [Fact]
    public void One_walks_over_ice_to_the_open_water()
    {
        var land = Flat();
        land.Lake(new(0, 0), radius: 25, level: -1);
        // Subtracting areas leaves a hole in the ice of radius 9 around 0,-12, which lies within
        // the lake.
        land.Freeze(land.Everywhere - land.Around(new(0, -12), 9));
        land.Grow(Plants.Grass, 9000, land.Everywhere);
        using var world = new World();
        var made = world.Land = land.Make();
        var eye = world.Make("Eye");
        world.Tick();

        // One point is ashore and the other on the ice, so the shore must let a walker cross over.
        Assert.True(Connects(made, new(0, 34), new(0, 12)));
        Assert.True(made.WaterDepth(0, -12) > 1.5f);
        // Under ice the land reports no water depth, although the lake is there.
        Assert.Equal(0, made.WaterDepth(0, 12));
        Assert.Equal(Layer.Ice, LayerBelow(0, 12));
        Assert.Equal(Layer.Water, LayerBelow(0, -12));
        Assert.Equal(Layer.BG, LayerBelow(0, 34));
        Assert.Equal((Soil.Ice, Soil.Grass), (made.SoilAt(new(0, 0, 12)), made.SoilAt(new(0, 0, 34))));
        // The ice answers NaN where there is none, so this says that no grass grew on it.
        Assert.All(made.Plants.SelectMany(static group => group.Instances), grass =>
            Assert.True(float.IsNaN(made.Ice!.Height(grass.Position.X, grass.Position.Z))));

        Layer LayerBelow(float x, float z)
        {
            // The ray starts at 20 and reaches down to -20, and the first thing hit gives the
            // layer. A miss fails the test before hit is read.
            Assert.True(eye.Ray(new(x, 20, z), -Vector3.UnitY, 40, Layers.Default, out var hit));
            return hit.Collider.Object.Layer;
        }
    }

    [Fact]
    public void One_walks_around_the_feet_of_an_arch_and_under_it()
    {
        var land = Flat();
        // Turned by 90 degrees, the span of 14 lies along z, so the feet stand at z 7 and -7. One
        // passes between them at 0 and outside them at -12.
        land.Put(new Landmark("Arch", 1, Vector3.One, Vector3.One)
            .Arch(span: 14, height: 7, ahead: 0, thick: 2, thin: 1), new(10, 0), yaw: 90);
        var made = land.Make();
        var grid = made.Grid(Going.Land, .5f);
        Assert.True(grid.IsClear(new(2, 0), new(18, 0)));
        Assert.False(grid.IsClear(new(2, 7), new(18, 7)));
        Assert.False(grid.IsClear(new(2, -7), new(18, -7)));
        Assert.True(grid.IsClear(new(2, -12), new(18, -12)));
    }

    [Fact]
    public void Mistakes_are_named()
    {
        // A size of 105 is refused, while 100 and 200 are accepted in the other tests.
        Assert.Throws<ContentException>(() => new LandMaker(105, 100, TestPalette.Green, 1));
        var land = Flat();
        land.Path(new((-20, 0), (20, 0)));
        Assert.Throws<InvalidOperationException>(() => land.Hill(default, 10, 5));
        Assert.Throws<InvalidOperationException>(() => land.Lake(default, 10, 0));
        land.Place("Den", default);
        // The message for an unknown place lists a name that does exist, which helps to find a
        // typing error.
        Assert.Contains("'Den'", Assert.Throws<ContentException>(() => land.Make().Place("Dne")).Message);
    }
}
