using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A ruin below a storm, from which ways lead to other worlds.</summary>
public sealed class Monster_Hall : Shared_Map
{
    const float Ruin = 114, Arches = 108, Terrace = 64, Floor = 57, Depth = 3.2f, Porch = -106, PorchHeight = 10;

    static readonly Vector3 stone = Palette.Colour(0x3b3845), dust = Palette.Colour(0x5a5566), gold = Palette.Colour(0xe0a030);
    static readonly Ruins ruins = new(stone, dust, gold);

    // Each way shines in the colour of what lies behind it.
    static readonly (string Scene, float Yaw, Vector3 Light)[] worlds =
    [
        ("Pawstead Jurassic", -66, new(.25f, .75f, .16f)), ("Pawstead Wyvern", -22, new(.08f, .62f, .5f)),
        ("Pawstead Boss Dragon", 22, new(1, .2f, .05f)), ("Pawstead Resort", 66, new(.1f, .5f, .95f)),
    ];

    public override Territory Territory { get; } = new("Pawstead MonsterHall", new("몬스터 홀", "Monster Hall"), new(
        new("몬스터 홀", "Monster Hall"),
        new("다른 차원으로 이동할 수 있는 미지의 입구입니다.",
            "A mysterious entrance to move to another dimension.")))
    {
        Index = 18, Most_Players = 20,
    };

    public override Palette Colours { get; } = new()
    {
        Underfoot = Soil.Rock, Grass = Palette.Colour(0x2c2a31), Meadow = Palette.Colour(0x34313a), Dry = Palette.Colour(0x232128),
        Rock = Palette.Colour(0x3a3744), DarkRock = Palette.Colour(0x2a2833), Sand = Palette.Colour(0x4a4552),
        Path = Palette.Colour(0x57505a), SnowLine = 1000, RockFrom = 40,
    };

