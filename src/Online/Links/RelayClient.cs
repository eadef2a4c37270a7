namespace Pawstead.Online;

/// <summary>
/// What the clients for rooms, chat and voice have in common: one link to the relay, the shared clock, and one farewell for
/// each connection, at the start of the tick after it ended.
/// </summary>
public abstract class RelayClient : IDisposable
{
    const double LongestRest = 5; // seconds: a relay does not wait much longer for somebody who stands still
    const double WakingSeconds = 15; // seconds after waking in which a lost connection is put down to the sleep

    readonly WireWriter hello = new();
    Link? link;
    SharedClock clock = new();
    bool isOpen, saidHello, mayEnter, owesFarewell;
    double lastExchange, woke;

    private protected readonly WireWriter Out = new();

    /// <summary>The relay has let us in, and the link still stands.</summary>
    private protected bool IsWelcome { get; private set; }

    /// <summary>A connection made worse on purpose. It holds for later connections too.</summary>
    public LinkQuality Quality
    {
        get;
        set
        {
            field = value;
            if (link != null)
                link.Quality = value;
        }
    } = LinkQuality.Untouched;

    /// <summary>Seconds on the clock that all clients share, or on our own while there is no connection.</summary>
    public double ServerSeconds => link == null ? OwnSeconds : link.Now + clock.Offset;

    /// <summary>This program has just stood still for long, as when the computer slept.</summary>
    public bool HasJustWoken => link != null && link.Now < woke + WakingSeconds;

    /// <summary>The region of the relay that was reached last.</summary>
    public string Region { get; private set; } = "";

    /// <summary>Milliseconds to the relay and back.</summary>
    public int Ping => (int)Math.Round(clock.RoundTrip * 1000);

    public long BytesSent => link?.Sent ?? 0;
    public long BytesReceived => link?.Received ?? 0;

    /// <summary>Ends the connection now; the farewell comes with the next tick.</summary>
    public void Disconnect()
    {
        if (!isOpen)
            return;
        link!.Flush();
        link.Dispose();
        isOpen = mayEnter = IsWelcome = false;
        owesFarewell = true;
    }

    public virtual void Dispose() => link?.Dispose();

    private protected virtual double OwnSeconds => 0;

    private protected int Waiting => link?.Waiting ?? 0;

    private protected WireWriter BeginHello(Service service)
    {
        hello.Clear();
        hello.Byte((byte)service);
        return hello;
    }

    /// <summary>The hello must be written by now; it goes out as soon as the link stands.</summary>
    private protected void Open(Link newLink)
    {
        Forget(); // who connects anew has done with the old connection
        link = newLink;
        link.Quality = Quality;
        clock = new();
        (lastExchange, woke) = (link.Now, double.NegativeInfinity);
        isOpen = true;
        saidHello = false;
    }

    /// <summary>Ends the connection without a farewell.</summary>
    private protected void Forget()
    {
        Disconnect();
        owesFarewell = false;
        link = null;
    }

    /// <summary>Handles everything that has come since the last time.</summary>
    private protected void Exchange()
    {
        if (owesFarewell)
            SayFarewell();
        if (!isOpen)
            return;

        var current = link!;
        if (current.Now - lastExchange > LongestRest)
            woke = current.Now;
        lastExchange = current.Now;
        current.Update();
        if (current.State == LinkState.Open && !saidHello)
        {
            saidHello = true;
            current.Send(hello.Written, reliable: true);
        }

        // What is handled may end this connection, and begin another.
        while (isOpen && link == current && current.TryPeek(out var message) && TryHandle(message))
            current.Drop();
        if (isOpen && link == current && current.State == LinkState.Closed)
        {
            Disconnect();
            SayFarewell();
        }
        if (mayEnter && clock.ShouldAsk(link!.Now))
            AskTime();
    }

    private protected void Send(WireWriter message, bool reliable = true) => link?.Send(message.Written, reliable);

    /// <summary>Sends at once what was written since the last exchange.</summary>
    private protected void Flush() => link?.Flush();

    private protected abstract void Welcomed();

    /// <summary>False keeps this message, and all behind it, for the next tick.</summary>
    private protected abstract bool Handle(ref WireReader message);

    private protected abstract void Ended();

    bool TryHandle(ReadOnlySpan<byte> message)
    {
        var reader = new WireReader(message);
        switch (message)
        {
            case [(byte)CommonMessage.Welcome, ..]:
                reader.Byte();
                Region = reader.Text();
                mayEnter = true;
                return true;
            case [(byte)CommonMessage.Time, ..]:
                reader.Byte();
                clock.Answer(reader.Double(), reader.Double(), link!.Now);
                if (!IsWelcome)
                {
                    IsWelcome = true; // only now do we know the time, which a new room may be marked with
                    Welcomed();
                }
                return true;
            default:
                return Handle(ref reader);
        }
    }

    void AskTime()
    {
        Out.Clear();
        Out.Byte((byte)CommonMessage.Time);
        Out.Double(link!.Now);
        Send(Out, reliable: false);
    }

    void SayFarewell()
    {
        owesFarewell = false;
        Ended();
    }
}
