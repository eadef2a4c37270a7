namespace Pawstead.Engine;

/// <summary>One of the things that sound together in a clip.</summary>
public abstract record SoundPart
{
    /// <summary>Pitches, colours and loudness are looked up anew after so many samples.</summary>
    private protected const int Beat = 32;

    /// <summary>Second of the clip at which it begins.</summary>
    public float At { get; init; }

    /// <summary>Seconds. What has no end of its own sounds to the end of the clip.</summary>
    public float Lasts { get; init; } = float.PositiveInfinity;
    public float Gain { get; init; } = 1;

    /// <summary>How loud it is at each of its seconds.</summary>
    public Curve Loud { get; init; } = 1;

    internal void AddTo(Span<float> clip, float tone, Dice dice)
    {
        var start = Math.Min((int)(At * SoundClip.Rate), clip.Length);
        clip = clip[start..(int)Math.Min(start + Lasts * SoundClip.Rate, clip.Length)];
        var own = new float[clip.Length];
        Sound(own, tone, dice);
        var loud = 0f;
        for (var i = 0; i < own.Length; i++)
        {
            if (i % Beat == 0)
                loud = Gain * Loud[Second(i)] * MathF.Min(1, (Lasts - Second(i)) / .03f);
            clip[i] += own[i] * loud;
        }
    }

    /// <param name="tone">Multiplies all pitches: above 1 for a smaller animal.</param>
    private protected abstract void Sound(Span<float> samples, float tone, Dice dice);

    private protected static float Second(int sample) => (float)sample / SoundClip.Rate;
    private protected static float Noise(Dice dice) => dice.Real(-1, 1);
}
