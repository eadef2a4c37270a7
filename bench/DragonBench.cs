using System.Diagnostics;
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Bench;

/// <summary>
/// What a guardian with all its effects adds to its valley: to a step, and to what another player's client hears of. Two rooms live side by
/// side, one of them without its dragon, so that a busy machine slows down both. Budget: 0.3 ms and 3 kB a second.
/// "dragon SnowDragon" measures that one, "dragon" all three.
/// </summary>
static class DragonBench
{
    // Seconds until it has rested and takes to the air, of that flight, and between two looks after the wolves.
    const float Rests = 182, Flies = 100, Minds = 2;

    // The wolves are so far from its home, in metres.
    const float Away = 18;

    public static Task Run()
    {
        var content = GameContent.Create(GameContent.Open_Creatures());
        IReadOnlyList<string> kinds = new Wishes().Names is { Count: > 0 } named ? named : ["MountainDragon", "SnowDragon", "DesertDragon"];
        foreach (var kind in kinds)
            Measure(content, kind);
        return Task.CompletedTask;
    }

    static void Measure(Content content, string kind)
    {
        var home = HuntBench.Home_Of(kind, content);
        using var with = Gather(content, home);
        using var without = Gather(content, home);
        var (dragon, place) = (Find(with), Find(with).init_position);
        Find(without).Object.Remove();
        List<double> ground = [], air = [];
        var (heard, seconds) = ((Air: 0L, Ground: 0L), (Air: 0f, Ground: 0f));
        for (var tick = 0; tick < (Rests + Flies) / World.StepSeconds; tick++)
        {
            if (tick % (int)(Minds / World.StepSeconds) == 0)
            {
                Mind(with, place);
                Mind(without, place);
            }
            var before = Heard(with) - Heard(without);
            var more = Time(with) - Time(without);
            var news = Heard(with) - Heard(without) - before;
            if (dragon.Get<Flight>()!.Aloft)
            {
                air.Add(more);
                heard.Air += news;
                seconds.Air += World.StepSeconds;
            }
            else
            {
                ground.Add(more);
                heard.Ground += news;
                seconds.Ground += World.StepSeconds;
            }
        }
        Console.WriteLine($"{kind} on the ground: {Middle(ground):F3} ms a step, {heard.Ground / seconds.Ground:F0} bytes a second; "
            + $"in the air: {Middle(air):F3} ms, {heard.Air / seconds.Air:F0} bytes a second");
    }

    static Pack Gather(Content content, string home) =>
        new(content, home, home == new Guardian_Mountain().Name ? Wolf_Type.Wild_Wolf : Wolf_Type.Mountain_Wolf,
            2, 20, Skill.Good, seed: 1);

    static Guardian_Dragon Find(Pack pack) => pack.Master.Find<Guardian_Dragon>()!;

    /// <summary>They stand where it hunts, and nothing kills them.</summary>
    static void Mind(Pack pack, Vector3 place)
    {
        foreach (var one in pack.Wolves)
        {
            var wolf = one.Wolf!;
            wolf.hp = 1e6f;
            if (!wolf.Object.Need<Ragdoll>().Is_Down && Vector3.Distance(wolf.Object.Position, place) > Away * 1.5f)
                wolf.Object.Position = wolf.World.Land.Grounded(place - new Vector3(0, 0, Away));
        }
    }

    static long Heard(Pack pack) => pack.Wolves.Find(one => one.World != pack.Master)!.World.Room.Connection.BytesReceived;

    /// <summary>Of one client, in milliseconds.</summary>
    static double Time(Pack pack)
    {
        var start = Stopwatch.GetTimestamp();
        pack.Tick(rests: true);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds / pack.Wolves.Count;
    }

    /// <summary>Without the moments in which the machine did something else.</summary>
    static double Middle(List<double> steps)
    {
        steps.Sort();
        var edge = steps.Count / 20;
        return steps.Skip(edge).Take(steps.Count - 2 * edge).DefaultIfEmpty().Average();
    }
}
