/*
 * Runs each map whose name contains the wanted text, without creating players, and reports on its
 * animals. Watch drives the world tick by tick and hands every animal it finds to the Diary of its
 * template, which compares the animal with what it noted a tick earlier. After each simulated
 * minute a line shows who is there and a digest of their positions. The diaries write their totals
 * only at the end, so they cover the whole run.
 */
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Bench;

/// <summary>A while in places without players: who does what, how far they walk, who is stuck, who eats whom.</summary>
static class LifeBench
{
    /// <summary>
    /// "life" shows ten minutes of the three habitats, "life 7" another ten, and "life 7 60 Lion" an hour of the places with lions in their
    /// name.
    /// </summary>
    public static Task Run()
    {
        // Skips up to and including the word "life": "life 7 60 Lion" leaves 7, 60 and Lion for
        // seed, minutes and name.
        var words = Environment.GetCommandLineArgs().SkipWhile(static word => word != "life").Skip(1).ToArray();
        var seed = words.Length > 0 ? ulong.Parse(words[0]) : 1;
        var minutes = words.Length > 1 ? int.Parse(words[1]) : 10;
        var where = words.Length > 2 ? words[2] : "Habitat";
        foreach (var map in GameContent.Create(GameContent.Open_Creatures()).Scenes.OfType<Shared_Map>())
            if (map.Name.Contains(where))
                Watch(map.Name, seed, minutes);
        return Task.CompletedTask;
    }

