using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A wolf comes to the penguins of the cliff. They run for the edge, leap, and are gone in the surf.</summary>
public sealed class Penguins_Leap_Into_The_Surf(CreatureLibrary creatures) : Scenario_At<Grassland_Wild>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        while (GameManager.In(World).player == null)
            yield return 0;
        var home = World.Marked("Penguin Init Position")[0];
        var colony = new List<Penguin>();
        for (var i = 0; i < 5; i++)
            colony.Add(World.Room.SpawnForRoom("AfricanPenguin", World.Land.Grounded(home + new Vector3(i % 2 * 2, 0, i * 1.5f)),
                Angles.Turn(90))!.Need<Penguin>());
        World.Watch(colony[0].Object);
        var wolf = World.Add_Extra("Wolf", World.Land.Grounded(home + new Vector3(24, 0, 4)), -90);
        for (var patience = World.Time + 90; !colony.TrueForAll(static one => one.Object.IsGone) && World.Time < patience;)
        {
            wolf.Go(2, home);
            yield return .2f;
        }
        Check("all of them have escaped", colony.TrueForAll(static one => one.Object.IsGone));
    }
}
