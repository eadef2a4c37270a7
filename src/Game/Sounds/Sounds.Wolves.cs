using Pawstead.Engine;

namespace Pawstead.Game;

public static partial class Sounds
{
    /// <summary>Songs: a wolf takes another one each time.</summary>
    public static SoundClip[] wolf_howl => field ??= Several(
    [
        // It breaks up into its note, holds it, and lets it sink.
        Howl((0, 290), (.2f, 345), (.42f, 380), (.46f, 520), (.75f, 572), (1.4f, 560), (2.3f, 545), (2.9f, 500), (3.05f, 455), (3.9f, 300)),
        // It slides up late, and steps down once.
        Howl((0, 250), (.5f, 330), (1, 440), (1.5f, 478), (2.2f, 470), (2.24f, 408), (3, 398), (3.4f, 350), (3.9f, 255)),
        // High, with a turn in the middle.
        Howl((0, 360), (.12f, 430), (.16f, 640), (.6f, 668), (1.2f, 590), (1.6f, 575), (2.1f, 640), (2.7f, 610), (3.3f, 480), (3.9f, 330)),
    ]);

    public static SoundClip[] wolf_attack => field ??= Several([Snap(.25f), Snap(.35f), Snap(.5f)]);
    public static SoundClip wolf_bite => field ??= One(Bite);

    // Breath for breath, and deep in the throat.
    public static SoundClip wolf_growl => field ??= One(new(4.2f, new Voice
    {
        Pitch = [(0, 72), (.9f, 88), (1.7f, 78), (2.1f, 70), (2.9f, 94), (4.2f, 70)],
        Loud = [(0, 0), (.3f, 1), (1.4f, .85f), (2, .3f), (2.3f, .9f), (3.1f, .8f), (4.15f, 0)],
        Formants = [(330, .8f), (640, 1), (1350, .8f), (2600, .45f)],
        Mouth = [(0, .9f), (.9f, 1.15f), (2, .85f), (3, 1.25f), (4.2f, .9f)], Edge = 18, Breath = .3f, Rough = .6f, Growl = 27,
    }));

    public static SoundClip wolf_bark => field ??= One(new(.26f, new Voice
    {
        Pitch = [(0, 270), (.03f, 400), (.1f, 360), (.24f, 210)], Loud = [(0, 0), (.012f, 1), (.09f, .75f), (.23f, 0)],
        Formants = Mouths.Barking, Mouth = [(0, .65f), (.05f, 1.15f), (.24f, .65f)], Edge = 10, Breath = .45f, Rough = .55f, Growl = 60,
    }));

    public static SoundClip wolf_hit => field ??= One(Yelp);
    public static SoundClip wolf_death => field ??= One(Last_Whine);
    public static SoundClip wolf_eating => field ??= One(Tearing);
    public static SoundClip wolf_smell => field ??= One(new(1.5f, Sniff(0), Sniff(.3f), Sniff(.55f), Sniff(1)));
    public static SoundClip wolf_digging => field ??= One(new(.7f, [.. Scratch(0), .. Scratch(.34f)]));
    public static SoundClip wolf_pee => field ??= One(new(2,
        new Hiss { Pitch = 3000, Width = .5f, Flutter = (.5f, 14), Loud = .7f },
        new Hiss { Pitch = 900, Width = .8f, Flutter = (.9f, 30), Loud = .25f })
    { End = ClipEnd.Flows });
    public static SoundClip wolf_poo => field ??= One(new(.35f,
        new Thump { Pitch = (110, 240), Fade = .05f }, new Thump { At = .11f, Pitch = (90, 190), Fade = .06f, Gain = .7f }));

    public static SoundClip[] cub_attack => field ??= Several([Snap(.25f), Snap(.35f), Snap(.5f)], tone: 2);
    public static SoundClip cub_bite => field ??= One(Small(Bite));
    public static SoundClip cub_hit => field ??= One(Small(Yelp));
    public static SoundClip cub_death => field ??= One(Small(Last_Whine));
    public static SoundClip cub_eating => field ??= One(Small(Tearing));

