using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Hunts with nothing but its jaws: it charges whoever comes, turns to him and snaps. The nearest one it keeps between its teeth, and
/// throws him about until it has to breathe.
/// </summary>
public abstract class Snapper : Predator
{
    protected Captured jaws = null!;
    Every aim = new(1);

    // With somebody between its teeth it has no eyes for others.
    protected override bool Is_Watchful => base.Is_Watchful && jaws.Held == null;

    protected override bool Wants_Rest => false;

    protected override void Wake()
    {
        base.Wake();
        jaws = Object.Need<Captured>();
        (jaws.Offset, jaws.Stoops) = (new(0, 0, .45f), false);
    }

    protected override void Set_State(float dt)
    {
        // It got him from another player's client in the middle of a bite.
        if (jaws.Held != null && _characterState != AnimalState.Attack)
            jaws.Let_Go();
        switch (_characterState)
        {
            case AnimalState.Attack_Search: Charge(dt); break;
            case AnimalState.Attack_Move: Line_Up(dt); break;
            case AnimalState.Attack: Stop(); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void Stand()
    {
        Check_Recovery(World.StepSeconds);
        base.Stand();
    }

    protected override void Notice(Animal_Data one)
    {
        Set_Predator(one);
        if (_characterState is not (AnimalState.Attack_Search or AnimalState.Attack_Move))
            Enter(AnimalState.Attack_Search);
    }

    // It goes on with what it does, whatever hurts: only its teeth answer.
    protected override void Feel_Pain() { }

    protected override void Strike(int number)
    {
        Bite();
        Seize();
    }

    /// <summary>It throws over everyone in front of it.</summary>
    protected void Bite() => Strike(new Blow(Bearing.Ahead, 0, -Vector3.UnitY) { Fells = true });

    /// <summary>It keeps the nearest whom it has bitten.</summary>
    protected void Seize()
    {
        if (jaws.Held == null && Struck is [var first, ..])
            jaws.Take(first.Object.Need<ActiveRagdoll>().Bones[0]);
    }

    protected override void After_Attack()
    {
        Set_Idle();
        jaws.Let_Go();
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("attack", _characterState == AnimalState.Attack);
    }

    /// <summary>From afar it runs to where it saw him last, so that he can dodge.</summary>
    void Charge(float dt)
    {
        if (!Measure_Threat(out var distance, out _) || distance > Sight || !Lives(predator) || Thinks_Better(dt))
        {
            Set_Idle();
            return;
        }
        if (distance <= _Animal_Data.attack_distance)
        {
            Enter(AnimalState.Attack_Move);
            return;
        }
        if (aim.Due(dt) || distance <= Hearing || destination == default)
            destination = predator.Place;
        Go(run_speed, destination);
    }

    void Line_Up(float dt)
    {
        if (!Measure_Threat(out _, out var aside))
            Set_Idle();
        else if (aside <= _Animal_Data.attack_angle / 2)
            Begin_Attack(1);
        else
            Turn_To(predator!.Place, dt, run_speed);
    }
}
