using System.Numerics;
using Pawstead.Engine;

namespace Pawstead.Tests;

public class HeardSources
{
    const float Tick = World.StepSeconds;

    static SoundClip Clip(float seconds, short level = 8000)
    {
        var samples = new short[(int)(seconds * SoundClip.Rate)];
        Array.Fill(samples, level);
        var clip = new SoundClip("test", seconds, () => samples);
        clip.Made.Wait();
        return clip;
    }

    static SoundSource Source(World world, SoundClip clip)
    {
        var source = world.Make("Source").Add<SoundSource>();
        source.Clip = clip;
        return source;
    }

    [Fact]
    public void A_source_counts_game_time_where_nobody_listens()
    {
        using var world = new World();
        var clip = new SoundClip("unmade", 1, () => throw new InvalidOperationException("nobody wants to hear it"));
        var (once, loop) = (Source(world, clip), Source(world, clip));
        loop.Loop = true;
        once.Play();
        loop.Play();
        world.Run(.75f);
        Assert.Equal(.75f, once.Time, Tick);
        world.Run(.5f);
        Assert.Equal((false, true), (once.IsPlaying, loop.IsPlaying));
        Assert.Equal(.25f, loop.Time, Tick);
        loop.Stop();
        Assert.False(loop.IsPlaying);
    }

    [Fact]
    public void What_is_shorter_than_a_picture_is_heard_all_the_same_and_to_its_end()
    {
        using var world = new World();
        var mixer = new Mixer();
        Source(world, Clip(.005f)).Play();
        world.Run(.1f);
        mixer.Follow(world);
        var heard = Heard(mixer, .02f);
        Assert.All(heard[..220], static sample => Assert.Equal(8000f / short.MaxValue, sample, 1e-4f));
        Assert.All(heard[221..], static sample => Assert.Equal(0, sample));
    }

    [Theory]
    [InlineData(.5f, 1.5f, true)]
    [InlineData(2, .45f, true)]
    [InlineData(2, .55f, false)]
    public void A_quicker_clip_is_over_sooner(float pace, float second, bool sounds)
    {
        using var world = new World();
        var mixer = new Mixer();
        var source = Source(world, Clip(1));
        source.Pace = pace;
        source.Play();
        world.Run(second);
        mixer.Follow(world);
        Assert.Equal((sounds, sounds), (source.IsPlaying, Heard(mixer, second)[^1] > 0));
    }

    [Fact]
    public void Changing_and_stopping_are_no_clicks()
    {
        using var world = new World();
        var mixer = new Mixer();
        var source = Source(world, Clip(1, 20000));
        source.Loop = true;
        source.Play();
        world.Tick();
        mixer.Follow(world);
        Heard(mixer, 1.5f);
        source.Volume = .2f;
        mixer.Follow(world);
        var softer = Heard(mixer, .1f);
        source.Stop();
        mixer.Follow(world);
        var ending = Heard(mixer, .1f);
        Assert.Equal(.2f * 20000 / short.MaxValue, softer[^1], 1e-3f);
        Assert.Equal(0, ending[^1], 1e-4f);
        float[] both = [.. softer, .. ending];
        for (var i = 1; i < both.Length; i++)
            Assert.True(MathF.Abs(both[i] - both[i - 1]) < .01f);
    }

    [Fact]
    public void A_crowd_of_loud_sounds_never_overdrives_the_card()
    {
        using var world = new World();
        var mixer = new Mixer();
        for (var i = 0; i < 30; i++)
            Source(world, Clip(1, short.MaxValue)).Play();
        world.Tick();
        mixer.Follow(world);
        Assert.All(Heard(mixer, .5f), static sample => Assert.InRange(sample, -1, 1));
    }

    [Fact]
    public void Thunder_fades_with_distance_and_everything_else_does_not()
    {
        using var world = new World();
        world.Make("Main Camera").Add<Camera>();
        var mixer = new Mixer();
        var source = Source(world, Clip(2));
        source.Object.Position = new Vector3(0, 0, 40);
        source.Play();
        world.Tick();
        mixer.Follow(world);
        var near = Heard(mixer, .1f)[^1];
        source.Range = 10;
        mixer.Follow(world);
        Assert.Equal(near / 4, Heard(mixer, .1f)[^1], 1e-3f);
    }

    [Fact]
    public void One_hears_from_which_side_it_comes()
    {
        using var world = new World();
        world.Make("Main Camera").Add<Camera>();
        var mixer = new Mixer();
        var source = Source(world, Clip(1));
        source.From = new(10, 0, 1);
        source.Play();
        world.Tick();
        mixer.Follow(world);
        var samples = new float[200];
        mixer.Mix(samples);
        Assert.True(samples[^1] > 2 * samples[^2] && samples[^2] > 0);
    }

    /// <summary>With the left ear.</summary>
    static float[] Heard(Mixer mixer, float seconds)
    {
        var samples = new float[(int)(seconds * SoundClip.Rate) * 2];
        mixer.Mix(samples);
        return [.. samples.Where(static (_, i) => i % 2 == 0)];
    }
}
