using System.Reflection;
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>What can be measured of sounds. Whether they please is for ears.</summary>
public class ClipTests
{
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
        Assert.Equal(clip.Length * SoundClip.Rate, samples.Length, 1f);
        var (peak, steps, sum, power) = (0, 0, 0L, 0L);
        for (var i = 1; i < samples.Length; i++)
        {
            int sample = samples[i];
            peak = Math.Max(peak, Math.Abs(sample));
            steps = Math.Max(steps, Math.Abs(sample - samples[i - 1]));
            (sum, power) = (sum + sample, power + sample * sample);
        }
        Assert.InRange((float)peak / short.MaxValue, .2f, .96f);
        Assert.InRange(MathF.Sqrt((float)power / samples.Length) / short.MaxValue, .02f, .35f);
        Assert.InRange((float)sum / samples.Length / short.MaxValue, -.01f, .01f);

        // What plays on and on has no click where it begins again; all others begin and end in silence.
        Assert.InRange(Math.Abs(samples[0] - samples[^1]), 0, steps);
        if (!name.StartsWith("music") && name is not ("wolf_growl" or "wolf_pee" or "wolf_dance" or "rain"))
            Assert.True(MathF.Abs(samples[0]) + MathF.Abs(samples[^1]) < .01f * short.MaxValue);
    }

    [Theory]
    [InlineData("wolf_howl", .05f, 310)]
    [InlineData("wolf_howl", 1.2f, 563)]
    [InlineData("wolf_howl", 2.9f, 390)]
    [InlineData("wolf_hit", .08f, 700)]
    [InlineData("cub_hit", .08f, 1400)]
    [InlineData("deer_squeak", .2f, 600)]
    [InlineData("gazelle_squeak", .2f, 900)]
    [InlineData("rabbit_squeak", .1f, 1520)]
    [InlineData("elephant_squeak", .6f, 600)]
    [InlineData("buffalo_idle", .5f, 122)]
    public async Task Voices_have_the_pitch_of_their_animal(string name, float second, float pitch) =>
        Assert.Equal(pitch, Pitch(await Clips[name].Made, second), pitch * .08f);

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
        var lengths = Enumerable.Range(SoundClip.Rate / 2000, SoundClip.Rate / 70 - SoundClip.Rate / 2000).ToArray();
        var likeness = Array.ConvertAll(lengths, length =>
        {
            var (both, one, other) = (0.0, 1.0, 1.0);
            for (var i = start; i < start + Window; i++)
            {
                double a = samples[i], b = samples[i + length];
                (both, one, other) = (both + a * b, one + a * a, other + b * b);
            }
            return both / Math.Sqrt(one * other);
        });
        var best = likeness.Max();
        var first = Array.FindIndex(likeness, alike => alike > best * .93);
        while (first + 1 < likeness.Length && likeness[first + 1] > likeness[first])
            first++;
        return (float)SoundClip.Rate / lengths[first];
    }
}
