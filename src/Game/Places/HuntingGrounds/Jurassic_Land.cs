using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>An island on which time has stood still.</summary>
public sealed class Jurassic_Land : Shared_Map
{
    const float Crater = 11;

    static readonly Vector2 arrival = new(8, -150), cone = new(-24, 66);
    static readonly (float X, float Z)[] tar = [(70, -52), (-92, -64), (104, 40)];
    static readonly Vector3 lava = Palette.Colour(0xff6a1c), pitch = Palette.Colour(0x121014);

    static readonly Plant treeFern = Plants.Fern with { Room = 1.4f, Smallest = 2.4f, Largest = 4.6f, NearestToPath = 2.5f };

    public override Territory Territory { get; } = new("Pawstead Jurassic", new("쥬라기 랜드", "Jurassic Land"), new(
        new("쥬라기 랜드", "Jurassic Land"),
        new("공룡들의 섬입니다.",
            "It's an island of dinosaurs.")))
    {
        Most_Players = 16,
    };

    public override Palette Colours { get; } = new()
    {
        Grass = Palette.Colour(0x3d6c35), Meadow = Palette.Colour(0x4f7a38), Dry = Palette.Colour(0x6f8440),
        Rock = Palette.Colour(0x4e4648), DarkRock = Palette.Colour(0x352f34), Sand = Palette.Colour(0x3a383f),
        Path = Palette.Colour(0x5c5148), Water = Palette.Colour(0x1c6470), Shallows = Palette.Colour(0x4f9a90), SnowLine = 1000,
        RockFrom = 31, AirTint = new(1.04f, 1.04f, .84f),
    };

