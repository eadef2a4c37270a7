/*
 * Runs a timed check of flight and of a tornado. Set_Stage lays the ground and puts a target on
 * each point of round; Steps then spawns the creatures, hands the tornado its guardian and samples
 * dragon and stranger every tenth of a second for 30 seconds. The checks judge these samples, and
 * a last one waits for the tornado's end.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// What a place can have above its ground without a hunt: a golden dragon that only flies, and a guardian's tornado on its round. It throws
/// a stranger into the air, and passes over a wolf of the guardian's own.
/// </summary>
public sealed class Sky_Of_A_Place(CreatureLibrary creatures) : Scenario(creatures)
{
    static readonly Vector3[] round = [new(0, 0, 8), new(22, 0, 14), new(8, 0, 34), new(-18, 0, 20)];

    protected override void Set_Stage()
    {
        Flying_Ground.Lay_Out(World);
        World.Sky!.Sight = 420;
        foreach (var at in round)
        {
            var target = World.Make("Target");
            (target.Tag, target.Position) = ("Tonado_Target", World.Land.Grounded(at));
        }
    }

    protected override IEnumerator<float> Steps()
    {
        var golden = World.Spawn(nameof(Golden_Dragon_Decoration), new(20, 24, 50))!;
        Onlooker.Stand(World, new(0, 0, -22), golden);
        var guardian = World.Room.SpawnForRoom("MountainDragon", World.Land.Grounded(new(-90, 0, -60)))!;
        // Both stand beside the first target, 2 m apart, so that species is what tells them apart
        // when the tornado comes.
        var (friend, stranger) = (Add(Wolf_Type.Mountain_Wolf, -1), Add(Wolf_Type.Wild_Wolf, 1));
        var tornado = World.Room.SpawnForRoom(nameof(Tornado), World.Land.Grounded(new(-12, 0, 0)))!;
        tornado.Send("Set_Mom", guardian.Need<NetView>().Id);

        var (last, highest, way) = (golden.Position, 0f, 0f);
        for (var second = 0f; second < 30; second += .1f)
        {
            yield return .1f;
            // Sums short steps, since a dragon that circles may end near its start: 250 to 350 m
            // in 30 s means about 8 to 12 m/s. The stranger's height counts from the ground below
            // him, so a hill adds nothing.
            way += Vector3.Distance(last, golden.Position);
            (last, highest) = (golden.Position, MathF.Max(highest, stranger.Data.Place.Y - World.Land.Height(stranger.Data.Place)));
        }
        Check($"the golden dragon flies on, and not {way} m", way is > 250 and < 350);
        Check($"the tornado throws the stranger up, and not {highest} m with {stranger.hp} left", stranger.hp <= 0 && highest > 1);
        Check("it spares the guardian's own", friend.hp == friend.hp_max);
        yield return 40;
        Check("it is over", tornado.IsGone);
    }

    Extra Add(Wolf_Type species, float aside)
    {
        var wolf = World.Add_Extra("Wolf", World.Land.Grounded(round[0] + new Vector3(aside, 0, 0)));
        wolf.Data.wolf = species;
        return wolf;
    }
}
