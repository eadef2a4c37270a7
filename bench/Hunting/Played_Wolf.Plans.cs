using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Bench;

/// <summary>What its player makes of what he sees.</summary>
sealed partial class Played_Wolf
{
    static readonly Key[] none = [], walk = [Key.W], creep = [Key.W, Key.C], run = [Key.W, Key.LeftShift],
    sprint = [Key.W, Key.LeftShift, Key.Q];

    // The share of health with which a good player leaves his fighting pack, the blows that he still risks, and the cosine of the angle at
    // which one stands before horns or teeth.
    const float Last_Courage = .12f, Risks = 3, In_Front = .64f;

    const float Stops_Within = 4.5f; // metres, from a run

    readonly List<Animal_Data> dangers = [];
    readonly List<Mark> marks = [];
    Vector3 goal, aside, shore;
    Key[] gait = none;
    float sets_out, flees_until, dodges_until, danger_since, noticed_at = float.PositiveInfinity, marked_at = float.PositiveInfinity;

    bool Can_Sprint => world.Find<RunStick>() is { boost: > .1f };

    // Wings are pulled down out of a hover only.
    int Riders_To_Fell => Target!.Get<Animal>() is { } animal
        && (animal.Get<Flight>() == null || animal._characterState == AnimalState.Flying_Attack_Ready)
        ? animal.Traits.Riders_To_Fell : int.MaxValue;

    // Those who rise whoever hangs on them are not held, but bitten.
    int Riders_To_Hold => Target!.Get<Animal>()?.Traits.Riders_To_Hold is { } riders and < int.MaxValue ? riders : 0;

    void Go(Plan what, Vector3 to, Key[] how) => (plan, goal, gait) = (what, to, how);

    void Decide()
    {
        var health = Wolf!.hp / Wolf.hp_max;
        var isInDanger = Find_Dangers(out var away);
        if (world.Land.WaterDepth(Here.X, Here.Z) <= 0)
            shore = Here;
        if (!isInDanger)
            danger_since = Now;
        if (Target == null && pack > 1)
            sets_out = Now + dice.Real(0, skill.Late);
        // In a fight that others go on with he stays until the next blows would kill him: whoever rests leaves them alone.
        var fights = skill.Knows && pack > 1 && seen.TryPeek(out var foe) && Is_Angry(foe.State);
        var courage = fights ? Last_Courage : skill.Courage;
        if (isInDanger && health < courage)
            flees_until = Now + 6;
        if (Notices_A_Hunter())
            flees_until = Now + 2;
        if (skill.Heeds && Target is not { group: Animals_Group.Velociraptor } && Hears_A_Pack)
            (Target, flees_until) = (null, Now + 15); // no prey is worth it
        if (skill.Knows && Now > dodges_until + 1.5f && Is_Charged())
            dodges_until = Now + 1.2f;

        if (Walks_To is { } errand)
            Go(Plan.Wait, errand, run);
        else if (Only_Runs)
            Go(Plan.Flee, Here + away * 20, isInDanger ? Can_Sprint ? sprint : run : none);
        else if (Stands_In_Mark(out var out_))
            Go(Plan.Dodge, Here + out_ * 9, Can_Sprint ? sprint : run);
        else if (isInDanger && Now < flees_until)
            Go(Plan.Flee, Here + away * 20, Can_Sprint ? sprint : run);
        else if (Now < dodges_until)
            Go(Plan.Flee, Here + aside * 12, Can_Sprint ? sprint : run);
        else if (fights && Is_Meant(out var from))
            Go(Plan.Dodge, Here + from * 9, Can_Sprint ? sprint : run);
        else if (!isInDanger && (health < (fights ? courage * 1.5f : plan is Plan.Rest or Plan.Flee ? .75f : Target == null ? .5f : 0)
            || !fights && world.Find<Wound_Help>() is { Shows: true })) // he does what the screen tells him
            Rest();
        else if (!seen.TryPeek(out var prey) || Now < sets_out && !isInDanger)
            Go(Plan.Wait, Here, none);
        else if (prey.State is AnimalState.Flying_Move or AnimalState.Flying_Attack_Move)
            Go(Plan.Rest, Here, none); // until the dragon hovers or lands
        else if (prey.State == AnimalState.Death)
            Go(Plan.Eat, prey.Place, Flat(prey.Place) > 1.1f && Wolf._characterState != AnimalState.Eating ? walk : none);
        else
        {
            Hunt(prey);
            // Nobody walks into what he sees burning, and who runs stops in time.
            var ahead = Vector3.Normalize(goal - Here + new Vector3(.01f, 0, 0));
            if (marked_at < Now - skill.Notices / 2
                && (Is_Marked(Here + ahead * 2, out _) || skill.Knows && Is_Marked(Here + ahead * Stops_Within, out _)))
                gait = none;
        }
    }

