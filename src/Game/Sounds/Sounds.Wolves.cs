using Pawstead.Engine;

namespace Pawstead.Game;

public static partial class Sounds
{
    // It breaks up into its note, holds it, and lets it sink.
    public static SoundClip wolf_howl => field ??= One(new(3.2f, new Voice
    {
        Pitch = [(0, 300), (.16f, 350), (.5f, 560), (.8f, 572), (1.4f, 560), (2.1f, 548), (2.6f, 470), (3.2f, 308)],
        Loud = [(0, 0), (.12f, .35f), (.5f, 1), (1.9f, .95f), (2.5f, .6f), (3.15f, 0)],
        Formants = Mouths.Howling, Mouth = [(0, .7f), (.5f, 1), (2.2f, 1), (3.2f, .7f)],
        Edge = 2, Breath = [(0, .1f), (.5f, .03f), (2.4f, .03f), (3.2f, .2f)],
    })
    { Echo = (Places.Valley, .1f) });

    public static SoundClip[] wolf_attack => field ??= Several([Snap(.25f), Snap(.35f), Snap(.5f)]);
    public static SoundClip wolf_bite => field ??= One(Bite);
    public static SoundClip wolf_growl => field ??= One(new(2, new Voice
    {
        Pitch = [(0, 88), (.7f, 96), (1.3f, 86), (2.25f, 88)], Loud = [(0, .8f), (.6f, 1), (1.2f, .75f), (1.7f, 1), (2.25f, .8f)],
        Formants = Mouths.Growling, Mouth = [(0, 1), (.7f, 1.15f), (1.4f, .95f), (2.25f, 1)], Edge = 14, Breath = .35f, Rough = .75f,
    })
    { End = ClipEnd.Flows });

    public static SoundClip wolf_bark => field ??= One(new(.2f, new Voice
    {
        Pitch = [(0, 260), (.03f, 370), (.2f, 230)], Loud = [(0, 0), (.015f, 1), (.09f, .7f), (.19f, 0)],
        Formants = Mouths.Barking, Mouth = [(0, .7f), (.04f, 1.1f), (.2f, .7f)], Edge = 8, Breath = .5f, Rough = .35f,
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
        new Thump { Pitch = (80, 190), Fade = .05f }, new Thump { At = .11f, Pitch = (70, 150), Fade = .06f, Gain = .7f }));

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

    static SoundRecipe Bite => new(.22f,
        new Click { Pitch = 1900 }, new Click { At = .012f, Pitch = 3100, Gain = .6f },
        new Hiss { At = .01f, Pitch = [(0, 1400), (.15f, 600)], Width = .8f, Fade = .045f, Flutter = (.6f, 60), Gain = .8f },
        new Thump { Pitch = (150, 80), Fade = .025f, Gain = .4f });

    static SoundRecipe Yelp => new(.4f, new Voice
    {
        Pitch = [(0, 560), (.04f, 720), (.12f, 690), (.38f, 400)], Loud = [(0, 0), (.02f, 1), (.15f, .8f), (.38f, 0)],
        Formants = Mouths.Whining, Mouth = [(0, .8f), (.08f, 1.1f), (.4f, .8f)], Edge = 5, Breath = .12f, Rough = .12f,
    });

    static SoundRecipe Last_Whine => new(1.2f, new Voice
    {
        Pitch = [(0, 520), (.1f, 640), (.45f, 520), (.6f, 560), (1.2f, 260)],
        Loud = [(0, 0), (.06f, 1), (.42f, .5f), (.58f, .8f), (1.15f, 0)],
        Formants = Mouths.Whining, Mouth = [(0, 1), (1.2f, .65f)], Edge = 3, Breath = [(0, .08f), (1.2f, .5f)], Sway = (.025f, 7),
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
        new Thump { At = at, Pitch = (120, 60), Fade = .03f, Gain = .8f },
        new Hiss { At = at + .2f, Pitch = 2600, Width = 1, Flutter = (1, 25), Fade = .05f, Gain = .35f },
    ];
}
