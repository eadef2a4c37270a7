using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Black water between islands, and eyes in it.</summary>
public sealed class Swamp : Shared_Map
{
    static readonly Vector2 arrival = new(96, -6), tree = new(18, -16);

    public override Territory Territory { get; } = new("Pawstead Swamp", new("늪지대", "Swamp"), new(
        new("악어 떼", "Alligator Habitat"),
        new("늪지대의 주인인 난폭한 악어 떼들과, 그들을 피해 먹이를 찾아다니는 수달과 개구리들이 살고 있습니다.",
            "Violent, fierce alligators dominate swamps also inhabited by their prey otters and frogs.")))
    {
        Index = 14, Most_Players = 10,
    };

    public override Palette Colours { get; } = new()
    {
        Grass = Palette.Colour(0x434f35), Meadow = Palette.Colour(0x4f5b3a), Dry = Palette.Colour(0x5c5a3c),
        Rock = Palette.Colour(0x55584e), DarkRock = Palette.Colour(0x3d423b), Sand = Palette.Colour(0x3b3f31),
        Path = Palette.Colour(0x6f6648), Wood = Palette.Colour(0x2f3a33), SnowLine = 1000, TreeLine = 60, RockFrom = 44,
        Water = Palette.Colour(0x0d1513), Shallows = Palette.Colour(0x1d2a22), Foam = Palette.Colour(0x6f8068),
        AirTint = new(.8f, 1.05f, .85f),
    };

