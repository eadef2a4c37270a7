namespace Pawstead.Engine;

/// <summary>A throat: folds that open and close at a pitch, and a mouth whose hollows colour it. All animals speak with it.</summary>
public sealed record Voice : SoundPart
{
    /// <summary>In Hertz.</summary>
    public required Curve Pitch { get; init; }

    /// <summary>The pitches that the mouth favours, and how much. Without them the voice is bare.</summary>
    public (float Pitch, float Gain)[] Formants { get; init; } = [];

    /// <summary>Multiplies the formants: an opening mouth raises them.</summary>
    public Curve Mouth { get; init; } = 1;

    /// <summary>Up to how many times its pitch the voice is strong: a howl 2, a trumpet 20.</summary>
    public float Edge { get; init; } = 6;

    /// <summary>The share of air that hisses along.</summary>
    public Curve Breath { get; init; } = .04f;

    /// <summary>The share of the pitch by which it sways, and how often a second.</summary>
    public (float Depth, float Pace) Sway { get; init; } = (.006f, 5);

    /// <summary>From 0 for a clear voice to 1 for a growl that breaks up into single beats, so many a second.</summary>
    public Curve Rough { get; init; } = 0;
    public float Growl { get; init; } = 32;

    /// <summary>The share by which each swing of the folds differs from the last.</summary>
    public float Unsteady { get; init; } = .01f;

    private protected override void Sound(Span<float> samples, float tone, Dice dice)
    {
        var hollows = new Resonance[Formants.Length];
        var edge = new Resonance();
        var (phase, step, swing, strength, growl, drift) = (0f, 0f, 1f, 1f, dice.Real(0, 1), 0f);
        var (breath, rough, beats) = (0f, 0f, 1f);
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % Beat == 0)
            {
                var now = Second(i);
                // A living voice never quite finds its note.
                drift += (Noise(dice) * .04f - drift) * .02f;
                var pitch = Pitch[now] * tone * (1 + drift + Sway.Depth * MathF.Sin(MathF.Tau * Sway.Pace * now));
                step = pitch / SoundClip.Rate;
                edge.Tune(pitch * Edge, pitch * Edge * 1.4f);
                for (var f = 0; f < hollows.Length; f++)
                {
                    var middle = Formants[f].Pitch * tone * Mouth[now];
                    hollows[f].Tune(middle, 50 + middle * .11f);
                }
                (breath, rough) = (Breath[now], Rough[now]);
                growl += Growl * (1 + Noise(dice) * .5f) * Beat / SoundClip.Rate;
                beats = 1 - rough * (.5f + .5f * MathF.Sin(MathF.Tau * growl));
            }
            phase += step * swing;
            if (phase >= 1)
            {
                phase -= 1;
                swing = 1 + Noise(dice) * (Unsteady + .12f * rough);
                strength = 1 + Noise(dice) * (Unsteady * 3 + .5f * rough);
            }
            // The folds let air through while they are open.
            var air = breath > 0 ? Noise(dice) * breath * (.4f + phase) : 0;
            var folds = edge.Low((Saw(phase, step) * strength + air * 3) * beats);
            var sound = hollows.Length == 0 ? folds : folds * .12f;
            for (var f = 0; f < hollows.Length; f++)
                sound += hollows[f].Band(folds) * Formants[f].Gain;
            samples[i] = sound;
        }
    }

    /// <summary>Rises and falls back at once. The fall is rounded by a sample each side, or high voices would whistle.</summary>
    static float Saw(float phase, float step)
    {
        var saw = 2 * phase - 1;
        if (phase < step)
        {
            var t = phase / step;
            return saw - (2 * t - t * t - 1);
        }
        if (phase > 1 - step)
        {
            var t = (phase - 1) / step;
            return saw - (t * t + 2 * t + 1);
        }
        return saw;
    }
}
