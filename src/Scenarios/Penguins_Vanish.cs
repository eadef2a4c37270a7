using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A wolf comes to a colony on the ice. One after the other they slide into their hole, and he stands before it alone, until he goes.</summary>
public sealed class Penguins_Vanish(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override void Set_Stage() => Ice_Field.Lay_Out(World);

    protected override IEnumerator<float> Steps()
    {
        var colony = new List<Penguin>();
        for (var i = 0; i < 7; i++)
            colony.Add(World.Room.SpawnForRoom("AdeliePenguin", World.Land.Grounded(new(i % 3 * 1.8f - 4, 0, 20 + i)), Angles.Turn(i * 50))!.Need<Penguin>());
        var wolf = World.Add_Extra("Wolf", new(4, 0, 52), 180);
        var hole = World.Find_Tagged("Water_Hole")!;
        Onlooker.Stand(World, new(4.5f, 0, -8), hole);
        yield return 4;

        // He goes from one to the next, and comes too late each time.
        for (var patience = World.Time + 60; World.Time < patience && !(colony.TrueForAll(Is_Below) && Vector3.Distance(wolf.Object.Position, hole.Position) < 9);)
        {
            wolf.Go(2.5f, colony.Find(static one => !Is_Below(one))?.Object.Position ?? new(0, 0, 6));
            yield return .2f;
        }
        Check("all of them are below the ice", colony.TrueForAll(Is_Below));
        wolf.Go(0);
        yield return 9;
        Check("where they stay while he waits", colony.TrueForAll(Is_Below));

        wolf.Go(6, new(0, 0, 60));
        for (var patience = World.Time + 60; !colony.TrueForAll(Walks) && World.Time < patience;)
            yield return .2f;
        Check("they come back when he has gone", colony.TrueForAll(Walks));

        static bool Is_Below(Penguin one) => one._characterState == AnimalState.Swimming;

        bool Walks(Penguin one) =>
            one._characterState is AnimalState.Idle or AnimalState.Walking && one.Object.Position.Y > World.Land.Height(one.Object.Position) - .1f;
    }
}
