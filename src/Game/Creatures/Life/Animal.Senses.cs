using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Whom it notices, and what it does about it.</summary>
public abstract partial class Animal
{
    const float Hand_Over_Seconds = 3;

    Every look_around;
    Link<Animal_Data> threat;
    float transferOwnership_time = -Hand_Over_Seconds, destination_time;

    /// <summary>Metres within which it sees, and hears whoever moves. It strolls as far as it hears.</summary>
    protected float Sight => _Animal_Data.search_distance_max;
    protected float Hearing => _Animal_Data.search_distance_min;

    /// <summary>Whom it flees from, or fights.</summary>
    protected Animal_Data? predator
    {
        get => threat.Target;
        set => threat = value;
    }

    /// <summary>Off while it has no eyes for others.</summary>
    protected virtual bool Is_Watchful => _characterState != AnimalState.Attack;

    /// <summary>Whom it does not mind.</summary>
    protected virtual Which Strangers => default;

    /// <summary>Everyone whom it may have to do with, the nearest first.</summary>
    protected virtual void Find_Others(List<SceneObject> found, float distance) =>
        Find_Others(found, distance, Traits.Notices_Prey);

    protected void Find_Others(List<SceneObject> found, float distance, bool withPrey) =>
        Scene.predatorsALL.Get_Nearest_First(found, Object.Position, Strangers, distance, withPrey ? Scene.herbivores : null);

    protected bool Is_Threatened_Within(float distance) => Count_Threats(Object.Position, distance) > 0;
    protected int Count_Threats(Vector3 place, float distance) => Scene.predatorsALL.Get_Distance_Count(place, distance, Strangers);

    /// <summary>It has seen or heard somebody new.</summary>
    protected virtual void Notice(Animal_Data one)
    {
        Set_Predator(one);
        Set_Escape(one);
    }

    /// <summary>Minds somebody from now on.</summary>
    protected void Set_Predator(Animal_Data one)
    {
        predator = one;
        look?.Target = one.root;
    }

    /// <summary>Whom it has to do with just now, if a player runs him.</summary>
    protected virtual Animal_Data? Companion => predator is { group: Animals_Group.wolf } wolf ? wolf : null;

    /// <summary>Who minds a player's wolf is run by that player's client, so that both meet without delay.</summary>
    void Go_To_Player()
    {
        if (Companion is not { } other || World.Time - transferOwnership_time < Hand_Over_Seconds
            || other.Get<NetView>()?.Owner is not { } player || player == view.Owner || Get<HangOn>() is { Part: not null })
            return;
        transferOwnership_time = World.Time;
        GameManager.TransferOwnership(Object, player);
    }

    protected void Forget()
    {
        predator = null;
        look?.Target = null;
    }

    void Check_Predator(float dt)
    {
        if (!Is_Watchful || !look_around.Due(dt))
            return;
        Find_Others(near, Sight);
        foreach (var thing in near)
        {
            if (thing == Object || thing.Get<Animal_Data>() is not { Is_Alive: true } one || !Minds(one) || !Perceives(one))
                continue;
            if (one != predator)
                Notice(one);
            // Who hangs on it is noticed, but who stands behind him is worse.
            if (!Carries(thing))
                return;
        }
    }

    /// <summary>Somebody that is any business of its own.</summary>
    protected virtual bool Minds(Animal_Data one) => Vector3.Distance(one.Place, init_position) <= Traits.Territory;

    /// <summary>It sees or hears somebody within its sight.</summary>
    protected virtual bool Perceives(Animal_Data one) => Sees(one) || Hears(one);

    protected bool Sees(Animal_Data one) =>
        MathF.Abs(Get_Target_Angle(one.Object.Position)) <= _Animal_Data.search_angle / 2 && Has_In_View(one.Object);

    protected bool Hears(Animal_Data one) =>
        Vector3.Distance(Object.Position, one.Object.Position) <= Hearing && !Is_Quiet(one);

    bool Has_In_View(SceneObject one)
    {
        var eyes = Vector3.UnitY * .5f;
        return !Object.Line(Object.Position + Object.Forward + eyes, one.Position + eyes, Layers.Default, out var hit)
            || hit.Collider.Object.Root == one;
    }

    protected virtual bool Is_Quiet(Animal_Data one) => one.animals_state
        is AnimalState.Idle or AnimalState.Hunting_Hide or AnimalState.Hunting_Hide_Search or AnimalState.Creeping;

    protected bool Carries(SceneObject one)
    {
        for (var i = 0; i < _Ragdoll.Riders.Count; i++)
            if (_Ragdoll.Riders[i].Object == one)
                return true;
        return false;
    }
}
