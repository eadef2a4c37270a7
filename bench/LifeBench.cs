using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Bench;

/// <summary>Ten minutes of each habitat without players: who does what, how far they walk, who is stuck, who eats whom.</summary>
static class LifeBench
{
    const int Minutes = 10;

    /// <summary>"life 7" shows another ten minutes than "life".</summary>
    public static Task Run()
    {
        var seed = Environment.GetCommandLineArgs() is [.., var last] && ulong.TryParse(last, out var number) ? number : 1;
        foreach (Map habitat in (ReadOnlySpan<Map>)[new Habitat_Snow_Wolf(), new Habitat_Mountain_Wolf(), new Habitat_Wild_Wolf()])
            Watch(habitat.Name, seed);
        return Task.CompletedTask;
    }

    static void Watch(string habitat, ulong seed)
    {
        using var world = HabitatBench.Enter(habitat, seed);
        world.Tick();
        world.Find<Master_Join>()!.create_player = false;
        var seen = new SortedDictionary<string, Diary>();
        var living = new List<Animal>();
        Console.WriteLine(habitat);
        for (var minute = 0; minute < Minutes; minute++)
        {
            for (var tick = 0; tick < 3600; tick++)
            {
                world.Tick();
                living.Clear();
                world.FindAll(living);
                foreach (var one in living)
                {
                    if (one.Get<Witness>() == null)
                        one.Object.Add<Witness>();
                    if (!seen.TryGetValue(one.Object.Template, out var diary))
                        seen[one.Object.Template] = diary = new();
                    diary.Note(one);
                }
            }
            Console.WriteLine($"  minute {minute + 1}: {string.Join(", ", living
                .GroupBy(static one => (one.Object.Template, Dead: one._characterState == AnimalState.Death)).OrderBy(static kind => kind.Key)
                .Select(static kind => $"{kind.Count()} {kind.Key.Template}{(kind.Key.Dead ? " dead" : "")}"))}; {Digest(living):x8}");
        }
        foreach (var (kind, diary) in seen)
            diary.Write(kind);
    }

    /// <summary>The same in each run of the same seed.</summary>
    static uint Digest(List<Animal> living)
    {
        var digest = 17u;
        foreach (var one in living)
            for (var axis = 0; axis < 3; axis++)
                digest = digest * 31 + BitConverter.SingleToUInt32Bits(one.Object.Position[axis]);
        return digest;
    }

    /// <summary>What the animals of one kind have done.</summary>
    sealed class Diary
    {
        readonly SortedDictionary<AnimalState, int> ticks = [];
        readonly Dictionary<Animal, (AnimalState State, Vector3 At)> last = [];
        readonly Dictionary<string, int> events = [];
        readonly HashSet<string> faults = [];
        float way;

        public void Note(Animal one)
        {
            var state = one._characterState;
            if (last.TryGetValue(one, out var before))
            {
                if (state != before.State)
                    Count(one, state);
                if (state != AnimalState.Death)
                    way += Vector3.Distance(one.Object.Position, before.At);
            }
            last[one] = (state, one.Object.Position);
            if (state != AnimalState.Death)
                ticks[state] = ticks.GetValueOrDefault(state) + 1;
            if (one.Get<Witness>()?.Fault is { } fault)
                faults.Add(fault);
        }

        public void Write(string kind)
        {
            var all = ticks.Values.Sum();
            Console.WriteLine($"  {kind}: {string.Join(", ", ticks.OrderByDescending(static one => one.Value)
                .Select(one => $"{one.Key} {100f * one.Value / all:F1}"))} %");
            Console.WriteLine($"    {way / all * 3600:F0} m a minute; {string.Join(", ", events.OrderBy(static one => one.Key).Select(static one => $"{one.Key} {one.Value}"))}");
            foreach (var fault in faults)
                Console.WriteLine($"    {fault}");
        }

        void Count(Animal one, AnimalState state)
        {
            var what = state.ToString();
            if (state == AnimalState.Death)
                what = $"killed by {Killer(one)}";
            events[what] = events.GetValueOrDefault(what) + 1;
        }

        static string Killer(Animal one) =>
            one.Get<Damage_Controller>()!.Damagers is [.., var id] ? one.Object.World.Room.Find(id)?.Object.Template ?? "?" : "nobody";
    }
}
