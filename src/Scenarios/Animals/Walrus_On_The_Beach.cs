using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// A walrus heaves itself at a wolf who has come too near, and throws him over. When it is nearly dead it flees out to sea, and is gone.
/// </summary>
public sealed class Walrus_On_The_Beach(CreatureLibrary creatures) : Scenario_In<Valley>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        // On the shore of the lake, with its deep water for a sea.
        var shore = World.Land.Grounded(new(22, 0, -60));
        while (World.Land.WaterDepth(shore.X, shore.Z) < .1f)
            shore = World.Land.Grounded(shore + new Vector3(0, 0, .5f));
        var sea = World.Make("Sea");
        (sea.Tag, sea.Position) = ("Sea", World.Land.OnSurface(shore + new Vector3(0, 0, 20)));
        var walrus = World.Room.SpawnForRoom("Walrus", World.Land.Grounded(shore - new Vector3(0, 0, 5)), Angles.Turn(180))!.Need<Walrus>();
        var seen = walrus.Object.Add<Witness>();
        World.Watch(walrus.Object);
        yield return 2;

        var wolf = World.Add_Extra("Wolf", walrus.Object.Position - new Vector3(0, 0, 22));
        for (var patience = World.Time + 30; wolf.hp == wolf.hp_max && World.Time < patience;)
        {
            wolf.Go(3, walrus.Object.Position);
            yield return .2f;
        }
        Check("it strikes the wolf down", wolf.hp < wolf.hp_max && wolf.Body.Is_Down);
        Check("after a threat", seen.Has_Seen(AnimalState.Attack_Idle));

        walrus.Object.Send("Damager", wolf.Object.Need<NetView>().Id, Receiver.Required);
        walrus.Object.Send("Damage", walrus.hp - 50, Receiver.Required);
        for (var patience = World.Time + 40; !walrus.Object.IsGone && World.Time < patience;)
            yield return .2f;
        Check("nearly dead, it swims away for good", walrus.Object.IsGone);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
