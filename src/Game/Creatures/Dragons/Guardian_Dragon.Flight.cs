using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Its hunt from the air: once round the valley, a while above a step from which wolves can leap at its feet, low over the land from one
/// side to the other, and down. Three who hang on it in its hover pull it out of the sky.
/// </summary>
public abstract partial class Guardian_Dragon
{
    const float Hovers = 15; // seconds between its round and its runs
    const float Above = 5; // metres to which it rises above somebody who got below it

    const float Sweep = 30; // m/s over its enemies
    const float Lift = 6; // m/s straight up or down

    const float Body_Reach = 3; // metres around the middle of its belly, which hits in flight
    const float Body_Height = .8f; // metres from its feet to there

    Vector3[]? round, ready, runs;
    int fly_attack_ready_focus;
    Vector3 landing_position;

    /// <summary>Seconds that it stays there.</summary>
    protected virtual float Hangs => 7;

    // Whoever gets it in the air must know them too.
    protected virtual Vector3[] Round => round ??= Game.Index.Course(World, "Dragon_Fly_Target");
    protected virtual Vector3[] Ready => ready ??= Game.Index.Course(World, "Dragon_Fly_Attack_Ready");
    protected Vector3[] Runs => runs ??= Game.Index.Course(World, "Dragon_Fly_Attack");

    protected virtual bool Wants_To_Fly() => flying_timer >= Between_Flights && Round.Length > 0 && Ready.Length > 0 && Runs.Length > 0;

    protected override int Riders_To_Fell => _characterState == AnimalState.Flying_Attack_Ready ? base.Riders_To_Fell : int.MaxValue;

    /// <summary>Once, while it hangs above somebody who got below it.</summary>
    protected virtual void Strike_From_Above() { }

    /// <summary>From where it comes.</summary>
    protected Vector3 Below_Its_Breast => Object.ToWorld(new(0, Body_Height, 0));

    /// <summary>All see what comes down from its body until the ground below is full of it.</summary>
    protected virtual void Pour_Down() { }

    /// <summary>What it does besides, all the time that it flies over its enemies.</summary>
    protected virtual void Hunt_From_Above(float dt) { }

    protected override void Stream_Own(ref StateStream s)
    {
        base.Stream_Own(ref s);
        s.Value(ref fly_attack_ready_focus);
        s.Value(ref landing_position);
    }

    void Take_Off()
    {
        (flying_timer, fly_attack_ready_focus) = (0, 0);
        Set_Out(AnimalState.Flying_Move);
    }

    /// <summary>False when it is not in the air.</summary>
    bool Set_Flying_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Flying_Move when !flight!.Aloft:
                Stop();
                if (checkTimer > Longest_Start)
                    Follow(Round, Cruise);
                break;
            case AnimalState.Flying_Move when Follow(Round, Cruise): Set_Out(AnimalState.Flying_Attack_Ready_Search); break;
            case AnimalState.Flying_Attack_Ready_Search: Go_To_Ready_Point(); break;
            case AnimalState.Flying_Attack_Ready: Hover(dt); break;
            case AnimalState.Flying_Attack_Move when Follow(Runs, Sweep):
                Enter(AnimalState.Flying_Glide_Landing);
                Lead_Down();
                break;
            case AnimalState.Flying_Glide_Landing or AnimalState.Flying_Stationary_Landing when Come_Down(): Set_Idle(); break;
            case AnimalState.Flying_Attack_Move: Hunt_From_Above(dt); break;
            case AnimalState.Flying_Move or AnimalState.Flying_Glide_Landing or AnimalState.Flying_Stationary_Landing: break;
            default: return false;
        }
        return true;
    }

    /// <summary>At the first of them it hovers, at the second it begins its run. Without a second it begins where it hovers.</summary>
    void Go_To_Ready_Point()
    {
        var hovers = fly_attack_ready_focus == 0;
        if (!Follow(Ready.AsSpan(hovers ? 0 : 1, 1), Cruise, hovers))
            return;
        if (hovers)
        {
            Enter(AnimalState.Flying_Attack_Ready);
            return;
        }
        Set_Out(AnimalState.Flying_Attack_Move);
    }

    /// <summary>All are warned when it sets out, and when it begins its runs.</summary>
    protected override void Show_Change(AnimalState before)
    {
        base.Show_Change(before);
        if (_characterState == AnimalState.Flying_Move || _characterState == AnimalState.Flying_Attack_Move
            && before is AnimalState.Flying_Attack_Ready or AnimalState.Flying_Attack_Ready_Search)
            Roar();
    }

    void Hover(float dt)
    {
        Turn_To_Nearest(dt);
        if (checkTimer < Hovers)
            return;
        if (Ready.Length == 1)
        {
            Set_Out(AnimalState.Flying_Attack_Move);
            return;
        }
        fly_attack_ready_focus = 1;
        Set_Out(AnimalState.Flying_Attack_Ready_Search);
    }

    protected void Turn_To_Nearest(float dt)
    {
        if (look_out.Due(dt))
            Finds_Strangers();
        flight!.Face(strangers is [{ IsGone: false } nearest, ..] ? nearest.Position : init_position, dt);
    }

    void Hang_Above()
    {
        if (checkTimer < Hangs)
        {
            if (!flight!.Aloft)
                Stop();
            return;
        }
        if (!flight!.Aloft)
        {
            Set_Idle();
            return;
        }
        Enter(AnimalState.Flying_Stationary_Landing);
        Lead_Down();
    }

    protected override void Lead_Down()
    {
        if (_characterState == AnimalState.Flying_Stationary_Landing)
            flight!.Take([landing_position], Lift, stops: true);
        else
            base.Lead_Down();
    }

    [ByName]
    void OnStartFly()
    {
        if (!view.IsMine || flight!.Aloft)
            return;
        if (_characterState == AnimalState.Flying_Move)
            Follow(Round, Cruise);
        else if (_characterState == AnimalState.Attack && attack == Rise)
        {
            landing_position = Object.Position;
            flight.Take([Object.Position + Vector3.UnitY * Above + Object.Forward], Lift, stops: true);
        }
    }

    [ByName]
    protected void OnFly_Attack_Poison()
    {
        if (_characterState != AnimalState.Attack || attack != Rise)
            return;
        Pour_Down();
        if (view.IsMine)
            Strike_From_Above();
    }

    [ByName] void OnFlyStationaryToLandingEnd() => OnFlyGlideToLandingEnd();

    [ByName]
    void OnFlyGlideToLandingEnd()
    {
        if (!view.IsMine || _characterState is not (AnimalState.Flying_Glide_Landing or AnimalState.Flying_Stationary_Landing))
            return;
        flight!.End();
        Set_Idle();
    }
}
