using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What a land sounds like at one time of the day: what never ends, and who calls now and then.</summary>
/// <param name="Pause">Seconds between two calls, more or less.</param>
public sealed record Air(SoundClip Always, SoundClip[] Calls, float Pause = 0);

public static class Airs
{
    public static readonly (Air Day, Air Night)
        Wood = (new(Sounds.air_wood, Sounds.call_bird, 5), new(Sounds.air_night, Sounds.call_owl, 24)),
        Plain = (new(Sounds.air_plain, Sounds.call_bird, 11), new(Sounds.air_night, Sounds.call_owl, 40)),
        Snow = (new(Sounds.air_snow, Sounds.call_raven, 26), new(Sounds.air_snow, Sounds.call_owl, 45)),
        Jungle = (new(Sounds.air_jungle, Sounds.call_bird, 4), new(Sounds.air_jungle, Sounds.call_owl, 20)),
        Sea = (new(Sounds.air_sea, Sounds.call_bird, 16), new(Sounds.air_sea, [])),
        Hall = (new(Sounds.air_hall, []), new(Sounds.air_hall, []));

    /// <summary>Day and night fade into each other.</summary>
    public static void Add_Air(this World world, (Air Day, Air Night) air)
    {
        Add(air.Day, byDay: true);
        Add(air.Night, byDay: false);

        void Add(Air air, bool byDay)
        {
            var thing = world.Make("Air");
            thing.Add<SoundSource>().Volume = .12f;
            thing.Add(new Blowing_Air { air = air, byDay = byDay, caller = thing.Add<SoundSource>() });
        }
    }
}

/// <summary>The air of a place. It comes in gusts, so that nobody hears where its sound begins again.</summary>
public sealed class Blowing_Air : Background_Sound
{
    // Metres around the camera. Nobody will ever see who calls.
    const float Around = 20;

    public required Air air;
    public bool byDay;

    /// <summary>The voice of those who call.</summary>
    public required SoundSource caller;

    float gust, gust_left;

    protected override void Begin()
    {
        base.Begin();
        Start(Blow());
        if (air.Calls.Length > 0)
            Start(Call());
    }

    bool Is_Now => (World.Sky == null || World.IsDay) == byDay;

    IEnumerator<float> Blow()
    {
        const float Beat = .1f;
        while (true)
        {
            if ((gust_left -= Beat) < 0)
                (gust_left, gust) = (World.HeardRandom.Real(2, 7), World.HeardRandom.Real(.45f, 1));
            Sustain(air.Always, Is_Now ? gust : 0, Beat * .6f);
            yield return Beat;
        }
    }

    IEnumerator<float> Call()
    {
        var dice = World.HeardRandom;
        yield return dice.Real(1, air.Pause);
        while (true)
        {
            if (Is_Now && World.Camera is { } camera)
            {
                caller.Clip = air.Calls[dice.Whole(0, air.Calls.Length)];
                caller.From = camera.Object.Position + new Vector3(dice.Real(-Around, Around), 0, dice.Real(-Around, Around));
                caller.Pace = dice.Real(.93f, 1.07f);
                caller.Volume = dice.Real(.03f, .12f) * (World.SoundManager?.sound_music_volme ?? 1);
                caller.Play();
            }
            yield return air.Pause * dice.Real(.3f, 1.7f);
        }
    }
}
