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
        var (drift, beats, folds) = (new Drift(), new Beats(), new Folds());
        var (breath, rough, loud, hiss) = (0f, 0f, 1f, 0f);
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % Beat == 0)
            {
                var now = Second(i);
                (breath, rough) = (Breath[now], Rough[now]);
                var pitch = Pitch[now] * tone * drift.Next(Sway, Unsteady, dice);
                folds.Step = pitch / SoundClip.Rate;
                edge.Tune(pitch * Edge, pitch * Edge * 1.4f);
                for (var f = 0; f < hollows.Length; f++)
                {
                    var middle = Formants[f].Pitch * tone * Mouth[now];
                    hollows[f].Tune(middle, 50 + middle * .11f);
                }
                loud = 1 - rough * beats.Next(Growl, dice);
            }
            var swing = folds.Next(rough, Unsteady, dice);
            // The folds let air through while they are open. It hisses in the mouth, however dull the voice is.
            hiss += (Noise(dice) - hiss) * .45f;
            var air = hiss * breath * (.4f + folds.Phase) * 3;
            if (hollows.Length == 0)
            {
                samples[i] = edge.Low((swing + air) * loud);
                continue;
            }
            var throat = edge.Low(swing * loud) + air * (.3f + .7f * loud);
            var sound = throat * .06f;
            for (var f = 0; f < hollows.Length; f++)
                sound += hollows[f].Band(throat) * Formants[f].Gain;
            samples[i] = sound;
        }
    }

    /// <summary>A living voice never quite finds its note, and never sways like a clock.</summary>
    struct Drift
    {
        float off, goal, sway;
        int left;

        /// <summary>By how much the pitch differs now.</summary>
        public float Next((float Depth, float Pace) usual, float unsteady, Dice dice)
        {
            if (--left <= 0)
                (goal, left) = (Noise(dice) * (.003f + unsteady * 1.6f), dice.Whole(60, 320));
            off += (goal - off) * .012f;
            sway += MathF.Tau * usual.Pace * (1 + off * 12) * Beat / SoundClip.Rate;
            return 1 + off + usual.Depth * (1 + off * 25) * MathF.Sin(sway);
        }
    }

    /// <summary>A growl breaks up into single beats, each of a length and a depth of its own: even ones would be an engine's.</summary>
    struct Beats()
    {
        float phase = 1, pace, depth;

        /// <summary>The share of loudness that is missing now.</summary>
        /// <param name="usual">So many a second.</param>
        public float Next(float usual, Dice dice)
        {
            phase += pace * Beat / SoundClip.Rate;
            if (phase >= 1)
                (phase, pace, depth) = (phase - 1, usual * dice.Real(.6f, 1.5f), dice.Real(.35f, 1));
            return depth * (.5f - .5f * MathF.Cos(MathF.Tau * phase));
        }
    }

    /// <summary>They open and close, and no swing is quite like the last.</summary>
    struct Folds()
    {
        float length = 1, strength = 1, odd = 1;
        bool isDouble;

        /// <summary>The share of a swing that passes with each sample.</summary>
        public float Step;

        public float Phase { get; private set; }

        public float Next(float rough, float unsteady, Dice dice)
        {
            Phase += Step * length;
            if (Phase >= 1)
            {
                Phase -= 1;
                // Under pressure every second swing falls short, for a while: the voice drops an octave and rasps.
                if (dice.Chance(isDouble ? .03f : .04f * rough))
                    isDouble = !isDouble;
                odd = -odd;
                var lame = isDouble ? odd * rough : 0;
                length = 1 + Noise(dice) * (unsteady + .12f * rough) + lame * .06f;
                strength = 1 + Noise(dice) * (unsteady * 5 + .5f * rough) + lame * .45f;
            }
            return Saw(Phase, Step) * strength;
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
