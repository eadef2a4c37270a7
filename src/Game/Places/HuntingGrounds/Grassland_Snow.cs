using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A white plain that runs down to a grey sea.</summary>
public sealed class Grassland_Snow : Shared_Map
{
    // The sea lies in the west.
    static readonly Vector2 arrival = new(74, -6), hole = new(16, -44), wreck = new(-46, 8);

    public override Territory Territory { get; } = new("Pawstead Grassland Snow", new("스노우 초원", "Snow Grassland"), Texts.Grassland)
    {
        Index = 9, Most_Players = 20, Home_Of = Wolf_Type.Snow_Wolf,
    };

    public override Palette Colours { get; } = Country.Snow.Colours with
    {
        Grass = Palette.Colour(0xe0e7ef),
        Meadow = Palette.Colour(0xe9eef4),
        Dry = Palette.Colour(0xcdd9e6),
        Sand = Palette.Colour(0xb9c2cb),
        Water = Palette.Colour(0x1f4658),
        Shallows = Palette.Colour(0x5f98a6),
        AirTint = new(1, .98f, 1.05f),
    };

    protected override (int Width, int Depth) Size => (500, 500);
    protected override uint Seed => 21;
    protected override float Sight => 480;
    protected override Weather Weather => Weather.Snow;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_snow_day, Sounds.music_snow_night);
    protected override (Air Day, Air Night) Air => Airs.Snow;
    protected override string First_Prey => "Rabbit_White";

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.AdeliePenguin, 9, Herd: true, "AdeliePenguin"),
        new(Animals_Group.deer, 9, Herd: true, "Reindeer"),
        new(Animals_Group.rabbit, 5, Herd: false, "Rabbit_White"),
        new(Animals_Group.fox, 2, Herd: false, "ArcticFox"),
    ];

    public override void Build(World world)
    {
        base.Build(world);
        var light = world.Make("Light");
        light.Position = world.Land.OnSurface(world.Land.Place("Water hole").At) + new Vector3(0, 3.4f, 0);
        (light.Add<Firelight>().Colour, light.Need<Firelight>().Reach) = (new(.4f, 1.3f, 2.2f), 25);
    }

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 2.2f, length: 80);
        land.Mountains(height: 46, from: .86f);
        land.Peak(new(330, 180), radius: 210, height: 160);
        land.Peak(new(360, -160), radius: 230, height: 190);
        land.Slope(new((-190, 420), (-130, 240), (-96, 130), (-46, 70), (-52, 10), (-40, -60), (-80, -140), (-120, -250), (-150, -420)),
            beach: 1.2f,
            fall: .09f, deepest: 9);
        land.Hill(arrival, radius: 52, height: 17);
        land.Hill(new(60, 120), radius: 70, height: 12);
        land.Hill(new(110, -130), radius: 70, height: 14);
        land.Level(arrival, radius: 8);
        land.Level(hole, radius: 22);
        land.Lake(hole, radius: 13, level: land.Height(hole) - .25f);
        land.Freeze(land.Around(hole, 17) - land.Around(hole, 6.5f));
        land.Blacken(land.Around(hole, 17)); // It kills at once.
        land.Flood(-.2f, breakers: true);
    }

    protected override void Mark(LandMaker land)
    {
        land.Path(new((230, -20), (150, -14), (arrival.X, arrival.Y), (44, 0), (8, 12), (-16, 40), (-40, 120), (-60, 204)));
        land.Path(new((arrival.X + 14, arrival.Y - 2), (110, -50), (124, -130), (100, -222)));
        land.Path(new((110, -12), (130, 60), (110, 130), (130, 222)));

        land.Arrival(arrival, yaw: -84);
        land.Gate("Pawstead Habitat Snow Wolf", new(194, -18), yaw: 90);
        land.Gate("Pawstead Gatekeeper Snow", new(124, 196));
        land.Gate("Pawstead PolarBear", new(-57, 194));
        land.Gate("Pawstead MonsterHall", new(106, -196), yaw: 180);

        Vector2[] beach = [new(-54, 40), new(-50, 56), new(-60, 80), new(-44, -62), new(-54, -88)];
        land.Points_Below(Walrus.Homes, beach);
        foreach (var at in beach)
            land.Lives("Walrus", at, yaw: -90);
        land.Place("Sea", new(-88, 44), tag: "Sea");
        land.Place("Water hole", hole, tag: "Water_Hole");
        land.Place("Middle of the water hole", hole, tag: "Water_Hole_Point");
        var ring = new (float, float, float)[6];
        for (var i = 0; i < ring.Length; i++)
        {
            var at = hole + Angles.Out(i * 60, 9);
            ring[i] = (at.X, -1.4f, at.Y);
        }
        land.Course("Swimming_Target", ring);
        foreach (var yaw in (ReadOnlySpan<float>)[20, 140, 260])
            land.Place("Way out of the water", hole + Angles.Out(yaw, 10.5f), yaw, "OffMeshLink");
        land.Drinking_Place("Beach", new(-58, 30));

        land.Place("Embers", new(50, 4), tag: nameof(Flying_Ember));
        land.Place("Embers", hole + new Vector2(20, 4), tag: nameof(Flying_Ember));
        land.Fireflies(Plants.SnowyBush, new(90, 20), new(40, 40), new(90, -60));
        land.Place("Northern plain", new(60, 110), tag: "Wind");
        land.Place("Southern plain", new(70, -100), tag: "Wind");
        land.Place("Wreck", wreck + new Vector2(12, 0));

        for (var i = 0; i < 14; i++)
            land.Put(Ice.Post(), hole + Angles.Out(i * 360f / 14, 16.5f), yaw: i * 77, scale: .75f + i * 5 % 4 * .18f);
        foreach (var (x, z, yaw, size) in (ReadOnlySpan<(float, float, float, float)>)
            [(-140, 20, 20, 1.1f), (-190, -60, 120, 1.7f), (-260, 70, 210, 2), (-150, 130, 60, 1.3f), (-340, -30, 130, 2.4f),
                (-170, -170, 10, 1.2f)])
            land.Put(Ice.Berg(), new(x, z), yaw, size, height: -1);
        var (floe, dice) = (Ice.Floe(), new Dice(4));
        for (var i = 0; i < 70; i++)
        {
            var at = new Vector2(dice.Real(-245, -60), dice.Real(-240, 240));
            if (land.Height(at) < -1.6f)
                land.Put(floe, at, dice.Real(0, 360), dice.Real(.4f, 1.7f), height: -.2f);
        }
        land.Put(Stranded.Wreck(), wreck, yaw: 150, scale: 1.25f);
        land.Put(Stranded.Whale(), new(-40, -34), yaw: 60);
    }

    protected override void Plant(LandMaker land)
    {
        var view = land.Along(new((arrival.X, arrival.Y), (wreck.X, wreck.Y)), 34);
        land.Grow(Plants.SnowPine, 220, land.Edge(44) - land.Along(new((-190, 420), (-96, 130), (-40, -60), (-150, -420)), 60));
        land.Grow(Plants.SnowPine, 60, land.Patches(30, .16f) & land.Around(new(140, 0), 120) - view);
        land.Grow(Plants.SnowyBoulder, 7, land.Everywhere - view);
        land.Grow(Plants.Pebbles, 60, land.Everywhere);
        land.Grow(Plants.DryGrass, 700, land.Patches(14, .3f));
    }
}
