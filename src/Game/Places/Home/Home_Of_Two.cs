using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The hollow in which a couple raises its cubs: a mossy den, a pond, and a tree in blossom.</summary>
public sealed class Home_Of_Two : Shared_Map
{
    const float PondLevel = -.3f;

    static readonly Vector2 den = new(-9, 18), exit = new(-7.5f, 5), pond = new(17, -2), tree = new(9.5f, 17), arrival = new(-4, -18);

    public override Territory Territory { get; } = new(Travel.Home, new("보금자리", "Home"), new(
        new("보금자리", "Home"),
        new("사랑이 넘치는 장소입니다. 사랑하는 짝과 사랑을 나눌 수 있고 사랑스러운 아기 늑대들을 만날 수 있습니다.\n(밤에만 피는 신비스러운 꽃을 먹으면 아기 늑대로 변신할 수 있습니다.)",
            "This is a place full of love. You can make love with your partner and meet lovely baby wolves.\n(If you eat "
            + "mysterious flowers that only bloom at night, you can transform into a baby wolf.)")))
    {
        Most_Players = 2, Kind = Territory_Kind.Home, All_Are_Family = true,
    };

    public override Palette Colours { get; } = new()
    {
        Grass = Palette.Colour(0x5f9440), Meadow = Palette.Colour(0x74a548), Dry = Palette.Colour(0x86a04c),
        Rock = Palette.Colour(0x8f8d80), DarkRock = Palette.Colour(0x6e7264), Sand = Palette.Colour(0x9aa263),
        Path = Palette.Colour(0xa79a66), Water = Palette.Colour(0x2f7488), Shallows = Palette.Colour(0x79bdb0),
        Wood = Palette.Colour(0x3d6b45), SnowLine = 1000, AirTint = new(1.05f, .98f, 1),
    };