    static void Watch(string habitat, ulong seed, int minutes)
    {
        using var world = HabitatBench.Enter(habitat, seed);
        // The world ticks once before Master_Join is looked up, as the result is used without a
        // test for null.
        world.Tick();
        world.Find<Master_Join>()!.create_player = false;
        var seen = new SortedDictionary<string, Diary>();
        var living = new List<Animal>();
        Console.WriteLine(habitat);
        for (var minute = 0; minute < minutes; minute++)
        {
            // 3600 ticks make a minute at 60 steps a second. Diary.Write counts on the same
            // number.
            for (var tick = 0; tick < 3600; tick++)
            {
                world.Tick();
                // One list serves all ticks. After the inner loop it still holds the animals of
                // the last tick, which the line for the minute counts.
                living.Clear();
                world.FindAll(living);
                foreach (var one in living)
                {
                    // Tested in every tick, so that animals which appear later get their Witness
                    // too, and each gets just one.
                    if (one.Get<Witness>() == null)
                    {
                        one.Object.Add<Witness>();
                        one.Get<Character_Manager>()!.isCheck_Animation = false; // as if somebody saw it
                    }
                    if (!seen.TryGetValue(one.Object.Template, out var diary))
                        seen[one.Object.Template] = diary = new();
                    diary.Note(one);
                }
            }
            Console.WriteLine($"  minute {minute + 1}: {string.Join(", ", living
                .GroupBy(static one => (one.Object.Template, Dead: !one.Is_Alive)).OrderBy(static kind => kind.Key)
                .Select(static kind => $"{kind.Count()} {kind.Key.Template}{(kind.Key.Dead ? " dead" : "")}"))}; {Digest(living):x8}");
        }
        foreach (var (kind, diary) in seen)
            diary.Write(kind);
    }

    /// <summary>The same in each run of the same seed.</summary>
    static uint Digest(List<Animal> living)
    {
        // Exact bits of each coordinate go in, in the order of the list, and overflow simply
        // wraps. The first minute whose digest differs between two runs shows when they parted.
        var digest = 17u;
        foreach (var one in living)
            for (var axis = 0; axis < 3; axis++)
                digest = digest * 31 + BitConverter.SingleToUInt32Bits(one.Object.Position[axis]);
        return digest;
    }

    /// <summary>What the animals of one kind have done.</summary>
    sealed class Diary
    {
        static readonly string[] Feet = ["fore4.L", "fore4.R", "hind4.L", "hind4.R"];

        readonly SortedDictionary<AnimalState, int> ticks = [];
        /// <summary>
        /// State and place of each animal at its previous note, from which changes and distances
        /// are taken.
        /// </summary>
        readonly Dictionary<Animal, (AnimalState State, Vector3 At)> last = [];
        readonly Dictionary<string, int> events = [];
        readonly HashSet<string> faults = [];
        /// <summary>
        /// Where each of the four feet stood in the last tick, or null for a foot that was up or is
        /// missing.
        /// </summary>
        readonly Dictionary<Animal, Vector3?[]> stood = [];
        /// <summary>
        /// Metres, summed over all animals of the kind.
        /// </summary>
        float way, slid;

        public void Note(Animal one)
        {
            var state = one._characterState;
            // An animal's first note has nothing to compare with, so it adds neither an event nor
            // a distance.
            if (last.TryGetValue(one, out var before))
            {
                if (state != before.State)
                    Count(one, state);
                // The dead add neither way nor ticks, so that bodies lying about do not lower the
                // average speed.
                if (state != AnimalState.Death)
                    way += Vector3.Distance(one.Object.Position, before.At);
            }
            last[one] = (state, one.Object.Position);
            if (state != AnimalState.Death)
                ticks[state] = ticks.GetValueOrDefault(state) + 1;
            Watch_Feet(one);
            // A set, so a fault that lasts for many ticks is written once.
            if (one.Get<Witness>()?.Fault is { } fault)
                faults.Add(fault);
        }

        public void Write(string kind)
        {
            var all = ticks.Values.Sum();
            Console.WriteLine($"  {kind}: {string.Join(", ", ticks.OrderByDescending(static one => one.Value)
                .Select(one => $"{one.Key} {100f * one.Value / all:F1}"))} %");
            var seen = string.Join(", ", events.OrderBy(static one => one.Key).Select(static one => $"{one.Key} {one.Value}"));
            // Way for one animal in one tick, times the ticks of a minute. Two animals that walk
            // 10 m each in 3600 ticks give 20 / 7200 * 3600 = 10 m. The slide is the sum of all
            // feet, set against the way of the body.
            Console.WriteLine($"    {way / all * 3600:F0} m a minute, feet slide {slid / way:P1} of it; {seen}");
            foreach (var fault in faults)
                Console.WriteLine($"    {fault}");
        }

        /// <summary>A foot that is down must stay where it is.</summary>
        void Watch_Feet(Animal one)
        {
            if (!stood.TryGetValue(one, out var feet))
                stood[one] = feet = new Vector3?[4];
            var skeleton = one.Get<Skeleton>()!;
            for (var i = 0; i < 4; i++)
            {
                // Some have no forefeet.
                if (skeleton.Joint(Feet[i]) is not (>= 0 and var joint))
                    continue;
                var at = skeleton.WorldPosition(joint);
                // Height of the joint above the ground, less its height in the blueprint at this
                // scale. With a joint at .05 and a scale of 2, a foot .10 above the ground has a
                // rise of 0. Below 2 mm it counts as down.
                var rise = at.Y - one.Object.World.Land.Height(at) - skeleton.Blueprint.Joints[joint].Position.Y * one.Object.Scale;
                var isDown = rise < .002f && one.Get<ActiveRagdoll>()!.State == BodyState.Animated;
                if (isDown && feet[i] is { } before)
                    slid += Vector3.Distance(before, at);
                // Lifting a foot clears its place, so the swing to the next foothold is not taken
                // for sliding.
                feet[i] = isDown ? at : null;
            }
        }

        void Count(Animal one, AnimalState state)
        {
            var what = state.ToString();
            // Note calls this only when the state changes, so a death is counted once, under its
            // killer instead of its state.
            if (state == AnimalState.Death)
                what = $"killed by {Killer(one)}";
            events[what] = events.GetValueOrDefault(what) + 1;
        }

        /// <summary>
        /// The last of the damagers counts as the killer: "?" if the room no longer finds it,
        /// "nobody" if the list is empty.
        /// </summary>
        static string Killer(Animal one) =>
            one.Get<Damage_Controller>()!.Damagers is [.., var id] ? one.Object.World.Room.Find(id)?.Object.Template ?? "?" : "nobody";
    }
}
