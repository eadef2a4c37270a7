namespace Pawstead.Online;

/// <summary>A client that plays, or is looking for a room: reads what it asks, and does what it may.</summary>
sealed partial class RelayPlayer(Relay relay, Guest guest, Space space, string nickname, PropertyTable properties) : Visit(relay, guest)
{
    const int LongestCall = 60_000; // bytes
    const int MostPlacedObjects = 1000;
    const int OldestStamp = 10_000; // milliseconds
    const int MostOfOthers = 600; // messages a second, of whoever is not master

    RelayRoom? room;

    public int Number;
    public bool HasEntered;

    /// <summary>Players whose objects' state this newcomer still lacks, and until when he waits for it.</summary>
    public readonly HashSet<RelayPlayer> WaitsFor = [];
    public double WaitsUntil;

    /// <summary>Who in the room finds that no honest client sends what he does.</summary>
    public readonly HashSet<RelayPlayer> AccusedBy = [];

    /// <summary>Else no room is entrusted to him while there is anybody better.</summary>
    public bool IsBlameless => Guest.BadMessages == 0;

    public override int MostMessages => room?.Master == this ? Most : MostOfOthers;

    public static RelayPlayer? Read(Relay relay, Guest guest, ref WireReader message)
    {
        var space = new Space(message.Text(longest: 200), message.Text(longest: 20));
        var (nickname, ticket) = (message.Text(longest: 64), message.Text(longest: 200));
        var properties = PropertyTable.Read(ref message);
        // Whoever only asks for the region has no name yet.
        if (!message.Complete || nickname != "" && !relay.Admits(nickname, ticket))
            return null;
        // In a guild is whom the records know there.
        if (properties.Get("USER_GUILD").AsText is { Length: > 0 } guild && relay.CircleOf(guild)?.Contains(nickname) == false)
            properties["USER_GUILD"] = "";
        return new(relay, guest, space, nickname, properties);
    }

    public void Describe(WireWriter message)
    {
        message.Count((uint)Number);
        message.Text(nickname);
        properties.Write(message);
    }

    public override bool Handle(ref WireReader message)
    {
        var ask = (RoomAsk)message.Byte();
        if (room == null)
            return ask == RoomAsk.Join && Join(ref message);
        if (!HasEntered)
            return false;
        return ask switch
        {
            RoomAsk.Doors => SetDoors(ref message),
            RoomAsk.Spawn => Spawn(ref message),
            RoomAsk.Remove => Remove(ref message),
            RoomAsk.Give => Give(ref message),
            RoomAsk.GiveMaster => GiveMaster(ref message),
            RoomAsk.Call => Call(ref message),
            RoomAsk.States => ForwardStates(ref message),
            RoomAsk.StatesDone => EndStates(ref message),
            RoomAsk.Complain => Complain(ref message),
            _ => false,
        };
    }

    public override void End()
    {
        room?.Remove(this);
        room = null;
    }

    bool Join(ref WireReader message)
    {
        var mode = (JoinMode)message.Byte();
        var name = message.Text(longest: 200);
        var placed = (int)message.Count();
        var options = new RoomOptions
        {
            Size = (int)message.Count(),
            Open = message.Bool(),
            Visible = message.Bool(),
            Properties = PropertyTable.Read(ref message),
        };
        if (!message.Complete || nickname == "" && Relay.Tickets != null || !Enum.IsDefined(mode) || placed is < 0 or > MostPlacedObjects)
            return false;

        var found = Relay.Rooms.Find(other => other.Space == space && other.Name == name && name != "");
        // Friends who set out together both find no room, and the second one to open his would be alone there: he joins the first.
        if (mode == JoinMode.Random || mode == JoinMode.Create && name == "" && options is { Open: true, Visible: true })
        {
            found = Relay.Rooms.Find(other => other.Space == space && other.Visible && other.Open && !other.IsFull);
            mode = found != null ? JoinMode.Random : mode;
        }
        var isStranger = Relay.CircleOf(found?.Name ?? name)?.Contains(nickname) == false;
        if ((isStranger ? JoinError.Closed : found != null ? WhyNotEnter(found, mode) : WhyNotFound(options, mode)) is { } error)
        {
            Relay.Out.Clear();
            Relay.Out.Byte((byte)RoomTell.JoinFailed);
            Relay.Out.Byte((byte)error);
            Send();
            return true;
        }

        if (found == null)
        {
            found = new(Relay, space, name != "" ? name : RelayRoom.NewName(Relay), options);
            Relay.Rooms.Add(found);
        }
        found.AddPlaced(placed);
        room = found;
        room.Admit(this);
        return true;
    }

    static JoinError? WhyNotEnter(RelayRoom room, JoinMode mode)
    {
        if (mode == JoinMode.Create)
            return JoinError.NameTaken;
        if (!room.Open)
            return JoinError.Closed;
        return room.IsFull ? JoinError.Full : null;
    }

    /// <summary>Why no room can be made where none was found.</summary>
    static JoinError? WhyNotFound(RoomOptions options, JoinMode mode)
    {
        if (mode is not (JoinMode.Create or JoinMode.JoinOrCreate))
            return JoinError.NoSuchRoom;
        return options.Size is < 1 or > 255 ? JoinError.BadOptions : null;
    }

    bool SetDoors(ref WireReader message)
    {
        var (open, visible) = (message.Bool(), message.Bool());
        if (!message.Complete || room!.Master != this)
            return false;
        (room.Open, room.Visible) = (open, visible);
        room.Begin(RoomTell.Doors).Bool(open);
        Relay.Out.Bool(visible);
        room.SendToAll(except: this);
        return true;
    }

    bool GiveMaster(ref WireReader message)
    {
        var receiver = room!.Player((int)message.Count());
        if (!message.Complete || room.Master != this)
            return false;
        if (receiver is { IsBlameless: true })
            room.SetMaster(receiver);
        else
        {
            room.TellMaster();
            Send();
        }
        return true;
    }

    /// <summary>One player alone cannot have another one thrown out, however often he is here.</summary>
    bool Complain(ref WireReader message)
    {
        var accused = room!.Player((int)message.Count());
        if (!message.Complete)
            return false;
        if (accused == null)
            return true;
        accused.AccusedBy.Add(this);
        if (accused.AccusedBy.Select(static one => one.Guest.Home).Distinct().Count() * 2 > room.Players.Count)
            Relay.Dismiss(accused.Guest);
        return true;
    }
}
