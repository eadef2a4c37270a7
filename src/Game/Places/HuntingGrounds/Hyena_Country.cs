using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A stony steppe to which old elephants go.</summary>
public sealed class Hyena_Country : Shared_Map
{
    static readonly Vector2 graveyard = new(20, 2), arrival = new(108, 18);

    public override Territory Territory { get; } = new("Pawstead Hyena", new("하이에나", "Hyena Country"), new(
        new("하이에나", "Hyena Habitat"),
        new("무리 생활을 하는 하이에나는 가장 조심해야 하는 적들 중 하나입니다. 집단 전투에 최적화된 그들의 공격을 조심하세요.",
            "Hyenas that live in groups are one of the enemies you should be the most cautious of. Be careful of their attacks "
            + "as they are the fiercest in group battles.")))
    {
        Sent_Name = "Hyena", Index = 15, Most_Players = 10,
    };

    public override Palette Colours { get; } = new()
    {
        Underfoot = Soil.Sand, Grass = Palette.Colour(0xa58a62), Meadow = Palette.Colour(0xb59a6a), Dry = Palette.Colour(0x93755c),
        Rock = Palette.Colour(0x755a62), DarkRock = Palette.Colour(0x54414e), Sand = Palette.Colour(0xb8a184),
        Path = Palette.Colour(0xc4ab84), SnowLine = 1000, RockFrom = 27, Shallows = Palette.Colour(0x8d8a86),
        Water = Palette.Colour(0x3f4658), AirTint = new(1.08f, .9f, 1.06f),
    };

    protected override (int Width, int Depth) Size => (360, 360);
    protected override uint Seed => 73;
    protected override float Sight => 330;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_dry_day, Sounds.music_dry_night);
    protected override (Air Day, Air Night) Air => Airs.Plain;

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.gazelle, 7, Herd: true, "Gazelle"),
        new(Animals_Group.zebra, 5, Herd: true, "Zebra"),
        new(Animals_Group.boar, 2, Herd: false, "Boar"),
    ];

    // The dust never settles here: it is always a little evening.
    protected override SkyLook Mood(SkyLook look) => look with
    {
        Light = look.Light * new Vector3(1.08f, .8f, .7f),
        Horizon = look.Horizon * new Vector3(.78f, .42f, .5f),
        Zenith = look.Zenith * new Vector3(1.5f, .62f, .85f),
        Above = look.Above * new Vector3(1.05f, .92f, 1.05f),
    };

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 2.4f, length: 60);
        land.Valley(new((84, 12), (graveyard.X, graveyard.Y), (-50, -10)), floor: 44, height: 17, over: 56);
        land.Terraces(from: 3, step: 5);
        land.Peak(new(-330, -40), radius: 150, height: 70);
        land.Plateau(new(-260, 170), radius: 46, height: 62, edge: 18);
        land.Plateau(new(-290, -210), radius: 60, height: 48, edge: 18);
        land.Plateau(new(120, 330), radius: 70, height: 60, edge: 22);
        land.Hill(arrival + new Vector2(7, 0), radius: 46, height: 14);
        land.Level(arrival, radius: 7);
        land.Level(graveyard, radius: 26);
        land.Lake(new(44, -44), radius: 11, level: land.Height(new(44, -44)) - .6f);
        land.Lake(new(-44, 34), radius: 12, level: land.Height(new(-44, 34)) - .6f);
    }

    protected override void Mark(LandMaker land)
    {
        Course way = new((158, 34), (arrival.X + 6, arrival.Y + 2), (88, 12), (64, 6), (44, 3), (graveyard.X, graveyard.Y));
        land.Path(way, width: 3.4f);
        land.Path(new((graveyard.X, graveyard.Y), (-2, -30), (-50, -34), (-92, -50), (-128, -66), (-158, -70)));

        land.Arrival(arrival, yaw: -98);
        land.Gate("Pawstead Lion", new(-140, -68), yaw: -90);
        land.Gate("Pawstead Grassland Wild", new(140, 29), yaw: 90);
        land.Place("Hyena_Rest_Point", graveyard + new Vector2(-6, 9), tag: "Den");
        land.Lives("Hyena_Boss", graveyard + new Vector2(-6, 3), yaw: 95);
        foreach (var (x, z, yaw) in (ReadOnlySpan<(float, float, float)>)
            [(-12, -8, 60), (-16, 6, 120), (2, 14, 100), (4, -13, 80), (-22, -3, 10)])
            land.Lives("Hyena", graveyard + new Vector2(x, z), yaw);
        land.Lives("Rhinoceros", new(40, 100), yaw: 200);
        land.Drinking_Place("Southern pan", new(44, -30));
        land.Drinking_Place("Northern pan", new(-32, 26));

        land.Place("Embers", new(70, 8), tag: nameof(Flying_Ember));
        land.Place("Embers", new(0, 12), tag: nameof(Flying_Ember));
        land.Fireflies(Plants.Thorn, new(84, 24), new(24, 18), new(-60, -30));
        land.Place("Terraces", new(90, -30), tag: "Wind");
        land.Place("Graveyard", graveyard, tag: "Wind");

        // Whoever came to die walked in between the tusks of those before him.
        for (var i = 0; i < 4; i++)
            land.Put(Elephants.Tusks(81 + (uint)i), new(90 - i * 14, 12.5f - i * 2.7f), yaw: 78 + i * 3, scale: 1.5f - i * .1f);
        land.Put(Elephants.Skull(), graveyard + new Vector2(-15, -2), yaw: 80, scale: 3.6f);
        foreach (var (x, z, yaw, size) in (ReadOnlySpan<(float, float, float, float)>)
            [(6, 24, 60, 1.25f), (-4, -24, 130, 1.35f), (-30, 20, 20, 1.1f), (-34, -20, 230, 1.2f), (26, 22, 290, .9f)])
            land.Put(Elephants.Ribs((uint)(90 + x)), graveyard + new Vector2(x, z), yaw, size);
        foreach (var (x, z, yaw) in (ReadOnlySpan<(float, float, float)>)[(14, -17, 150), (12, 17, 40), (-2, 33, 200)])
            land.Put(Elephants.Skull(), graveyard + new Vector2(x, z), yaw, scale: .8f);
    }

    protected override void Plant(LandMaker land)
    {
        var bones = land.Around(graveyard, 40);
        var view = land.Along(new((arrival.X, arrival.Y), (graveyard.X, graveyard.Y)), 18) | bones;
        land.Paint(bones * .6f, Palette.Colour(0xc2ad8c));
        land.Grow(Plants.Charred, 9, land.Everywhere - view);
        land.Grow(Plants.Boulder, 60, land.Patches(20, .4f) - view);
        land.Grow(Plants.Boulder with { Smallest = 1.6f, Largest = 3 }, 6, land.Everywhere - view);
        land.Grow(Plants.Thorn, 50, land.Patches(18, .4f) - view);
        land.Grow(Plants.Pebbles, 420, land.Everywhere);
        land.Grow(Plants.DryGrass, 2600, land.Patches(12, .4f) - bones);
    }
}
