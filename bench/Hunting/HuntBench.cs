using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Bench;

/// <summary>
/// Can that animal be hunted where it lives, by how many wolves of which level, and how long does it take?
/// "hunt" tries all planned hunts, "hunt Deer Buffalo --wolves 1,2,4 --level 1,20 --hunts 16" others. Sixteen hunts tell a half from four
/// fifths, not from three fifths. "--damage 150 --health 80" changes the numbers of the prey and its kind, in percent.
/// Who needs longer than four minutes, such as a dragon, gets them by "--seconds 1200", and they come back when they die, until that has
/// happened to each of them three times. Such a hunt is told minute by minute. "--players 1" are good ones, 0 clumsy ones, and 2 those who
/// heed no danger.
/// </summary>
static class HuntBench
{
    const float From = 32, Near = 45, Until_Rewarded = 5, Around = 80;
    const int Usual = 240; // seconds
    const int Young = 5; // the last level at which wolves hunt at home

    // Deaths of each after which a pack goes home.
    const int Gives_Up = 3;

    readonly record struct Outcome(bool Won, float Seconds, int Dead, float Harm, float Left);

    public static Task Run()
    {
        var content = GameContent.Create(GameContent.Open_Creatures());
        var wishes = new Wishes();
        var patience = wishes.Numbers("seconds", Usual)[0];
        Skill[] players = [.. (wishes.Numbers("players", -1) is [< 0] ? [0, 1] : wishes.Numbers("players", 1))
            .Select(static one => Skill.All[one])];
        Console.WriteLine("prey | wolves | level | player | won | seconds: median (least to most) | dead | "
            + "health lost by each, left to the prey");
        foreach (var prey in wishes.Names.Count > 0 ? wishes.Names : [.. Planned_Hunt.All.Select(static one => one.Prey)])
        {
            var (home, planned) = (Home_Of(prey, content), Planned_Hunt.Of(prey));
            foreach (var wolves in wishes.Numbers("wolves", planned.Wolves))
                foreach (var level in wishes.Numbers("level", planned.Level))
                    foreach (var skill in players)
                    {
                        var hunts = new Outcome[wishes.Numbers("hunts", 8)[0]];
                        Parallel.For(0, hunts.Length, new() { MaxDegreeOfParallelism = wishes.Numbers("cores", 4)[0] },
                            i => hunts[i] = Hunt(content, home, prey, wolves, level, skill, (ulong)i + 1, patience));
                        Write($"{prey} | {wolves} | {level} | {skill.Name}", wolves, hunts);
                    }
        }
        return Task.CompletedTask;
    }

    static void Write(string what, int wolves, Outcome[] hunts)
    {
        float[] won = [.. hunts.Where(static one => one.Won).Select(static one => one.Seconds).Order()];
        Console.WriteLine($"{what} | {100 * won.Length / hunts.Length} % | "
            + (won.Length > 0 ? $"{won[won.Length / 2]:F0} ({won[0]:F0} to {won[^1]:F0})" : "-")
            + $" | {100 * hunts.Sum(static one => one.Dead) / hunts.Length / wolves} %"
            + $" | {hunts.Average(static one => one.Harm) / wolves:F0}, {100 * hunts.Average(static one => one.Left):F0} %");
    }

    /// <summary>
    /// The first map that has it, a gate last: there a pack would begin between two watches. The young come with their mothers, so that no
    /// map names them.
    /// </summary>
    public static string Home_Of(string prey, Content content)
    {
        Species.Named(prey); // or it says which there are
        foreach (var place in content.Scenes.OfType<Shared_Map>()
            .OrderBy(static one => one.Territory.Kind == Territory_Kind.Gatekeeper))
        {
            using var world = new World(content);
            world.Load(place.Name);
            world.Tick();
            if (world.Land.Find(prey) != null || world.Find<Animals_Respawn_Data>() is { } life
                && (life.essential_animals.Any(one => one.Template == prey)
                || life.random_animals.Any(kind => kind.Templates.Contains(prey))))
                return place.Name;
        }
        return new Habitat_Mountain_Wolf().Name;
    }

    /// <summary>Wolves who are nobody's family there: no guard is an enemy at home.</summary>
    public static Wolf_Type Stranger_To(string home) =>
        Atlas.Known(home).Home_Of == Wolf_Type.Mountain_Wolf ? Wolf_Type.Wild_Wolf : Wolf_Type.Mountain_Wolf;

    /// <summary>Newcomers hunt where they were born, others where they are nobody's family.</summary>
    static Wolf_Type Hunters_In(string home, int level) =>
        level <= Young && Atlas.Known(home).Home_Of is not Wolf_Type.none and var natives ? natives : Stranger_To(home);

