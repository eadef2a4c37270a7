using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// Rings on the black water tell who looks that something lies there. A wolf wades in all the same, and a crocodile has him.
/// </summary>
public sealed class Crocodile_At_The_Ford(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override void Set_Stage()
    {
        var land = new LandMaker(120, 120, new Swamp().Colours, seed: 4);
        land.Rolling(height: .3f, length: 14);
        land.Cut(new((-60, 0), (0, 0), (60, 0)), width: 12, floor: -1.7f, edge: 5);
        land.Flood(-.3f);
        land.Grow(Plants.Reeds, 900, land.Patches(8, .4f));
        land.Grow(Plants.Grass, 3000, land.Everywhere);
        World.Land = land.Make();
        World.Make("Water").Add<Water_Splash_Manager>();
    }

    protected override IEnumerator<float> Steps()
    {
        var crocodile = World.Room.SpawnForRoom("Crocodile_Forest", new(0, 0, 0), Angles.Turn(70))!.Need<Crocodile>();
        var (jaws, seen) = (crocodile.Object.Need<Captured>(), crocodile.Object.Add<Witness>());
        World.Watch(crocodile.Object);
        yield return 3;
        Check("no more than its back is above the water",
            World.Land.OnSurface(crocodile.Object.Position).Y - crocodile.Object.Position.Y is > .35f and < .6f);
        Check("rings show where it lies", World.Objects.Any(static one => one.Name.StartsWith("Effect_Ripple")));

        var wolf = World.Add_Extra("Wolf", new(6, 0, 16), yaw: 190);
        wolf.hp = wolf.hp_max = 250;
        for (var second = 0f; second < 25 && jaws.Held == null; second += .1f)
        {
            wolf.Go(Vector3.Distance(wolf.Object.Position, crocodile.Object.Position) > 5 ? 1.5f : 0, new(2, 0, 3));
            yield return .1f;
        }
        Check("it has him", jaws.Held == wolf.Object && wolf.hp < wolf.hp_max);
        for (var second = 0f; second < 4 && jaws.Held != null; second += .1f)
            yield return .1f;
        Check("and lets go of him", jaws.Held == null);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
