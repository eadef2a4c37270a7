using Pawstead.Engine;

namespace Pawstead.Game;

public static partial class Sounds
{
    public static readonly SoundClip deer_squeak = One(Bleat(600));
    public static readonly SoundClip deer_attack = One(Snort(1));
    public static readonly SoundClip gazelle_squeak = One(Bleat(900));
    public static readonly SoundClip gazelle_attack = One(Snort(1.5f));

    public static readonly SoundClip rabbit_squeak = One(new(.55f, Squeal(0, 1), Squeal(.26f, .9f)));

    public static readonly SoundClip buffalo_squeak = One(new(1.1f, new Voice
    {
        Pitch = [(0, 110), (.15f, 142), (.5f, 130), (1.1f, 88)], Loud = [(0, 0), (.08f, 1), (.6f, .8f), (1.05f, 0)],
        Formants = Mouths.Roaring, Mouth = [(0, .8f), (.3f, 1.15f), (1.1f, .8f)], Edge = 14, Breath = .3f, Rough = .45f,
    }));
    public static readonly SoundClip buffalo_attack = One(new(.45f, new Voice
    {
        Pitch = [(0, 92), (.1f, 118), (.45f, 76)], Loud = [(0, 0), (.05f, 1), (.2f, .8f), (.42f, 0)], Formants = Mouths.Lowing, Edge = 14,
        Breath = .6f, Rough = .6f,
    }, new Hiss { At = .05f, Pitch = 700, Width = 1, Fade = .12f, Gain = .5f }));
    public static readonly SoundClip buffalo_idle = One(new(1.2f, new Voice
    {
        Pitch = [(0, 98), (.3f, 124), (.8f, 118), (1.2f, 92)], Loud = [(0, 0), (.2f, .7f), (.5f, 1), (.85f, .8f), (1.15f, 0)],
        Formants = Mouths.Lowing, Mouth = [(0, .75f), (.5f, 1.2f), (1.2f, .8f)], Edge = 9, Breath = .1f, Rough = .08f, Sway = (.012f, 5),
    }));
    public static readonly SoundClip buffalo_breath = One(new(.8f,
        new Hiss
        {
            Pitch = [(0, 900), (.7f, 450)], Width = 1.1f, Flutter = (.4f, 28), Loud = [(0, 0), (.06f, 1), (.25f, .6f), (.75f, 0)]
        }));
    public static readonly SoundClip[] buffalo_step = Varied(2, Hoof);

    public static readonly SoundClip elephant_squeak = One(Trumpet(1.5f, 1));
    public static readonly SoundClip[] elephant_attack = Several([Trumpet(.9f, 1.1f), Trumpet(1.2f, .92f)]);
    public static readonly SoundClip[] elephant_step = Varied(2, new(.45f,
        new Thump { Pitch = (72, 34), Fade = .08f }, new Hiss { Pitch = 260, Width = 1.4f, Fade = .05f, Gain = .8f },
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

    static Voice Squeal(float at, float gain) => new()
    {
        At = at, Gain = gain, Pitch = [(0, 1250), (.05f, 1560), (.14f, 1480), (.26f, 1150)],
        Loud = [(0, 0), (.02f, 1), (.15f, .85f), (.25f, 0)],
        Formants = [(1500, 1), (3100, .7f), (4800, .3f)], Edge = 4, Breath = .15f, Rough = .3f, Growl = 60,
    };

    static SoundRecipe Hoof => new(.2f,
        new Thump { Pitch = (95, 48), Fade = .035f }, new Click { Pitch = 900, Gain = .5f },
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
