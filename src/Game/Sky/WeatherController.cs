using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Leads the sky: hour and weather are the same for everybody, since all draw them from the clock that they share.</summary>
public sealed class WeatherController : Component
{
    const float SecondsOfAnHour = 60, SecondsOfAWeather = 180, RainVolume = .15f;

    /// <summary>Snow falls whenever the weather is at its worst. Else it does so now and then.</summary>
    public bool snowFlag;

    /// <summary>No cloud ever hides the sun.</summary>
    public bool isFair;

    long weathers = -1;

    /// <summary>What falls from the sky, where anything does.</summary>
    public Downfall? Snow { get; set; }
    public Downfall? Rain { get; set; }

    protected override void Begin() => Start(Follow_Time());

    IEnumerator<float> Follow_Time()
    {
        while (true)
        {
            if (World.Sky is { } sky)
            {
                var shared = World.Room.Connection.IsConnected;
                sky.Hour = shared ? (float)(World.Room.Seconds / SecondsOfAnHour % 24) : 12;
                var now = (long)(World.Room.Seconds / SecondsOfAWeather);
                if (shared && now != weathers)
                {
                    Change(sky, new((ulong)now));
                    if (weathers < 0)
                        Arrive(sky);
                    weathers = now;
                }
            }
            if (Rain != null)
                Sound(Rain);
            yield return .1f;
        }
    }

    // Who comes from the next valley is already in the rain.
    void Arrive(Sky sky)
    {
        Rain?.SettleAmount();
        Snow?.SettleAmount();
        sky.SettleWeather();
    }

    void Sound(Downfall rain)
    {
        var source = rain.Object.Need<SoundSource>();
        source.Volume = rain.Amount * RainVolume * (World.SoundManager?.sound_sfx_volume ?? 1);
        if (source.IsPlaying == rain.Amount > 0)
            return;
        if (source.IsPlaying)
            source.Stop();
        else
            source.Play();
    }

    void Change(Sky sky, Dice dice)
    {
        sky.Weather = isFair ? 0 : dice.Whole(0, 3);
        var worst = sky.Weather == 2;
        if (Rain != null)
            Rain.Emitting = worst;
        if (Snow != null)
            Snow.Emitting = worst && (snowFlag || Snow.Emitting || dice.Whole(0, 11) >= 8);
    }
}

/// <summary>What falls from the sky of a place when the weather is bad. Where it is always fair, the weather is never bad.</summary>
public enum Weather { Rain, Snow, Dry, Fair }

public static class WeatherOfPlaces
{
    public static WeatherController Add_Weather(this World world, Weather kind)
    {
        var weather = world.Make(nameof(WeatherController)).Add<WeatherController>();
        switch (kind)
        {
            case Weather.Rain: weather.Rain = world.Add_Downfall(snows: false); break;
            case Weather.Fair: weather.isFair = true; break;
            case Weather.Snow: (weather.Snow, weather.snowFlag) = (world.Add_Downfall(snows: true), true); break;
        }
        return weather;
    }

    public static Downfall Add_Downfall(this World world, bool snows)
    {
        var falling = world.Make(snows ? "Snow" : "Rain").Add<Downfall>();
        falling.Snows = snows;
        if (!snows)
        {
            var sound = falling.Object.Add<SoundSource>();
            (sound.Clip, sound.Loop) = (Sounds.rain, true);
        }
        return falling;
    }
}
