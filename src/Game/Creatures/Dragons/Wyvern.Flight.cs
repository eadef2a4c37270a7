using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Her flights: over to the second arena, and back from it with her wings half shut. From the second one she also hunts.
/// </summary>
public sealed partial class Wyvern
{
    const float Fall = 30; // m/s back to the first arena
    const float Climb = 15; // metres at first

    const float Low_Hover = 6; // metres above the ground from which she just sinks to it
    const float Lift = 5; // m/s then

    const float There = 2; // metres: near enough

    Vector3[]? patrol, entries, low, out_again;
    Flight_Kind flying_type;
    int fly_target_focus;

    enum Flight_Kind { Patrol, Catch_Run = 98, Other_Arena }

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
            case AnimalState.FallDown or AnimalState.Flying_Stationary_Landing when Come_Down(): Calm_Down(); break;
            case AnimalState.FallDown or AnimalState.Flying_Stationary_Landing: break;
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

    void Set_Landing()
    {
        Enter(AnimalState.Flying_Stationary_Landing);
        Lead_Down();
    }

    protected override void Lead_Down()
    {
        var below = World.Land.Grounded(Object.Position);
        if (Object.Position.Y - below.Y < Low_Hover && Vector3.Distance(below, init_position) < Arena
            && nv.FindFooting(below, There, out var place))
            flight!.Take([place], Lift, stops: true);
        else
            flight!.Take_To_Ground(flight.Find_Landing(init_position), _characterState == AnimalState.FallDown ? Fall : Cruise);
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
        Lead_Down();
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
