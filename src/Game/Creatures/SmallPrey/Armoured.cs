using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Small prey that draws into its armour, where nothing hurts it, and then bites back: it goes to whoever has angered it, turns, bites and
/// waits, until he is gone.
/// </summary>
public abstract class Armoured : Small_Prey
{
    // How far beyond its reach its teeth still graze somebody.
    const float Lunge = .5f;

    /// <summary>How long it stays in its armour, up to twice as long, and how long it waits between two bites.</summary>
    public float defenseWaitTime = 3, attackWaitTime = 3;

    /// <summary>How fast it goes to a fight.</summary>
    protected abstract float Fight_Speed { get; }

    /// <summary>It stops turning to somebody who is farther away than this.</summary>
    protected abstract float Turns_Within { get; }

    /// <summary>Seconds in which it vanishes into its armour.</summary>
    protected abstract float Shuts_In { get; }

    // Felled, it lies open.
    protected sealed override bool Is_Shielded => _characterState == AnimalState.Guarding && !_Ragdoll.Is_Down;

    protected override bool Wants_Rest => false;

    protected override void Begin()
    {
        base.Begin();
        Object.Add<Shell>().Seconds = Shuts_In;
        defenseWaitTime += World.Random.Real(0, defenseWaitTime);
    }

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Idle: Check_Recovery(dt); Stand(); break;
            case AnimalState.Guarding: Wait_In_Armour(); break;
            case AnimalState.Attack_Search: Go_To_Fight(); break;
            case AnimalState.Attack_Move when !Measure_Threat(out var distance, out _) || distance > Turns_Within: End_Fight(); break;
            case AnimalState.Attack_Idle: Wait_To_Bite(); break;
            default: base.Set_State(dt); break;
        }
    }

    /// <summary>It has waited long enough in its armour.</summary>
    protected abstract void Come_Out();

    /// <summary>Whom it fought is dead, gone or too far away.</summary>
    protected abstract void End_Fight();

    /// <summary>It is on its way to somebody who is still out of reach.</summary>
    protected abstract void Go_After(float distance);

    protected void Draw_In()
    {
        if (!_Ragdoll.Is_Down)
            Enter(AnimalState.Guarding);
    }

    protected override void On_Fall()
    {
        base.On_Fall();
        if (_characterState == AnimalState.Guarding)
            Set_Idle();
    }

    protected override int Choose_Attack(float aside) => aside <= _Animal_Data.attack_angle / 2 ? 1 : 0;

    protected override void Strike(int number) =>
        Strike(new Blow(Bearing.Around, 0, default) { Reach = _Animal_Data.attack_distance + Lunge, Riders = true });

    protected override void After_Attack()
    {
        if (predator is { Is_Alive: true })
            Enter(AnimalState.Attack_Idle);
        else
            End_Fight();
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("defense", _characterState == AnimalState.Guarding);
        _Animator.Set("attack", _characterState == AnimalState.Attack);
    }

    void Wait_In_Armour()
    {
        Stop();
        if (checkTimer >= defenseWaitTime)
            Come_Out();
    }

    void Wait_To_Bite()
    {
        Stop();
        if (checkTimer > attackWaitTime)
            Enter(AnimalState.Attack_Search);
    }

    void Go_To_Fight()
    {
        if (!Measure_Threat(out var distance, out _))
        {
            End_Fight();
            return;
        }
        Go(Fight_Speed, predator!.Place);
        if (distance <= _Animal_Data.attack_distance)
            Enter(AnimalState.Attack_Move);
        else
            Go_After(distance);
    }
}
