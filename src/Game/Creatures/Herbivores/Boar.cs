using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Flees from nobody. It runs at whoever comes near, butts him, and eats him if he dies of it; no weight of riders brings it down, but it
/// bolts about with them. With a full belly it sleeps. Others fear it as they fear a hunter. A tapir is the same, and eats only plants.
/// </summary>
public sealed class Boar : Herbivore, ISpecies
{
    const int Slash = 1, Hook = 2;

    const float Mouthful = 1; // food in a bite of plants
    const float Company = 10; // metres that it may stray from its own

    static readonly Animal_Template boar = new("Boar", "boar", Animals_Group.boar, Build.Heavy)
    {
        Hp = 150, Damage = 12, Most_Harm = 30, Reach = 2.2f, Run = 6, Food = 14, Experience = 800,
        Cries_When_Eaten = true,
        Sounds = new()
        {
            Squeak = Sounds.boar_squeak, Attack = [Sounds.boar_attack], Idle = Sounds.boar_idle, Step = Sounds.boar_step,
        },
    };

    public static Species Kinds => new Species<Boar, Boar_Network, Boar_Network_Ragdoll>(boar, new(boar, "Tapir")
    {
        Blueprint = "tapir", Group = Animals_Group.Tapir, Cries_When_Eaten = false,
        Hp = 130, Most_Harm = 25, Walk = 1.3f, Run = 5.5f, Experience = 600,
        Sounds = boar.Sounds with { Squeak = Sounds.tapir_squeak },
    });

    bool Eats_Flesh => _Animal_Data.group == Animals_Group.boar;

    protected override Traits Defaults => new()
    {
        // It smells no farther than its own feet: it lives on what it has killed itself.
        Looks_Every = 1, Grazes = true, Hunger = (.1f, .2f), Scent = Eats_Flesh ? 2 : 0, Charge = (1, 30), Lies_Still = .01f,
    };

    protected override Living_List Kin => Scene.predators;
    protected override void Join_Scene() => Scene.Set_Predators(Object);
    protected override Which Strangers => Which.Not(Animals_Group.boar, Animals_Group.Tapir);

    protected override bool Is_Watchful =>
        base.Is_Watchful && _characterState is not (AnimalState.Attack_Running or AnimalState.Attack_Running_Random);

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Attack_Idle when Eats_Its_Kill(): break;
            case AnimalState.Sleeping: Sleep(); break;
            case AnimalState.Attack_Running_Random: Bolt(); break;
            default: base.Set_State(dt); break;
        }
    }

    // Wounds do not make it lie down.
    protected override void Stand()
    {
        Stop();
        if (checkTimer >= idleWaitTime)
            Set_Walking(Find_Straggler(Company) ?? Get_Random_Position());
    }

    protected override void Notice(Animal_Data one)
    {
        Set_Predator(one);
        Enter(AnimalState.Attack_Idle);
    }

    /// <summary>It grunts at whomever it will run at.</summary>
    protected override void Show_Change(AnimalState before)
    {
        if (_characterState == AnimalState.Attack_Idle && before is AnimalState.Idle or AnimalState.Walking or AnimalState.Eating)
            Cry(sounds.Attack, 0);
    }

    protected override void Answer_Threat(bool isNear)
    {
        if (isNear && May_Charge)
            Set_Attack_Running();
    }

    protected override void After_Charge()
    {
        if (!Eats_Its_Kill())
            Set_Idle();
    }

    protected override int Choose_Attack(float aside) => aside <= _Animal_Data.attack_angle / 2 ? World.Random.Whole(Slash, Hook + 1) : 0;

    protected override void Strike(int number) =>
        Strike(new Blow(Bearing.Ahead, 30, number == Slash ? -Vector3.UnitX : -Vector3.UnitZ));

    protected override void After_Attack()
    {
        if (Eats_Its_Kill())
            return;
        if (hangOn_count > 0)
            Set_Bolting();
        else
            base.After_Attack();
    }

    bool Eats_Its_Kill()
    {
        if (!Eats_Flesh || predator is not { Is_Alive: false } dead)
            return false;
        Eat_Of(dead.Object);
        return true;
    }

    protected override void Swallow()
    {
        if (eatting_ragdoll != null)
        {
            base.Swallow();
            return;
        }
        hungry.Take(Mouthful);
        if (hungry.Is_Met)
            Be_Full();
    }

    protected override void Be_Full() => Enter(AnimalState.Sleeping);

    protected override void Feel_Pain()
    {
        if (_characterState == AnimalState.Sleeping)
            Set_Idle();
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("attack", Blow);
    }

    void Sleep()
    {
        Stop();
        if (hungry.Level <= Need.Full / 2)
            Set_Idle();
    }

    void Set_Bolting()
    {
        Enter(AnimalState.Attack_Running_Random);
        destination = Get_Random_Position();
    }

    void Bolt()
    {
        if (hangOn_count == 0)
            Set_Idle();
        else if (Has_Arrived || checkTimer >= walkWaitTime)
            Set_Bolting();
        else
            Go(run_speed, destination);
    }
}

public sealed class Boar_Network : Animal_Network<Boar>;
public sealed class Boar_Network_Ragdoll : Animal_Network_Ragdoll<Boar>;
