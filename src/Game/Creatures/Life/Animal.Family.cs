using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>Mothers and their young.</summary>
public abstract partial class Animal
{
    /// <summary>Off for one that comes from elsewhere and has had its chance.</summary>
    public bool create_Baby_flag = true;

    // Known to all clients, as any of them may get the young.
    int mom_viewID;

    protected bool Is_Young => _Animal_Data.gender == Animals_Gender.young;

    /// <summary>The living mother of a young one.</summary>
    protected internal Animal? Mom =>
        mom_viewID > 0 && World.Room.Find(mom_viewID)?.Get<Animal>() is { Is_Alive: true } mom ? mom : null;

    protected bool Has_Lost_Mom => mom_viewID > 0 && Mom == null;

    /// <summary>So many metres from its mother it feels safe.</summary>
    protected virtual float At_Her_Side => 5;

    /// <summary>The template of the young that it brings along, if any. Others are born later, by <see cref="Bring"/>.</summary>
    protected virtual string? Baby() => null;

    /// <summary>The nearest living young one of a mother, if she has any.</summary>
    protected Animal? Child()
    {
        Animal? nearest = null;
        foreach (var one in Kin)
            if (one.Get<Animal>() is { Is_Young: true, Is_Alive: true } young && young.mom_viewID == view.Id
                && (nearest == null || Way_To(young) < Way_To(nearest)))
                nearest = young;
        return nearest;

        float Way_To(Animal young) => Vector3.DistanceSquared(young.Object.Position, Object.Position);
    }

    /// <summary>Stays where its mother is.</summary>
    protected void Check_Mom()
    {
        if (Is_Young && _characterState != AnimalState.Mom_Search && Mom is { } mom
            && Vector3.Distance(Object.Position, mom.Object.Position) >= Traits.Leash)
            Enter(AnimalState.Mom_Search);
    }

    /// <summary>A mother learns who hurts her young.</summary>
    protected virtual void Help_Child(Animal_Data attacker) { }

    /// <summary>Where a mother's young one is, when it has not come back to her.</summary>
    Vector3? Lost_Child() =>
        _Animal_Data.gender == Animals_Gender.female && Child()?.Object.Position is { } place
        && Vector3.Distance(place, Object.Position) > Traits.Leash ? place : null;

    void Go_To_Mom()
    {
        if (Mom is { } mom && Vector3.Distance(Object.Position, mom.Object.Position) > At_Her_Side)
            Go(Check_Run_Speed(), mom.Object.Position);
        else
            Set_Idle();
    }

    void Call_Mom(int attacker_viewID)
    {
        if (Is_Young && view.IsMine)
            Mom?.view.Call(nameof(Net_Set_Help_Child), To.OwnerOrMaster, attacker_viewID);
    }

    [ByName]
    void Set_Mom(int viewID) => mom_viewID = viewID;

    [NetCall(From.Kin)]
    void Net_Set_Help_Child(int attacker_viewID)
    {
        if (view.IsMine && Is_Alive && Creature(attacker_viewID) is { } attacker)
            Help_Child(attacker);
    }
}
