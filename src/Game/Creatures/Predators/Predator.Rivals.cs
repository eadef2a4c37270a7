using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// How hunters know whom they had better leave alone. Among themselves the weaker side gives way, and no prey is worth a life. Players are
/// another matter: they have come for the fight.
/// </summary>
public abstract partial class Predator
{
    const float Company = 20;

    // Of its own strength and that of its kind beside it.
    const float Too_Strong_A_Rival = 1.5f, Too_Strong_A_Prey = .2f;

    /// <summary>Struck by somebody too strong, it runs.</summary>
    protected bool Gives_Way()
    {
        if (!Lives(damager) || !Is_Too_Strong(damager))
            return false;
        Set_Escape(damager);
        return true;
    }

    /// <summary>One of the two has given way, or had better do so.</summary>
    protected virtual bool Is_Settled_With(Animal_Data one) =>
        Is_Too_Strong(one) || one is { type: Animals_Type.attack, animals_state: AnimalState.Escape };

    bool Is_Too_Strong(Animal_Data one) => one.group != Animals_Group.wolf && one.Get<Animal>() is { } other
        && (one.type == Animals_Type.attack
            ? Strength_Of(one) > Too_Strong_A_Rival * Strength_Of(_Animal_Data)
            : Strength_Of_Prey(other) > Too_Strong_A_Prey * Strength_Of(_Animal_Data));

    /// <summary>Whoever seizes a young one has to do with its mother.</summary>
    static float Strength_Of_Prey(Animal one)
    {
        var fighter = one.Mom is { } mom && Vector3.Distance(mom.Object.Position, one.Object.Position) <= Company ? mom : one;
        return fighter.Object.Need<Animal_Data>().damage * fighter.hp;
    }

    /// <summary>What it and its kind beside it can bite and bear. Numbers count twice: more teeth, and more to share the wounds.</summary>
    float Strength_Of(Animal_Data one)
    {
        var (teeth, health) = (0f, 0f);
        foreach (var thing in Scene.predatorsALL)
            if (thing.Get<Animal_Data>() is { Is_Alive: true } mate && mate.group == one.group
                && thing.Get<Animal>() is { } animal && Vector3.Distance(mate.Place, one.Place) <= Company)
                (teeth, health) = (teeth + mate.damage, health + animal.hp);
        return teeth * health;
    }
}
