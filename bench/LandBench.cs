/*
 * Prepares the valley's map four times, then builds it into one world that is timed first empty
 * and then with wandering agents. Roam gives an agent a new goal whenever it has nearly arrived,
 * and Somewhere finds each goal on walkable ground. The agents stay in the world between the two
 * reaches, so the second round starts from where the first left them.
 */
using System.Diagnostics;
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Bench;

/// <summary>
/// How long the first map takes to prepare, and what animals on their ways cost. In processor time, so that a busy machine matters little.
/// </summary>
static class LandBench
{
    const int Animals = 100, Seconds = 100;

    public static Task Run()
    {
        var valley = new Valley();
        for (var i = 0; i < 4; i++) Console.WriteLine($"map prepared in {Milliseconds(valley.Prepare):F0} ms");

        using var world = new World();
        valley.Build(world);
        // Milliseconds for each simulated second, times the length of a step, give the cost of one
        // tick.
        Console.WriteLine($"without animals: {Milliseconds(() => world.Run(Seconds)) / Seconds * World.StepSeconds:F3} ms a tick");
        world.Content.Add<NavAgent>("Animal", static _ => { });
        var agents = Enumerable.Range(0, Animals).Select(_ => world.Spawn<NavAgent>(Somewhere(default, 150))).ToArray();
        foreach (var reach in (float[])[40, 300])
        {
            // Five untimed seconds set the agents on their way at this reach before the measured
            // stretch.
            Roam(reach, 5);
            var spent = Milliseconds(() => Roam(reach, Seconds));
            Console.WriteLine($"{Animals} animals that go up to {reach} m: {spent / Seconds * World.StepSeconds:F3} ms a tick");
        }
        return Task.CompletedTask;

        Vector3 Somewhere(Vector3 near, float reach)
        {
            // Random points are tried until one has footing; where none in reach has any, this
            // does not return.
            while (true)
                if (world.Land.FindFooting(world.Random.Around(near, reach), 5, out var place))
                    return place;
        }

        void Roam(float reach, float seconds)
        {
            for (var t = 0f; t < seconds; t += World.StepSeconds)
            {
                foreach (var agent in agents)
                    if (agent.Remaining < 1)
                        agent.Destination = Somewhere(agent.Object.Position, reach);
                world.Tick();
            }
        }
    }

    static double Milliseconds(Action work)
    {
        // Time of all threads in the process counts, so work spread over several cores adds up.
        var before = Process.GetCurrentProcess().TotalProcessorTime;
        work();
        return (Process.GetCurrentProcess().TotalProcessorTime - before).TotalMilliseconds;
    }
}
