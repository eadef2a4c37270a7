namespace Pawstead.Online;

/// <summary>One connected client, as the relay sees it.</summary>
abstract class Guest
{
    const int Usual = 1000; // bytes

    double second;
    int messages, bytes;

    public Visit? Visit;
    public bool HasLeft;

    /// <summary>The same for all who come from one address: whoever comes twice still has one voice.</summary>
    public virtual object Home => this;

    public int BadMessages;

    public abstract void Send(ReadOnlySpan<byte> message, bool reliable);
    public abstract void Close();

    public bool MaySendMore(double now, int size)
    {
        if (now - second >= 1)
            (second, messages, bytes) = (now, 0, 0);
        messages++;
        bytes += size;
        var most = Visit?.MostMessages ?? Visit.Most;
        return messages <= most && bytes <= most * Usual;
    }
}

/// <summary>What a client does here: play in a room, chat or talk.</summary>
abstract class Visit(Relay relay, Guest guest)
{
    public const int Most = 2000; // a master who peoples a new room sends some hundreds

    protected readonly Relay Relay = relay;
    public readonly Guest Guest = guest;

    /// <summary>In a second. An honest client stays far below.</summary>
    public virtual int MostMessages => Most;

    /// <summary>False for what no honest client sends.</summary>
    public abstract bool Handle(ref WireReader message);

    public abstract void End();

    /// <summary>Sends what stands in the relay's writer.</summary>
    public void Send(bool reliable = true) => Guest.Send(Relay.Out.Written, reliable);
}
