using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A savanna that ends at a cliff over the sea.</summary>
public sealed class Grassland_Wild : Shared_Map
{
    // The land ends in the west, and the baobab is the last thing that stands on it.
    const float Surf = -15;

    static readonly Vector2 arrival = new(-4, 94), baobab = new(-25, -18), lake = new(58, 104);

    public override Territory Territory { get; } = new("Pawstead Grassland Wild", new("와일드 초원", "Wild Grassland"), Texts.Grassland)
    {
        Index = 11, Most_Players = 20, Home_Of = Wolf_Type.Wild_Wolf,
    };

    public override Palette Colours { get; } = new()
    {
        Underfoot = Soil.Grass, Grass = Palette.Colour(0xa39a4c), Meadow = Palette.Colour(0xbca65a), Dry = Palette.Colour(0x8f9a48),
        Rock = Palette.Colour(0xc08a5a), DarkRock = Palette.Colour(0x9c6642), Sand = Palette.Colour(0xe6cf9c),
        Path = Palette.Colour(0xd8b67a), Wood = Palette.Colour(0x8a8a42), SnowLine = 1000, TreeLine = 22, RockFrom = 33,
        Water = Palette.Colour(0x187a92), Shallows = Palette.Colour(0x62c4b8), AirTint = new(1, 1, .98f),
    };