    /// <summary>On land, as nobody's wounds heal while he swims.</summary>
    void Rest()
    {
        var swims = Wolf!._characterState == AnimalState.Swimming;
        Go(Plan.Rest, swims ? shore : Here, swims ? run : none);
    }

    void Hunt(Sight prey)
    {
        var distance = Flat(prey.Place);
        // Where it will be when the hand has followed the eye.
        var place = prey.Place + (seen.Last().Place - prey.Place) * (skill.Knows ? .9f : .4f);
        var isAtBay = Is_Angry(prey.State);
        var isCalm = !isAtBay && !Keeps_A_Place(Target) && prey.State is not (AnimalState.Escape or AnimalState.Help) && distance >= 4;
        if (isCalm && distance > 13)
            Go(Plan.Approach, place, distance > 25 ? run : walk);
        else if (isCalm && distance > 5 && skill.Knows && pack == 1 && Vector3.Dot(prey.Forward, Here - prey.Place) < 0)
            Go(Plan.Approach, place, creep);
        else if (isAtBay && skill.Knows && !prey.Lies)
        {
            // At the flank neither horns nor hooves reach.
            var flank = new Vector3(prey.Forward.Z, 0, -prey.Forward.X);
            var beside = place + flank * (Vector3.Dot(flank, Here - prey.Place) < 0 ? -1.2f : 1.2f);
            Go(Plan.Fight, Flat(beside) < 1.5f ? place : beside, Flat(beside) > 4 ? run : walk);
        }
        else
            Go(distance < 3 ? Plan.Fight : Plan.Chase, place,
                distance < 1.2f ? none
                : distance < 2.5f && (prey.Lies || isAtBay) ? walk
                : distance is > 2 and < 25 && !prey.Lies && Can_Sprint && (skill.Knows || sprints) ? sprint : run);
    }

    /// <summary>Who is near and means harm, and the way from all of them.</summary>
    bool Find_Dangers(out Vector3 away)
    {
        dangers.Clear();
        away = default;
        var scene = GameManager.In(world);
        foreach (var list in (ReadOnlySpan<Living_List>)[scene.predators, scene.enemies, scene.herbivores])
            foreach (var one in list)
            {
                var data = one.Need<Animal_Data>();
                var isHunter = data.type == Animals_Type.attack;
                if (Flat(data.Place) > (isHunter ? 45 : 14) || !isHunter && !Is_Angry(data.animals_state)
                    || data.animals_state is AnimalState.Death or AnimalState.Sleeping
                    || isHunter && Has_Come_For(data) && Wolf!.hp > skill.Courage * Wolf.hp_max)
                    continue;
                dangers.Add(data);
                away += (Here - data.Place) with { Y = 0 } / MathF.Max(1, Flat(data.Place) * Flat(data.Place));
            }
        away = away == default ? away : Vector3.Normalize(away);
        return dangers.Count > 0;
    }

