/*
 * Sets four velociraptors on two wolves, one after the other: the first runs, the second stays.
 * Steps drives both acts and keeps the pack between them, so the animals that let the first wolf
 * go are the ones that meet the second. Come places each wolf by the state of the pack, and
 * Is_Heard polls the sounds of the moment. Waits have time limits, and the check after each
 * decides whether it ended well.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// Velociraptors find a wolf alone. They call to each other and creep at him; the one he looks at stands still. He runs in time, and they
/// let him go. The next one hears nothing, and is bitten.
/// </summary>
public sealed class Velociraptors_Close_In(CreatureLibrary creatures) : Scenario(creatures)
{
    /// <summary>
    /// Empty until the first wolf stands; Come relies on that to tell the first wolf from the next.
    /// </summary>
    readonly List<Velociraptor> pack = [];

    protected override IEnumerator<float> Steps()
    {
        var wolf = Come(yaw: 0);
        World.Watch(wolf.Object);
        // Puts them at x = -10, -3, 4 and 11 in one row.
        for (var i = 0; i < 4; i++)
            pack.Add(World.Room.SpawnForRoom("Velociraptor", new(i * 7 - 10, 0, 21), Angles.Turn(180))!.Need<Velociraptor>());
        var seen = pack.ConvertAll(static one => one.Object.Add<Witness>());
        yield return .1f;
        pack.ForEach(static one => (one.hungry.Level, one.thirst.Level) = (100, 100));

        for (var patience = World.Time + 20; !Is_Heard() && World.Time < patience;)
            yield return .1f;
        Check("they talk before they bite", Is_Heard() && wolf.hp == wolf.hp_max);
        Check("all come", seen.TrueForAll(static one => one.Has_Seen(AnimalState.Hunting_Hide_Search, AnimalState.Hunting_Ready)));
        yield return 2;
        // In the wolf's own space a yaw of zero is straight ahead, so the smallest absolute yaw
        // picks the one nearest the middle of his view, on either side.
        var watched = pack.MinBy(one => MathF.Abs(Angles.YawOf(wolf.Object.ToLocal(one.Object.Position))))!;
        // The place is a copied value, so it stays put for the comparison a second later.
        var at = watched.Object.Position;
        yield return 1;
        Check("whom he looks at stands still", Vector3.Distance(at, watched.Object.Position) < .3f);

        for (var second = 0; second < 9; second++)
        {
            wolf.Go(7, new(0, 0, -90));
            yield return 1;
        }
        Check("who runs in time gets away", wolf.hp == wolf.hp_max
            && pack.TrueForAll(static one => one._characterState is AnimalState.Idle or AnimalState.Walking));
        wolf.Object.Remove();

        var careless = Come(yaw: 180);
        for (var patience = World.Time + 40; careless.hp == careless.hp_max && World.Time < patience;)
            yield return .2f;
        Check("who stays is bitten", careless.hp < careless.hp_max);
        foreach (var one in seen)
            Check(one.Fault ?? "", one.Fault == null);
    }

    /// <summary>
    /// With no pack yet the wolf stands at the origin. Later he stands 20 towards negative z from
    /// where the first velociraptor is now, since the chase has moved the pack: from z = -30 that
    /// gives -50.
    /// </summary>
    Extra Come(float yaw)
    {
        var middle = pack.Count == 0 ? default : pack[0].Object.Position + new Vector3(0, 0, -20);
        var wolf = World.Add_Extra("Wolf", middle, yaw);
        // Both are set, because the checks read equal values as unhurt.
        wolf.hp = wolf.hp_max = 300;
        return wolf;
    }

    /// <summary>
    /// Sees just the calls playing at this instant, so the wait above must ask again every tenth of
    /// a second.
    /// </summary>
    bool Is_Heard()
    {
        foreach (var source in World.SoundSources)
            if (source.IsPlaying && source.Clip == Sounds.velociraptor_call)
                return true;
        return false;
    }
}
