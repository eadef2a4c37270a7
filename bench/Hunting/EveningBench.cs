using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Bench;

/// <summary>
/// What a newcomer lives through: he looks for prey, hunts, eats, rests, dies and comes back.
/// "evening Rabbit DoeDeer --minutes 15 --evenings 8" hunts what is named, where the first of them lives. "--level 25 --careless 1" shows
/// what a grown wolf loses who does not know the signs of danger.
/// </summary>
static class EveningBench
{
    // Seconds after which he tries another one, beside the way there, and which he stays at a kill.
    const float Patience = 45, Meal = 25;

    public static Task Run()
    {
        var content = GameContent.Create(GameContent.Open_Creatures());
        var wishes = new Wishes();
        var prey = wishes.Names.Count > 0 ? wishes.Names : ["Rabbit"];
        var home = HuntBench.Home_Of(prey[0], content);
        Console.WriteLine(
            "player | first kill after | kills | experience an hour | "
            + "deaths: by whom, seconds from the first sign of danger until the end");
        foreach (var skill in (ReadOnlySpan<Skill>)[wishes.Numbers("careless", 0)[0] > 0 ? Skill.Careless : Skill.Clumsy, Skill.Good])
            Parallel.For(0, wishes.Numbers("evenings", 4)[0], new() { MaxDegreeOfParallelism = wishes.Numbers("cores", 4)[0] },
                i => Console.WriteLine(Play(
                    content, home, prey, skill, wishes.Numbers("level", 1)[0], wishes.Numbers("minutes", 15)[0] * 60, (ulong)i + 1)));
        return Task.CompletedTask;
    }

    static string Play(Content content, string home, IReadOnlyList<string> prey, Skill skill, int level, float seconds, ulong seed)
    {
        using var pack = new Pack(content, home, Wolf_Type.Mountain_Wolf, 1, level, skill, seed);
        var player = pack.Wolves[0];
        var (start, since, first) = (pack.Time, pack.Time, float.NaN);
        var kills = new List<string>();
        var left = new HashSet<Animal_Data>();
        // It ends early for whoever runs through a gate into another land.
        while (pack.Time - start < seconds && (player.Is_Here || !player.Lives))
        {
            pack.Tick();
            if (!player.Lives)
                continue;
            var hunted = player.Target;
            if (hunted is { Is_Alive: false } && left.Add(hunted))
            {
                kills.Add(hunted.Object.Template);
                since = pack.Time;
                first = float.IsNaN(first) ? since - start : first;
            }
            if (hunted is { Object.IsGone: false } && pack.Time - since < (left.Contains(hunted) ? player.Wolf!.hungry > 90 ? 0 : Meal
                : Patience + Vector3.Distance(hunted.Place, player.Wolf!.Object.Position) / 5))
                continue;
            if (hunted != null)
                left.Add(hunted);
            (player.Target, since) = (Choose(player, prey, left), pack.Time);
            if (player.Target == null)
                left.RemoveWhere(static one => one.Is_Alive); // then another try at those who got away
        }
        var bag = string.Join(", ", kills.CountBy(static kind => kind).Select(static kind => $"{kind.Value} {kind.Key}"));
        return $"{skill.Name} | {(kills.Count > 0 ? $"{first:F0} s" : "-")} | {bag}"
            + $" | {player.Experience * 3600 / (pack.Time - start):F0} | {string.Join(", ", player.Ends)}";
    }

    static Animal_Data? Choose(Played_Wolf player, IReadOnlyList<string> prey, HashSet<Animal_Data> left)
    {
        var all = new List<Animal_Data>();
        player.World.FindAll(all);
        var here = player.Wolf!.Object.Position;
        return all.Where(one => prey.Contains(one.Object.Template) && one.Is_Alive && !left.Contains(one))
            .MinBy(one => Vector3.Distance(one.Place, here));
    }
}
