using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Bench;

/// <summary>
/// A wolf runs after small prey, right to where hunters live. Does he get away from them, and does it help to know their signs?
/// "meet Velociraptor Compsognathus --level 20,30 --times 12" takes the hunters and the prey.
/// </summary>
static class MeetingBench
{
    const float Seconds = 90, From = 55;

    readonly record struct Outcome(bool Lives, float Warned, float Harm, string End);

    public static Task Run()
    {
        var content = GameContent.Create(GameContent.Open_Creatures());
        var wishes = new Wishes();
        var (hunter, prey) = (wishes.Names[0], wishes.Names[1]);
        var home = HuntBench.Home_Of(hunter, content);
        Console.WriteLine("level | player | lives | share of health lost | seconds from the first sign to the first wound: least, median | killed by, seconds after the first danger");
        foreach (var level in wishes.Numbers("level", 20))
            foreach (var skill in (ReadOnlySpan<Skill>)[Skill.Clumsy, Skill.Careless, Skill.Good])
            {
                var all = new Outcome[wishes.Numbers("times", 8)[0]];
                Parallel.For(0, all.Length, new() { MaxDegreeOfParallelism = wishes.Numbers("cores", 4)[0] },
                    i => all[i] = Meet(content, home, hunter, prey, level, skill, (ulong)i + 1));
                float[] warned = [.. all.Where(static one => one.Harm > 0).Select(static one => one.Warned).Order()];
                Console.WriteLine($"{level} | {skill.Name} | {100 * all.Count(static one => one.Lives) / all.Length} % | {all.Average(static one => one.Harm):P0} | "
                    + (warned.Length > 0 ? $"{warned[0]:F0}, {warned[warned.Length / 2]:F0}" : "-")
                    + $" | {string.Join(", ", all.Select(static one => one.End).Where(static end => end != ""))}");
            }
        return Task.CompletedTask;
    }

    static Outcome Meet(Content content, string home, string hunter, string prey, int level, Skill skill, ulong seed)
    {
        using var pack = new Pack(content, home, Wolf_Type.Mountain_Wolf, 1, level, skill, seed);
        var (player, world) = (pack.Wolves[0], pack.Master);
        pack.Run(20); // they spread out
        var hunters = new List<Animal_Data>();
        world.FindAll(hunters);
        var there = hunters.Find(one => one.Object.Template == hunter)!.Place;
        HuntBench.Stand_Off(pack, there, From, new(seed));
        var bait = world.Room.SpawnForRoom(prey, there)!;
        pack.Run(.5f);
        player.Target = bait.Need<Animal_Data>();
        var (start, most) = (pack.Time, player.Wolf!.hp_max);
        var (sign, wound) = (float.NaN, float.NaN);
        while (pack.Time - start < Seconds && player.Lives)
        {
            pack.Tick();
            if (float.IsNaN(sign) && player.Hears_A_Pack)
                sign = pack.Time;
            if (float.IsNaN(wound) && player.Harm > 0)
                wound = pack.Time;
        }
        pack.Run(.1f);
        return new(player.Lives, float.IsNaN(sign) ? 0 : wound - sign, player.Harm / most, string.Join(", ", player.Ends));
    }
}
