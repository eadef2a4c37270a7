namespace Pawstead.Engine;

/// <summary>A string that a finger lets go: a short noise runs to and fro along it and loses its edges.</summary>
public sealed record Pluck : SoundPart
{
    /// <summary>In Hertz.</summary>
    public required float Pitch { get; init; }

    /// <summary>Seconds until it is silent.</summary>
    public float Fade { get; init; } = 3;

    /// <summary>From 0 for a thumb to 1 for a nail.</summary>
    public float Edge { get; init; } = .4f;

    private protected override void Sound(Span<float> samples, float tone, Dice dice)
    {
        // The way of the wave in samples. Its softening takes half a sample; what is left over the whole ones gets a delay of its own.
        var way = SoundClip.Rate / (Pitch * tone) - .5f;
        var whole = (int)(way - .1f);
        var part = (1 - (way - whole)) / (1 + way - whole);
        var kept = MathF.Pow(.001f, way / (Fade * SoundClip.Rate));
        var line = Touch(whole, dice);
        var (at, soft, sent, late) = (0, 0f, 0f, 0f);
        for (var i = 0; i < samples.Length; i++)
        {
            var wave = line[at];
            var rounded = (wave + soft) * .5f * kept;
            soft = wave;
            late = part * (rounded - late) + sent;
            sent = rounded;
            line[at] = late;
            at = at + 1 == whole ? 0 : at + 1;
            samples[i] = wave;
        }
    }

    // Pulled aside at a seventh of its length, which leaves out the seventh overtone, the harsh one. What the body of the instrument
    // hears of it is its slope, the more of it the harder the pluck; and the finger adds some noise.
    float[] Touch(int length, Dice dice)
    {
        var (touch, noise, slope) = (new float[length], 0f, 0f);
        var hardness = .04f + Edge * .5f;
        for (var i = 0; i < length; i++)
        {
            var at = (float)i / length;
            var rises = at < 1 / 7f;
            noise += (Noise(dice) - noise) * hardness;
            slope += ((rises ? 6 / 7f : -1 / 7f) - slope) * MathF.Min(hardness * 3, 1);
            touch[i] = (rises ? at * 7 : (1 - at) * 7 / 6) * .6f - .3f + slope * (.25f + Edge * 1.5f) + noise * Edge * .7f;
        }
        return touch;
    }
}
