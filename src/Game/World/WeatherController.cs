using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Leads the sky: the hour is the same for everybody, the weather each player has for himself.</summary>
public sealed class WeatherController : Component
{
    const float SecondsOfAnHour = 60, SecondsOfAWeather = 180;

    /// <summary>Snow falls whenever the weather is at its worst. Else it does so now and then.</summary>
    public bool snowFlag;

    float checkTimer = SecondsOfAWeather;

    /// <summary>What falls from the sky, where anything does.</summary>
    public Particles? Snow { get; set; }
    public Particles? Rain { get; set; }

    protected override void Begin() => Start(Follow_Time());

    // Flakes and drops are born around the eye, or they would be missing wherever it looks.
    protected override void LateStep(float dt)
    {
        if (World.Camera is not { } camera)
            return;
        var above = camera.Object.Position + camera.Object.Forward * 6 + Vector3.UnitY * 5;
        if (Snow != null)
            Snow.Object.Position = above;
        if (Rain != null)
            Rain.Object.Position = above;
    }

    IEnumerator<float> Follow_Time()
    {
        const float beat = .1f;
        while (true)
        {
            if (World.Sky is { } sky)
            {
                var shared = World.Room.Connection.IsConnected;
                sky.Hour = shared ? (float)(World.Room.Seconds / SecondsOfAnHour % 24) : 12;
                if (shared && (checkTimer += beat) >= SecondsOfAWeather)
                {
                    checkTimer = 0;
                    Change(sky);
                }
            }
            yield return beat;
        }
    }

    void Change(Sky sky)
    {
        sky.Weather = World.Random.Whole(0, 3);
        var worst = sky.Weather == 2;
        if (Rain != null)
            Rain.Emitting = worst;
        if (Snow != null)
            Snow.Emitting = worst && (snowFlag || Snow.Emitting || World.Random.Whole(0, 11) >= 8);
    }
}

public static class WeatherOfPlaces
{
    /// <param name="snows">Its bad weather is snowfall, not rain.</param>
    public static WeatherController Add_Weather(this World world, bool snows)
    {
        var weather = world.Make(nameof(WeatherController)).Add<WeatherController>();
        var falling = world.Make(snows ? "Snow" : "Rain").Add<Particles>();
        (falling.Kind, falling.Looping, falling.Emitting) = (snows ? ParticleKinds.Snow : ParticleKinds.Rain, true, false);
        if (snows)
            (weather.Snow, weather.snowFlag) = (falling, true);
        else
            weather.Rain = falling;
        return weather;
    }
}
