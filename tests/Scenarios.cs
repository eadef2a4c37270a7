/*
 * Runs each scenario in a world of its own, tick by tick, until it is over, and then demands that
 * it noted no faults. Names deals the scenario names out to four classes, because xUnit runs
 * classes side by side but the cases of one class in turn. A fifth class plays chosen scenarios
 * again at higher levels.
 */
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>Plays every staged scene without a window. Four classes share them, so that they play side by side.</summary>
public abstract class Staged_Scenes
{
    /// <summary>
    /// Must equal the number of classes that ask for a share. With 5, the scenarios at places 4, 9,
    /// 14 would be played by nobody.
    /// </summary>
    const int Shares = 4;
    const float MostSeconds = 600;

    public static TheoryData<string> Names(int share) =>
        [.. Scenario.All(Cast.Creatures).Select(static scenario => scenario.Name).Where((_, place) => place % Shares == share)];

    protected static void Play(string name, int level = 1)
    {
        var content = GameContent.Create(Cast.Creatures);
        Scenario.Add_All(content, Cast.Creatures);
        using var world = new World(content);
        // Set before the scene is loaded, so that the scene finds the level from its first tick.
        world.Preferences.Set("USER_LEVEL", level);
        world.Load(name);
        world.Tick();
        var scenario = Assert.IsAssignableFrom<Scenario>(world.Scene);
        // The limit is in the world's own time, not the clock's, so a slow machine does not fail a
        // scene.
        while (!scenario.IsOver && world.Time < MostSeconds)
            world.Tick();
        Assert.True(scenario.IsOver, "It did not come to an end.");
        Assert.True(scenario.Faults.Count == 0, string.Join('\n', scenario.Faults));
    }
}

public sealed class Staged_Scenes_First : Staged_Scenes
{
    [Theory, MemberData(nameof(Names), 0)] public void Goes_as_it_should(string name) => Play(name);
}

public sealed class Staged_Scenes_Second : Staged_Scenes
{
    [Theory, MemberData(nameof(Names), 1)] public void Goes_as_it_should(string name) => Play(name);
}

public sealed class Staged_Scenes_Third : Staged_Scenes
{
    [Theory, MemberData(nameof(Names), 2)] public void Goes_as_it_should(string name) => Play(name);
}

public sealed class Staged_Scenes_Fourth : Staged_Scenes
{
    [Theory, MemberData(nameof(Names), 3)] public void Goes_as_it_should(string name) => Play(name);
}

public sealed class Staged_Scenes_With_A_Grown_Wolf : Staged_Scenes
{
    [Theory]
    [InlineData("Wolf_Catches_A_Rabbit", 44)]
    [InlineData("Wolf_Catches_A_Rabbit", Den.Full_Grown)]
    [InlineData("Wolf_Climbs", Den.Full_Grown)]
    [InlineData("Wolf_Rides", Den.Full_Grown)]
    [InlineData("Wyvern_Escorts_Swoop", Den.Full_Grown)]
    public void Go_as_they_should(string name, int level) => Play(name, level);
}
