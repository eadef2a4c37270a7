using Pawstead.Engine;

namespace Pawstead.Game;

public static partial class Sounds
{
    public static SoundClip[] tiger_attack => field ??= Several([Cat_Growl(.6f), Cat_Growl(1)]);
    public static SoundClip tiger_squeak => field ??= One(Cat_Roar);
    public static SoundClip[] lion_attack => field ??= Several([Cat_Growl(.6f), Cat_Growl(1)], tone: .84f);

    // He ends his roar in grunts that carry for miles.
    public static SoundClip lion_squeak =>
        field ??= One(new(3.6f, [.. Cat_Roar.Parts, Grunt(2.3f, 1), Grunt(2.75f, .8f), Grunt(3.15f, .5f)])
        { Tone = .84f, Echo = (Places.Valley, .1f) });
    public static SoundClip[] fantasytiger_attack => field ??= Several([Ringing(Cat_Growl(.6f)), Ringing(Cat_Growl(1))]);
    public static SoundClip fantasytiger_squeak => field ??= One(Ringing(Cat_Roar));

    public static SoundClip fox_squeak => field ??= One(new(.62f, Yap(0, 1), Yap(.3f, .85f)));

    // The giggle climbs, one breathless voice after the other, and tips over at the top.
    public static SoundClip hyena_squeak => field ??= One(new(1.2f,
        Giggle(0, 500), Giggle(.17f, 590), Giggle(.33f, 680), Giggle(.48f, 780), Giggle(.62f, 880), Giggle(.76f, 900, .3f)));
    public static SoundClip hyena_attack => field ??= One(new(.6f, new Voice
    {
        Pitch = [(0, 240), (.25f, 330), (.42f, 720), (.6f, 640)], Loud = [(0, 0), (.1f, .6f), (.4f, 1), (.58f, 0)],
        Formants = Mouths.Whining, Mouth = [(0, .7f), (.45f, 1.1f)], Edge = 5, Breath = .1f, Rough = .15f,
    }));

    public static SoundClip[] bear_attack => field ??= Several([Bear_Growl(.7f), Bear_Growl(1.1f)]);
    public static SoundClip bear_idle => field ??= One(new(.7f,
        new Hiss
        {
            Pitch = [(0, 380), (.3f, 700), (.65f, 320)], Width = 1, Flutter = (.4f, 22), Loud = [(0, 0), (.08f, 1), (.3f, .6f), (.66f, 0)],
        },
        new Voice
        {
            Pitch = [(0, 75), (.6f, 58)], Loud = [(0, 0), (.08f, .5f), (.5f, 0)], Formants = Mouths.Growling, Edge = 14, Breath = .9f,
            Rough = .7f,
        }));
    public static SoundClip bear_squeak => field ??= One(new(1.7f, new Voice
    {
        Pitch = [(0, 120), (.25f, 188), (.8f, 172), (1.7f, 104)], Loud = [(0, 0), (.15f, .9f), (.6f, 1), (1.6f, 0)],
        Formants = Mouths.Lowing, Mouth = [(0, .8f), (.4f, 1.35f), (1.7f, .8f)], Edge = 11, Breath = .2f, Rough = .3f, Sway = (.02f, 4),
    }));

    /// <summary>It drops from its hind legs.</summary>
    public static SoundClip bear_thud => field ??= One(new(.5f,
        new Thump { Pitch = (92, 42), Fade = .06f, Gain = .5f },
        new Hiss { Pitch = [(0, 520), (.15f, 240)], Width = 1.3f, Fade = .05f, Gain = 1.8f }));
    public static SoundClip[] grizzly_step => field ??= Varied(2, Heavy_Step with { Tone = 1.25f });

    public static SoundClip crocodile_attack => field ??= One(new(.9f,
        new Hiss { Pitch = [(0, 1800), (.6f, 3200)], Width = .9f, Flutter = (.3f, 30), Loud = [(0, 0), (.15f, .6f), (.58f, 1), (.64f, 0)] },
        new Click { At = .66f, Pitch = 700, Gain = 1.6f }, new Click { At = .67f, Pitch = 1500 },
        new Thump { At = .66f, Pitch = (170, 80), Fade = .03f }));

    // Half of it is felt in the belly; the ear gets the water dancing on its back.
    public static SoundClip crocodile_squeak => field ??= One(new(2,
        new Voice
        {
            Pitch = [(0, 36), (.5f, 46), (1.3f, 42), (2, 34)], Loud = [(0, 0), (.3f, 1), (1.3f, .9f), (1.95f, 0)],
            Formants = Mouths.Growling, Edge = 30, Breath = .5f, Rough = .5f, Growl = 20,
        },
        new Hiss { Pitch = 900, Width = .9f, Flutter = (.9f, 42), Loud = [(0, 0), (.4f, .16f), (1.4f, .12f), (2, 0)] }));

