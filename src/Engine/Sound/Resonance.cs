namespace Pawstead.Engine;

/// <summary>Lets the sounds near a pitch through: a hollow of the mouth, or the colour of a noise. It may be retuned at any time.</summary>
struct Resonance
{
    float first, second, slope, damping, share;

    /// <param name="width">In Hertz. The narrower, the longer it rings.</param>
    public void Tune(float pitch, float width)
    {
        pitch = Math.Clamp(pitch, 10, .45f * SoundClip.Rate);
        slope = MathF.Tan(MathF.PI * pitch / SoundClip.Rate);
        damping = width / pitch;
        share = 1 / (1 + slope * (slope + damping));
    }

    /// <summary>What lies in the band, as loud as before at its middle.</summary>
    public float Band(float sample)
    {
        Pass(sample, out var band);
        return band * damping;
    }

    /// <summary>What lies below.</summary>
    public float Low(float sample) => Pass(sample, out _);

    float Pass(float sample, out float band)
    {
        var rest = sample - second;
        band = share * (first + slope * rest);
        var low = second + slope * band;
        first = 2 * band - first;
        second = 2 * low - second;
        return low;
    }
}
