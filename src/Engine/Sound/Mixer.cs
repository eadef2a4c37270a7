namespace Pawstead.Engine;

/// <summary>Adds up what the sources of a world play. The game and the sound card ask it from threads of their own.</summary>
public sealed class Mixer
{
    const float Ceiling = .95f;

    /// <summary>The share of a change of loudness that happens within one sample: no start, stop or slider is heard as a click.</summary>
    const float Ease = 1 / (.004f * SoundClip.Rate);
    const float Recovery = 1 - 1 / (.3f * 2 * SoundClip.Rate);

    // Pictures, some two seconds, for which it has not asked: then the card is away.
    const int Away = 120;

    readonly Lock gate = new();
    readonly Dictionary<SoundSource, Hearing> heard = [];
    readonly List<Sounding> sounding = [];
    float peak;

    // Pictures since the card last asked. One that went away asks no more, and may come back.
    int unasked;

    /// <summary>Hears what has begun, changed and ended in the world. Once for each picture.</summary>
    public void Follow(World world)
    {
        lock (gate)
        {
            if (++unasked > Away)
                sounding.RemoveAll(static sound => !sound.Loops || sound.IsEnding);
            foreach (var source in world.SoundSources)
                Follow(source);
            foreach (var (source, hearing) in heard)
                if (source.Object.IsGone && heard.Remove(source))
                    hearing.End();
        }
    }

    /// <summary>The next samples for the sound card: left and right in turn.</summary>
    public void Mix(Span<float> samples)
    {
        samples.Clear();
        lock (gate)
        {
            unasked = 0;
            foreach (var sound in sounding)
                sound.AddTo(samples);
            sounding.RemoveAll(static sound => sound.IsOver);
        }
        // Whatever is louder than the card can play makes everything quieter for a moment.
        foreach (ref var sample in samples)
        {
            peak = MathF.Max(MathF.Abs(sample), peak * Recovery);
            if (peak > Ceiling)
                sample *= Ceiling / peak;
        }
    }

    void Follow(SoundSource source)
    {
        if (!heard.TryGetValue(source, out var hearing))
            heard[source] = hearing = new();
        if (hearing.Starts != source.Starts)
        {
            hearing.End();
            (hearing.Starts, hearing.Awaited) = (source.Starts, source.Clip?.Made);
        }
        if (source.WasStopped || !source.Object.IsActive)
            hearing.End();
        if (hearing.Awaited is { IsCompletedSuccessfully: true, Result: var samples })
        {
            hearing.Awaited = null;
            sounding.Add(hearing.Sound = new(samples, source.AtEars, source.Pace));
        }
        if (hearing.Sound is { } sound)
            (sound.Goal, sound.Loops) = (source.AtEars, source.Loop);
    }

    /// <summary>What is heard of a source.</summary>
    sealed class Hearing
    {
        public int Starts;
        public Task<short[]>? Awaited;
        public Sounding? Sound;

        public void End()
        {
            if (Sound != null)
                Sound.IsEnding = true;
            (Awaited, Sound) = (null, null);
        }
    }

    /// <summary>A clip on its way to the ears.</summary>
    sealed class Sounding(short[] samples, Vector2 loudness, float pace)
    {
        public Vector2 Goal;
        public bool Loops, IsEnding;
        int next;

        // Between this sample and the next.
        float part;

        public bool IsOver => next >= samples.Length || IsEnding && loudness.X + loudness.Y < 1e-4f;

        public void AddTo(Span<float> mix)
        {
            var goal = IsEnding ? default : Goal;
            for (var i = 0; i < mix.Length; i += 2)
            {
                if (next >= samples.Length)
                    return;
                loudness += (goal - loudness) * Ease;
                var (now, then) = (samples[next], samples[next + 1 < samples.Length ? next + 1 : Loops ? 0 : next]);
                var sample = (now + (then - now) * part) * loudness / short.MaxValue;
                mix[i] += sample.X;
                mix[i + 1] += sample.Y;
                part += pace;
                next += (int)part;
                part -= (int)part;
                if (next >= samples.Length && Loops)
                    next -= samples.Length;
            }
        }
    }
}
