namespace Pawstead.Online;

/// <summary>One connected client, as the relay sees it.</summary>
abstract class Guest
{
    const int MostMessagesASecond = 2000; // a master who peoples a new room sends some hundreds

    double second;
    int messages;

    public Visit? Visit;
    public bool HasLeft;
    public int BadMessages;

    public abstract void Send(ReadOnlySpan<byte> message, bool reliable);
    public abstract void Close();

    public bool MaySendMore(double now)
    {
        if (now - second >= 1)
            (second, messages) = (now, 0);
        return ++messages <= MostMessagesASecond;
    }
}

/// <summary>What a client does here: play in a room, chat or talk.</summary>
abstract class Visit(Relay relay, Guest guest)
{
    protected readonly Relay Relay = relay;
    public readonly Guest Guest = guest;

    /// <summary>False for what no honest client sends.</summary>
    public abstract bool Handle(ref WireReader message);

    public abstract void End();

    /// <summary>Sends what stands in the relay's writer.</summary>
    public void Send(bool reliable = true) => Guest.Send(Relay.Out.Written, reliable);
}
