using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Scenarios;

/// <summary>Another player, as far as windows know of one: he is in the room, talks, and tells his friends where he is.</summary>
public sealed class Neighbour : Component, IRoomListener, IChatListener
{
    const string Asks_Where = "1001", Answers = "1002";

    readonly RoomClient room = new();
    readonly ChatClient chat = new();
    string nickname = "", version = "";

    /// <summary>He comes into the player's room.</summary>
    public static void Invite(World world, string name)
    {
        var neighbour = world.Make($"Neighbour {name}").Add<Neighbour>();
        neighbour.nickname = name;
        var (record, home) = (world.Record, world.Territory.Kind == Territory_Kind.Home);
        neighbour.version = world.Scene!.Name + record.SERVER_VERSION + (home ? $"{name}_{record.USER_NAME}" : "");
        world.Find<CkServer>()!.Connection.Ask(AccountRequests.GetTicket, [Busy_Server.Account_Of(name), name])
            .ContinueWith(told => world.Post(() => neighbour.Come($"{told.Result}")), TaskScheduler.Default);
    }

    void Come(string ticket)
    {
        if (Object.IsGone || World.Room.Road is not { } road)
            return;
        room.Listener = this;
        room.Connect(road(), version, World.Record.USER_REGION, nickname, new()
        {
            ["USER_SPECIES"] = 1, ["USER_GENDER"] = Busy_Server.Gender_Of(nickname), ["USER_GUILD"] = Busy_Server.Guild,
            ["USER_MARRY_POSSIBLE"] = true,
        }, ticket);
        chat.Connect(road(), nickname, ticket);
    }

    protected override void Step(float dt)
    {
        room.Receive(dt);
        room.SendStates();
        chat.KeepAlive();
        chat.Listen(this);
    }

    protected override void Ended()
    {
        room.Dispose();
        chat.Dispose();
    }

    void IRoomEvents.Connected() => room.Join(World.Room.Connection.Name);

    void IRoomEvents.Joined()
    {
        if (World.Territory.Kind == Territory_Kind.Home && World.FindTagged("Player") is { } player)
            room.Spawn("Player_Mountain_Wolf", player.Position + 2 * player.Right, player.Rotation);
    }

    void IChatListener.Connected()
    {
        foreach (var channel in World.Find<Chat>()?.channelName ?? [])
        {
            chat.Subscribe(channel);
            chat.Publish(channel, nickname.Length % 2 == 0 ? "같이 사냥하실 분 계신가요? 폭포 옆에서 기다릴게요!"
                : "There are deer at the ford, who comes along?");
        }
    }

    void IChatListener.Whispered(string sender, string text)
    {
        if (text == Asks_Where)
            chat.Whisper(sender, Answers + string.Join(Replies.Separator, nickname, 1, World.Scene?.Name, "", room.Name));
    }
}
