namespace Pawstead.Online;

/// <summary>States of several objects in one message.</summary>
sealed class StateBatch(RoomClient room, Delivery delivery)
{
    const int Full = 940; // bytes; an unreliable message must fit into one datagram, with what the relay adds

    readonly WireWriter message = new();
    readonly WireWriter state = new();
    int receiver, header;
    bool reliable;
    uint stamp;

    /// <param name="receiver">The number of a player, or 0 for all others.</param>
    public void Begin(int receiver, bool reliable, uint stamp)
    {
        (this.receiver, this.reliable, this.stamp) = (receiver, reliable, stamp);
        message.Clear();
        message.Byte((byte)RoomAsk.States);
        message.Count((uint)receiver);
        message.Bool(reliable);
        message.Byte((byte)delivery);
        message.UInt(stamp);
        header = message.Length;
    }

    /// <summary>Lets the object write its state; a state that all others have already stays away.</summary>
    public void Add(NetObject thing, double now, bool onlyNews)
    {
        var record = thing.Record(delivery);
        state.Clear();
        var stream = new StateStream(state, record.Once);
        thing.Body!.Stream(ref stream, delivery);
        if (state.Length == 0 || onlyNews && !record.IsNews(state.Written, delivery, now))
            return;

        if (message.Length > header && message.Length + state.Length + 10 > Full)
            Send();
        message.Count((uint)thing.Id);
        message.UShort(thing.Turn);
        message.Bytes(state.Written);
    }

    public void Send()
    {
        if (message.Length > header)
            room.SendStates(message, reliable);
        Begin(receiver, reliable, stamp);
    }
}
