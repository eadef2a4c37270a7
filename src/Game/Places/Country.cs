using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What all places in the country of a species have in common: its colours, its weather, and what grows there.</summary>
public sealed record Country(Wolf_Type Species, string Name, string Wolf, Palette Colours)
{
    public Weather Weather { get; init; }
    public (Air Day, Air Night) Air { get; init; } = Airs.Wood;

    /// <summary>The small prey that is everywhere.</summary>
    public string Rabbit { get; init; } = "Rabbit";

    public required Plant Tree { get; init; }
    public required Plant Bush { get; init; }
    public required Plant Boulder { get; init; }
    public Plant Grass { get; init; } = Plants.Grass;

    /// <summary>Hewn stone, and what lies on it.</summary>
    public required Vector3 Stone { get; init; }
    public required Vector3 Cover { get; init; }

    /// <summary>Of its banners.</summary>
    public required Vector3 Cloth { get; init; }

    public static readonly Country Snow = new(Wolf_Type.Snow_Wolf, "Snow", "snow-wolf", new()
    {
        // Sunlight brings them up to white.
        Underfoot = Soil.Snow,
        Grass = Palette.Colour(0xd3dde9), Meadow = Palette.Colour(0xbfcfe1), Dry = Palette.Colour(0xacc1d9),
        Snow = Palette.Colour(0xe6edf4), Rock = Palette.Colour(0x8d99a8), DarkRock = Palette.Colour(0x6f7b8c),
        Sand = Palette.Colour(0xb9c6d2), Path = Palette.Colour(0xc6d3e1), Wood = Palette.Colour(0x4a6a68), Water = Palette.Colour(0x1f5a7a),
        Shallows = Palette.Colour(0x6aa7bd), SnowLine = 1000, TreeLine = 22, RockFrom = 38, AirTint = new(.9f, 1, 1.12f),
    })
    {
        Weather = Weather.Snow, Air = Airs.Snow, Rabbit = "Rabbit_White", Tree = Plants.SnowPine, Bush = Plants.SnowyBush,
        Boulder = Plants.SnowyBoulder,
        Grass = Plants.DryGrass, Stone = Palette.Colour(0x7f8a99), Cover = Palette.Colour(0xe6edf4),
        Cloth = Palette.Colour(0x9a1a20),
    };

    public static readonly Country Mountain = new(Wolf_Type.Mountain_Wolf, "Mountain", "wolf", new()
    {
        Grass = Palette.Colour(0x6f9a42), Meadow = Palette.Colour(0x7fae4a), Dry = Palette.Colour(0x9da552),
        Rock = Palette.Colour(0x9a958c), DarkRock = Palette.Colour(0x77736c), Sand = Palette.Colour(0xc9b98c),
        Path = Palette.Colour(0xa88f60), Wood = Palette.Colour(0x2e6b45), SnowLine = 100, TreeLine = 46,
        RockFrom = 37, AirTint = new(.95f, 1, 1.04f),
    })
    {
        Tree = Plants.Pine, Bush = Plants.Bush, Boulder = Plants.MossyBoulder,
        Stone = Palette.Colour(0x8a8680), Cover = Palette.Colour(0x6f8050),
        Cloth = Palette.Colour(0x2c6a44),
    };

    public static readonly Country Wild = new(Wolf_Type.Wild_Wolf, "Wild", "wild-wolf", new()
    {
        Underfoot = Soil.Sand, Grass = Palette.Colour(0xd2a86c), Meadow = Palette.Colour(0xd8b27a), Dry = Palette.Colour(0xc98f58),
        Rock = Palette.Colour(0xb0643f), DarkRock = Palette.Colour(0x8b4630), Sand = Palette.Colour(0xe2c692),
        Path = Palette.Colour(0xe0bd88), SnowLine = 1000, RockFrom = 30, Shallows = Palette.Colour(0x7fb79a),
        Water = Palette.Colour(0x2f7a7c), AirTint = new(1.1f, 1, .88f),
    })
    {
        Air = Airs.Plain, Tree = Plants.Acacia, Bush = Plants.Thorn, Boulder = Plants.Boulder,
        Stone = Palette.Colour(0xb07a52), Cover = Palette.Colour(0xd8b27a),
        Cloth = Palette.Colour(0xa8501c),
    };
}
