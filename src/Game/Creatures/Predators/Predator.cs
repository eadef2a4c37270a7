using System.Diagnostics.CodeAnalysis;
using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// A hunter. It goes at whom it notices, runs after him until it is tired, leaps at the large, and eats what it has killed. A species
/// adds when it is hungry, how it lies in wait and how it rests.
/// </summary>
public abstract partial class Predator : Animal
{
    // Metres per second that each rider costs it.
    const float Burden = 2;
    const float Fresh = 100; // all its stamina
    const float Tiring = .1f; // lost in each second of a chase, and won back in one of rest
    const float Jump_Speed = 5, Chase_Jump_Speed = 7; // metres a second

    float stamina = Fresh;
    Every reconsider = new(.3f);

    /// <summary>It leaps up (1) or down (-1) a rock.</summary>
    protected int climb;

    protected bool Is_Tired => stamina < Fresh / 2;
    protected bool Is_Fresh => stamina >= Fresh;

    protected override Living_List Kin => Scene.predators;
    protected override Which Strangers => Which.Not_Friends_Of(_Animal_Data);

    protected override bool Is_Watchful =>
        _characterState is not (AnimalState.Attack or AnimalState.JumpBite or AnimalState.HangOn or AnimalState.Escape)
            && nv.Crossing == null;

    protected override void Join_Scene() => Scene.Set_Predators(Object);

    protected override void Stream_Own(ref StateStream s)
    {
        s.Value(ref stamina);
        s.Value(ref hungry_flag);
        s.Value(ref climb);
    }

    protected override void Step(float dt)
    {
        climb = nv.Crossing is { } jump ? jump.End.Y > jump.Start.Y ? 1 : -1 : 0;
        base.Step(dt);
        if (climb != 0)
            nv.Speed = _characterState == AnimalState.Attack_Search ? Chase_Jump_Speed : Jump_Speed;
    }

    protected override void Check_Needs(float dt)
    {
        base.Check_Needs(dt);
        stamina = Math.Clamp(stamina + Tiring * dt * _characterState switch
        {
            AnimalState.Attack_Search => -1,
            AnimalState.Walking or AnimalState.Hunting_Hide or AnimalState.Resting or AnimalState.Sleeping => 1,
            _ => 0,
        }, 0, Fresh);
    }

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Attack_Search: Chase(dt); break;
            case AnimalState.JumpBite: Leap(dt); break;
            case AnimalState.HangOn: Set_Idle(); break; // it has let go, and stands
            case AnimalState.Resting_Search: Go_To_Rest(); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override float Check_Run_Speed() => MathF.Max(1, run_speed * stamina / Fresh - Burden * hangOn_count);

    // Whoever swims in a lake or stands on a ledge is left alone.
    protected override bool Minds(Animal_Data one) => base.Minds(one) && !Leaves_In_Peace(one) && !Is_Settled_With(one) && Can_Reach(one);

    // At a meal, on the way to it or asleep, it only minds who comes close.
    protected override void Find_Others(List<SceneObject> found, float distance) =>
        base.Find_Others(found, _characterState is AnimalState.Eating or AnimalState.Eating_Search or AnimalState.Sleeping ? Close
            : distance);

    protected override void Notice(Animal_Data one) => Go_At(one);

    /// <summary>Whoever is hunted hears it coming.</summary>
    protected override void Show_Change(AnimalState before)
    {
        if (before == AnimalState.JumpBite && view.IsMine && Is_Alive && !body.IsFull)
            End_Leap();
        if (_characterState is AnimalState.Attack_Search or AnimalState.SwimmingAttack_Search
            && before is not (AnimalState.Attack or AnimalState.Attack_Idle or AnimalState.Attack_Running_Random))
            Cry(sounds.Attack, sounds.Attack.Length - 1);
    }

    protected void Go_At(Animal_Data one)
    {
        Set_Predator(one);
        Enter(AnimalState.Attack_Search);
    }

    /// <summary>Whom it runs after is no business of its own any more.</summary>
    protected bool Thinks_Better(float dt) => reconsider.Due(dt) && !Minds(predator!);

    protected static bool Lives([NotNullWhen(true)] Animal_Data? one) => one is { Is_Alive: true };

    // Whoever steps round it is followed.
    protected override void Await_Blow(float dt) => Turn_To(predator!.Place, dt);

    /// <summary>Which of its blows comes next.</summary>
    protected virtual int Next_Blow() => 1;

    /// <summary>It leaps at whom it runs after.</summary>
    protected virtual bool Leaps => true;

    /// <summary>Whom it runs after is still out of its reach: it may give up, or leap.</summary>
    protected virtual void Go_On(float distance, float aside)
    {
        if (Is_Tired)
        {
            if (Is_Threatened_Within(Close))
                return;
            Forget();
            Enter(AnimalState.Resting);
        }
        else if (distance > Sight)
            Set_Idle();
        else if (Leaps && aside <= Leap_Angle && checkTimer >= Run_Up)
            Check_Jump_Bite();
    }

    /// <summary>It runs after somebody no longer.</summary>
    protected virtual void Let_Go_Of_Prey() => Set_Idle();

    void Chase(float dt)
    {
        if (!Measure_Threat(out var distance, out var aside))
            Set_Idle();
        else if (!Lives(predator))
            Have_Killed(predator!);
        else if (distance <= _Animal_Data.attack_distance && aside <= _Animal_Data.attack_angle / 2)
        {
            Load.Let_Go(); // it needs its teeth
            Begin_Attack(Next_Blow());
        }
        else if (distance <= _Animal_Data.attack_distance)
            Turn_To(predator!.Place, dt, run_speed); // running, it would go round him for ever
        else if (Thinks_Better(dt))
            Let_Go_Of_Prey();
        else
        {
            Run_At(predator!, Check_Run_Speed());
            Go_On(distance, aside);
        }
    }

    protected override void After_Attack()
    {
        if (predator == null)
            Set_Idle();
        else if (Lives(predator))
            Enter(AnimalState.Attack_Search);
        else
            Have_Killed(predator);
    }

    /// <summary>What it fought is forgotten, but not what it killed.</summary>
    protected override void After_Fall()
    {
        if (_characterState is AnimalState.Attack or AnimalState.Attack_Search && predator is { } one && !Lives(one))
            Have_Killed(one);
        else
            Set_Idle();
    }

    /// <summary>What all cats do alike: they leap at their prey and climb.</summary>
    protected void Send_Cat()
    {
        _Animator.Set("state", (int)_characterState);
        Send_Climb();
    }

    protected void Send_Climb()
    {
        _Animator.Set("jumpUp", climb > 0);
        _Animator.Set("jumpDown", climb < 0);
    }

    // Its clips tell when it growls.
    protected override void Cry_At_Impact() { }
}