    public override (string Animal, string State) Lead => ("velociraptor", "Stand Off");
    protected override (int Width, int Depth) Size => (500, 500);
    protected override uint Seed => 131;
    protected override float Sight => 430;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_jungle, Sounds.music_jungle);
    protected override (Air Day, Air Night) Air => Airs.Jungle;

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.Velociraptor, 5, Herd: true, "Velociraptor"),
        new(Animals_Group.Compsognathus, 9, Herd: true, "Compsognathus"),
        new(Animals_Group.Parasaurolophus, 6, Herd: true, "Parasaurolophus"),
        new(Animals_Group.Triceratops, 4, Herd: false, "Triceratops"),
    ];

    public override void Build(World world)
    {
        base.Build(world);
        var mouth = world.Make("Crater");
        mouth.Position = world.Land.Place("Crater").At;
        var smoke = mouth.Add<Particles>();
        (smoke.Kind, smoke.Looping) = (ParticleKinds.Smoke, true);
        var glow = mouth.Add<Firelight>();
        (glow.Colour, glow.Reach, glow.Halo) = (new(5, 1.5f, .3f), 60, 16);
    }

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 5, length: 70);
        land.Slope(new((196, 0), (150, 128), (16, 190), (-138, 156), (-196, 20), (-156, -118), (-20, -184), (122, -152), (196, 0)),
            beach: 1.5f, fall: .06f, deepest: 8);
        land.Hill(cone, radius: 118, height: 58);
        land.Hill(cone, radius: 46, height: 20);
        land.Pit(cone, Crater, land.Height(cone) - 14, edge: 7);
        land.Hill(new(128, -40), radius: 46, height: 15);
        land.Hill(new(-140, -10), radius: 44, height: 18);
        land.Hill(arrival + new Vector2(0, 6), radius: 56, height: 17);
        land.Level(arrival + new Vector2(0, -4), radius: 13);
        foreach (var (x, z) in tar)
            land.Level(new(x, z), radius: 13);
        land.Rolling(height: .5f, length: 9, layers: 2);

        land.Lake(new(52, 2), radius: 17, land.Height(new(52, 2)) - 1);
        land.Lake(new(-60, -34), radius: 14, land.Height(new(-60, -34)) - 1);
        land.Lake(new(62, 130), radius: 13, land.Height(new(62, 130)) - 1);
        land.Flood(0, breakers: true);
    }

    protected override void Mark(LandMaker land)
    {
        land.Path(new((arrival.X, arrival.Y - 12), (arrival.X, arrival.Y), (2, -110), (10, -70), (0, -36), (-8, -14)), width: 3);
        land.Path(new((10, -70), (50, -30), (84, 0), (100, 60), (70, 110)), width: 2);
        land.Path(new((2, -60), (-50, -58), (-104, -30), (-130, 40)), width: 2);
        land.Arrival(arrival, yaw: -6);
        land.Gate("Pawstead MonsterHall", arrival + new Vector2(0, -14), yaw: 180);
        land.Lives("Triceratops", new(40, -34), yaw: 200);
        land.Lives("Triceratops", new(86, 84), yaw: 120);
        land.Lives("Dimetrodon", new(-80, -46), yaw: 90);
        land.Lives("Dimetrodon", new(122, 16), yaw: -60);
        land.Drinking_Place("Southern lake", new(44, -22));
        land.Drinking_Place("Eastern shore", new(74, 8));
        land.Drinking_Place("Western lake", new(-56, -54));
        land.Drinking_Place("Northern lake", new(62, 110));

        land.Place("Crater", cone, up: 3);
        land.Put(Fire_Below(land), default, height: 0);
        land.Put(Cinders(land), default, height: 0);
        foreach (var (x, z) in tar)
        {
            land.Place("Tar pool", new(x, z - 14));
            land.Put(Tar(), new(x, z), yaw: x);
            land.Put(Landmarks.Bones((uint)(140 + (int)z / 30)), new(x + 3, z + 2), yaw: z, scale: 1.9f);
        }
        land.Put(Landmarks.Ribs(), new(30, -92), yaw: 60, scale: 1.1f);
        land.Put(Landmarks.Skull(), new(22, -106), yaw: 200, scale: 2);

        land.Place("Leaves", new(-20, -100), tag: nameof(FallingLeaves));
        land.Place("Embers", cone + new Vector2(10, -56), tag: nameof(Flying_Ember));
        land.Fireflies(Plants.Bush, new(-14, -90), new(34, -60), new(-40, -70));
        land.Place("Jungle", new(-30, -84), tag: "Birds");
    }

    protected override void Plant(LandMaker land)
    {
        var ashes = land.Around(cone, 62);
        var view = land.Along(new((arrival.X, -180), (arrival.X, arrival.Y), (4, -100), (-6, -40)), 16) | ashes;
        var pools = land.Everywhere * 0;
        foreach (var (x, z) in tar)
            pools |= land.Around(new(x, z), 11);
        view |= pools;
        var jungle = (land.Patches(30, .6f) | land.Around(new(0, -96), 50)) - view;
        var beach = land.Everywhere - land.Around(default, 152);
        land.Paint(beach, Colours.Sand);
        land.Paint(ashes * .8f, Palette.Colour(0x4a4444));
        land.Paint(jungle * .6f, Palette.Colour(0x2f5a30));
        land.Put(Plants.Palm, new(-8, -140), scale: 1.9f);
        land.Put(Plants.Palm, new(-12, -134), scale: 1.5f, yaw: 80);
        land.Put(Plants.Palm, new(25, -138), scale: 1.7f, yaw: 160);
        land.Grow(Plants.Palm with { Largest = 2.2f }, 85, jungle);
        land.Grow(treeFern, 380, jungle);
        land.Grow(Plants.Cypress with { NearestToWater = 3 }, 14, jungle);
        land.Grow(Plants.Charred, 22, land.Around(cone, 80) - land.Around(cone, 30));
        land.Grow(Plants.Boulder, 16, land.Everywhere);
        land.Grow(Plants.Fern, 1100, land.Everywhere - ashes - pools);
        land.Grow(Plants.Bush, 90, jungle);
        land.Grow(Plants.Pebbles, 90, land.Everywhere);
        land.Grow(Plants.Grass, 8000, land.Everywhere - ashes - beach - pools);
        land.Grow(Plants.TallGrass, 2600, land.Patches(14, .4f) - ashes - beach * .7f - pools);
    }

    /// <summary>The lake in the crater, and streams that have found their ways down.</summary>
    static Landmark Fire_Below(LandMaker land) => new Landmark("Lava", 132, lava, Palette.Colour(0xffa030))
        .Airy(air => air.Shining(1, fire =>
    {
        var floor = land.Height(cone);
        fire.Limb([(cone.X, floor - 2, cone.Y, Crater + 5), (cone.X, floor + 2.5f, cone.Y, Crater + 6), (cone.X, floor + 2.6f, cone.Y, 3)],
            .03f, 14);
        var dice = new Dice(7);
        Span<(float, float, float, float)> stream = stackalloc (float, float, float, float)[18];
        foreach (var yaw in (ReadOnlySpan<float>)[168, 198, 140, 236, 60, -50])
        {
            var turn = yaw;
            for (var i = 0; i < stream.Length; i++)
            {
                var at = cone + Angles.Out(turn += dice.Real(-6, 6), Crater + 6 + i * 3);
                stream[i] = (at.X, land.Height(at), at.Y, 1.9f - i * .09f);
            }
            fire.Limb(stream, .1f, 5);
        }
    }));

    /// <summary>Cinders have piled up about the mouth: whoever climbs the cone looks in, and does not fall in.</summary>
    static Landmark Cinders(LandMaker land)
    {
        var rim = new Landmark("Crater rim", 134, Palette.Colour(0x3d3436), Palette.Colour(0x54474a));
        var dice = new Dice(11);
        for (var yaw = 0f; yaw < 360; yaw += 9)
        {
            var (foot, tip) = (cone + Angles.Out(yaw, Crater + 7), cone + Angles.Out(yaw + dice.Real(-6, 6), Crater + dice.Real(6, 9)));
            var (height, width) = (land.Height(foot), dice.Real(2.2f, 3.3f));
            rim.Limb([(foot.X, height - 2, foot.Y, width), (foot.X, height + .8f, foot.Y, width * .9f),
                (tip.X, height + dice.Real(1.6f, 3.8f), tip.Y, dice.Real(.8f, 1.7f))], .3f, 6);
        }
        return rim;
    }

    static Landmark Tar() => new Landmark("Tar", 133, pitch, pitch).Airy(air => air
        .Limb([(0, -1, 0, 9), (0, .1f, 0, 8.6f), (0, .14f, 0, 2)], .12f, 15).Limb([(3, -.2f, 2, .9f), (3, .4f, 2, .5f)], .1f, 8)
        .Limb([(-4, -.2f, -1, .7f), (-4, .35f, -1, .4f)], .1f, 8));
}
