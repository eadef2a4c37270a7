using System.Numerics;
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

public sealed class SoundsOfScenes : IDisposable
{
    static readonly SoundClip roar = Silence("roar", 10), step = Silence("step", .1f), pee = Silence("pee", 2);

    readonly World world = new();
    readonly SoundManager sounds;

    public SoundsOfScenes()
    {
        world.Make("Main Camera").Add<Camera>();
        sounds = world.Make("SoundManager").Add<SoundManager>();
    }

    public void Dispose() => world.Dispose();

    static SoundClip Silence(string name, float seconds) => new(name, seconds, static () => []);

    IEnumerable<SoundSource> Pool => sounds.Object.Components.OfType<SoundSource>();

    [Theory]
    [InlineData(29.9f, true)]
    [InlineData(30, false)]
    [InlineData(float.NaN, false)]
    public void Only_what_is_near_the_camera_is_heard(float distance, bool heard)
    {
        sounds.Play(7, new Vector3(0, 0, distance), roar, false, 1);
        Assert.Equal(heard, sounds.IsPlaying(7, "roar"));
    }

    [Fact]
    public void In_a_crowd_the_sound_nearest_to_its_end_makes_room()
    {
        sounds.Play(1, pee, true);
        for (var i = 2; i <= 30; i++)
        {
            if (i == 20)
                world.Run(1);
            sounds.Play(i, i == 9 ? Silence("sigh", 1.6f) : roar, false);
        }
        world.Run(.5f);
        sounds.Play(31, step, false);
        Assert.True(sounds.IsPlaying(31, "step"));
        Assert.False(sounds.IsPlaying(9, "sigh"));
        Assert.True(sounds.IsPlaying(1, "pee"));
        Assert.Equal(30, Pool.Count(static source => source.IsPlaying));

        for (var i = 0; i < 30; i++)
            Pool.ElementAt(i).Loop = true;
        sounds.Play(32, roar, false);
        Assert.Same(roar, Pool.First().Clip);
    }

    [Fact]
    public void A_sound_that_is_over_does_not_hide_the_same_one_that_plays()
    {
        sounds.Play(5, step, false);
        sounds.Play(5, Silence("step", 3), false);
        world.Run(.5f);
        Assert.True(sounds.IsPlaying(5, "step"));
        sounds.Stop(4, "step");
        sounds.Stop(5, "roar");
        Assert.True(sounds.IsPlaying(5, "step"));
        sounds.Stop(5, "step");
        Assert.False(sounds.IsPlaying(5, "step"));
    }

    [Fact]
    public void A_loop_ends_when_its_creature_has_left()
    {
        var view = world.Make("Wolf").Add<NetView>();
        var id = view.Id;
        sounds.Play(id, pee, true);
        world.Run(5);
        Assert.True(sounds.IsPlaying(id, "pee"));
        view.Object.Remove();
        world.Run(3.1f);
        Assert.False(sounds.IsPlaying(id, "pee"));
    }

    [Fact]
    public void Volumes_begin_full_and_are_remembered()
    {
        Assert.Equal((1, 1), (world.Preferences.Float("OPTION_VOLUME_SFX"), world.Preferences.Float("OPTION_VOLUME_MUSIC")));
        world.Preferences.Set("OPTION_VOLUME_SFX", .25f);
        world.Preferences.Set("OPTION_VOLUME_MUSIC", 0f);
        sounds.Object.RemoveNow();
        var next = world.Make("SoundManager").Add<SoundManager>();
        Assert.Same(next, world.SoundManager);
        Assert.Equal((.25f, 0), (next.sound_sfx_volume, next.sound_music_volme));
        next.Play(3, default, roar, false, .5f);
        Assert.Equal(.125f, next.Object.Components.OfType<SoundSource>().First().Volume);
    }

    [Fact]
    public void Music_follows_the_hour_and_the_players_volume()
    {
        var sky = world.Make("Sky").Add<Sky>();
        sky.Hour = 18;
        world.Add_Music([roar], [pee]);
        world.Run(1);
        Assert.Equal(["roar"], Playing());

        world.Run(129.5f);
        var again = world.SoundSources.Single(static source => source.Clip?.Name == "roar");
        Assert.InRange(again.Time, .1f, 1);
        sounds.sound_music_volme = .5f;
        again.Object.Need<BGM>().Reset_Volume();
        Assert.Equal(.25f, again.Volume);

        sky.Hour = 18.1f;
        world.Run(130);
        Assert.Equal(["pee"], Playing());
    }

    [Fact]
    public void Who_arrives_at_night_hears_its_music()
    {
        const float Night = 22 * 60; // an hour takes a minute
        using var arriving = new World(Den.Content);
        var relay = new Relay();
        relay.Update(Night);
        arriving.Room.Road = relay.Connect;
        arriving.Record.USER_NAME = "Ash";
        arriving.Load("Pawstead Habitat Snow Wolf");
        for (var tick = 0; tick < 7 * 60; tick++)
        {
            relay.Update(World.StepSeconds);
            arriving.Tick();
        }
        Assert.False(arriving.IsDay);
        Assert.StartsWith("music_snow_night",
            arriving.SoundSources.Single(static source => source.IsPlaying && source.Object.Get<BGM>() != null)
            .Clip!.Name);
    }

    [Fact]
    public void Music_with_a_negative_pause_plays_once()
    {
        var music = world.Add_Music([step]);
        (music.play_delay_first, music.play_delay) = (2, -1);
        world.Run(1.9f);
        Assert.Empty(Playing());
        world.Run(.15f);
        Assert.Equal(["step"], Playing());
        world.Run(10);
        Assert.Empty(Playing());
    }

