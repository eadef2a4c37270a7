using Pawstead.Engine;

namespace Pawstead.Game;

// Whatever is small enough to be eaten in a few bites, and those of the shores.
public static partial class Sounds
{
    public static SoundClip rabbit_squeak => field ??= One(new(.55f, Squeal(0, 1), Squeal(.26f, .9f)));
    public static SoundClip armadillo_squeak => field ??= One(new(.4f, Squeal(0, 1)) { Tone = .47f });
    public static SoundClip otter_squeak => field ??= One(new(.8f, Chirp(0, 1950), Chirp(.16f, 2100), Chirp(.34f, 1900), Chirp(.5f, 2250)));
    public static SoundClip frog_frog => field ??= One(new(.62f, Croak(0, 185), Croak(.3f, 175)));

    public static SoundClip walrus_squeak => field ??= One(new(1.4f, Belch(0, 160, .5f), Belch(.55f, 130, .8f)));
    public static SoundClip walrus_idle => field ??= One(new(1.3f, Belch(0, 84, 1.2f)));
    public static SoundClip walrus_threat => field ??= One(new(1.5f, Belch(0, 100, .4f), Belch(.45f, 112, .4f), Belch(.9f, 96, .55f)));
    public static SoundClip walrus_attack => field ??= One(new(.7f,
        Belch(0, 120, .65f), new Hiss { Pitch = 800, Width = 1, Fade = .15f, Gain = .4f }));

    // The donkey of the cliffs.
    public static SoundClip penguin_squeak => field ??= One(new(1.5f,
        Trumpet_Call(0, 330, .25f), Trumpet_Call(.3f, 430, .8f), Trumpet_Call(1.15f, 340, .3f)));
    public static SoundClip penguin_idle => field ??= One(new(.35f, Trumpet_Call(0, 380, .3f)));

    static Voice Squeal(float at, float gain) => new()
    {
        At = at, Gain = gain, Pitch = [(0, 1250), (.05f, 1560), (.14f, 1480), (.26f, 1150)],
        Loud = [(0, 0), (.02f, 1), (.15f, .85f), (.25f, 0)],
        Formants = [(1500, 1), (3100, .7f), (4800, .3f)], Edge = 4, Breath = .15f, Rough = .3f, Growl = 60,
    };

    static Voice Chirp(float at, float pitch) => new()
    {
        At = at, Pitch = [(0, pitch * .8f), (.05f, pitch), (.13f, pitch * .85f)], Loud = [(0, 0), (.02f, 1), (.08f, .7f), (.13f, 0)],
        Edge = 2.2f, Breath = .1f,
    };

    // The throat closes and opens so fast that the ear counts the clicks.
    static Voice Croak(float at, float pitch) => new()
    {
        At = at, Pitch = [(0, pitch * .9f), (.12f, pitch), (.26f, pitch * 1.05f)], Loud = [(0, 0), (.03f, .8f), (.18f, 1), (.26f, 0)],
        Formants = [(720, 1), (1600, .7f), (2700, .25f)], Edge = 12, Breath = .05f, Rough = 1, Growl = 46,
    };

    static Voice Belch(float at, float pitch, float seconds) => new()
    {
        At = at, Pitch = [(0, pitch * .8f), (seconds * .2f, pitch), (seconds, pitch * .72f)],
        Loud = [(0, 0), (seconds * .12f, 1), (seconds * .6f, .8f), (seconds, 0)],
        Formants = [(380, 1), (820, .8f), (1700, .3f)], Mouth = [(0, .7f), (seconds * .35f, 1.25f), (seconds, .7f)], Edge = 18,
        Breath = .3f, Rough = .8f, Growl = 22,
    };

    static Voice Trumpet_Call(float at, float pitch, float seconds) => new()
    {
        At = at, Pitch = [(0, pitch * .9f), (seconds * .25f, pitch), (seconds, pitch * .92f)],
        Loud = [(0, 0), (seconds * .2f, 1), (seconds * .7f, .85f), (seconds, 0)],
        Formants = [(900, 1), (1900, .8f), (3100, .4f)], Mouth = [(0, .8f), (seconds * .5f, 1.1f), (seconds, .85f)], Edge = 10,
        Breath = .12f, Rough = .5f, Growl = 33,
    };
}
