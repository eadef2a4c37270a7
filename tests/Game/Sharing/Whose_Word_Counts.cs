/*
 * Checks whose messages a view heeds and what one player can spawn into another's world. Each test
 * joins its players to one relay in a fixed order and lets time run before it looks, since what
 * one world makes reaches the others only through ticks. The first to join is the one who spawns
 * for the room.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>Who is heard where, seen from the client that owns the object.</summary>
public sealed class Whose_Word_Counts : IDisposable
{
    readonly Worlds worlds = new(Cast.Whole_Game());

    public void Dispose() => worlds.Dispose();

    [Fact]
    public void Each_mark_opens_a_call_to_those_whom_it_names()
    {
        World[] players = [worlds.Join("Ash"), worlds.Join("Near"), worlds.Join("Far")];
        var (ash, deer) = (players[0], players[0].Room.SpawnForRoom("Extra Deer")!.Need<NetView>());
        var wolf = ash.Create("Wolf", new(4, 0, 0)).Get<NetView>()!;
        players[1].Create("Wolf", new(8, 0, 0));
        players[2].Create("Wolf", new(300, 0, 0));
        // The deer and one wolf of each player make four; before Ash knows them, neither kin nor
        // distance can be judged.
        worlds.Until(() => ash.Room.Connection.Objects.Count == 4);
        worlds.Run(.5f);
        ash.Record.USER_PARTNER = "Far";

        Assert.Equal("Ash", Heard(deer, From.Itself));
        Assert.Equal("Ash", Heard(deer, From.Kin)); // he runs the only deer
        Assert.Equal("Ash Near Far", Heard(wolf, From.Kin));
        // Near's wolf was made at x = 8 and Far's at x = 300, so only Far is no neighbour.
        Assert.Equal("Ash Near", Heard(deer, From.Neighbour));
        Assert.Equal("Far", Heard(wolf, From.Partner));
        Assert.Equal("Ash Near Far", Heard(deer, From.Anyone));

        static string Heard(NetView view, From from) => string.Join(' ', view.World.Room.Connection.Players
            .OrderBy(static one => one.Number).Where(one => view.Heeds(one, from)).Select(static one => one.Nickname));
    }

    [Fact]
    public void Nobody_brings_a_watchman_of_his_own()
    {
        World[] players = [worlds.Join("Ash"), worlds.Join("Birch")];
        foreach (var name in new[] { "Check_Room", "Check_Server_Performance", nameof(DragonBall) })
            players[1].Room.Connection.Spawn(name, default, Quaternion.Identity);
        worlds.Run(1);
        Assert.Null(players[0].Find<Check_Room>());
        Assert.Null(players[0].Find<Check_Server_Performance>());
        Assert.Null(players[0].Find<DragonBall>());
    }

    /// <summary>He alone makes the animals of a room, and the relay lets him make more than anybody could run.</summary>
    [Fact]
    public void Nobody_crowds_a_room_as_its_master()
    {
        const int Full_Country = 100;
        var (master, birch) = (worlds.Join("Ash").Room.Connection, worlds.Join("Birch"));
        master.Listener = null; // he has no need to run them himself
        // Rows of twenty, 5 apart: rabbit 47 stands at x = 35, z = 10.
        for (var i = 0; i < 3 * Full_Country; i++)
            master.SpawnForRoom("Rabbit", new(i % 20 * 5, 0, i / 20 * 5), Quaternion.Identity);
        worlds.Run(1);
        // Of the 300 sent, Birch's world must take in at least 100 and leave out at least 100.
        Assert.InRange(GameManager.In(birch).herbivores.Count, Full_Country, 2 * Full_Country);
    }
}
