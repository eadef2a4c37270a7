using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Lies where others have to pass, on a bank or with no more than its eyes above the water. It charges whoever comes, turns to him and
/// snaps: the nearest it keeps in its jaws, and throws him about. Some never leave the water (<see cref="Patrol"/>).
/// </summary>
public sealed partial class Crocodile : Snapper, ISpecies
{
    // As deep as it can lie with its eyes above the water.
    const float Deep = .46f;

    // Metres around its home in which it minds anybody.
    const float Ford = 40;

    static readonly Animal_Template forest = new("Crocodile_Forest", "crocodile", Animals_Group.crocodile, Build.Giant)
    {
        Type = Animals_Type.attack, Tag = "Crocodile", Going = Going.Anywhere, Coats = ..1, Never_Carried = true,
        Hp = 900, Damage = 30, Kills = true, Most_Harm = 40, Reach = 3.8f, Angle = 45, Walk = 1, Run = 5, Food = 25, Experience = 4000,
        Sounds = new() { Squeak = Sounds.crocodile_squeak, Attack = [Sounds.crocodile_attack] },
    };

    static readonly Animal_Template african = new(forest, "Crocodile_African")
    {
        Coats = 1.., Scale = 1.1f, Hp = 1000, Damage = 35, Reach = 4, Experience = 4500,
    };

    public static Species Kinds => new Species<Crocodile, Crocodile_Network, Crocodile_Network_Ragdoll>(forest, african);

    protected override Traits Defaults => new()
    {
        Looks_Every = 1, Hunger = (.1f, .2f), Peckish = 90, Scent = 30, Notices_Prey = true, Riders_To_Fell = 3,
        Lies_At_Least = 0, Herd_Distance = float.PositiveInfinity,
    };

    // It eats its own kind too.
    protected override Which Inedible => default;

    protected override void Wake()
    {
        base.Wake();
        nv.Draft = Deep * Object.Scale;
    }

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Swimming: Patrol(); break;
            case AnimalState.SwimmingAttack_Search: Dart(); break;
            case AnimalState.SwimmingAttack: Stop(); break;
            case AnimalState.SwimmingPosition_Search: Swim_Home(); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void Stand()
    {
        if (swims)
            Enter(AnimalState.Swimming);
        else
            base.Stand();
    }

    // Each keeps to its own ford.
    protected override bool Minds(Animal_Data one) => base.Minds(one) && (swims || Vector3.Distance(one.Place, init_position) <= Ford);

    protected override Vector3 Get_Random_Position() =>
        nv.Settled(init_position + new Vector3(World.Random.Real(-Hearing, Hearing), 0, World.Random.Real(-Hearing, Hearing)));

    protected override void Notice(Animal_Data one)
    {
        if (!swims)
        {
            base.Notice(one);
            return;
        }
        Set_Predator(one);
        if (_characterState is not (AnimalState.SwimmingAttack_Search or AnimalState.SwimmingAttack or AnimalState.SwimmingPosition_Search))
            Enter(AnimalState.SwimmingAttack_Search);
    }

    protected override void Strike(int number)
    {
        if (!swims)
        {
            base.Strike(number);
            return;
        }
        Bite();
        Drown();
        if (Struck is [var first, ..] && first.Get<Ragdoll>() is { captured_count: 0 })
            Seize();
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("afloat", nv.Floats);
        _Animator.Set("sweemingAttack", _characterState == AnimalState.SwimmingAttack);
        _Animator.Set("sweemingCatch", swims && jaws.Held != null);
    }
}

public sealed class Crocodile_Network : Animal_Network<Crocodile>;
public sealed class Crocodile_Network_Ragdoll : Animal_Network_Ragdoll<Crocodile>;