    [Fact]
    public void A_place_sounds_a_few_times_for_each_visitor_of_this_client()
    {
        var zone = world.Add_Sound_Zone(default, 5, [], [step]);
        (zone.play_delay, zone.play_count) = (2, 3);
        Walk_In(shared: false);
        Assert.Empty(Starts(4));
        Walk_In(shared: true);
        Assert.Equal([1, 3, 5], Starts(9));
        Walk_In(shared: true);
        Assert.Equal([1, 3, 5], Starts(9));
    }

    [Fact]
    public void What_is_only_heard_changes_nothing_that_happens()
    {
        using var deaf = new World();
        world.Add_Music([roar, step]);
        world.Add_Air(Airs.Wood);
        world.Add_Sound_Zone(default, 5, [], [step, pee]);
        Walk_In(shared: true);
        sounds.Play(7, default, roar, false, 1);
        world.Run(10);
        Assert.Equal(deaf.Random.Real(0, 1), world.Random.Real(0, 1));
    }

    [Theory]
    [InlineData(12, "air_wood")]
    [InlineData(23, "air_night")]
    public void A_land_is_never_silent(float hour, string air)
    {
        world.Make("Sky").Add<Sky>().Hour = hour;
        world.Add_Air(Airs.Wood);
        world.Run(3);
        for (var second = 0; second < 30; second++, world.Run(1))
            Assert.Equal([air], world.SoundSources.Where(static source => source is { IsPlaying: true, Loop: true, Volume: > .02f })
                .Select(static source => source.Clip!.Name));
    }

    [Fact]
    public void A_river_sounds_from_where_it_is_nearest()
    {
        var land = new LandMaker(200, 200, TestPalette.Green, seed: 1);
        land.Lake(new(60, 0), radius: 12, level: -1);
        land.River(new((0, 1, -100), (0, -1, 100)), width: 4);
        world.Land = land.Make();
        world.Add_Sounds_Of_Water();
        var water = world.SoundSources.Single(static source => source.Range != null);
        foreach (var (x, z) in new[] { (10, -60), (-12, 50), (40, 0) })
        {
            world.Camera!.Object.Position = new(x, 2, z);
            world.Run(5);
            Assert.True(water.IsPlaying);
            Assert.True(Vector3.Distance(water.Object.Position, new(0, 0, z)) < 8, $"It sounds from {water.Object.Position}.");
        }
        world.Camera!.Object.Position = new(75, 2, 0);
        world.Run(10);
        Assert.False(water.IsPlaying);
    }

    [Fact]
    public void Each_throat_has_its_own_pitch_and_steps_fade_with_distance()
    {
        sounds.Play(7, default, roar, false, 1);
        sounds.Play(8, default, roar, false, 1);
        sounds.Play(7, default, roar, false, 1);
        sounds.Play_Step(7, new(0, 0, 5), step, .1f);
        sounds.Play_Step(7, new(0, 0, 18), step, .1f);
        var heard = Pool.Take(5).ToArray();
        Assert.NotEqual(heard[0].Pace, heard[2].Pace);
        Assert.True(MathF.Abs(heard[0].Pace - heard[2].Pace) <= .07f);
        Assert.Equal([.1f, .05f], heard[3..].Select(static source => MathF.Round(source.Volume, 3)));
    }

    [Fact]
    public void Feet_splash_one_by_one()
    {
        var feet = world.Make("Hippo").Add_Foot_Splash(new(.3f, 0, 1));
        var drops = 0;
        foreach (var pause in new[] { 0, .3f, .5f })
        {
            world.Run(pause);
            var before = feet.LeftFootSplashParticles.Living.Length;
            feet.Object.Send("LeftFootSplash");
            drops += feet.LeftFootSplashParticles.Living.Length > before ? 1 : 0;
        }
        Assert.Equal(2, drops);
        Assert.True(feet.SplashAudio_A.IsPlaying);
        Assert.Equal(0, feet.RightFootSplashParticles.Living.Length);
    }

    [Fact]
    public void Buttons_and_windows_sound()
    {
        var canvas = world.Canvas();
        canvas.IsMain = true;
        var (button, disc) = (canvas.Button("Go").Sized(80, 40), canvas.Button(Icon.Bite).Round(80).At(Side.BottomRight));
        foreach (var (piece, sounds) in new (Element, string[])[] { (disc, []), (button, ["ui_tap"]) })
        {
            world.Interface.Click(piece);
            world.Run(.05f);
            Assert.Equal(sounds, Playing());
        }
        world.Run(1);
        Popup_Notification.Show(world, "Hello");
        Popup_Levelup.Open(world);
        Assert.Equal(["ui_levelup"], Playing());
    }

    void Walk_In(bool shared)
    {
        var visitor = world.Make("Visitor");
        visitor.Layer = Layer.Animals;
        if (shared)
            visitor.Add<NetView>();
        visitor.Add<Collider>().Shape = Shape.Sphere(.5f);
    }

    /// <summary>The seconds from now at which something began to sound.</summary>
    List<int> Starts(float seconds)
    {
        List<int> starts = [];
        var before = Playing().Any();
        for (var tick = 1; tick <= seconds * 60; tick++)
        {
            world.Tick();
            var now = Playing().Any();
            if (now && !before)
                starts.Add((int)MathF.Round(tick / 60f));
            before = now;
        }
        return starts;
    }

    IEnumerable<string> Playing() => world.SoundSources.Where(static source => source.IsPlaying).Select(static source => source.Clip!.Name);
}
