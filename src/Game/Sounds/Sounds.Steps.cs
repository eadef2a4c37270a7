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

    static SoundRecipe On_Grass => new(.12f,
        new Thump { Pitch = (105, 60), Fade = .016f }, new Hiss { Pitch = 600, Width = 1.2f, Fade = .018f, Gain = .7f },
        new Hiss { At = .008f, Pitch = 3500, Width = .8f, Fade = .025f, Flutter = (.9f, 90), Gain = .2f });

    // It gives way grain by grain, and creaks at the end.
    static SoundRecipe On_Snow => new(.2f,
        new Thump { Pitch = (90, 55), Fade = .02f, Gain = .5f },
        new Hiss
        {
            Pitch = [(0, 1300), (.12f, 2300), (.2f, 1900)], Width = .7f, Flutter = (.95f, 140),
            Loud = [(0, 0), (.02f, .6f), (.08f, 1), (.13f, .5f), (.19f, 0)],
        });

    static SoundRecipe On_Sand => new(.16f,
        new Thump { Pitch = (85, 50), Fade = .016f, Gain = .6f },
        new Hiss
        {
            Pitch = [(0, 3200), (.12f, 1800)], Width = 1.3f, Flutter = (.4f, 60), Loud = [(0, 0), (.012f, 1), (.06f, .4f), (.15f, 0)],
        });

    // Claws first, then the pad.
    static SoundRecipe On_Rock => new(.1f,
        new Click { Pitch = 2700, Gain = .5f }, new Click { At = .009f, Pitch = 3700, Gain = .3f },
        new Thump { At = .01f, Pitch = (150, 90), Fade = .012f }, new Hiss { At = .01f, Pitch = 900, Width = 1, Fade = .012f, Gain = .5f });

    static SoundRecipe On_Ice => new(.22f,
        new Click { Pitch = 3300, Gain = .5f }, new Click { At = .011f, Pitch = 4300, Gain = .25f },
        new Thump { At = .006f, Pitch = (210, 150), Fade = .03f, Gain = .8f },
        new Ring { At = .006f, Pitch = 640, Fade = .035f, Partials = [(1, 1), (1.7f, .6f), (2.9f, .3f)], Gain = .2f });
}
