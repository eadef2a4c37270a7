using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Rolling grass along a river, where bears look for honey.</summary>
public sealed class Grassland_Mountain : Shared_Map
{
    static readonly Vector2 arrival = new(20, -120), beeTree = new(-62, -84);

    static readonly ParticleKind bees = new(ParticleShape.Drop)
    {
        Colour = new(.75f, .5f, .08f), Size = (.05f, .09f), Life = (3, 6), PerSecond = 12, Most = 50, Radius = 2.2f, Spread = (0, 180),
        Speed = (.5f, 1.4f), Wander = 1.5f,
    };

    public override Territory Territory { get; } = new("Pawstead Grassland Mountain", new("마운틴 초원", "Mountain Grassland"), Texts.Grassland)
    {
        Index = 10, Most_Players = 20, Home_Of = Wolf_Type.Mountain_Wolf,
    };

    public override Palette Colours => Country.Mountain.Colours;
    protected override (int Width, int Depth) Size => (500, 500);
    protected override uint Seed => 22;
    protected override float Sight => 420;
    protected override string First_Prey => "Rabbit";

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.deer, 8, Herd: true, "Deer", "DoeDeer"),
        new(Animals_Group.boar, 3, Herd: false, "Boar"),
        new(Animals_Group.Otter, 4, Herd: true, "Otter"),
        new(Animals_Group.Frog, 6, Herd: false, "Frog"),
        new(Animals_Group.fox, 2, Herd: false, "RedFox"),
        new(Animals_Group.rabbit, 5, Herd: false, "Rabbit"),
    ];

    public override void Build(World world)
    {
        base.Build(world);
        var swarm = world.Make("Bees");
        swarm.Position = world.Land.Place("Bee tree").At + new Vector3(0, 7.5f, 0);
        var particles = swarm.Add<Particles>();
        (particles.Kind, particles.Looping) = (bees, true);
    }

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 5, length: 95);
        land.Mountains(height: 52, from: .84f);
        land.Peak(new(-470, -60), radius: 260, height: 170);
        land.Peak(new(-380, 330), radius: 240, height: 120);
        land.Peak(new(160, 520), radius: 280, height: 200);
        land.Hill(beeTree, radius: 46, height: 8);
        land.Hill(new(120, 10), radius: 60, height: 13);
        land.Hill(new(-150, 110), radius: 70, height: 16);
        land.Level(arrival, radius: 12);
        land.Level(beeTree, radius: 7);
        land.Rolling(height: .4f, length: 9, layers: 2);

        land.Lake(new(14, 42), radius: 25, level: .8f);
        land.River(new((238, 7, 168), (150, 4.5f, 112), (80, 2, 66), (14, .8f, 42), (-58, .2f, -4), (-124, -.6f, -38), (-166, -1.6f, -112),
            (-248, -3.5f, -160)), width: 10);
    }

    protected override void Mark(LandMaker land)
    {
        land.Path(new((0, -194), (arrival.X, arrival.Y), (2, -50), (-34, 30), (-64, 110), (-80, 194)));
        land.Path(new((arrival.X, arrival.Y), (-36, -106), (-104, -98), (-154, -78), (-194, -60)));
        land.Path(new((6, -60), (70, -46), (140, -70), (194, -80)));
        land.Path(new((70, -46), (126, -14), (160, 50), (194, 92)), width: 1.8f);

        land.Arrival(arrival, yaw: -68);
        land.Gate("Pawstead Habitat Mountain Wolf", new(0, -194), yaw: 180);
        land.Gate("Pawstead Gatekeeper Mountain", new(-194, -60), yaw: -90);
        land.Gate("Pawstead Tiger", new(-80, 194));
        land.Gate("Pawstead Swamp", new(194, 92), yaw: 90);
        land.Gate("Pawstead MonsterHall", new(194, -80), yaw: 90);
        land.Lives("GrizzlyBear", beeTree + new Vector2(-14, 16), yaw: 120);
        land.Lives("GrizzlyBear", new(110, 130), yaw: 200);

        land.Drinking_Place("Lake shore", new(24, 12));
        land.Drinking_Place("Upper river", new(110, 80));
        land.Drinking_Place("Lower river", new(-92, -34));
        foreach (var at in (ReadOnlySpan<Vector2>)[new(90, -130), new(-130, 60), new(60, 150)])
            land.Place("Thicket", at, tag: "SafeZone");
        land.Place("Leaves", new(44, -100), tag: nameof(FallingLeaves));
        land.Place("Leaves", new(-100, 130), tag: nameof(FallingLeaves));
        land.Fireflies(Plants.Bush, new(-20, -70), new(50, 10), new(-110, -70));
        land.Place("Birches", new(60, -110), tag: "Birds");
        land.Place("Northern meadow", new(-60, 90), tag: "Crickets");

        land.Place("Bee tree", beeTree);
        land.Put(Plants.LeafTree, beeTree, scale: 3.4f);
        land.Put(Hive(), beeTree);
        land.Put(Old_Bridge(), new(-139, -63), yaw: 30);
    }

    protected override void Plant(LandMaker land)
    {
        var view = land.Along(new((arrival.X, arrival.Y), (beeTree.X, beeTree.Y), (-190, -50)), 26);
        var thickets = land.Around(new(90, -130), 11) | land.Around(new(-130, 60), 11) | land.Around(new(60, 150), 11);
        var groves = land.Patches(34, .26f) - view - thickets;
        var meadow = land.Everywhere - groves;
        land.Paint(groves * .7f, Palette.Colour(0x5d8038));
        land.Put(Plants.Birch, arrival + new Vector2(-3, 17), scale: 1.3f);
        land.Put(Plants.Birch, arrival + new Vector2(0, 20), scale: 1.05f, yaw: 120);
        land.Grow(Plants.Birch, 110, groves);
        land.Grow(Plants.LeafTree, 22, groves | land.Everywhere * .12f - view);
        land.Grow(Plants.Pine, 240, land.Edge(34));
        land.Grow(Plants.MossyBoulder, 7, land.Everywhere);
        land.Grow(Plants.Bush, 1500, thickets);
        land.Grow(Plants.Bush, 40, land.Patches(16, .4f));
        land.Grow(Plants.Reeds, 8000, land.Patches(14, .4f));
        land.Grow(Plants.Pebbles, 60, land.Everywhere);
        foreach (var colour in (ReadOnlySpan<int>)[0xf5cf3f, 0xf7f3ea, 0xd9607a])
            land.Grow(Plants.Flowers(colour), 1600, meadow & land.Patches(9, .3f));
        land.Grow(Plants.Grass, 9000, meadow);
        land.Grow(Plants.TallGrass, 3200, meadow & land.Patches(18, .45f));
    }

    /// <summary>Combs that hang from the crown, and honey that runs down the trunk.</summary>
    static Landmark Hive()
    {
        var (comb, honey) = (Palette.Colour(0xd9962c), Palette.Colour(0xf2b83a));
        return new Landmark("Hive", 71, comb, honey).Airy(hive =>
        {
            foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(1.9f, -.6f, 1), (2.8f, .5f, .7f), (-1.9f, -1.2f, .85f)])
                hive.Limb([(x, 10, z, .5f * size), (x, 8.6f, z, .8f * size), (x, 7.4f, z, .62f * size), (x, 6.5f, z, .12f * size)],
            .06f, 9);
            hive.Shining(.2f, drops =>
                drops.Limb([(.75f, 6, -.55f, .2f), (.86f, 4, -.6f, .16f), (.9f, 2.6f, -.64f, .05f)], .1f, 6, honey, honey));
        });
    }

    /// <summary>Whoever built it has gone, and so have the stones of its middle. One wades beside it.</summary>
    static Landmark Old_Bridge()
    {
        const int stones = 13;
        const float reach = 8.5f, rise = 5;
        var bridge = new Landmark("Old bridge", 72, Country.Mountain.Stone, Country.Mountain.Cover);
        for (var i = 0; i < stones; i++)
        {
            var angle = 180f * (i + .5f) / stones;
            if (i is 6 or 7 or 8)
                continue;
            var (sin, cos) = MathF.SinCos(angle * Angles.Radians);
            bridge.Block(new(cos * reach, sin * rise - .6f, 0), new(1.7f, 2.3f, 4), roll: angle, chip: .07f);
        }
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            bridge.Block(new(side * (reach + 1.6f), .6f, 0), new(3.4f, 3.4f, 4.8f), chip: .06f)
                .Block(new(side * (reach + 1.2f), 2.8f, side * 1.7f), new(1.4f, 1.3f, 1.2f), yaw: 12, chip: .1f);
        return bridge.Block(new(-1.5f, -.6f, 1), new(1.6f, 2.2f, 2), yaw: 30, pitch: 24, roll: 40);
    }
}
