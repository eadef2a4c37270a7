using Pawstead.Engine;

namespace Pawstead.Game;

public static partial class Sounds
{
    public static SoundClip[] thunder => field ??= Several([Thunder(.2f), Thunder(.6f), Thunder(1.1f)]);

    /// <summary>On grass and leaves, without an end.</summary>
    public static SoundClip rain => field ??= SoundRecipe.Make(nameof(rain), 8, static dice => new(8,
    [
        new Hiss { Pitch = 2600, Width = 1.5f, Flutter = (.25f, 30), Gain = .8f },
        new Hiss { Pitch = 700, Width = 1.3f, Flutter = (.35f, 12), Gain = .5f },
        .. Enumerable.Range(0, 60).Select(_ => Drop(dice.Real(0, 7.8f), dice.Real(500, 1500)) with { Gain = dice.Real(.05f, .25f) }),
    ])
    { End = ClipEnd.Flows });

    public static SoundClip splash => field ??= One(new(1,
        new Hiss
        {
            Pitch = [(0, 900), (.25f, 2400), (1, 3500)], Width = 1.2f, Loud = [(0, 0), (.02f, 1), (.2f, .45f), (.95f, 0)],
            Flutter = (.5f, 40)
        },
        new Thump { Pitch = (130, 55), Fade = .07f }, Drop(.12f, 420), Drop(.24f, 610), Drop(.33f, 500), Drop(.5f, 760)));

    /// <summary>A foot in shallow water.</summary>
    public static SoundClip[] splash_step => field ??= Varied(2, new(.4f,
        new Hiss { Pitch = [(0, 1100), (.3f, 2800)], Width = 1, Loud = [(0, 0), (.015f, 1), (.12f, .35f), (.38f, 0)], Flutter = (.6f, 50) },
        Drop(.05f, 560), Drop(.13f, 820)));

    public static SoundClip ui_tap => field ??= One(new(.09f,
        new Ring { Pitch = 620, Fade = .014f, Partials = [(1, 1), (2.7f, .3f)] }, new Click { Pitch = 1700, Gain = .12f }));
    public static SoundClip ui_open => field ??= One(new(.4f, Wood(0, 440), Wood(.07f, 587)));
    public static SoundClip ui_levelup => field ??= One(new(1.6f,
        Wood(0, 392), Wood(.13f, 494), Wood(.26f, 587), Bell(.26f, 1175), Bell(.4f, 1760))
    { Echo = (Places.Hall, .2f) });

    static SoundRecipe Thunder(float away) => new(4.6f,
        new Hiss
        {
            Pitch = [(0, 2600 / (1 + away * 4)), (.15f, 700), (1, 200)], Width = 1.4f,
            Loud = [(0, 0), (.01f + away * .3f, 1), (.35f + away, .2f), (1.2f, 0)], Flutter = (.8f, 34), Gain = 1.4f - away
        },
        new Hiss
        {
            Pitch = [(0, 210), (1, 130), (4.5f, 70)], Width = 1.3f, Loud = [(0, 0), (.1f + away * .3f, 1), (1, .6f), (4.5f, 0)],
            Flutter = (.85f, 5), Gain = 1.3f
        },
        new Hiss { At = .4f, Pitch = [(0, 90), (4, 55)], Width = 1.2f, Loud = [(0, 0), (.3f, 1), (4, 0)], Flutter = (.8f, 3), Gain = 1.2f })
    { Echo = (Places.Sky, .5f) };

    // A bubble sings higher while it closes.
    static Ring Drop(float at, float pitch) => new()
    {
        At = at, Pitch = pitch, Fade = .022f, Partials = [(1, 1), (1.4f, .5f)], Gain = .35f
    };

    static Ring Wood(float at, float pitch) => new()
    {
        At = at, Pitch = pitch, Fade = .07f, Partials = [(1, 1), (3.9f, .25f), (9.2f, .06f)]
    };
    static Ring Bell(float at, float pitch) => new() { At = at, Pitch = pitch, Fade = .4f, Gain = .3f };
}
