/*
 * Follows one wolf through a whole swoop. Steps has him bite until the wyvern takes off, moves him
 * far away until she walks again, then starts her hunt by message and sets him down in her second
 * arena. From there it only watches what her Captured holds: him, and later nothing. The order
 * matters, as his health is reset between the bites and the hunt.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// The wyvern is rested. She sweeps low over her arena, and the wolf who stands in her way hangs from her talons, until she drops him from
/// high above. He gets up again.
/// </summary>
public sealed class Wyvern_Reaps(CreatureLibrary creatures) : Scenario_At<Wyvern_Gorge>(creatures)
{
    const float Health = 1000;

    protected override IEnumerator<float> Steps()
    {
        while (World.Find<Wyvern>() == null)
            yield return .5f;
        var wyvern = World.Find<Wyvern>()!;
        var (seen, talons) = (wyvern.Object.Add<Witness>(), wyvern.Object.Need<Captured>());
        var arena = World.Land.Place("stage 1").At;
        World.Watch(wyvern.Object);
        var wolf = World.Add_Extra("Wolf", wyvern.Object.Position + new Vector3(5, 0, -3));
        wolf.hp = 1e6f;
        wolf.Object.Need<ActiveRagdoll>().HitTolerance = 72;
        yield return 1;

        // He bites her until she has had enough of the first arena.
        wyvern.hp -= 8000;
        // Ends as soon as the witness has seen her take off, or after 60 seconds; each bite
        // carries a harm of only 1, so the 8000 taken before weighs far more.
        for (var second = 0f; second < 60 && !seen.Has_Seen(AnimalState.Flying_Start); second += .3f)
        {
            Damage_Controller.Send_doHitReaction(0, wyvern.Object, new(5, wolf.Object.Forward, 1), wolf.Object.Need<NetView>().Id);
            yield return .3f;
        }
        Check("she leaves it", seen.Has_Seen(AnimalState.Flying_Start));
        // He needed a huge health to outlive the first arena. From here it is exactly Health, so
        // that the check in her talons notices the smallest loss.
        wolf.hp = wolf.hp_max = Health;
        wolf.Object.Position = World.Land.Grounded(new(0, 0, -130));
        while (wyvern._characterState != AnimalState.Walking)
            yield return .1f;
        wyvern.Object.Send("Begin_Hunt", true);
        yield return 3;
        wolf.Object.Position = World.Land.Grounded(arena + new Vector3(6, 0, 9));
        for (var second = 0f; second < 60 && talons.Held == null; second += .1f)
            yield return .1f;
        Check($"she has him in her talons, not {wyvern._characterState}", talons.Held == wolf.Object);
        Check("it does not hurt", wolf.hp == Health);
        var highest = 0f;
        // Samples his height only while she holds him, so the peak belongs to the carrying and not
        // to the fall.
        for (var second = 0f; second < 20 && talons.Held != null; second += .1f)
        {
            highest = MathF.Max(highest, wolf.Data.Place.Y);
            yield return .1f;
        }
        Check($"she carries him up, not only {highest} m", highest > 12);
        yield return 12;
        Check($"he stands again, with {wolf.hp} left", wolf is { hp: > 0, Body.Is_Down: false });
        while (wyvern.Object.Need<Flight>().Aloft)
            yield return 1;
        yield return 3;
        Check($"she comes down in her arena, at {wyvern.Object.Position}", Vector3.Distance(wyvern.Object.Position, arena) < 30);
        // The fault is itself the name of the check, so a failure tells what went wrong.
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
