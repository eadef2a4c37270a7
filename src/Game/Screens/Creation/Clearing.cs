using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Where a player finds his wolf: a clearing at which three countries meet. From west to east there are snow, wood and rock,
/// each with wolves of its own. One looks north, with the morning sun in one's back.
/// </summary>
public sealed class Clearing(CreatureLibrary creatures) : Map
{
    const int Wolves_Of_Each = 3;
    const float Morning = 8.7f;

    // Half the width of the ground that the wolves of one species keep to.
    const float Range = 15;

    static readonly (Wolf_Type Wolf, Vector2 Home)[] homes =
        [(Wolf_Type.Snow_Wolf, new(-40, -8)), (Wolf_Type.Mountain_Wolf, new(0, -8)), (Wolf_Type.Wild_Wolf, new(40, -8))];

    static readonly ParticleKind flakes = new(ParticleShape.Puff)
    {
        Colour = new(.97f, .98f, 1), Alpha = (.9f, .9f), Size = (.018f, .042f), Life = (6, 8), PerSecond = 55, Most = 420,
        Box = new(8, 1, 8), Direction = -Vector3.UnitY, Speed = (.45f, .8f), Wander = .35f, Landing = Landing.Vanishes,
    };

    // What is in the air of each country while one looks at it.
    static readonly ParticleKind[] airs =
    [
        flakes,
        ParticleKinds.Leaves with { Box = new(8, .5f, 8), PerSecond = 6, Most = 60 },
        flakes with { Colour = new(.93f, .74f, .46f), Alpha = (.6f, 0), Direction = new(1, -.45f, .2f), Speed = (.5f, 1) },
    ];

    public override string Name => Travel.Creation;

    protected override float Sight => 380;

    public override Palette Colours { get; } = new()
    {
        Grass = Palette.Colour(0x6f9a42), Meadow = Palette.Colour(0x7fae4a), Dry = Palette.Colour(0x9da552),
        Rock = Palette.Colour(0xa58f7a), DarkRock = Palette.Colour(0x77736c), Sand = Palette.Colour(0xc9b98c),
        Path = Palette.Colour(0xa88f60), Wood = Palette.Colour(0x2e6b45), SnowLine = 34, TreeLine = 16, RockFrom = 40,
    };

    public override void Prepare()
    {
        base.Prepare();
        // Nobody should come upon an empty clearing.
        Task.WhenAll(Players.Wolves.Values.Select(animal => creatures.ModelAsync(animal))).GetAwaiter().GetResult();
    }

    public override void Build(World world)
    {
        base.Build(world);
        world.Sky!.Hour = Morning;
        var camera = world.Add_Follow_Camera();
        camera.Set_originRotation(new(0, 8));
        var species = world.Add_Screen<Pawstead_WolfSpecies>();
        species.animals = [.. homes.Select(static home => $"{home.Wolf}")];
        species.animals_max_count = Wolves_Of_Each;
        species.respawn = [.. homes.Select(home => Spawn_Area(world, home.Home))];
        species.animals_map = [.. species.respawn.Zip(airs, Fill_Air)];
        world.Add_Music(Sounds.music_title);
    }

