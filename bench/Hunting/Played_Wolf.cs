using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Bench;

/// <summary>
/// A wolf whose player sits at keyboard and mouse: he sees with a delay what is in his own world, and can do nothing but hold keys and
/// drag the view. He finds his prey even behind trees, and never talks: compare his figures with each other, not with those of people.
/// </summary>
/// <param name="number">Which of the pack it is.</param>
sealed partial class Played_Wolf(World world, Skill skill, int level, int number, int pack, ulong seed)
{
    // Seconds before its end whose wounds are told.
    const float Remembers = 30;

    enum Plan { Wait, Approach, Chase, Fight, Dodge, Flee, Rest, Eat }

    readonly record struct Sight(Vector3 Place, Vector3 Forward, AnimalState State, bool Lies);

    readonly Dice dice = new(seed);
    readonly Queue<Sight> seen = [];
    readonly List<(float At, float Lost, string By)> wounds = [];
    float lost_until, last_hp;
    Plan plan;

    public World World => world;
    public Player_Wolf? Wolf { get; private set; }
    public Animal_Data? Target { get; set; }

    /// <summary>It only walks there, and minds nobody.</summary>
    public Vector3? Walks_To { get; set; }

    /// <summary>It wants nothing but to get away from whoever means harm.</summary>
    public bool Only_Runs { get; set; }

    /// <summary>
    /// Who ended each of its lives, how long after the first sign that somebody meant harm, and the last wounds: how deep, by whom, and
    /// how many seconds before.
    /// </summary>
    public List<string> Ends { get; } = [];
    public float Harm { get; private set; }

    public bool Lives => Wolf is { Is_Alive: true };

    /// <summary>It lives, and has not run through a gate into another land.</summary>
    public bool Is_Here => Lives && !Wolf!.Object.IsGone;

    /// <summary>What it has learnt since its first birth.</summary>
    public double Experience => Wolf?.Get<Progress>() is { } progress
        ? Usual_Stats.Experience_Until(progress.user_level) + progress.user_ex - Usual_Stats.Experience_Until(level) : 0;

    /// <summary>Hunters talk to each other, and creep.</summary>
    public bool Hears_A_Pack => Hears(static clip => clip == Sounds.velociraptor_call);

    /// <summary>A hunter with that voice growls, roars or calls.</summary>
    public bool Hears(Animal_Sounds voice) =>
        Hears(clip => clip == voice.Roar || clip == Sounds.velociraptor_call || voice.Attack.Contains(clip));

    bool Hears(Predicate<SoundClip> which)
    {
        foreach (var source in world.SoundSources)
            if (source is { IsPlaying: true, Clip: { } clip } && which(clip))
                return true;
        return false;
    }

    float Now => world.Time;
    Vector3 Here => Wolf!.Object.Position;

    /// <summary>What the player does in this tick. At rest he only waits to be born.</summary>
    public void Play(bool rests)
    {
        Be_Born();
        Count_Harm();
        if (rests || !Lives)
        {
            Let_Go();
            if (!rests && Wolf != null && world.Ticks % 60 == 0)
                world.Input.Tap(Key.Enter); // as soon as the game lets him, he begins anew
            return;
        }
        Look();
        // Nobody makes up his mind more often than ten times a second.
        if (world.Ticks % 6 == number % 6)
            Decide();
        Steer();
        Bite();
    }

    /// <summary>What the wolf has learnt outlives it.</summary>
    void Be_Born()
    {
        if (Lives || GameManager.In(world).player?.Get<Player_Wolf>() is not { HasBegun: true } born || born == Wolf)
            return;
        var before = Wolf?.Get<Progress>();
        Wolf = born;
        Usual_Stats.Grow(born, before?.user_level ?? level, before?.user_ex ?? 0);
        last_hp = born.hp;
        flees_until = dodges_until = 0;
        Target = null;
    }

    void Count_Harm()
    {
        if (Wolf == null)
            return;
        var lost = MathF.Max(0, last_hp - MathF.Max(0, Wolf.hp));
        Harm += lost;
        if (lost > 3)
            wounds.Add((Now, lost, Killer));
        if (last_hp > 0 && !Lives)
            Ends.Add($"{Killer} {Now - danger_since:F0} ({string.Join(", ", wounds.Where(one => Now - one.At < Remembers)
                .Select(one => $"{one.Lost:F0} {one.By} -{Now - one.At:F0}"))})");
        last_hp = Lives ? Wolf.hp : 0;
    }

    string Killer => Wolf!.Object.Need<Damage_Controller>().Damagers is [.., var id] ? world.Room.Find(id)?.Object.Template ?? "?" : "?";

    void Look()
    {
        if (Target is not { Object.IsGone: false } target)
        {
            seen.Clear();
            return;
        }
        // A beginner loses what runs out of his picture, and has to look round for it.
        if (!skill.Knows && seen.Count > 0 && Now < lost_until)
            return;
        var place = Foot_Of(target)?.Position ?? target.Place;
        if (!skill.Knows && Flat(place) > 3 && MathF.Abs(Beside_The_View(place)) > 42)
            lost_until = Now + dice.Real(.5f, 1.4f);
        seen.Enqueue(new(place, target.Object.Forward, target.animals_state, target.Object.Need<Ragdoll>().Is_Down));
        while (seen.Count > skill.Reaction / World.StepSeconds)
            seen.Dequeue();
    }

    /// <summary>Giants are bitten in the foot that is nearest.</summary>
    SceneObject? Foot_Of(Animal_Data giant)
    {
        SceneObject? nearest = null;
        foreach (var foot in GameManager.In(world).dragon_legs)
            if (foot.Root == giant.Object && (nearest == null || Flat(foot.Position) < Flat(nearest.Position)))
                nearest = foot;
        return nearest;
    }

    float Flat(Vector3 place) => Vector2.Distance(new(place.X, place.Z), new(Here.X, Here.Z));
    float Beside_The_View(Vector3 place) => Angles.Wrap(Angles.YawOf(place - Here) - (world.Camera?.Object.Yaw ?? 0));
}