    // The beast of the passes is a wolf gone deep and hoarse.
    public static SoundClip devilwolf_roar => field ??= One(new(1.8f, new Voice
    {
        Pitch = [(0, 55), (.25f, 78), (1, 72), (1.8f, 46)], Loud = [(0, 0), (.15f, .8f), (.5f, 1), (1.1f, .85f), (1.7f, 0)],
        Formants = Mouths.Roaring, Mouth = [(0, .7f), (.4f, 1.2f), (1.8f, .7f)], Edge = 24, Breath = .6f, Rough = .8f, Growl = 26,
    },
    new Voice
    {
        Pitch = [(0, 110), (.25f, 158), (1, 143), (1.8f, 90)], Loud = [(0, 0), (.3f, .4f), (1.5f, 0)], Formants = Mouths.Snarling,
        Edge = 12, Breath = .8f, Rough = .9f
    })
    { Echo = (Places.Pass, .3f) });

    public static SoundClip devilwolf_idle => field ??= One(new(1.7f,
        new Hiss { Pitch = [(0, 500), (.6f, 1100)], Width = 1, Flutter = (.5f, 30), Loud = [(0, 0), (.4f, .5f), (.65f, 0)] },
        new Hiss { At = .8f, Pitch = [(0, 900), (.8f, 350)], Width = .9f, Flutter = (.7f, 26), Loud = [(0, 0), (.15f, 1), (.8f, 0)] },
        new Voice
        {
            At = .8f, Pitch = [(0, 70), (.8f, 48)], Loud = [(0, 0), (.2f, .3f), (.7f, 0)], Formants = Mouths.Growling, Breath = .9f,
            Rough = .9f
        }));
    public static SoundClip[] devilwolf_attack => field ??= Several([Snap(.35f), Snap(.45f), Snap(.6f)], tone: .7f);
    public static SoundClip devilwolf_squeak => field ??= One(Last_Whine with { Tone = .7f });

    static SoundRecipe Small(SoundRecipe wolf) => wolf with { Tone = 2 };

    static SoundRecipe Howl(params ReadOnlySpan<(float At, float Pitch)> song) => new(4.8f, new Voice
    {
        Lasts = 4, Pitch = Curve.Through(song), Loud = [(0, 0), (.15f, .3f), (.6f, 1), (2.4f, .9f), (3.1f, .6f), (3.95f, 0)],
        Formants = Mouths.Howling, Mouth = [(0, .65f), (.7f, 1), (2.4f, 1.08f), (3.9f, .65f)],
        Edge = 3.4f, Breath = [(0, .12f), (.6f, .035f), (2.8f, .04f), (3.9f, .2f)], Rough = [(0, .3f), (.5f, 0), (2.9f, 0), (3.9f, .25f)],
        Sway = (.007f, 4.3f), Unsteady = .008f,
    })
    { Echo = (Places.Valley, .22f) };

    // Teeth meet, and something gives way between them.
    static SoundRecipe Bite => new(.34f,
        new Click { Pitch = 1500, Gain = .8f }, new Click { At = .013f, Pitch = 2600, Gain = .5f },
        new Hiss { Pitch = [(0, 420), (.12f, 260)], Width = 1.1f, Fade = .04f, Gain = 1.1f },
        new Thump { Pitch = (190, 110), Fade = .03f, Gain = .5f },
        new Grains
        {
            At = .015f, Pitch = [(0, 1700), (.2f, 900)], Many = [(0, 900), (.12f, 250), (.22f, 0)],
            Dullness = .8f, Loud = [(0, 1.1f), (.2f, .15f)],
        },
        new Hiss
        {
            At = .05f, Pitch = [(0, 700), (.2f, 1300)], Width = .9f, Flutter = (.95f, 60), Loud = [(0, 0), (.04f, .5f), (.2f, 0)],
        });

