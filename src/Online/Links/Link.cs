namespace Pawstead.Online;

public enum LinkState { Opening, Open, Closed }

/// <summary>
/// A client's connection to a relay, over the network or within the process. It belongs to one thread, and everything
/// happens inside <see cref="Update"/>: what arrived there waits in a queue until it is read.
/// </summary>
public abstract class Link : IDisposable
{
    readonly MessageQueue arrived = new();
    BadRoad? outwards, inwards;

    public LinkState State { get; protected set; }

    /// <summary>Seconds on the clock that delays and round trips are measured with.</summary>
    public abstract double Now { get; }

    /// <summary>May be changed at any time; what is still on the way arrives at once.</summary>
    public LinkQuality Quality
    {
        get;
        set
        {
            Move(until: double.PositiveInfinity);
            field = value;
            (outwards, inwards) = value == LinkQuality.Untouched ? (null, null)
                : (new BadRoad(value), new BadRoad(value with { Seed = value.Seed + 1 }));
        }
    } = LinkQuality.Untouched;

    /// <summary>Bytes sent and received since the link was opened.</summary>
    public long Sent { get; private set; }
    public long Received { get; private set; }

    internal int Waiting => arrived.Count;

    public void Send(ReadOnlySpan<byte> message, bool reliable)
    {
        if (State != LinkState.Open)
            return;
        Sent += message.Length;
        if (outwards == null)
            Transmit(message, reliable);
        else
            outwards.Add(message, reliable, Now);
    }

    /// <summary>Receives what has come, and sends what is due.</summary>
    public void Update()
    {
        Exchange();
        Move(until: Now);
    }

    /// <summary>The oldest message that was not dropped yet. It is valid until the next update.</summary>
    public bool TryPeek(out ReadOnlySpan<byte> message)
    {
        message = arrived.Count > 0 ? arrived.First : default;
        return arrived.Count > 0;
    }

    public void Drop() => arrived.DropFirst();

    /// <summary>Sends at once what was queued since the last update.</summary>
    public abstract void Flush();

    public abstract void Dispose();

    protected abstract void Exchange();
    protected abstract void Transmit(ReadOnlySpan<byte> message, bool reliable);

    protected void Arrive(ReadOnlySpan<byte> message, bool reliable)
    {
        Received += message.Length;
        if (inwards == null)
            arrived.Add(message);
        else
            inwards.Add(message, reliable, Now);
    }

    void Move(double until)
    {
        while (outwards?.TryTake(until, out var message, out var reliable) == true)
            Transmit(message, reliable);
        while (inwards?.TryTake(until, out var message, out _) == true)
            arrived.Add(message);
    }
}
