/*
 * Measures the finished samples of the game's sounds: length, loudness, pitch, roughness, and how
 * much is left without low tones. The clips are gathered once by reflection and looked up by name,
 * so the theories run over names and a new sound joins the general checks by itself. Each test
 * awaits the clip's samples before it measures them.
 */
using System.Numerics;
using System.Reflection;
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>What can be measured of sounds. Whether they please is for ears.</summary>
public class ClipTests
{
    /// <summary>
    /// A property holds either one clip or an array of them. Anything else fails the cast and two
    /// clips of one name fail the dictionary, and either stops all tests of this class.
    /// </summary>
    static readonly Dictionary<string, SoundClip> Clips = typeof(Sounds).GetProperties(BindingFlags.Public | BindingFlags.Static)
        .SelectMany(static field => field.GetValue(null) is SoundClip[] several ? several : [(SoundClip)field.GetValue(null)!])
        .ToDictionary(static clip => clip.Name);

    // Music takes its time: the first song of each place where one can be has to do.
    static readonly string[] heard = ["title0", "day0", "night0"];

    public static TheoryData<string> Names =>
        [.. Clips.Keys.Where(static name => !name.StartsWith("music") || heard.Any(name.EndsWith))];

    [Theory, MemberData(nameof(Names))]
    public async Task A_clip_is_as_long_as_it_says_and_loud_but_never_torn(string name)
    {
        var clip = Clips[name];
        var samples = await clip.Made;
        // One sample of difference is allowed for rounding.
        Assert.Equal(clip.Length * SoundClip.Rate, samples.Length, 1f);
        var (peak, steps, sum, power) = (0, 0, 0L, 0L);
        for (var i = 1; i < samples.Length; i++)
        {
            // Held as int because the absolute value of the lowest short does not fit a short. The
            // square of a sample still fits an int, but the sums need a long.
            int sample = samples[i];
            peak = Math.Max(peak, Math.Abs(sample));
            steps = Math.Max(steps, Math.Abs(sample - samples[i - 1]));
            (sum, power) = (sum + sample, power + sample * sample);
        }
        Assert.InRange((float)peak / short.MaxValue, .2f, .96f);
        // The root of the mean square tells how loud the whole clip is, where the peak tells only
        // of one moment.
        Assert.InRange(MathF.Sqrt((float)power / samples.Length) / short.MaxValue, .02f, .35f);
        // A mean far from zero would be a constant offset, which uses up range without being
        // heard.
        Assert.InRange((float)sum / samples.Length / short.MaxValue, -.01f, .01f);

        // What plays on and on has no click where it begins again; all others begin and end in silence.
        Assert.InRange(Math.Abs(samples[0] - samples[^1]), 0, steps);
        // Both ends together must stay below about 327 of 32767. The names left out are those that
        // play on and on.
        if (!name.StartsWith("air_") && name is not ("wolf_pee" or "wolf_dance" or "rain"))
            Assert.True(MathF.Abs(samples[0]) + MathF.Abs(samples[^1]) < .01f * short.MaxValue);
    }

    /// <summary>
    /// The pitch may be off by 8 percent: 318 passes from about 293 to 343. The three moments of
    /// wolf_howl0 follow its rise and fall.
    /// </summary>
    [Theory]
    [InlineData("wolf_howl0", .1f, 318)]
    [InlineData("wolf_howl0", 1.2f, 563)]
    [InlineData("wolf_howl0", 3.4f, 389)]
    [InlineData("wolf_howl1", 1.6f, 476)]
    [InlineData("wolf_howl2", .7f, 655)]
    [InlineData("wolf_hit", .08f, 700)]
    [InlineData("cub_hit", .08f, 1400)]
    [InlineData("deer_squeak", .2f, 600)]
    [InlineData("gazelle_squeak", .2f, 900)]
    [InlineData("rabbit_squeak", .1f, 1520)]
    [InlineData("elephant_squeak", .6f, 600)]
    [InlineData("buffalo_idle", .5f, 122)]
    public async Task Voices_have_the_pitch_of_their_animal(string name, float second, float pitch) =>
        Assert.Equal(pitch, Pitch(await Clips[name].Made, second), pitch * .08f);

    public static TheoryData<string> Growls =>
        ["wolf_growl", "tiger_attack1", "bear_attack1", "lion_squeak", "dragon_attack1", "hippo_attack", "penguin_squeak"];

