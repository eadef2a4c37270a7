/*
 * Sets one wolf, then six, on an elephant and checks that only the pack fells it. Steps renews
 * each wolf's Hunt every .2 seconds while the world runs on between the yields. A Witness on the
 * elephant gathers what happens between those looks, and its findings are checked after the hunt.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>An elephant charges a lone wolf, and does not fall to him. With five others he brings it down.</summary>
public sealed class Wolves_Fell_An_Elephant(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var elephant = World.Room.SpawnForRoom("Elephant_Male")!.Need<Elephant>();
        var body = elephant.Object.Need<Ragdoll>();
        // Added before any wolf is there, so that a charge which begins and ends between two
        // checks is still known.
        var seen = elephant.Object.Add<Witness>();
        World.Watch(elephant.Object);
        yield return 1;

        var wolves = new List<Extra> { Add_Wolf(new(3, 0, 18)) };
        for (var second = 0f; second < 15; second += .2f)
        {
            wolves[0].Hunt(elephant.Object, 6);
            Check("a lone wolf does not bring it down", !body.Is_Down);
            yield return .2f;
        }
        Check("it charges him", seen.Has_Seen(AnimalState.Attack_Running) && wolves[0].hp < wolves[0].hp_max);

        // Spread evenly on a circle of 14 around where the elephant is now: 0, 72, 144, 216 and
        // 288 degrees.
        for (var i = 0; i < 5; i++)
            wolves.Add(Add_Wolf(elephant.Object.Position + Vector3.Transform(new(0, 0, 14), Angles.Turn(i * 72))));
        // Ends as soon as it is down. After 40 seconds without a fall the check below fails.
        for (var second = 0f; second < 40 && !body.Is_Down; second += .2f)
        {
            foreach (var wolf in wolves)
                wolf.Hunt(elephant.Object, 6);
            yield return .2f;
        }
        Check("six bring it down", body.Is_Down);
        yield return 10;
        Check("and it lies while they hold", body.Is_Down);
        // The fault itself is the name of the check, so a failure tells what was seen.
        Check(seen.Fault ?? "", seen.Fault == null);
    }

    /// <summary>A grown one: only the heaviest blows throw him over.</summary>
    Extra Add_Wolf(Vector3 at)
    {
        var wolf = World.Add_Extra("Wolf", at);
        // Both are set, so that hp below hp_max can only mean that the wolf was hurt.
        wolf.hp = wolf.hp_max = 250;
        wolf.Object.Need<ActiveRagdoll>().HitTolerance = 72;
        return wolf;
    }
}
