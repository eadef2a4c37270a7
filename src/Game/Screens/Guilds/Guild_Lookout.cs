using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Where a wolf looks for company: from a ridge one sees far over the land of the packs, out of focus.</summary>
public sealed class Guild_Lookout : Map
{
    public override string Name => Travel.Guilds;

    protected override float Sight => 320;

    public override Palette Colours { get; } = new()
    {
        Grass = Palette.Colour(0x6f8a4c), Meadow = Palette.Colour(0x86a054), Dry = Palette.Colour(0xa39a5c),
        Rock = Palette.Colour(0x978b84), DarkRock = Palette.Colour(0x6a6268), Sand = Palette.Colour(0xc9b98c),
        Path = Palette.Colour(0xa88f60), Wood = Palette.Colour(0x3a604a), SnowLine = 60, TreeLine = 34,
    };

    public override void Build(World world)
    {
        base.Build(world);
        world.Add_Backdrop(hour: 17.6f, from: new(0, 6, -40), Angles.Turn(-8, 2), blur: .014f);
        world.Add_Screen<Pawstead_Join_Guilds>();
    }

    protected override Land Draw()
    {
        var land = new LandMaker(200, 200, Colours, seed: 27);
        land.Rolling(height: 6, length: 50);
        land.Mountains(height: 40, from: .75f);
        land.Peak(new(-140, 330), radius: 200, height: 170);
        land.Peak(new(150, 380), radius: 230, height: 210);
        land.Clearing(new(0, -30), 18);
        land.Grow(Plants.Pine, 420, land.Everywhere);
        land.Grow(Plants.Birch, 90, land.Everywhere);
        land.Grow(Plants.Boulder, 30, land.Everywhere);
        land.Grow(Plants.Grass, 6000, land.Everywhere);
        return land.Make();
    }
}
