namespace Pawstead.Engine;

/// <summary>Air, water, earth, grass: noise of one colour.</summary>
public sealed record Hiss : SoundPart
{
    /// <summary>The middle of the noise in Hertz, and its width as a share of that.</summary>
    public required Curve Pitch { get; init; }
    public float Width { get; init; } = .6f;

    /// <summary>Seconds in which it dies away to a third. Without them it follows its loudness only.</summary>
    public float Fade { get; init; } = float.PositiveInfinity;

    /// <summary>The share of loudness that comes and goes by chance, so many times a second.</summary>
    public (float Depth, float Pace) Flutter { get; init; }

    private protected override void Sound(Span<float> samples, float tone, Dice dice)
    {
        var (wide, narrow) = (new Resonance(), new Resonance());
        var (loud, flutter, goal, left) = (0f, 0f, 0f, 0f);
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % Beat == 0)
            {
                var now = Second(i);
                var pitch = Pitch[now] * tone;
                wide.Tune(pitch, pitch * Width * 1.5f);
                narrow.Tune(pitch, pitch * Width);
                if ((left -= Second(Beat)) <= 0 && Flutter.Depth > 0)
                    (left, goal) = (dice.Real(.5f, 1.5f) / Flutter.Pace, dice.Real(0, Flutter.Depth));
                flutter += (goal - flutter) * Math.Min(Flutter.Pace * Second(Beat) * 3, 1);
                // Of a narrow band little is left.
                loud = MathF.Exp(-now / Fade) * (1 - flutter) * MathF.Sqrt(6000 / (pitch * Width + 200));
            }
            samples[i] += narrow.Band(wide.Band(Noise(dice))) * loud;
        }
    }
}

/// <summary>Something heavy and soft meets the ground.</summary>
public sealed record Thump : SoundPart
{
    // Small loudspeakers are mute below 200 Hz. The ear makes up the low tone out of its overtones.
    const int Overtones = 5;

    /// <summary>The tone in Hertz at the blow, and where it sinks to.</summary>
    public (float From, float To) Pitch { get; init; } = (90, 40);

    /// <summary>Seconds in which it dies away to a third.</summary>
    public float Fade { get; init; } = .045f;

    private protected override void Sound(Span<float> samples, float tone, Dice dice)
    {
        var (phase, earth) = (0f, new Resonance());
        earth.Tune(Pitch.From * 3 * tone, Pitch.From * 5 * tone);
        for (var i = 0; i < samples.Length; i++)
        {
            var left = MathF.Exp(-Second(i) / Fade);
            phase += (Pitch.To + (Pitch.From - Pitch.To) * left) * tone / SoundClip.Rate;
            samples[i] += Body(phase, left) * left + earth.Low(Noise(dice)) * left * left * MathF.Sqrt(left);
        }
    }

    // The higher, the sooner they are gone.
    static float Body(float phase, float left)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * phase);
        var (before, now, share, body) = (0f, sin, 1f, sin);
        for (var i = 0; i < Overtones; i++)
        {
            (before, now) = (now, 2 * cos * now - before);
            share *= .8f * MathF.Sqrt(left);
            body += now * share;
        }
        return body;
    }
}

/// <summary>Something hard meets something hard: teeth, hooves, stones.</summary>
public sealed record Click : SoundPart
{
    public float Pitch { get; init; } = 2500;

    private protected override void Sound(Span<float> samples, float tone, Dice dice)
    {
        var knock = new Resonance();
        knock.Tune(Pitch * tone, Pitch * tone * .35f);
        var struck = SoundClip.Rate * 3 / 1000;
        for (var i = 0; i < samples.Length; i++)
            samples[i] += knock.Band(i < struck ? Noise(dice) * 3 : 0);
    }
}

/// <summary>Metal, glass, ice: tones that fit together in no scale and die away, the high ones first.</summary>
public sealed record Ring : SoundPart
{
    /// <summary>In Hertz.</summary>
    public required float Pitch { get; init; }

    /// <summary>Seconds in which the lowest tone dies away to a third.</summary>
    public float Fade { get; init; } = .5f;
    public (float Pitch, float Gain)[] Partials { get; init; } = [(1, 1), (2.76f, .5f), (5.4f, .3f), (8.93f, .15f)];

    private protected override void Sound(Span<float> samples, float tone, Dice dice)
    {
        foreach (var (multiple, gain) in Partials)
        {
            var step = MathF.Tau * Pitch * multiple * tone * (1 + Noise(dice) * .003f) / SoundClip.Rate;
            if (step > 2.8f)
                continue;
            var fade = MathF.Exp(-MathF.Sqrt(multiple) / (Fade * SoundClip.Rate));
            // A point that circles and nears the middle.
            var (turn, at) = (new Complex(MathF.Cos(step), MathF.Sin(step)) * fade, new Complex(gain, 0));
            for (var i = 0; i < samples.Length; i++, at *= turn)
                samples[i] += (float)at.Imaginary;
        }
    }
}

/// <summary>Many small hard things that strike each other by chance: gravel, dry leaves, snow, embers.</summary>
public sealed record Grains : SoundPart
{
    /// <summary>The middle of their pitches in Hertz, and how far they lie apart: .5 for half as high to twice as high.</summary>
    public required Curve Pitch { get; init; }
    public float Spread { get; init; } = .5f;

    /// <summary>How many a second.</summary>
    public required Curve Many { get; init; }

    /// <summary>From .1 for glass, which rings, to 1 for earth, which does not.</summary>
    public float Dullness { get; init; } = .5f;

    private protected override void Sound(Span<float> samples, float tone, Dice dice)
    {
        Span<Resonance> ringing = stackalloc Resonance[4];
        Span<float> struck = stackalloc float[4];
        foreach (ref var one in ringing)
            one.Tune(1000, 1000);
        var (chance, next) = (0f, 0);
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % Beat == 0)
                chance = Many[Second(i)] / SoundClip.Rate;
            if (dice.Chance(chance))
            {
                var pitch = Pitch[Second(i)] * tone * MathF.Pow(1 + Spread * 2, Noise(dice));
                var strength = dice.Real(0, 1);
                next = (next + 1) % ringing.Length;
                ringing[next].Tune(pitch, pitch * Dullness);
                // Most are faint, and a few stand out.
                struck[next] = strength * strength * strength * SoundClip.Rate / (MathF.Tau * pitch * Dullness);
            }
            for (var n = 0; n < ringing.Length; n++)
                samples[i] += ringing[n].Band(struck[n]);
            struck.Clear();
        }
    }
}
