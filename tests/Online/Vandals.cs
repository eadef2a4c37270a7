using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>A player of a room, who writes his messages by hand. His map has no objects.</summary>
sealed class Forger
{
    readonly Link link;

    public Forger(Meeting meeting, string room, JoinMode mode = JoinMode.ByName) : this(meeting.Link(), room, mode) => meeting.Run(0.2);

    public Forger(Link link, string room, JoinMode mode = JoinMode.ByName)
    {
        this.link = link;
        Send(message =>
        {
            message.Byte((byte)Service.Rooms);
            message.Text("Habitat 1");
            message.Text("us");
            message.Text("Forger");
            message.Text("");
            message.Count(0);
        });
        Send(message =>
        {
            message.Byte((byte)RoomAsk.Join);
            message.Byte((byte)mode);
            message.Text(room);
            message.Count(0);
            message.Count(9);
            message.Bool(true);
            message.Bool(true);
            message.Count(0);
        });
    }

    public void Send(Action<WireWriter> write)
    {
        var message = new WireWriter();
        write(message);
        link.Send(message.Written, reliable: true);
    }

    public void Leave() => link.Dispose();
}

/// <summary>Keeps a copy of everything that passes.</summary>
sealed class Tap(Link inner) : Link
{
    public new readonly List<byte[]> Sent = [];
    public readonly List<byte[]> Arrived = [];

    public override double Now => inner.Now;
    public override void Flush() => inner.Flush();
    public override void Dispose() => inner.Dispose();

    protected override void Exchange()
    {
        inner.Update();
        while (inner.TryPeek(out var message))
        {
            Arrived.Add(message.ToArray());
            Arrive(message, reliable: true);
            inner.Drop();
        }
        State = inner.State;
    }

    protected override void Transmit(ReadOnlySpan<byte> message, bool reliable)
    {
        Sent.Add(message.ToArray());
        inner.Send(message, reliable);
    }
}

/// <summary>A link to a relay that tells whatever the test wants.</summary>
sealed class Rogue : Link
{
    public Rogue() => State = LinkState.Open;

    public override double Now => 0;
    public void Tell(byte[] message) => Arrive(message, reliable: true);
    public override void Flush() { }
    public override void Dispose() => State = LinkState.Closed;
    protected override void Exchange() { }
    protected override void Transmit(ReadOnlySpan<byte> message, bool reliable) { }
}
