using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How it lives on the dead: by its nose.</summary>
public abstract partial class Animal
{
    readonly List<SceneObject> smelt = [];
    Every sniff = new(1);

    // Only those who eat flesh have it at their mouths.
    Particles? blood;

    /// <summary>Whom it leaves alone, dead or eating: its own kind.</summary>
    protected virtual Which Inedible => Which.Not(_Animal_Data.group);

    /// <summary>Goes to the nearest carcass.</summary>
    protected bool Check_Carcass()
    {
        if (Find_Carcass() is not { } carcass)
            return false;
        foreach (var carrier in carcass.Need<Ragdoll>().Carriers)
            if (carrier.Object.Get<Animal_Data>() is { } thief)
                return thief.group != _Animal_Data.group && Take_From(thief);
        Eat_Of(carcass);
        return true;
    }

    /// <summary>The nearest that it smells and can get at: some sink in a lake.</summary>
    protected SceneObject? Find_Carcass()
    {
        Scene.carcass.Get_Nearest_First(smelt, Object.Position, Inedible, Traits.Scent);
        foreach (var one in smelt)
            if (Can_Reach(one.Need<Animal_Data>()))
                return one;
        return null;
    }

    /// <summary>Somebody carries off what it has smelt. Hunters go at him.</summary>
    protected virtual bool Take_From(Animal_Data thief) => false;

    protected void Eat_Of(SceneObject carcass)
    {
        Forget();
        Set_Eating(carcass);
    }

    /// <summary>With an empty belly, or what its kind takes for one, it goes wherever something lies dead.</summary>
    void Check_Scent(float dt)
    {
        if (Traits.Scent > 0 && (hungry.Is_Urgent || hungry.Level < Traits.Peckish) && _characterState == AnimalState.Idle && sniff.Due(dt))
            Look_For_Food();
    }

    protected virtual void Look_For_Food() => Check_Carcass();
}
