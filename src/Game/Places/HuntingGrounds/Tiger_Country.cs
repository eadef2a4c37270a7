using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Bamboo and mossy rock about a den behind a waterfall.</summary>
public sealed class Tiger_Country : Shared_Map
{
    // The fall comes down in the west, from a cliff in two steps.
    static readonly Vector2 arrival = new(68, -4), fall = new(-52, 6), pool = new(-33, 6);
    const float Cliff = 26;

    static readonly ParticleKind falling = new(ParticleShape.Drop)
    {
        Colour = new(.86f, .96f, .95f), Glow = .7f, Size = (.1f, .22f), Stretch = 4, Life = (1.9f, 2.1f), PerSecond = 50, Most = 110,
        Box = new(.5f, .5f, 3.2f), Speed = (.2f, .8f), Gravity = 12, Alpha = (.9f, .5f),
    };

    public override Territory Territory { get; } = new("Pawstead Tiger", new("호랑이", "Tiger Country"), new(
        new("호랑이", "Tiger Habitat"),
        new("암수 호랑이 한 쌍이 동굴에 살고 있습니다. 일정 시간이 흐르면 당신은 세상에서 가장 예쁜 새끼 호랑이의 탄생을 목격할 수 있습니다.",
            "A pair of female and male tigers live in a cave. You can witness the birth of the cutest baby tigers in the world "
            + "after a certain amount of time passes.")))
    {
        Sent_Name = "Tiger", Index = 13, Most_Players = 10,
    };

    public override Palette Colours { get; } = new()
    {
        Grass = Palette.Colour(0x4f7a3c), Meadow = Palette.Colour(0x5c8a45), Dry = Palette.Colour(0x7c8c4a),
        Rock = Palette.Colour(0x7b7f74), DarkRock = Palette.Colour(0x565d54), Sand = Palette.Colour(0x9c9a70),
        Path = Palette.Colour(0xa3905e), Wood = Palette.Colour(0x3f6f3c), SnowLine = 1000, TreeLine = 80, RockFrom = 30,
        Water = Palette.Colour(0x1d6a66), Shallows = Palette.Colour(0x5fb0a0), AirTint = new(.9f, 1.04f, .94f),
    };

