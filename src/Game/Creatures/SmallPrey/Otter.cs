using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Prey to all hunters but its own kind, and itself the terror of frogs. It swims as well as it runs, and rests on its back after a meal.
/// </summary>
public sealed class Otter : Small_Prey, ISpecies
{
    const float Peckish = Need.Full / 2;

    // Seconds. It takes one to turn on its back, and then it wants to drift a while.
    const float Nap = 15;

    Every search = new(1);

    public static Species Kinds => new Species<Otter, Otter_Network, Otter_Network_Ragdoll>(
        new Animal_Template("Otter", "otter", Animals_Group.Otter, Build.Slight)
        {
            Type = Animals_Type.eascape, Senses = (25, 8, 160), Going = Going.Anywhere, Comes_Alive = true, Small = true,
            Hp = 40, Damage = 10, Most_Harm = 20, Reach = 1.3f, Run = 6, Food = 5, Experience = 250,
            Sounds = new() { Squeak = Sounds.otter_squeak },
        });

    protected override Traits Defaults => new()
    {
        Hunger = (.1f, .2f), Bite = 33, Scent = float.PositiveInfinity, Herd_Distance = 10, Calm_Distance = 30, Riders_To_Hold = 1,
        Lies_Still = .01f,
    };

    protected override Living_List Kin => Scene.predators;
    protected override Which Strangers => Which.Not(_Animal_Data.group);
    protected override Which Inedible => Which.Not(_Animal_Data.group, Animals_Group.fox);

    protected override void Join_Scene() => Scene.Set_Predators(Object);

    protected override bool Is_Watchful => true;

    // Whoever it has to do with, hunter or frog, it is run by his client.
    protected override Animal_Data? Companion => predator;

    // It takes until it is healed, or hungry again.
    protected override bool Is_Rested => checkTimer >= Nap || hungry.Level <= Peckish;

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Hunting_Search: Hunt(); break;
            case AnimalState.Hunting_Attack: Stop(); break; // it bites
            default: base.Set_State(dt); break;
        }
    }

    // Even those who stand still it hears breathe.
    protected override bool Is_Quiet(Animal_Data one) => one.animals_state != AnimalState.Idle && base.Is_Quiet(one);

    protected override void Check_Needs(float dt)
    {
        base.Check_Needs(dt);
        if (hungry.Level <= Peckish && _characterState is AnimalState.Idle or AnimalState.Walking or AnimalState.Resting && search.Due(dt)
            && Scene.herbivores.Get_Best_Target(Object.Position, Which.Only(Animals_Group.Frog))?.Get<Animal_Data>() is { } frog
            && Vector3.Distance(frog.Place, Object.Position) <= Sight && Perceives(frog) && Can_Reach(frog))
            Go_At(frog);
    }

    void Go_At(Animal_Data frog)
    {
        Set_Predator(frog);
        Enter(AnimalState.Hunting_Search);
    }

    void Hunt()
    {
        if (!Measure_Threat(out var distance, out _))
        {
            Set_Idle();
            return;
        }
        Go(run_speed, predator!.Place);
        if (distance <= _Animal_Data.attack_distance)
            Begin_Attack(1, AnimalState.Hunting_Attack);
    }

    /// <summary>All frogs that it reaches.</summary>
    protected override void Strike(int number)
    {
        foreach (var one in Scene.herbivores)
            if (one.Get<Animal_Data>() is { group: Animals_Group.Frog } frog
                && Vector3.Distance(frog.Place, Object.Position) <= _Animal_Data.attack_distance)
                DoHitReaction(0, one, new(30, Object.Forward, _Animal_Data.damage));
    }

    protected override void After_Attack()
    {
        if (predator is not { } frog)
            Set_Idle();
        else if (!frog.Is_Alive)
            Eat_Of(frog.Object);
        else
            Go_At(frog);
    }

    protected override void Be_Full() => Enter(AnimalState.Resting);

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("swimming", nv.Floats);
        _Animator.Set("attack", attack);
    }
}

public sealed class Otter_Network : Animal_Network<Otter>;
public sealed class Otter_Network_Ragdoll : Animal_Network_Ragdoll<Otter>;
