using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A wooded valley: a river runs from the mountains through meadows into a lake below a lookout rock.</summary>
public sealed class Valley : Map
{
    public override string Name => "Valley";

    protected override float Sight => 400;

    protected override Land Draw()
    {
        var land = new LandMaker(400, 400, Colours, seed: 7);

        land.Rolling(height: 3, length: 75);
        land.Mountains(height: 95, from: .76f);
        land.Peak(new(-110, 480), radius: 300, height: 150);
        land.Peak(new(140, 560), radius: 340, height: 210);
        land.Peak(new(520, 150), radius: 300, height: 130);
        land.Hill(new(12, -128), radius: 75, height: 12);
        land.Hill(new(-120, 60), radius: 70, height: 14);
        // The lookout rock hangs over the western shore; the cliffs close the east.
        land.Cliff(new((-34, 52), (-28, 22), (-36, -12)), height: 11, behind: 46);
        land.Cliff(new((118, -95), (104, -30), (122, 35), (104, 95)), height: 17, behind: 75);
        land.Level(new(12, -118), radius: 6);
        land.Rolling(height: .45f, length: 8, layers: 2);

        land.Lake(new(24, 18), radius: 44, level: -1.5f);
        land.River(
            new((78, 15, 186), (58, 9, 160), (36, 3.5f, 138), (52, 1, 112), (30, -.6f, 90), (34, -1.5f, 62), (30, -1.5f, 40)), width: 8);

        land.Path(new((-20, -185), (4, -140), (-12, -95), (-44, -55), (-72, -10), (-66, 50), (-30, 92), (45, 108), (84, 84)));
        land.Place("Start", new(12, -118));
        land.Place("Lookout", new(-36, 20), yaw: 90);

        land.Clearing(new(12, -116), 9);

        var view = land.Along(new((12, -150), (24, 0)), 34) | land.Around(new(24, 18), 52) | land.Around(new(-36, 20), 11);
        var wood = (land.Around(new(-130, 20), 105) | land.Around(new(-30, 150), 75) | land.Around(new(120, -130), 70)
            | land.Around(new(150, 60), 70) | land.Around(new(95, 150), 50) | land.Patches(30, .25f)) - view | land.Edge(26);
        var meadow = !wood;
        land.Paint(wood * .85f, Palette.Colour(0x56733c));

        land.Put(Plants.Pine, new(-9, -98), scale: 1.5f);
        land.Put(Plants.Pine, new(-14, -92), scale: 1.1f, yaw: 50);
        land.Put(Plants.Birch, new(31, -95), scale: 1.3f);
        land.Put(Plants.Birch, new(34, -92), scale: 1.05f, yaw: 120);
        land.Put(Plants.Pine, new(-41, 27), scale: 1.2f, yaw: 20);
        land.Put(Plants.FallenTrunk, new(21, -104), yaw: 65);

        land.Grow(Plants.MossyBoulder, 14, wood);
        land.Grow(Plants.Boulder, 9, land.Everywhere);
        land.Grow(Plants.Pine, 330, wood);
        land.Grow(Plants.Birch, 130, land.Patches(22, .32f) - view);
        land.Grow(Plants.LeafTree, 22, meadow - view);
        land.Grow(Plants.FallenTrunk, 8, wood);
        land.Grow(Plants.DeadTree, 5, wood);
        land.Grow(Plants.Bush, 70, land.Patches(16, .5f));
        land.Grow(Plants.Fern, 900, wood);
        land.Grow(Plants.Reeds, 9000, land.Patches(14, .45f));
        land.Grow(Plants.Pebbles, 130, land.Everywhere);
        land.Grow(Plants.Flowers(0xf5cf3f), 2800, meadow & land.Patches(8, .28f));
        land.Grow(Plants.Flowers(0xf7f3ea), 2800, meadow & land.Patches(8, .28f));
        land.Grow(Plants.Flowers(0x9a74cf), 2800, meadow & land.Patches(8, .24f));
        land.Grow(Plants.Grass, 14000, meadow | land.Everywhere * .25f);
        land.Grow(Plants.TallGrass, 2500, meadow & land.Patches(12, .35f));
        return land.Make();
    }

    public override Palette Colours { get; } = new()
    {
        Grass = Palette.Colour(0x6f9443), Meadow = Palette.Colour(0x7d9a45), Dry = Palette.Colour(0xa79c58),
        Rock = Palette.Colour(0x85827c), DarkRock = Palette.Colour(0x67676a), Sand = Palette.Colour(0xd0bd8c),
        Path = Palette.Colour(0xa88f60), Wood = Palette.Colour(0x466a3e),
    };
}
