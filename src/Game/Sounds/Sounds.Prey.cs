using Pawstead.Engine;

namespace Pawstead.Game;

public static partial class Sounds
{
    public static SoundClip deer_squeak => field ??= One(Bleat(600));
    public static SoundClip deer_attack => field ??= One(Snort(1));
    public static SoundClip gazelle_squeak => field ??= One(Bleat(900));
    public static SoundClip gazelle_attack => field ??= One(Snort(1.5f));

    public static SoundClip reindeer_squeak => field ??= One(Bleat(300) with { Tone = .98f });
    public static SoundClip reindeer_attack => field ??= One(Snort(.85f));
    public static SoundClip sheep_squeak => field ??= One(new(.9f, new Voice
    {
        Pitch = [(0, 400), (.08f, 455), (.5f, 445), (.9f, 380)], Loud = [(0, 0), (.05f, 1), (.55f, .8f), (.88f, 0)],
        Formants = Mouths.Bleating, Mouth = [(0, .7f), (.15f, 1.1f), (.9f, .85f)], Edge = 9, Breath = .08f, Rough = .55f, Growl = 12,
        Sway = (.04f, 12),
    }));

    // A zebra yelps on its way in and barks on its way out; a donkey makes a day's work of it.
    public static SoundClip zebra_squeak => field ??= One(new(1.1f,
        Bray(0, 640, .16f, .6f), Bray(.2f, 390, .2f, 1), Bray(.46f, 700, .15f, .6f), Bray(.66f, 420, .36f, 1)));
    public static SoundClip donkey_squeak => field ??= One(new(2.2f,
        Bray(0, 690, .42f, .45f), Bray(.46f, 300, .5f, 1), Bray(1.02f, 700, .38f, .45f), Bray(1.44f, 310, .7f, 1)));
    public static SoundClip giraffe_squeak => field ??= One(new(.8f, Bray(0, 300, .75f, 1)) { Tone = .8f });
    public static SoundClip zebra_attack => field ??= One(Snort(.8f));
    public static SoundClip zebra_idle => field ??= One(new(.9f,
        new Hiss
        {
            Pitch = [(0, 700), (.3f, 1000), (.85f, 500)], Width = 1, Flutter = (.95f, 23),
            Loud = [(0, 0), (.08f, 1), (.4f, .8f), (.86f, 0)],
        },
        new Thump { Pitch = (60, 50), Fade = .15f, Gain = .1f }));
    public static SoundClip[] zebra_step => field ??= Varied(2, Hoof with { Tone = 1.3f });

    public static SoundClip buffalo_squeak => field ??= One(new(1.1f, new Voice
    {
        Pitch = [(0, 110), (.15f, 142), (.5f, 130), (1.1f, 88)], Loud = [(0, 0), (.08f, 1), (.6f, .8f), (1.05f, 0)],
        Formants = Mouths.Roaring, Mouth = [(0, .8f), (.3f, 1.15f), (1.1f, .8f)], Edge = 14, Breath = .3f, Rough = .45f,
    }));
    public static SoundClip buffalo_attack => field ??= One(new(.45f, new Voice
    {
        Pitch = [(0, 92), (.1f, 118), (.45f, 76)], Loud = [(0, 0), (.05f, 1), (.2f, .8f), (.42f, 0)], Formants = Mouths.Lowing, Edge = 14,
        Breath = .6f, Rough = .6f,
    }, new Hiss { At = .05f, Pitch = 700, Width = 1, Fade = .12f, Gain = .5f }));
    public static SoundClip buffalo_idle => field ??= One(Moo(1.2f));
    public static SoundClip buffalo_breath => field ??= One(new(.8f,
        new Hiss
        {
            Pitch = [(0, 900), (.7f, 450)], Width = 1.1f, Flutter = (.4f, 28), Loud = [(0, 0), (.06f, 1), (.25f, .6f), (.75f, 0)]
        }));
    public static SoundClip[] buffalo_step => field ??= Varied(2, Hoof);

    public static SoundClip longhorn_squeak => field ??= One(Moo(1.3f) with { Tone = 1.25f });

    public static SoundClip rhino_squeak => field ??= One(Rhino_Squeal);
    public static SoundClip rhino_baby_squeak => field ??= One(Rhino_Squeal with { Tone = 2 });
    public static SoundClip rhino_attack => field ??= One(new(.6f,
        [.. Snort(1).Parts, new Thump { At = .05f, Pitch = (125, 60), Fade = .05f, Gain = .35f }])
    { Tone = .62f });
    public static SoundClip rhino_idle => field ??= One(Grumble(1.3f, 58));
    public static SoundClip[] rhino_step => field ??= Varied(2, Heavy_Step);

