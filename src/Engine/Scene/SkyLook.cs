namespace Pawstead.Engine;

/// <summary>What a kind of weather does to the light and the air of a clear day.</summary>
readonly record struct WeatherLook(float Sunlight, float Daylight, float Grey, float Sight, float Clouds, float Mist)
{
    public static readonly WeatherLook[] Kinds =
    [
        new(Sunlight: 1, Daylight: 1, Grey: 0, Sight: 1, Clouds: .45f, Mist: .3f),
        new(Sunlight: .38f, Daylight: 1.05f, Grey: .62f, Sight: .85f, Clouds: 1, Mist: 1),
        new(Sunlight: .16f, Daylight: .92f, Grey: .85f, Sight: .62f, Clouds: 1, Mist: .4f),
    ];

    public static WeatherLook Between(WeatherLook a, WeatherLook b, float share) => new(
        Angles.Ease(a.Sunlight, b.Sunlight, share), Angles.Ease(a.Daylight, b.Daylight, share), Angles.Ease(a.Grey, b.Grey, share),
        Angles.Ease(a.Sight, b.Sight, share), Angles.Ease(a.Clouds, b.Clouds, share), Angles.Ease(a.Mist, b.Mist, share));
}

/// <summary>A ceiling of cloud that turns round the middle of the map.</summary>
/// <param name="Low">The colour between its heaps, and <paramref name="High"/> that of the heaps.</param>
/// <param name="Height">Metres. The lower it hangs, the farther out one still sees its eye.</param>
/// <param name="Flash">How brightly its eye is lit just now.</param>
public readonly record struct Storm(Vector3 Low, Vector3 High, float Height = 38, float Flash = 0);

/// <summary>What keeps the light of the sky, and the haze, out of a cave or hall.</summary>
/// <param name="Light">The share that still comes in.</param>
public readonly record struct Shelter(Vector3 Middle, float Radius, float Light = .12f);

