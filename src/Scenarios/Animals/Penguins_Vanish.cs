using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// A wolf comes to a colony on the ice. One after the other they slide into their hole, and he stands before it alone, until he goes.
/// </summary>
public sealed class Penguins_Vanish(CreatureLibrary creatures) : Scenario_At<Grassland_Snow>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        while (GameManager.In(World).player == null)
            yield return 0;
        var hole = World.Land.Place("Water hole").At;
        var colony = new List<Penguin>();
        for (var i = 0; i < 7; i++)
            colony.Add(World.Room.SpawnForRoom(
                "AdeliePenguin", Beside_The_Hole(i % 3 * 1.8f - 4, 22 + i), Angles.Turn(i * 50))!.Need<Penguin>());
        var wolf = World.Add_Extra("Wolf", Beside_The_Hole(4, 52), 180);
        World.Watch(colony[2].Object);
        yield return 4;

        // He goes from one to the next, and comes too late each time.
        for (var patience = World.Time + 60; World.Time < patience
            && !(colony.TrueForAll(Is_Below) && Vector3.Distance(wolf.Object.Position, hole) < 14);)
        {
            wolf.Go(2.5f, colony.Find(static one => !Is_Below(one))?.Object.Position ?? Beside_The_Hole(0, 10));
            yield return .2f;
        }
        Check("all of them are below the ice", colony.TrueForAll(Is_Below));
        wolf.Go(0);
        yield return 9;
        Check("where they stay while he waits", colony.TrueForAll(Is_Below));

        wolf.Go(6, Beside_The_Hole(0, 70));
        for (var patience = World.Time + 60; !colony.TrueForAll(Walks) && World.Time < patience;)
            yield return .2f;
        Check("they come back when he has gone", colony.TrueForAll(Walks));

        Vector3 Beside_The_Hole(float x, float z) => World.Land.Grounded(hole + new Vector3(x, 0, z));

        static bool Is_Below(Penguin one) => one._characterState == AnimalState.Swimming;

        bool Walks(Penguin one) =>
            one._characterState is AnimalState.Idle or AnimalState.Walking
                && one.Object.Position.Y > World.Land.Height(one.Object.Position) - .1f;
    }
}
