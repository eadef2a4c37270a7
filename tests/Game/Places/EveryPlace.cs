using System.Collections.Concurrent;
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>What holds in every country, and what players and animals rely on wherever players meet.</summary>
/// <remarks>The maps are shared out among some classes, since these run side by side.</remarks>
public abstract class EveryPlace
{
    const int Parts = 5;
    const float FromHunters = 60;

    static readonly Content content = GameContent.Create(Cast.Creatures);
    static readonly string[] Names = [.. content.Scenes.OfType<Map>().Select(static map => map.Name)];

    /// <summary>Where the ways out of a place lead.</summary>
    static readonly ConcurrentDictionary<string, Lazy<string[]>> ways = [];

    protected static TheoryData<string> Part(int number) => [.. Names.Where((_, i) => i % Parts == number)];

    protected static void Can_Be_Lived_In(string name)
    {
        using var world = new World(GameContent.Create(Cast.Creatures));
        world.Load(name);
        world.Run(.1f);
        Assert.Equal(name, world.Scene?.Name);
        Feet_Stand_On_What_Is_Drawn(world.Land);
        At_Every_Shore_One_Stands_First_And_Then_Swims(world.Land);
        Every_Mark_Can_Be_Reached(world.Land);
        Who_Flies_A_Course_Meets_No_Rock(world.Land);
        Assert.NotEmpty(Cast.Creatures.Blueprint(((Map)world.Scene!).Lead.Animal).Joints);
        if (world.Scene is not Shared_Map)
            return;
        Who_Falls_Down_Gets_Up_Again(world.Land);
        Everybody_Finds_His_Place(world);
    }

    static void Feet_Stand_On_What_Is_Drawn(Land land)
    {
        foreach (var tile in land.Tiles)
        {
            var (corners, indices) = (tile.Near.Vertices, tile.Near.Indices);
            for (var i = 0; i < indices.Length; i += 3)
            {
                Vector3 a = corners[indices[i]].Position, b = corners[indices[i + 1]].Position, c = corners[indices[i + 2]].Position;
                // What hangs down at the rims is upright, and nobody stands on it.
                if (MathF.Abs(Vector3.Cross(b - a, c - a).Y) < 1e-4f)
                    continue;
                var middle = (a + b + c) / 3;
                if (MathF.Abs(middle.Y - land.Height(middle)) > .05f)
                    Assert.Fail($"The ground is drawn {middle.Y - land.Height(middle)} m too high at {middle}");
            }
        }
    }

    static void At_Every_Shore_One_Stands_First_And_Then_Swims(Land land)
    {
        if (land.Water is not { } water)
            return;
        for (var z = 3; z <= water.Depth - 3; z++)
            for (var x = 3; x <= water.Width - 3; x++)
            {
                // Seas and swamps keep the slope of their land.
                var depth = water[x, z] - land.Ground[x, z];
                if (float.IsNaN(depth) || water[x, z] == land.Sea)
                    continue;
                Assert.True(depth is < -.05f or > .1f and < .2f or > 1.5f, $"{depth} m deep at {water.Point(x, z)}");
                if (depth > .2f)
                    for (var beside = 0; beside < 9; beside++)
                        Assert.True(water[x + beside % 3 - 1, z + beside / 3 - 1] > land.Ground[x + beside % 3 - 1, z + beside / 3 - 1],
                            $"No shelf at {water.Point(x, z)}");
            }
    }

    static void Every_Mark_Can_Be_Reached(Land land)
    {
        // Some are only looked at, behind a screen.
        if (land.Places.Count == 0)
            return;
        var grid = land.Grid(Going.Anywhere, .5f);
        var from = land.Places.FirstOrDefault(static place => place.Tag.StartsWith("Respawn")) ?? land.Places[0];
        var region = grid.RegionAt(new(from.At.X, from.At.Z));
        Assert.NotEqual(0, region);
        foreach (var place in land.Places.Where(place => place.At.Y < land.Height(place.At) + 1))
        {
            // Who rests in a den has to get into it.
            if (place.Name.Split("_Rest_Point") is [var kind, ""])
            {
                var wide = land.Grid(Going.Land, Cast.Creatures.Blueprint(kind.ToLowerInvariant()).Length * .3f);
                Assert.True(wide.RegionAt(new(place.At.X, place.At.Z)) is > 0 and var inside
                    && inside == wide.RegionAt(new(from.At.X, from.At.Z)),
                    $"{place.Name} is too narrow");
            }
            // What stands on a mark itself is reached when one stands beside it.
            var near = place.Tag == "Gate" ? .5f : 3;
            Assert.True(grid.FindNearest(new(place.At.X, place.At.Z), near, out _, region),
                $"Nobody gets from {from.Name} to {place.Name} at {place.At}");
        }
    }

