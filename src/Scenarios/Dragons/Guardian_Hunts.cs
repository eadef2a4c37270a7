using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// A stranger and a mountain wolf are in the valley of the mountain wolves' guardian. It seizes the stranger and leaves its own wolf alone.
/// After some minutes it hunts from the air: round its valley, over the meadow, and down to its nest.
/// </summary>
public sealed class Guardian_Hunts(CreatureLibrary creatures) : Scenario_At<Guardian_Mountain>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        while (World.Find<MountainDragon>() == null)
            yield return .5f;
        var dragon = World.Find<MountainDragon>()!;
        var (seen, home) = (dragon.Object.Add<Witness>(), dragon.Object.Position);
        World.Watch(dragon.Object);
        yield return 1;

        var friend = World.Add_Extra("Wolf", World.Land.Grounded(home + new Vector3(8, 0, -34)));
        friend.Data.wolf = Wolf_Type.Mountain_Wolf;
        var stranger = World.Add_Extra("Wolf", World.Land.Grounded(home + new Vector3(-2, 0, -40)));
        stranger.hp = stranger.hp_max = 5000;
        var jaws = dragon.Object.Need<Captured>();
        for (var second = 0f; second < 40 && jaws.Held == null; second += .1f)
            yield return .1f;
        Check("it seizes the stranger", jaws.Held == stranger.Object);

        for (var second = 0; second < 400 && !seen.Has_Seen(AnimalState.Flying_Attack_Move); second++)
        {
            // He keeps away until the dragon is rested.
            if (!stranger.Body.Is_Down)
                stranger.Go(3, World.Land.Grounded(home + new Vector3(-2, 0, second < 170 ? -75 : -38)));
            yield return 1;
        }
        Check("it hunts from the air, after a hover",
            seen.Has_Seen(AnimalState.Flying_Attack_Ready) && seen.Has_Seen(AnimalState.Flying_Attack_Move));
        while (dragon.Object.Need<Flight>().Aloft)
            yield return 1;
        var at = dragon.Object.Position;
        Check($"it comes down near its nest, not at {at}",
            Vector3.Distance(at, home) < 30 && MathF.Abs(at.Y - World.Land.Height(at)) < .1f);
        Check("it has spared the wolf that it keeps", friend.hp == friend.hp_max);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