    // It laughs, deep in its barrel of a chest.
    public static SoundClip hippo_squeak => field ??= One(new(1.8f,
        Honk(0, 165, .5f), Honk(.55f, 130, .24f), Honk(.84f, 120, .24f), Honk(1.13f, 110, .24f), Honk(1.42f, 100, .34f)));
    public static SoundClip hippo_attack => field ??= One(new(.7f,
        Honk(0, 120, .65f), new Hiss { Pitch = 600, Width = 1, Fade = .2f, Gain = .4f }));
    public static SoundClip hippo_idle => field ??= One(Grumble(1.5f, 72));

    public static SoundClip boar_squeak => field ??= One(Pig_Squeal);
    public static SoundClip boar_attack => field ??= One(new(.55f, Oink(0, 125, .2f), Oink(.24f, 105, .28f)));
    public static SoundClip boar_idle => field ??= One(new(1.1f, Oink(0, 96, .16f), Oink(.3f, 104, .14f), Oink(.72f, 90, .3f)));
    public static SoundClip[] boar_step => field ??= Varied(2, Hoof with { Tone = 1.6f });
    public static SoundClip tapir_squeak => field ??= One(new(.7f, new Voice
    {
        Pitch = [(0, 900), (.12f, 1350), (.4f, 1250), (.7f, 800)], Loud = [(0, 0), (.06f, 1), (.45f, .8f), (.68f, 0)], Edge = 1.3f,
        Breath = .25f,
    }));

    public static SoundClip elephant_squeak => field ??= One(Trumpet(1.5f, 1));
    public static SoundClip[] elephant_attack => field ??= Several([Trumpet(.9f, 1.1f), Trumpet(1.2f, .92f)]);
    public static SoundClip[] elephant_step => field ??= Varied(2, new(.45f,
        new Thump { Pitch = (76, 36), Fade = .07f, Gain = .5f },
        new Hiss { Pitch = [(0, 420), (.15f, 200)], Width = 1.4f, Fade = .05f, Gain = 1.8f },
        new Hiss { At = .03f, Pitch = 1800, Width = 1, Fade = .07f, Flutter = (.9f, 50), Gain = .12f }));

    static SoundRecipe Bleat(float pitch) => new(.5f, new Voice
    {
        Pitch = [(0, pitch * .8f), (.05f, pitch * 1.05f), (.25f, pitch), (.5f, pitch * .72f)],
        Loud = [(0, 0), (.03f, 1), (.3f, .8f), (.48f, 0)],
        Formants = Mouths.Bleating, Mouth = [(0, .8f), (.1f, 1.1f), (.5f, .8f)], Edge = 7, Breath = .12f, Rough = .15f, Sway = (.03f, 11),
    });

    static SoundRecipe Snort(float tone) => new(.4f,
        new Hiss { Pitch = [(0, 1500), (.3f, 700)], Width = 1, Flutter = (.7f, 38), Loud = [(0, 0), (.02f, 1), (.14f, .7f), (.36f, 0)] },
        new Voice
        {
            Pitch = [(0, 85), (.3f, 60)], Loud = [(0, 0), (.03f, .5f), (.25f, 0)], Formants = Mouths.Growling, Edge = 20, Breath = .8f,
            Rough = .9f
        })
    { Tone = tone };

    // In through a tight throat, out through a wide one.
    static Voice Bray(float at, float pitch, float seconds, float gain) => new()
    {
        At = at, Gain = gain, Pitch = [(0, pitch * .85f), (seconds * .2f, pitch), (seconds * .7f, pitch * .95f), (seconds, pitch * .75f)],
        Loud = [(0, 0), (seconds * .15f, 1), (seconds * .7f, .8f), (seconds, 0)],
        Formants = Mouths.Bleating, Mouth = [(0, .7f), (seconds * .4f, 1.15f), (seconds, .8f)],
        Edge = 9, Breath = gain < 1 ? .6f : .15f, Rough = .35f, Growl = 38,
    };

    static SoundRecipe Moo(float seconds) => new(seconds, new Voice
    {
        Pitch = [(0, 98), (seconds * .25f, 124), (seconds * .65f, 118), (seconds, 92)],
        Loud = [(0, 0), (seconds * .17f, .7f), (seconds * .42f, 1), (seconds * .7f, .8f), (seconds * .96f, 0)],
        Formants = Mouths.Lowing, Mouth = [(0, .75f), (seconds * .42f, 1.2f), (seconds, .8f)], Edge = 9, Breath = .1f, Rough = .08f,
        Sway = (.012f, 5),
    });

