using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The title: a meadow at dawn, through which a fox trots.</summary>
public sealed class Title_Meadow(CreatureLibrary creatures) : Map
{
    const float Dawn = 6.5f;

    const float Round = 9, EyeYaw = 78, EyeAway = 2.6f;

    /// <summary>Seeds sail through the first light.</summary>
    static readonly ParticleKind seeds = new(ParticleShape.Puff)
    {
        Colour = new(1, .93f, .74f), Glow = .8f, Size = (.012f, .026f), Life = (7, 11), Alpha = (.7f, 0), PerSecond = 12, Most = 120,
        Box = new(4, .7f, 4), Direction = new(-1, .15f, .3f), Spread = (0, 30), Speed = (.1f, .35f), Wander = .22f,
    };

    public override string Name => Travel.Title;

    protected override float Sight => 420;

    /// <summary>The fox is there from the first moment.</summary>
    public override void Prepare()
    {
        base.Prepare();
        creatures.ModelAsync("fox").GetAwaiter().GetResult();
    }

    public override void Build(World world)
    {
        base.Build(world);
        world.Sky!.Hour = Dawn;
        Add_Fox(world);
        Add_View(world);
        world.Add_Music(Sounds.music_title);
        world.Add_Screen<Pawstead_Main>();
        // Here nobody else is met: whoever loses the server comes here, and must not be sent here again.
        var join = world.Make(nameof(Master_Join)).Add<Master_Join>();
        (join.offlineMode, join.create_player) = (true, false);
    }

    protected override Land Draw()
    {
        var land = new LandMaker(200, 200, Colours, seed: 21);
        land.Rolling(height: 2.2f, length: 60);
        land.Mountains(height: 14, from: .8f);
        land.Peak(new(330, 330), radius: 170, height: 120);
        land.Peak(new(480, 190), radius: 170, height: 75);
        land.Level(new(0, 0), radius: 16);
        land.Rolling(height: .3f, length: 9, layers: 2);
        land.Lake(new(38, 9), radius: 18, level: -.9f);
        land.Place("Meadow", new(-20, -20));

        var open = land.Around(new(0, 0), 26) | land.Along(new((0, 0), (100, 32)), 44);
        var eyes = land.Along(Ring(Vector3.Transform(Vector3.UnitZ * -EyeAway, Angles.Turn(EyeYaw))), 1);
        land.Put(Plants.Birch, new(20, 24), scale: 1.3f);
        land.Put(Plants.Birch, new(23, 27), scale: 1.05f, yaw: 120);
        land.Grow(Plants.Pine, 260, !open & land.Patches(30, .6f));
        land.Grow(Plants.Birch, 60, !open & land.Patches(20, .4f));
        land.Grow(Plants.Bush, 60, !open & land.Patches(16, .4f));
        land.Grow(Plants.Reeds, 9000, land.Patches(10, .4f));
        land.Grow(Plants.Boulder, 8, !open);
        foreach (var colour in (ReadOnlySpan<int>)[0xf5cf3f, 0xf7f3ea, 0xd9607a, 0x8f74d6])
            land.Grow(Plants.Flowers(colour), 4200, (open & land.Patches(7, .4f)) - eyes);
        land.Grow(Plants.Grass, 20000, land.Everywhere - land.Along(Ring(default), .7f) - eyes);
        land.Grow(Plants.TallGrass, 3000, land.Patches(10, .35f) - land.Around(new(0, 0), 15));
        return land.Make();
    }

    /// <summary>The fox's round, or that of the eye which follows him.</summary>
    static Course Ring(Vector3 middle) => new([.. Enumerable.Range(0, 13).Select(hour =>
    {
        var at = middle + Vector3.Transform(Vector3.UnitZ * Round, Angles.Turn(hour * 30));
        return (at.X, at.Z);
    })]);

    void Add_Fox(World world)
    {
        var fox = world.Make("Fox");
        fox.Tag = "Fox";
        fox.Add<Skeleton>().Blueprint = creatures.Blueprint("fox");
        fox.Add<Animator>();
        fox.Add<CreatureBody>().Wear(creatures, "fox");
        fox.Add<Trotting>().radius = Round;
        var air = fox.AddChild("Seeds", new(0, .8f, 0)).Add<Particles>();
        (air.Kind, air.Looping) = (seeds, true);
    }

    /// <summary>Always from the same side, so that the fox shows all of his before the morning sky.</summary>
    static void Add_View(World world)
    {
        var eye = world.Make("Main Camera");
        eye.Add<Camera>().FieldOfView = 42;
        var follow = eye.Add<OrbitCamera>();
        (follow.Controllable, follow.minDistance, follow.distance) = (false, 1, EyeAway);
        follow.Set_Distance(new(EyeAway));
        follow.Set_originRotation(new(EyeYaw, 3.5f));
        follow.targetOffset = new(0, .32f);
    }

    public override Palette Colours { get; } = new()
    {
        Grass = Palette.Colour(0x6f9443), Meadow = Palette.Colour(0x86a24a), Dry = Palette.Colour(0xb0a35c),
        Rock = Palette.Colour(0x8d8a88), DarkRock = Palette.Colour(0x6c6b70), Sand = Palette.Colour(0xc9b98c),
        Path = Palette.Colour(0x99935a), Wood = Palette.Colour(0x3f6a45), TreeLine = 46, AirTint = new(1.16f, .98f, .82f),
    };
}

/// <summary>Goes round and round at an easy trot.</summary>
sealed class Trotting : Component
{
    const float Speed = 1.7f;

    public float radius;
    float angle = 1.5f; // at first he comes towards the eye

    protected override void Begin() => Get<Animator>()!.Set("speed", Speed);

    protected override void Step(float dt)
    {
        angle += Speed / radius * dt;
        var (sin, cos) = MathF.SinCos(angle);
        Object.Position = World.Land.Grounded(new(sin * radius, 0, cos * radius));
        Object.Yaw = angle / Angles.Radians + 90;
    }
}
