using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Lies where others have to pass, on a bank or with no more than its eyes above the water. It charges whoever comes, turns to him and snaps:
/// the nearest it keeps in its jaws, and throws him about. Some never leave the water (<see cref="Patrol"/>).
/// </summary>
public sealed partial class Crocodile : Predator, ISpecies
{
    // From this much food on it leaves the dead alone.
    const float Content = 90;

    // As deep as it can lie with its eyes above the water.
    const float Deep = .46f;

    static readonly Animal_Template forest = new("Crocodile_Forest", "crocodile", Animals_Group.crocodile, Build.Giant)
    {
        Type = Animals_Type.attack, Tag = "Crocodile", Going = Going.Anywhere, Coats = ..1,
        Hp = 700, Damage = 30, Most_Harm = 40, Reach = 3.8f, Angle = 45, Walk = 1, Run = 5, Food = 25, Experience = 4000, Points = 80,
        Sounds = new() { Squeak = Sounds.crocodile_squeak, Attack = [Sounds.crocodile_attack] },
    };

    static readonly Animal_Template african = new(forest, "Crocodile_African")
    {
        Coats = 1.., Scale = 1.1f, Hp = 800, Damage = 35, Reach = 4, Experience = 4500, Points = 90,
    };

    Captured jaws = null!;
    Every aim = new(1), look_for_food = new(1);

    public static Species Kinds => new Species<Crocodile, Crocodile_Network, Crocodile_Network_Ragdoll>(forest, african);

    protected override Traits Defaults => new()
    {
        Looks_Every = 1, Hunger = (.1f, .2f), Scent = 30, Notices_Prey = true, Riders_To_Fell = 3, Herd_Distance = float.PositiveInfinity,
    };

    // With somebody between its teeth it has no eyes for others.
    protected override bool Is_Watchful => base.Is_Watchful && jaws.Held == null;

    protected override bool Wants_Rest => false;

    // It eats its own kind too.
    protected override Which Inedible => default;

    protected override void Wake()
    {
        base.Wake();
        jaws = Object.Need<Captured>();
        (jaws.Offset, jaws.Stoops) = (new(0, 0, .45f), false);
        nv.Draft = Deep * Object.Scale;
    }

    protected override void Set_State(float dt)
    {
        // It got him from another player's client in the middle of a bite.
        if (!swims && jaws.Held != null && _characterState != AnimalState.Attack)
            jaws.Let_Go();
        switch (_characterState)
        {
            case AnimalState.Attack_Search: Charge(dt); break;
            case AnimalState.Attack_Move: Line_Up(dt); break;
            case AnimalState.Attack: Stop(); break;

            case AnimalState.Swimming: Patrol(); break;
            case AnimalState.SwimmingAttack_Search: Dart(); break;
            case AnimalState.SwimmingAttack: Stop(); break;
            case AnimalState.SwimmingPosition_Search: Swim_Home(); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void Stand()
    {
        Check_Recovery(World.StepSeconds);
        if (swims)
            Enter(AnimalState.Swimming);
        else
            base.Stand();
    }

    // Each keeps to its own ford.
    protected override Vector3 Get_Random_Position() =>
        nv.Settled(init_position + new Vector3(World.Random.Real(-Hearing, Hearing), 0, World.Random.Real(-Hearing, Hearing)));

    protected override void Check_Needs(float dt)
    {
        base.Check_Needs(dt);
        if (hungry.Level < Content && _characterState == AnimalState.Idle && look_for_food.Due(dt))
            Check_Carcass();
    }

    protected override void Notice(Animal_Data one)
    {
        Set_Predator(one);
        if (_characterState is AnimalState.Attack_Search or AnimalState.Attack_Move or AnimalState.SwimmingAttack_Search
            or AnimalState.SwimmingAttack or AnimalState.SwimmingPosition_Search)
            return;
        Enter(swims ? AnimalState.SwimmingAttack_Search : AnimalState.Attack_Search);
    }

    // It lies still, whatever hurts: only its teeth answer.
    protected override void Feel_Pain() { }

    protected override void Strike(int number)
    {
        Strike(new Blow(Bearing.Ahead, 0, -Vector3.UnitY) { Fells = true });
        if (swims)
            Drown();
        if (jaws.Held == null && Struck is [var first, ..] && (!swims || first.Get<Ragdoll>() is { captured_count: 0 }))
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
        _Animator.Set("afloat", nv.Floats);
        _Animator.Set("eating", _characterState == AnimalState.Eating);
        _Animator.Set("attack", _characterState == AnimalState.Attack);
        _Animator.Set("sweemingAttack", _characterState == AnimalState.SwimmingAttack);
        _Animator.Set("sweemingCatch", swims && jaws.Held != null);
    }

    /// <summary>From afar it runs to where it saw him last, so that he can dodge.</summary>
    void Charge(float dt)
    {
        if (!Measure_Threat(out var distance, out _) || distance > Sight || !Lives(predator))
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
        if (Has_Arrived && !Can_Reach(predator))
            Set_Idle();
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

public sealed class Crocodile_Network : Animal_Network<Crocodile>;
public sealed class Crocodile_Network_Ragdoll : Animal_Network_Ragdoll<Crocodile>;
