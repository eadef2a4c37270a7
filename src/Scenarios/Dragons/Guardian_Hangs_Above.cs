using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// Somebody gets below the belly of a guardian. It rises, and poison drips from it until the ground below is full of it. Then another one
/// does the same with cold air, and beats its wings faster and faster.
/// </summary>
public sealed class Guardian_Hangs_Above(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        Onlooker.Stand(World, new(-12, 0, -7), World.Make("Middle"));
        foreach (var kind in new[] { "MountainDragon", "SnowDragon" })
        {
            var dragon = World.Room.SpawnForRoom(kind, default, Angles.Turn(180))!.Need<Guardian_Dragon>();
            yield return 1;
            var (wolf, flight, highest) = (World.Add_Extra("Wolf", new(0, 0, -2)), dragon.Object.Need<Flight>(), 0f);
            for (var second = 0f; second < 40 && (wolf.hp > 0 || flight.Aloft); second += .1f)
            {
                // He thinks himself safe below it.
                if (wolf.hp > 0 && flight.Aloft)
                    wolf.Object.Position = World.Land.Grounded(dragon.Object.Position);
                highest = MathF.Max(highest, dragon.Object.Position.Y);
                yield return .1f;
            }
            Check($"{kind} rises to {highest} m", highest > 4);
            Check("nobody survives below it", wolf.hp <= 0);
            yield return 3;
            Check("it stands again", dragon._characterState is AnimalState.Idle or AnimalState.Walking or AnimalState.Scream);
            dragon.Object.Remove();
            wolf.Object.Remove();
            yield return 1;
        }
    }
}
