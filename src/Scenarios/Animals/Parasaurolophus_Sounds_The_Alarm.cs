using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Three wolves come for two parasaurolophus. Both run, the wounded one too, until all three hang on it.</summary>
public sealed class Parasaurolophus_Sounds_The_Alarm(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var one = World.Room.SpawnForRoom("Parasaurolophus")!.Need<Parasaurolophus>();
        var other = World.Room.SpawnForRoom("Parasaurolophus", new(9, 0, 5))!.Need<Parasaurolophus>();
        var (seen, also_seen) = (one.Object.Add<Witness>(), other.Object.Add<Witness>());
        World.Watch(one.Object);
        yield return 2;

        one.hp = one.hp_max / 4;
        var fastest = 0f;
        Extra[] wolves = [.. new[] { -3, 0, 3 }.Select(x => World.Add_Extra("Wolf", new(x, 0, 18), yaw: 180))];
        for (var second = 0f; second < 8; second += .2f)
        {
            foreach (var wolf in wolves)
                wolf.Go(5, one.Object.Position);
            fastest = MathF.Max(fastest, one.Object.Need<NavAgent>().Velocity.Length());
            yield return .2f;
        }
        Check("both run", seen.Has_Seen(AnimalState.Escape) && also_seen.Has_Seen(AnimalState.Escape));
        Check("wounds do not make it slow", fastest > 5.5f);

        var (body, legs) = (one.Object.Need<Ragdoll>(), one.Object.Need<ActiveRagdoll>());
        foreach (var wolf in wolves)
        {
            Check("two are not enough", !body.Is_Down);
            wolf.Object.Position = one.Object.ToWorld(new(wolf == wolves[0] ? -1.2f : 1.2f, 0, wolf == wolves[1] ? 1 : -1));
            wolf.Object.Need<HangOn>().Take(legs.NearestBone(wolf.Object.Position));
            yield return 1;
        }
        yield return 1;
        Check("three bring it down", body.Is_Down);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
