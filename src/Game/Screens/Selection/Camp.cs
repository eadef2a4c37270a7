/*
 * Builds the evening camp in which the selection screen shows the account's wolves. Draw shapes
 * and plants the land, sets out the seats and has Furnish add hearth, huts and logs. Build needs
 * that finished land: it lights the fire, points an orbiting camera at the first seat and adds
 * Pawstead_Character last. That screen finds the seats by their tag and turns the camera with
 * View_Of, so seat order, arc and camera angle depend on each other.
 */
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Where the account's wolves wait in the evening: a fire between huts of branches, at the edge of a wood above a lake.</summary>
public sealed class Camp : Map
{
    /// <summary>The tag of the places where wolves stand, the middle one first.</summary>
    public const string Seat = "Seat";

    /// <summary>
    /// As many as the screen has slots. The screen strikes a seat off its list for each wolf, so
    /// with fewer seats than wolves the list would run empty and the pick would fail.
    /// </summary>
    const int Seats = 10;
    const float Radius = 5.4f, Apart = 21;

    // The arc looks into the evening sun.
    const float Outwards = -135;

    static readonly Vector3 bark = Palette.Colour(0x665446), pale = Palette.Colour(0x9d8a72), needles = Palette.Colour(0x46573a);
    /// <summary>
    /// Static fields are set in the order they are written, so needles has to stay above this line,
    /// and flames above heart.
    /// </summary>
    static readonly Vector3 moss = needles * 1.25f;
    static readonly Vector3 stone = Palette.Colour(0x7d7a76), ash = Palette.Colour(0x4a4542);

    /// <summary>
    /// At 40 a second and at most one second of life, about 40 drops burn at once, below the cap of
    /// 60.
    /// </summary>
    static readonly ParticleKind flames = new(ParticleShape.Drop)
    {
        Colour = new(1, .3f, .03f), Glow = 1, Size = (.2f, .42f), Growth = .2f, Life = (.5f, 1), PerSecond = 40, Most = 60,
        Alpha = (.85f, .2f), Radius = .26f, Spread = (0, 16), Speed = (.8f, 1.5f), Drag = .4f, Wander = .2f, Stretch = 1.7f,
    };
    static readonly ParticleKind heart =
        flames with { Colour = new(1, .72f, .2f), Size = (.14f, .3f), Life = (.3f, .6f), Radius = .16f, Speed = (.6f, 1.1f) };
    static readonly ParticleKind smoke = new(ParticleShape.Puff)
    {
        Colour = new(.5f, .47f, .48f), Size = (.12f, .25f), Growth = 6, Life = (4, 7), PerSecond = 3, Most = 25, Alpha = (.28f, 0),
        Radius = .15f, Spread = (0, 8), Speed = (.7f, 1), Wander = .12f, Spin = .05f,
    };

    public override string Name => Travel.Selection;

    protected override float Sight => 420;

    public override Palette Colours { get; } = new()
    {
        Grass = Palette.Colour(0x4f8f3e), Meadow = Palette.Colour(0x5f9c48), Dry = Palette.Colour(0x8a9a52),
        Rock = Palette.Colour(0x8d8880), DarkRock = Palette.Colour(0x6e6a68), Wood = Palette.Colour(0x34603f),
        Path = Palette.Colour(0x9a8058), Sand = Palette.Colour(0xc9b98c), SnowLine = 42, TreeLine = 30,
    };

    public override void Build(World world)
    {
        // Goes first, because the sky and the land with its seats are read from the world below.
        base.Build(world);
        world.Sky!.Hour = 18.6f;
        world.Add_Music(Sounds.music_title);
        Light_Fire(world);
        var eye = world.Make("Main Camera");
        eye.Add<Camera>().FieldOfView = 34;
        var follow = eye.Add<OrbitCamera>();
        (follow.sensitivity, follow.targetSmoothing, follow.targetOffset) = (new(.25f), 3.5f, new(0, .5f));
        (follow.minDistance, follow.distance, follow.maxDistance) = (3, 4, 7);
        (follow.minAngle, follow.maxAngle) = (-4, 40);
        // Before a wolf is chosen, and while there is none, one looks at the place where it would stand.
        follow.target = world.Make("Empty place");
        follow.target.Position = world.Land.Places.First(static place => place.Tag == Seat).At;
        // The middle seat lies at yaw -135, so the look from there over the fire goes along 45,
        // and View_Of turns it by 14 to 59.
        follow.Set_originRotation(View_Of(follow.target.Position));
        world.Add_Screen<Pawstead_Character>();
    }

