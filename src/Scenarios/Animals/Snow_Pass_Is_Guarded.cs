using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// Three devil wolves guard a pass of the snow wolves. They let one of those by, but tear down a mountain wolf and go back. Whom they
/// side with comes from the name of the place.
/// </summary>
public sealed class Snow_Pass_Is_Guarded(CreatureLibrary creatures) : Scenario(creatures), IPlace
{
    public Territory Territory { get; } = new(nameof(Snow_Pass_Is_Guarded), default) { Home_Of = Wolf_Type.Snow_Wolf };

    protected override IEnumerator<float> Steps()
    {
        var guards = new[] { new Vector3(-4, 0, 0), new(0, 0, 4), new(4, 0, 0) }
            .Select(at => World.Room.SpawnForRoom("DevilWolf", at, Angles.Turn(180))!.Need<DevilWolf>()).ToArray();
        var seen = guards.Select(static one => one.Object.Add<Witness>()).ToArray();
        World.Watch(guards[1].Object);
        var friend = World.Add_Extra("Wolf", new(-2, 0, -12));
        friend.Data.wolf = Wolf_Type.Snow_Wolf;
        yield return 4;
        Check("they spare a snow wolf", !seen.Any(static one => one.Has_Seen(AnimalState.Attack_Idle, AnimalState.Attack_Search)));

        var enemy = World.Add_Extra("Wolf", new(2, 0, -20));
        enemy.Data.wolf = Wolf_Type.Mountain_Wolf;
        yield return 1;
        Check("all roar or charge at a mountain wolf",
            seen.All(static one => one.Has_Seen(AnimalState.Attack_Idle, AnimalState.Attack_Search)));
        for (var second = 0; second < 60 && enemy.hp > 0; second++)
            yield return 1;
        Check("they kill him", enemy.hp <= 0);
        Check("and hurt nobody else", friend.hp == friend.hp_max && guards.All(static one => one.hp == one.hp_max));

        guards[0].Object.Position += new Vector3(0, 0, -40);
        yield return 25;
        Check("who strayed comes back", Vector3.Distance(guards[0].Object.Position, guards[0].init_position) < 30);
        foreach (var one in seen[1..])
            Check(one.Fault ?? "", one.Fault == null);
    }
}
