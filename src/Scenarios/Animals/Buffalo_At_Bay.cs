using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A buffalo goes to the lake to drink. Then a wolf keeps after it until it turns at bay, with horns and hooves.</summary>
public sealed class Buffalo_At_Bay(CreatureLibrary creatures) : Scenario_In<Valley>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var shore = World.Land.Grounded(new(22, 0, -60));
        while (World.Land.WaterDepth(shore.X, shore.Z) < .1f)
            shore = World.Land.Grounded(shore + new Vector3(0, 0, .5f));
        var zone = World.Make("ThirstZone");
        (zone.Tag, zone.Position) = ("ThirstZone", shore);
        GameManager.In(World).thirstZones.Add(zone);

        var buffalo = World.Room.SpawnForRoom("Buffalo", World.Land.Grounded(shore - new Vector3(6, 0, 10)))!.Add<Witness>();
        World.Watch(buffalo.Object);
        yield return 1;
        var animal = buffalo.Get<Animal>()!;
        animal.thirst.Level = 0;
        while (animal._characterState != AnimalState.Thirst && !buffalo.Has_Seen(AnimalState.Eating))
            yield return 1;
        yield return 18;
        Check("it has drunk its fill", animal.thirst.Level > 90);

        var wolf = World.Add_Extra("Wolf", buffalo.Object.Position - new Vector3(0, 0, 25));
        for (var second = 0; second < 25 && wolf.hp > 0; second++)
        {
            wolf.Go(5, buffalo.Object.Position - Vector3.Normalize(buffalo.Object.Position - wolf.Object.Position) * 1.6f);
            yield return 1;
        }
        Check("it turns at bay", buffalo.Has_Seen(AnimalState.Attack_Idle) && buffalo.Has_Seen(AnimalState.Attack));
        Check("the wolf pays for it", wolf.hp < wolf.hp_max / 2);
        Check(buffalo.Fault ?? "", buffalo.Fault == null);
    }
}
