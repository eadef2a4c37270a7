using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A hungry fox runs down a rabbit. It has hardly begun to eat when a wolf comes, and it leaves him all.</summary>
public sealed class Fox_Hunts_A_Rabbit(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var fox = World.Room.SpawnForRoom("RedFox")!.Need<RedFox>();
        var rabbit = World.Room.SpawnForRoom("Rabbit", new(4, 0, 20))!.Need<Rabbit>();
        var seen = fox.Object.Add<Witness>();
        World.Watch(fox.Object);
        yield return .1f;
        fox.hungry.Level = 30;
        while (fox._characterState != AnimalState.Eating && World.Time < 60)
            yield return .5f;
        Check("it catches the rabbit and eats it",
            fox._characterState == AnimalState.Eating && rabbit._characterState == AnimalState.Death);
        yield return 1.2f;

        var wolf = World.Add_Extra("Wolf", fox.Object.Position - fox.Object.Forward * 14, fox.Object.Yaw);
        wolf.Go(3, fox.Object.Position);
        yield return 4;
        Check("it runs from a wolf", fox._characterState == AnimalState.Escape);
        Check("and leaves him the rabbit", Vector3.Distance(fox.Object.Position, rabbit.Object.Position) > 10);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
