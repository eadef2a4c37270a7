namespace Pawstead.Online;

/// <summary>
/// How bad a connection is made on purpose, in each direction: the share of messages that are lost, seconds of delay and of
/// additional random delay, and the share that arrives twice. The same seed gives the same misfortunes.
/// </summary>
public sealed record LinkQuality(float Loss = 0, float Delay = 0, float Jitter = 0, float Duplicates = 0, int Seed = 1)
{
    public static readonly LinkQuality Untouched = new();
}

/// <summary>One direction of a bad connection.</summary>
sealed class BadRoad(LinkQuality quality)
{
    readonly PriorityQueue<(byte[] Message, bool Reliable), (double Due, int Order)> onTheWay = new();
    readonly Random luck = new(quality.Seed);
    double lastReliable;
    int order;

    public void Add(ReadOnlySpan<byte> message, bool reliable, double now)
    {
        var due = now + Delay();
        if (reliable)
        {
            // What must arrive is sent again when its receipt fails to come, and holds up what follows.
            while (luck.NextSingle() < quality.Loss)
                due += 2 * quality.Delay + 0.05;
            due = lastReliable = Math.Max(due, lastReliable);
        }
        else if (luck.NextSingle() < quality.Loss)
            return;
        else if (luck.NextSingle() < quality.Duplicates)
            onTheWay.Enqueue((message.ToArray(), false), (now + Delay(), order++));
        onTheWay.Enqueue((message.ToArray(), reliable), (due, order++));
    }

    public bool TryTake(double now, out byte[] message, out bool reliable)
    {
        (message, reliable) = ([], false);
        if (!onTheWay.TryPeek(out var next, out var when) || when.Due > now)
            return false;
        (message, reliable) = next;
        onTheWay.Dequeue();
        return true;
    }

    double Delay() => quality.Delay + quality.Jitter * luck.NextSingle();
}
