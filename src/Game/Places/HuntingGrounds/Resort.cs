using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A warm bay, and a cove that one only reaches by swimming.</summary>
public sealed partial class Resort : Shared_Map
{
    static readonly Vector2 arrival = new(66, -8), tower = new(-62, -6), cove = new(-118, 132), meadow = new(96, -104),
    lagoon = new(98, 62);

    public override Territory Territory { get; } = new("Pawstead Resort", new("휴양지", "Resort"), new(
        new("휴양지", "Resort"),
        new("유명한 휴양지입니다.",
            "A popular holiday resort.")))
    {
        Index = 20, Most_Players = 20,
    };

    public override Palette Colours { get; } = new()
    {
        Underfoot = Soil.Sand, Grass = Palette.Colour(0x9fb85c), Meadow = Palette.Colour(0xb5c46a), Dry = Palette.Colour(0xd9c98a),
        Rock = Palette.Colour(0xb59a82), DarkRock = Palette.Colour(0x8f7a6c), Sand = Palette.Colour(0xf1dfb4),
        Path = Palette.Colour(0xe8d2a0), Water = Palette.Colour(0x12a0ac), Shallows = Palette.Colour(0x7fe0cf), SnowLine = 1000,
        RockFrom = 36, AirTint = new(1, 1.02f, 1.02f),
    };

    public override (string Animal, string State) Lead => ("turtle", "Idle");
    protected override uint Seed => 121;
    protected override float Sight => 460;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_coast, Sounds.music_coast);
    protected override (Air Day, Air Night) Air => Airs.Sea;

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.Turtle, 4, Herd: false, "Turtle"),
        new(Animals_Group.Armadillo, 3, Herd: false, "Armadillo"),
        new(Animals_Group.Sheep, 6, Herd: true, "Sheep"),
        new(Animals_Group.Donkey, 3, Herd: true, "Donkey"),
        new(Animals_Group.LonghornCow, 4, Herd: true, "LongHorn"),
        new(Animals_Group.Frog, 4, Herd: false, "Frog"),
    ];

    public override void Build(World world)
    {
        base.Build(world);
        var lamp = world.Make("Lamp").Add<Firelight>();
        lamp.Object.Position = world.Land.Place("Lighthouse").At + new Vector3(0, LampHeight, 0);
        (lamp.Colour, lamp.Reach, lamp.Halo) = (new(3.4f, 2.6f, 1.2f), 60, 7);
    }

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 2.5f, length: 60);
        // From headland to headland, with the bay between them.
        land.Slope(new((-150, 260), (-130, 170), (-70, 96), (8, 66), (26, 10), (14, -52), (-50, -96), (-120, -130), (-150, -260)),
            beach: 1.4f, fall: .05f, deepest: 5);
        land.Hill(arrival + new Vector2(8, 0), radius: 46, height: 10);
        land.Level(arrival, radius: 9);
        land.Hill(new(190, 60), radius: 110, height: 34);
        land.Hill(new(180, -190), radius: 90, height: 26);
        land.Level(meadow, radius: 40);

        // Nobody climbs the rock around the cove: the sea alone leads there.
        land.Plateau(cove + new Vector2(16, 4), radius: 52, height: 27, edge: 7);
        land.Plateau(cove + new Vector2(30, 18), radius: 26, height: 14, edge: 6);
        land.Pit(cove, radius: 25, floor: .9f, edge: 6);
        land.Cut(new((cove.X - 14, cove.Y - 4), (cove.X - 60, cove.Y - 22), (-230, 96)), width: 26, floor: -2.6f, edge: 9);
        land.Plateau(tower, radius: 6, height: 1.6f - land.Height(tower), edge: 4);
        land.Lake(lagoon, radius: 15, level: land.Height(lagoon) - .5f);
        land.Flood(0, breakers: true);
    }

    protected override void Mark(LandMaker land)
    {
        land.Path(new((arrival.X + 22, arrival.Y), (arrival.X, arrival.Y), (44, -8), (30, -7)), width: 2);
        land.Path(new((44, -8), (46, -50), (70, -84), (meadow.X, meadow.Y)), width: 1.8f);
        land.Path(new((44, -8), (48, 30), (80, 50)), width: 1.6f);
        land.Arrival(arrival, yaw: -90);
        land.Gate("Pawstead MonsterHall", arrival + new Vector2(26, 0), yaw: 90);
        land.Drinking_Place("Lagoon", new(82, 50));
        land.Lives("OceanDragon", cove + new Vector2(-2, 10), yaw: -120);
        land.Lives("OceanDragon", cove + new Vector2(9, -9), yaw: -80);
        land.Lives("OceanDragon_Baby", cove + new Vector2(14, 4), yaw: -100);
        // What the young one eats.
        land.Lives("Turtle", cove + new Vector2(-14, -2), yaw: 40);
        land.Lives("Turtle", cove + new Vector2(-4, -16), yaw: 10);

        Build_Village(land);
        land.Place("Leaves", new(60, 36), tag: nameof(FallingLeaves));
        land.Place("Leaves", new(76, -60), tag: nameof(FallingLeaves));
        land.Fireflies(Plants.Bush, new(58, -34), new(84, 36), new(120, -70));
        land.Place("Palms", new(56, 50), tag: "Birds");
    }

    protected override void Plant(LandMaker land)
    {
        var view = land.Along(new((arrival.X + 10, arrival.Y), (0, -8)), 15);
        var farm = land.Around(meadow, 40);
        var green = land.Around(new(150, 0), 110) | land.Around(new(110, -130), 90) | land.Around(new(100, 120), 90);
        land.Paint(land.Everywhere - green, Colours.Sand);
        land.Put(Plants.Palm, new(51, -19), scale: 1.4f);
        land.Put(Plants.Palm, new(48, -22), scale: 1.1f, yaw: 70);
        land.Put(Plants.Palm, new(50, 4), scale: 1.3f, yaw: 200);
        land.Grow(Plants.Palm, 34, land.Everywhere - view - farm);
        land.Grow(Plants.Palm, 120, land.Around(lagoon, 34) - farm);
        land.Grow(Plants.LeafTree, 50, (green & land.Patches(24, .4f)) - farm - view);
        land.Grow(Plants.Bush, 90, (green & land.Patches(14, .4f)) - farm);
        land.Grow(Plants.Fern, 500, land.Around(lagoon, 32));
        land.Grow(Plants.Lilies, 500, land.Around(lagoon, 12));
        land.Grow(Plants.Boulder, 9, land.Everywhere - view);
        land.Grow(Plants.Pebbles, 90, land.Everywhere);
        foreach (var colour in (ReadOnlySpan<int>)[0xf0567a, 0xffc23c])
            land.Grow(Plants.Flowers(colour), 1700, green & land.Patches(8, .36f));
        land.Grow(Plants.Grass, 10000, green);
        land.Grow(Plants.TallGrass, 1100, land.Patches(10, .2f));
    }
}