    protected override (int Width, int Depth) Size => (360, 360);
    protected override uint Seed => 68;
    protected override float Sight => 300;

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.deer, 7, Herd: true, "Deer", "DoeDeer"),
        new(Animals_Group.boar, 2, Herd: false, "Boar"),
        new(Animals_Group.rabbit, 2, Herd: false, "Rabbit"),
    ];

    protected override SkyLook Mood(SkyLook look) => look with
    {
        Horizon = look.Horizon * new Vector3(.5f, .78f, .62f),
        Above = look.Above * new Vector3(.9f, 1.04f, .88f),
    };

    public override void Build(World world)
    {
        base.Build(world);
        var foot = world.Land.OnSurface(new(pool.X, 0, pool.Y)) with { X = fall.X + 6 };
        Add("Spray", foot, ParticleKinds.Steam);
        Add("Falling water", foot + new Vector3(.6f, Cliff, 0), falling);

        void Add(string name, Vector3 at, ParticleKind kind)
        {
            var water = world.Make(name);
            water.Position = at;
            var particles = water.Add<Particles>();
            (particles.Kind, particles.Looping) = (kind, true);
        }
    }

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 3, length: 60);
        land.Mountains(height: 40, from: .82f);
        land.Peak(new(-330, 30), radius: 210, height: 170);
        land.Peak(new(-220, -260), radius: 170, height: 110);
        land.Peak(new(60, 340), radius: 180, height: 110);
        land.Hill(arrival + new Vector2(8, 0), radius: 60, height: 16);
        land.Level(pool, radius: 34);
        // The rock lies like an arm round the pool. Steps lead up on both sides, for whoever leaps well.
        land.Cliff(new((-8, 84), (-44, 60), (-55, 30), (fall.X, fall.Y), (-55, -18), (-44, -48), (-8, -76)), height: Cliff, behind: 84);
        land.Plateau(new(-22, 52), radius: 9, height: 5, edge: 2.5f);
        land.Plateau(new(-20, -42), radius: 9, height: 6, edge: 2.5f);
        land.Level(arrival, radius: 7);
        land.Cut(new((fall.X + 8, fall.Y), (fall.X - 13, fall.Y)), width: 12, floor: land.Height(pool) + .3f, edge: 2, ragged: 0);
        land.Rolling(height: .4f, length: 9, layers: 2);

        var level = land.Height(pool) - .5f;
        land.Lake(pool, radius: 12, level);
        land.River(new((pool.X + 8, level, pool.Y - 4), (-8, level, -14), (24, level - .4f, -34), (48, level - .7f, -74),
            (58, level - 1, -120), (56, level - 1.4f, -180)),
            width: 5);
    }

    protected override void Mark(LandMaker land)
    {
        land.Path(new((180, 8), (110, 6), (arrival.X, arrival.Y), (46, 2), (28, 0), (0, 12), (-18, 23), (-36, 23), (-46, 14),
            (fall.X, fall.Y), (fall.X - 8, fall.Y)), width: 3);
        land.Path(new((28, 0), (34, 40), (20, 90), (50, 130)), width: 1.8f);

        land.Arrival(arrival, yaw: -88);
        land.Gate("Pawstead Grassland Mountain", new(140, 5), yaw: 90);
        land.Place("Tiger_Rest_Point", fall - new Vector2(6, 0), yaw: 90, tag: "Den");
        land.Lives("Tiger_Male", new(-28, 28), yaw: 120);
        land.Lives("Tiger_Female", new(-42, -12), yaw: 60);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(10, 44), (20, -62), (70, 74), (86, -84)])
            land.Place("Ambush", new(x, z), tag: "HuntZone");
        land.Drinking_Place("Pool", new(-22, 14));
        land.Drinking_Place("Brook", new(34, -36));
        foreach (var (on, below) in (ReadOnlySpan<(Vector2, Vector2)>)
            [(new(-19, 49), new(-10, 40)), (new(-18, -39), new(-8, -30))])
        {
            land.Jump(on, below);
            land.Jump(below, on);
        }
        land.Jump(new(-25, 54), new(-8, 62));

        land.Place("Leaves", new(46, 14), tag: nameof(FallingLeaves));
        land.Place("Leaves", new(4, 22), tag: nameof(FallingLeaves));
        land.Fireflies(Plants.Bush, new(56, 12), new(30, 12), new(-10, 24));
        land.Place("Waterfall", fall + new Vector2(6, 0), tag: "Stream");
        land.Place("Behind the waterfall", fall - new Vector2(6, 0), tag: "Drips");
        land.Place("Bamboo", new(50, 40), tag: "Birds");
        land.Place("Southern bamboo", new(60, -50), tag: "Birds");

        foreach (var (x, z, yaw, size) in (ReadOnlySpan<(float, float, float, float)>)
            [(-84, 44, 20, 1.5f), (-96, -34, 140, 1.8f), (-66, -92, 80, 1.15f), (-60, 104, 250, 1.3f), (-118, 84, 190, 2),
                (2, -104, 310, .8f), (16, 112, 60, .75f)])
            land.Put(Tower(), new(x, z), yaw, size);
        land.Put(Den(), fall + new Vector2(3, 0), yaw: 90);
    }

    protected override void Plant(LandMaker land)
    {
        Course sight = new((arrival.X, arrival.Y), (40, 2), (fall.X, fall.Y));
        var view = land.Along(sight, 17) | land.Around(pool, 27);
        var grove = (land.Along(new((110, 40), (50, 42), (10, 56)), 24) | land.Along(
            new((110, -44), (56, -36), (14, -54)), 20) | land.Patches(26, .3f)) - view;
        land.Paint(grove * .7f, Palette.Colour(0x6d7a40));
        land.Grow(Plants.Bamboo, 620, grove);
        land.Grow(Plants.LeafTree, 24, land.Everywhere - view - grove);
        land.Grow(Plants.LeafTree, 160, land.Edge(30));
        land.Grow(Plants.MossyBoulder with { Largest = 3.4f }, 22, land.Everywhere - land.Along(sight, 6));
        land.Grow(Plants.Fern, 700, land.Everywhere - land.Along(sight, 7));
        land.Grow(Plants.Bush, 40, land.Patches(16, .4f) - view);
        land.Grow(Plants.Reeds, 5000, land.Patches(10, .4f));
        land.Grow(Plants.Lilies, 200, land.Around(pool, 16));
        land.Grow(Plants.Pebbles, 120, land.Everywhere);
        land.Grow(Plants.Flowers(0xe87a3c), 900, land.Patches(8, .3f) & view);
        land.Grow(Plants.Grass, 8000, land.Everywhere - grove * .6f);
    }

    /// <summary>What rain has left of a whole mountain.</summary>
    static Landmark Tower() => new Landmark("Rock tower", 70, Palette.Colour(0x7b7f74), Palette.Colour(0x5c8a45))
        .Limb([(0, -8, 0, 9.5f), (.5f, 6, 0, 8.2f), (0, 15, .6f, 8.8f), (1, 24, 0, 7), (.6f, 32, 0, 7.2f), (0, 38, 0, 4.6f),
            (0, 40, 0, 1)], .16f, 10)
        .Limb([(8, -6, 4, 5), (8.4f, 8, 4.4f, 4.4f), (8, 15, 4, 3.2f), (8, 17, 4, .6f)], .18f, 8);

    /// <summary>A cleft with a lintel over it, and the water that hides it.</summary>
    static Landmark Den()
    {
        var (rock, moss) = (Palette.Colour(0x70766a), Palette.Colour(0x5c8a45));
        var (deep, bright) = (Palette.Colour(0x8fd0cc), Palette.Colour(0xe8f8f4));
        var den = new Landmark("Tiger den", 69, rock, moss).Arch(13, 7, -1, 2.4f, 2).Arch(13.5f, 7, -4.5f, 2.4f, 2.2f)
            .Arch(13.5f, 7, -8, 2.4f, 2.4f)
            .Arch(13, 6.6f, -11.5f, 2.4f, 2.4f).Rock(new(0, 2, -18), 6, 9);
        // One layer above the other, up to where the water comes out.
        return den.Airy(air =>
        {
            for (var i = 0; i < 6; i++)
                air.Slab(new(0, 10.4f + i * 3.2f, -6.5f - i * .9f), 8.4f - i * .35f, 3.6f, stretch: .7f, yaw: i * 9, sides: 10,
                    ragged: .14f);
            air.Shining(.16f, water =>
            {
                // Strands that part and meet on their way down.
                const int strands = 9, falls = 7;
                for (var strand = 0; strand < strands; strand++)
                    for (var part = 0; part < falls; part++)
                    {
                        var colour = Vector3.Lerp(deep, bright, strand * 3 % 5 * .2f + (strand + part * 3) % 4 * .07f);
                        var (a, b, c, d) = (At(strand, part), At(strand + 1, part), At(strand, part + 1), At(strand + 1, part + 1));
                        water.Skin(a, b, d, colour).Skin(a, d, c, colour);
                    }

                static Vector3 At(int strand, int part)
                {
                    var down = part / (float)falls;
                    return new((strand - strands / 2f) * (.6f + .32f * down) + (strand * 7 + part * 5) % 6 * .13f,
                        Cliff + 1.4f - (Cliff + 2) * MathF.Pow(down, 1.3f) + (part is 0 or falls ? 0 : strand * 5 % 4 * .8f),
                        3.4f - 8 * MathF.Pow(1 - down, 4) + (strand * 5 + part * 3) % 4 * .16f);
                }
            });
        })
            // Closes the cleft above, or wolves would fall in behind the den.
            .Slab(new(0, 12.5f, -14.5f), 8, 3.4f, yaw: 20, sides: 13, ragged: .08f)
            .Slab(new(0, 17.8f, -21), 8, 6, yaw: 50, sides: 13, ragged: .08f);
    }
}