    // The long roar of a great cat: it opens, carries, and dies away in a moan.
    static SoundRecipe Cat_Roar => new(2.8f,
        new Voice
        {
            Pitch = [(0, 88), (.18f, 160), (.55f, 186), (1.1f, 142), (1.7f, 96), (2.4f, 52)],
            Loud = [(0, 0), (.1f, .7f), (.45f, 1), (1.2f, .8f), (1.8f, .45f), (2.4f, 0)],
            Formants = Mouths.Roaring, Mouth = [(0, .6f), (.4f, 1.4f), (1.1f, 1.15f), (2.4f, .55f)], Edge = 15, Breath = .4f,
            Rough = [(0, .9f), (.4f, .5f), (1.2f, .65f), (2.4f, 1)], Growl = 25, Unsteady = .025f,
        },
        // Its whole chest shakes along.
        new Voice
        {
            Gain = .5f, Pitch = [(0, 44), (.5f, 62), (2.3f, 30)], Loud = [(0, 0), (.4f, .6f), (1.2f, .5f), (2.3f, 0)],
            Formants = [(85, 1), (240, .6f)], Edge = 10, Rough = .6f, Growl = 19,
        })
    { Echo = (Places.Valley, .15f) };

    static Voice Grunt(float at, float gain) => new()
    {
        At = at, Gain = gain, Pitch = [(0, 88), (.08f, 128), (.34f, 74)], Loud = [(0, 0), (.05f, 1), (.15f, .7f), (.34f, 0)],
        Formants = Mouths.Roaring, Mouth = [(0, .8f), (.1f, 1.2f), (.34f, .7f)], Edge = 14, Breath = .4f, Rough = .6f,
    };

    /// <summary>A beast that is not quite of this world.</summary>
    static SoundRecipe Ringing(SoundRecipe cat) => cat with
    {
        Tone = .8f,
        Parts = [.. cat.Parts, new Ring
        {
            Pitch = 430, Fade = cat.Length * .3f, Loud = [(0, 0), (cat.Length * .2f, 1), (cat.Length, .2f)], Gain = .05f,
        }],
    };

    static Voice Yap(float at, float gain) => new()
    {
        At = at, Gain = gain, Pitch = [(0, 640), (.035f, 930), (.1f, 900), (.24f, 600)],
        Loud = [(0, 0), (.015f, 1), (.12f, .75f), (.24f, 0)],
        Formants = [(950, 1), (2100, .8f), (3700, .35f)], Mouth = [(0, .75f), (.06f, 1.1f), (.24f, .8f)], Edge = 6, Breath = .45f,
        Rough = .4f, Growl = 55,
    };

    static Voice Giggle(float at, float pitch, float seconds = .13f) => new()
    {
        At = at, Pitch = [(0, pitch * .8f), (seconds * .35f, pitch), (seconds, pitch * .7f)],
        Loud = [(0, 0), (seconds * .2f, 1), (seconds * .6f, .8f), (seconds, 0)],
        Formants = [(820, 1), (1900, .7f), (3300, .35f)], Mouth = [(0, .8f), (seconds * .4f, 1.15f), (seconds, .8f)], Edge = 6,
        Breath = .2f, Rough = .25f, Growl = 48,
    };

    static SoundRecipe Bear_Growl(float seconds) => new(seconds,
        new Voice
        {
            Pitch = [(0, 68), (seconds * .3f, 86), (seconds, 62)],
            Loud = [(0, 0), (seconds * .15f, 1), (seconds * .6f, .85f), (seconds * .97f, 0)],
            Formants = Mouths.Roaring, Mouth = [(0, .65f), (seconds * .35f, 1.05f), (seconds, .6f)], Edge = 22, Breath = .7f, Rough = .75f,
            Growl = 24,
        },
        new Hiss { Pitch = [(0, 800), (seconds, 450)], Width = 1, Flutter = (.6f, 24), Loud = [(0, 0), (.08f, .5f), (seconds * .9f, 0)] });

    static SoundRecipe Cat_Growl(float seconds) => new(seconds,
        new Voice
        {
            Pitch = [(0, 112), (seconds, 60)], Loud = [(0, 0), (seconds * .12f, 1), (seconds * .5f, .85f), (seconds * .97f, 0)],
            Formants = Mouths.Roaring, Mouth = [(0, .8f), (seconds * .3f, 1.25f), (seconds, .75f)], Edge = 20, Breath = .5f, Rough = .8f,
        },
        new Hiss
        {
            Pitch = [(0, 1500), (seconds, 800)], Width = 1.1f, Flutter = (.6f, 31), Loud = [(0, 0), (.06f, .35f), (seconds * .9f, 0)]
        });
}
