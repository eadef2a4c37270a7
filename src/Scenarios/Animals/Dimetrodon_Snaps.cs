using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A wolf passes a dimetrodon in the sun. It is quicker than it looks, shakes him between its teeth and drops him.</summary>
public sealed class Dimetrodon_Snaps(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var dimetrodon = World.Room.SpawnForRoom("Dimetrodon", default, Angles.Turn(80))!.Need<Dimetrodon>();
        var (jaws, seen) = (dimetrodon.Object.Need<Captured>(), dimetrodon.Object.Add<Witness>());
        World.Watch(dimetrodon.Object);
        var wolf = World.Add_Extra("Wolf", new(14, 0, 8), yaw: 190);
        wolf.hp = wolf.hp_max = 250;
        for (var second = 0f; second < 20 && jaws.Held == null; second += .1f)
        {
            wolf.Go(1.5f, new(12, 0, -20));
            yield return .1f;
        }
        Check("it runs at him and has him", seen.Has_Seen(AnimalState.Attack_Search) && jaws.Held == wolf.Object);
        yield return 1;
        var mouth = dimetrodon.Object.ToWorld(new(0, .5f, 1.5f));
        Check("he hangs from its mouth", Vector3.Distance(wolf.Data.Place, mouth) < 1.2f);
        for (var second = 0f; second < 3 && jaws.Held != null; second += .1f)
            yield return .1f;
        Check("it drops him, hurt", jaws.Held == null && wolf.hp < wolf.hp_max);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
