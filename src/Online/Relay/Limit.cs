namespace Pawstead.Online;

/// <summary>How often something may happen within some seconds: far more often than an honest player does it.</summary>
public sealed class Limit(int most, double seconds)
{
    readonly Queue<double> lately = [];

    public bool Allows(double now)
    {
        if (!IsFresh(now) && lately.Count == most)
            return false;
        lately.Enqueue(now);
        return true;
    }

    /// <summary>Nothing has happened for so long that it is as good as new.</summary>
    public bool IsFresh(double now)
    {
        while (lately.TryPeek(out var first) && now - first > seconds)
            lately.Dequeue();
        return lately.Count == 0;
    }
}
