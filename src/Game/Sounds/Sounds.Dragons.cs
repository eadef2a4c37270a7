using Pawstead.Engine;

namespace Pawstead.Game;

// Throats as long as a wolf's whole pack, and the fire and frost that come out of them.
public static partial class Sounds
{
    const float Wyvern = 1.3f, Ocean = 1.18f, Boss = .72f;

    public static SoundClip dragon_roar => field ??= One(Dragon_Roar);
    public static SoundClip[] dragon_attack => field ??= Several([Dragon_Snarl(.8f), Dragon_Snarl(1.2f)]);
    public static SoundClip dragon_idle => field ??= One(new(2.8f,
        new Hiss { Pitch = [(0, 200), (1.1f, 520)], Width = 1, Flutter = (.4f, 14), Loud = [(0, 0), (.8f, .6f), (1.15f, 0)] },
        new Hiss { At = 1.35f, Pitch = [(0, 480), (1.3f, 160)], Width = 1, Flutter = (.6f, 18), Loud = [(0, 0), (.2f, 1), (1.35f, 0)] },
        new Voice
        {
            At = 1.35f, Pitch = [(0, 44), (1.3f, 32)], Loud = [(0, 0), (.3f, .4f), (1.3f, 0)], Formants = Mouths.Growling, Edge = 26,
            Breath = .6f, Rough = .9f,
        }));
    public static SoundClip dragon_thump => field ??= One(new(.9f,
        new Thump { Pitch = (70, 28), Fade = .13f }, new Hiss { Pitch = 240, Width = 1.3f, Fade = .1f, Gain = .8f },
        new Hiss { At = .06f, Pitch = 1300, Width = 1.2f, Fade = .16f, Flutter = (.95f, 40), Gain = .2f }));

    /// <summary>One beat of the wings.</summary>
    public static SoundClip dragon_fly => field ??= One(new(.6f,
        new Hiss { Pitch = [(0, 180), (.22f, 620), (.55f, 160)], Width = 1.1f, Flutter = (.3f, 26), Loud = [(0, 0), (.2f, 1), (.56f, 0)] },
        new Thump { At = .16f, Pitch = (62, 40), Fade = .08f, Gain = .5f }));
    public static SoundClip dragon_fire => field ??= One(new(2.6f,
        new Hiss
        {
            Pitch = [(0, 420), (.3f, 950), (2.4f, 520)], Width = 1.4f, Flutter = (.45f, 19),
            Loud = [(0, 0), (.12f, 1), (1.8f, .85f), (2.55f, 0)],
        },
        new Hiss { Pitch = 130, Width = 1.2f, Flutter = (.5f, 9), Loud = [(0, 0), (.2f, .8f), (1.9f, .6f), (2.5f, 0)] },
        new Hiss { Pitch = 3200, Width = .8f, Flutter = (.98f, 60), Loud = [(0, 0), (.3f, .25f), (2.4f, 0)] }));
    public static SoundClip dragon_fireball => field ??= One(new(1.4f,
        new Thump { Pitch = (120, 34), Fade = .1f },
        new Hiss { Pitch = [(0, 1500), (.2f, 600), (1.3f, 200)], Width = 1.4f, Fade = .3f, Flutter = (.5f, 24) })
    { Echo = (Places.Valley, .12f) });

    // Ice sings when it is shaken.
    public static SoundClip snowdragon_roar => field ??= One(Dragon_Roar with
    {
        Parts =
        [
            .. Dragon_Roar.Parts,
            new Ring { At = .25f, Pitch = 1240, Fade = .9f, Loud = [(0, 0), (.5f, 1), (2.6f, .3f)], Gain = .05f },
            new Ring { At = .7f, Pitch = 1865, Fade = .8f, Loud = [(0, 0), (.4f, 1), (2.2f, .2f)], Gain = .035f },
        ],
    });
    public static SoundClip desertdragon_death => field ??= One(Dragon_Death);
    public static SoundClip desertdragon_smell => field ??= One(new(1.6f, Great_Sniff(0), Great_Sniff(.45f), Great_Sniff(.95f)));

