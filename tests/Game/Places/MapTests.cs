using System.Collections.Concurrent;
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>What holds on every map.</summary>
public class MapTests
{
    static readonly Map[] Maps = [.. GameContent.Create(Cast.Creatures).Scenes.OfType<Map>()];

    static readonly ConcurrentDictionary<string, Land> lands = [];

    public static TheoryData<string> Names => [.. Maps.Select(static map => map.Name)];

    [Theory, MemberData(nameof(Names))]
    public void Feet_stand_on_the_drawn_ground(string name)
    {
        var land = LandOf(name);
        foreach (var tile in land.Tiles)
        {
            var (corners, indices) = (tile.Near.Vertices, tile.Near.Indices);
            for (var i = 0; i < indices.Length; i += 3)
            {
                var middle = (corners[indices[i]].Position + corners[indices[i + 1]].Position + corners[indices[i + 2]].Position) / 3;
                Assert.Equal(middle.Y, land.Height(middle), .05f);
            }
        }
        foreach (var group in land.Plants)
            foreach (var plant in group.Instances)
                if (land.Ground.Covers(plant.Position.X, plant.Position.Z))
                    Assert.Equal(plant.Position.Y, land.Height(plant.Position), 1e-3f);
    }

    [Theory, MemberData(nameof(Names))]
    public void Time_passes_there(string name)
    {
        using var world = new World { Land = LandOf(name) };
        world.Run(.1f);
    }

    [Theory, MemberData(nameof(Names))]
    public void At_every_shore_one_stands_first_and_then_swims(string name)
    {
        var land = LandOf(name);
        if (land.Water is not { } water) return;
        var (dry, shelf, deep) = (0, 0, 0);
        for (var z = 3; z <= water.Depth - 3; z++)
        {
            for (var x = 3; x <= water.Width - 3; x++)
            {
                var depth = water[x, z] - land.Ground[x, z];
                if (depth is >= 0 or < 0) Assert.True(depth is < -.05f or > .1f and < .2f or > 1.5f, $"{depth} m deep at {water.Point(x, z)}");
                var touchesLand = Around(1).Any(static depth => !(depth > 0));
                if (!(depth > 0)) dry++;
                else if (depth < .2f) shelf++;
                else deep++;
                Assert.False(touchesLand && depth > .2f, $"No shelf at {water.Point(x, z)}");

                IEnumerable<float> Around(int reach) =>
                    from i in Enumerable.Range(-reach, reach * 2 + 1)
                    from j in Enumerable.Range(-reach, reach * 2 + 1)
                    select water[x + i, z + j] - land.Ground[x + i, z + j];
            }
        }
        Assert.True(dry > 0 && shelf > 0 && deep > 0);
    }

    [Theory, MemberData(nameof(Names))]
    public void Every_place_can_be_reached_on_foot(string name)
    {
        var land = LandOf(name);
        var grid = land.Grid(Going.Land, .5f);
        var regions = land.Places.Select(place => (place.Name, Region: grid.RegionAt(new(place.At.X, place.At.Z)))).ToArray();
        Assert.NotEmpty(regions);
        Assert.All(regions, place => Assert.Equal(regions[0].Region, place.Region));
        Assert.NotEqual(0, regions[0].Region);
    }

    [Fact]
    public void Who_runs_against_a_ledge_finds_its_top()
    {
        using var world = new World();
        Maps.First(static map => map is Habitat_Snow_Wolf).Build(world);
        var wolf = world.Make("Wolf");
        world.Tick();
        var feet = world.Land.Places.Where(static place => place.Name is "climb_1" or "climb_2" or "climb_3").ToArray();
        Assert.Equal(3, feet.Length);
        foreach (var foot in feet)
        {
            (wolf.Position, wolf.Yaw) = (foot.At, foot.Yaw);
            Assert.True(wolf.Ray(foot.At + Vector3.UnitY * .7f, wolf.Forward, 2, Layer.Actions, out var hit));
            var top = hit.Collider.Object.Children[0].Position;
            Assert.Equal(world.Land.Height(top), top.Y, .3f);
            Assert.InRange(top.Y - foot.At.Y, 2, 4);
        }
    }

    [Theory, MemberData(nameof(Names))]
    public void The_same_seed_gives_the_same_map(string name)
    {
        var (first, second) = (LandOf(name), Draw(name));
        Assert.Equal(first.Ground.Heights, second.Ground.Heights);
        Assert.Equal(first.Plants.SelectMany(static group => group.Instances), second.Plants.SelectMany(static group => group.Instances));
        Assert.Equal(first.Obstacles, second.Obstacles);
    }

    /// <summary>It never changes, so all tests look at the same one.</summary>
    static Land LandOf(string name) => lands.GetOrAdd(name, Draw);

    static Land Draw(string name)
    {
        using var world = new World();
        Maps.First(map => map.Name == name).Build(world);
        return world.Land;
    }
}
