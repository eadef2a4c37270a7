using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Her flights: over to the second arena, and back from it with her wings half shut; from the second one also round it until she has found
/// somebody to swoop at, or low over the ground from side to side, where her talons close on whoever stands in her way.
/// </summary>
public sealed partial class Wyvern
{
    // Metres a second over the ground and back to the first arena, and metres that she climbs at first.
    const float Sweep = 26, Fall = 30, Climb = 15;

    // Metres above the ground from which she just sinks to it, and how fast.
    const float Low_Hover = 6, Lift = 5;

    // Of all her hunts, how many are low ones.
    const float Low_Hunts = 6f / 11;

    // Seconds that she looks for prey, and that she hovers while crocodiles stir below her.
    const float Longest_Patrol = 30, Hovers = 15;

    // Metres before the edge of her arena in which she comes down and aims.
    const float Run_Up = 26;

    // Metres from which she is there, around somebody whom her talons get, and above him.
    const float There = 2, Reaps = 3, Skims = 1.5f;

    const float Crocodiles_Within = 100;

    // Corners of her patrol between two looks ahead.
    const int Corners = 2;

    Vector3[]? patrol, entries, low, out_again;
    Flight_Kind flying_type;
    int fly_target_focus, attack_catch_count, catch_count;
    float attack_catch_time;

    enum Flight_Kind { Patrol, Catch_Run = 98, Other_Arena }

    protected override (float, float) Swoops_At => (24, 15);
    protected override float Looks_Aside => 35;
    protected override float Talons_Reach => 4;

    // Whoever gets her in the air must know them too.
    Vector3[] Patrol => patrol ??= Game.Index.Course(World, "Dragon_Fly_Target");
    Vector3[] Entries => entries ??= Game.Index.Course(World, "Move Points 0");
    Vector3[] Low => low ??= [.. Game.Index.Course(World, "Move Points 1").Reverse()];
    Vector3[] Out_Again => out_again ??= Game.Index.Course(World, "Move Points 2");

    void Stream_Flight(ref StateStream s)
    {
        s.Value(ref flying_type);
        s.Value(ref fly_target_focus);
        s.Value(ref attack_catch_count);
        s.Value(ref attack_catch_time);
        s.Value(ref catch_count);
    }

    Vector3 Arena_Middle(int number) => World.Land.Place($"stage {number}").At;

    void Change_Arena()
    {
        if (World.Land.Find("stage 1") == null)
            return;
        (stage_hp, flying_timer) = (hp, 0);
        if (stage == 1)
        {
            jaws.Let_Go();
            Enter(AnimalState.FallDown_Search);
        }
        else
            Take_Off(Flight_Kind.Other_Arena);
    }

    /// <summary>Every few minutes she hunts from the air: low over the ground, or round her arena.</summary>
    [ByName]
    void Begin_Hunt(bool isLow)
    {
        var dice = World.Random;
        flying_timer = 0;
        (catch_count, attack_catch_count, attack_catch_time) = (dice.Whole(1, 6), dice.Whole(1, 4), dice.Whole(3, 11));
        Take_Off(isLow ? Flight_Kind.Catch_Run : Flight_Kind.Patrol);
    }

    void Take_Off(Flight_Kind kind)
    {
        jaws.Let_Go();
        Forget();
        flying_type = kind;
        Enter(AnimalState.Flying_Start);
    }

    void Rise()
    {
        Shake_Off();
        flight!.Take([Object.Position + Object.Forward * Climb + Vector3.UnitY * Climb], Cruise);
        fly_target_focus = Nearest(Patrol);
        Set_Out(AnimalState.Flying_Move);
    }

