using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A wooded valley: a river runs from the mountains through meadows into a lake below a lookout rock.</summary>
public sealed class Valley : Scene
{
    Land? land;

    public override string Name => "Valley";

    public override void Prepare() => land = Draw();

    public override void Build(World world)
    {
        world.Land = land ?? Draw();
        // Each visit draws it again: it is quick, and the memory is free meanwhile.
        land = null;
    }

    static Land Draw()
    {
        var land = new LandMaker(400, 400, Colours, seed: 7);

        land.Rolling(height: 3.5f, length: 70);
        land.Mountains(height: 95, from: .78f);
        land.Peak(new(-90, 470), radius: 300, height: 150);
        land.Peak(new(150, 560), radius: 330, height: 190);
        land.Hill(new(20, -140), radius: 75, height: 9);
        land.Ridge(new((-150, -60), (-120, 20), (-135, 110)), width: 45, height: 20);
        land.Cliff(new((95, 120), (120, 60), (112, -10), (140, -70)), height: 14, behind: 70);
        land.Plateau(new(-62, 38), radius: 9, height: 9, edge: 5);
        land.Rolling(height: .5f, length: 9, layers: 2);

        land.Lake(new(25, 20), radius: 42, level: -1.5f);
        land.River(new((70, 13, 190), (52, 8, 165), (30, 3, 140), (48, 1, 112), (30, -.5f, 88), (34, -1.5f, 60), (30, -1.5f, 40)), width: 8);

        land.Path(new((10, -175), (-5, -120), (-30, -60), (-45, -10), (-48, 60), (-10, 100), (45, 112), (85, 100)));
        land.Place("Start", new(18, -96), yaw: 0);

        var clearing = land.Around(new(18, -90), 40);
        var wood = (land.Around(new(-130, 40), 110) | land.Around(new(120, -110), 60) | land.Around(new(-40, 150), 70) | land.Around(new(150, 100), 60)
            | land.Patches(35, .3f)) - clearing;
        var meadow = !wood;
        land.Paint(wood * .8f, Palette.Colour(0x66793b));

        land.Grow(Plants.MossyBoulder, 12, LandArea.Everywhere);
        land.Grow(Plants.Pine, 420, wood);
        land.Grow(Plants.Birch, 90, land.Patches(25, .4f) - clearing);
        land.Grow(Plants.LeafTree, 18, meadow - clearing);
        land.Grow(Plants.FallenTrunk, 8, wood);
        land.Grow(Plants.DeadTree, 5, wood);
        land.Grow(Plants.Bush, 90, LandArea.Everywhere);
        land.Grow(Plants.Fern, 900, wood);
        land.Grow(Plants.Reeds, 9000, land.Patches(14, .5f));
        land.Grow(Plants.Pebbles, 150, LandArea.Everywhere);
        land.Grow(Plants.Flowers(0xf2d34f), 900, meadow & land.Patches(9, .25f));
        land.Grow(Plants.Flowers(0xf4f1ea), 900, meadow & land.Patches(9, .25f));
        land.Grow(Plants.Flowers(0x8e6cc4), 900, meadow & land.Patches(9, .2f));
        land.Grow(Plants.Grass, 11000, meadow | LandArea.Everywhere * .25f);
        land.Grow(Plants.TallGrass, 1500, meadow & land.Patches(12, .3f));
        return land.Make();
    }

    static readonly Palette Colours = new()
    {
        Grass = Palette.Colour(0x6f9443), Meadow = Palette.Colour(0x7d9a45), Dry = Palette.Colour(0xa79c58),
        Rock = Palette.Colour(0x9a958c), DarkRock = Palette.Colour(0x7d7a76), Sand = Palette.Colour(0xd0bd8c),
        Path = Palette.Colour(0xb39a6b), Wood = Palette.Colour(0x3f6b47),
    };
}
