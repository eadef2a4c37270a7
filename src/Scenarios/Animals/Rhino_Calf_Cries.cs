using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A wolf bites a rhino calf behind its mother's back. It runs to her, and she runs him down.</summary>
public sealed class Rhino_Calf_Cries(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var mother = World.Room.SpawnForRoom("Rhinoceros")!.Need<Rhino>();
        var calf = World.Room.SpawnForRoom("Rhino_Baby", new(-1, 0, -8))!.Need<Rhino_Baby>();
        calf.Object.Send("Set_Mom", mother.Object.Need<NetView>().Id, Receiver.Required);
        var seen = mother.Object.Add<Witness>();
        World.Watch(calf.Object);
        yield return .5f;

        var wolf = World.Add_Extra("Wolf", calf.Object.Position - new Vector3(0, 0, 12));
        while (Vector3.Distance(wolf.Object.Position, calf.Object.Position) > 1.6f && World.Time < 10)
        {
            wolf.Go(5, calf.Object.Position);
            yield return .1f;
        }
        Damage_Controller.Send_doHitReaction(1, calf.Object, new(20, wolf.Object.Forward, 10), wolf.Object.Need<NetView>().Id);
        yield return .1f;
        Check("it runs to its mother", calf._characterState == AnimalState.Mom_Search);
        Check("she comes at once", mother._characterState == AnimalState.Attack_Running);
        wolf.Go(0);
        for (var second = 0; second < 8 && wolf.hp == wolf.hp_max; second++)
            yield return 1;
        Check("and runs him down", wolf.hp < wolf.hp_max);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
