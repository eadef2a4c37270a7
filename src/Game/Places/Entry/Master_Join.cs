using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// The way into the shared world, one in each scene that is played in: finds or opens a room of this scene, lets the room's first
/// player set up what keeps it in order, and creates the own wolf. Whoever loses the connection finds himself at the title,
/// but who has only slept comes back.
/// </summary>
public sealed partial class Master_Join : Component, IRoomEvents
{
    const string Open_Since = "CREATE_CORVANE_TIME";

    public bool server_performance = true;
    public bool room_manager = true;

    /// <summary>Nobody else comes here. So it is too in a program without a server.</summary>
    public bool offlineMode;
    public bool create_player = true;

    /// <summary>Laying the program aside ends the visit. When off, it does not for once.</summary>
    public bool pauseStatus_out = true;

    readonly Queue<Action> ways = [];

    RoomClient Connection => World.Room.Connection;
    Record Saved => World.Record;
    string SceneName => World.Scene?.Name ?? "";

    /// <summary>Creates the own wolf, or cub, at one of the places of its species.</summary>
    public void Create_Player()
    {
        var tag = Marks.Arrival_Of(Saved.Species);
        var template = $"Player_{Saved.Species}";
        if (Saved.PLAYER_CREATE_NAME is { Length: > 0 } other)
            template = other;
        if (Saved.USER_WOLFCUB)
        {
            if (!World.Territory.Receives_Cubs)
                Saved.USER_WOLFCUB = false;
            else
                template = "Player_WolfCub";
        }
        var places = World.FindTagged(tag)?.Children ?? [];
        if (places.Count == 0)
            World.Log.Write($"{SceneName} has no place tagged \"{tag}\".");
        var place = places.Count > 0 ? places[World.Random.Whole(0, places.Count)] : Object;
        World.Room.Spawn(template, place.Position, place.Rotation);
    }

    protected override void Begin()
    {
        World.Application.Paused += Pause;
        World.Application.Quitting += Leave;
        // Whoever is in the room already must know whether he is a friend before his wolf is there.
        GameManager.In(World).player_wolf_type = Saved.Species;
        offlineMode |= World.Room.Road == null;
        if (offlineMode)
            Connection.PlayOffline(Saved.USER_NAME, Player_Properties());
        else
            Connect_Server();
    }

    protected override void Ended()
    {
        World.Application.Paused -= Pause;
        World.Application.Quitting -= Leave;
    }

    void Connect_Server() => UserManager.In(World).GetTicket(Saved.USER_ID, Saved.USER_NAME).Then(this, ticket =>
    {
        var room = World.Room;
        room.Ticket = ticket.Failed ? "" : ticket[0];
        Connection.Connect(room.Road!(), Version(), Region, Saved.USER_NAME, Player_Properties(), room.Ticket);
    });

    /// <summary>Those who belong together meet, whichever server each of them has chosen for the wild.</summary>
    string Region => World.Territory.Kind is Territory_Kind.Guild_Hall or Territory_Kind.Home ? GuildManager.Region : Saved.USER_REGION;

    /// <summary>Only those who enter the same scene of the same game meet, and at home only the couple itself.</summary>
    string Version() => SceneName + Saved.SERVER_VERSION
        + (World.Territory.Kind == Territory_Kind.Home ? $"{Parents.Dad}_{Parents.Mom}" : "");

    PropertyTable Player_Properties() => new()
    {
        ["USER_SPECIES"] = Saved.USER_SPECIES,
        ["USER_GENDER"] = Saved.USER_GENDER,
        ["USER_GUILD"] = Saved.USER_GUILD,
        ["USER_GUILD_MARK_INDEX"] = Saved.USER_GUILD_MARK_INDEX,
        ["USER_NAME_COLOR"] = Saved.USER_NAME_COLOR,
        ["USER_MARRY_POSSIBLE"] = Saved.USER_MARRY_POSSIBLE,
    };

    void IRoomEvents.Connected()
    {
        ways.Clear();
        var friends = Saved.ROOM_NAME;
        Saved.ROOM_NAME = "";
        if (World.Territory.Kind == Territory_Kind.Guild_Hall)
            ways.Enqueue(Enter_Guild_Hall);
        else
        {
            if (World.Territory.Kind == Territory_Kind.Home)
                ways.Enqueue(Enter_Home);
            else
            {
                if (friends != "")
                    ways.Enqueue(() => Connection.Join(friends));
                ways.Enqueue(Connection.JoinRandom);
            }
            ways.Enqueue(CreateRoom);
        }
        ways.Dequeue()();
    }

    void IRoomEvents.JoinFailed(JoinError why)
    {
        if (ways.TryDequeue(out var next))
            next();
        else if (why == JoinError.Closed && World.Find<Membership>() is { } hall)
            hall.End();
        else
            Connection.Disconnect();
    }

    void Enter_Guild_Hall() =>
        Connection.JoinOrCreate($"{SceneName}_{Saved.USER_GUILD}", new() { Size = World.Territory.Most_Players, Visible = false });

    /// <summary>
    /// By its name both find the same one, also when they come at the same moment, and the relay learns from the records who lives there.
    /// </summary>
    void Enter_Home() =>
        Connection.JoinOrCreate($"{SceneName}_{Parents.Dad} {Parents.Mom}", new() { Size = World.Territory.Most_Players, Visible = false });

    void CreateRoom()
    {
        var sizes = Saved.MAP_JOIN_COUNT;
        var territory = World.Territory;
        var size = territory.Index is { } map && map < sizes.Length && sizes[map] > 0 ? sizes[map] : territory.Most_Players;
        Connection.Create(null, new()
        {
            Size = size, Visible = territory.Kind != Territory_Kind.Home,
            Properties = new() { [Open_Since] = Connection.ServerMilliseconds },
        });
    }

    void IRoomEvents.Joined()
    {
        if (World.Room.IsFounder && !offlineMode)
        {
            if (server_performance)
                World.Room.SpawnForRoom("Check_Server_Performance");
            // Where one enters by name no other room would open instead: it stays open to its own.
            if (room_manager && World.Territory.Kind is not (Territory_Kind.Guild_Hall or Territory_Kind.Home))
                World.Room.SpawnForRoom("Check_Room");
        }
        if (create_player)
            Create_Player();
        Create_Child();
        Show_Booster();
        if (!offlineMode)
            Show_Help();
        Start(Create_Map_Name());
    }

    void IRoomEvents.Disconnected()
    {
        if (offlineMode)
            return;
        Save_Data();
        // While a computer sleeps the room goes on without it.
        if (Connection.HasJustWoken)
            World.Come_Back();
        else
            World.Return_To_Title();
    }

    void Pause()
    {
        if (pauseStatus_out)
            Leave();
        pauseStatus_out = true;
    }

    void Leave()
    {
        Save_Data();
        // While the others can still be told: what one carries goes with him.
        GameManager.In(World).Check_CAPTURE_NAME();
        Connection.Disconnect();
    }
}
