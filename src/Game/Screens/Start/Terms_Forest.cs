using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Behind the terms lies a wood in the morning light, out of focus.</summary>
public sealed class Terms_Forest : Map
{
    public override string Name => Travel.Terms;

    protected override float Sight => 150;

    public override void Build(World world)
    {
        base.Build(world);
        world.Add_Backdrop(hour: 7.3f, from: new(0, 1.6f, 0), Angles.Turn(88, 2), blur: .022f);
        world.Add_Screen<TermsAndConditions>();
    }

    protected override Land Draw()
    {
        var land = new LandMaker(120, 120, Colours, seed: 5);
        land.Rolling(height: 3, length: 40);
        land.Place("Path", new(-10, -10));
        land.Clearing(new(3, 2), 6);
        land.Grow(Plants.Pine, 380, land.Everywhere);
        land.Grow(Plants.Birch, 420, land.Everywhere);
        land.Grow(Plants.Fern, 2500, land.Everywhere);
        land.Grow(Plants.Grass, 6000, land.Everywhere);
        return land.Make();
    }

    public override Palette Colours { get; } = new()
    {
        Grass = Palette.Colour(0x5f8a3c), Meadow = Palette.Colour(0x76a044), Dry = Palette.Colour(0x8d9850),
        Rock = Palette.Colour(0x8d8880), DarkRock = Palette.Colour(0x6e6a68), Sand = Palette.Colour(0xc9b98c),
        Path = Palette.Colour(0xa88f60), Wood = Palette.Colour(0x34603f),
    };
}