/// <summary>
/// Light and air at one moment. Colours are amounts of light, so they may exceed 1; the picture compresses them in the end.
/// </summary>
/// <param name="ToLight">Towards the sun, or towards the moon at night.</param>
/// <param name="Light">What comes straight from there.</param>
/// <param name="Above">What the whole sky gives from above, and <paramref name="Below"/> what the ground throws back.</param>
/// <param name="Horizon">What far things fade into.</param>
/// <param name="Night">0 by day, 1 in the depth of the night.</param>
/// <param name="Sight">Metres until the fog is full.</param>
/// <param name="Clouds">Share of the sky that they cover.</param>
/// <param name="Mist">How thickly it lies over low ground.</param>
/// <param name="Rain">How hard it rains, and <paramref name="Wet"/> how soaked everything is.</param>
public readonly record struct SkyLook(
    Vector3 ToLight, Vector3 Light, Vector3 Above, Vector3 Below, Vector3 Horizon, Vector3 Zenith, float Night, float Sight, float Clouds,
    float Mist, float Rain = 0, float Wet = 0, Storm? Storm = null, Shelter? Shelter = null)
{
    const float Sunrise = 5.6f, Sunset = 19.8f;

    readonly record struct Hour(float At, Vector3 Light, Vector3 Above, Vector3 Below, Vector3 Horizon, Vector3 Zenith, float Night = 0);

    // Sun and moon change places at sunrise and sunset, where no direct light is left.
    static readonly Hour[] day =
    [
        new(0, new(.34f, .44f, .74f), new(.10f, .14f, .27f), new(.05f, .07f, .12f), new(.07f, .12f, .23f), new(.014f, .026f, .08f), 1),
        new(4.4f, new(.26f, .34f, .60f), new(.11f, .15f, .28f), new(.06f, .07f, .12f), new(.10f, .14f, .25f), new(.02f, .035f, .10f), 1),
        new(Sunrise, default, new(.34f, .36f, .54f), new(.16f, .15f, .18f), new(.52f, .39f, .44f), new(.09f, .14f, .32f), .25f),
        new(6.5f, new(2.0f, .92f, .46f), new(.33f, .34f, .48f), new(.19f, .15f, .13f), new(.84f, .56f, .44f), new(.16f, .26f, .52f)),
        new(8.2f, new(1.62f, 1.20f, .76f), new(.26f, .33f, .48f), new(.15f, .14f, .11f), new(.56f, .62f, .72f), new(.09f, .22f, .54f)),
        new(11, new(1.32f, 1.12f, .86f), new(.23f, .32f, .49f), new(.13f, .12f, .09f), new(.42f, .60f, .84f), new(.06f, .21f, .60f)),
        new(13, new(1.22f, 1.04f, .82f), new(.22f, .31f, .48f), new(.13f, .12f, .09f), new(.40f, .59f, .85f), new(.055f, .20f, .60f)),
        new(15.5f, new(1.50f, 1.22f, .86f), new(.26f, .34f, .50f), new(.15f, .14f, .10f), new(.46f, .60f, .80f), new(.07f, .21f, .58f)),
        new(17.8f, new(2.3f, 1.40f, .74f), new(.36f, .38f, .54f), new(.21f, .17f, .13f), new(.80f, .62f, .50f), new(.18f, .28f, .56f)),
        new(18.9f, new(2.2f, .95f, .42f), new(.33f, .31f, .48f), new(.19f, .14f, .13f), new(.80f, .46f, .38f), new(.17f, .20f, .44f)),
        new(Sunset, default, new(.34f, .33f, .54f), new(.16f, .14f, .18f), new(.50f, .32f, .42f), new(.08f, .10f, .28f), .25f),
        new(21.2f, new(.26f, .34f, .60f), new(.12f, .16f, .30f), new(.06f, .07f, .12f), new(.10f, .14f, .27f), new(.02f, .035f, .11f), 1),
        new(24, new(.34f, .44f, .74f), new(.10f, .14f, .27f), new(.05f, .07f, .12f), new(.07f, .12f, .23f), new(.014f, .026f, .08f), 1),
    ];

    /// <summary>How much a fire counts against the light of the sky: little at noon, fully by night.</summary>
    public float Dark
    {
        get
        {
            var sky = Vector3.Dot(Light * MathF.Max(ToLight.Y, 0) + Above, new(.3f, .55f, .15f));
            return Math.Clamp(1.15f - .9f * sky * (Shelter?.Light ?? 1), .25f, 1);
        }
    }

    /// <summary>How much of a thing the air still shows from so many metres away.</summary>
    public float Clear(float away) => MathF.Exp(-MathF.Pow(MathF.Max(away - .15f * Sight, 0) / (.72f * Sight), 1.5f));

    /// <summary>For scenes without a sky of their own.</summary>
    public static readonly SkyLook Noon = At(12, WeatherLook.Kinds[0], 160);

    /// <summary>The same light from below the surface of water.</summary>
    public SkyLook ThroughWater()
    {
        var blue = new Vector3(.10f, .34f, .42f) * (Above + Light * .5f);
        return this with { Horizon = blue, Zenith = blue * 1.8f, Sight = 16, Clouds = 0, Mist = 0, Rain = 0, Wet = 0 };
    }

    internal static SkyLook At(float hour, WeatherLook air, float sight)
    {
        var next = 1;
        while (next < day.Length - 1 && day[next].At < hour)
            next++;
        var (a, b) = (day[next - 1], day[next]);
        var share = (hour - a.At) / (b.At - a.At);

        var horizon = Vector3.Lerp(a.Horizon, b.Horizon, share);
        var zenith = Vector3.Lerp(a.Zenith, b.Zenith, share);
        var night = Angles.Ease(a.Night, b.Night, share);
        // Clouds spread the little light of the night, or one would see neither wolves nor prey.
        var daylight = air.Daylight + 1.3f * night * air.Grey;
        return new(
            LightAt(hour),
            Vector3.Lerp(a.Light, b.Light, share) * air.Sunlight,
            Grey(Vector3.Lerp(a.Above, b.Above, share), air.Grey) * daylight,
            Grey(Vector3.Lerp(a.Below, b.Below, share), air.Grey) * daylight,
            Grey(horizon, air.Grey) * (1 - .42f * air.Grey * air.Grey),
            Vector3.Lerp(zenith, Grey(horizon, 1) * .62f, air.Grey),
            night,
            sight * air.Sight,
            air.Clouds,
            air.Mist * Morning(hour));
    }

    // Mist rises before dawn, and the sun takes it away.
    static float Morning(float hour) => hour < 6 ? Angles.Soft((hour - 3) / 3) : 1 - Angles.Soft((hour - 6.5f) / 3.5f);

    static Vector3 LightAt(float hour)
    {
        var sun = hour is > Sunrise and < Sunset;
        var share = sun ? (hour - Sunrise) / (Sunset - Sunrise) : (hour + 24 - Sunset) % 24 / (24 - Sunset + Sunrise);
        // Never quite level, or shadows would have no end.
        var (rise, across) = MathF.SinCos(MathF.PI * (.05f + .9f * share));
        var lean = sun ? .68f : .7f;
        return Vector3.Normalize(new(across, rise * MathF.Sqrt(1 - lean * lean), -rise * lean));
    }

    // Grey light is a little blue, and the darker it is the more.
    static Vector3 Grey(Vector3 colour, float share)
    {
        var bright = Vector3.Dot(colour, new(.3f, .55f, .15f));
        return Vector3.Lerp(colour, bright * Angles.Ease(new Vector3(.74f, 1, 1.45f), new(.93f, 1, 1.1f), bright * 4), share);
    }
}
