/*
 * Puts two wolves before the desert guardian, one of the species it keeps and one stranger, and
 * follows it from the first blow through a flight to the landing. Steps waits on the stranger's
 * health and on the witness, while the friend's health is looked at once, at the end, so it covers
 * the whole fight.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// The guardian of the wild wolves sweeps strangers aside. Once it is rested it takes to the air, spits fireballs at them and breathes
/// flames over them, and lands after a few legs.
/// </summary>
public sealed class Desert_Guardian_Burns(CreatureLibrary creatures) : Scenario_At<Guardian_Wild>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        while (World.Find<DesertDragon>() == null)
            yield return .5f;
        var dragon = World.Find<DesertDragon>()!;
        var (seen, home) = (dragon.Object.Add<Witness>(), dragon.Object.Position);
        World.Watch(dragon.Object);
        yield return 1;

        // The two stand just 8 apart at the same distance ahead, so sparing the friend is not a
        // matter of his being far off.
        var friend = World.Add_Extra("Wolf", World.Land.Grounded(home + new Vector3(6, 0, -30)));
        friend.Data.wolf = Wolf_Type.Wild_Wolf;
        var stranger = World.Add_Extra("Wolf", World.Land.Grounded(home + new Vector3(-2, 0, -30)));
        // He must outlast up to ten minutes of blows and fire.
        stranger.hp = stranger.hp_max = 1e6f;
        for (var second = 0; second < 60 && stranger.hp == stranger.hp_max; second++)
            yield return 1;
        Check("it hurts the stranger", stranger.hp < stranger.hp_max);

        var isBurnt = false;
        for (var second = 0; second < 600 && !seen.Has_Seen(AnimalState.Flying_Stationary_Landing); second++)
        {
            // Measured anew each second, so wounds from the ground do not count. A drop from 900
            // to 880 counts only if the dragon is aloft when the second ends; once true, the flag
            // stays true.
            var before = stranger.hp;
            yield return 1;
            isBurnt |= dragon.Object.Need<Flight>().Aloft && stranger.hp < before;
        }
        Check("its fire reaches him from the air", isBurnt);
        for (var second = 0; second < 60 && dragon.Object.Need<Flight>().Aloft; second++)
            yield return 1;
        var at = dragon.Object.Position;
        // Near home is not enough: its height must also match the land within .1, or it would
        // still be hovering or sunk.
        Check($"it lands in its valley, not at {at}", Vector3.Distance(at, home) < 70 && MathF.Abs(at.Y - World.Land.Height(at)) < .1f);
        Check("it has spared the wolf that it keeps", friend.hp == friend.hp_max);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