    // The second one is already a plea.
    static SoundRecipe Yelp => new(.5f, Cry_Out(0, 1, .3f), Cry_Out(.31f, .62f, .19f));

    static Voice Cry_Out(float at, float gain, float seconds) => new()
    {
        At = at, Gain = gain,
        Pitch = [(0, 470), (.025f, 700), (seconds * .35f, 715), (seconds * .6f, 620), (seconds, 380)],
        Loud = [(0, 0), (.012f, 1), (seconds * .4f, .85f), (seconds, 0)],
        Formants = [(800, 1), (1700, .8f), (3300, .45f)], Mouth = [(0, .75f), (seconds * .25f, 1.15f), (seconds, .75f)], Edge = 6,
        Breath = .1f, Rough = [(0, .5f), (.04f, .1f), (seconds * .6f, .15f), (seconds, .5f)], Growl = 70,
    };

    // It sinks in sobs, and ends as breath.
    static SoundRecipe Last_Whine => new(1.7f,
        new Voice
        {
            Pitch = [(0, 500), (.08f, 660), (.4f, 540), (.46f, 500), (.55f, 590), (.85f, 430), (.95f, 470), (1.3f, 260)],
            Loud = [(0, 0), (.04f, 1), (.36f, .6f), (.45f, .1f), (.55f, .75f), (.82f, .35f), (.88f, .08f), (.98f, .45f), (1.3f, 0)],
            Formants = Mouths.Whining, Mouth = [(0, 1), (1.3f, .65f)], Edge = 3.5f, Breath = [(0, .08f), (1.2f, .5f)],
            Rough = [(0, .35f), (.1f, .05f), (.8f, .1f), (1.3f, .6f)], Sway = (.02f, 7),
        },
        new Hiss
        {
            At = 1.05f, Pitch = [(0, 900), (.6f, 420)], Width = 1, Flutter = (.4f, 20), Loud = [(0, 0), (.12f, .28f), (.6f, 0)],
        });

    static SoundRecipe Tearing => new(.85f, [.. Tear(0, 1), .. Tear(.27f, .7f), .. Tear(.55f, .9f)]);

    static SoundRecipe Snap(float seconds) => new(seconds,
        new Voice
        {
            Pitch = [(0, 130), (seconds * .4f, 185), (seconds, 120)],
            Loud = [(0, 0), (seconds * .25f, 1), (seconds * .65f, .9f), (seconds * .95f, 0)],
            Formants = Mouths.Snarling, Mouth = [(0, .75f), (seconds * .5f, 1.2f), (seconds, .7f)], Edge = 16, Breath = .5f, Rough = .7f,
        },
        new Click { At = seconds * .66f, Pitch = 2200, Gain = .8f });

    static SoundPart[] Tear(float at, float gain) =>
    [
        new Hiss
        {
            At = at, Pitch = [(0, 700), (.16f, 1700)], Width = .9f, Flutter = (.95f, 55),
            Loud = [(0, 0), (.05f, .6f), (.15f, 1), (.19f, 0)], Gain = gain
        },
        new Hiss { At = at + .17f, Pitch = 450, Width = .8f, Fade = .03f, Gain = gain * .8f },
    ];

    static Hiss Sniff(float at) =>
        new()
        {
            At = at, Pitch = [(0, 2000), (.12f, 3900)], Width = .45f, Flutter = (.3f, 40),
            Loud = [(0, 0), (.04f, .7f), (.1f, 1), (.16f, 0)]
        };

    static SoundPart[] Scratch(float at) =>
    [
        new Hiss
        {
            At = at, Pitch = [(0, 2300), (.22f, 1100)], Width = 1, Flutter = (.95f, 70),
            Loud = [(0, 0), (.03f, 1), (.16f, .7f), (.26f, 0)]
        },
        new Thump { At = at, Pitch = (150, 80), Fade = .03f, Gain = .5f },
        new Hiss { At = at + .2f, Pitch = 2600, Width = 1, Flutter = (1, 25), Fade = .05f, Gain = .35f },
    ];
}
