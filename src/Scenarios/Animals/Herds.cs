using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A herd in the valley drifts and grazes. A wolf runs into it, it flees, and calms down when the wolf has gone.</summary>
public abstract class Herd(CreatureLibrary creatures) : Scenario_In<Valley>(creatures)
{
    protected static readonly Vector3 Meadow = new(4, 0, -52);

    protected List<Witness> Members { get; } = [];

    /// <summary>Of which templates it is.</summary>
    protected abstract string[] Templates { get; }

    protected override void Set_Stage()
    {
        base.Set_Stage();
        Members.Clear();
        foreach (var template in Templates)
        {
            World.Land.FindFooting(World.Random.Around(Meadow, 12), 10, out var at);
            Members.Add(World.Room.SpawnForRoom(template, at, Angles.Turn(World.Random.Real(-180, 180)))!.Add<Witness>());
        }
        World.Watch(Members[0].Object);
    }

    protected override IEnumerator<float> Steps()
    {
        yield return 60;
        Check_All("they walk and graze or rest", AnimalState.Walking);

        Forget();
        var wolf = World.Add_Extra("Wolf", Meadow + new Vector3(-40, 0, -10), 75);
        for (var chase = 0; chase < 2 * Members.Count && wolf.hp > 0; chase++)
        {
            wolf.Go(7, Members[chase % Members.Count].Object.Position);
            yield return 1.5f;
        }
        Check("most of them flee", Members.Count(static one => one.Has_Seen(AnimalState.Escape)) > Members.Count / 2);

        wolf.Object.Remove();
        yield return 12;
        Check("they calm down", Members.All(static one => one.Get<Animal>()!._characterState
            is not (AnimalState.Escape or AnimalState.Attack_Idle or AnimalState.Attack_Search or AnimalState.Help)));
        foreach (var one in Members)
            Check(one.Fault ?? "", one.Fault == null);
    }

    protected void Forget() => Members.ForEach(static one => one.Forget());

    protected void Check_All(string what, AnimalState seen) => Check(what, Members.All(one => one.Has_Seen(seen)));
}

public sealed class Buffalo_Herd(CreatureLibrary creatures) : Herd(creatures)
{
    protected override string[] Templates => [.. Enumerable.Repeat("Buffalo", 7)];
}

public sealed class Gazelle_Herd(CreatureLibrary creatures) : Herd(creatures)
{
    protected override string[] Templates => [.. Enumerable.Repeat("Gazelle", 8)];
}

public sealed class Deer_Herd(CreatureLibrary creatures) : Herd(creatures)
{
    protected override string[] Templates => ["Deer", "Deer", "DoeDeer", "DoeDeer", "DoeDeer", "DoeDeer"];
}