    protected override (int Width, int Depth) Size => (360, 360);
    protected override uint Seed => 65;
    protected override float Sight => 135;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_jungle, Sounds.music_jungle);
    protected override (Air Day, Air Night) Air => Airs.Jungle;

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.Otter, 6, Herd: true, "Otter"),
        new(Animals_Group.Frog, 14, Herd: false, "Frog"),
        new(Animals_Group.Turtle, 4, Herd: false, "Turtle"),
        new(Animals_Group.Tapir, 2, Herd: false, "Tapir"),
    ];

    // The crowns let little through, and what comes through is green.
    protected override SkyLook Mood(SkyLook look) => look with
    {
        Light = look.Light * new Vector3(.55f, .68f, .38f),
        Above = look.Above * new Vector3(.55f, .72f, .5f),
        Horizon = look.Horizon * new Vector3(.2f, .31f, .2f),
        Zenith = look.Zenith * new Vector3(.25f, .3f, .14f),
        Clouds = 0,
        Mist = MathF.Max(look.Mist, .26f),
    };

    public override void Build(World world)
    {
        base.Build(world);
        var hollow = world.Make("Light");
        hollow.Position = world.Land.Place("Hollow tree").At + new Vector3(3, 4, 0);
        var light = hollow.Add<Firelight>();
        (light.Colour, light.Reach, light.Halo) = (new(5.5f, 4, 1), 34, 6);
    }

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 1.1f, length: 26);
        land.Rolling(height: .5f, length: 9, layers: 2);
        land.Mountains(height: 18, from: .84f);
        // Islands from the arrival to the old tree, with a channel before each.
        foreach (var (x, z, radius, height) in (ReadOnlySpan<(float, float, float, float)>)
            [(arrival.X, arrival.Y, 19, 1.9f), (58, -12, 15, 1.9f), (tree.X, tree.Y, 25, 2.6f), (-46, 10, 20, 1.8f), (-20, -80, 24, 1.8f),
                (30, 70, 22, 1.8f),
                (-90, -50, 24, 1.8f), (-80, 80, 24, 1.8f), (86, -86, 24, 1.8f), (96, 84, 24, 1.8f)])
            land.Hill(new(x, z), radius, height);
        land.Cut(new((66, 120), (76, 40), (77, -10), (62, -60), (20, -120)), width: 11, floor: -1.7f, edge: 3);
        land.Cut(new((-10, 130), (30, 30), (41, -12), (34, -50), (-40, -130)), width: 9, floor: -1.7f, edge: 3);
        land.Cut(new((-130, 50), (-60, 44), (-18, 20), (-24, -30), (-60, -50)), width: 10, floor: -1.7f, edge: 3);
        land.Flood(.15f);
    }

    protected override void Mark(LandMaker land)
    {
        land.Path(new((160, 6), (130, 2), (arrival.X, arrival.Y)), width: 3);
        land.Arrival(arrival, yaw: -98);
        land.Gate("Pawstead Grassland Mountain", new(140, 4), yaw: 90);
        // One near each ford, but far from those who arrive.
        foreach (var (x, z, yaw) in (ReadOnlySpan<(float, float, float)>)
            [(74, 54, 180), (35, 11, 165), (33, -52, 20), (-20, 8, 190), (-40, -40, 60), (-62, 44, 90)])
            land.Lives("Crocodile_Forest", new(x, z), yaw);
        land.Drinking_Place("Near shore", new(84, -18));
        land.Drinking_Place("Far shore", new(-46, 22));

        land.Place("Leaves", new(60, -6), tag: nameof(FallingLeaves));
        land.Place("Embers", new(22, -6), tag: nameof(Flying_Ember));
        land.Fireflies(Plants.Bush, new(90, 6), new(54, -18), new(30, -26));
        land.Place("Frogs", new(70, 20), tag: "Crickets");
        land.Place("Northern islands", new(30, 70), tag: "Birds");
        land.Place("Hollow tree", tree);

        land.Put(Log(91), new(77, -9.5f), yaw: 82, height: .1f);
        land.Put(Log(92), new(41, -13), yaw: 96, height: .1f);
        land.Put(Old_Tree(), tree, yaw: 190, scale: 1.35f);
    }

    protected override void Plant(LandMaker land)
    {
        Course sight = new((arrival.X, arrival.Y), (58, -12), (tree.X, tree.Y));
        var way = land.Along(sight, 6);
        var view = land.Along(sight, 11) | land.Around(tree, 15);
        land.Grow(Plants.Cypress, 95, land.Everywhere - view);
        land.Grow(Plants.FallenTrunk, 14, land.Everywhere - view);
        land.Grow(Plants.Lilies, 900, land.Patches(11, .4f) | land.Around(new(74, -18), 6) | land.Around(new(74, 0), 6));
        land.Grow(Plants.Reeds, 4000, land.Patches(8, .42f) - way);
        land.Grow(Plants.Fern, 260, land.Everywhere - way);
        land.Grow(Plants.Grass, 6000, land.Everywhere);
        land.Grow(Plants.TallGrass, 3000, land.Everywhere);
    }

    /// <summary>One walks over the water on it.</summary>
    static Landmark Log(uint seed) => new Landmark("Log bridge", seed, Palette.Colour(0x5d5040), Palette.Colour(0x66593c))
        .Limb([(0, -.75f, -13, .8f), (0, .05f, -9.5f, .92f), (.2f, .32f, -4, .88f), (0, .3f, 3, .8f), (-.1f, .05f, 10, .7f),
            (0, -.75f, 13, .6f)], .06f, 9)
        .Airy(branch => branch.Limb([(.5f, .7f, -7, .2f), (1.6f, 1.9f, -7.6f, .04f)], .1f, 4)
        .Limb([(-.4f, .6f, 4, .18f), (-1.5f, 1.5f, 4.8f, .03f)], .1f, 4));

    /// <summary>The oldest of all, hollow, and open towards whoever comes. Nobody knows what shines in it.</summary>
    static Landmark Old_Tree()
    {
        var old = new Landmark("Old tree", 93, Palette.Colour(0x5d5542), Palette.Colour(0x66733f));
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos((50 + i * 260f / 7) * Angles.Radians);
            old.Limb([(cos * 6.5f, -1, sin * 6.5f, .8f), (cos * 3.4f, 1.9f, sin * 3.4f, .95f), (cos * 2, 6, sin * 2, 1.25f),
                (cos * 1.2f, 13, sin * 1.2f, 1.3f),
                (cos * 2.2f, 18, sin * 2.2f, .8f), (cos * 6.5f, 22 + i % 3 * 2, sin * 6.5f, .12f)], .1f, 7);
        }
        var (low, high) = (Palette.Colour(0xf2d060), Palette.Colour(0xfff0a0));
        return old.Airy(air => air.Shining(
            1, light => light.Limb([(0, .3f, 0, 1.2f), (0, 2.6f, 0, 1.5f), (0, 5, 0, .7f)], .2f, 7, low, high)));
    }
}
