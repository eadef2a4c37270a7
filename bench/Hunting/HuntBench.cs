using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Bench;

/// <summary>
/// Can that animal be hunted where it lives, by how many wolves of which level, and how long does it take?
/// "hunt Deer Buffalo --wolves 1,2,4 --level 1,20 --hunts 16". Sixteen hunts tell a half from four fifths, not from three fifths.
/// Who needs longer than four minutes, such as a dragon, gets them by "--seconds 1200", and they come back when they die, until that has happened
/// to each of them three times. Such a hunt is told minute by minute. "--players 1" are good ones, 0 clumsy ones, and 2 those who heed no danger.
/// </summary>
static class HuntBench
{
    const float From = 32, Near = 45, Until_Rewarded = 5;
    const int Usual = 240;

    // Deaths of each after which a pack goes home.
    const int Gives_Up = 3;

    readonly record struct Outcome(bool Won, float Seconds, int Dead, float Harm, float Left);

    public static Task Run()
    {
        var content = GameContent.Create(GameContent.Open_Creatures());
        var wishes = new Wishes();
        var patience = wishes.Numbers("seconds", Usual)[0];
        Skill[] players = [.. (wishes.Numbers("players", -1) is [< 0] ? [0, 1] : wishes.Numbers("players", 1)).Select(static one => Skill.All[one])];
        Console.WriteLine("prey | wolves | level | player | won | seconds: median (least to most) | dead | health lost by each, left to the prey");
        foreach (var prey in wishes.Names)
        {
            var home = Home_Of(prey, content);
            foreach (var wolves in wishes.Numbers("wolves", 1))
                foreach (var level in wishes.Numbers("level", 1))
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
            + $" | {100 * hunts.Sum(static one => one.Dead) / hunts.Length / wolves} % | {hunts.Average(static one => one.Harm) / wolves:F0}, {100 * hunts.Average(static one => one.Left):F0} %");
    }

    /// <summary>The first map that has it. The young come with their mothers, so that no map names them.</summary>
    public static string Home_Of(string prey, Content content)
    {
        foreach (var place in content.Scenes.OfType<Shared_Map>())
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

    static Outcome Hunt(Content content, string home, string kind, int wolves, int level, Skill skill, ulong seed, float patience)
    {
        // At home nobody is his guards' prey: mountain wolves are strangers in most places.
        var species = home == new Guardian_Mountain().Name ? Wolf_Type.Wild_Wolf : Wolf_Type.Mountain_Wolf;
        using var pack = new Pack(content, home, species, wolves, level, skill, seed);
        var prey = Find(pack.Master, kind, seed);
        Stand_Off(pack, prey.Place, From, new(seed));
        pack.Run(.5f);
        var id = prey.Object.Need<NetView>().Id;
        pack.Aim(id);
        var start = pack.Time;
        var (won, left, minute) = (false, 1f, 0);
        // Who dies at a dragon comes back to it.
        var returns = patience > Usual;
        while (!won && pack.Time - start < patience && (returns
            ? pack.Wolves.Sum(static one => one.Ends.Count) < Gives_Up * wolves : pack.Wolves.Exists(static one => one.Lives)))
        {
            pack.Tick();
            if (returns)
                pack.Aim(id);
            var hunted = pack.Master.Room.Find(id)?.Get<Animal>();
            won = hunted is not { Is_Alive: true };
            left = won ? 0 : hunted!.hp / hunted.hp_max;
            if (returns && (won || pack.Time - start >= 60 * (minute + 1)))
                Tell(pack, hunted, $"{skill.Name} {seed}, minute {++minute}: {left:P0} left");
        }
        var seconds = pack.Time - start;
        if (won && returns)
        {
            pack.Run(Until_Rewarded);
            Console.WriteLine($"  {skill.Name} {seed}, experience of each: {string.Join(", ", pack.Wolves.Select(static one => $"{one.Experience:F0}"))}");
        }
        return new(won, seconds, pack.Wolves.Sum(static one => one.Ends.Count), pack.Wolves.Sum(static one => one.Harm), left);
    }

    static void Tell(Pack pack, Animal? hunted, string what)
    {
        var ends = pack.Wolves.SelectMany(static one => one.Ends).CountBy(static end => end.Split(' ')[0]);
        var near = pack.Wolves.Count(one => one.Lives && hunted != null && Vector3.Distance(one.Wolf!.Object.Position, hunted.Object.Position) < Near);
        Console.WriteLine($"  {what}, {hunted?._characterState}; {near} there, {pack.Wolves.Count(static one => one.Lives)} alive; dead: "
            + string.Join(", ", ends.Select(static end => $"{end.Value} {end.Key}")));
    }

    /// <summary>One of those who live there. Where the dice gave none, it comes beside another animal.</summary>
    static Animal_Data Find(World world, string kind, ulong seed)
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
                    (wolf.Position, wolf.Yaw) = (place, Angles.Yaw_Of(from - place));
                    wolf.World.Camera?.Object.Send("Set_originRotation", new Vector2(wolf.Yaw, 17));
                }
            return;
        }
    }
}
