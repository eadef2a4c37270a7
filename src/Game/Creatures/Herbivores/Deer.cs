using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Flees from all who come near, and warns its herd. A hurt one turns on few enemies; healthy stags charge whoever attacks the herd.
/// Does bring fawns along.
/// </summary>
public sealed partial class Deer : Herbivore, ISpecies
{
    const int Grazing = 2, Scratching = 3;

    static readonly Animal_Template stag = new("Deer", "deer", Animals_Group.deer, Build.Medium)
    {
        Senses = (10, 10, 160), Comes_Alive = true, Cries_When_Eaten = true,
        Hp = 200, Damage = 15, Most_Harm = 20, Reach = 2.2f, Run = 6.4f, Food = 12, Experience = 1000,
        Sounds = new() { Squeak = Sounds.deer_squeak, Attack = [Sounds.deer_attack] },
    };

    static readonly Animal_Template doe = new(stag, "DoeDeer")
    {
        Blueprint = "doe", Gender = Animals_Gender.female,
        Hp = 70, Damage = 7, Run = 5.8f, Experience = 500,
    };

    static readonly Animal_Template fawn = new(stag, "FawnDeer")
    {
        Blueprint = "fawn", Gender = Animals_Gender.young, Small = true,
        Hp = 30, Damage = 3, Most_Harm = 15, Reach = 1.5f, Run = 5.2f, Food = 6, Experience = 250,
    };

    public static Species Kinds => new Species<Deer, Deer_Network, Deer_Network_Ragdoll>(stag, doe, fawn);

    protected override Traits Defaults => new()
    {
        Looks_Every = 1, Pace_Varies = 1, Company = ["FawnDeer"],
        Riders_To_Hold = Gender switch { Animals_Gender.male => 3, Animals_Gender.female => 2, _ => 1 }, Lies_Still = .01f,
        Lies_At_Most = 10,
    };

    Animals_Gender Gender => _Animal_Data.gender;

    protected override bool Is_Watchful => (!Is_Young || Mom == null) && _characterState
        is not (AnimalState.Guarding or AnimalState.Help
            or AnimalState.Attack_Search or AnimalState.Counterattack or AnimalState.Counterattack_Search);

    protected override bool May_Rise => base.May_Rise && !Is_Held_By_A_Cat();

    protected override string? Baby() => Gender == Animals_Gender.female && World.Random.Chance(.5f) ? "FawnDeer" : null;

    protected override float Check_Run_Speed() => Hampered_Speed();

    protected override void Wake()
    {
        base.Wake();
        _Ragdoll.Fallen += Cry_For_Help;
    }

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Help: Stop(); break; // until the call is over
            case AnimalState.Guarding: Stare(dt); break;
            case AnimalState.Attack_Search: Charge_For_Others(); break;
            case AnimalState.Counterattack_Search: Go_At_Damager(); break;
            case AnimalState.Counterattack: Fight(); break;
            case AnimalState.Escape_SafeZone: Go_To_Safety(); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void Stand()
    {
        if (checkTimer < idleWaitTime || hp < hp_max || World.Random.Chance(1 / 3f))
        {
            base.Stand();
            return;
        }
        Enter(AnimalState.Idle);
        idle = World.Random.Whole(Grazing, Scratching + 1);
    }

    // It stays as it is until it sees who did it.
    protected override void Feel_Pain() { }

    protected override void On_Fall()
    {
        base.On_Fall();
        Call_Herd();
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("idle", _characterState switch
        {
            AnimalState.Idle => idle,
            AnimalState.Resting => 1,
            AnimalState.Help => 4,
            _ => 0,
        });
        _Animator.Set("attack", attack);
        _Animator.Set("walk_fight", _characterState == AnimalState.Counterattack_Search);
    }

    bool Is_Held_By_A_Cat()
    {
        foreach (var rider in _Ragdoll.Riders)
            if (Is_Great_Cat(rider.Get<Animal_Data>()))
                return true;
        return false;
    }

    static bool Is_Great_Cat(Animal_Data? one) => one?.group is Animals_Group.lion or Animals_Group.tiger;
}

public sealed class Deer_Network : Animal_Network<Deer>;
public sealed class Deer_Network_Ragdoll : Animal_Network_Ragdoll<Deer>;
