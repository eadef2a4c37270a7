namespace Pawstead.Game;

/// <summary>Some lines of a picture: which triangle is seen at each sample, and how deep in the picture it lies there.</summary>
/// <param name="knowsFaces">Off, it only knows the depths.</param>
sealed class Raster(int width, int lines, bool knowsFaces = true)
{
    readonly float[] depths = new float[width * lines];
    readonly int[] faces = new int[knowsFaces ? width * lines : 0];

    public bool Contains(int x, int y) => (uint)x < width && (uint)y < lines;
    public float Depth(int x, int y) => depths[y * width + x];

    /// <summary>The number of the triangle, or -1 where there is none.</summary>
    public int Face(int x, int y) => faces[y * width + x];

    /// <summary>Draws the lines from one to another anew.</summary>
    /// <param name="corners">Three for each triangle.</param>
    /// <param name="top">The line of the whole picture with which these begin.</param>
    public void Draw(Vector3[] corners, int top, int from, int to)
    {
        depths.AsSpan((from * width)..(to * width)).Fill(float.MaxValue);
        if (knowsFaces)
            faces.AsSpan((from * width)..(to * width)).Fill(-1);
        var down = new Vector3(0, top, 0);
        for (var i = 0; i < corners.Length; i += 3)
            Draw(i / 3, corners[i] - down, corners[i + 1] - down, corners[i + 2] - down, from, to);
    }

    void Draw(int face, Vector3 a, Vector3 b, Vector3 c, int from, int to)
    {
        var (low, high) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
        if (high.Y < from || low.Y > to || high.X < 0 || low.X > width)
            return;
        var area = Cross(a, b, c.X, c.Y);
        if (MathF.Abs(area) < 1e-6f)
            return;
        var (left, right) = (Math.Max((int)low.X, 0), Math.Min((int)high.X + 1, width));
        for (var y = Math.Max((int)low.Y, from); y < Math.Min((int)high.Y + 1, to); y++)
            for (var x = left; x < right; x++)
            {
                // Shares of the three corners, of which none is negative inside.
                var ofA = Cross(b, c, x + .5f, y + .5f) / area;
                var ofB = Cross(c, a, x + .5f, y + .5f) / area;
                var ofC = 1 - ofA - ofB;
                if (ofA < 0 || ofB < 0 || ofC < 0)
                    continue;
                var depth = a.Z * ofA + b.Z * ofB + c.Z * ofC;
                if (depth >= depths[y * width + x])
                    continue;
                depths[y * width + x] = depth;
                if (knowsFaces)
                    faces[y * width + x] = face;
            }
    }

    static float Cross(Vector3 from, Vector3 to, float x, float y) => (to.X - from.X) * (y - from.Y) - (to.Y - from.Y) * (x - from.X);
}
