using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>An animal against the light, seen from its side.</summary>
static class Silhouette
{
    const float Metre = 250; // pixels, for a wolf
    const float Longest = 1000, Highest = 560; // pixels: what would not fit in is drawn smaller

    /// <param name="at">Where its feet are.</param>
    /// <param name="light">What shines on its edge.</param>
    public static void Draw(Sketch sketch, Vector2 at, CreatureModel model, string state, Vector3 dark, Vector3 light)
    {
        var corners = model.Posed(state);
        var indices = model.Near.Indices;
        var size = Vector3.Zero;
        foreach (var corner in corners)
            size = Vector3.Max(size, Vector3.Abs(corner));
        var metre = MathF.Min(Metre, MathF.Min(Longest / 2 / size.Z, Highest / size.Y));
        var facets = new (float Near, int First)[indices.Length / 3];
        for (var i = 0; i < facets.Length; i++)
            facets[i] = (corners[indices[i * 3]].X + corners[indices[i * 3 + 1]].X + corners[indices[i * 3 + 2]].X, i * 3);
        // The nearest are drawn last.
        Array.Sort(facets);
        foreach (var (_, first) in facets)
        {
            var (a, b, c) = (corners[indices[first]], corners[indices[first + 1]], corners[indices[first + 2]]);
            var faces = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            // The sun stands low behind it: only the edge shines.
            var rim = MathF.Max(Vector3.Dot(faces, Vector3.Normalize(new(-.5f, .5f, 1))), 0);
            sketch.Triangle(Flat(a), Flat(b), Flat(c), Vector3.Lerp(dark, light, rim * rim * .5f));
        }

        Vector2 Flat(Vector3 corner) => at - new Vector2(corner.Z, corner.Y) * metre;
    }
}
