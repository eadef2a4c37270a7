using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A triceratops lets a wolf look at it from afar. Then he bites it, and it comes for him wherever he runs.</summary>
public sealed class Triceratops_Stands_Its_Ground(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var triceratops = World.Room.SpawnForRoom("Triceratops")!.Need<Triceratops>();
        var seen = triceratops.Object.Add<Witness>();
        var wolf = World.Add_Extra("Wolf", new(0, 0, 14), yaw: 180);
        wolf.hp = wolf.hp_max = 500;
        World.Watch(triceratops.Object);
        yield return 7;
        Check("it watches him", triceratops._characterState == AnimalState.Attack_Idle);
        Check("and lets him be", !seen.Has_Seen(AnimalState.Attack_Running) && wolf.hp == wolf.hp_max);

        Damage_Controller.Send_doHitReaction(0, triceratops.Object, new(20, wolf.Object.Forward, 10), wolf.Object.Need<NetView>().Id);
        for (var second = 0f; second < 10 && wolf.hp == wolf.hp_max; second += .1f)
            yield return .1f;
        Check("hurt, it runs him down", seen.Has_Seen(AnimalState.Attack_Running) && wolf.hp < wolf.hp_max);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
