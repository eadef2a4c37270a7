using System.Runtime.CompilerServices;
using Pawstead.Engine;

namespace Pawstead.Game;

// What is heard of a land when nobody stirs. These play on and on, very softly.
public static partial class Sounds
{
    const float Round = 11;

    /// <summary>High up in the needles, and lower down in the leaves.</summary>
    public static SoundClip air_wood => field ??= Air(static dice =>
    [
        new Hiss { Pitch = Breeze(dice, 330), Width = .9f, Flutter = (.35f, 1.2f) },
        new Hiss { Pitch = Breeze(dice, 1300), Width = 1, Flutter = (.6f, 2), Gain = .45f },
        new Grains { Pitch = 4200, Many = 500, Dullness = .9f, Gain = .12f },
    ]);

    /// <summary>Long grass and what sits in it.</summary>
    public static SoundClip air_plain => field ??= Air(static dice =>
    [
        new Hiss { Pitch = Breeze(dice, 420), Width = 1, Flutter = (.4f, 1.1f) },
        new Grains { Pitch = 3300, Many = 1400, Dullness = .9f, Gain = .2f },
        new Voice { Pitch = 5100, Edge = 1, Breath = 0, Rough = .9f, Growl = 34, Gain = .09f },
    ]);

    /// <summary>It comes from far, and sings at the edges.</summary>
    public static SoundClip air_snow => field ??= Air(static dice =>
    [
        new Hiss { Pitch = Breeze(dice, 240), Width = .8f, Flutter = (.45f, .9f) },
        new Hiss { Pitch = Breeze(dice, 620), Width = .12f, Flutter = (.9f, .7f), Gain = .2f },
        new Hiss { Pitch = 3800, Width = .8f, Flutter = (.9f, 3), Gain = .1f },
    ]);

    public static SoundClip air_night => field ??= Air(static dice =>
    [
        new Hiss { Pitch = Breeze(dice, 260), Width = .9f, Flutter = (.35f, 1) },
        .. Cricket(dice, .5f, Round), .. Cricket(dice, .3f, Round), .. Cricket(dice, .18f, Round),
    ]);

    public static SoundClip air_jungle => field ??= Air(static dice =>
    [
        new Hiss { Pitch = Breeze(dice, 300), Width = 1, Flutter = (.3f, 1.2f) },
        new Voice { Pitch = 3700, Edge = 1, Breath = 0, Rough = 1, Growl = 21, Gain = .16f },
        new Voice { Pitch = 5600, Edge = 1, Breath = 0, Rough = .8f, Growl = 47, Gain = .1f },
        new Grains { Pitch = 1400, Many = 7, Dullness = .08f, Gain = .35f },
    ]);

    public static SoundClip air_sea => field ??= Air(static dice =>
    [
        new Hiss { Pitch = Breeze(dice, 300), Width = 1.2f, Flutter = (.4f, .8f) },
        new Hiss { Pitch = 900, Width = 1.2f, Flutter = (.75f, .35f), Gain = .6f },
    ]);

    /// <summary>Stone around, and much room.</summary>
    public static SoundClip air_hall => field ??= Air(static dice =>
    [
        new Hiss { Pitch = Breeze(dice, 180), Width = .8f, Flutter = (.35f, .8f) },
        new Hiss { Pitch = Breeze(dice, 390), Width = .1f, Flutter = (.8f, .6f), Gain = .18f },
    ]);

    public static SoundClip air_stream => field ??= Air(static dice =>
    [
        new Hiss { Pitch = 480, Width = 1.1f, Flutter = (.4f, 7) },
        new Hiss { Pitch = 1900, Width = 1.1f, Flutter = (.5f, 13), Gain = .4f },
        new Grains { Pitch = 750, Spread = .6f, Many = 55, Dullness = .12f, Gain = 1.6f },
    ]);

    // No wave is like the last.
    public static SoundClip air_surf => field ??= Air(static dice =>
    [
        new Hiss { Pitch = 320, Width = 1.3f, Flutter = (.5f, .8f), Gain = .5f },
        Wave(.3f, .8f), Wave(3.6f, 1), Wave(6.5f, .6f),
        new Grains
        {
            Pitch = 4200, Many = [(0, 200), (2, 2500), (3.5f, 300), (5.5f, 3000), (8, 500), (11, 200)],
            Dullness = .9f, Gain = .25f,
        },
    ]);

