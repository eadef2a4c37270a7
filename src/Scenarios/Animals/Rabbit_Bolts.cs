using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// A wolf creeps up on a rabbit from behind. It runs for its life as soon as the wolf does, and calms down when he gives up.
/// </summary>
public sealed class Rabbit_Bolts(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var rabbit = World.Room.SpawnForRoom("Rabbit")!.Need<Rabbit>();
        rabbit.idleWaitTime = rabbit.walkWaitTime = 60;
        var seen = rabbit.Object.Add<Witness>();
        World.Watch(rabbit.Object);
        yield return 1;
        var at = rabbit.Object.Position;
        var wolf = World.Add_Extra("Wolf", at - rabbit.Object.Forward * 8, rabbit.Object.Yaw);
        yield return 2;
        Check("it does not hear a wolf who keeps still", !seen.Has_Seen(AnimalState.Escape));

        for (var second = 0f; second < 6; second += .5f)
        {
            wolf.Go(6, rabbit.Object.Position);
            yield return .5f;
        }
        Check("it bolts from one who runs", rabbit._characterState == AnimalState.Escape);
        Check("and gets far away", Vector3.Distance(at, rabbit.Object.Position) > 15);

        wolf.Go(7, rabbit.Object.Position - wolf.Object.Forward * 80);
        yield return 10;
        Check("it calms down", rabbit._characterState != AnimalState.Escape);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