    protected override Land Draw()
    {
        var land = new LandMaker(120, 120, Colours, seed: 21);
        land.Rolling(height: 1.2f, length: 40);
        // Low enough that one sees their tops over the wolves.
        land.Peak(new(-150, 430), radius: 210, height: 74);
        land.Peak(new(-20, 500), radius: 240, height: 100);
        land.Peak(new(110, 440), radius: 200, height: 78);
        foreach (var (_, home) in homes)
            land.Level(home, radius: 12);
        land.Rolling(height: .25f, length: 8, layers: 2);
        foreach (var (wolf, home) in homes)
        {
            land.Place($"{wolf}", home);
            land.Clearing(home, 13);
        }
        var snow = land.Along(new((-64, -70), (-60, 70)), 36);
        var rock = land.Along(new((62, -70), (60, 70)), 36);
        var wood = !(snow | rock);
        // The trees leave room for the mountains behind each place, and for the sun in front of it.
        var open = homes.Select(home => land.Around(home.Home, 15)
                | land.Along(new((home.Home.X + 12, -28), (home.Home.X, 0), (home.Home.X - 4, 70)), 9))
            .Aggregate(static (a, b) => a | b);
        land.Paint(snow, Palette.Colour(0xd3dde9));
        land.Paint(rock, Palette.Colour(0xcf9a62));

        var (rust, dust) = (Palette.Colour(0xb0643f), Palette.Colour(0xd2a06a));
        land.Put(Landmarks.Ice_Arch(Colours.Snow), new(-46, 46), yaw: 8, scale: .62f);
        land.Put(Landmarks.Fallen_Pine(), new(4, 30), yaw: -14, scale: .6f);
        land.Put(Landmarks.Leaning_Stone(rust, dust), new(36, 40), yaw: 60, scale: .62f);
        land.Put(Landmarks.Ribs(), new(50, 20), yaw: -30, scale: .5f);
        foreach (var (x, z, size) in new[] { (26f, 16f, .8f), (57, 8, 1), (56, -16, 1.2f), (27, -28, .9f), (44, 50, 1.6f), (26, 44, 1.2f) })
            land.Put(Landmarks.Crags((uint)(x + z + 60), rust, dust), new(x, z), yaw: x * 40 + z, scale: size);

        land.Grow(Plants.SnowPine, 260, snow - open);
        land.Grow(Plants.SnowyBoulder, 40, snow - open);
        land.Grow(Plants.DryGrass, 1500, snow & land.Patches(9, .4f));

        land.Grow(Plants.Pine, 260, wood - open);
        land.Grow(Plants.Birch, 110, wood - open);
        land.Grow(Plants.Fern, 900, wood - open);
        land.Grow(Plants.Flowers(0xf7f3ea), 3000, wood & land.Patches(8, .35f));
        land.Grow(Plants.Flowers(0x8f74d6), 3000, wood & land.Patches(8, .3f));
        land.Grow(Plants.Grass, 15000, wood);

        land.Grow(Plants.Acacia, 30, rock - open);
        land.Grow(Plants.Thorn, 90, rock - open);
        land.Grow(Plants.Boulder, 60, rock - open);
        land.Grow(Plants.Pebbles, 300, rock);
        land.Grow(Plants.Grass, 6000, rock & land.Patches(10, .4f));
        return land.Make();
    }

    static SceneObject Fill_Air(SceneObject area, ParticleKind kind)
    {
        var air = area.World.Make("Air");
        air.Position = area.Position + Vector3.UnitY * 4;
        var particles = air.Add<Particles>();
        (particles.Kind, particles.Looping) = (kind, true);
        return air;
    }

    /// <summary>
    /// The places where the wolves of a species appear, coming towards the viewer, and walls that no one sees, from which they turn back.
    /// </summary>
    static SceneObject Spawn_Area(World world, Vector2 home)
    {
        var area = world.Make("Spawn area");
        area.Position = world.Land.Grounded(new(home.X, 0, home.Y));
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(0, 0), (-4, 3), (4, 3), (-3, -4), (3, -4)])
        {
            var place = area.AddChild("Place", new(x, 0, z));
            (place.Position, place.Yaw) = (world.Land.Grounded(place.Position), world.Random.Real(90, 270));
        }
        for (var side = 0; side < 4; side++)
        {
            var wall = world.Make("Wall");
            (wall.Layer, wall.Position, wall.Yaw) = (Layer.BG_WALL, area.Position, side * 90);
            var plane = wall.Add<Collider>();
            (plane.Kind, plane.NeverMoves) = (ColliderKind.Surface, true);
            plane.Shape = Shape.Box(new(2 * Range, 20, .2f), new(0, 0, Range));
        }
        return area;
    }
}
