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
    public static SoundClip dragon_thump => field ??= One(new(1.1f,
        new Thump { Pitch = (74, 30), Fade = .12f, Gain = .6f },
        new Hiss { Pitch = [(0, 420), (.3f, 180)], Width = 1.3f, Fade = .09f, Gain = 1.5f },
        new Grains
        {
            At = .05f, Pitch = [(0, 700), (.9f, 1600)], Many = [(0, 900), (.25f, 300), (.9f, 0)], Gain = .7f,
            Loud = [(0, 1), (.9f, .1f)],
        }));

    /// <summary>One beat of the wings: skin that fills with air, and the way back.</summary>
    public static SoundClip dragon_fly => field ??= One(new(.85f,
        new Hiss
        {
            Pitch = [(0, 130), (.16f, 380), (.42f, 120)], Width = 1.2f, Flutter = (.35f, 30),
            Loud = [(0, 0), (.15f, 1), (.42f, 0)],
        },
        new Hiss { At = .13f, Pitch = [(0, 900), (.12f, 350)], Width = 1, Flutter = (.8f, 55), Fade = .045f, Gain = .8f },
        new Thump { At = .13f, Pitch = (105, 58), Fade = .05f, Gain = .45f },
        new Hiss { At = .4f, Pitch = [(0, 500), (.4f, 950)], Width = .8f, Flutter = (.4f, 24), Loud = [(0, 0), (.16f, .3f), (.42f, 0)] }));

    // It catches with a blow, roars in gusts, and crackles on where it went.
    public static SoundClip dragon_fire => field ??= One(new(3.1f,
        new Thump { Pitch = (110, 40), Fade = .11f, Gain = .8f },
        new Hiss
        {
            Pitch = [(0, 160), (.4f, 230), (2.3f, 130)], Width = 1.4f, Flutter = (.75f, 13),
            Loud = [(0, 0), (.1f, 1), (2, .9f), (2.6f, 0)],
        },
        new Hiss
        {
            Pitch = [(0, 300), (.25f, 700), (1.2f, 520), (2.5f, 330)], Width = 1.3f, Flutter = (.7f, 21),
            Loud = [(0, 0), (.08f, 1), (.5f, .8f), (1.9f, .9f), (2.4f, .25f), (3, 0)],
        },
        new Hiss
        {
            Pitch = [(0, 2200), (.3f, 1500), (2.5f, 1000)], Width = 1.2f, Flutter = (.8f, 37),
            Loud = [(0, 0), (.05f, .6f), (2, .4f), (2.5f, 0)],
        },
        new Voice
        {
            Pitch = [(0, 52), (2.3f, 40)], Loud = [(0, 0), (.15f, .5f), (1.9f, .4f), (2.4f, 0)], Formants = Mouths.Roaring, Mouth = .7f,
            Edge = 20, Breath = .4f, Rough = .8f, Growl = 18,
        },
        new Grains { At = .2f, Pitch = 2200, Spread = .8f, Dullness = .6f, Many = [(0, 30), (1, 90), (2, 110), (2.8f, 0)], Gain = 1.8f }));
    public static SoundClip dragon_fireball => field ??= One(new(2,
        new Thump { Pitch = (125, 36), Fade = .13f },
        new Hiss { Pitch = [(0, 1700), (.12f, 700), (1.3f, 180)], Width = 1.4f, Fade = .26f, Flutter = (.5f, 24), Gain = 2.2f },
        new Hiss { Pitch = [(0, 260), (1, 110)], Width = 1.4f, Flutter = (.7f, 12), Fade = .4f, Gain = 1.3f },
        new Grains
        {
            At = .1f, Pitch = 1900, Spread = .8f, Many = [(0, 250), (.5f, 90), (1.7f, 0)], Gain = 1.2f, Loud = [(0, 1), (1.7f, .3f)],
        })
    { Echo = (Places.Valley, .2f) });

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

    static SoundRecipe Dragon_Roar => new(4,
        // The chest, felt more than heard.
        new Voice
        {
            Gain = .5f, Pitch = [(0, 34), (.4f, 56), (1.5f, 50), (3.2f, 30)],
            Loud = [(0, 0), (.25f, .8f), (.7f, 1), (2.2f, .8f), (3.2f, 0)],
            Formants = [(90, 1), (260, .8f), (700, .5f), (1500, .25f)], Mouth = [(0, .6f), (.5f, 1.1f), (1.8f, 1), (3.2f, .55f)], Edge = 30,
            Breath = .35f, Rough = .75f, Growl = 15,
        },
        // The throat.
        new Voice
        {
            Pitch = [(0, 85), (.3f, 150), (.8f, 168), (1.9f, 132), (3, 62)], Loud = [(0, 0), (.3f, .6f), (.7f, 1), (2, .7f), (3, 0)],
            Formants = [(340, 1), (820, .8f), (1650, .5f), (2900, .25f)], Mouth = [(0, .5f), (.7f, 1.15f), (1.9f, .95f), (3, .5f)],
            Edge = 14, Breath = .45f, Rough = [(0, .9f), (.7f, .45f), (1.5f, .6f), (3, 1)], Growl = 23, Unsteady = .02f,
        },
        // Something in it screams, and breaks.
        new Voice
        {
            At = .25f, Pitch = [(0, 330), (.35f, 610), (.7f, 640), (.72f, 520), (1.2f, 490), (1.9f, 240)],
            Loud = [(0, 0), (.3f, .26f), (.9f, .22f), (1.8f, 0)], Formants = Mouths.Snarling, Mouth = 1.1f, Edge = 7, Breath = .3f,
            Rough = .7f, Growl = 41, Unsteady = .03f,
        },
        // What is left of the breath.
        new Hiss
        {
            At = 2.2f, Pitch = [(0, 700), (1.4f, 240)], Width = 1.1f, Flutter = (.6f, 15), Loud = [(0, 0), (.5f, .5f), (1.5f, 0)],
        })
    { Echo = (Places.Valley, .28f) };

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
