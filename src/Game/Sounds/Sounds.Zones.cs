using System.Runtime.CompilerServices;
using Pawstead.Engine;

namespace Pawstead.Game;

// What a place lets hear for a while when somebody comes.
public static partial class Sounds
{
    const float Visit = 6;

    static readonly Curve comes_and_goes = [(0, 0), (1.5f, 1), (Visit - 2, 1), (Visit, 0)];

    public static SoundClip[] zone_birds => field ??= Zones(3, static dice => [.. Songbird(dice, 1), .. Songbird(dice, .35f)], Places.Glade);
    public static SoundClip[] zone_crickets => field ??= Zones(2, static dice =>
        [.. Cricket(dice, 1), .. Cricket(dice, .5f), .. Cricket(dice, .3f)]);
    public static SoundClip[] zone_owl => field ??= Zones(2, static dice => Owl(dice.Real(.9f, 1.08f)), Places.Valley);
    public static SoundClip zone_wind => field ??= Zone(static dice =>
    [
        new Hiss
        {
            Pitch = [(0, 260), (2, 420), (3.4f, 300), (4.6f, 480), (Visit, 250)], Width = .5f, Flutter = (.5f, 1.5f),
            Loud = comes_and_goes
        },
        new Hiss
        {
            Pitch = [(0, 900), (2.2f, 1400), (4.6f, 1000), (Visit, 900)], Width = .8f, Flutter = (.8f, 2), Loud = comes_and_goes,
            Gain = .3f
        },
    ]);
    public static SoundClip zone_surf => field ??= Zone(static dice => [Wave(0, 1), Wave(2.4f, .8f)]);
    public static SoundClip zone_stream => field ??= Zone(static dice =>
    [
        new Hiss { Pitch = 750, Width = 1, Flutter = (.35f, 9), Loud = comes_and_goes },
        new Hiss { Pitch = 2400, Width = .9f, Flutter = (.5f, 14), Loud = comes_and_goes, Gain = .35f },
        .. Here_And_There(dice, 45, at => Drop(at, dice.Real(380, 1100)) with { Gain = dice.Real(.05f, .3f) }),
    ]);
    public static SoundClip zone_drips => field ??= Zone(static dice =>
        [.. Here_And_There(dice, 9, at => Drop(at, dice.Real(700, 1500)) with { Fade = .035f })], Places.Cave);
    public static SoundClip zone_fire => field ??= Zone(static dice =>
    [
        new Hiss { Pitch = 240, Width = 1.2f, Flutter = (.5f, 7), Loud = comes_and_goes },
        .. Here_And_There(dice, 60, at => new Click { At = at, Lasts = .05f, Pitch = dice.Real(1200, 4500), Gain = dice.Real(.05f, .7f) }),
    ]);

    static SoundClip Zone(Func<Dice, SoundPart[]> parts, Space? place = null, [CallerMemberName] string name = "") =>
        SoundRecipe.Make(name, Visit, dice => new(Visit, parts(dice)) { Echo = place == null ? null : (place, .25f) });

    /// <summary>The same kind of place, on several days.</summary>
    static SoundClip[] Zones(int count, Func<Dice, SoundPart[]> parts, Space? place = null, [CallerMemberName] string name = "") =>
        [.. Enumerable.Range(0, count).Select(i => Zone(parts, place, name + i))];

    static IEnumerable<SoundPart> Here_And_There(Dice dice, int count, Func<float, SoundPart> one) =>
        Enumerable.Range(0, count).Select(_ => one(dice.Real(.3f, Visit - 1.5f)));

    // A bird has one short verse and repeats it.
    static IEnumerable<SoundPart> Songbird(Dice dice, float near)
    {
        var notes = Enumerable.Range(0, dice.Whole(2, 6))
            .Select(_ => (dice.Real(2600, 5200), dice.Real(2600, 5200), dice.Real(.05f, .16f), dice.Whole(1, 4))).ToArray();
        for (var at = dice.Real(.1f, 1); at < Visit - 2.5f; at += dice.Real(.5f, 1.4f))
            foreach (var (from, to, seconds, times) in notes)
                for (var i = 0; i < times; i++, at += seconds + .035f)
                    yield return new Voice
                    {
                        At = at, Lasts = seconds, Gain = near, Pitch = [(0, from), (seconds, to)],
                        Loud = [(0, 0), (seconds * .3f, 1), (seconds, 0)],
                        Edge = 1, Breath = 0, Unsteady = 0,
                    };
    }

    static IEnumerable<SoundPart> Cricket(Dice dice, float near)
    {
        var (pitch, pause) = (dice.Real(3900, 4700), dice.Real(.38f, .62f));
        for (var at = dice.Real(0, .5f); at < Visit - .3f; at += pause)
            for (var i = 0; i < 3; i++)
                yield return new Voice
                {
                    At = at + i * .034f, Lasts = .026f, Gain = near, Pitch = pitch, Loud = [(0, 0), (.008f, 1), (.024f, 0)], Edge = 1,
                    Breath = 0, Unsteady = 0,
                };
    }

    // One long call, a rest, and the trembling answer to itself.
    static SoundPart[] Owl(float tone) => [Hoot(.2f, .75f, tone), Hoot(2.9f, .2f, tone), Hoot(3.5f, 1.6f, tone, .45f)];

    static Voice Hoot(float at, float seconds, float tone, float tremble = 0) => new()
    {
        At = at, Lasts = seconds + .1f, Pitch = [(0, 350 * tone), (seconds * .3f, 385 * tone), (seconds, 355 * tone)],
        Loud = [(0, 0), (.08f, 1), (seconds * .7f, .9f), (seconds, 0)],
        Edge = .8f, Breath = .1f, Rough = tremble, Growl = 11, Unsteady = 0,
    };

    static Hiss Wave(float at, float gain) => new()
    {
        At = at, Gain = gain, Pitch = [(0, 260), (1.4f, 900), (3.5f, 1900)], Width = 1.2f,
        Loud = [(0, 0), (1.2f, 1), (1.7f, .8f), (3.5f, 0)], Flutter = (.25f, 12),
    };
}
