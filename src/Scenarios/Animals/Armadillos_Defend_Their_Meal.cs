using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A hungry armadillo eats of a dead deer. Bitten there it rolls up. With another at its side it bites back.</summary>
public sealed class Armadillos_Defend_Their_Meal(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var deer = World.Add_Extra("Deer", new(0, 0, 5));
        deer.Object.Send("Damage", 1000f, Receiver.Required);
        var first = Add(new(0, 0, 0));
        var seen = first.Object.Add<Witness>();
        World.Watch(first.Object);
        yield return .1f;
        first.hungry.Level = 0;
        while (first._characterState != AnimalState.Eating && World.Time < 30)
            yield return .2f;
        Check("it finds the deer", first._characterState == AnimalState.Eating);
        yield return 3;

        var wolf = World.Add_Extra("Wolf", first.Object.Position - first.Object.Forward * 2, first.Object.Yaw);
        yield return .5f;
        Bite();
        yield return .6f;
        var health = first.hp;
        Bite();
        yield return .6f;
        Check("alone it rolls up, and cannot be hurt", first._characterState == AnimalState.Guarding && first.hp == health);

        wolf.Object.Position = new(60, 0, 0);
        first.hungry.Level = 0;
        while (first._characterState != AnimalState.Eating && World.Time < 90)
            yield return .2f;
        Add(first.Object.Position + new Vector3(4, 0, 0));
        wolf.Object.Position = first.Object.Position - first.Object.Forward * 2;
        yield return .5f;
        Bite();
        for (var patience = World.Time + 8; wolf.hp == wolf.hp_max && World.Time < patience;)
            yield return .2f;
        Check("two of them stand up to him", wolf.hp < wolf.hp_max);
        Check(seen.Fault ?? "", seen.Fault == null);

        Armadillo Add(Vector3 at) => World.Room.SpawnForRoom("Armadillo", World.Land.Grounded(at))!.Need<Armadillo>();

        void Bite() => Damage_Controller.Send_doHitReaction(0, first.Object, new(20, wolf.Object.Forward, 10), wolf.Object.Need<NetView>()
            .Id);
    }
}