    static Outcome Hunt(Content content, string home, string kind, int wolves, int level, Skill skill, ulong seed, float patience)
    {
        var wishes = new Wishes();
        using var pack = new Pack(content, home, Hunters_In(home, level), wolves, level, skill, seed);
        var prey = Find(pack.Master, kind, seed);
        Change(pack, prey.group, wishes.Numbers("health", 100)[0] / 100f, wishes.Numbers("damage", 100)[0] / 100f);
        // Who dies at a dragon comes back to it.
        var returns = patience > Usual;
        if (!returns)
            Leave_Neighbours(pack.Master, prey.Place);
        Stand_Off(pack, prey.Place, From, new(seed));
        pack.Run(.5f);
        var id = prey.Object.Need<NetView>().Id;
        pack.Aim(id);
        var start = pack.Time;
        var (won, left, minute) = (false, 1f, 0);
        while (!won && pack.Time - start < patience && (returns
            ? pack.Wolves.Sum(static one => one.Ends.Count) < Gives_Up * wolves
                : pack.Wolves.Exists(static one => one.Is_Here && one.Ends.Count == 0)))
        {
            pack.Tick();
            if (returns || pack.Master.Ticks % 30 == 0)
                pack.Aim(id);
            if (pack.Master.Room.Find(id)?.Get<Animal>() is not { } hunted)
                break; // it has gone where nobody can follow
            (won, left) = (!hunted.Is_Alive, MathF.Max(0, hunted.hp / hunted.hp_max));
            if (returns && (won || pack.Time - start >= 60 * (minute + 1)))
                Tell(pack, hunted, $"{skill.Name} {seed}, minute {++minute}: {left:P0} left");
        }
        var seconds = pack.Time - start;
        if (won && returns)
        {
            pack.Run(Until_Rewarded);
            Console.WriteLine($"  {skill.Name} {seed}, experience of each: "
                + string.Join(", ", pack.Wolves.Select(static one => $"{one.Experience:F0}")));
        }
        return new(won, seconds, pack.Wolves.Sum(static one => one.Ends.Count), pack.Wolves.Sum(static one => one.Harm), left);
    }

    /// <summary>Who is far away plays no part in the hunt, and costs most of the time that it takes to measure it.</summary>
    static void Leave_Neighbours(World world, Vector3 place)
    {
        var all = new List<Animal>();
        world.FindAll(all);
        foreach (var animal in all)
            if (Vector3.Distance(animal.Object.Position, place) > Around)
                animal.Object.Remove();
        world.Find<Animals_Respawn_Data>()?.Enabled = false;
    }

    /// <summary>What if they were tougher, or struck harder?</summary>
    static void Change(Pack pack, Animals_Group kind, float health, float damage)
    {
        var all = new List<Animal>();
        foreach (var one in pack.Wolves)
        {
            all.Clear();
            one.World.FindAll(all);
            foreach (var animal in all)
                if (animal.Object.Need<Animal_Data>() is var data && data.group == kind)
                {
                    animal.hp *= health;
                    animal.hp_max *= health;
                    data.damage *= damage;
                }
        }
    }

    static void Tell(Pack pack, Animal? hunted, string what)
    {
        var ends = pack.Wolves.SelectMany(static one => one.Ends).CountBy(static end => end.Split(' ')[0]);
        var near = pack.Wolves.Count(
            one => one.Lives && hunted != null && Vector3.Distance(one.Wolf!.Object.Position, hunted.Object.Position) < Near);
        Console.WriteLine($"  {what}, {hunted?._characterState}; {near} there, {pack.Wolves.Count(static one => one.Lives)} alive; dead: "
            + string.Join(", ", ends.Select(static end => $"{end.Value} {end.Key}")));
    }

    /// <summary>One of those who live there. Where the dice gave none, it comes beside another animal.</summary>
    public static Animal_Data Find(World world, string kind, ulong seed)
    {
        var all = new List<Animal_Data>();
        world.FindAll(all);
        all.RemoveAll(static one => one.Get<Animal>() == null || !one.Is_Alive);
        Animal_Data[] fitting = [.. all.Where(one => one.Object.Template == kind)];
        return fitting.Length > 0 ? fitting[seed % (ulong)fitting.Length]
            : world.Room.SpawnForRoom(kind, world.Land.Grounded(all[^1].Object.Position + new Vector3(2, 0, 2)))!.Need<Animal_Data>();
    }

    /// <summary>The wolves stand beside each other where they have just seen that place.</summary>
    public static void Stand_Off(Pack pack, Vector3 from, float far, Dice dice)
    {
        var land = pack.Master.Land;
        var grid = land.Grid(Going.Land, .5f);
        for (var tries = 0; tries < 400; tries++)
        {
            var way = Vector3.Transform(Vector3.UnitZ * (far - tries * .04f), Angles.Turn(dice.Real(-180, 180)));
            var at = from + way;
            if (!grid.IsWalkable(new(at.X, at.Z)) || land.WaterDepth(at.X, at.Z) > 0
                || tries < 300 && !grid.IsClear(new(at.X, at.Z), new(from.X, from.Z)))
                continue;
            for (var i = 0; i < pack.Wolves.Count; i++)
                if (land.FindFooting(at + new Vector3(i % 4, 0, i / 4) * 2.2f, 6, out var place))
                {
                    var wolf = pack.Wolves[i].Wolf!.Object;
                    (wolf.Position, wolf.Yaw) = (place, Angles.YawOf(from - place));
                    wolf.World.Camera?.Object.Send("Set_originRotation", new Vector2(wolf.Yaw, 17));
                }
            return;
        }
    }
}
