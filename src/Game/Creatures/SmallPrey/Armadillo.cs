using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Smells the dead from far away, and eats of them. Disturbed at its meal it rolls up; but where there are more armadillos than hunters, it
/// goes at whoever has bitten it.
/// </summary>
public sealed class Armadillo : Armoured, ISpecies
{
    public static Species Kinds => new Species<Armadillo, Armadillo_Network, Armadillo_Network_Ragdoll>(
        new Animal_Template("Armadillo", "armadillo", Animals_Group.Armadillo, Build.Heavy)
        {
            Type = Animals_Type.eascape, Comes_Alive = true,
            Hp = 60, Damage = 4, Most_Harm = 20, Reach = 1.2f, Walk = 1, Run = 4, Food = 4, Experience = 200,
            Sounds = new() { Squeak = Sounds.armadillo_squeak },
        });

    protected override Traits Defaults => new()
    {
        Hunger = (.1f, .2f), Scent = 100, Herd_Distance = 10, Calm_Distance = 30, Riders_To_Hold = 1, Lies_Still = .01f,
    };

    protected override float Shuts_In => .12f;
    protected override float Fight_Speed => run_speed;
    protected override float Turns_Within => Hearing;

    protected override Which Strangers => Which.Not(Animals_Group.Tapir);

    protected override bool Is_Watchful =>
        _characterState is AnimalState.Idle or AnimalState.Walking or AnimalState.Escape;

    protected override void Begin()
    {
        base.Begin();
        attackWaitTime += World.Random.Real(-1, 1);
    }

    protected override void Feel_Pain()
    {
        if (_characterState != AnimalState.Eating)
            return;
        Draw_In();
        if (damager is not { } attacker || Scene.herbivores.Get_Distance_Count(Object.Position, Hearing, Which.Only(_Animal_Data.group))
            <= Scene.predatorsALL.Get_Distance_Count(Object.Position, Hearing))
            return;
        Set_Predator(attacker);
        Enter(AnimalState.Attack_Search);
    }

    protected override void Come_Out()
    {
        Set_Idle();
        if (hungry.Is_Urgent)
            Look_For_Food();
    }

    /// <summary>Back to its meal, if it had one.</summary>
    protected override void End_Fight()
    {
        Forget();
        Enter(AnimalState.Eating_Search);
    }

    protected override void Go_After(float distance)
    {
        if (distance > Hearing)
            End_Fight();
    }
}

public sealed class Armadillo_Network : Animal_Network<Armadillo>;
public sealed class Armadillo_Network_Ragdoll : Animal_Network_Ragdoll<Armadillo>;
