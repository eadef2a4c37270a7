using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Bench;

/// <summary>Some played wolves in one room of a real map, each in his own world, as fast as the machine can.</summary>
sealed class Pack : IDisposable
{
    // Metres from which those who help the prey are the pack's first business.
    const float Near = 12;

    readonly Relay relay = new();
    readonly List<Animal> helpers = [];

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
    /// <summary>Whose client runs the animals. Who has run through a gate may be master of another room.</summary>
    public World Master => (Wolves.Find(static one => one.World.Room.IsMaster && (one.Is_Here || !one.Lives)) ?? Wolves[0]).World;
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

    /// <summary>
    /// All are out for that one, each in his own world. Those of its own who come to its help they fight first, together.
    /// </summary>
    public void Aim(int prey)
    {
        if (Wolves.Count > 1 && Master.Room.Find(prey)?.Get<Animal_Data>() is { type: Animals_Type.attack } hunter
            && Weakest_Helper(hunter) is { } one)
            prey = one.Object.Need<NetView>().Id;
        foreach (var wolf in Wolves)
            wolf.Target = wolf.World.Room.Find(prey)?.Get<Animal_Data>();
    }

    /// <summary>The one that has lost most of those who are at the pack's throats.</summary>
    Animal? Weakest_Helper(Animal_Data hunter)
    {
        helpers.Clear();
        Master.FindAll(helpers);
        return helpers.Where(one => one.Is_Alive && one is not GoldenDragon { _characterState: AnimalState.Sleeping }
            && one.Object.Need<Animal_Data>() is { gender: not Animals_Gender.young } data
            && Played_Wolf.Stand_Together(hunter, data)
            && Wolves.Exists(wolf => wolf.Lives && Vector3.Distance(wolf.Wolf!.Object.Position, one.Object.Position) < Near))
            .MinBy(static one => one.hp);
    }

    public void Dispose()
    {
        foreach (var one in Wolves)
            one.World.Dispose();
    }
}