    static SoundRecipe Rhino_Squeal => new(.8f, new Voice
    {
        Pitch = [(0, 165), (.12f, 212), (.45f, 200), (.8f, 150)], Loud = [(0, 0), (.05f, 1), (.5f, .85f), (.78f, 0)],
        Formants = [(620, 1), (1350, .8f), (2600, .4f)], Mouth = [(0, .8f), (.25f, 1.15f), (.8f, .8f)], Edge = 16, Breath = .2f,
        Rough = .35f, Growl = 44,
    });

    static SoundRecipe Grumble(float seconds, float pitch) => new(seconds, new Voice
    {
        Pitch = [(0, pitch), (seconds * .4f, pitch * 1.18f), (seconds, pitch * .9f)],
        Loud = [(0, 0), (seconds * .25f, 1), (seconds * .7f, .8f), (seconds * .97f, 0)], Formants = Mouths.Growling, Edge = 14,
        Breath = .4f, Rough = .5f,
        Growl = 17,
    });

    static Voice Honk(float at, float pitch, float seconds) => new()
    {
        At = at, Pitch = [(0, pitch * .85f), (seconds * .2f, pitch), (seconds, pitch * .8f)],
        Loud = [(0, 0), (seconds * .15f, 1), (seconds * .6f, .8f), (seconds, 0)],
        Formants = Mouths.Lowing, Mouth = [(0, .9f), (seconds * .3f, 1.4f), (seconds, .9f)], Edge = 14, Breath = .2f, Rough = .45f,
        Growl = 28,
    };

    static Voice Oink(float at, float pitch, float seconds) => new()
    {
        At = at, Pitch = [(0, pitch * 1.15f), (seconds, pitch * .85f)],
        Loud = [(0, 0), (seconds * .15f, 1), (seconds * .5f, .7f), (seconds, 0)],
        Formants = [(420, 1), (1150, .7f), (2300, .3f)], Mouth = [(0, .8f), (seconds * .4f, 1.1f), (seconds, .9f)], Edge = 16, Breath = .7f,
        Rough = .85f, Growl = 36,
    };

    static SoundRecipe Pig_Squeal => new(.9f, new Voice
    {
        Pitch = [(0, 520), (.08f, 820), (.5f, 880), (.75f, 800), (.9f, 480)], Loud = [(0, 0), (.04f, 1), (.7f, .9f), (.88f, 0)],
        Formants = [(1100, 1), (2300, .9f), (3800, .5f)], Mouth = [(0, .8f), (.3f, 1.2f), (.9f, .9f)], Edge = 9, Breath = .2f, Rough = .4f,
        Growl = 62,
    });

    static SoundRecipe Heavy_Step => new(.35f,
        new Thump { Pitch = (84, 42), Fade = .045f, Gain = .5f },
        new Hiss { Pitch = [(0, 480), (.1f, 220)], Width = 1.3f, Fade = .035f, Gain = 1.6f },
        new Grains { At = .02f, Pitch = 1500, Many = [(0, 900), (.18f, 0)], Loud = [(0, 1), (.18f, .1f)], Gain = .4f });

    static SoundRecipe Hoof => new(.2f,
        new Thump { Pitch = (120, 70), Fade = .02f, Gain = .5f }, new Hiss { Pitch = 380, Width = 1.2f, Fade = .022f, Gain = 1.2f },
        new Click { Pitch = 900, Gain = .5f },
        new Click { At = .014f, Pitch = 1500, Gain = .25f },
        new Hiss { At = .01f, Pitch = 1200, Width = 1.2f, Fade = .03f, Flutter = (.9f, 80), Gain = .25f });

    // Air pressed through the trunk: it rises at once, buzzes, and falls off.
    static SoundRecipe Trumpet(float seconds, float tone) => new(seconds, new Voice
    {
        Pitch = [(0, 250), (.12f, 430), (seconds * .35f, 600), (seconds * .7f, 560), (seconds, 330)],
        Loud = [(0, 0), (.05f, .7f), (seconds * .35f, 1), (seconds * .75f, .8f), (seconds * .97f, 0)],
        Formants = Mouths.Trumpeting, Mouth = [(0, .8f), (seconds * .4f, 1.1f), (seconds, .8f)],
        Edge = 20, Breath = .2f, Rough = [(0, .6f), (.15f, .25f), (seconds * .7f, .3f), (seconds, .8f)], Growl = 45, Unsteady = .02f,
    })
    { Tone = tone, Echo = (Places.Valley, .06f) };
}
