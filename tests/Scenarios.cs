using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>Plays every staged scene without a window.</summary>
public class Staged_Scenes
{
    const float MostSeconds = 600;

    static readonly CreatureLibrary creatures = GameContent.Open_Creatures();

    public static TheoryData<string> Names => [.. Scenario.All(creatures).Select(static scenario => scenario.Name)];

    [Theory, MemberData(nameof(Names))]
    public void Goes_as_it_should(string name)
    {
        var content = GameContent.Create(creatures);
        foreach (var one in Scenario.All(creatures))
            content.Add(one);
        using var world = new World(content);
        world.Load(name);
        world.Tick();
        var scenario = Assert.IsAssignableFrom<Scenario>(world.Scene);
        while (!scenario.IsOver && world.Time < MostSeconds)
            world.Tick();
        Assert.True(scenario.IsOver, "It did not come to an end.");
        Assert.Empty(scenario.Faults);
    }
}
