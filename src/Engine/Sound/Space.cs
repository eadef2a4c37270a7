namespace Pawstead.Engine;

/// <summary>The place around a sound, which answers it: a valley, a wood, a hall.</summary>
/// <param name="Seconds">Until the answer has died away.</param>
/// <param name="Distance">Seconds until the first answer comes.</param>
/// <param name="Dullness">From 0 for bare rock to 1 for moss and snow, which keep the high tones.</param>
public sealed record Space(float Seconds, float Distance = .02f, float Dullness = .4f)
{
    // Ways of the sound in samples, without common factors, or the place would ring.
    static readonly int[] ways = [1557, 1617, 1491, 1422, 1277, 1356];
    static readonly int[] scatter = [556, 441, 225];

    /// <summary>Adds the answer. A loop is answered as if it had always been playing.</summary>
    public void Answer(Span<float> samples, float share, bool loops = false)
    {
        var answer = new float[samples.Length];
        foreach (var way in ways)
            Bounce(samples, answer, way, loops);
        foreach (var way in scatter)
            Scatter(answer, way, loops);
        var late = (int)(Distance * SoundClip.Rate);
        for (var i = samples.Length - 1; i >= 0; i--)
        {
            var from = i - late;
            if (from < 0 && loops)
                from += samples.Length;
            if (from >= 0)
                samples[i] += answer[from] * share;
        }
    }

    void Bounce(ReadOnlySpan<float> samples, Span<float> answer, int way, bool loops)
    {
        var (line, at, dull) = (new float[way], 0, 0f);
        var kept = MathF.Pow(.001f, way / (Seconds * SoundClip.Rate));
        for (var round = loops ? 0 : 1; round < 2; round++)
            for (var i = 0; i < samples.Length; i++)
            {
                var back = line[at];
                dull = back + (dull - back) * Dullness;
                line[at] = samples[i] + dull * kept;
                at = at + 1 == way ? 0 : at + 1;
                if (round == 1)
                    answer[i] += back * .25f;
            }
    }

    static void Scatter(Span<float> answer, int way, bool loops)
    {
        var (line, at) = (new float[way], 0);
        for (var round = loops ? 0 : 1; round < 2; round++)
            foreach (ref var sample in answer)
            {
                var back = line[at];
                line[at] = sample + back * .5f;
                if (round == 1)
                    sample = back - sample * .5f;
                at = at + 1 == way ? 0 : at + 1;
            }
    }
}
