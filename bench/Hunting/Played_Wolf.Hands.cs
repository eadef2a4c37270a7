using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Bench;

/// <summary>What its player does with keys and mouse.</summary>
sealed partial class Played_Wolf
{
    // Degrees for a unit of the mouse's way.
    const float Sensitivity = .25f;

    // Metres above him from which on he looks for a way up.
    const float High = 4;

    const float Hangs_In_Vain = 1, Lies_Long = 5; // seconds

    readonly PathSearch path = new() { Leaps = false };
    Vector3 stuck_at;
    float aim_error, aims_until, heading, looks_again, press_until, press_again, hangs_since, stuck_since, feels_until, feels_aside;
    bool drags, bites, sprints;

    /// <summary>The right button turns the view for good, so that he never lets go of it.</summary>
    void Hold_The_View()
    {
        if (drags)
            return;
        world.Input.MovePointer(new(640, 330));
        world.Input.Set(MouseButton.Right, drags = !world.Interface.HasPointer);
    }

    void Steer()
    {
        Hold_The_View();
        if (Now >= aims_until)
            (aims_until, aim_error, sprints) = (Now + dice.Real(.3f, .8f), dice.Real(-1.6f, 1.6f) * skill.Aim, dice.Chance(.6f));
        var way = goal - Here;
        var distance = Flat(goal);
        var moves = gait.Length > 0 && distance > .3f;
        if (distance > .3f)
        {
            if (Now >= looks_again)
            {
                looks_again = Now + skill.Glance * dice.Real(.6f, 1.4f);
                heading = moves && distance > 4 ? Find_Way(way) : Angles.YawOf(way);
            }
            var turn = Angles.Wrap(heading + aim_error + (Now < feels_until ? feels_aside : 0) - (world.Camera?.Object.Yaw ?? 0));
            var most = skill.Mouse * World.StepSeconds;
            world.Input.MovePointer(world.Input.Pointer, new(Math.Clamp(turn * skill.Hand, -most, most) / Sensitivity, 0));
        }
        Hold(moves ? gait : none);
        Notice_Walls(moves);
    }

    void Bite()
    {
        if (!seen.TryPeek(out var prey) || plan is not (Plan.Approach or Plan.Chase or Plan.Fight))
        {
            Press(false);
            return;
        }
        var distance = Flat(prey.Place);
        // Teeth that hang on do no harm, so that only those bite on who are needed to bring the prey down and to hold it there.
        if (skill.Knows && Can_Fell && prey.State != AnimalState.Sleeping && (!prey.Lies || Is_Needed_To_Hold))
        {
            // Where enough of them hang on it in vain, they let go and bite on anew.
            if (!Wolf!.Hangs || prey.Lies || Target!.Object.Need<Ragdoll>().Riders.Count < Riders_To_Fell)
                hangs_since = Now;
            Press(bites ? Now - hangs_since < Hangs_In_Vain : distance < 14);
            return;
        }
        if (bites && Now >= press_until)
        {
            Press(false);
            press_again = Now + dice.Real(0, .25f);
            return;
        }
        var length = Foot_Of(Target!) != null ? 0 : Target!.Object.Need<Skeleton>().Blueprint.Length * Target.Object.Scale;
        if (bites || Wolf!.Hangs || Now < press_again || distance > 1.7f + length * .3f + (skill.Knows ? 0 : dice.Real(-.3f, .8f))
            || MathF.Abs(Angles.YawOf(Wolf.Object.ToLocal(prey.Place))) > (skill.Knows ? 40 : 60))
            return;
        Press(true);
        press_until = Now + (skill.Knows ? .09f : dice.Real(.08f, .35f));
    }

    /// <summary>Some are left to bite meanwhile, or it lies for so long that all of them get to.</summary>
    bool Can_Fell => (Target!.Get<Animal>()?.Traits.Lies_At_Least >= Lies_Long ? pack : (pack - 1) / 2) >= Riders_To_Fell;

