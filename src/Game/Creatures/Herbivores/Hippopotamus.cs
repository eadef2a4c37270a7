using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Yawns at whoever comes near, and chases him. Its first snap throws him over, the second takes hold of him; then it shakes him, and
/// flings him away. Two who hang on it pull it down.
/// </summary>
public sealed class Hippopotamus : Colossus, ISpecies
{
    const int Push = 3; // a blow to the side, by its number for the animator
    const int Snap = 2, Fling = 3; // by the numbers of their impacts
    const float Behind = 5; // metres behind a foe, where it goes round to
    const float Wet = .05f; // metres of water from which on it wades

    static readonly Animal_Template grown = new("Hippopotamus", "hippopotamus", Animals_Group.hippo, Build.Colossus)
    {
        Gender = Animals_Gender.female,
        Hp = 1500, Damage = 30, Most_Harm = 40, Reach = 4, Angle = 45, Walk = 1.2f, Run = 5.5f, Food = 40, Experience = 4500,
        Sounds = new()
        {
            Squeak = Sounds.hippo_squeak, Attack = [Sounds.hippo_attack], Idle = Sounds.hippo_idle, Step = Sounds.rhino_step,
        },
    };

    static readonly Animal_Template calf = new(grown, "Hippopotamus_Baby")
    {
        Blueprint = "hippo-calf", Gender = Animals_Gender.young, Build = Build.Heavy,
        Hp = 180, Damage = 8, Most_Harm = 30, Reach = 2, Run = 5, Food = 14, Experience = 700,
    };

    Captured jaws = null!;

    // Somebody got to its side.
    bool running_random;

    // Whom it has shaken already may get up and go.
    Link<Animal_Data> shaken;

    public static Species Kinds => new Species<Hippopotamus, Hippopotamus_Network, Hippopotamus_Network_Ragdoll>(grown, calf);

    protected override Traits Defaults => new()
    {
        Grazes = true, Herd_Distance = 30, Company = ["Hippopotamus_Baby"], Riders_To_Fell = 2, Riders_To_Hold = 2, Lies_Still = .01f,
    };

    protected override void Wake()
    {
        base.Wake();
        jaws = Object.Need<Captured>();
        (jaws.Offset, jaws.Stoops) = (new(0, 0, .5f), false);
        Object.Add_Foot_Splash(new(.4f, 0, .6f));
    }

    protected override string? Baby() => World.Random.Chance(1 / 3f) ? "Hippopotamus_Baby" : null;

    protected override void Set_State(float dt)
    {
        var isNear = Measure_Threat(out var distance, out var aside) && distance <= _Animal_Data.attack_distance;
        switch (_characterState)
        {
            case AnimalState.Attack_Search when isNear && aside > _Animal_Data.attack_angle: Enter(AnimalState.Attack_Move); break;
            case AnimalState.Attack_Running_Random when isNear && aside <= _Animal_Data.attack_angle:
                Enter(AnimalState.Attack_Search);
                break;
            case AnimalState.Attack_Running_Random: Go_Round(Behind); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override int Choose_Attack(float aside) => aside <= _Animal_Data.attack_angle / 2 ? Push : 0;

    protected override void Strike(int number)
    {
        switch (number)
        {
            case Snap: Bite(); break;
            case Fling: jaws.Let_Go(); break;
            default: Strike(new Blow(Bearing.Ahead, _Animal_Data.damage, Vector3.UnitX)); break;
        }
    }

    protected override void After_Attack()
    {
        jaws.Let_Go();
        base.After_Attack();
        if (running_random && _characterState == AnimalState.Attack_Idle)
            Enter(AnimalState.Attack_Running_Random);
    }

    protected override void Stream_Own(ref StateStream s)
    {
        base.Stream_Own(ref s);
        s.Value(ref running_random);
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("wading", World.Land.WaterDepth(Object.Position.X, Object.Position.Z) > Wet);
    }

    /// <summary>It takes hold of whoever lies already.</summary>
    void Bite()
    {
        var lies = predator?.Get<Ragdoll>() is { Is_Down: true };
        var blow = new Blow(Bearing.Ahead, 0, -Vector3.UnitY) { Aim = .5f, Fells = true, Only_First = true };
        running_random |= Strike(blow with { Takes_Fallen = predator != shaken.Target });
        if (!lies || jaws.Held != null || Struck is not [var bitten])
            return;
        jaws.Take(bitten.Object.Need<ActiveRagdoll>().Bones[0]);
        shaken = bitten;
        // It holds its head up, rather than look down at him.
        look?.Target = null;
    }
}

public sealed class Hippopotamus_Network : Animal_Network<Hippopotamus>;
public sealed class Hippopotamus_Network_Ragdoll : Animal_Network_Ragdoll<Hippopotamus>;
