/*
 * Follows the desert guardian under the sand and up again. Steps lowers its health, offers a
 * stranger as target, and then waits for the dive, the burst and the landing in that order. Depth
 * and height are both judged against the land at the dragon's present place, since it travels
 * while below.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// The guardian of the wild wolves has lost a tenth of its health: it dives into the sand and bursts out below a stranger.
/// </summary>
public sealed class Desert_Guardian_Digs(CreatureLibrary creatures) : Scenario_At<Guardian_Wild>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        while (World.Find<DesertDragon>() == null)
            yield return .5f;
        var dragon = World.Find<DesertDragon>()!;
        var (seen, home, wings) = (dragon.Object.Add<Witness>(), dragon.Object.Position, dragon.Object.Need<Flight>());
        World.Watch(dragon.Object);
        yield return 1;

        // Just under nine tenths: of 1000 health 890 remain.
        dragon.hp *= .89f;
        var stranger = World.Add_Extra("Wolf", World.Land.Grounded(home + new Vector3(18, 0, -12)));
        stranger.hp = stranger.hp_max = 1e6f;
        for (var second = 0; second < 200 && !seen.Has_Seen(AnimalState.Flying_Attack_UnderTheGround_Move); second++)
            yield return 1;
        // The state is seen when the dive begins; the depth is reached only some time later.
        yield return 14;
        Check($"the sand has closed over it, at {dragon.Object.Position}",
            dragon.Object.Position.Y < World.Land.Height(dragon.Object.Position) - 10);

        // Read while the dragon is below, so blows taken before the dive cannot pass for the
        // burst.
        var before = stranger.hp;
        for (var second = 0; second < 60 && !seen.Has_Seen(AnimalState.Flying_Stationary_Landing); second++)
            yield return 1;
        Check("it comes out below the stranger", stranger.hp < before);
        // Having seen the landing state does not mean that it is down, so this waits for the wings
        // themselves.
        for (var second = 0; second < 60 && wings.Aloft; second++)
            yield return 1;
        var at = dragon.Object.Position;
        Check($"it stands on the ground again, at {at}", !wings.Aloft && MathF.Abs(at.Y - World.Land.Height(at)) < .1f);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