    public static SoundClip blackdragon_roar => field ??= One(Dragon_Roar with { Tone = Boss });
    public static SoundClip[] blackdragon_attack => field ??= Several([Dragon_Snarl(.8f), Dragon_Snarl(1.1f), Dragon_Snarl(1.5f)], Boss);
    public static SoundClip blackdragon_death => field ??= One(Dragon_Death with { Tone = Boss });
    public static SoundClip wyvern_roar => field ??= One(Dragon_Roar with { Tone = Wyvern });
    public static SoundClip[] wyvern_attack => field ??= Several([Dragon_Snarl(.6f), Dragon_Snarl(.9f)], Wyvern);
    public static SoundClip wyvern_death => field ??= One(Dragon_Death with { Tone = Wyvern });
    public static SoundClip oceandragon_roar => field ??= One(Dragon_Roar with { Tone = Ocean, Echo = (Places.Cave, .3f) });
    public static SoundClip[] oceandragon_attack => field ??= Several([Dragon_Snarl(.7f), Dragon_Snarl(1)], Ocean);
    public static SoundClip oceandragon_death => field ??= One(Dragon_Death with { Tone = Ocean, Echo = (Places.Cave, .3f) });

    static SoundRecipe Dragon_Roar => new(3.2f,
        new Voice
        {
            Pitch = [(0, 38), (.35f, 58), (1.4f, 52), (3.2f, 34)], Loud = [(0, 0), (.2f, .8f), (.7f, 1), (2, .8f), (3.1f, 0)],
            Formants = Mouths.Roaring, Mouth = [(0, .5f), (.5f, 1), (1.8f, .9f), (3.2f, .5f)], Edge = 34, Breath = .7f, Rough = .8f,
            Growl = 19,
        },
        // Something in it screams.
        new Voice
        {
            Pitch = [(0, 210), (.4f, 365), (1.2f, 330), (2.4f, 190)], Loud = [(0, 0), (.5f, .3f), (1.4f, .22f), (2.4f, 0)],
            Formants = Mouths.Snarling, Mouth = [(0, .7f), (.6f, 1.2f), (2.4f, .7f)], Edge = 9, Breath = .4f, Rough = .7f, Growl = 27,
        },
        new Hiss
        {
            Pitch = [(0, 300), (.6f, 800), (3, 250)], Width = 1.3f, Flutter = (.5f, 16),
            Loud = [(0, 0), (.4f, .5f), (2.2f, .3f), (3.1f, 0)],
        })
    { Echo = (Places.Valley, .2f) };

    static SoundRecipe Dragon_Snarl(float seconds) => new(seconds,
        new Voice
        {
            Pitch = [(0, 46), (seconds * .35f, 74), (seconds, 42)],
            Loud = [(0, 0), (seconds * .15f, 1), (seconds * .6f, .8f), (seconds * .97f, 0)],
            Formants = Mouths.Snarling, Mouth = [(0, .45f), (seconds * .4f, .8f), (seconds, .4f)], Edge = 34, Breath = .8f, Rough = .8f,
            Growl = 23,
        },
        new Hiss
        {
            Pitch = [(0, 1300), (seconds, 500)], Width = 1.1f, Flutter = (.7f, 25), Loud = [(0, 0), (.06f, .5f), (seconds * .9f, 0)],
        },
        new Click { At = seconds * .62f, Pitch = 850, Gain = .8f });

    // It does not believe it, and then it does.
    static SoundRecipe Dragon_Death => new(4,
        new Voice
        {
            Pitch = [(0, 70), (.3f, 120), (.9f, 96), (1.3f, 104), (2.6f, 52), (4, 26)],
            Loud = [(0, 0), (.15f, 1), (1, .6f), (1.35f, .9f), (2.6f, .6f), (3.9f, 0)],
            Formants = Mouths.Roaring, Mouth = [(0, .7f), (.4f, 1.1f), (4, .45f)], Edge = 22, Breath = [(0, .3f), (4, 1.2f)],
            Rough = [(0, .4f), (4, 1)], Growl = 15,
        },
        new Hiss { At = 2.2f, Pitch = [(0, 500), (1.7f, 140)], Width = 1, Flutter = (.5f, 11), Loud = [(0, 0), (.4f, .7f), (1.7f, 0)] })
    { Echo = (Places.Valley, .2f) };

    static Hiss Great_Sniff(float at) => new()
    {
        At = at, Pitch = [(0, 500), (.3f, 1500)], Width = .8f, Flutter = (.4f, 26), Loud = [(0, 0), (.12f, .7f), (.26f, 1), (.36f, 0)],
    };
}
