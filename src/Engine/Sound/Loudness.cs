namespace Pawstead.Engine;

/// <summary>Brings clips to one loudness, so that the volumes in the game mean the same for a mouse and an elephant.</summary>
static class Loudness
{
    const float Wanted = .18f; // of a call, at its loudest moment
    const float WantedBars = .105f; // of music, in its fullest bars
    const float WantedBeat = .27f; // of music too: no drum in it may startle

    const int Moment = SoundClip.Rate / 8; // an ear needs so long to find a sound as loud as it is
    const int Bars = SoundClip.Rate * 6;

    // Blows and clicks may lose their tips: from the knee on they are pressed together, below the ceiling.
    const float Knee = .6f, Ceiling = .95f;
    const float MostOver = 2; // no peak is higher before it is pressed

    /// <param name="fade">Seconds in which the clip ends in silence. 0 for one that goes on from its end to its beginning.</param>
    public static short[] Settle(Span<float> samples, float fade, bool isMusic)
    {
        TakeRumble(samples, ends: fade > 0);
        if (fade > 0)
            RoundEnds(samples, fade);
        var (loudest, peak) = Measure(samples, Moment);
        var gain = MathF.Min((isMusic ? WantedBeat : Wanted) / loudest, MostOver / peak);
        if (isMusic)
            gain = MathF.Min(gain, WantedBars / Measure(samples, Bars).Loudest);
        var settled = new short[samples.Length];
        for (var i = 0; i < samples.Length; i++)
            settled[i] = (short)MathF.Round(Press(samples[i] * gain) * short.MaxValue);
        return settled;
    }

    static float Press(float sample)
    {
        var over = MathF.Abs(sample) - Knee;
        return over <= 0 ? sample : MathF.CopySign(Knee + (Ceiling - Knee) * MathF.Tanh(over / (Ceiling - Knee)), sample);
    }

    // Below 25 Hz nothing is heard, but it takes room from the rest.
    static void TakeRumble(Span<float> samples, bool ends)
    {
        const float Keep = 1 - MathF.Tau * 25 / SoundClip.Rate;
        var (before, rest) = (0f, 0f);
        // A loop has always been playing.
        if (!ends)
            foreach (var sample in samples)
                (before, rest) = (sample, Keep * (rest + sample - before));
        foreach (ref var sample in samples)
            (before, sample) = (sample, rest = Keep * (rest + sample - before));
    }

    static void RoundEnds(Span<float> samples, float fade)
    {
        var (start, end) = (SoundClip.Rate / 1000, Math.Min((int)(fade * SoundClip.Rate), samples.Length / 4));
        for (var i = 0; i < start; i++)
            samples[i] *= (float)i / start;
        for (var i = 0; i < end; i++)
            samples[^(i + 1)] *= (float)i / end;
    }

    /// <summary>The loudest stretch of that length as an ear hears it, which is dull for low tones.</summary>
    static (float Loudest, float Peak) Measure(ReadOnlySpan<float> samples, int window)
    {
        const float Dullness = MathF.Tau * 250 / SoundClip.Rate;
        var (low, sum, loudest, peak) = (0f, 0f, 0f, 0f);
        for (var i = 0; i < samples.Length; i++)
        {
            low += (samples[i] - low) * Dullness;
            var heard = samples[i] - low * .8f;
            sum += heard * heard;
            peak = MathF.Max(peak, MathF.Abs(samples[i]));
            if (i % window == window - 1 || i == samples.Length - 1)
                (loudest, sum) = (MathF.Max(loudest, sum), 0);
        }
        return (MathF.Max(MathF.Sqrt(loudest / window), 1e-6f), MathF.Max(peak, 1e-6f));
    }
}
