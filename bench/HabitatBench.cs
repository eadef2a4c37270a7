using System.Diagnostics;
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Bench;

/// <summary>How long the world takes for its animals, without a window.</summary>
static class HabitatBench
{
    const int WarmTicks = 900, Ticks = 3600;

    /// <summary>31 wolves and 100 animals in one valley: time by part of a tick, and what is allocated.</summary>
    public static Task Full_Habitat()
    {
        using var world = Enter<Full_Valley>();
        for (var tick = 0; tick < WarmTicks; tick++)
            world.Tick();

        Dictionary<string, double> parts = [];
        var (running, began) = ("", 0L);
        world.PartBegins += part =>
        {
            var now = Stopwatch.GetTimestamp();
            if (running != "")
                parts[running] = parts.GetValueOrDefault(running) + Stopwatch.GetElapsedTime(began, now).TotalMilliseconds;
            (running, began) = (part, now);
        };
        var steps = new double[Ticks];
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        for (var tick = 0; tick < Ticks; tick++)
        {
            var start = Stopwatch.GetTimestamp();
            world.Tick();
            steps[tick] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Array.Sort(steps);
        Console.WriteLine($"a step of a full habitat: {steps[Ticks / 2]:F2} ms, 1 in 100 takes {steps[Ticks * 99 / 100]:F2} ms, {allocated / Ticks} bytes allocated");
        foreach (var (part, milliseconds) in parts)
            Console.WriteLine($"  {part}: {milliseconds / Ticks:F2} ms");
        return Task.CompletedTask;
    }

    /// <summary>An hour of the valley with its some 25 animals, and nobody to see it.</summary>
    public static Task Ordinary_Hour()
    {
        using var world = Enter<Valley_Life>();
        var start = Stopwatch.GetTimestamp();
        world.Run(3600);
        Console.WriteLine($"an hour of an ordinary habitat: {Stopwatch.GetElapsedTime(start).TotalSeconds:F0} s");
        return Task.CompletedTask;
    }

    static World Enter<T>() where T : Scenario
    {
        var creatures = GameContent.Open_Creatures();
        var content = GameContent.Create(creatures);
        Scenario.Add_All(content, creatures);
        var world = new World(content);
        world.Load(typeof(T).Name);
        return world;
    }
}
