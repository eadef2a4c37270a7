using Pawstead.Engine;

namespace Pawstead.Tests;

/// <summary>Ground and simple things for tests of what bumps into what.</summary>
static class Playground
{
    const int Cells = 60;

    public static float HillHeight(Vector3 at) => 2 * MathF.Sin(at.X * .35f) + 1.5f * MathF.Cos(at.Z * .3f);

    /// <summary>Two metres wide and high, seen from before and behind.</summary>
    public static Mesh Wall { get; } = new(
        [.. new Vector3[] { new(-1, 0, 0), new(1, 0, 0), new(1, 2, 0), new(-1, 2, 0), new(0, 1, 1) }
            .Select(at => new Vertex { Position = at })],
        [0, 2, 1, 0, 3, 2, 4, 0, 1, 4, 1, 2, 4, 2, 3, 4, 3, 0]);

    public static bool IsOverGround(Vector3 at) => at is { X: > 0 and < Cells, Z: > 0 and < Cells };

    public static void MakeHills(World world) => MakeGround(world, HillHeight);

    public static void MakeGround(World world, Func<Vector3, float> height)
    {
        var heights = new float[(Cells + 1) * (Cells + 1)];
        for (var i = 0; i < heights.Length; i++)
            heights[i] = height(new(i % (Cells + 1), 0, i / (Cells + 1)));
        world.Land = new() { Ground = new(Vector2.Zero, Cells, Cells, heights) };
    }

    public static Collider Add(World world, string name, Vector3 at, Layer layer, Shape shape, bool still = false)
    {
        var thing = world.Make(name);
        thing.Position = at;
        thing.Layer = layer;
        var collider = thing.Add<Collider>();
        collider.NeverMoves = still;
        collider.Shape = shape;
        return collider;
    }

    public static Body AddFree(World world, Vector3 at, Shape shape, Quaternion? turn = null)
    {
        var collider = Add(world, "Stone", at, Layer.Default, shape);
        collider.Object.Rotation = turn ?? Quaternion.Identity;
        return collider.Object.Add<Body>();
    }
}
