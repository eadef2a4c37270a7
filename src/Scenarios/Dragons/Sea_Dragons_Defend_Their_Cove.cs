/*
 * Tests two habits of a grown sea dragon in turn: seizing an intruder, and running to where a
 * young one has died. Steps ends the first act by killing the wolf and waits for the dragon to
 * calm down, so that the hold does not carry over into the second. The same witness watches the
 * dragon through both.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// A wolf comes into the cove of the sea dragons. A grown one bites him and carries him about. Then a young one dies, and a grown one runs
/// there to see.
/// </summary>
public sealed class Sea_Dragons_Defend_Their_Cove(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var dragon = World.Room.SpawnForRoom("OceanDragon")!.Need<OceanDragon>();
        var (jaws, seen) = (dragon.Object.Need<Captured>(), dragon.Object.Add<Witness>());
        World.Watch(dragon.Object);
        yield return 1;
        var wolf = World.Add_Extra("Wolf", new(0, 0, 14), yaw: 180);
        wolf.hp = wolf.hp_max = 5000;
        for (var second = 0f; second < 60 && jaws.Held == null; second += .1f)
            yield return .1f;
        Check("it has him in its jaws", jaws.Held == wolf.Object && wolf.hp < wolf.hp_max);
        yield return 1.5f;
        // The hold must outlive the attack state, or it would be no more than part of the bite.
        Check("and keeps him when it has bitten", jaws.Held == wolf.Object && dragon._characterState != AnimalState.Attack);
        // Deals exactly the health he has left, whatever the bite has taken.
        wolf.Object.Send("Damage", wolf.hp);
        for (var second = 0f; second < 30 && dragon._characterState is not (AnimalState.Idle or AnimalState.Walking); second += .1f)
            yield return .1f;

        // Placed 40 from where the dragon is now, since it may have carried the wolf about; it
        // must run at least 34 to pass.
        var young = World.Room.SpawnForRoom("OceanDragon_Baby", dragon.Object.Position + new Vector3(0, 0, 40))!.Need<OceanDragon>();
        yield return .1f;
        // Kept before the death, so the goal does not depend on the dead one's object.
        var place = young.Object.Position;
        young.Object.Send("Damage", young.hp);
        for (var second = 0f; second < 15 && Vector3.Distance(dragon.Object.Position, place) > 6; second += .1f)
            yield return .1f;
        Check("a grown one comes to see who has killed its young", Vector3.Distance(dragon.Object.Position, place) <= 6);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
