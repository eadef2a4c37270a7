using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Lies on its beach and digs for shells. It faces whoever comes, heaves itself at him and strikes down with its tusks. Only from polar
/// bears, and when it is nearly dead, it flees: into the sea, where nobody finds it.
/// </summary>
public sealed class Walrus : Small_Prey, ISpecies
{
    /// <summary>The name of the places on a beach where they live.</summary>
    internal const string Homes = "Walrus_Init_Positions";

    const int Stab = 2;
    const float Nap = 30; // seconds
    const float Out_At_Sea = 5; // metres from the place where it is safe
    const float Nearly_Dead = .1f; // of its health

    Vector3? sea;

    public static Species Kinds => new Species<Walrus, Walrus_Network, Walrus_Network_Ragdoll>(
        new Animal_Template("Walrus", "walrus", Animals_Group.walrus, Build.Giant)
        {
            Going = Going.Anywhere,
            Hp = 1000, Damage = 40, Most_Harm = 40, Reach = 3, Angle = 45, Walk = .8f, Run = 3.5f, Food = 35, Experience = 4000,
            Sounds = new()
            {
                Squeak = Sounds.walrus_squeak, Attack = [Sounds.walrus_attack], Breath = Sounds.walrus_threat,
                Idle = Sounds.walrus_idle, Idle_Volume = .5f,
            },
        });

    protected override Traits Defaults => new()
    {
        Pace_Varies = .5f, Herd_Distance = 10, Strays = 30, Calm_Distance = 30, Riders_To_Fell = 3,
    };

    protected override bool Is_Watchful => _characterState is not (AnimalState.Attack or AnimalState.Escape);

    protected override bool Wants_Rest => (hp < hp_max || World.Random.Chance(1 / 3f)) && !Is_Threatened_Within(Hearing);

    protected override bool Is_Rested => checkTimer >= Nap;

    protected override void Begin()
    {
        base.Begin();
        var homes = World.Marked(Homes);
        if (homes.Count > 0)
            init_position = homes[World.Random.Whole(0, homes.Count)];
        sea = World.Marked("Sea") is [var there, ..] ? World.Land.OnSurface(there) : null;
    }

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Escape when sea is { } there: Flee_To(there); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void After_Walk()
    {
        if (World.Random.Chance(2 / 3f))
            Set_Grazing();
        else
            Set_Idle();
    }

    protected override void Notice(Animal_Data one)
    {
        Set_Predator(one);
        if (one.group is Animals_Group.polar_bear or Animals_Group.polar_bear_enemy)
            Set_Escape(one);
        else
            Enter(AnimalState.Attack_Idle);
    }

    protected override void Feel_Pain()
    {
        base.Feel_Pain();
        if (hp <= hp_max * Nearly_Dead && _characterState != AnimalState.Escape && (damager ?? predator) is { } one)
            Set_Escape(one);
    }

    // Whoever keeps his distance may stay for as long as he likes.
    protected override bool Is_Provoked => false;

    protected override int Choose_Attack(float aside) => aside <= _Animal_Data.attack_angle / 2 ? Stab : 0;

    // Its clip tells when it roars.
    protected override void Cry_At_Impact() { }

    protected override void Strike(int number) => Strike(new Blow(Bearing.Ahead, 0, Vector3.UnitZ) { Fells = true });

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("swimming", nv.Floats);
        _Animator.Set("attack", attack);
    }

    [ByName] void OnAttackIdle() => Cry(sounds.Breath, .5f);

    void Flee_To(Vector3 there)
    {
        Go(run_speed, destination = there);
        if (Vector3.Distance(Object.Position, there) <= Out_At_Sea)
            Object.Remove();
    }
}

public sealed class Walrus_Network : Animal_Network<Walrus>;
public sealed class Walrus_Network_Ragdoll : Animal_Network_Ragdoll<Walrus>;
