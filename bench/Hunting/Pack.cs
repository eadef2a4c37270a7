using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Bench;

/// <summary>Some played wolves in one room of a real map, each in his own world, as fast as the machine can.</summary>
sealed class Pack : IDisposable
{
    // Metres from which a guard is the pack's first business.
    const float Near = 25;

    readonly Relay relay = new();
    readonly List<Guard> guards = [];

    public Pack(Content content, string scene, Wolf_Type species, int count, int level, Skill skill, ulong seed)
    {
        for (var i = 0; i < count; i++)
        {
            var world = new World(content, seed * 100 + (ulong)i);
            world.Room.Road = relay.Connect;
            world.Record.USER_NAME = $"Wolf {i}";
            world.Record.USER_SPECIES = Array.IndexOf(Wolf_Species.All, species);
            world.Load(scene);
            var one = new Played_Wolf(world, skill, level, i, count, seed * 31 + (ulong)i);
            Wolves.Add(one);
            while (one.Wolf == null)
                if (world.Time < 20)
                    Tick(rests: true);
                else
                    throw new TimeoutException($"No wolf was born in \"{scene}\".");
        }
        // The map is peopled, and nobody is new any more, whom nothing can hurt.
        Run(6);
    }

    public List<Played_Wolf> Wolves { get; } = [];
    public World Master => Wolves.Find(static one => one.World.Room.IsMaster)!.World;
    public float Time => Wolves[0].World.Time;

    /// <summary>Time passes, and nobody plays.</summary>
    public void Run(float seconds)
    {
        for (var until = Time + seconds; Time < until;)
            Tick(rests: true);
    }

    public void Tick(bool rests = false)
    {
        relay.Update(World.StepSeconds);
        foreach (var one in Wolves)
        {
            one.Play(rests);
            one.World.Tick();
        }
    }

    /// <summary>All are out for that one, each in his own world. Those who guard it they fight first, together.</summary>
    public void Aim(int prey)
    {
        if (Master.Room.Find(prey)?.Get<Guardian_Dragon>() != null && Wolves.Count > 1 && Weakest_Guard() is { } guard)
            prey = guard.Object.Need<NetView>().Id;
        foreach (var one in Wolves)
            one.Target = one.World.Room.Find(prey)?.Get<Animal_Data>();
    }

    /// <summary>The one that has lost most of those who are at the pack's throats.</summary>
    Guard? Weakest_Guard()
    {
        guards.Clear();
        Master.FindAll(guards);
        return guards.Where(guard => guard.Is_Alive && Wolves.Exists(one => one.Lives
            && Vector3.Distance(one.Wolf!.Object.Position, guard.Object.Position) < Near)).MinBy(static guard => guard.hp);
    }

    public void Dispose()
    {
        foreach (var one in Wolves)
            one.World.Dispose();
    }
}
