namespace Pawstead.Online;

/// <summary>Finds the relay's time from questions and answers: the quickest answer of late tells it best.</summary>
sealed class SharedClock
{
    const int Kept = 16;

    readonly (double RoundTrip, double Offset)[] samples = new (double, double)[Kept];
    int count;
    double nextQuestion;

    /// <summary>What the relay's clock is ahead of ours, in seconds.</summary>
    public double Offset { get; private set; }

    /// <summary>Seconds there and back, of the latest answers.</summary>
    public double RoundTrip { get; private set; }

    public bool ShouldAsk(double now)
    {
        if (now < nextQuestion)
            return false;
        nextQuestion = now + (count < 5 ? 0.1 : 1);
        return true;
    }

    public void Answer(double asked, double relay, double now)
    {
        var roundTrip = Math.Max(0, now - asked);
        RoundTrip = count == 0 ? roundTrip : RoundTrip + (roundTrip - RoundTrip) / 4;
        samples[count++ % Kept] = (roundTrip, relay - (asked + now) / 2);

        var best = samples[0];
        foreach (var sample in samples.AsSpan(0, Math.Min(count, Kept)))
            if (sample.RoundTrip < best.RoundTrip)
                best = sample;
        Offset = best.Offset;
    }
}