    /// <summary>From outside of the arc, so that the fire in the middle burns behind whoever stands there.</summary>
    public static Vector2 View_Of(Vector3 place) => new(Angles.YawOf(-place) + 14, 5);

    static void Light_Fire(World world)
    {
        var fire = world.Make("Fire");
        fire.Position = world.Land.Grounded(default) + new Vector3(0, .25f, 0);
        foreach (var kind in (ReadOnlySpan<ParticleKind>)[smoke, flames, heart, ParticleKinds.Embers])
        {
            var burning = fire.Add<Particles>();
            (burning.Kind, burning.Looping) = (kind, true);
        }
        fire.AddChild("Glow", new(0, .6f, 0)).Add<Firelight>();
        world.Add_Lasting_Sound(fire.Position, Sounds.air_fire, near: 7);
    }

    protected override Land Draw()
    {
        var land = new LandMaker(160, 160, Colours, seed: 23);
        land.Rolling(height: 2, length: 50);
        land.Mountains(height: 9, from: .8f);
        // The four peaks stand about 520 to 550 units from the fire, between yaws 4 and 83, and so
        // rise on the lake's side, behind the fire as the camera sees it.
        land.Peak(new(40, 540), radius: 230, height: 120);
        land.Peak(new(250, 460), radius: 230, height: 95);
        land.Peak(new(440, 330), radius: 230, height: 125);
        land.Peak(new(520, 60), radius: 230, height: 90);
        // Flattens the hills under the camp before the next line lays waves of .2 over it. The
        // other way round, those would be flattened too.
        land.Level(default, radius: 11);
        land.Rolling(height: .2f, length: 7, layers: 2);
        land.Lake(new(44, 46), radius: 26, level: -1.6f);

        for (var i = 0; i < Seats; i++)
        {
            // Integer division gives 0, 1, 1, 2, 2 steps and so on, odd numbers to one side and
            // even ones to the other. Seats 0 to 4 get -135, -114, -156, -93 and -177, so a few
            // wolves stand close around the middle.
            var yaw = Outwards + (i % 2 == 0 ? -1 : 1) * ((i + 1) / 2) * Apart;
            // They stand a little aside, so that one sees their flanks too.
            land.Place($"{Seat} {i}", Angles.Out(yaw, Radius), yaw + (i % 3 == 0 ? 44 : -20), Seat);
        }
        land.Clearing(default, 9);
        Furnish(land);

        // Open to the lake behind the fire, and to the sun before it.
        var view = land.Along(new((0, 0), (44, 46)), 26) | land.Along(new((0, 0), (-76, -36)), 30);
        var wood = land.Everywhere - view - land.Around(default, 15);
        land.Paint(wood * .8f, Palette.Colour(0x53703a));
        // Trodden more and more towards the fire.
        foreach (var radius in (ReadOnlySpan<float>)[7, 5.5f, 4.5f, 3.5f])
            land.Paint(land.Around(default, radius) * .22f, Palette.Colour(0x8f7a52));
        land.Grow(Plants.Pine, 330, wood);
        land.Grow(Plants.Birch, 110, wood);
        land.Grow(Plants.MossyBoulder, 30, wood);
        land.Grow(Plants.Bush, 130, wood);
        land.Grow(Plants.Fern, 1100, wood);
        land.Grow(Plants.Reeds, 9000, land.Patches(14, .4f));
        foreach (var colour in (ReadOnlySpan<int>)[0xf5cf3f, 0xf7f3ea, 0x9a74cf])
            land.Grow(Plants.Flowers(colour), 2600, land.Everywhere & land.Patches(7, .35f) - land.Around(default, 6));
        land.Grow(Plants.Grass, 16000, land.Everywhere - land.Around(default, 13));
        // Half as much grass as on the whole land beyond, but on a ring from 4 to 13 units, so it
        // grows far denser near the camera and leaves the fire free.
        land.Grow(Plants.Grass, 8000, land.Around(default, 13) - land.Around(default, 4));
        land.Grow(Plants.Pebbles, 200, land.Around(default, 13));
        return land.Make();
    }

