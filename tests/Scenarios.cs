using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>Plays every staged scene without a window.</summary>
public class Staged_Scenes
{
    const float MostSeconds = 600;

    public static TheoryData<string> Names => [.. Scenario.All(Cast.Creatures).Select(static scenario => scenario.Name)];

    [Theory, MemberData(nameof(Names))]
    public void Goes_as_it_should(string name)
    {
        var content = GameContent.Create(Cast.Creatures);
        Scenario.Add_All(content, Cast.Creatures);
        using var world = new World(content);
        world.Load(name);
        world.Tick();
        var scenario = Assert.IsAssignableFrom<Scenario>(world.Scene);
        while (!scenario.IsOver && world.Time < MostSeconds)
            world.Tick();
        Assert.True(scenario.IsOver, "It did not come to an end.");
        Assert.True(scenario.Faults.Count == 0, string.Join('\n', scenario.Faults));
    }
}
