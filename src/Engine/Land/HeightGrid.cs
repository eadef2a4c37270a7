namespace Pawstead.Engine;

/// <summary>
/// A surface of triangles over a grid of one metre: the ground, or the water on it. What is drawn, walked on and
/// hit by rays are these same triangles. A corner that is no number has no surface around it.
/// </summary>
/// <param name="corner">The least x and z of the grid in the world.</param>
/// <param name="width">Cells along x. A row of heights has one more.</param>
/// <param name="depth">Cells along z.</param>
public sealed class HeightGrid(Vector2 corner, int width, int depth, float[] heights)
{
    public Vector2 Corner => corner;
    public int Width => width;
    public int Depth => depth;

    /// <summary>Row after row along x, from the least z on.</summary>
    public float[] Heights => heights;

    public float this[int x, int z] => heights[z * (width + 1) + x];

    public Vector3 Point(int x, int z) => new(corner.X + x, this[x, z], corner.Y + z);

    public bool Covers(float x, float z) => x >= corner.X && z >= corner.Y && x <= corner.X + width && z <= corner.Y + depth;

    /// <summary>The height of the triangle at that place. Outside the grid its edge goes on level.</summary>
    public float Height(float x, float z)
    {
        Locate(x, z, out var i, out var u, out var v);
        float a = heights[i], b = heights[i + 1], c = heights[i + width + 1], d = heights[i + width + 2];
        if (CutsAcross(a, b, c, d))
            return u + v <= 1 ? a + (b - a) * u + (c - a) * v : d + (c - d) * (1 - u) + (b - d) * (1 - v);
        return u <= v ? a + (d - c) * u + (c - a) * v : a + (b - a) * u + (d - b) * v;
    }

    /// <summary>Where the triangle at that place faces.</summary>
    public Vector3 Normal(float x, float z)
    {
        Locate(x, z, out var i, out var u, out var v);
        float a = heights[i], b = heights[i + 1], c = heights[i + width + 1], d = heights[i + width + 2];
        var (alongX, alongZ) = CutsAcross(a, b, c, d)
            ? u + v <= 1 ? (b - a, c - a) : (d - c, d - b)
            : u <= v ? (d - c, c - a) : (b - a, d - b);
        return Vector3.Normalize(new(-alongX, 1, -alongZ));
    }

    /// <summary>One of the two triangles of a cell, half 0 or 1. cross(b - a, c - a) points up.</summary>
    public void Triangle(int x, int z, int half, out Vector3 a, out Vector3 b, out Vector3 c)
    {
        Vector3 near = Point(x, z), right = Point(x + 1, z), ahead = Point(x, z + 1), far = Point(x + 1, z + 1);
        (a, b, c) = (CutsAcross(near.Y, right.Y, ahead.Y, far.Y), half) switch
        {
            (true, 0) => (near, ahead, right),
            (true, _) => (right, ahead, far),
            (false, 0) => (near, ahead, far),
            (false, _) => (near, far, right),
        };
    }

    /// <summary>
    /// Each cell is cut along the diagonal whose ends are nearer in height, so that ridges and banks run through.
    /// True when that is the one from the corner at +x to the corner at +z.
    /// </summary>
    public static bool CutsAcross(float near, float right, float ahead, float far) =>
        MathF.Abs(right - ahead) <= MathF.Abs(far - near);

    void Locate(float x, float z, out int index, out float u, out float v)
    {
        u = Math.Clamp(x - corner.X, 0, width);
        v = Math.Clamp(z - corner.Y, 0, depth);
        var cellX = Math.Min((int)u, width - 1);
        var cellZ = Math.Min((int)v, depth - 1);
        u -= cellX;
        v -= cellZ;
        index = cellZ * (width + 1) + cellX;
    }
}
