/*
 * Chases a zebra with two wolves, first in full health and then at two fifths of it. Steps renews
 * the wolves' targets every .2 seconds, because both the zebra's place and its heading change. The
 * flight is checked before the health is lowered, so fighting afterwards cannot spoil that check.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A zebra outruns two wolves. When it is half dead it turns, stamps on the one before it and kicks the one behind.</summary>
public sealed class Zebra_At_Bay(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var zebra = World.Room.SpawnForRoom("Zebra")!.Need<Zebra>();
        var seen = zebra.Object.Add<Witness>();
        World.Watch(zebra.Object);
        yield return 1;

        Extra[] wolves = [World.Add_Extra("Wolf", new(-1, 0, 16)), World.Add_Extra("Wolf", new(1, 0, 18))];
        for (var second = 0f; second < 6; second += .2f)
        {
            foreach (var wolf in wolves)
                wolf.Go(5, zebra.Object.Position);
            yield return .2f;
        }
        Check("healthy, it flees and does not fight", seen.Has_Seen(AnimalState.Escape) && !seen.Has_Seen(AnimalState.Attack_Idle));

        zebra.hp = zebra.hp_max * .4f;
        // Goes on until each wolf has lost health, so two blows on the same one are not enough;
        // after 30 seconds it gives up.
        for (var second = 0f; second < 30 && !wolves.All(static wolf => wolf.hp < wolf.hp_max); second += .2f)
        {
            // One wolf is sent 1.8 ahead and the other 1.8 behind: with the zebra at the origin
            // facing z, to z = 1.8 and z = -1.8.
            wolves[0].Go(8, zebra.Object.Position + zebra.Object.Forward * 1.8f);
            wolves[1].Go(8, zebra.Object.Position - zebra.Object.Forward * 1.8f);
            yield return .2f;
        }
        Check("badly hurt, it strikes in front and behind", wolves.All(static wolf => wolf.hp < wolf.hp_max));
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
