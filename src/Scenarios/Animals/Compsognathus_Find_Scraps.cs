using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// Small dinosaurs smell a dead buffalo. At their meal they do not notice a wolf, until he bites one of them; but it comes back.
/// </summary>
public sealed class Compsognathus_Find_Scraps(CreatureLibrary creatures) : Scenario(creatures)
{
    const float Enough_For_All = 1000;

    readonly List<Compsognathus> flock = [];

    protected override IEnumerator<float> Steps()
    {
        var buffalo = World.Room.SpawnForRoom("Buffalo")!;
        World.Watch(buffalo);
        yield return .2f;
        buffalo.Need<Animal_Data>().weight_experience = Enough_For_All;
        buffalo.Send("Damage", 1000f, Receiver.Required);
        yield return 2;
        for (var i = 0; i < 5; i++)
            flock.Add(World.Room.SpawnForRoom("Compsognathus", new(12 + i % 2 * 2, 0, i * 3 - 6))!.Need<Compsognathus>());
        var seen = flock.ConvertAll(static one => one.Object.Add<Witness>());
        yield return .1f;
        foreach (var wait in Until_All_Eat())
            yield return wait;
        Check("all eat", Do_All_Eat());

        var wolf = World.Add_Extra("Wolf", new(-7, 0, 0), 90);
        for (var second = 0f; second < 2; second += .2f)
        {
            Starve();
            yield return .2f;
        }
        Check("nobody minds a wolf who only looks on", Do_All_Eat());
        Damage_Controller.Send_doHitReaction(0, flock[0].Object, new(1, wolf.Object.Forward, 10), wolf.Object.Need<NetView>().Id);
        for (var patience = World.Time + 5; !seen[0].Has_Seen(AnimalState.Escape) && World.Time < patience;)
            yield return .2f;
        Check("bitten, one runs", seen[0].Has_Seen(AnimalState.Escape) && flock[0].hp < flock[0].hp_max);

        wolf.Object.Remove();
        foreach (var wait in Until_All_Eat())
            yield return wait;
        Check("it comes back to its food", Do_All_Eat());
        foreach (var one in seen)
            Check(one.Fault ?? "", one.Fault == null);
    }

    bool Do_All_Eat() => flock.TrueForAll(static one => one._characterState == AnimalState.Eating);

    /// <summary>Nobody leaves because he is full.</summary>
    void Starve() => flock.ForEach(static one => one.hungry.Level = 0);

    IEnumerable<float> Until_All_Eat()
    {
        for (var patience = World.Time + 40; !Do_All_Eat() && World.Time < patience;)
        {
            Starve();
            yield return .2f;
        }
    }
}
