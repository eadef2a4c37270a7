using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Tall grass around the rock of a pride.</summary>
public sealed class Lion_Country : Shared_Map
{
    /// <summary>Metres from the grass to where the pride lies.</summary>
    const float Top = 13;

    static readonly Vector2 rock = new(-10, -6), arrival = new(80, 20);

    public override Territory Territory { get; } = new("Pawstead Lion", new("사자", "Lion Country"), new(
        new("사자", "Lion Habitat"),
        new("소수의 수컷 사자가 여러 암컷들을 거느리며 무리 지어 살고 있는 이곳은 가장 험난한 사냥 지역 중 하나입니다.",
            "This is one of the most dangerous and roughest hunting areas where a few male lions live with female lions.")))
    {
        Sent_Name = "Lion", Index = 16, Most_Players = 10,
    };

    public override Palette Colours { get; } = new()
    {
        Underfoot = Soil.Sand, Grass = Palette.Colour(0xc0923f), Meadow = Palette.Colour(0xcda24c), Dry = Palette.Colour(0xb3823a),
        Rock = Palette.Colour(0xa2552f), DarkRock = Palette.Colour(0x87432a), Sand = Palette.Colour(0xd8b27a),
        Path = Palette.Colour(0xd3a566), SnowLine = 1000, RockFrom = 34, Shallows = Palette.Colour(0x9fa870),
        Water = Palette.Colour(0x47706a), AirTint = new(1.12f, .98f, .78f),
    };

