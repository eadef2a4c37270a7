using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Who plays the music: things that could be made of wood, gut, hide and bone. Strength runs from 0 to 1.</summary>
static class Band
{
    public static SoundPart String(float at, float pitch, float strength) =>
        new Pluck { At = at, Pitch = pitch, Edge = .16f + strength * .4f, Fade = 3.2f, Lasts = 3, Gain = .55f * strength };

    public static SoundPart Bell(float at, float pitch, float strength) => new Ring
    {
        At = at, Pitch = pitch, Fade = .9f, Lasts = 3.5f, Gain = .13f * strength,
        Partials = [(1, 1), (2.01f, .22f), (3.02f, .12f), (5.4f, .06f)],
    };

    public static SoundPart Flute(float at, float pitch, float seconds, float strength) => new Voice
    {
        At = at, Lasts = seconds + .15f, Gain = .165f * strength,
        Pitch = [(0, pitch * .985f), (.06f, pitch)], Loud = [(0, 0), (.07f, 1), (seconds * .6f, .8f), (seconds, .65f), (seconds + .14f, 0)],
        Edge = 1.9f, Breath = [(0, .4f), (.1f, .11f)], Sway = (.006f, 4.7f), Unsteady = .001f,
    };

    /// <summary>Two that never quite agree sound like many.</summary>
    public static SoundPart[] Pad(float at, float pitch, float seconds, float strength) =>
        [Pad_Voice(at, pitch * .998f, seconds, strength), Pad_Voice(at, pitch * 1.002f, seconds, strength)];

    /// <summary>The palm in the middle of a frame drum.</summary>
    public static SoundPart[] Drum(float at, float strength) =>
    [
        new Thump { At = at, Pitch = (104, 82), Fade = .13f, Lasts = .8f, Gain = .36f * strength },
        new Ring { At = at, Pitch = 131, Fade = .1f, Partials = [(1, 1), (1.34f, .6f), (1.9f, .3f)], Lasts = .6f, Gain = .12f * strength },
    ];

    /// <summary>The fingers at its rim.</summary>
    public static SoundPart[] Rim(float at, float strength) =>
    [
        new Ring { At = at, Pitch = 310, Fade = .035f, Partials = [(1, 1), (1.6f, .7f), (2.3f, .4f)], Lasts = .3f, Gain = .13f * strength },
        new Hiss { At = at, Pitch = 2300, Width = 1, Fade = .018f, Lasts = .15f, Gain = .16f * strength },
    ];

    static Voice Pad_Voice(float at, float pitch, float seconds, float strength) => new()
    {
        At = at, Lasts = seconds + 1.5f, Gain = .055f * strength, Pitch = pitch,
        Loud = [(0, 0), (1.2f, 1), (seconds, .9f), (seconds + 1.4f, 0)],
        Edge = 2.2f, Breath = 0, Sway = (.002f, .7f), Unsteady = 0,
    };
}