    [Theory, MemberData(nameof(Growls))]
    public async Task A_growl_does_not_beat_like_an_engine(string name)
    {
        const int Step = 100, Slowest = 10, Fastest = 60, Beside = 1;
        var samples = await Clips[name].Made;
        // The mean loudness of each 100 samples; a remainder at the end is dropped.
        var loud = new float[samples.Length / Step];
        for (var i = 0; i < loud.Length; i++)
            loud[i] = samples.AsSpan(i * Step, Step).ToArray().Average(static sample => MathF.Abs(sample));
        // How much of its ups and downs comes so many times a second.
        var beats = Enumerable.Range(Slowest, Fastest - Slowest).Select(often => loud.Select((now, i) =>
        {
            // Fades the curve to zero at both ends, as its hard edges would otherwise show up as
            // beats.
            var fade = .5f - .5f * MathF.Cos(MathF.Tau * i / loud.Length);
            // Turns each value by its time in seconds times the beats per second. Values that come
            // in that rhythm add up, others cancel out.
            return Complex.FromPolarCoordinates(now * fade, -MathF.Tau * often * i * Step / SoundClip.Rate);
        }).Aggregate(Complex.Add).Magnitude).Select(static strength => strength * strength).ToArray();
        var strongest = Array.IndexOf(beats, beats.Max());
        // The strongest rhythm with its neighbour on either side may hold at most half of the
        // strength from 10 to 59 beats a second.
        Assert.InRange(beats.Where((_, i) => Math.Abs(i - strongest) <= Beside).Sum() / beats.Sum(), 0, .5);
    }

    public static TheoryData<string> Steps =>
        [.. Clips.Keys.Where(static name => name.Contains("_step") || name.EndsWith("_thud") || name.EndsWith("_thump"))];

    [Theory, MemberData(nameof(Steps))]
    public async Task Feet_are_heard_on_small_loudspeakers(string name)
    {
        // These give nothing of the low tones.
        const float Mute = 200, Kept = 1 - MathF.Tau * Mute / SoundClip.Rate;
        // A simple high-pass filter: a change passes, a steady value dies away. Both new values
        // are computed from the old ones, so the pair must be assigned together.
        var (before, rest, all, heard) = (0f, 0f, 0f, 0f);
        foreach (var sample in await Clips[name].Made)
        {
            (before, rest) = (sample, Kept * (rest + sample - before));
            (all, heard) = (all + (float)sample * sample, heard + rest * rest);
        }
        Assert.InRange(heard / all, .3f, 2);
    }

    [Fact]
    public async Task Chance_in_a_sound_comes_from_its_name()
    {
        var wind = new SoundRecipe(.5f, new Hiss { Pitch = 800 });
        Assert.Equal(await wind.Make("wind").Made, await wind.Make("wind").Made);
        Assert.NotEqual(await wind.Make("wind").Made, await wind.Make("storm").Made);
    }

    /// <summary>The shortest time after which the sound repeats itself best.</summary>
    static float Pitch(short[] samples, float second)
    {
        const int Window = 2048;
        var start = (int)(second * SoundClip.Rate);
        // Lengths in samples of one period, for pitches from 2000 down to about 70 a second. The
        // clip must reach a window and the longest period beyond the start, or the index runs out.
        var lengths = Enumerable.Range(SoundClip.Rate / 2000, SoundClip.Rate / 70 - SoundClip.Rate / 2000).ToArray();
        var likeness = Array.ConvertAll(lengths, length =>
        {
            // Starting at one keeps silence from dividing zero by zero.
            var (both, one, other) = (0.0, 1.0, 1.0);
            for (var i = start; i < start + Window; i++)
            {
                double a = samples[i], b = samples[i + length];
                (both, one, other) = (both + a * b, one + a * a, other + b * b);
            }
            return both / Math.Sqrt(one * other);
        });
        var best = likeness.Max();
        // A tone also repeats after two or three periods, and one of these may score best. So the
        // first length near the best is taken, then followed up to its own peak.
        var first = Array.FindIndex(likeness, alike => alike > best * .93);
        while (first + 1 < likeness.Length && likeness[first + 1] > likeness[first])
            first++;
        return (float)SoundClip.Rate / lengths[first];
    }
}
