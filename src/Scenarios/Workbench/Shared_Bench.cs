using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Scenarios;

/// <summary>
/// For components whose state goes to other players: one streams it, and a copy beside it gets what a second client of the same room
/// receives.
/// </summary>
public abstract class Shared_Bench<T>(CreatureLibrary creatures, string shows) : Bench<T>(creatures, shows)
    where T : Component, IStreamed, new()
{
    protected T Own { get; private set; } = null!;
    protected T Copy { get; private set; } = null!;

    /// <summary>To be waited for before anything else is shared.</summary>
    protected IEnumerator<float> Meet()
    {
        var thing = World.Make(Name);
        thing.Add<NetView>();
        Own = thing.Add<T>();
        Copy = World.Make("Copy").Add<T>();
        var second = World.Make("Second client").Add<Second_Client>();
        second.Copy = Copy;
        for (var entering = second.Let_In(World.Room.Connection, Name, "First"); entering.MoveNext();)
            yield return entering.Current;
        second.Join(Name);
        while (!second.HasJoined)
            yield return 0;
    }
}

/// <summary>Another player in the room, who has only the copy.</summary>
sealed class Second_Client : Component, INetworked
{
    readonly RoomClient client = new();

    public Relay Relay { get; } = new();
    public IStreamed Copy { get; set; } = null!;
    public bool HasJoined => client.HasJoined;

    /// <summary>The player of this program comes into a room on the second one's relay.</summary>
    public IEnumerator<float> Let_In(RoomClient player, string room, string name)
    {
        player.Connect(Relay.Connect(), room, "us", name);
        while (!player.IsConnected)
            yield return 0;
        player.JoinOrCreate(room, new());
        while (!player.HasJoined)
            yield return 0;
    }

    public void Join(string room)
    {
        client.Place(this);
        client.Connect(Relay.Connect(), room, "us", "Second");
        Start(Enter(room));
    }

    protected override void Step(float dt)
    {
        Relay.Update(dt);
        client.Receive(dt);
    }

    protected override void Ended() => client.Dispose();

    void INetworked.Stream(ref StateStream stream, Delivery delivery)
    {
        if (delivery == Delivery.Latest)
            Copy.Stream(ref stream);
    }

    void INetworked.Called(string method, ReadOnlySpan<Value> arguments, RoomPlayer? sender) { }

    IEnumerator<float> Enter(string room)
    {
        while (!client.IsConnected)
            yield return 0;
        client.Join(room);
    }
}
