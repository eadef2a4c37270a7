/*
 * Follows one hunt from stalking to meal, with a buffalo as prey and four velociraptors of which
 * one starts nearer and hungrier. Steps sets hunger, then waits in turn for the first hold and for
 * the first meal. Each animal has its own witness at the same index as in the pack, so seen[0]
 * speaks for the leader.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// A hungry velociraptor creeps up to a buffalo and gets a hold. At its call the others come from far away, and the pack eats.
/// </summary>
public sealed class Velociraptors_Hunt(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var buffalo = World.Room.SpawnForRoom("Buffalo")!.Need<Animal>();
        World.Watch(buffalo.Object);
        var pack = new List<Velociraptor>();
        // All stand at x = -9, -3, 3 and 9; the first is 10 nearer in z than the rest.
        for (var i = 0; i < 4; i++)
            pack.Add(World.Room.SpawnForRoom("Velociraptor", new(i * 6 - 9, 0, i == 0 ? -36 : -46))!.Need<Velociraptor>());
        var seen = pack.ConvertAll(static one => one.Object.Add<Witness>());
        yield return .1f;
        pack.ForEach(static one => (one.hungry.Level, one.thirst.Level) = (50, 100));
        // Must follow the shared setting, which would otherwise put the leader back to 50 like the
        // others.
        pack[0].hungry.Level = 0;

        for (var patience = World.Time + 90; !seen[0].Has_Seen(AnimalState.HangOn) && World.Time < patience;)
            yield return .2f;
        Check("one creeps up and hangs on", seen[0].Has_Seen(AnimalState.Hunting_Hide_Search) && seen[0].Has_Seen(AnimalState.HangOn));
        yield return 1;
        Check("the others come at once", seen.TrueForAll(static one =>
            one.Has_Seen(AnimalState.Hunting, AnimalState.Attack_Search, AnimalState.HangOn)));

        // Starts a new limit of 90 seconds, whatever the first wait has used up.
        for (var patience = World.Time + 90; !seen.Exists(static one => one.Has_Seen(AnimalState.Eating)) && World.Time < patience;)
            yield return .2f;
        // A witness of eating does not show what was eaten, so the buffalo's health is asked as
        // well.
        Check("they kill it and eat", buffalo.hp <= 0 && seen.Exists(static one => one.Has_Seen(AnimalState.Eating)));
        foreach (var one in seen)
            Check(one.Fault ?? "", one.Fault == null);
    }
}
