using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// How hunters settle among themselves whose food it is: the weaker side leaves. Players are another matter: they have come for the fight.
/// </summary>
public abstract partial class Predator
{
    const float Company = 20, Odds = 1.5f;

    /// <summary>Bitten by those who are too many or too strong, it runs.</summary>
    protected bool Gives_Way()
    {
        if (!Lives(damager) || !Is_Outmatched_By(damager))
            return false;
        Set_Escape(damager);
        return true;
    }

    /// <summary>One of the two has given way, or had better do so.</summary>
    bool Is_Settled_With(Animal_Data one) => Is_Rival(one) && one.animals_state == AnimalState.Escape || Is_Outmatched_By(one);

    static bool Is_Rival(Animal_Data one) => one is { type: Animals_Type.attack, group: not Animals_Group.wolf };

    bool Is_Outmatched_By(Animal_Data one) =>
        Is_Rival(one) && Strength_Of(one) > Odds * Strength_Of(_Animal_Data);

    /// <summary>What it and its kind beside it can bite and bear. Numbers count twice: more teeth, and more to share the wounds.</summary>
    float Strength_Of(Animal_Data one)
    {
        var (teeth, health) = (0f, 0f);
        foreach (var thing in Scene.predatorsALL)
            if (thing.Get<Animal_Data>() is { animals_state: not AnimalState.Death } mate && mate.group == one.group
                && thing.Get<Animal>() is { } animal && Vector3.Distance(mate.Place, one.Place) <= Company)
                (teeth, health) = (teeth + mate.damage, health + animal.hp);
        return teeth * health;
    }
}
