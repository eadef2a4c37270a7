namespace Pawstead.Online;

/// <summary>What was last sent or received of one part of an object's state.</summary>
sealed class StateRecord
{
    const int Repeats = 5; // the last state before a rest may be lost, several times over on a bad line
    const double RestInterval = 1;

    byte[] last = [];
    int length = -1;
    int repeated;
    double sent;
    uint stamp;
    bool hasStamp;

    public readonly OnceCounters Once = new();

    public void SendAgain() => length = -1;

    public void Restart()
    {
        SendAgain();
        hasStamp = false;
        Once.Restart();
    }

    /// <summary>Whether this state must go out; it is then taken as sent.</summary>
    public bool IsNews(ReadOnlySpan<byte> state, Delivery delivery, double now)
    {
        if (length >= 0 && state.SequenceEqual(last.AsSpan(0, length)))
        {
            if (delivery == Delivery.OnChange || repeated >= Repeats && now - sent < RestInterval)
                return false;
            repeated++;
        }
        else
        {
            if (last.Length < state.Length)
                last = new byte[state.Length * 2];
            state.CopyTo(last);
            length = state.Length;
            repeated = 0;
        }
        sent = now;
        return true;
    }

    /// <summary>False for a state that comes twice, or after a newer one.</summary>
    public bool IsNewer(uint written)
    {
        if (hasStamp && (int)(written - stamp) <= 0)
            return false;
        (stamp, hasStamp) = (written, true);
        return true;
    }
}