    public static SoundClip air_fire => field ??= Air(static dice =>
    [
        new Hiss { Pitch = 170, Width = 1.3f, Flutter = (.6f, 6), Gain = .7f },
        new Hiss { Pitch = 650, Width = 1.1f, Flutter = (.7f, 11), Gain = .3f },
        new Grains { Pitch = 2300, Spread = .8f, Many = 22, Dullness = .6f, Gain = 1.3f },
        new Grains { Pitch = 1200, Spread = .6f, Many = 2, Dullness = .5f, Gain = 1.4f },
    ]);

    public static SoundClip air_drips => field ??= Air(static dice =>
    [
        new Hiss { Pitch = Breeze(dice, 180), Width = .9f, Flutter = (.4f, .8f), Gain = .05f },
        .. Enumerable.Range(0, 11).Select(i =>
            Drop(i + dice.Real(0, .9f), dice.Real(700, 1500)) with { Lasts = .4f, Fade = .035f, Gain = dice.Real(.1f, .4f) }),
    ], Places.Cave);

    // Somebody far off, now and then.
    public static SoundClip[] call_bird => field ??= Calls(5, 2.6f, static dice => [.. Verse(dice)], Places.Glade);
    public static SoundClip[] call_owl => field ??= Calls(2, 4, static dice =>
        [Hoot(.05f, .6f, dice.Real(.9f, 1.1f)), Hoot(1.7f, 1.4f, dice.Real(.9f, 1.1f), .45f)], Places.Valley);
    public static SoundClip[] call_raven => field ??= Calls(2, 2, static dice =>
        [Caw(0, dice.Real(.9f, 1.1f)), Caw(.55f, dice.Real(.9f, 1.1f))], Places.Valley);

    static SoundClip Air(Func<Dice, SoundPart[]> parts, Space? place = null, [CallerMemberName] string name = "") =>
        SoundRecipe.Make(name, Round, dice => new(Round, parts(dice))
        {
            End = ClipEnd.Flows, Echo = place == null ? null : (place, .4f),
        });

    static SoundClip[] Calls(int count, float seconds, Func<Dice, SoundPart[]> parts, Space place, [CallerMemberName] string name = "") =>
        [.. Enumerable.Range(0, count).Select(i =>
            SoundRecipe.Make(name + i, seconds, dice => new(seconds, parts(dice)) { Echo = (place, .25f) }))];

    static Curve Breeze(Dice dice, float pitch) =>
        Curve.Through([.. Enumerable.Range(0, 7).Select(i => (i * Round / 6, pitch * dice.Real(.75f, 1.35f)))]);

    // A few notes that bend: one bird trills, the next one whistles.
    static IEnumerable<SoundPart> Verse(Dice dice)
    {
        var (at, home, haste, end) = (0f, dice.Real(2000, 4400), dice.Real(.04f, .2f), dice.Real(.5f, 1.9f));
        while (at < end)
        {
            var (from, to, seconds) = (home * dice.Real(.75f, 1.35f), home * dice.Real(.75f, 1.35f), haste * dice.Real(.7f, 1.8f));
            for (var times = dice.Whole(1, (int)(.5f / haste) + 1); times > 0 && at < end; times--, at += seconds + haste * .35f)
                yield return Whistle(at, seconds, from, to);
            at += haste * dice.Real(.3f, 2);
        }
    }

    static Hiss Wave(float at, float gain) => new()
    {
        At = at, Gain = gain, Pitch = [(0, 260), (1.4f, 900), (3.5f, 1900)], Width = 1.2f,
        Loud = [(0, 0), (1.2f, 1), (1.7f, .8f), (3.5f, 0)], Flutter = (.25f, 12),
    };

    static Voice Caw(float at, float tone) => new()
    {
        At = at, Lasts = .4f, Pitch = [(0, 520 * tone), (.08f, 640 * tone), (.32f, 500 * tone)],
        Loud = [(0, 0), (.03f, 1), (.2f, .8f), (.34f, 0)],
        Formants = [(1150, 1), (1900, .8f), (3100, .3f)], Edge = 9, Breath = .3f, Rough = .8f, Growl = 75, Unsteady = .03f,
    };
}
