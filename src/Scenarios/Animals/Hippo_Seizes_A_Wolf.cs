using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A wolf stays too long before a yawning hippopotamus: it throws him over, shakes him in its jaws and flings him away.</summary>
public sealed class Hippo_Seizes_A_Wolf(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var hippo = World.Room.SpawnForRoom("Hippopotamus", default, Angles.Turn(100))!.Need<Hippopotamus>();
        var (jaws, seen) = (hippo.Object.Need<Captured>(), hippo.Object.Add<Witness>());
        var wolf = World.Add_Extra("Wolf", Vector3.Transform(new(0, 0, 13), Angles.Turn(100)), yaw: -80);
        wolf.hp = wolf.hp_max = 250;
        World.Watch(hippo.Object);
        for (var second = 0f; second < 30 && jaws.Held == null; second += .1f)
            yield return .1f;
        Check("it yawns before it runs", seen.Has_Seen(AnimalState.Attack_Idle) && seen.Has_Seen(AnimalState.Attack_Search));
        Check("it seizes him", jaws.Held == wolf.Object);
        yield return .5f;
        var mouth = hippo.Object.Position + hippo.Object.Forward * 1.8f + Vector3.UnitY;
        Check("he hangs from its mouth", Vector3.Distance(wolf.Data.Place, mouth) < 1);
        yield return 1.5f;
        Check("it flings him away", jaws.Held == null && wolf.hp < 200);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
