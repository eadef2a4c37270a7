using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// What a land can be made of beside meadows and mountains: a beach with surf, a cave, a storm, and the plants of far places.
/// </summary>
public sealed class Land_Kit(CreatureLibrary creatures) : Scenario_In<Land_Kit.Coast>(creatures)
{
    public sealed class Coast : Map
    {
        static readonly Vector2 cave = new(-50, 52);

        public override string Name => "Kit";

        protected override float Sight => 330;

        public override Palette Colours { get; } = new()
        {
            Grass = Palette.Colour(0x7a8a4a), Meadow = Palette.Colour(0x8f9a52), Dry = Palette.Colour(0xa79c58),
            Rock = Palette.Colour(0x6c6668), DarkRock = Palette.Colour(0x4c474c), Sand = Palette.Colour(0xe0cfa0),
            Path = Palette.Colour(0xa88f60), Water = Palette.Colour(0x1f6f86), SnowLine = 1000,
        };

        protected override SkyLook Mood(SkyLook look) => look with
        {
            Clouds = 0,
            Storm = new(new(.03f, .03f, .07f), new(.30f, .26f, .42f), Flash: .25f),
            Shelter = new(new(cave.X, 2, cave.Y), 26, .25f),
        };

        protected override Land Draw()
        {
            var land = new LandMaker(200, 200, Colours, seed: 41);
            land.Rolling(height: 1.5f, length: 40);
            land.Slope(new((-120, -28), (0, -34), (120, -30)), beach: 1, fall: .07f, deepest: 4);
            land.Plateau(cave, radius: 34, height: 16, edge: 8);
            land.Pit(cave, radius: 26, floor: 2);
            land.Cut(new((cave.X, cave.Y), (-20, 10)), width: 18, floor: 2, edge: 6);
            land.Flood(0, breakers: true);
            land.Place("Start", new(0, -8));
            land.Put(new Landmark("Vault", 42, Colours.Rock, Colours.Grass)
                .Roof(hole: 5, radius: 30, Under, static _ => 19), cave, height: 2);
            land.Place("Cloud", new(0, 20), up: 30);
            var ruins = new Ruins(Colours.Rock, Colours.Sand, Palette.Colour(0xe0a030));
            land.Put(ruins.Gateway(43, span: 7, height: 12, thick: 2.4f), new(14, 14));
            land.Put(ruins.Pillar(44, height: 13), new(26, 14));
            land.Put(ruins.Pillar(45, height: 7, broken: true), new(34, 14));
            land.Put(new Landmark("Layers", 46, Colours.Rock, Colours.Sand).Slab(new(0, 1, 0), 4, 1.4f)
                .Slab(new(1, 2.2f, 0), 3, 1.3f, yaw: 50), new(44, 14));
            Plant[] plants = [Plants.Palm, Plants.Bamboo, Plants.Charred, Plants.Cypress, Plants.Savanna];
            for (var i = 0; i < plants.Length; i++)
                land.Grow(plants[i], plants[i].Room > 0 ? 300 : 5200, land.Around(new(24 + i * 15, 34), 8));
            land.Grow(Plants.Coals, 900, land.Around(new(54, 34), 8));
            land.Grow(Plants.Lilies, 900, land.Around(new(-40, -44), 14));
            return land.Make();
        }

        // Down to the floor all round, but for the way out.
        static float Under(Vector2 at)
        {
            var away = at.Length() / 28;
            var mouth = MathF.Abs(Angles.Wrap(Angles.YawOf(new(at.X, 0, at.Y)) - 145));
            return 13 - 5 * away * away - 13 * Angles.Soft((away - .8f) / .15f) * Angles.Soft((mouth - 20) / 8);
        }
    }

    protected override IEnumerator<float> Steps()
    {
        var beam = World.Make("Light").Add<Prop>();
        beam.Mesh = new PlantBuilder(1).Limb(new(0, 0, 0), new(0, 15, 0), 3.4f, 2.4f, 14, Vector3.One).ToMesh();
        (beam.IsBeam, beam.IsSoft, beam.Tint, beam.Object.Position) = (true, true, new(.9f, .8f, .6f, .07f), new(-50, 2, 52));
        var eye = World.Make("Camera").Add<Camera>();
        eye.Object.Position = World.Land.Place("Start").At + new Vector3(0, 9, -50);
        eye.Object.Rotation = Angles.Look(new Vector3(0, -.12f, 1), Quaternion.Identity);
        yield return 1;
        var cloud = World.Land.Place("Cloud").At;
        Check("a point may lie above the ground", MathF.Abs(cloud.Y - World.Land.Height(cloud) - 30) < .1f);
        Check("the beach runs down evenly into the sea",
            World.Land.WaterDepth(0, -60) is > 0 && World.Land.Height(0, -60) > World.Land.Height(0, -80));
    }
}
