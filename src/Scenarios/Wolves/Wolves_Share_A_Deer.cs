/*
 * Follows a carcass from death to the last bite, with two wolves that first drag it and then eat
 * it. Steps drives them directly: Go moves a wolf, Captured takes and lets go of a bone, and
 * eating is a network call to the deer. Both must let go before the meal begins.
 */
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Scenarios;

/// <summary>One wolf drags a dead deer away, another pulls at it too, and both eat until nothing is left.</summary>
public sealed class Wolves_Share_A_Deer(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var deer = World.Add_Extra("Deer", Vector3.Zero);
        var wolves = new[] { 1.4f, -1.4f }.Select(
            x => World.Add_Extra("Wolf", new(x, 0, 0), yaw: x > 0 ? -90 : 90)).ToArray();
        World.Watch(wolves[0].Object);
        yield return 1;
        deer.Set_Death();
        yield return 3;

        var body = deer.Get<ActiveRagdoll>()!;
        // A copy, as Vector3 is a value: it stays behind when the body is dragged, and the way is
        // measured from it.
        var lay = body.Bones[0].Body.Position;
        wolves[0].Get<Captured>()!.Take(body.Bones[5]);
        yield return .5f;
        wolves[0].Go(1.2f, new(8, 0, 0));
        yield return 4;
        wolves[0].Go(0);
        Check("the deer has been dragged along", body.Bones[0].Body.Position.X - lay.X > 2);

        // Aims 1.2 short of the body on the -X side, away from the first wolf, who pulls towards
        // +X.
        wolves[1].Go(3, body.Bones[0].Body.Position - new Vector3(1.2f, 0, 0));
        yield return 3;
        wolves[1].Go(0);
        wolves[1].Get<Captured>()!.Take(body.Bones[9]);
        yield return 2;
        Check("both hold it", deer.Body.captured_count == 2);
        foreach (var wolf in wolves)
            wolf.Get<Captured>()!.Let_Go();
        yield return 1;

        // The wolves take turns, five bites each. The check comes before the bite, so the deer
        // must outlast nine and be gone after the tenth.
        for (var bites = 0; bites < 10; bites++)
        {
            Check("there is still something to eat", !deer.Object.IsGone);
            var eater = wolves[bites % 2];
            eater.Get<Animator>()!.Set("eatting", 1);
            deer.Get<NetView>()!.Call("Net_Set_Weight", To.OwnerOrMaster, 1f, eater.Get<NetView>()!.Id);
            yield return 1;
        }
        Check("ten bites are all there is", deer.Object.IsGone);
        foreach (var wolf in wolves)
            wolf.Get<Animator>()!.Set("eatting", 0);
        yield return 1;
    }
}
