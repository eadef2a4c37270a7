using Pawstead.Engine;

namespace Pawstead.Game;

public sealed partial class Habitat_Mountain_Wolf
{
    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 3.5f, length: 70);
        land.Mountains(height: 66, from: .78f);
        // One pointed summit looks down on everything.
        land.Peak(new(-35, 410), radius: 170, height: 215);
        land.Peak(new(-470, 260), radius: 300, height: 150);
        land.Peak(new(480, -20), radius: 280, height: 130);
        land.Hill(new(60, -164), radius: 58, height: 14);
        land.Hill(new(-40, 150), radius: 44, height: 20);
        land.Hill(new(52, 158), radius: 34, height: 16);
        // The lookout rock over the stream.
        land.Cliff(new((-50, 78), (-38, 44), (-42, 12), (-62, -14)), height: 16, behind: 62);
        land.Level(new(58, -108), radius: 16);
        land.Level(new(-116, -66), radius: 8);
        land.Level(new(126, -40), radius: 8);
        land.Level(new(112, 112), radius: 9);
        land.Rolling(height: .45f, length: 8, layers: 2);

        land.Lake(new(-14, -36), radius: 17, level: -2);
        land.River(new((124, 15, 190), (104, 9, 156), (74, 5, 122), (50, 2.5f, 92), (12, .8f, 70), (-12, -.4f, 40), (2, -1.2f, 8),
            (-10, -2, -22), (-14, -2, -38)), width: 6.5f);
        land.River(new((-14, -2, -38), (-42, -2.3f, -62), (-60, -2.8f, -104), (-48, -3.5f, -150), (-62, -4.5f, -196)), width: 6.5f);
    }

    protected override void Mark(LandMaker land)
    {
        land.Path(new((56, -106), (40, -74), (36, -34), (26, 4), (2, 22), (-22, 58), (-14, 92), (4, 124), (8, 160)));
        land.Path(new((37, -40), (74, -22), (116, -8), (156, -4)));
        land.Path(new((-14, 92), (-56, 98), (-86, 70), (-72, 38), (-52, 36)), width: 1.8f);

        land.Arrival(new(56, -103), yaw: -20, species: Wolf_Type.Mountain_Wolf);
        land.Arrival(new(-116, -66), yaw: 60, species: Wolf_Type.Snow_Wolf);
        land.Arrival(new(126, -40), yaw: -90, species: Wolf_Type.Wild_Wolf);
        land.Gate("Pawstead Gatekeeper Mountain", new(8, 158));
        land.Gate("Pawstead Grassland Mountain", new(155, -4), yaw: 90);
        land.Lives("DevilWolf", new(0, 134), yaw: 180);
        land.Lives("DevilWolf", new(6, 139), yaw: 180);
        land.Lives("DevilWolf", new(13, 135), yaw: 180);
        // The herd gathers around her, on the way from the den to the pond.
        land.Lives("DoeDeer", new(24, -24), yaw: 70);
        land.Drinking_Place("Pond shore", new(8, -36));
        land.Drinking_Place("Stream bank", new(56, 86));
        land.Place("Thicket", new(-86, -26), tag: "SafeZone");
        land.Place("Alder thicket", new(84, 34), tag: "SafeZone");
        land.Place("Lookout", new(-52, 36), yaw: 90);

        foreach (var at in (ReadOnlySpan<Vector2>)[new(44, -88), new(-56, 94)])
            land.Place("Leaves", at, tag: nameof(FallingLeaves));
        land.Fireflies(Plants.Bush, new(70, -84), new(-30, -20), new(30, 60));
        land.Place("Southern wood", new(-96, -84), tag: "Birds");
        land.Place("Eastern wood", new(110, 50), tag: "Birds");

        land.Put(Landmarks.Fallen_Pine(), new(54, -119), yaw: -8, scale: 1.25f);
    }

    protected override void Plant(LandMaker land)
    {
        var den = land.Around(new(57, -108), 15);
        var meadow = land.Around(new(38, -48), 40) | land.Around(new(20, -10), 30);
        var view = land.Along(new((56, -106), (24, -20), (-6, 60), (-20, 140)), 24) | meadow | den | land.Around(new(-52, 36), 12);
        var thickets = land.Around(new(-86, -26), 11) | land.Around(new(84, 34), 11);
        var wood = (land.Around(new(-110, -90), 80) | land.Around(new(120, 70), 85) | land.Around(new(110, -120), 50)
            | land.Around(new(-110, 90), 75) | land.Patches(30, .34f)) - view - thickets | land.Edge(28);
        land.Paint(wood * .85f, Palette.Colour(0x4f7339));

        land.Put(Plants.Pine, new(-45, 43), scale: 1.5f);
        land.Put(Plants.Pine, new(-48, 27), scale: .9f, yaw: 60);
        land.Put(Plants.Birch, new(32, -88), scale: 1.3f);
        land.Put(Plants.Birch, new(29, -84), scale: 1.05f, yaw: 120);
        land.Put(Plants.MossyBoulder, new(42, -121), scale: 2.6f);
        land.Put(Plants.MossyBoulder, new(39.5f, -117), scale: 1.5f, yaw: 80);
        land.Put(Plants.MossyBoulder, new(63, -125), scale: 3.2f, yaw: 40);
        land.Put(Plants.MossyBoulder, new(58, -127), scale: 2.4f, yaw: 140);
        land.Grow(Plants.MossyBoulder, 22, wood);
        land.Grow(Plants.Boulder, 9, land.Everywhere);
        land.Grow(Plants.Pine, 270, wood);
        land.Grow(Plants.Birch, 90, land.Patches(22, .3f) - view - thickets);
        land.Grow(Plants.LeafTree, 18, land.Everywhere - view - wood);
        land.Grow(Plants.FallenTrunk, 8, wood);
        land.Grow(Plants.DeadTree, 5, wood);
        land.Grow(Plants.Bush, 1500, thickets);
        land.Grow(Plants.Bush, 60, land.Patches(16, .4f) - meadow);
        land.Grow(Plants.Fern, 900, wood | den * .4f);
        land.Grow(Plants.Reeds, 9000, land.Patches(14, .4f));
        land.Grow(Plants.Pebbles, 120, land.Everywhere);
        foreach (var colour in (ReadOnlySpan<int>)[0xf5cf3f, 0xf7f3ea, 0xd9607a, 0x8f74d6])
            land.Grow(Plants.Flowers(colour), 3600, meadow & land.Patches(8, .4f));
        land.Grow(Plants.Grass, 15000, !wood | land.Everywhere * .25f);
        land.Grow(Plants.TallGrass, 2500, !wood & land.Patches(12, .3f));
    }
}
