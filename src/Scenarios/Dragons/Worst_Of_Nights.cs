/*
 * Loads the hall with effects for 30 rounds of 3 seconds. Steps first waits for three golden
 * dragons and deals each more damage than it has life, then places the pack. Every round strikes
 * at three wolves, refills the tornadoes and the cloud, and sends the wolves running again. The
 * only check comes at the end: each wolf must still be near the middle of the hall.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// The most that a night in the hall can bring: twenty wolves, three tornadoes at once, a cloud, lightning and fire all around. It shows
/// whether the game keeps up.
/// </summary>
public sealed class Worst_Of_Nights(CreatureLibrary creatures) : Scenario_At<Monster_Hall>(creatures)
{
    const int Wolves = 20, Rounds = 30;

    protected override IEnumerator<float> Steps()
    {
        List<GoldenDragon> dragons = [];
        // The list is emptied before each search, so three dragons must be found at once.
        for (; dragons.Count < 3; World.FindAll(dragons))
        {
            dragons.Clear();
            yield return .5f;
        }
        foreach (var dragon in dragons)
            dragon.Object.Send("Damage", dragon.hp + 1);
        var pack = new List<Extra>();
        // Whoever finds no footing is left out, so the pack can be smaller than Wolves; later
        // indices go by pack.Count.
        for (var i = 0; i < Wolves; i++)
            if (World.Land.FindFooting(World.Random.Around(new(0, 0, -30), 22), 6, out var at))
                pack.Add(World.Add_Extra("Wolf", at, i * 70));
        foreach (var wolf in pack)
            wolf.hp = wolf.hp_max = 1e6f;
        World.Watch(pack[0].Object);
        yield return 2;

        var whirls = new List<Tornado_BlackDragon>();
        for (var round = 0; round < Rounds; round++)
        {
            for (var i = 0; i < 3; i++)
            {
                // The strikes move on through the pack: with 20 wolves, round 0 takes 0, 1 and 2,
                // and round 6 takes 18, 19 and 0.
                var at = pack[(round * 3 + i) % pack.Count].Object.Position;
                World.Room.SpawnForRoom(nameof(Lightning_BlackDragon), at + Vector3.UnitY * 60,
                    Angles.FromTo(Vector3.UnitZ, -Vector3.UnitY));
                World.Room.SpawnForRoom(nameof(Damager_Dragon_Guardian), World.Land.Grounded(at + new Vector3(5, 0, i * 4)));
            }
            whirls.Clear();
            World.FindAll(whirls);
            // Spawns one and counts again until there are three, at x = -12, 0 or 12 by the number
            // found. Nothing yields here, so a new tornado must be found at once.
            for (; whirls.Count < 3; World.FindAll(whirls))
            {
                World.Room.SpawnForRoom(nameof(Tornado_BlackDragon), World.Land.Grounded(new(whirls.Count * 12 - 12, 0, -24)),
                    Angles.Turn(round * 50));
                whirls.Clear();
            }
            if (World.Find<Lightning_Cloud>() == null)
                World.Room.SpawnForRoom(nameof(Lightning_Cloud), new Vector3(0, 0, -26));
            foreach (var wolf in pack)
                if (!wolf.Body.Is_Down)
                    wolf.Go(6, World.Random.Around(new(0, 0, -30), 26));
            yield return 3;
        }
        Check("nobody is lost", pack.TrueForAll(static wolf => wolf.Object.Position.Length() < 150));
    }
}
