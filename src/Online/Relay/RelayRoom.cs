using System.Security.Cryptography;

namespace Pawstead.Online;

/// <summary>Clients meet only those of the same version and region.</summary>
readonly record struct Space(string Version, string Region);

/// <summary>One networked object: who made it, who simulates it. Player 0 is the room itself.</summary>
sealed class RelayObject
{
    public required int Id;
    public required int Creator;
    public required string Template;
    public Vector3 Position;
    public Quaternion Rotation = Quaternion.Identity;
    public int Owner;

    /// <summary>Changes with whoever simulates the object, so that late news from the one before are known as such.</summary>
    public ushort Turn;
}

/// <summary>A room as the relay keeps it: its players, its objects and its master.</summary>
sealed class RelayRoom(Relay relay, Space space, string name, RoomOptions options)
{
    const int MostObjects = 4000, MostOfRoom = 400, MostOfPlayer = 100;
    const int FullMessage = 900; // bytes; a datagram holds about a thousand
    const double LongestWaitForStates = 2;

    readonly OrderedDictionary<int, RelayObject> objects = []; // newcomers create them in the order in which they came
    int lastNumber;
    ushort turn;

    public readonly Space Space = space;
    public readonly string Name = name;
    public readonly List<RelayPlayer> Players = []; // in order of joining
    public RelayPlayer? Master;
    public bool Open = options.Open;
    public bool Visible = options.Visible;

    public bool IsFull => Players.Count >= options.Size;

    /// <summary>A name that no room of the whole relay has: chat and voice are named after it.</summary>
    public static string NewName(Relay relay)
    {
        string name;
        do
            name = RandomNumberGenerator.GetHexString(12, lowercase: true);
        while (relay.Rooms.Exists(room => room.Name == name));
        return name;
    }

    /// <summary>The objects that the map itself brings. Every client knows them by their order in it.</summary>
    public void AddPlaced(int count)
    {
        for (var id = 1; id <= count; id++)
            objects.TryAdd(id, new() { Id = id, Creator = 0, Template = "" });
    }

    public void Admit(RelayPlayer newcomer)
    {
        newcomer.Number = lastNumber = NextNumber();
        Players.Add(newcomer);
        Master ??= newcomer;

        var message = Begin(RoomTell.Room);
        message.Text(Name);
        message.Count((uint)options.Size);
        message.Bool(Open);
        message.Bool(Visible);
        options.Properties.Write(message);
        message.Count((uint)newcomer.Number);
        message.Count((uint)Master.Number);
        message.UShort(turn);
        newcomer.Send();
        foreach (var player in Players)
            if (player.HasEntered)
            {
                player.Describe(Begin(RoomTell.PlayerEntered));
                newcomer.Send();
            }

        DescribeObjects(newcomer);
        foreach (var player in Players)
            if (player != newcomer && objects.Values.Any(thing => Simulates(player, thing)))
            {
                newcomer.WaitsFor.Add(player);
                Begin(RoomTell.StatesWanted).Count((uint)newcomer.Number);
                player.Send();
            }
        newcomer.WaitsUntil = relay.Seconds + LongestWaitForStates;
        EnterIfReady(newcomer);
    }

    public void EndLongWaits()
    {
        foreach (var player in Players)
            if (!player.HasEntered && relay.Seconds >= player.WaitsUntil)
            {
                player.WaitsFor.Clear();
                EnterIfReady(player);
            }
    }

    public void EnterIfReady(RelayPlayer newcomer)
    {
        if (newcomer.HasEntered || newcomer.WaitsFor.Count > 0)
            return;
        newcomer.HasEntered = true;
        Begin(RoomTell.Joined);
        newcomer.Send();
        newcomer.Describe(Begin(RoomTell.PlayerEntered));
        SendToAll(except: newcomer);
    }