    /// <summary>False when she is not in the air, nor about to be.</summary>
    bool Set_Flying_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Flying_Start:
                Stop();
                if (checkTimer > Longest_Start)
                    Rise();
                break;
            case AnimalState.Flying_Move when flying_type == Flight_Kind.Patrol: Look_For_Prey(); break;
            case AnimalState.Flying_Move when flying_type == Flight_Kind.Catch_Run:
                if (Follow(Entries.AsSpan(Nearest(Entries), 1), Cruise))
                {
                    fly_target_focus = 0;
                    Enter(AnimalState.Flying_Attack_UnderTheGround_Move);
                    Roar();
                }
                break;
            case AnimalState.Flying_Move:
                if (Follow([World.Land.Place("stage move position").At], Cruise))
                    Arrive_Above();
                break;
            case AnimalState.Flying_Attack_UnderTheGround_Move: Reap(); break;
            case AnimalState.Flying_Attack_UnderTheGround_MoveUp: Carry_Off(); break;
            case AnimalState.Flying_Attack_Ready: Hover(dt); break;
            case AnimalState.FallDown_Search: Go_To_Edge(); break;
            case AnimalState.FallDown or AnimalState.Flying_Stationary_Landing: Come_Down(); break;
            default: return Set_Swooping_State();
        }
        return true;
    }

    int Nearest(Vector3[] course)
    {
        var (best, least) = (0, float.PositiveInfinity);
        for (var i = 0; i < course.Length; i++)
            if (Vector3.Distance(course[i], Object.Position) is var way && way < least)
                (best, least) = (i, way);
        return best;
    }

    void Arrive_Above()
    {
        Move_To(1);
        flying_type = Flight_Kind.Patrol;
        Set_Out(AnimalState.Flying_Move);
    }

    void Move_To(int arena) => (stage, init_position) = (arena, Arena_Middle(arena));

    void Look_For_Prey()
    {
        if (!flight!.Wants_Next)
            return;
        if (checkTimer >= attack_catch_time && Swoops_Down())
        {
            attack_catch_count--;
            return;
        }
        if (checkTimer >= Longest_Patrol)
        {
            Set_Landing();
            return;
        }
        var next = new Vector3[Corners];
        for (var i = 0; i < Corners; i++)
            next[i] = Patrol[(fly_target_focus + i) % Patrol.Length];
        fly_target_focus = (fly_target_focus + Corners) % Patrol.Length;
        flight.Take(next, Cruise);
    }

    protected override void After_Swoop()
    {
        if (attack_catch_count <= 0)
            Set_Landing();
        else
            Set_Out(AnimalState.Flying_Move);
    }

    /// <summary>Low to the edge of her arena, and from there over the nearest of her enemies to the other side.</summary>
    void Reap()
    {
        attack = jaws.Held != null ? Grip : 0;
        if (!flight!.Wants_Next)
            return;
        if (fly_target_focus == 2)
            Set_Out(AnimalState.Flying_Attack_UnderTheGround_MoveUp);
        else if (fly_target_focus++ == 0)
            flight.Take([Low[0] - Vector3.Normalize(Low[^1] - Low[0]) * Run_Up + Vector3.UnitY * Climb / 2, Low[0]], Sweep);
        else if (!Finds_Strangers())
            flight.Take(Low.AsSpan(^1), Sweep);
        else
        {
            // Her line does not change any more: he can step aside.
            var prey = World.Land.Grounded(strangers[0].Need<Animal_Data>().Place);
            flight.Take([prey + Vector3.UnitY * Skims, Low[^1]], Sweep);
            Threaten(Grip, prey, Reaps, MathF.Max(.5f, Vector3.Distance(Object.Position, prey) / Sweep));
        }
    }

    /// <summary>Up with him, and there she opens her talons.</summary>
    void Carry_Off()
    {
        if (!Follow(Out_Again, Cruise, stops: catch_count <= 1))
            return;
        jaws.Let_Go();
        Set_Out(--catch_count > 0 ? AnimalState.Flying_Move : AnimalState.Flying_Attack_Ready);
    }

    void Hover(float dt)
    {
        flight!.Face(init_position, dt);
        if (checkTimer >= Hovers
            || Scene.predatorsALL.Get_Distance_Count(Object.Position, Crocodiles_Within, Which.Only(Animals_Group.crocodile)) == 0)
            Set_Landing();
    }

    void Set_Landing()
    {
        Enter(AnimalState.Flying_Stationary_Landing);
        var below = World.Land.Grounded(Object.Position);
        if (Object.Position.Y - below.Y < Low_Hover && Vector3.Distance(below, init_position) < Arena && nv.FindFooting(below, There, out var place))
            flight!.Take([place], Lift, stops: true);
        else
            flight!.Take_To_Ground(flight.Find_Landing(init_position), Cruise);
    }

    void Go_To_Edge()
    {
        Go(run_speed, destination = World.Land.Place("fall_position").At);
        // Through whoever stands there.
        nv.Yields = false;
        if (Vector3.Distance(Object.Position, destination) > There && checkTimer < Patience)
            return;
        Shake_Off();
        Enter(AnimalState.FallDown);
        Move_To(0);
        flight!.Take_To_Ground(flight.Find_Landing(init_position), Fall);
    }

    /// <summary>Her feet touch the ground before her wings are folded.</summary>
    void Come_Down()
    {
        if (flight!.Flies)
            return;
        if (flight.Aloft)
        {
            flight.End();
            checkTimer = 0;
        }
        Stop();
        // Its clip may have been cut short.
        if (checkTimer > Longest_Start)
            Calm_Down();
    }

    void Show_Flight()
    {
        _Animator.Set("flying_forward", _characterState == AnimalState.Flying_Attack_UnderTheGround_Move);
        _Animator.Set("fall", _characterState == AnimalState.FallDown && flight!.Left > Climb);
    }

    [ByName]
    void OnStartFly()
    {
        if (view.IsMine && _characterState == AnimalState.Flying_Start)
            Rise();
    }

    [ByName]
    void OnLandingEnd()
    {
        if (!view.IsMine || _characterState is not (AnimalState.FallDown or AnimalState.Flying_Stationary_Landing))
            return;
        flight!.End();
        Calm_Down();
    }
}