    protected override (int Width, int Depth) Size => (160, 160);
    protected override uint Seed => 72;
    protected override float Sight => 210;
    protected override Weather Weather => Weather.Fair;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_home, Sounds.music_home);

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.rabbit, 5, Herd: false, "Rabbit"),
        new(Animals_Group.Sheep, 3, Herd: false, "Sheep"),
    ];

    public override void Build(World world)
    {
        base.Build(world);
        world.Make(nameof(FireworksManager)).Add<FireworksManager>();
        Let_Drift("Petals", new(tree.X, 0, tree.Y), height: 5, ParticleKinds.Petals);
        // By them the cubs are not afraid of the dark.
        Let_Drift("Night light", world.Land.Place("Home").At, height: 1.2f, ParticleKinds.Fireflies).Add<Flying_Ember>();

        SceneObject Let_Drift(string name, Vector3 at, float height, ParticleKind kind)
        {
            var source = world.Make(name);
            source.Position = world.Land.Grounded(at) + new Vector3(0, height, 0);
            var particles = source.Add<Particles>();
            (particles.Kind, particles.Looping) = (kind, true);
            return source;
        }
    }

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: .5f, length: 17, layers: 2);
        land.Mountains(height: 20, from: .52f);
        land.Hill(arrival, radius: 20, height: 3);
        land.Hill(den + new Vector2(-1, 19), radius: 15, height: 6);
        land.Level(den + new Vector2(0, 1), radius: 9);
        land.Lake(pond, radius: 11, PondLevel);
    }

    protected override void Mark(LandMaker land)
    {
        land.Path(new((arrival.X, arrival.Y), (0, -11), (-5, -2), (exit.X, exit.Y), (den.X, den.Y)), width: 1.6f);
        land.Path(new((-3, -5), (3, -3), (8, -2)), width: 1.2f);
        land.Arrival(arrival, yaw: 6);
        // Under its roof.
        land.Place("Home", den + new Vector2(0, 3), yaw: 187);
        land.Place("Home_Exit", exit, yaw: 187);
        land.Place("Position_Thirst", Shelf(land));
        land.Drinking_Place("Pond shore", new(14, -14));
        foreach (var at in (ReadOnlySpan<Vector2>)[new(-16, 2), new(3, 12), new(24, 14)])
            land.Place("Special flower", at, tag: nameof(Special_Flower));

        land.Place("Leaves", new(-24, -6), tag: nameof(FallingLeaves));
        land.Place("Leaves", new(20, 22), tag: nameof(FallingLeaves));
        land.Fireflies(Plants.Bush, new(-24, -14), new(5, 8), new(29, -10));
        land.Place("Wood", new(-24, 12), tag: "Birds");
        land.Place("Pond", pond + new Vector2(0, 15), tag: "Crickets");

        land.Put(Den(), den + new Vector2(0, .5f), yaw: 187);
        land.Put(Plants.Blossom, tree, scale: 1.5f, yaw: 30);
        land.Put(Plants.Blossom, new(-16, -9), scale: 1.15f, yaw: 130);
        land.Put(Plants.Blossom, new(31, 10), scale: 1.05f, yaw: 250);
        land.Put(Plants.MossyBoulder, new(1, 19), scale: 1.3f, yaw: 20);
        land.Put(Plants.MossyBoulder, new(5, 5.5f), scale: .8f, yaw: 80);
    }

    protected override void Plant(LandMaker land)
    {
        var hollow = land.Around(default, 34);
        var play = land.Around(exit + new Vector2(2, -3), 9) | land.Around(den, 8);
        var inside = land.Around(den + new Vector2(.5f, 5), 6.5f);
        land.Paint(inside, Palette.Colour(0x453c30));
        land.Grow(Plants.LeafTree, 150, land.Everywhere - hollow);
        land.Grow(Plants.Pine, 210, land.Everywhere - land.Around(default, 42));
        // Behind the arrival the camera of a great wolf stands.
        land.Grow(Plants.Birch, 70, land.Everywhere - land.Around(new(0, -4), 33));
        land.Grow(Plants.Bush, 120, land.Everywhere - land.Around(default, 24));
        land.Grow(Plants.MossyBoulder, 35, land.Everywhere - land.Around(default, 22));
        land.Grow(Plants.Fern, 800, (land.Around(den, 15) | land.Patches(9, .3f)) - play - inside);
        land.Grow(Plants.Petals, 4200, land.Around(tree, 9) | land.Around(new(-16, -9), 7));
        land.Grow(Plants.Lilies, 500, land.Around(pond + new Vector2(4, 3), 7));
        land.Grow(Plants.Reeds, 8000, land.Around(pond + new Vector2(9, 5), 9));
        foreach (var colour in (ReadOnlySpan<int>)[0xffffff, 0xf3a6c4, 0xf6d35a])
            land.Grow(Plants.Flowers(colour), 1300, (hollow & land.Patches(7, .45f)) - play * .8f);
        land.Grow(Plants.Grass, 15000, land.Everywhere - play * .5f - inside);
        land.Grow(Plants.TallGrass, 1300, land.Everywhere - land.Around(new(-3, -5), 14) - inside);
    }

    /// <summary>Where a cub stands to drink, on the side of the den.</summary>
    static Vector2 Shelf(LandMaker land)
    {
        var (at, way) = (exit, Vector2.Normalize(pond - exit));
        while (land.Height(at) > PondLevel - .1f)
            at += way * .25f;
        return at + way * .5f;
    }

    /// <summary>Low and broad, with moss that hangs over the door.</summary>
    static Landmark Den()
    {
        Vector3 rock = Palette.Colour(0x85857a), moss = Palette.Colour(0x7fa548);
        var home = new Landmark("Mossy den", 73, rock, moss)
            .Arch(9, 4.9f, 0, 1.9f, 1.4f).Arch(10.4f, 5, -2.5f, 2, 1.6f).Arch(10.4f, 4.7f, -5.1f, 2.1f, 1.8f)
            .Arch(8, 3.4f, -7.6f, 2.2f, 2.1f)
            .Rock(new(0, 1, -9.8f), 3, 4.8f).Rock(new(-7.6f, .7f, -4.2f), 2.2f, 3.6f).Rock(new(7.4f, .5f, -5.4f), 2, 3)
            .Rock(new(-6.2f, .7f, .4f), 2.1f, 3).Rock(new(6.3f, .6f, .2f), 1.9f, 2.7f).Rock(new(-8.2f, .1f, 1.2f), 1.1f, 1.4f)
            .Rock(new(8, 0, 1.5f), .9f, 1.3f);
        return home.Airy(air =>
        {
            for (var i = 0; i < 44; i++)
            {
                var x = i * .15f - 3.2f;
                var y = 5 - x * x * .13f;
                air.Skin(new(x - .11f, y, 1.7f), new(x + .11f, y, 1.7f), new(x + .03f, y - .4f - i * 7 % 11 * .1f, 1.8f),
                    moss * (.7f + i % 4 * .1f));
            }
        });
    }
}