    static void Furnish(LandMaker land)
    {
        land.Put(Hearth(), default);
        // A hut's door is at its own yaw 0, so its yaw has to point back to the fire. This one
        // stands at 45 and looks along -135; the other two are a few degrees off that line.
        land.Put(Hut(51), Angles.Out(Outwards + 180, 7.5f), yaw: Outwards);
        land.Put(Hut(52), Angles.Out(Outwards + 128, 8.4f), yaw: Outwards - 46, scale: .85f);
        land.Put(Hut(53), Angles.Out(Outwards - 126, 8.2f), yaw: Outwards + 50, scale: .92f);
        land.Put(Log(54), Angles.Out(Outwards + 150, 3), yaw: Outwards + 150 + 90);
        land.Put(Log(55), Angles.Out(Outwards - 140, 3.1f), yaw: Outwards - 140 + 90);
    }

    /// <summary>Stones around some branches.</summary>
    static Landmark Hearth()
    {
        var hearth = new Landmark("Hearth", 50, stone, stone);
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9);
            // The term i * 4 % 9 runs through 0, 4, 8, 3, 7, 2, 6, 1, 5, so the nine stones differ
            // in size, from .19 to .254, without a visible order.
            hearth.Rock(new(sin * .85f, .08f, cos * .85f), .19f + i * 4 % 9 * .008f, .3f);
        }
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos((i + .4f) * MathF.Tau / 6);
            hearth.Limb([(sin * .55f, .02f, cos * .55f, .07f), (-sin * .08f, .5f, -cos * .08f, .05f)], .1f, 5, ash, bark);
        }
        return hearth;
    }

    /// <summary>Poles that lean against each other, thatched with fir branches and open towards the fire.</summary>
    static Landmark Hut(uint seed)
    {
        // Spread from 28 to 332 degrees in 14 steps of about 21.7, which leaves 56 degrees open
        // around 0.
        const int poles = 15;
        var hut = new Landmark("Hut", seed, bark, needles);
        for (var i = 0; i < poles; i++)
        {
            // The gap is the door.
            var (sin, cos) = MathF.SinCos((28 + i * (304f / (poles - 1))) * Angles.Radians);
            var reach = 1.75f + i * 7 % 5 * .05f;
            var top = 2.55f + i * 3 % 4 * .12f;
            hut.Limb([(sin * reach, -.1f, cos * reach, .06f), (-sin * .25f, top, -cos * .25f, .035f)], .1f, 5, bark, pale);
            for (var row = 0; row < 3; row++)
            {
                // The rows begin at 0, .62 and 1.24 and are .95 high, so each overlaps the next by
                // .33 and no bare strip shows between them.
                var (low, high) = (row * .62f, row * .62f + .95f);
                var (foot, end) = (At(low), At(high));
                hut.Limb([(sin * foot, low, cos * foot, .3f - row * .04f), (sin * end, high, cos * end, .1f)], .3f, 5, needles, moss);
            }

            // How far out the thatch lies at a height, with .04 to keep it outside of the pole. It
            // would shrink to nothing at 2.75, above the highest end of 2.19.
            float At(float height) => reach * (1 - height / 2.75f) + .04f;
        }
        return hut;
    }

    static Landmark Log(uint seed) => new Landmark("Log", seed, bark, Palette.Colour(0x6f7f48))
        .Limb([(0, .2f, -1.1f, .24f), (.05f, .22f, .2f, .26f), (0, .2f, 1.1f, .22f)], .1f, 8)
        .Limb([(.15f, .3f, .5f, .08f), (.5f, .62f, .8f, .03f)], .1f, 5);
}
