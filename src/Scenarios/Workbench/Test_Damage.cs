/*
 * Sends a hit to the target's damage handling for each press of the space bar. The bench taps once
 * and checks that exactly the set damage is gone from the deer's health and that no one is listed
 * as having caused it.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Strikes its target by the space bar. Nobody is blamed for it.</summary>
public sealed class Test_Damage : Component
{
    public SceneObject? target;
    public float force = 30, damage;

    protected override void Step(float dt)
    {
        // The pattern fails for null as well as for an object that is gone, so the key then does
        // nothing.
        if (target is { IsGone: false } && World.Input.Pressed(Key.Space))
            Damage_Controller.Send_doHitReaction(0, target, new(force, Vector3.UnitZ, damage));
    }
}

public sealed class Test_Damage_Bench(CreatureLibrary creatures)
    : Bench<Test_Damage>(creatures, "The space bar strikes the deer. After some blows it is dead.")
{
    protected override IEnumerator<float> Steps()
    {
        var deer = World.Add_Extra("Deer", default, yaw: 90);
        World.Watch(deer.Object);
        var blow = World.Make("Blow").Add<Test_Damage>();
        (blow.target, blow.damage) = (deer.Object, 20);
        yield return 1;
        World.Input.Tap(Key.Space);
        yield return 1;
        Check("it is hurt", deer.hp == deer.hp_max - 20);
        // The 0 that Step passes as first argument must leave no entry here.
        Check("by nobody", deer.Get<Damage_Controller>()!.Damagers.Count == 0);
    }
}