    public override (string Animal, string State) Lead => ("mountain-dragon", "Scream");
    protected override (int Width, int Depth) Size => (300, 300);
    protected override uint Seed => 61;
    protected override float Sight => 330;
    protected override Weather Weather => Weather.Dry;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_hall, Sounds.music_hall);
    protected override (Air Day, Air Night) Air => Airs.Hall;

    /// <summary>No hour gets through this storm.</summary>
    protected override SkyLook Mood(SkyLook look) => look with
    {
        ToLight = Vector3.Normalize(new(-.35f, .62f, .7f)),
        Light = new(1, .85f, 1.15f),
        Above = new(.17f, .15f, .23f),
        Below = new(.16f, .09f, .06f),
        Horizon = new(.1f, .065f, .13f),
        Zenith = new(.05f, .04f, .12f),
        Clouds = 0,
        Mist = 0,
        Night = 0,
        Wet = .6f,
        Storm = new(new(.006f, .006f, .018f), new(.085f, .05f, .165f), Flash: .24f),
    };

    public override void Build(World world)
    {
        base.Build(world);
        var caller = world.Make(nameof(Create_Lightning));
        caller.Position = world.Land.Place(caller.Name).At;
        caller.Add<NetView>();
        caller.Add<Create_Lightning>();
        caller.Add<Create_Lightning_Circle>();
        // Brightest in its middle: some discs before each other.
        var veils = new PlantBuilder(62);
        for (var i = 1; i <= 5; i++)
            veils.Ball(new(0, 7, 0), new(i * 1.15f, i * 2.7f, .5f), 14, 7, .05f, Vector3.One, Vector3.One);
        var glow = veils.ToMesh();
        foreach (var (scene, yaw, light) in worlds)
        {
            var veil = world.Make("Veil");
            (veil.Position, veil.Yaw) = (world.Land.Place(scene).At, yaw);
            var shine = veil.Add<Prop>();
            (shine.Mesh, shine.IsBeam, shine.IsSoft, shine.Tint) = (glow, true, true, new(light, .11f));
        }
    }

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: .05f, length: 14, layers: 2);
        land.Mountains(height: 38, from: .93f);
        land.Pit(default, Terrace, -Depth, edge: 1.1f, ragged: 0);
        land.Pit(default, Floor, -Depth * 2, edge: 1.1f, ragged: 0);
        // Who arrives stands higher than all that sleeps there.
        land.Plateau(new(0, Porch), radius: 19, height: PorchHeight, edge: 2);
        land.Ramp(new(0, Porch + 17), new(0, -Floor + 8), width: 16);
        foreach (var way in (ReadOnlySpan<Vector2>)[new(1, 0), new(-1, 0), new(0, 1)])
            land.Ramp(way * (Terrace + 9), way * (Floor - 9), width: 12);
    }

    protected override void Mark(LandMaker land)
    {
        land.Arrival(new(0, Porch + 6));
        land.Gate("Pawstead Grassland Snow", new(-11, Porch - 9), yaw: 215);
        land.Gate("Pawstead Grassland Mountain", new(0, Porch - 13), yaw: 180);
        land.Gate("Pawstead Grassland Wild", new(11, Porch - 9), yaw: 145);
        foreach (var (scene, yaw, _) in worlds)
        {
            land.Way_To(scene, Angles.Out(yaw, Arches), yaw);
            land.Put(ruins.Gateway((uint)(62 + yaw), span: 8, height: 24, thick: 4.4f), Angles.Out(yaw, Arches), yaw);
        }

        // Where the lightning comes from, and where three balls of glass will stand.
        land.Place(nameof(Create_Lightning), default, up: 1.5f);
        for (var i = 0; i < 3; i++)
        {
            land.Place($"{nameof(DragonBall)} {i}", Angles.Out(i * 120 + 60, 40));
            var bed = Angles.Out(i * 120, 20.2f);
            land.Lives("Golden_Dragon", bed, yaw: i * 120 + 150);
            land.Put(Hoard((uint)(90 + i)), bed, yaw: i * 77);
        }
        land.Put(Needle(), default);

        Pillars(land);
        land.Put(Floor_Lines(land), default, height: 0);
        land.Put(Copings(), default, height: 0);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            land.Fire_Bowl(new(side * 10.5f, Porch + 14), stone, dust);
            land.Fire_Bowl(new(side * 12, -Terrace - 3), stone, dust);
            land.Fire_Bowl(new(side * (Terrace + 3), 12), stone, dust);
            land.Fire_Bowl(new(side * 12, Terrace + 3), stone, dust);
        }
        land.Place("Fires", new(0, -70), tag: "Fire");
        land.Place("Storm", new(0, 40), tag: "Wind");
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            land.Place("Embers", new(side * 24, -10), tag: nameof(Flying_Ember));
    }

    protected override void Plant(LandMaker land)
    {
        land.Grow(Plants.Boulder, 40, land.Everywhere - land.Around(default, Ruin + 4));
        land.Grow(Plants.Pebbles, 200, land.Everywhere);
    }

    /// <summary>Many stand, some still carry their beam, and the rest lies about.</summary>
    static void Pillars(LandMaker land)
    {
        const int count = 32;
        Landmark[] pillars =
        [
            ruins.Pillar(4, 26), ruins.Pillar(5, 26), ruins.Pillar(6, 15, broken: true), ruins.Pillar(7, 8, broken: true),
            ruins.Pillar(8, 20, broken: true),
        ];
        var beam = new Landmark("Beam", 77, stone, dust).Block(new(0, 27.6f, 0), new(23.4f, 2.6f, 4.2f), chip: .08f).Airy(air =>
            air.Shining(.25f, line => line.Block(new(0, 26.9f, -2.2f), new(22, .5f, .3f), colour: gold, lying: gold)));
        var dice = new Dice(5);
        var stood = false;
        for (var i = 0; i <= count; i++)
        {
            var yaw = i * 360f / count;
            // The arches and the porch have their places in the ring.
            if (MathF.Abs(Angles.Wrap(yaw - 180)) < 14 || Array.Exists(worlds, world => MathF.Abs(Angles.Wrap(yaw - world.Yaw)) < 8))
            {
                stood = false;
                continue;
            }
            var which = dice.Real(0, 1) < .6f ? i % 2 : dice.Whole(2, 5);
            if (i < count)
                land.Put(pillars[which], Angles.Out(yaw, Ruin), yaw);
            if (which < 2 && stood)
                land.Put(beam, Angles.Out(yaw - 180f / count, Ruin - .6f), yaw - 180f / count, height: 0);
            stood = which < 2;
        }
        var rubble = new Landmark("Rubble", 78, stone, dust).Block(new(0, .5f, 0), new(3, 1.8f, 2), yaw: 20, pitch: 8, roll: 12)
            .Block(new(2.6f, .2f, 1), new(1.4f, 1, 1.6f), yaw: 50, pitch: 20)
            .Limb([(-3.4f, .9f, -.5f, 1.5f), (-3.2f, .9f, 2.6f, 1.5f)], .05f, 9);
        for (var i = 0; i < 22; i++)
            land.Put(rubble, Angles.Out(15 + i * 330f / 22 + 180, dice.Real(76, 98)), dice.Real(0, 360), dice.Real(.5f, 1.1f));
    }

    /// <summary>The stone that calls the lightning. It has been split, and never fell.</summary>
    static Landmark Needle()
    {
        var needle = new Landmark("Needle", 63, stone, dust).Slab(new(0, 1, 0), 6.4f, 2.4f, ragged: .04f)
            .Limb([(-.9f, 0, 0, 3), (-1.1f, 14, 0, 2.3f), (-1.9f, 29, .2f, 1.4f), (-2.3f, 36, .3f, .05f)], .04f, 4)
            .Limb([(1.5f, 0, .3f, 2.7f), (1.9f, 12, .3f, 2), (2.9f, 22, .1f, 1), (3.3f, 25, 0, .05f)], .05f, 4);
        return needle.Airy(air => air.Shining(.8f, light => light
            .Limb([(.3f, 1, 0, 1.5f), (.3f, 12, 0, 1), (.2f, 23, 0, .06f)], .2f, 5, Palette.Colour(0xffc850), Palette.Colour(0xffc850))));
    }

    /// <summary>Something large has lain on it for long, and pressed it flat.</summary>
    static Landmark Hoard(uint seed)
    {
        var (deep, bright) = (gold * .8f, Palette.Colour(0xffcf50));
        var hoard = new Landmark("Hoard", seed, deep, bright);
        // Warnings do not show on what shines, and there is room for wolves on it.
        hoard.Airy(heap => heap.Limb([(0, -.6f, 0, 8), (0, .15f, 0, 6.4f), (0, .4f, 0, 3.4f), (0, .5f, 0, .6f)], .14f, 13,
            deep * 1.3f, new(1, .6f, .12f)));
        return hoard.Airy(air => air.Shining(.2f, heap =>
        {
            var dice = new Dice(seed);
            for (var i = 0; i < 46; i++)
            {
                var at = Angles.Out(i * 137.5f, dice.Real(6.5f, 12));
                heap.Block(new(at.X, .1f, at.Y), new(dice.Real(.2f, .6f), .24f, dice.Real(.2f, .6f)), yaw: i * 50,
                    pitch: dice.Real(-20, 20));
            }
        }));
    }

    /// <summary>Hewn stones along both steps, open where the ways lead down.</summary>
    static Landmark Copings() => new Landmark("Copings", 85, stone, dust).Airy(copings =>
    {
        const int count = 72;
        foreach (var (radius, top) in (ReadOnlySpan<(float, float)>)[(Terrace + 1.4f, .2f), (Floor + 1.4f, .2f - Depth)])
            for (var i = 0; i < count; i++)
            {
                var yaw = (i + .5f) * 360 / count;
                var at = Angles.Out(yaw, radius);
                if (MathF.Min(MathF.Abs(at.X), at.Y < 0 ? radius : MathF.Abs(at.Y)) > (at.Y < 0 && MathF.Abs(at.X) < 20 ? 8.5f : 6.5f))
                    copings.Block(new(at.X, top - 1.7f, at.Y), new(radius * MathF.Tau / count * .985f, 3.4f, 2.2f), yaw, chip: .05f);
            }
    });

    /// <summary>Rings round the needle, and lines from there to every arch.</summary>
    static Landmark Floor_Lines(LandMaker land) => new Landmark("Inlays", 79, gold, gold).Airy(air => air.Shining(.3f, lines =>
    {
        var ring = new Vector2[73];
        foreach (var radius in (ReadOnlySpan<float>)[12, 47, 70, 102])
        {
            for (var i = 0; i < ring.Length; i++)
                ring[i] = Angles.Out(i * 5, radius);
            lines.Inlay(land, ring, .9f, .9f, gold);
        }
        Span<Vector2> way = stackalloc Vector2[40];
        foreach (var yaw in (ReadOnlySpan<float>)[.. worlds.Select(static world => world.Yaw), 180])
            for (var side = -1; side <= 1; side += 2)
            {
                // To the foot of the porch, or on to the arch.
                for (var i = 0; i < way.Length; i++)
                    way[i] = Angles.Out(yaw, 13 + i * (yaw == 180 ? 1.9f : 2.3f)) + Angles.Out(yaw + 90, side * 2.6f);
                lines.Inlay(land, way, .55f, .55f, gold);
            }
    }));
}
