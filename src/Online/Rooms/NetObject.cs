namespace Pawstead.Online;

/// <summary>The game's side of a networked object.</summary>
public interface INetworked
{
    /// <summary>How often the state goes out while it changes: 15 for players, 10 for other creatures.</summary>
    float StatesPerSecond => 10;

    /// <summary>Writes or receives the part of the state that travels in this way, always in the same order.</summary>
    void Stream(ref StateStream stream, Delivery delivery);

    /// <summary>Whether it may pass to another player. If not, it stays with its maker on every client, whatever a message says.</summary>
    bool ChangesHands => true;

    /// <summary>A call by name. An unknown method or arguments that do not fit must do nothing.</summary>
    void Called(string method, ReadOnlySpan<Value> arguments, RoomPlayer? sender);
}

/// <summary>An object that all clients of a room have: one simulates it, the others mirror it.</summary>
public sealed class NetObject
{
    internal const int LastPlayer = 32767;
    const int IdsOfEach = 65536;

    // Seconds for which what somebody has done with an object may still have its effect after he has given it away.
    const double Aftermath = 10;

    readonly RoomClient room;

    internal NetObject(RoomClient room, int id, string template, Vector3 position, Quaternion rotation)
    {
        this.room = room;
        Id = id;
        Template = template;
        Position = position;
        Rotation = rotation;
    }

    /// <summary>Positive, and the same on all clients.</summary>
    public int Id { get; }

    /// <summary>What the object was made from; empty for one that the map brings.</summary>
    public string Template { get; }

    /// <summary>Where it was created.</summary>
    public Vector3 Position { get; }
    public Quaternion Rotation { get; }

    /// <summary>Who receives its calls and states; none for an unknown template.</summary>
    public INetworked? Body { get; set; }

    /// <summary>None for an object of the room, which the master simulates.</summary>
    public RoomPlayer? Owner => room.FindPlayer(OwnerNumber);

    /// <summary>Who has created it, as its id tells. He may have left.</summary>
    public RoomPlayer? Maker => room.FindPlayer(MakerOf(Id));

    /// <summary>It outlives whoever simulates it. Else it goes with the player who made it.</summary>
    public bool IsOfRoom { get; internal set; }

    /// <summary>Who simulates it: the player it belongs to, or the master.</summary>
    public RoomPlayer? Simulator => Owner ?? room.Master;

    /// <summary>This client simulates it.</summary>
    public bool IsMine => OwnerNumber == 0 ? room.IsMaster : OwnerNumber == room.Me.Number;

    /// <summary>
    /// What he says of its deeds is true: he simulates it, or has done so until a moment ago. A master also speaks for what is the room's.
    /// </summary>
    public bool IsSpokenForBy(RoomPlayer player) => IsRunBy(OwnerNumber, player) || IsOfRoom && IsRunBy(0, player)
        || room.Now - passedOn < Aftermath && IsRunBy(former, player);

    internal int OwnerNumber;
    int former;
    double passedOn = double.NegativeInfinity;
    internal ushort Turn;
    internal bool IsInRoom;
    internal bool AwaitsTurn;
    internal int BornInTick;
    internal double NextState;
    internal readonly StateRecord Latest = new(), OnChange = new();

    public void Call(string method, To to, params ReadOnlySpan<Value> arguments) => room.Call(this, method, to, null, arguments);

    public void Call(string method, RoomPlayer to, params ReadOnlySpan<Value> arguments) =>
        room.Call(this, method, To.OnePlayer, to, arguments);

    /// <summary>Hands the object to a player, who simulates it from now on. Only for who does so now.</summary>
    public void GiveTo(RoomPlayer player) => room.Give(this, player);

    /// <summary>Ends the object on all clients.</summary>
    public void Remove() => room.Remove(this);

    internal void PassTo(int player)
    {
        if (player != OwnerNumber)
            (former, passedOn) = (OwnerNumber, room.Now);
        OwnerNumber = player;
    }

    bool IsRunBy(int owner, RoomPlayer player) =>
        room.FindPlayer(owner) is { } one ? one == player : room.Master == player || room.WasMaster(player, Aftermath);

    /// <summary>Each player makes his ids in a range of his own, so that no two objects get the same one.</summary>
    internal static int MakeId(int player, int count) => player * IdsOfEach + 1 + count % (IdsOfEach - 1);

    internal static int MakerOf(int id) => id / IdsOfEach;

    internal StateRecord Record(Delivery delivery) => delivery == Delivery.Latest ? Latest : OnChange;

    /// <summary>What its flags have counted so far happened before we came.</summary>
    internal void TakeOverPast()
    {
        Latest.Once.TakeOverNext();
        OnChange.Once.TakeOverNext();
    }

    internal void SendAgain()
    {
        Latest.SendAgain();
        OnChange.SendAgain();
    }

    /// <summary>Somebody else simulates it now: both sides count anew.</summary>
    internal void StartTurn(ushort turn)
    {
        AwaitsTurn = false;
        if (turn == Turn)
            return; // it could not be handed over, and all goes on as before
        Turn = turn;
        NextState = 0;
        Latest.Restart();
        OnChange.Restart();
    }
}
