using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Bench;

/// <summary>
/// A wolf walks up to an animal, heeds no warning, and from its first wound on does nothing but run. Does it get away? It is as grown as
/// those who hunt that animal, and should live in seven of eight meetings, and have heard it before. "meet" tries all that are hunted by
/// packs, "meet Lion --level 10 --times 16" that one.
/// </summary>
static class MeetingBench
{
    // Seconds that it has for the way to him, and after which whoever still runs has got away; and the metres between them at first.
    const float Way = 60, Flight = 40, From = 30;

    readonly record struct Outcome(bool Met, bool Lives, float Warned, float Harm);

    public static Task Run()
    {
        var content = GameContent.Create(GameContent.Open_Creatures());
        var wishes = new Wishes();
        Console.WriteLine("animal | level | met | lives | share of health lost | heard him before the first wound, seconds: median");
        foreach (var hunt in Planned_Hunt.All.Where(hunt => wishes.Names.Count == 0 || wishes.Names.Contains(hunt.Prey)))
        {
            var (home, level) = (HuntBench.Home_Of(hunt.Prey, content), wishes.Numbers("level", hunt.Level)[0]);
            var all = new Outcome[wishes.Numbers("times", 8)[0]];
            Parallel.For(0, all.Length, new() { MaxDegreeOfParallelism = wishes.Numbers("cores", 4)[0] },
                i => all[i] = Meet(content, home, hunt.Prey, level, (ulong)i + 1));
            Outcome[] met = [.. all.Where(static one => one.Met)];
            float[] warned = [.. met.Select(static one => one.Warned).Where(static seconds => seconds > 0).Order()];
            Console.WriteLine($"{hunt.Prey} | {level} | {met.Length} | {met.Count(static one => one.Lives)} | "
                + (met.Length > 0 ? $"{met.Average(static one => one.Harm):P0}" : "-")
                + $" | {warned.Length}" + (warned.Length > 0 ? $", {warned[warned.Length / 2]:F1}" : ""));
        }
        return Task.CompletedTask;
    }

    static Outcome Meet(Content content, string home, string hunter, int level, ulong seed)
    {
        using var pack = new Pack(content, home, HuntBench.Stranger_To(home), 1, level, Skill.Reckless, seed);
        var (player, world) = (pack.Wolves[0], pack.Master);
        var (one, voice) = (HuntBench.Find(world, hunter, seed), Species.Named(hunter).Sounds);
        HuntBench.Stand_Off(pack, one.Place, From, new(seed));
        var (start, heard, wound) = (pack.Time, float.NaN, float.NaN);
        while (player.Lives && pack.Time < (float.IsNaN(wound) ? start + Way : wound + Flight))
        {
            player.Walks_To = float.IsNaN(wound) ? one.Place : null;
            player.Only_Runs = !float.IsNaN(wound);
            pack.Tick();
            if (float.IsNaN(heard) && player.Hears(voice))
                heard = pack.Time;
            if (float.IsNaN(wound) && player.Harm > 0)
                wound = pack.Time;
        }
        pack.Tick(); // a last wound is counted, too
        return new(player.Harm > 0, player.Lives, float.IsNaN(heard) ? 0 : wound - heard, player.Harm / player.Wolf!.hp_max);
    }
}
