using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A plain that herds cross without end.</summary>
public sealed class Great_Migration : Shared_Map
{
    const int Stages = 8;

    // The herds come out of the dust in the west. Who arrives looks at them from a rock behind the ford.
    static readonly Vector2 arrival = new(84, -34), arch = new(-64, 2);
    static readonly Course way = new((-350, 0), (-230, 6), (-120, 4), (arch.X, arch.Y), (20, 8), (90, 12), (190, 2), (350, 0));

    public override Territory Territory { get; } = new("Brambleton Animals MoveMap", new("동물 대 이동", "Great Migration"), new(
        new("동물들의 대규모 이동", "Large-scale Movement of Animals"),
        new("물소, 얼룩말 등 질주본능 동물들이 무리를 지어 광야를 가로지르며 달리고 있습니다.",
            "Animals that run around all the time such as water buffalos and zebras are running through the wilderness in groups.")))
    {
        Index = 17, Most_Players = 16,
    };

    public override Palette Colours { get; } = new()
    {
        Underfoot = Soil.Sand, Grass = Palette.Colour(0xb58a5a), Meadow = Palette.Colour(0xc29a68), Dry = Palette.Colour(0xa67a4e),
        Rock = Palette.Colour(0x9c5f42), DarkRock = Palette.Colour(0x7c4633), Sand = Palette.Colour(0xcfae7e),
        Path = Palette.Colour(0xd0a472), SnowLine = 1000, RockFrom = 32, Water = Palette.Colour(0x3f7a70),
        Shallows = Palette.Colour(0x8ab59a), AirTint = new(1.12f, .98f, .8f),
    };

