using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Behind the shop one looks out of a den into the evening, out of focus.</summary>
public sealed class Shop_Den : Map
{
    public override string Name => Travel.Shop;

    protected override float Sight => 200;

    public override Palette Colours { get; } = new()
    {
        Grass = Palette.Colour(0x6f8a3c), Meadow = Palette.Colour(0x86a044), Dry = Palette.Colour(0xa39850),
        Rock = Palette.Colour(0x8d7f70), DarkRock = Palette.Colour(0x5e544e), Sand = Palette.Colour(0xc9b98c),
        Path = Palette.Colour(0xa88f60), Wood = Palette.Colour(0x34603f),
    };

    public override void Build(World world)
    {
        base.Build(world);
        world.Add_Backdrop(hour: 18.2f, from: new(0, 1.5f, -5), Quaternion.Identity, blur: .016f);
        world.Add_Screen<Pawstead_Shop>();
    }

    protected override Land Draw()
    {
        var land = new LandMaker(120, 120, Colours, seed: 9);
        land.Rolling(height: 4, length: 45);
        land.Level(new(0, -2), 12);
        land.Put(Landmarks.Cave(Colours.Rock, Colours.Grass), new(0, 0));
        land.Clearing(new(0, 6), 12);
        land.Grow(Plants.LeafTree, 200, land.Everywhere);
        land.Grow(Plants.Pine, 160, land.Everywhere);
        land.Grow(Plants.Grass, 5000, land.Everywhere);
        return land.Make();
    }
}