    /// <summary>Whoever got his teeth in first holds on.</summary>
    bool Is_Needed_To_Hold
    {
        get
        {
            var (riders, before) = (Target!.Object.Need<Ragdoll>().Riders, 0);
            while (before < riders.Count && riders[before].Object != Wolf!.Object)
                before++;
            return before < Riders_To_Hold;
        }
    }

    void Press(bool down)
    {
        if (bites != down)
            world.Input.Set(Key.Space, bites = down);
    }

    void Let_Go()
    {
        Hold(none);
        Press(false);
    }

    void Hold(Key[] keys)
    {
        foreach (var key in sprint)
            Hold(key, keys.Contains(key));
        Hold(Key.C, keys.Contains(Key.C));
    }

    void Hold(Key key, bool down)
    {
        if (world.Input.Held(key) != down)
            world.Input.Set(key, down);
    }

    /// <summary>To a lair on a rock he looks for the way up, out of deep water for the bank, and over it for the bridge.</summary>
    float Find_Way(Vector3 way)
    {
        var (from, to, patience) = (new Vector2(Here.X, Here.Z), new Vector2(goal.X, goal.Z), 40000);
        if (Target?.Get<Dragon>() == null && goal.Y - Here.Y < High)
            return Round_Obstacles(Yaw_To(to), MathF.Min(way.Length(), 7));
        if (Target?.Get<Wyvern>() != null && Wyvern_Gorge.Is_Beyond_Moat(to) is var isBeyond)
        {
            var (near, far) = isBeyond
                ? (Wyvern_Gorge.Bridge.From, Wyvern_Gorge.Bridge.To) : (Wyvern_Gorge.Bridge.To, Wyvern_Gorge.Bridge.From);
            if (Is_On_Bridge)
                return Yaw_To(far);
            if (Wyvern_Gorge.Is_Beyond_Moat(from) != isBeyond)
                to = near;
        }
        var grid = world.Land.Grid(world.Land.WaterDepth(Here.X, Here.Z) > 0 ? Going.Anywhere : Going.Land, .5f);
        if (!grid.IsClear(from, to) && grid.FindNearest(to, 6, out to))
        {
            path.Begin(grid, from, to);
            if (path.GoOn(ref patience) && path.Corners.FindIndex(corner => Vector2.Distance(corner.At, from) > 1.5f) is >= 0 and var next)
                to = path.Corners[next].At;
        }
        return Round_Obstacles(Yaw_To(to), MathF.Min(way.Length(), 7));
    }

    float Yaw_To(Vector2 place) => Angles.YawOf(new(place.X - Here.X, 0, place.Y - Here.Z));

    bool Is_On_Bridge
    {
        get
        {
            var (from, to) = Wyvern_Gorge.Bridge;
            return MathF.Abs(Here.X - from.X) < 3 && Here.Z > from.Y - 2 && Here.Z < to.Y + 2 && Here.Y > -3;
        }
    }

    float Round_Obstacles(float wish, float far)
    {
        var grid = world.Land.Grid(Going.Land, .5f);
        var from = new Vector2(Here.X, Here.Z);
        foreach (var turn in (ReadOnlySpan<float>)[0, 18, -18, 36, -36, 60, -60, 90, -90])
        {
            var way = Vector3.Transform(Vector3.UnitZ * far, Angles.Turn(wish + turn));
            if (grid.IsClear(from, from + new Vector2(way.X, way.Z)))
                return wish + turn;
        }
        return wish;
    }

    /// <summary>Where it does not get on, he tries his luck along the wall.</summary>
    void Notice_Walls(bool moves)
    {
        if (!moves || Flat(stuck_at) > .8f)
            (stuck_at, stuck_since) = (Here, Now);
        else if (Now - stuck_since > 1.6f && (plan != Plan.Fight || seen.TryPeek(out var prey) && prey.Lies && Flat(goal) > 1.5f))
            (feels_until, feels_aside, stuck_since) = (Now + 1, dice.Chance(.5f) ? 80 : -80, Now);
    }
}
