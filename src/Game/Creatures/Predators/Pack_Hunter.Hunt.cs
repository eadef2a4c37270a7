using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>How a pack comes by its food: it drives others from theirs, or creeps up to prey.</summary>
public abstract partial class Pack_Hunter
{
    const float Guarded = 10; // metres around a carcass in which others keep them from it
    const float Patience = 20; // seconds of creeping up
    const float Rush_From = 5; // metres

    readonly List<SceneObject> game = [];

    /// <summary>The dead first, if need be against those who stand over them; else the nearest prey.</summary>
    protected override void Look_For_Food()
    {
        var owner = Owner_Of_Food();
        if (owner != null && Minds(owner))
            Come_For(owner);
        else if ((owner != null || !Check_Carcass()) && hp >= Fit * hp_max && Choose_Prey() is { } prey)
        {
            Set_Predator(prey);
            Enter(AnimalState.Hunting_Ready);
        }
    }

    protected override void Have_Killed(Animal_Data one) => Eat_Of(one.Object);

    /// <summary>The nearest that it can get at and bring down.</summary>
    protected virtual Animal_Data? Choose_Prey()
    {
        Scene.herbivores.Get_Nearest_First(game, Object.Position);
        foreach (var one in game)
            if (one.Get<Animal_Data>() is { } prey && Minds(prey))
                return prey;
        return null;
    }

    /// <summary>How fast it goes to where its prey is, and from there on.</summary>
    protected virtual float Approaching_Speed => run_speed;
    protected virtual float Creeping_Speed => walk_speed;

    /// <summary>The degrees to either side within which prey sees it creep.</summary>
    // With half of them it creeps on past its eyes, and trembles as it goes round it.
    protected virtual float Eyes_Of(Animal_Data prey) => prey.attack_angle;

    /// <summary>Its prey looks its way. It stands still as a stone.</summary>
    protected virtual void Be_Seen(float distance) => Stop();

    /// <summary>Where it creeps to.</summary>
    protected virtual Vector3 Ambush(Animal_Data prey) => prey.Place - prey.Object.Forward;

    /// <summary>The end of a stalk.</summary>
    protected virtual void Rush() => Enter(AnimalState.Attack_Search);

    protected override void Has_Gripped(SceneObject prey)
    {
        foreach (var one in Kin)
            if (one != Object && one.Get<Pack_Hunter>() is { } mate && mate.GetType() == GetType())
                mate.view.Call(nameof(Net_Call_Hyena), To.OwnerOrMaster, prey.Need<NetView>().Id);
    }

    /// <summary>One of the pack hangs on its prey: whoever has nothing better to do comes, from however far away.</summary>
    [NetCall(From.Kin)]
    void Net_Call_Hyena(int prey_viewID)
    {
        if (view.IsMine && _characterState is AnimalState.Idle or AnimalState.Walking or AnimalState.Hunting_Hide_Search
            && Creature(prey_viewID) is { } prey && Lives(prey))
            Come_For(prey);
    }

    void Come_For(Animal_Data one)
    {
        Set_Predator(one);
        Enter(AnimalState.Hunting);
    }

    /// <summary>Who stands over the nearest carcass.</summary>
    Animal_Data? Owner_Of_Food()
    {
        var others = Strangers;
        return Scene.carcass.Get_Best_Target(Object.Position, Which.Not(_Animal_Data.group))?.Get<Animal_Data>() is { } dead
            && Scene.predatorsALL.Get_Distance_Count(dead.Place, Guarded, others) > 0
                ? Scene.predatorsALL.Get_Best_Target(dead.Place, others)?.Get<Animal_Data>() : null;
    }

    void Turn_To_Prey(float dt)
    {
        if (!Measure_Threat(out _, out var aside))
            Set_Idle();
        else if (aside <= _Animal_Data.attack_angle / 2)
            Enter(AnimalState.Hunting_Search);
        else
            Turn_To(predator!.Place, dt);
    }

    void Follow(float speed, AnimalState next)
    {
        if (!Measure_Threat(out var distance, out _) || !Minds(predator!))
            Set_Idle();
        else if (distance <= Sight)
            Enter(next);
        else
            Go(speed, predator!.Place);
    }

    /// <summary>From behind, while the prey looks elsewhere. Near enough, or found out, it rushes.</summary>
    void Stalk()
    {
        if (!Measure_Threat(out var distance, out _) || !Minds(predator!))
            Set_Idle();
        else if (!Lives(predator))
            Have_Killed(predator!);
        else if (distance > Sight)
            Enter(AnimalState.Hunting_Search);
        else if (distance <= Rush_From || checkTimer >= Patience || distance <= Hearing
            && predator!.animals_state is AnimalState.Escape or AnimalState.Running)
            Rush();
        else if (Faces_Me(predator!, Eyes_Of(predator!)))
            Be_Seen(distance);
        else
            Go(Creeping_Speed, Ambush(predator));
    }
}