    static void Who_Flies_A_Course_Meets_No_Rock(Land land)
    {
        foreach (var course in land.Places.Where(static place => int.TryParse(place.Name, out _)).GroupBy(static place => place.Tag))
        {
            if (course.All(point => point.At.Y < land.Height(point.At) + 1))
                continue;
            var points = course.OrderBy(static point => int.Parse(point.Name)).ToArray();
            Assert.Equal(Enumerable.Range(0, points.Length)
                .Select(static number => $"{number}"), points.Select(static point => point.Name));
            for (var i = 0; i + 1 < points.Length; i++)
                for (var share = 0f; share <= 1; share += .05f)
                {
                    var at = Vector3.Lerp(points[i].At, points[i + 1].At, share);
                    Assert.True(at.Y > land.Height(at) - .1f, $"{course.Key} leads into rock at {at}");
                }
        }
    }

    static void Who_Falls_Down_Gets_Up_Again(Land land)
    {
        var from = land.Places.First(static place => place.Tag.StartsWith("Respawn")).At;
        Assert.Null(new Falls(land).Find(new(from.X, from.Z)));
    }

    static void Everybody_Finds_His_Place(World world)
    {
        var (land, life) = (world.Land, world.Find<Animals_Respawn_Data>()!);
        foreach (var species in new[] { "Snow", "Mountain", "Wild" })
        {
            var arrival = world.FindTagged($"Respawn {species} Wolf")!;
            Assert.Equal(6, arrival.Children.Count);
            Assert.All(arrival.Children, point =>
                Assert.True(Stands(point.Position), $"A {species} wolf cannot stand at {point.Position}"));
            var near = life.essential_animals.Where(one => Vector3.Distance(one.At, arrival.Position) <= FromHunters).ToArray();
            Assert.All(near, one => Assert.True(one.Template.StartsWith("Rabbit"),
                $"{one.Template} lives within {FromHunters} m of where {species} wolves arrive"));
            if (world.Territory.Kind == Territory_Kind.Habitat)
                Assert.True(near.Length >= 2, $"{species} wolves find nothing to eat");
        }
        Assert.NotEmpty(life.random_animals_position);
        Assert.All(life.random_animals_position, at => Assert.True(Stands(at), $"No animal can stand at {at}"));

        var shores = new List<SceneObject>();
        world.FindAllTagged("ThirstZone", shores);
        Assert.All(shores, shore => Assert.InRange(land.WaterDepth(shore.Position.X, shore.Position.Z), .05f, .3f));

        var gates = new List<MoveScene>();
        world.FindAll(gates);
        // One comes to a hall by the map.
        if (world.Territory.Kind != Territory_Kind.Guild_Hall)
            Assert.All(gates, gate =>
                Assert.True(Ways_From(gate.move_scene).Contains(world.Territory.Scene), $"No way leads back from \"{gate.move_scene}\""));
        Assert.All(land.Jumps, jump => Assert.True(Stands(jump.Start)
            && land.Grid(Going.Anywhere, .5f).IsWalkable(new(jump.End.X, jump.End.Z)), $"Nobody can jump from {jump.Start} to {jump.End}"));

        bool Stands(Vector3 at) => land.WaterDepth(at.X, at.Z) < .3f && land.Grid(Going.Land, .5f).IsWalkable(new(at.X, at.Z));
    }

    static string[] Ways_From(string name) => ways.GetOrAdd(name, static name => new(() =>
    {
        using var world = new World(content);
        content.Scenes.OfType<Map>().First(map => map.Name == name).Lay_Out(world);
        return [.. world.Land.Places.Where(static place => place.Tag == "Gate").Select(static place => place.Name)];
    })).Value;
}

public class EveryFirstPlace : EveryPlace
{
    public static TheoryData<string> Mine => Part(0);
    [Theory, MemberData(nameof(Mine))] public void Can_be_lived_in(string name) => Can_Be_Lived_In(name);
}

public class EverySecondPlace : EveryPlace
{
    public static TheoryData<string> Mine => Part(1);
    [Theory, MemberData(nameof(Mine))] public void Can_be_lived_in(string name) => Can_Be_Lived_In(name);
}

public class EveryThirdPlace : EveryPlace
{
    public static TheoryData<string> Mine => Part(2);
    [Theory, MemberData(nameof(Mine))] public void Can_be_lived_in(string name) => Can_Be_Lived_In(name);
}

public class EveryFourthPlace : EveryPlace
{
    public static TheoryData<string> Mine => Part(3);
    [Theory, MemberData(nameof(Mine))] public void Can_be_lived_in(string name) => Can_Be_Lived_In(name);
}

public class EveryFifthPlace : EveryPlace
{
    public static TheoryData<string> Mine => Part(4);
    [Theory, MemberData(nameof(Mine))] public void Can_be_lived_in(string name) => Can_Be_Lived_In(name);
}
