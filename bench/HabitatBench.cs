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
        Measure(world, "a full habitat");
        return Task.CompletedTask;
    }

    /// <summary>100 animals with all that they do in quiet life.</summary>
    public static Task Grazing_Herds()
    {
        using var world = Enter(new Valley().Name);
        world.Tick();
        string[] kinds = ["Buffalo", "Gazelle", "Deer", "DoeDeer"];
        for (var i = world.Random.Whole(0, 4); GameManager.In(world).herbivores.Count < 100; i++, world.Tick())
            if (world.Land.FindFooting(world.Random.Around(new(0, 0, -60), 90), 10, out var at))
                world.Room.SpawnForRoom(kinds[i % kinds.Length], at);
        Measure(world, "100 animals");
        return Task.CompletedTask;
    }

    /// <summary>20 wolves, three tornadoes, lightning and fire in the hall.</summary>
    public static Task Stormy_Night()
    {
        using var world = Enter<Worst_Of_Nights>();
        Measure(world, "the worst of nights");
        return Task.CompletedTask;
    }

    static void Measure(World world, string what)
    {
        for (var tick = 0; tick < WarmTicks; tick++)
            world.Tick();

        Dictionary<string, (double Milliseconds, long Bytes)> parts = [];
        var (running, began, before) = ("", 0L, 0L);
        world.PartBegins += part =>
        {
            var (now, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            var (time, taken) = parts.GetValueOrDefault(running);
            parts[running] = (time + Stopwatch.GetElapsedTime(began, now).TotalMilliseconds, taken + bytes - before);
            (running, began, before) = (part, Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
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
        Console.WriteLine(
            $"a step of {what}: {steps[Ticks / 2]:F2} ms, 1 in 100 takes {steps[Ticks * 99 / 100]:F2} ms, "
            + $"{allocated / Ticks} bytes allocated");
        parts.Remove("");
        foreach (var (part, (milliseconds, bytes)) in parts)
            Console.WriteLine($"  {part}: {milliseconds / Ticks:F2} ms, {bytes / Ticks} bytes");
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

    static World Enter<T>() where T : Scenario => Enter(typeof(T).Name);

    internal static World Enter(string scene, ulong seed = 1)
    {
        var creatures = GameContent.Open_Creatures();
        var content = GameContent.Create(creatures);
        Scenario.Add_All(content, creatures);
        var world = new World(content, seed);
        world.Load(scene);
        return world;
    }
}