    /// <summary>
    /// Somebody angry has turned to this one, whom his next blows would kill: he steps out of reach, and the others bite.
    /// </summary>
    bool Is_Meant(out Vector3 away)
    {
        away = default;
        var scene = GameManager.In(world);
        foreach (var list in (ReadOnlySpan<Living_List>)[scene.predators, scene.enemies, scene.herbivores])
            foreach (var one in list)
            {
                var data = one.Need<Animal_Data>();
                if (!Is_Angry(data.animals_state) || Flat(data.Place) > data.attack_distance + 1 || Wolf!.hp > Risks * data.damage
                    || one.Need<Ragdoll>().Is_Down)
                    continue;
                var way = Vector3.Normalize((Here - data.Place) with { Y = 0 } + new Vector3(.01f, 0, 0));
                if (Vector3.Dot(one.Forward, way) > In_Front)
                    away += way + one.Right * (Vector3.Dot(one.Right, way) < 0 ? -.7f : .7f);
            }
        return away != default;
    }

    /// <summary>A pack does not run from those who help the hunter that it is out for.</summary>
    bool Has_Come_For(Animal_Data one) => one == Target || pack > 1 && Target != null && Stand_Together(Target, one);

    /// <summary>Lions of one pride, or a guardian and those who keep its place.</summary>
    public static bool Stand_Together(Animal_Data hunter, Animal_Data one) =>
        hunter != one
        && (hunter.group == one.group && one.type == Animals_Type.attack || Keeps_A_Place(hunter) && one.Get<Animal>() is Guard);

    static bool Keeps_A_Place(Animal_Data? one) => one?.Get<Animal>() is Guard or Guardian_Dragon;

    /// <summary>The ground says that it will hurt here, and has said so for as long as its player needs to see it.</summary>
    bool Stands_In_Mark(out Vector3 away)
    {
        away = default;
        marks.Clear();
        if (Target?.Get<Animal>() is not (Dragon or Guard))
            return false;
        world.FindAll(marks);
        marks.RemoveAll(mark => !(mark.Edge > 0) || Flat(mark.Object.Position) > mark.Radius + 12);
        marked_at = marks.Count == 0 ? float.PositiveInfinity : MathF.Min(marked_at, Now);
        return Is_Marked(Here, out away) && Now - marked_at > skill.Notices / 2;
    }

    bool Is_Marked(Vector3 place, out Vector3 away)
    {
        away = default;
        foreach (var mark in marks)
        {
            var way = (place - mark.Object.Position) with { Y = 0 } + new Vector3(.01f, 0, 0);
            if (way.Length() >= mark.Radius + .7f)
                continue;
            // Out of a wedge the way to the side is the shortest.
            var aside = Angles.Wrap(Angles.YawOf(way) - mark.Object.Yaw);
            if (mark.Opening >= 180)
                away += Vector3.Normalize(way);
            else if (MathF.Abs(aside) < mark.Opening + 4)
                away += mark.Object.Right * (aside < 0 ? -1 : 1);
        }
        return away != default;
    }

    /// <summary>A hunter that it is not out for comes before its eyes, or growls.</summary>
    bool Notices_A_Hunter()
    {
        var comes = dangers.Exists(one => !Has_Come_For(one) && one.type == Animals_Type.attack && Flat(one.Place) < 32
            && one.animals_state is AnimalState.Attack_Search or AnimalState.Attack_Idle or AnimalState.Attack
            && (Flat(one.Place) < 25 || MathF.Abs(Beside_The_View(one.Place)) < 45));
        noticed_at = comes ? MathF.Min(noticed_at, Now) : float.PositiveInfinity;
        return Now - noticed_at > skill.Notices;
    }

    /// <summary>Somebody comes running: one step aside is better than ten back.</summary>
    bool Is_Charged()
    {
        if (dangers.Find(one => one != Target && one.animals_state is AnimalState.Attack_Search or AnimalState.Attack_Running
            && Flat(one.Place) is > 2 and < 12) is not { } runner)
            return false;
        var way = Vector3.Normalize((Here - runner.Place) with { Y = 0 });
        aside = new Vector3(way.Z, 0, -way.X) * (dice.Chance(.5f) ? 1 : -1) + way * .6f;
        return true;
    }

    static bool Is_Angry(AnimalState state) => state is AnimalState.Attack_Search or AnimalState.Attack_Running or AnimalState.Attack
        or AnimalState.Attack_Idle or AnimalState.Attack_Move or AnimalState.Attack_Idle_Move
        or AnimalState.Counterattack or AnimalState.Counterattack_Search;
}