    protected override (int Width, int Depth) Size => (700, 160);
    protected override uint Seed => 78;
    protected override float Sight => 360;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_dry_day, Sounds.music_dry_night);
    protected override (Air Day, Air Night) Air => Airs.Plain;

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.buffalo, 30, Herd: false, "Buffalo"),
        new(Animals_Group.zebra, 30, Herd: false, "Zebra"),
    ];

    protected override SkyLook Mood(SkyLook look) => look with
    {
        Light = look.Light * new Vector3(1.08f, .96f, .8f),
        Horizon = look.Horizon * new Vector3(1, .76f, .52f),
    };

    public override void Build(World world)
    {
        base.Build(world);
        var herds = world.Find<Animals_Respawn_Data>()!;
        herds.random_animals_count = 12;
        (herds.random_animals_loop, herds.random_animals_loop_count) =
            (["Buffalo", "Zebra"], 8);
    }

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 1.6f, length: 70);
        land.Valley(way, floor: 52, height: 34, over: 36);
        land.Terraces(from: 5, step: 9);
        land.Plateau(new(-480, 130), radius: 90, height: 60, edge: 30);
        land.Plateau(new(-520, -120), radius: 80, height: 80, edge: 30);
        // Islands of rock, between which the herds part.
        foreach (var (x, z, radius, height) in (ReadOnlySpan<(float, float, float, float)>)
            [(arrival.X + 4, arrival.Y, 11, 9), (-190, -20, 8, 5), (-140, 28, 7, 4.5f), (170, 30, 8, 4.5f), (236, -24, 9, 5)])
        {
            land.Plateau(new(x, z), radius, height, edge: 2.5f);
            land.Ramp(new(x + radius + height * 2.6f, z), new(x + radius - 4, z), width: 9);
        }
        land.River(new((28, 1.2f, 200), (34, .4f, 76), (26, .1f, 30), (36, 0, -20), (24, -.3f, -74), (30, -1, -200)), width: 15);
    }

    protected override void Mark(LandMaker land)
    {
        // Trodden by more hooves than anybody has counted.
        land.Path(way, width: 34);

        land.Arrival(arrival, yaw: -76);
        land.Gate("Pawstead Grassland Wild", new(-262, 36), yaw: -20);
        land.Gate("Pawstead Grassland Wild", new(326, 30), yaw: 90);
        for (var x = -334; x <= -294; x += 20)
            for (var z = -30; z <= 30; z += 20)
                land.Random_Points(new Vector2(x, z));
        for (var stage = 0; stage < Stages; stage++)
            foreach (var aside in (ReadOnlySpan<float>)[-11, 0, 11])
            {
                var at = way.At(75 + stage * 75);
                land.Place("Way of the herds", new(at.X, at.Z + aside), yaw: 90, $"Move Points {stage}");
            }
        land.Place("Green land", new(318, 0), tag: "Move End Position");
        land.Drinking_Place("Above the ford", new(40, 42));
        land.Drinking_Place("Below the ford", new(22, -30));

        land.Place("Embers", new(60, -16), tag: nameof(Flying_Ember));
        land.Place("Leaves", new(220, 20), tag: nameof(FallingLeaves));
        land.Fireflies(Plants.Bush, new(66, -44), new(130, -34), new(210, 36));
        land.Place("Green end", new(200, -30), tag: "Birds");
        land.Place("Dust", new(-160, 0), tag: "Wind");
        land.Place("Arch", arch, yaw: 90);
        land.Put(Needles_Eye(), arch, yaw: 94, scale: .9f);
        foreach (var (x, z, yaw) in (ReadOnlySpan<(float, float, float)>)[(-110, -36, 40), (-30, 40, 130), (-236, 36, 220)])
            land.Put(Landmarks.Bones((uint)(yaw + 40)), new(x, z), yaw);
    }

    protected override void Plant(LandMaker land)
    {
        var trodden = land.Along(way, 24);
        var green = land.Along(new((120, 0), (400, 0)), 110) | land.Along(new((30, -90), (30, 90)), 22);
        land.Paint(green * .85f - trodden * .5f, Palette.Colour(0x7d9a48));
        land.Grow(Plants.Acacia, 30, green - trodden - land.Around(arrival, 26));
        land.Grow(Plants.LeafTree, 60, (green & land.Along(new((240, 0), (400, 0)), 100)) - trodden);
        land.Grow(Plants.Bush, 60, green - trodden);
        land.Grow(Plants.DeadTree, 12, land.Everywhere - green - trodden);
        land.Grow(Plants.Thorn, 50, land.Everywhere - green - trodden);
        land.Grow(Plants.Boulder, 26, land.Everywhere - trodden - land.Around(arrival + new Vector2(20, 0), 24));
        land.Grow(Plants.Reeds, 5000, green - trodden);
        land.Grow(Plants.Pebbles, 160, land.Everywhere);
        land.Grow(Plants.Grass, 9000, green);
        land.Grow(Plants.TallGrass, 2600, green - trodden);
        land.Grow(Plants.DryGrass, 900, land.Everywhere - green);
    }

    /// <summary>All herds pass below it. They have worn its feet smooth.</summary>
    static Landmark Needles_Eye() => new Landmark("Needle's eye", 88, Palette.Colour(0xa5603f), Palette.Colour(0xc98f62))
        .Limb([(-31, -4, 0, 11), (-29, 6, 0, 8.4f), (-26, 15, .5f, 7.4f), (-19, 23, 1, 5.6f), (-9, 28, 1, 4.4f), (2, 29.5f, 0, 4),
            (12, 27.5f, -.6f, 4.4f),
            (20, 22, -1, 5.2f), (25, 14, -.6f, 6.2f), (27, 5, 0, 7.4f), (29, -4, 0, 10)], .15f, 10)
        .Limb([(-34, -4, 6, 8), (-37, 8, 7, 6), (-38, 17, 7, 4.6f), (-38, 20, 7, 1)], .18f, 8)
        .Limb([(33, -4, -6, 7), (35, 6, -7, 5), (36, 12, -7, 1.2f)], .18f, 8);
}