    protected override (int Width, int Depth) Size => (500, 500);
    protected override uint Seed => 23;
    protected override float Sight => 460;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_dry_day, Sounds.music_dry_night);
    protected override (Air Day, Air Night) Air => Airs.Plain;
    protected override string First_Prey => "Rabbit";

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.AfricanPenguin, 8, Herd: true, "AfricanPenguin"),
        new(Animals_Group.giraffe, 3, Herd: true, "Giraffe"),
        new(Animals_Group.zebra, 6, Herd: true, "Zebra"),
        new(Animals_Group.buffalo, 3, Herd: true, "Buffalo"),
        new(Animals_Group.hippo, 2, Herd: false, "Hippopotamus"),
        new(Animals_Group.gazelle, 6, Herd: true, "Gazelle"),
    ];

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 2.4f, length: 90);
        land.Hill(new(330, 110), radius: 190, height: 34);
        land.Plateau(new(330, -190), radius: 90, height: 62, edge: 34);
        land.Plateau(new(160, 400), radius: 80, height: 48, edge: 30);
        land.Plateau(new(60, -400), radius: 70, height: 56, edge: 26);
        land.Hill(arrival + new Vector2(3, 7), radius: 34, height: 8);
        land.Level(arrival, radius: 7);
        land.Level(baobab, radius: 14);
        land.Level(new(4, 48), radius: 14);
        // First the beach at the foot of the cliff, then the bed of the sea.
        Course coast = new((-470, -900), (-470, -300), (-480, -120), (-474, -14), (-424, 50), (-430, 110), (-470, 180), (-450, 300),
            (-450, 900));
        land.Cut(coast, width: 780, floor: Surf + 1, edge: 7, ragged: .005f);
        land.Cut(coast, width: 738, floor: Surf - 5, edge: 16, ragged: .01f);
        // Penguins leap from here into deep water.
        land.Cut(new((-80, 48), (-26, 48)), width: 26, floor: Surf - 4, edge: 5, ragged: .03f);
        // On both sides of their cove a way leads from the beach up to the plain.
        land.Ramp(new(-47, -98), new(-80, -94), width: 9);
        land.Ramp(new(-25, 140), new(-57, 140), width: 9);
        land.Lake(lake, radius: 26, level: land.Height(lake) - .7f);
        land.Flood(Surf, breakers: true);
    }

    protected override void Mark(LandMaker land)
    {
        land.Path(new((238, 26), (150, 14), (62, 2), (20, -4), (baobab.X + 12, baobab.Y + 4), (-17, -46), (-36, -78),
            (-47, -98), (-66, -96)), width: 3);
        land.Path(new((arrival.X, arrival.Y), (20, 66), (18, 34), (-8, 8), (baobab.X + 12, baobab.Y + 4)), width: 3);
        land.Path(new((arrival.X, arrival.Y), (-8, 116), (-25, 140), (-43, 140)), width: 2);
        land.Path(new((96, 10), (120, 70), (110, 150), (70, 232)));
        land.Path(new((110, 12), (130, -60), (100, -150), (110, -232)));
        land.Path(new((130, -60), (180, -90), (236, -96)), width: 1.8f);
        land.Path(new((120, 70), (180, 110), (236, 128)), width: 1.8f);
        land.Path(new((20, -4), (16, -90), (-10, -170), (0, -232)), width: 1.8f);

        land.Arrival(arrival, yaw: 205);
        land.Gate("Pawstead Habitat Wild Wolf", new(212, 22), yaw: 90);
        land.Gate("Pawstead Gatekeeper Wild", new(80, 210));
        land.Gate("Pawstead Lion", new(108, -210), yaw: 180);
        land.Gate("Pawstead Hyena", new(212, -95), yaw: 90);
        land.Gate("Pawstead MonsterHall", new(212, 121), yaw: 90);
        land.Gate("Brambleton Animals MoveMap", new(-2, -210), yaw: 180);

        land.Lives("Elephant_Male", new(30, 150), yaw: 160);
        land.Lives("Elephant_Female", new(46, 158), yaw: 190);
        land.Lives("Elephant_Female", new(18, 166), yaw: 150);
        land.Lives("Rhinoceros", new(40, -120), yaw: 60);
        land.Lives("Rhinoceros", new(164, -20), yaw: 250);

        land.Place("Penguin Init Position", new(10, 48), tag: "Den");
        foreach (var z in (ReadOnlySpan<float>)[41, 48, 55])
        {
            var edge = new Vector2(8, z);
            while (land.Height(edge) > land.Height(new(10, 48)) - .8f)
                edge.X -= .5f;
            land.Place("Edge of the cliff", edge + new Vector2(1, 0), yaw: -90, "OffMeshLink");
            land.Jump(edge + new Vector2(2, 0), edge - new Vector2(12, 0));
        }
        land.Place("Into the surf", new(-25, 48), tag: "Penguin_Eascape_Position");
        land.Drinking_Place("Southern shore", new(58, 72));
        land.Drinking_Place("Eastern shore", new(90, 104));
        land.Drinking_Place("Western shore", new(26, 104));

        land.Place("Leaves", baobab + new Vector2(8, 4), tag: nameof(FallingLeaves));
        land.Place("Embers", new(30, 4), tag: nameof(Flying_Ember));
        land.Fireflies(Plants.Thorn, new(12, 80), new(0, -16), new(36, 60));
        land.Place("Savanna", new(90, 40), tag: "Crickets");
        land.Place("Southern savanna", new(40, -70), tag: "Birds");
        land.Place("Cliff", new(-40, 6), tag: "Wind");
        land.Place("Baobab", baobab + new Vector2(9, -3));

        land.Put(Baobab(), baobab, scale: 1.5f);
        Landmark[] towers = [Termites(84), Termites(85), Termites(86)];
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)
            [(30, -26, 1.1f), (22, -34, .8f), (36, -38, 1.4f), (84, 50, 1), (92, 58, 1.3f), (-30, -44, 1.2f), (-36, -52, .8f),
                (140, -110, 1.4f), (20, 150, 1.2f), (-30, -110, 1)])
            land.Put(towers[(int)(x + z) % 3 & 1], new(x, z), yaw: x * 9, scale: size);
        // What the sea has left standing of the cliff.
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)
            [(-150, -50, 1), (-178, -66, .7f), (-120, 70, 1.1f), (-214, 20, .8f)])
            land.Put(Stack(), new(x, z), yaw: z, scale: size, height: Surf);
    }

    protected override void Plant(LandMaker land)
    {
        var view = land.Along(new((arrival.X, arrival.Y), (4, 44), (baobab.X, baobab.Y)), 20) | land.Around(baobab, 22);
        var oasis = land.Around(lake, 42);
        land.Paint(oasis * .7f, Palette.Colour(0x94a850));
        land.Put(Plants.Acacia, arrival + new Vector2(12, -16), scale: 1.8f, yaw: 40);
        land.Grow(Plants.Acacia, 9, land.Everywhere - view);
        land.Grow(Plants.Acacia, 26, land.Edge(40) | oasis * .5f);
        land.Grow(Plants.Thorn, 40, land.Patches(18, .4f) - view);
        land.Grow(Plants.Boulder, 8, land.Everywhere - view);
        land.Grow(Plants.Reeds, 5000, oasis);
        land.Grow(Plants.Pebbles, 60, land.Everywhere);
        land.Grow(Plants.Flowers(0xe8743c), 500, land.Patches(9, .2f));
        land.Grow(Plants.Savanna, 2600, land.Patches(24, .34f) - view - land.Around(arrival, 20));
        land.Grow(Plants.Grass, 4200, land.Everywhere);
        land.Grow(Plants.TallGrass, 1500, land.Everywhere);
    }

    /// <summary>It has stored more rain than a pool, and looks as if it grew upside down.</summary>
    static Landmark Baobab()
    {
        Vector3 bark = Palette.Colour(0x96786a), leaf = Palette.Colour(0x6f7d3a), light = Palette.Colour(0x93a04a);
        var tree = new Landmark("Baobab", 82, bark, bark * 1.08f)
            .Limb([(0, -1, 0, 4.1f), (0, 1.2f, 0, 3.2f), (.1f, 5, 0, 3.3f), (0, 9, .1f, 2.7f), (0, 11.4f, 0, 1.5f)], .07f, 11);
        for (var i = 0; i < 9; i++)
        {
            var way = Angles.Out(i * 40 + i % 2 * 9, 1);
            var (reach, top) = (5.4f + i * 5 % 4, 13.6f + i * 7 % 5 * .8f);
            tree.Airy(branch => branch
                .Limb([(way.X * 1.2f, 8.8f, way.Y * 1.2f, 1.1f), (way.X * reach * .6f, 11.2f, way.Y * reach * .6f, .62f),
                    (way.X * reach, top, way.Y * reach, .26f)], .08f, 6)
                .Limb([(way.X * reach, top - .4f, way.Y * reach, 1), (way.X * reach * 1.08f, top + .3f, way.Y * reach * 1.08f, 2.5f),
                    (way.X * reach, top + 1.2f, way.Y * reach, .7f)], .2f, 7, leaf, light));
        }
        return tree;
    }

    /// <summary>Built by the smallest who live here.</summary>
    static Landmark Termites(uint seed) => new Landmark("Termite tower", seed, Palette.Colour(0xa65f3a), Palette.Colour(0xbd7a4c))
        .Limb([(0, -.5f, 0, 1.3f), (.1f, 1.4f, 0, .95f), (0, 3, .2f, .6f), (.2f, 4.8f, .1f, .08f)], .2f, 7)
        .Limb([(1, -.5f, .5f, .8f), (1.1f, 1.2f, .5f, .5f), (1.1f, 2.7f, .6f, .05f)], .2f, 6)
        .Limb([(-.8f, -.5f, .7f, .7f), (-.9f, 1, .8f, .4f), (-.8f, 1.9f, .9f, .05f)], .2f, 6);

    static Landmark Stack() => new Landmark("Sea stack", 87, Palette.Colour(0xc08a5a), Palette.Colour(0xb7a84e))
        .Limb([(0, -8, 0, 8), (0, 1, 0, 6.4f), (.6f, 6, 0, 6.8f), (0, 12, .4f, 5.6f), (0, 15.6f, 0, 5.2f), (0, 16.4f, 0, 2)], .16f, 9);
}