    public void Remove(RelayPlayer player)
    {
        Players.Remove(player);
        if (Players.Count == 0)
        {
            relay.Rooms.Remove(this);
            return;
        }

        foreach (var thing in objects.Values.ToArray())
            if (thing.Creator == player.Number)
                Remove(thing);
            else if (thing.Owner == player.Number)
                SetOwner(thing, thing.Creator);
        Begin(RoomTell.PlayerLeft).Count((uint)player.Number);
        SendToAll();

        if (Master == player)
            SetMaster(Players.Find(static other => other is { HasEntered: true, IsBlameless: true })
                ?? Players.Find(static other => other.HasEntered) ?? Players[0]);
        foreach (var other in Players)
        {
            other.AccusedBy.Remove(player);
            if (other.WaitsFor.Remove(player))
                EnterIfReady(other);
        }
    }

    public void SetMaster(RelayPlayer player)
    {
        Master = player;
        turn++;
        foreach (var thing in objects.Values)
            if (thing.Owner == 0)
                thing.Turn = turn;
        TellMaster();
        SendToAll();
    }

    public void TellMaster()
    {
        var message = Begin(RoomTell.Master);
        message.Count((uint)Master!.Number);
        message.UShort(turn);
    }

    /// <summary>Also one who has not quite entered yet.</summary>
    public RelayPlayer? Member(int number) => Players.Find(player => player.Number == number);

    public RelayPlayer? Player(int number) => Member(number) is { HasEntered: true } player ? player : null;

    public RelayObject? Object(int id) => objects.GetValueOrDefault(id);

    public bool Simulates(RelayPlayer player, RelayObject thing) => thing.Owner == 0 ? Master == player : thing.Owner == player.Number;

    public bool TryAdd(RelayObject thing) => objects.Count < MostObjects
        && objects.Values.Count(other => other.Creator == thing.Creator && other.Template != "")
            < (thing.Creator == 0 ? MostOfRoom : MostOfPlayer)
        && objects.TryAdd(thing.Id, thing);

    public void Remove(RelayObject thing, RelayPlayer? except = null)
    {
        objects.Remove(thing.Id);
        Begin(RoomTell.Gone).Count((uint)thing.Id);
        SendToAll(except);
    }

    public void SetOwner(RelayObject thing, int player)
    {
        thing.Owner = player;
        thing.Turn = ++turn;
        TellOwner(thing);
        SendToAll();
    }

    public void TellOwner(RelayObject thing)
    {
        var message = Begin(RoomTell.Owner);
        message.Count((uint)thing.Id);
        message.Count((uint)thing.Owner);
        message.UShort(thing.Turn);
    }

    public void Describe(RelayObject thing, bool isNew)
    {
        var message = relay.Out;
        message.Bool(isNew);
        message.Count((uint)thing.Id);
        message.Bool(thing.Creator == 0);
        message.Count((uint)thing.Owner);
        message.UShort(thing.Turn);
        message.Text(thing.Template);
        message.Vector(thing.Position);
        message.Rotation(thing.Rotation);
    }

    public WireWriter Begin(RoomTell tell)
    {
        relay.Out.Clear();
        relay.Out.Byte((byte)tell);
        return relay.Out;
    }

    public void SendToAll(RelayPlayer? except = null, bool reliable = true)
    {
        foreach (var player in Players)
            if (player != except)
                player.Send(reliable);
    }

    /// <summary>
    /// After the last number they begin anew, without those that are still in use: objects are named after who made them. The first
    /// one stays with whoever opened the room.
    /// </summary>
    int NextNumber()
    {
        var number = lastNumber;
        do
            number = number < NetObject.LastPlayer ? number + 1 : 2;
        while (Member(number) != null || objects.Keys.Any(id => NetObject.MakerOf(id) == number));
        return number;
    }

    void DescribeObjects(RelayPlayer newcomer)
    {
        Begin(RoomTell.Objects);
        foreach (var thing in objects.Values)
        {
            Describe(thing, isNew: false);
            if (relay.Out.Length < FullMessage)
                continue;
            newcomer.Send();
            Begin(RoomTell.Objects);
        }
        newcomer.Send();
    }
}
