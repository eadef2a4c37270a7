/*
 * Compares the cost of a tick for four kinds of moving bodies among the same number of obstacles.
 * Each case gives Measure one action that equips a creature and one that moves it before every
 * tick. Measure builds a fresh world for each, runs it once unmeasured and once measured, and
 * prints processor time and allocated bytes per tick.
 */
using System.Numerics;
using Pawstead.Engine;

namespace Pawstead.Bench;

/// <summary>What bodies cost in a tick: animals on the move, players who feel their way, and a battlefield of felled wolves.</summary>
static class PhysicsBench
{
    const int Ticks = 600;

    static readonly Blueprint wolf = Blueprint.Read(Path.Combine(AppContext.BaseDirectory, "content", "creatures", "wolf.txt"));

    public static Task Run()
    {
        Measure("100 hulls among 3000 trees", 100, static thing => { }, static (thing, tick) => thing.Position += Way(tick));
        // The mover is also pushed down by .17 in each tick, so it has the ground to deal with as
        // well as the trees.
        Measure("100 players among 3000 trees", 100, static thing => thing.Add<CharacterMover>(),
            static (thing, tick) => thing.Need<CharacterMover>().Move(Way(tick) - new Vector3(0, .17f, 0)));
        Measure("30 wolves with all parts", 30, Embody, static (thing, tick) => thing.Position += Way(tick));
        Measure("30 falling wolves", 30, Embody, static (thing, tick) =>
        {
            // A cycle of 90 ticks: down at 0, blending back at 89, down again at 90.
            if (tick % 90 == 0)
                thing.Need<ActiveRagdoll>().Fall();
            if (tick % 90 == 89)
                thing.Need<ActiveRagdoll>().BlendBack();
        });
        return Task.CompletedTask;
    }

    static void Measure(string what, int count, Action<SceneObject> build, Action<SceneObject, int> move)
    {
        using var world = new World();
        world.Land = new()
        {
            Ground = Land.Level.Ground,
            Obstacles = [.. Enumerable.Range(0, 3000).Select(_ =>
                new Obstacle(
                    ObstacleShape.Capsule, world.Random.Around(new(0, 1.5f, 0), 95), Quaternion.Identity, new(.3f, 4, 0), Layer.Default))],
        };
        var creatures = Enumerable.Range(0, count).Select(_ => world.Make("Creature")).ToList();
        foreach (var creature in creatures)
        {
            creature.Position = world.Random.Around(default, 90);
            creature.Layer = Layer.Animals;
            creature.Add<Collider>().Shape = Shape.Capsule(new(0, .5f, 0), new(0, .8f, 0), .3f);
            // Runs last, when the creature already has its place, layer and collider.
            build(creature);
        }
        // An equal run beforehand keeps first-time compilation and the growth of buffers largely
        // out of the figures.
        Go(Ticks);
        // Bytes are those of this thread alone, while the processor time below is that of the
        // whole process.
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        // The time that the processor gave, as others may be at work on it.
        var start = Environment.CpuUsage.TotalTime;
        Go(Ticks);
        Console.WriteLine($"{what}: {(Environment.CpuUsage.TotalTime - start).TotalMilliseconds / Ticks:F2} ms and "
            + $"{(GC.GetAllocatedBytesForCurrentThread() - bytes) / Ticks} B a tick");

        void Go(int ticks)
        {
            for (var tick = 0; tick < ticks; tick++)
            {
                foreach (var creature in creatures)
                    move(creature, tick);
                world.Tick();
            }
        }
    }

    static void Embody(SceneObject thing)
    {
        thing.Add<Skeleton>().Blueprint = wolf;
        thing.Add<ActiveRagdoll>();
    }

    /// <summary>
    /// A step at 5 m/s whose direction turns by 1.2 degrees a tick. 300 ticks close a circle, so
    /// the 600 of a run lead an unhindered body back to its start.
    /// </summary>
    static Vector3 Way(int tick) => Vector3.Transform(new(0, 0, 5 * World.StepSeconds), Angles.Turn(tick * 1.2f));
}
