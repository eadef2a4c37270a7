/*
 * Sets the single things on the model. Add_Landmarks makes stones, ice, bones and clouds, mostly
 * through its local Ring and Put, and Add_Animals awaits each creature and adds it in a pose. Both
 * stand their meshes on the ground by Place, while clouds hang at a fixed height. All of it goes
 * into the one Diorama, which must have its faces before it is drawn.
 */
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What stands on the model: great stones and bones, clouds, and the animals of each area.</summary>
static partial class World_Model
{
    // Beside which area, how far from it, how large, and where it looks.
    static readonly (string Animal, int Coat, string State, string Area, float X, float Y, float Size, float Yaw)[] animals =
    [
        ("snow-wolf", 0, "Howl", "Pawstead Habitat Snow Wolf", -48, 4, 60, 112),
        ("wolf", 0, "Howl", "Pawstead Habitat Mountain Wolf", 54, 8, 58, 240),
        ("wild-wolf", 1, "Howl", "Pawstead Habitat Wild Wolf", -48, 4, 58, 112),
        ("devil-wolf", 0, "Idle", "Pawstead Gatekeeper Snow", -46, 4, 36, 120),
        ("devil-wolf", 1, "Idle", "Pawstead Gatekeeper Mountain", 46, 4, 36, 240),
        ("devil-wolf", 2, "Idle", "Pawstead Gatekeeper Wild", -46, 4, 36, 120),
        ("mountain-dragon", 0, "Spread", "Pawstead Guardian Mountain", 44, 14, 14, 215),
        ("penguin", 0, "Idle", "Pawstead Grassland Snow", 40, 6, 42, 200),
        ("penguin", 0, "Idle", "Pawstead Grassland Snow", 54, 12, 38, 160),
        ("penguin", 0, "Idle", "Pawstead Grassland Snow", 48, 20, 40, 180),
        ("deer", 0, "Idle", "Pawstead Grassland Mountain", 48, 2, 31, 250),
        ("doe", 0, "Idle", "Pawstead Grassland Mountain", 74, 14, 30, 120),
        ("elephant", 0, "Idle", "Pawstead Grassland Wild", -58, 4, 20, 120),
        ("gazelle", 0, "Idle", "Pawstead Grassland Wild", 46, 12, 32, 110),
        ("tiger", 0, "Idle", "Pawstead Tiger", 54, 8, 40, 245),
        ("buffalo", 0, "Idle", "Brambleton Animals MoveMap", -52, 4, 21, 100),
        ("buffalo", 0, "Idle", "Brambleton Animals MoveMap", -86, -8, 20, 96),
        ("buffalo", 0, "Idle", "Brambleton Animals MoveMap", -80, 22, 20, 104),
        ("velociraptor", 0, "Screech", "Pawstead Jurassic", -44, 8, 24, 120),
    ];

    static async Task Add_Animals(Diorama diorama, CreatureLibrary creatures)
    {
        // One after another, since diorama.Add appends to a plain list that two threads must not
        // fill at once.
        foreach (var (animal, coat, state, area, x, y, size, yaw) in animals)
        {
            var model = await creatures.ModelAsync(animal, coat).ConfigureAwait(false);
            // The posed corners replace those of the mesh but are still picked by its indices, so
            // they must match its vertices in number and order. X and y count from the area, east
            // and south.
            diorama.Add(model.Near, Place(Areas.Of(area).At + new Vector2(x, y), size, yaw), model.Posed(state));
        }
    }

