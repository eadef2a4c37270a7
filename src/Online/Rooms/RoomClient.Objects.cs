namespace Pawstead.Online;

public sealed partial class RoomClient
{
    readonly Dictionary<int, NetObject> objects = [];
    readonly List<NetObject> inOrder = [];
    int placed, spawned;
    int tick;

    /// <summary>All objects of the room, in the order in which they came.</summary>
    public IReadOnlyList<NetObject> Objects => inOrder;

    public NetObject? Find(int id) => objects.GetValueOrDefault(id);

    /// <summary>Enters an object that the map brings. All clients must do so in the same order, before they join a room.</summary>
    public NetObject Place(INetworked body)
    {
        var thing = new NetObject(this, ++placed, "", Vector3.Zero, Quaternion.Identity) { Body = body, IsOfRoom = true };
        Add(thing);
        return thing;
    }

    /// <summary>Creates an object that is ours, and goes when we leave.</summary>
    public NetObject Spawn(string template, Vector3 position, Quaternion rotation) => Spawn(template, position, rotation, forRoom: false);

    /// <summary>Creates an object that belongs to the room and outlives us. Only the master may; for others nothing happens.</summary>
    public NetObject? SpawnForRoom(string template, Vector3 position, Quaternion rotation) =>
        IsMaster ? Spawn(template, position, rotation, forRoom: true) : null;

    internal void Remove(NetObject thing)
    {
        if (objects.GetValueOrDefault(thing.Id) != thing || !thing.IsMine && !(IsMaster && thing.IsOfRoom))
            return;
        Begin(RoomAsk.Remove).Count((uint)thing.Id);
        SendIfJoined();
        End(thing);
    }

    internal void Give(NetObject thing, RoomPlayer player)
    {
        if (!thing.IsMine || player == Me && thing.OwnerNumber == Me.Number || thing.Body is { ChangesHands: false })
            return;
        SendWholeStates(receiver: 0, other => other == thing); // so that the receiver goes on exactly where we stop
        var message = Begin(RoomAsk.Give);
        message.Count((uint)thing.Id);
        message.Count((uint)player.Number);
        SendIfJoined();
        thing.PassTo(player.Number); // at once, so that it never has two
        thing.AwaitsTurn = HasJoined; // what we wrote before the relay has agreed would count as old
    }

    internal void Call(NetObject thing, string method, To to, RoomPlayer? player, ReadOnlySpan<Value> arguments)
    {
        var alsoHere = to switch
        {
            To.All => true,
            To.Master => IsMaster,
            To.OwnerOrMaster => thing.IsMine,
            To.OnePlayer => player == Me,
            _ => false,
        };
        if (!alsoHere || to == To.All)
        {
            var message = Begin(RoomAsk.Call);
            message.Byte((byte)to);
            message.Count((uint)(player?.Number ?? 0));
            message.Count((uint)thing.Id);
            message.Text(method);
            message.Values(arguments);
            SendIfJoined();
        }
        if (alsoHere)
            thing.Body?.Called(method, arguments, Me);
    }

    NetObject Spawn(string template, Vector3 position, Quaternion rotation, bool forRoom)
    {
        int id;
        do
            id = NetObject.MakeId(Me.Number, spawned++);
        while (objects.ContainsKey(id));

        var thing = new NetObject(this, id, template, position, rotation)
        {
            OwnerNumber = forRoom ? 0 : Me.Number,
            IsOfRoom = forRoom,
            BornInTick = tick,
        };
        hasSpawned = true;
        var message = Begin(RoomAsk.Spawn);
        message.Bool(forRoom);
        message.Count((uint)id);
        message.Text(template);
        message.Vector(position);
        message.Rotation(rotation);
        SendIfJoined();
        Add(thing);
        Listener?.Appeared(thing);
        return thing;
    }

    void Add(NetObject thing)
    {
        objects.Add(thing.Id, thing);
        inOrder.Add(thing);
    }

    void End(NetObject thing)
    {
        objects.Remove(thing.Id);
        inOrder.Remove(thing);
        Listener?.Gone(thing);
    }

    /// <summary>What an earlier room has left; the map's own objects stay.</summary>
    void ForgetSpawned()
    {
        for (var i = inOrder.Count - 1; i >= 0; i--)
            if (NetObject.MakerOf(inOrder[i].Id) != 0)
                End(inOrder[i]);
    }
}
