using System.Runtime.CompilerServices;
using Pawstead.Engine;

namespace Pawstead.Game;

// What a place lets hear for a while when somebody comes.
public static partial class Sounds
{
    const float Visit = 6;

    static readonly Curve comes_and_goes = [(0, 0), (1.5f, 1), (Visit - 2, 1), (Visit, 0)];

    public static SoundClip[] zone_birds =>
        field ??= Zones(3, static dice => [.. Songbird(dice, 1), .. Songbird(dice, .35f)], Places.Glade);
    public static SoundClip[] zone_crickets => field ??= Zones(2, static dice =>
        [.. Cricket(dice, 1, Visit), .. Cricket(dice, .5f, Visit), .. Cricket(dice, .3f, Visit)]);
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

    static SoundClip Zone(Func<Dice, SoundPart[]> parts, Space? place = null, [CallerMemberName] string name = "") =>
        SoundRecipe.Make(name, Visit, dice => new(Visit, parts(dice)) { Echo = place == null ? null : (place, .25f) });

    /// <summary>The same kind of place, on several days.</summary>
    static SoundClip[] Zones(int count, Func<Dice, SoundPart[]> parts, Space? place = null, [CallerMemberName] string name = "") =>
        [.. Enumerable.Range(0, count).Select(i => Zone(parts, place, name + i))];

    // A bird has one short verse and repeats it.
    static IEnumerable<SoundPart> Songbird(Dice dice, float near)
    {
        var notes = Enumerable.Range(0, dice.Whole(2, 6))
            .Select(_ => (dice.Real(2600, 5200), dice.Real(2600, 5200), dice.Real(.05f, .16f), dice.Whole(1, 4))).ToArray();
        for (var at = dice.Real(.1f, 1); at < Visit - 2.5f; at += dice.Real(.5f, 1.4f))
            foreach (var (from, to, seconds, times) in notes)
                for (var i = 0; i < times; i++, at += seconds + .035f)
                    yield return Whistle(at, seconds, from, to) with { Gain = near };
    }

    /// <param name="until">Second of its last call.</param>
    static IEnumerable<SoundPart> Cricket(Dice dice, float near, float until)
    {
        var (pitch, pause) = (dice.Real(3900, 4700), dice.Real(.4f, .7f));
        for (var at = dice.Real(0, .5f); at < until - .3f; at += pause * dice.Real(.95f, 1.08f))
            for (var i = 0; i < 3; i++)
                yield return Whistle(at + i * .034f, .026f, pitch, pitch) with { Gain = near };
    }

    // One long call, a rest, and the trembling answer to itself.
    static SoundPart[] Owl(float tone) => [Hoot(.2f, .75f, tone), Hoot(2.9f, .2f, tone), Hoot(3.5f, 1.6f, tone, .45f)];

    static Voice Hoot(float at, float seconds, float tone, float tremble = 0) => new()
    {
        At = at, Lasts = seconds + .1f, Pitch = [(0, 350 * tone), (seconds * .3f, 385 * tone), (seconds, 355 * tone)],
        Loud = [(0, 0), (.08f, 1), (seconds * .7f, .9f), (seconds, 0)],
        Edge = .8f, Breath = .1f, Rough = tremble, Growl = 11, Unsteady = 0,
    };

    /// <summary>A small clear throat, or a wing that is rubbed.</summary>
    static Voice Whistle(float at, float seconds, float from, float to) => new()
    {
        At = at, Lasts = seconds + .03f, Pitch = [(0, from), (seconds * .4f, (from + to) / 2 * 1.04f), (seconds, to)],
        Loud = [(0, 0), (seconds * .3f, 1), (seconds * .7f, .7f), (seconds, 0)], Edge = 1, Breath = .01f, Unsteady = .002f,
    };
}