    protected override uint Seed => 64;
    protected override float Sight => 420;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_dry_day, Sounds.music_dry_night);
    protected override (Air Day, Air Night) Air => Airs.Plain;

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.buffalo, 4, Herd: true, "Buffalo"),
        new(Animals_Group.zebra, 6, Herd: true, "Zebra"),
        new(Animals_Group.giraffe, 3, Herd: true, "Giraffe"),
    ];

    protected override SkyLook Mood(SkyLook look) => look with
    {
        Light = look.Light * new Vector3(1.12f, .96f, .74f),
        Horizon = look.Horizon * new Vector3(1.1f, .72f, .4f),
        Zenith = look.Zenith * new Vector3(1.9f, .9f, .55f),
    };

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 2.2f, length: 80);
        land.Hill(new(-360, 60), radius: 190, height: 30);
        land.Hill(new(-330, -190), radius: 170, height: 42);
        land.Plateau(new(-40, 420), radius: 110, height: 46, edge: 40);
        land.Plateau(new(330, -300), radius: 90, height: 58, edge: 36);
        land.Mountains(height: 14, from: .9f);
        land.Level(rock, radius: 34);
        land.Hill(arrival + new Vector2(5, 2), radius: 42, height: 10);
        land.Level(arrival, radius: 7);
        land.Plateau(rock, radius: 15, height: Top, edge: 3);
        land.Ramp(rock + new Vector2(-48, 9), rock + new Vector2(-10, 1), width: 9);
        land.Lake(new(34, -62), radius: 13, level: land.Height(new(34, -62)) - .6f);
        land.Lake(new(-58, 74), radius: 16, level: land.Height(new(-58, 74)) - .6f);
    }

    protected override void Mark(LandMaker land)
    {
        land.Path(new((178, 52), (130, 44), (arrival.X, arrival.Y), (52, 8), (28, -18), (-6, -36), (-44, -20), (rock.X - 47, rock.Y + 9)),
            width: 3);
        land.Path(new((-44, -20), (-96, -34), (-140, -70), (-178, -84)));

        land.Arrival(arrival, yaw: -106);
        land.Gate("Pawstead Grassland Wild", new(158, 49), yaw: 90);
        land.Gate("Pawstead Hyena", new(-158, -78), yaw: -90);

        land.Lives("Lion", rock + new Vector2(7, 3), yaw: 75);
        land.Lives("Lion_Baby", rock + new Vector2(3, -4), yaw: 40);
        land.Lives("Lion_Baby", rock + new Vector2(1, -2), yaw: 160);
        foreach (var (x, z, yaw) in (ReadOnlySpan<(float, float, float)>)
            [(3, 7, 20), (-3, 4, 300), (6, -5, 130), (-2, -7, 190), (-5, -2, 250)])
            land.Lives("Lioness", rock + new Vector2(x, z), yaw);
        // Up and down the rock, where it is steep.
        foreach (var yaw in (ReadOnlySpan<float>)[40, 100])
        {
            var (on, below) = (rock + Angles.Out(yaw, 11), rock + Angles.Out(yaw, 27));
            land.Jump(on, below);
            land.Jump(below, on);
        }
        // Far enough from the rock for a herd to dare it.
        for (var i = 0; i < 16; i++)
            land.Random_Points(rock + Angles.Out(i * 22.5f + 8, i % 2 == 0 ? 118 : 146));

        land.Drinking_Place("Southern pool", new(34, -46));
        land.Drinking_Place("Northern pool", new(-48, 56));
        land.Place("Embers", new(62, 2), tag: nameof(Flying_Ember));
        land.Place("Embers", new(-20, 60), tag: nameof(Flying_Ember));
        land.Fireflies(Plants.Thorn, new(70, 34), new(20, -34), new(-70, -10));
        land.Place("Tall grass", new(50, 40), tag: "Crickets");
        land.Place("Plain", new(-90, 40), tag: "Crickets");
        land.Place("Pride rock", rock);
        land.Put(Pride_Rock(), rock, yaw: -80, height: land.Height(rock) - Top);
    }

    protected override void Plant(LandMaker land)
    {
        var foot = land.Around(rock, 25);
        var view = land.Along(new((arrival.X, arrival.Y), (rock.X, rock.Y)), 12);
        // Whoever grazes keeps the outer plain short.
        var tall = land.Around(rock, 112) - land.Patches(26, .22f) - foot * .85f;
        land.Paint(tall * .75f, Palette.Colour(0x9c6c30));
        land.Paint(foot * .7f, Palette.Colour(0xc07a48));
        land.Put(Plants.Acacia, new(38, 46), scale: 2.3f, yaw: 30);
        land.Put(Plants.Acacia, new(-44, -62), scale: 2.5f, yaw: 100);
        land.Put(Plants.Acacia, new(62, -30), scale: 1.9f, yaw: 70);
        land.Grow(Plants.Acacia, 3, land.Everywhere - view - land.Around(rock, 34));
        land.Grow(Plants.Boulder, 6, land.Everywhere - view);
        land.Grow(Plants.Thorn, 12, land.Everywhere - view);
        land.Grow(Plants.Thorn, 120, foot - land.Around(rock, 17));
        land.Grow(Plants.Reeds, 5000, land.Everywhere);
        land.Grow(Plants.Pebbles, 40, land.Everywhere);
        land.Grow(Plants.Savanna, 4200, tall);
        land.Grow(Plants.TallGrass, 1600, land.Everywhere - tall);
    }

    /// <summary>Layers of red stone, and the tongue from which one sees everything.</summary>
    static Landmark Pride_Rock()
    {
        var (stone, dust) = (Palette.Colour(0xb06238), Palette.Colour(0xdca068));
        return new Landmark("Pride rock", 71, stone, dust).Airy(air => air
                .Slab(new(0, 2.6f, 0), 21, 6, yaw: 10, sides: 17, ragged: .09f)
                .Slab(new(.5f, 5.2f, 0), 19.4f, 2.7f, stretch: .96f, yaw: 40, sides: 15, ragged: .09f)
                .Slab(new(0, 7.9f, .5f), 18.3f, 2.8f, stretch: .97f, yaw: 140, sides: 16, ragged: .07f)
                .Slab(new(1, 10.2f, 0), 17.4f, 2.4f, yaw: 20, sides: 14, ragged: .08f, lean: -.05f)
                .Slab(new(0, Top - .12f, 0), 17.8f, 2.7f, stretch: .96f, yaw: 70, sides: 15, ragged: .07f, lean: -.1f))
            .Slab(new(-19, Top + .2f, -1), 10, 2.2f, stretch: .5f, yaw: 8, sides: 10, ragged: .1f, lean: -.22f)
            .Slab(new(-25, 1, -8), 3.4f, 3.4f, sides: 8).Slab(new(-18, 3.2f, -15), 5, 5.4f, stretch: 1.2f, yaw: 60, sides: 8)
            .Slab(new(9, 3.6f, -21), 5, 6, yaw: 10, sides: 9).Slab(new(-8, 2.6f, 22), 4.2f, 5, yaw: 40, sides: 8);
    }
}