    static void Add_Landmarks(Diorama diorama)
    {
        // Each stone starts 2 below the ground, so that no gap shows under it on a slope. The
        // noise makes them between 13 and 23 high.
        Ring(Hall, 14, new(42, 32), i => new PlantBuilder(70 + i)
            .Limb(new(0, -2, 0), new(0, 13 + 10 * Noise.Share((int)i, 0, 71), 0), 3.6f, 2.8f, 5, Rgb(0x3f3a46), Rgb(0xf0b54c)));
        // Ice around the snow guardian, and columns around the arenas of the wyverns.
        Ring(Areas.Of("Pawstead Guardian Snow").At, 11, new(38, 28), i => new PlantBuilder(90 + i)
            .Limb(new(0, -2, 0), new(4 * MathF.Cos(i), 15 + 13 * Noise.Share((int)i, 0, 91), 4 * MathF.Sin(i)), 4, .4f, 5, Rgb(0x8fc9e6)));
        // Here i is taken as an angle in radians, so each spike leans its own way by 4, whatever
        // its place in the ring.
        Ring(Areas.Of("Pawstead Wyvern").At, 9, new(34, 21), i => new PlantBuilder(50 + i)
            .Limb(new(0, -2, 0), new(0, 10 + 9 * Noise.Share((int)i, 0, 51), 0), 2.8f, 2.2f, 5, Rgb(0x8a94a0), Rgb(0xb8c2cc)));
        // Four stands in a zigzag: at -44, -27, -10 and 7 across, and by turns 20 and 27 south of
        // the area.
        for (var i = 0; i < 4; i++)
            Put(new PlantBuilder((uint)i + 7).Limb(new(0, -1, 0), new(0, 6, 0), 4.5f, 4.5f, 6, Rgb(0xcaa06a))
                .Skirt(new(0, 5, 0), 8, 8, 6, Rgb(0xe0b25a)).ToMesh(),
                Areas.Of("Pawstead Resort").At + new Vector2(17 * i - 44, 20 + i % 2 * 7));
        // The wolf in animals stands 48 west of this area, so the ribs lie to the east.
        Put(Landmarks.Ribs().Shape.Near, Areas.Of("Pawstead Habitat Wild Wolf").At + new Vector2(42, -20), 2.6f, 60);
        Put(Landmarks.Leaning_Stone(Rgb(0xb0643f), Rgb(0xd8b27a)).Shape.Near,
            Areas.Of("Pawstead Guardian Wild").At + new Vector2(38, -12), 1.7f, 20);
        Put(Landmarks.Ice_Arch(Rgb(0xf2f5f8)).Shape.Near, Areas.Of("Pawstead Grassland Snow").At + new Vector2(52, -12), 1.5f);
        Put(Landmarks.Skull().Shape.Near, Areas.Of("Pawstead Hyena").At + new Vector2(44, 4), 4.4f, 200);
        // Clouds bypass Place, because they keep to 58 above the sea whatever lies below. Their x
        // is also their seed, so moving one across changes its shape.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
            [(262, 168, 1.1f), (985, 250, 1), (215, 690, 1), (690, 935, .8f), (300, 985, 1.2f), (1010, 860, .9f)])
            diorama.Add(Cloud((uint)x), Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(new(x, 58, -y / look.Sin)));

        void Ring(Vector2 middle, int count, Vector2 reach, Func<uint, PlantBuilder> stone)
        {
            for (var i = 0; i < count; i++)
            {
                // The reach is wider than it is deep, which makes the ring an ellipse. Each stone
                // then finds its own height in Put.
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / count + .2f);
                Put(stone((uint)i).ToMesh(), middle + new Vector2(cos, sin) * reach);
            }
        }

        void Put(Mesh mesh, Vector2 at, float size = 1, float yaw = 0) => diorama.Add(mesh, Place(at, size, yaw));
    }

    static Mesh Cloud(uint seed)
    {
        var cloud = new PlantBuilder(seed);
        for (var i = -2; i <= 2; i++)
        {
            // The middle ball is the largest and highest, and the outer ones shrink and sink: 17,
            // 13.5 and 10 across. As i % 2 keeps its sign, the balls at -1 and 1 step to opposite
            // sides.
            var aside = MathF.Abs(i);
            cloud.Ball(new(i * 15, 8 - aside * 3, i % 2 * 7), new(17 - aside * 3.5f, 10 - aside * 2, 12), 8, 3, .16f, Rgb(0xc9d6e2),
                Rgb(0xffffff));
        }
        return cloud.ToMesh();
    }

    /// <summary>
    /// The order matters: size and turn come first, about the mesh's own origin, and only then the
    /// move. After the move they would swing the thing around the origin of the world. In water it
    /// stands on the bed, not on the surface.
    /// </summary>
    static Matrix4x4 Place(Vector2 at, float size, float yaw) =>
        Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(yaw * Angles.Radians) * Matrix4x4.CreateTranslation(On_Ground(at));
}
