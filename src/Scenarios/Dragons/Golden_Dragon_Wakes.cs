/*
 * Wakes one of two golden dragons with a bite and tests its two ways of reaching a wolf: the rush
 * that ends in its jaws, and the long leap. Steps keeps putting the wolf back at the distance that
 * should provoke each, but only while the dragon is idle and he is on his feet, so no attack or
 * fall is cut short. The second dragon is never touched and serves as the control.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// Wolves pass a golden dragon, and it sleeps on. Then one bites it: it roars, and comes for him from wherever he stands. Another one next
/// to him sleeps through all of it.
/// </summary>
public sealed class Golden_Dragon_Wakes(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var dragon = World.Room.SpawnForRoom("Golden_Dragon")!.Need<GoldenDragon>();
        var other = World.Room.SpawnForRoom("Golden_Dragon", new Vector3(-60, 0, 0))!.Need<GoldenDragon>();
        var (jaws, seen) = (dragon.Object.Need<Captured>(), dragon.Object.Add<Witness>());
        World.Watch(dragon.Object);
        var wolf = World.Add_Extra("Wolf", new(0, 0, 8), yaw: 180);
        // Enough health for many bites; he has to live through both attacks.
        wolf.hp = wolf.hp_max = 50000;
        yield return 8;
        Check("nobody wakes it by coming near", dragon._characterState == AnimalState.Sleeping && wolf.hp == wolf.hp_max);

        Damage_Controller.Send_doHitReaction(0, dragon.Object, new(5, wolf.Object.Forward, 10), wolf.Object.Need<NetView>().Id);
        yield return .2f;
        Check("a bite does, and it roars", dragon._characterState == AnimalState.Scream);
        // Asks every tenth of a second, since the hold is brief: two seconds later he should be
        // free again.
        for (var second = 0f; second < 90 && jaws.Held == null; second += .1f)
        {
            // As far from it as it likes to rush.
            if (dragon._characterState == AnimalState.Idle && !wolf.Body.Is_Down)
                wolf.Object.Position = dragon.Object.Position + dragon.Object.Forward * 17;
            yield return .1f;
        }
        Check("it rushes at him and has him", jaws.Held == wolf.Object && wolf.hp < wolf.hp_max);
        yield return 2;
        Check("it flings him away", jaws.Held == null);

        // The start of an attack and the longest way covered from there.
        var (from, farthest) = (dragon.Object.Position, 0f);
        for (var second = 0f; second < 60 && farthest < 15; second += .1f)
        {
            // Follows the dragon until it attacks, then stays at the spot where the attack began.
            // Walking therefore adds nothing: if it walks to z = 5 and leaps to z = 21, the
            // distance is 16 and the loop ends.
            if (dragon._characterState != AnimalState.Attack)
                from = dragon.Object.Position;
            // At 27 he stands 10 farther off than for the rush.
            if (dragon._characterState == AnimalState.Idle && !wolf.Body.Is_Down)
                wolf.Object.Position = dragon.Object.Position + dragon.Object.Forward * 27;
            farthest = MathF.Max(farthest, Vector3.Distance(from, dragon.Object.Position));
            yield return .1f;
        }
        Check($"it leaps at him from afar, and not {farthest} m", farthest >= 15);
        yield return 5;
        Check("it stands on the ground again", MathF.Abs(dragon.Object.Position.Y - World.Land.Height(dragon.Object.Position)) < .1f);
        // Its place 60 aside and its sleep through roar, rush and leap show that a bite wakes only
        // the bitten one.
        Check("the other one sleeps on", other._characterState == AnimalState.Sleeping);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
