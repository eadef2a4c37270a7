using Pawstead.Engine;

namespace Pawstead.Game;

// Each of the four paws sounds a little different.
public static partial class Sounds
{
    const float Cub = 1.5f;

    public static SoundClip[] wolf_step => field ??= Varied(4, On_Grass);
    public static SoundClip[] wolf_step_snow => field ??= Varied(4, On_Snow);
    public static SoundClip[] wolf_step_sand => field ??= Varied(4, On_Sand);
    public static SoundClip[] wolf_step_rock => field ??= Varied(4, On_Rock);
    public static SoundClip[] wolf_step_ice => field ??= Varied(4, On_Ice);

    public static SoundClip[] cub_step => field ??= Varied(4, On_Grass with { Tone = Cub });
    public static SoundClip[] cub_step_snow => field ??= Varied(4, On_Snow with { Tone = Cub });
    public static SoundClip[] cub_step_sand => field ??= Varied(4, On_Sand with { Tone = Cub });
    public static SoundClip[] cub_step_rock => field ??= Varied(4, On_Rock with { Tone = Cub });
    public static SoundClip[] cub_step_ice => field ??= Varied(4, On_Ice with { Tone = Cub });

    // A gallop has ten steps a second: each must be over before the next one comes, or all of them are one hiss.

    // The ball of the paw, and blades that bend.
    static SoundRecipe On_Grass => new(.14f,
        Pad(0, 1), Pad(.045f, .3f),
        new Grains
        {
            Pitch = [(0, 2300), (.12f, 3400)], Many = [(0, 2600), (.05f, 900), (.13f, 0)],
            Loud = [(0, .8f), (.03f, .6f), (.06f, .2f), (.13f, 0)],
        },
        new Hiss { Pitch = 1300, Width = 1.3f, Flutter = (.8f, 90), Loud = [(0, 0), (.008f, .3f), (.045f, .08f), (.13f, 0)] });

    // It gives way grain by grain, and creaks at the end.
    static SoundRecipe On_Snow => new(.19f,
        Pad(0, .8f),
        new Grains
        {
            Pitch = [(0, 1000), (.05f, 1900), (.18f, 1400)],
            Spread = .35f, Dullness = .3f, Many = [(0, 1500), (.03f, 3400), (.08f, 1500), (.18f, 0)],
            Loud = [(0, .6f), (.025f, 1), (.06f, .5f), (.1f, .16f), (.12f, .26f), (.18f, 0)],
        });

    static SoundRecipe On_Sand => new(.16f,
        Pad(0, 1),
        new Grains
        {
            Pitch = [(0, 2900), (.15f, 2200)], Dullness = .9f, Many = [(0, 5000), (.05f, 2200), (.15f, 0)],
            Loud = [(0, .6f), (.03f, .45f), (.07f, .12f), (.15f, 0)],
        },
        new Hiss { Pitch = [(0, 1500), (.15f, 900)], Width = 1.3f, Loud = [(0, 0), (.01f, .25f), (.05f, .07f), (.15f, 0)] });

    // Claws first, then the pad, then grit.
    static SoundRecipe On_Rock => new(.17f,
        new Click { Pitch = 2300, Gain = .35f }, new Click { At = .011f, Pitch = 3300, Gain = .25f }, Pad(.008f, 1),
        new Grains { At = .02f, Pitch = 3000, Dullness = .3f, Many = [(0, 500), (.12f, 0)], Loud = [(0, .35f), (.12f, .05f)] });

    static SoundRecipe On_Ice => new(.24f,
        new Click { Pitch = 3100, Gain = .4f }, new Click { At = .013f, Pitch = 4100, Gain = .25f }, Pad(.006f, .7f),
        new Ring { At = .006f, Pitch = 640, Fade = .03f, Partials = [(1, 1), (1.7f, .6f), (2.9f, .3f)], Gain = .12f });

    /// <summary>Skin over fat. A low tone alone would be lost on small loudspeakers.</summary>
    static Hiss Pad(float at, float gain) => new()
    {
        At = at, Pitch = [(0, 430), (.06f, 200)], Width = 1.2f, Fade = .02f, Gain = gain,
    };
}
