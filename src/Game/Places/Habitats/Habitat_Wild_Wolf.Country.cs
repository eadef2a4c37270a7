using Pawstead.Engine;

namespace Pawstead.Game;

public sealed partial class Habitat_Wild_Wolf
{
    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 2, length: 60);
        land.Valley(new((0, 400), (0, 180), (-6, 90), (6, 0), (10, -80), (70, -122), (200, -118), (400, -118)), floor: 74, height: 46,
            over: 90);
        land.Terraces(from: 4, step: 11);
        // Table mountains stand on both sides of the way north.
        land.Plateau(new(-150, 420), radius: 75, height: 95, edge: 26);
        land.Plateau(new(120, 520), radius: 60, height: 125, edge: 24);
        land.Plateau(new(-330, 250), radius: 70, height: 80, edge: 24);
        land.Plateau(new(380, 180), radius: 85, height: 90, edge: 26);
        land.Plateau(new(58, 74), radius: 11, height: 21, edge: 4);
        land.Plateau(new(76, 90), radius: 8, height: 13, edge: 3);
        land.Hill(new(-34, 44), radius: 34, height: 6);
        land.Level(new(-4, -108), radius: 16);
        land.Level(new(-48, -20), radius: 8);
        land.Level(new(122, -122), radius: 8);
        land.Rolling(height: .4f, length: 9, layers: 2);
        land.Lake(new(24, 6), radius: 17, level: -1.6f);
    }

    protected override void Mark(LandMaker land)
    {
        land.Path(new((-4, -106), (-4, -70), (-10, -30), (-8, 20), (-6, 70), (4, 120), (0, 160)));
        land.Path(new((-4, -84), (40, -104), (90, -122), (156, -118)));

        land.Arrival(new(-4, -108), species: Wolf_Type.Wild_Wolf);
        land.Arrival(new(-48, -20), yaw: 90, species: Wolf_Type.Snow_Wolf);
        land.Arrival(new(122, -122), yaw: -90, species: Wolf_Type.Mountain_Wolf);
        land.Gate("Pawstead Gatekeeper Wild", new(0, 158));
        land.Gate("Pawstead Grassland Wild", new(155, -118), yaw: 90);
        land.Lives("DevilWolf", new(-6, 134), yaw: 180);
        land.Lives("DevilWolf", new(1, 138), yaw: 180);
        land.Lives("DevilWolf", new(9, 134), yaw: 180);
        land.Drinking_Place("West shore", new(5, 6));
        land.Drinking_Place("South shore", new(24, -13));

        foreach (var at in (ReadOnlySpan<Vector2>)[new(-16, -96), new(-30, 60)])
            land.Place("Embers", at, tag: nameof(Flying_Ember));
        land.Fireflies(Plants.Bush, new(46, 20), new(-26, -60), new(20, -30));
        land.Place("Acacias", new(50, -20), tag: "Crickets");
        land.Place("Bone field", new(57, -72), tag: "Crickets");
        land.Place("Canyon", new(-4, 100), tag: "Wind");

        land.Put(Landmarks.Ribs(), new(-4, -108));
        land.Put(Landmarks.Skull(), new(9, -88), yaw: -35);
        land.Put(Landmarks.Leaning_Stone(Colours.Rock, Colours.Grass), new(-34, 46), yaw: 75);
        foreach (var (x, z, seed) in new[] { (46, -78, 41u), (58, -66, 42u), (66, -84, 43u), (50, -58, 44u), (76, -72, 45u),
            (38, -62, 46u) })
            land.Put(Landmarks.Bones(seed), new(x, z), yaw: seed * 77);
        land.Put(Landmarks.Skull(), new(59, -76), yaw: 130);
    }

    protected override void Plant(LandMaker land)
    {
        var den = land.Around(new(-4, -108), 20);
        var view = land.Along(new((-4, -108), (0, -40), (-4, 60), (0, 150)), 18) | den | land.Around(new(-34, 46), 12)
            | land.Around(new(57, -71), 26);
        var oasis = land.Around(new(24, 6), 30);
        land.Paint(oasis * .7f, Palette.Colour(0xa3a452));

        land.Put(Plants.Acacia, new(46, 14), scale: 1.35f);
        land.Put(Plants.Acacia, new(36, -22), scale: 1.1f, yaw: 130);
        land.Put(Plants.Acacia, new(-24, -84), scale: 1.3f, yaw: 60);
        land.Grow(Plants.Boulder, 26, land.Everywhere - den);
        land.Grow(Plants.Acacia, 16, land.Everywhere - view);
        land.Grow(Plants.DeadTree, 7, land.Everywhere - view);
        land.Grow(Plants.Thorn, 90, land.Patches(18, .5f) - den);
        land.Grow(Plants.Bush, 120, oasis);
        land.Grow(Plants.Reeds, 9000, land.Patches(10, .5f));
        land.Grow(Plants.Pebbles, 220, land.Everywhere);
        land.Grow(Plants.Grass, 9000, land.Patches(13, .45f) | oasis);
        land.Grow(Plants.TallGrass, 2200, land.Patches(11, .34f) | oasis * .6f);
    }
}
