namespace Pawstead.Engine;

/// <summary>How a clip is made: what sounds in it, and where.</summary>
/// <param name="Length">Seconds.</param>
public sealed record SoundRecipe(float Length, params SoundPart[] Parts)
{
    const float SeamSeconds = .25f, RingSeconds = 4;

    /// <summary>Multiplies all pitches: the same throat in a smaller animal.</summary>
    public float Tone { get; init; } = 1;

    /// <summary>The place that answers, and the share of its answer.</summary>
    public (Space Place, float Share)? Echo { get; init; }

    public ClipEnd End { get; init; }

    /// <summary>The name also decides what chance does in it.</summary>
    public SoundClip Make(string name) => new(name, Length, () => Render(new(Seed(name))));

    /// <summary>For what is too long to be written down before somebody wants to hear it.</summary>
    public static SoundClip Make(string name, float length, Func<Dice, SoundRecipe> write) => new(name, length, () =>
    {
        var dice = new Dice(Seed(name));
        return write(dice).Render(dice);
    });

    short[] Render(Dice dice)
    {
        var length = (int)MathF.Round(Length * SoundClip.Rate);
        var over = (int)(End switch { ClipEnd.Flows => SeamSeconds, ClipEnd.RingsOn => RingSeconds, _ => 0 } * SoundClip.Rate);
        var samples = new float[length + over];
        foreach (var part in Parts)
            part.AddTo(samples, Tone, dice);
        var clip = samples.AsSpan(0, length);
        var rest = samples.AsSpan(length);
        if (End == ClipEnd.RingsOn)
            for (var i = 0; i < rest.Length; i++)
                clip[i % length] += rest[i];
        if (Echo is { } echo)
            echo.Place.Answer(End == ClipEnd.RingsOn ? clip : samples, echo.Share, End == ClipEnd.RingsOn);
        if (End == ClipEnd.Flows)
            for (var i = 0; i < rest.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI / 2 * i / rest.Length);
                clip[i] = clip[i] * sin + rest[i] * cos;
            }
        // An answer from the hills would still be heard, and must not break off.
        var fade = End is ClipEnd.Flows or ClipEnd.RingsOn ? 0 : Echo == null ? .02f : .5f;
        return Loudness.Settle(clip, fade, isMusic: End is ClipEnd.RingsOn or ClipEnd.RingsOut);
    }

    // The same in each run, unlike a text's own hash.
    static ulong Seed(string name)
    {
        var seed = 14695981039346656037;
        foreach (var letter in name)
            seed = (seed ^ letter) * 1099511628211;
        return seed;
    }
}

public enum ClipEnd
{
    Silent,

    /// <summary>A loop whose last moments change into the first ones.</summary>
    Flows,

    /// <summary>A loop of notes: those of the end are still heard when it begins again.</summary>
    RingsOn,

    /// <summary>A piece of music that is over when its last notes have died away.</summary>
    RingsOut,
}
