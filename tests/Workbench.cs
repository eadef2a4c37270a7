using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>Plays every bench on which a single component is tried out, with a server in the program as in the game.</summary>
public sealed class Workbench(ServedWorld server) : IClassFixture<ServedWorld>
{
    public static TheoryData<string> Names() => [.. Scenario.All(Cast.Creatures).Where(Is_Bench).Select(static scenario => scenario.Name)];

    [Theory, MemberData(nameof(Names))]
    public void Shows_what_it_says(string name)
    {
        using var world = Open(name);
        var scenario = (Scenario)world.Scene!;
        world.Until(() => scenario.IsOver);
        Assert.True(scenario.Faults.Count == 0, string.Join('\n', scenario.Faults));
    }

    [Fact]
    public void A_series_of_requests_ends_by_itself()
    {
        using var world = Open(nameof(RankingTest));
        world.Until(() => world.Find<RankingTest>() != null);
        var test = world.Find<RankingTest>()!;
        test.tempCount = 3;
        world.Until(() =>
        {
            test.Go_On(); // the bench itself stops it after a while
            return test.count >= 3;
        });
        world.Run(2);
        Assert.InRange(test.count, 3, 4); // one may have been on its way when it went on
    }

    [Fact]
    public async Task To_lay_the_game_aside_kills_it_on_its_bench()
    {
        using var world = Open(nameof(Test_Timeout));
        world.Until(() => world.Find<Test_Timeout>() != null);
        var kills = 0;
        world.Find<Test_Timeout>()!.Kill = () => kills++;
        world.Application.Pause();
        Assert.True(world.Application.IsQuitting);
        await world.Application.Finish();
        Assert.Equal(1, kills);
    }

    World Open(string name)
    {
        var content = GameContent.Create(Cast.Creatures);
        Scenario.Add_All(content, Cast.Creatures);
        var world = new World(content);
        server.Serve(world);
        world.Load(name);
        world.Tick();
        return world;
    }

    static bool Is_Bench(Scenario scenario)
    {
        for (var type = scenario.GetType(); type != null; type = type.BaseType)
            if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Bench<>))
                return true;
        return false;
    }
}
