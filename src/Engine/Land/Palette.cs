namespace Pawstead.Engine;

/// <summary>The colours of a country, and where each of them lies.</summary>
public sealed record Palette
{
    public required Vector3 Grass { get; init; }

    /// <summary>The second tone of the ground: it changes between both in wide patches.</summary>
    public required Vector3 Meadow { get; init; }
    public required Vector3 Dry { get; init; }
    public required Vector3 Rock { get; init; }
    public required Vector3 DarkRock { get; init; }

    /// <summary>Along the water and below it.</summary>
    public required Vector3 Sand { get; init; }
    public required Vector3 Path { get; init; }

    /// <summary>Distant woods on the slopes around the map, where there are any.</summary>
    public Vector3? Wood { get; init; }
    public Vector3 Snow { get; init; } = Colour(0xf2f5f8);
    public Vector3 Ice { get; init; } = Colour(0x9cc7d9);
    public Vector3 Water { get; init; } = Colour(0x2f6f86);
    public Vector3 Shallows { get; init; } = Colour(0x6fb3ac);
    public Vector3 Foam { get; init; } = Colour(0xe6f2f2);

    /// <summary>What its grass colours stand for.</summary>
    public Soil Underfoot { get; init; }

    /// <summary>Height from which snow stays.</summary>
    public float SnowLine { get; init; } = 70;

    /// <summary>Height up to which distant woods climb.</summary>
    public float TreeLine { get; init; } = 56;

    /// <summary>From steeper slopes the soil is gone. Degrees.</summary>
    public float RockFrom { get; init; } = 34;

    /// <summary>Tints the haze before far things.</summary>
    public Vector3 AirTint { get; init; } = Vector3.One;

    public static Vector3 Colour(int hex) => new Vector3(hex >> 16, hex >> 8 & 255, hex & 255) / 255;

    /// <summary>The soil of a place, before paths, water and whatever the map paints over it.</summary>
    public Vector3 Soil(Vector2 at)
    {
        var colour = Vector3.Lerp(Grass, Meadow, Share(.5f + 1.3f * Noise.At(at / 34, 1)));
        return Vector3.Lerp(colour, Dry, Share(1.6f * Noise.Layers(at / 17, 2, 3) - .25f) * .8f);
    }

    /// <summary>Lays rock and snow over the soil where it is steep or high.</summary>
    /// <param name="up">The y of the ground's normal.</param>
    public Vector3 Weather(Vector3 soil, Vector3 at, float up)
    {
        var place = new Vector2(at.X, at.Z);
        var steep = (MathF.Cos(RockFrom * Angles.Radians) - up) * 9;
        var high = at.Y - SnowLine;
        // Most ground is neither, and needs no further look.
        if (steep < -.25f && high < -16) return soil;
        var rocky = Share(steep + .25f * Noise.At(place / 6, 5));
        // Strata: the tones of rock lie in bands.
        var rock = Vector3.Lerp(Rock, DarkRock, Share(.5f + .5f * MathF.Sin(at.Y * .9f + 2 * Noise.At(place / 14, 6))));
        var colour = Vector3.Lerp(soil, rock, rocky);
        var snowy = Share((high + 16 * Noise.Layers(place / 40, 2, 7)) / 9) * Share((up - .68f) * 8);
        return Vector3.Lerp(colour, Snow, snowy);
    }

    static float Share(float value) => Math.Clamp(value, 0, 1);
}
