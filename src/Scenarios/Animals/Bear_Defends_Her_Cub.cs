using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A polar bear runs from a wolf with her cub behind her. He bites it, and she turns round.</summary>
public sealed class Bear_Defends_Her_Cub(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var mother = World.Room.SpawnForRoom("Polar_Bear_Female")!.Need<PolarBear>();
        yield return 1;
        var cub = mother;
        foreach (var one in GameManager.In(World).predators)
            if (one != mother.Object)
                cub = one.Need<PolarBear>();
        var seen = cub.Object.Add<Witness>();
        World.Watch(cub.Object);

        var wolf = World.Add_Extra("Wolf", new(0, 0, 20), yaw: 180);
        wolf.hp = wolf.hp_max = 250;
        wolf.Go(2, default);
        while (mother._characterState != AnimalState.Escape && World.Time < 10)
            yield return .1f;
        Check("she runs from him", mother._characterState == AnimalState.Escape);
        for (var second = 0f; second < 20 && Vector3.Distance(wolf.Object.Position, cub.Object.Position) > 1.8f; second += .1f)
        {
            wolf.Go(9, cub.Object.Position);
            yield return .1f;
        }
        Damage_Controller.Send_doHitReaction(1, cub.Object, new(5, wolf.Object.Forward, 10), wolf.Object.Need<NetView>().Id);
        wolf.Go(0);
        yield return .2f;
        Check("the cub runs to her", cub._characterState == AnimalState.Mom_Search);
        Check("she comes at him", mother._characterState is AnimalState.Attack_Search or AnimalState.Attack);
        for (var second = 0; second < 15 && wolf.hp == wolf.hp_max; second++)
            yield return 1;
        Check("and strikes him", wolf.hp < wolf.hp_max);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
