using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>What players and animals rely on wherever players meet.</summary>
public class MarksOfMaps
{
    const float FromHunters = 60;

    static readonly Shared_Map[] Maps = [.. GameContent.Create(Cast.Creatures).Scenes.OfType<Shared_Map>()];

    public static TheoryData<string> Names => [.. Maps.Select(static map => map.Name)];

    [Theory, MemberData(nameof(Names))]
    public void Everybody_finds_his_place(string name)
    {
        using var world = new World(GameContent.Create(Cast.Creatures));
        Maps.First(map => map.Name == name).Build(world);
        var life = world.Find<Animals_Respawn_Data>()!;

        foreach (var species in new[] { "Snow", "Mountain", "Wild" })
        {
            var arrival = world.Find_Tagged($"Respawn {species} Wolf")!;
            Assert.Equal(6, arrival.Children.Count);
            Assert.All(arrival.Children, point =>
                Assert.True(Stands_On_Land(point.Position), $"A {species} wolf cannot stand at {point.Position}"));
            var near = life.essential_animals.Where(one => Vector3.Distance(one.At, arrival.Position) <= FromHunters).ToArray();
            Assert.True(near.Length >= 2, $"{species} wolves find nothing to eat");
            Assert.All(near, one => Assert.True(one.Template.StartsWith("Rabbit"), $"{one.Template} lives too near to the {species} wolves"));
        }
        Assert.Equal(16, life.random_animals_position.Length);
        Assert.All(life.random_animals_position, at => Assert.True(Stands_On_Land(at)));

        var shores = new List<SceneObject>();
        world.FindAll_Tagged("ThirstZone", shores);
        Assert.NotEmpty(shores);
        Assert.All(shores, shore => Assert.InRange(world.Land.WaterDepth(shore.Position.X, shore.Position.Z), .05f, .3f));

        var gates = new List<MoveScene>();
        world.FindAll(gates);
        Assert.NotEmpty(gates);
        Assert.All(gates, gate => Assert.True(Atlas.Territory_Of(gate.move_scene) != null, $"Nobody knows \"{gate.move_scene}\""));

        bool Stands_On_Land(Vector3 at) =>
            world.Land.WaterDepth(at.X, at.Z) == 0 && world.Land.Grid(Going.Land, .5f).IsWalkable(new(at.X, at.Z));
    }
}
