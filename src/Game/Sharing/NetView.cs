using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Makes its object one that all clients of the room have. One of them simulates it: there <see cref="IsMine"/> holds, and removing
/// the object removes it for all. The others mirror it by what its <see cref="IStreamed"/> components receive.
/// </summary>
public sealed partial class NetView : Component, INetworked
{
    readonly List<IStreamed> streamed = [];
    NetObject thing = null!;
    int components;

    public Room Room { get; private set; } = null!;

    /// <summary>Positive, and the same on all clients.</summary>
    public int Id => thing.Id;

    /// <summary>None for an object of the room, which the master simulates.</summary>
    public RoomPlayer? Owner => thing.Owner;

    /// <summary>May change between two ticks, and inside <see cref="Give_To"/>.</summary>
    public bool IsMine => thing.IsMine;

    /// <summary>Inside a <see cref="NetCallAttribute"/> method: whose client called it.</summary>
    public RoomPlayer? Sender { get; private set; }

    /// <summary>How often the state goes out while it changes: 15 for players, 10 for others.</summary>
    public float StatesPerSecond { get; set; } = 10;

    /// <summary>
    /// Calls a <see cref="NetCallAttribute"/> method on the copies of this object. An own copy among them runs at once; one without
    /// such a method does nothing.
    /// </summary>
    public void Call(string method, To to, params ReadOnlySpan<Value> arguments)
    {
        Check(method, arguments);
        thing.Call(method, to, arguments);
    }

    public void Call(string method, RoomPlayer to, params ReadOnlySpan<Value> arguments)
    {
        Check(method, arguments);
        thing.Call(method, to, arguments);
    }

    /// <summary>Hands the object to a player, who simulates it from now on. Does nothing when it is not ours to give.</summary>
    public void Give_To(RoomPlayer player) => thing.GiveTo(player);

    protected override void Wake()
    {
        Room = World.Room;
        thing = Room.Enter(this);
    }

    protected override void Ended()
    {
        thing.Remove();
        thing.Body = null;
        if (Room.Connection.Find(Id) == thing)
            World.Log.Write($"{Object.Name} was removed only here: it belongs to {Owner}.");
    }

    void INetworked.Stream(ref StateStream stream, Delivery delivery)
    {
        if (!Object.IsActive)
        {
            stream.Abandon();
            return;
        }
        Find_Streamed();
        foreach (var part in streamed)
            try
            {
                if (delivery == Delivery.Latest)
                    part.Stream(ref stream);
                else
                    part.Stream_Changes(ref stream);
            }
            catch (Exception fault) when (World.Survives(fault, (Component)part, "stream"))
            {
                stream.Abandon();
                return;
            }
    }

    void INetworked.Called(string method, ReadOnlySpan<Value> arguments, RoomPlayer? sender)
    {
        if (!Object.IsActive)
            return;
        var before = Sender;
        Sender = sender;
        var result = NetCalls.Call(this, method, arguments, sender ?? Room.Me);
        Sender = before;
        if (result == CallResult.Malformed)
            sender?.CountBadMessage();
        else if (result == CallResult.Forged)
            World.Log.WriteOnce($"{Object.Template} does not take \"{method}\" from {(sender?.IsMe == false ? "others" : "here")}.");
        else if (result == CallResult.Unknown)
            World.Log.WriteOnce($"{Object.Template} does not answer \"{method}\".");
    }

    // A slip of our own must show here, not as an offence over there.
    void Check(string method, ReadOnlySpan<Value> arguments)
    {
        if (NetCalls.Call(this, method, arguments, caller: null) == CallResult.Malformed)
            throw new ArgumentException($"{Object.Name}: \"{method}\" does not take ({string.Join(", ", arguments.ToArray())}).");
    }

    void Find_Streamed()
    {
        if (components == Object.Components.Count)
            return;
        components = Object.Components.Count;
        streamed.Clear();
        foreach (var component in Object.Components)
            if (component is IStreamed part)
                streamed.Add(part);
    }
}
