/*
 * Takes one buffalo through three stages: two biting wolves, three hanging on, and a last blow
 * that kills. The stages lean on each other, for the harm done by the first two wolves decides who
 * gets a share at the end. Steps yields the seconds that each stage needs before its outcome is
 * checked.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Two wolves bite a buffalo until it falls, hang on to it with a third, and share what its death is worth.</summary>
public sealed class Wolves_Bite_A_Buffalo(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var buffalo = World.Add_Extra("Buffalo", Vector3.Zero);
        buffalo.Data.anti_experience = 100;
        var wolves = new[] { (1.9f, .35f), (-1.9f, .35f), (1.9f, -.85f) }.Select(place =>
        {
            // Yaw 90 looks along +X, so the wolves at x = 1.9 get -90 and the one at -1.9 gets 90:
            // all face the buffalo.
            var wolf = World.Add_Extra("Wolf", new(place.Item1, 0, place.Item2), yaw: place.Item1 > 0 ? -90 : 90);
            wolf.Data.wolf = Wolf_Type.Snow_Wolf;
            wolf.Get<Progress>()!.Set_User("", 1, 0, 0);
            return wolf;
        }).ToArray();
        World.Watch(buffalo.Object);
        yield return 2;

        foreach (var wolf in wolves[..2])
        {
            Check("the wolf reaches the buffalo", wolf.Bite(15));
            yield return 1;
        }
        // Two bites of 15 would take 30, but only 20 may be gone, 10 for each.
        Check("no bite costs more than 10", buffalo.hp == buffalo.hp_max - 20);

        foreach (var wolf in wolves)
        {
            // Asked before each new hold, so with none, one and two wolves on it.
            Check("it stands while less than three hang on it", buffalo.Get<ActiveRagdoll>()!.State != BodyState.Ragdoll);
            Check("the wolf gets its teeth into it", wolf.Bite_On());
            yield return 1.5f;
        }
        Check("three bring it down", buffalo.Get<ActiveRagdoll>()!.State == BodyState.Ragdoll);
        yield return 1;
        foreach (var wolf in wolves)
            wolf.Get<HangOn>()!.Let_Go();
        yield return 6;
        Check("all stand again", wolves.Append(buffalo).All(static one => one.Get<ActiveRagdoll>()!.State == BodyState.Animated));

        // Leaves so little life that the one blow kills. It is sent under the id of wolves[1], who
        // thereby counts as the killer.
        buffalo.hp = 10;
        Damage_Controller.Send_doHitReaction(1, buffalo.Object, new(5, Vector3.UnitX, 10), wolves[1].Get<NetView>()!.Id);
        Check("it dies", buffalo._characterState == AnimalState.Death);
        Check("the killer and his helper get their shares, and who did no harm nothing",
            wolves.Select(static wolf => wolf.Get<Progress>()!.user_ex).SequenceEqual([51, 101, 0]));
        yield return 3;
    }
}
