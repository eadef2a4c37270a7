using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Pack ice where only bears are at home.</summary>
public sealed class Polar_Bear_Country : Shared_Map
{
    static readonly Vector2 arrival = new(96, 12), den = new(4, 2), farDen = new(-70, 84);

    public override Territory Territory { get; } = new("Pawstead PolarBear", new("북극곰", "Polar Bear Country"), new(
        new("북극곰", "Polar Bear Habitat"),
        new("먹이 찾는 엄마를 따라다니는 겁 많은 새끼 북극곰과, 눈에 보이는 모든 동물을 공격하는 포악한 북극곰이 살고 있습니다.",
            "Timid polar bear cubs that follow their food-hunting moms all the time and ferocious polar bears that "
            + "attack all animals they see live in this habitat.")))
    {
        Sent_Name = "Polar Bear", Index = 12, Most_Players = 10,
    };

    public override Palette Colours { get; } = Country.Snow.Colours with
    {
        Grass = Palette.Colour(0xa3c0d8),
        Meadow = Palette.Colour(0xc2d6e6),
        Dry = Palette.Colour(0x84b2cf),
        Rock = Palette.Colour(0x6fa9c9),
        DarkRock = Palette.Colour(0x4b86ac),
        Sand = Palette.Colour(0x8fc0d4),
        Wood = null,
        Water = Palette.Colour(0x0b2f44),
        Shallows = Palette.Colour(0x2f86a0),
        AirTint = new(.86f, 1, 1.12f),
    };

    protected override (int Width, int Depth) Size => (360, 360);
    protected override uint Seed => 75;
    protected override float Sight => 330;
    protected override Weather Weather => Weather.Snow;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_snow_day, Sounds.music_snow_night);
    protected override (Air Day, Air Night) Air => Airs.Snow;

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.deer, 6, Herd: true, "Reindeer"),
        new(Animals_Group.rabbit, 4, Herd: false, "Rabbit_White"),
    ];

    // The sun hardly dares to come here.
    protected override SkyLook Mood(SkyLook look) => look with
    {
        Light = look.Light * new Vector3(.72f, .8f, .86f),
        Above = look.Above * new Vector3(.8f, .95f, 1.1f),
        Horizon = look.Horizon * new Vector3(.34f, .62f, .72f),
        Zenith = look.Zenith * new Vector3(.4f, .8f, .9f),
    };

    public override void Build(World world)
    {
        base.Build(world);
        world.Make("Northern lights").Add<Northern_Lights>();
    }

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: .5f, length: 40);
        land.Hill(default, radius: 900, height: 1.6f);
        land.Hill(arrival + new Vector2(8, 0), radius: 44, height: 17);
        land.Level(arrival, radius: 7);
        land.Ridge(new((-40, 110), (-34, 50), (-30, 0), (-44, -60), (-36, -120)), width: 22, height: 6);
        land.Ridge(new((-150, 100), (-90, 96), (-40, 100)), width: 18, height: 6);
        land.Level(den, radius: 14);
        land.Level(farDen, radius: 12);
        // Open water between the fields of ice. One walks round its ends, and whoever falls in climbs out where he is.
        Lead(14, (76, 170), (56, 110), (62, 64), (44, 22));
        Lead(14, (48, -16), (64, -60), (40, -100), (70, -170));
        Lead(9, (40, -70), (14, -48), (-16, -40));
        Lead(11, (-64, -130), (-84, -70), (-72, -10), (-92, 36));
        Lead(9, (40, 60), (16, 44), (-10, 52));
        land.Flood(0);

        void Lead(float width, params (float, float)[] way) => land.Cut(new(way), width, floor: -2.4f, edge: 7, ragged: .15f);
    }

    protected override void Mark(LandMaker land)
    {
        land.Path(new((160, 14), (arrival.X, arrival.Y), (70, 8), (46, 3), (den.X + 12, den.Y)), width: 3);

        land.Arrival(arrival, yaw: -94);
        land.Gate("Pawstead Grassland Snow", new(142, 13), yaw: 90);
        land.Lives("Polar_Bear_Female", den + new Vector2(8, 1), yaw: 90);
        land.Lives("Polar_Bear_Female", farDen + new Vector2(8, -4), yaw: 120);
        land.Lives("Polar_Bear_Male", new(14, -96), yaw: 20);
        land.Drinking_Place("Eastern lead", new(46, 40));
        land.Drinking_Place("Southern lead", new(14, -38));
        land.Place("Embers", new(70, 14), tag: nameof(Flying_Ember));
        land.Place("Embers", new(22, 10), tag: nameof(Flying_Ember));
        land.Fireflies(Plants.SnowyBush, new(100, 26), new(30, -14), new(20, 40));
        land.Place("Eastern ice", new(70, 0), tag: "Wind");
        land.Place("Ridge", new(-4, 26), tag: "Wind");
        land.Place("Snow cave", den);

        // It froze in long ago, and the snow has built a cave at its foot.
        land.Put(Ice.Berg(), den + new Vector2(-34, 2), yaw: 70, scale: 1.7f, height: -1);
        land.Put(Landmarks.Cave(Palette.Colour(0x7fb8d6), Colours.Snow), den, yaw: 88, scale: 1.25f);
        land.Put(Landmarks.Cave(Palette.Colour(0x7fb8d6), Colours.Snow), farDen, yaw: 110);
        Landmark[] ridges = [Ice.Ridge(101), Ice.Ridge(102), Ice.Ridge(103)];
        foreach (var (x, z, yaw, size) in (ReadOnlySpan<(float, float, float, float)>)
            [(-32, 34, 85, 1.5f), (-31, -28, 95, 1.7f), (-42, -58, 72, 1.4f), (-36, 66, 98, 1.3f), (-38, -96, 100, 1.5f),
                (30, 54, 20, .9f), (34, -40, 160, 1),
                (92, 70, 40, 1.1f), (98, -70, 140, 1.2f), (-110, 100, 0, 1.5f), (-120, -40, 60, 1.6f), (20, 120, 10, 1.2f)])
            land.Put(ridges[(int)size * 7 % 3], new(x, z), yaw, size);
        foreach (var (x, z, yaw, size) in (ReadOnlySpan<(float, float, float, float)>)
            [(-260, 40, 20, 2.6f), (-230, -130, 120, 2), (-300, 170, 210, 3), (60, 260, 60, 2.4f)])
            land.Put(Ice.Berg(), new(x, z), yaw, size, height: 0);
    }

    protected override void Plant(LandMaker land)
    {
        land.Grow(Plants.SnowyBoulder, 5, land.Everywhere);
        land.Grow(Plants.DryGrass, 300, land.Around(arrival, 26));
        land.Grow(Plants.Pebbles with { Colour = PlantColour.Rock }, 160, land.Everywhere);
    }
}
