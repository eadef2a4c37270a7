namespace Pawstead.Online;

/// <summary>A link to a relay in the same process: the offline room, and most tests.</summary>
public sealed class MemoryLink : Link
{
    readonly Relay relay;
    readonly Guest guest;

    internal MemoryLink(Relay relay)
    {
        this.relay = relay;
        guest = new MemoryGuest(this);
        State = LinkState.Open;
    }

    public override double Now => relay.Seconds;

    public override void Flush() { }

    public override void Dispose()
    {
        if (State == LinkState.Closed)
            return;
        State = LinkState.Closed;
        relay.Leave(guest);
    }

    protected override void Exchange() { }
    protected override void Transmit(ReadOnlySpan<byte> message, bool reliable) => relay.Receive(guest, message);

    sealed class MemoryGuest(MemoryLink link) : Guest
    {
        public override void Send(ReadOnlySpan<byte> message, bool reliable) => link.Arrive(message, reliable);
        public override void Close() => link.Dispose();
    }
}
