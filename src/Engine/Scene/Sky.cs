namespace Pawstead.Engine;

/// <summary>The hour and the weather of a scene. All light, fog and colours of the air follow from them.</summary>
public sealed class Sky : Component
{
    const float WeatherChangeSeconds = 12, SecondsToSoak = 20, SecondsToDry = 100;

    float hour = 12, wet;
    int weather;
    WeatherLook air = WeatherLook.Kinds[0];

    /// <summary>From 0 to 24. Sunrise is at about 6, sunset at about 19.</summary>
    public float Hour
    {
        get => World.HeldHour ?? hour;
        set => hour = (value % 24 + 24) % 24;
    }

    /// <summary>0 is clear, 1 overcast, 2 rain or snowfall. The change takes some seconds.</summary>
    public int Weather
    {
        get => weather;
        set => weather = Math.Clamp(value, 0, WeatherLook.Kinds.Length - 1);
    }

    /// <summary>How hard it rains, from 0 to 1. The country is soaked after a while, and takes longer to dry.</summary>
    public float Rain { get; set; }

    /// <summary>Metres until the fog has taken everything but the highest peaks.</summary>
    public float Sight { get; set; } = 160;

    /// <summary>What the country does to the haze, and to the light that comes back from the ground.</summary>
    public Vector3 AirTint { get; set; } = Vector3.One;
    public Vector3 GroundTint { get; set; } = Vector3.One;

    /// <summary>What the place makes of the light that hour and weather give it.</summary>
    public Func<SkyLook, SkyLook>? Mood { get; set; }

    public SkyLook Look
    {
        get
        {
            var look = SkyLook.At(Hour, air, Sight);
            look = look with { Horizon = look.Horizon * AirTint, Below = look.Below * GroundTint, Rain = Rain, Wet = wet };
            return Mood?.Invoke(look) ?? look;
        }
    }

    /// <summary>The weather is there at once, as for somebody who arrives in it.</summary>
    public void SettleWeather() => (air, wet) = (WeatherLook.Kinds[weather], Rain);

    protected override void Wake() => World.Sky = this;

    protected override void Step(float dt)
    {
        air = WeatherLook.Between(air, WeatherLook.Kinds[weather], dt * 4 / WeatherChangeSeconds);
        wet = Angles.StepTowards(wet, Rain, dt / (Rain > wet ? SecondsToSoak : SecondsToDry));
    }

    protected override void Ended()
    {
        if (World.Sky == this)
            World.Sky = null;
    }
}

public sealed partial class World
{
    /// <summary>The sky of the scene.</summary>
    public Sky? Sky { get; internal set; }

    /// <summary>The sky stays at this hour whatever the game says: for pictures.</summary>
    public float? HeldHour { get; set; }
}
