namespace Pawstead.Engine;

/// <summary>A line that bends softly through its points: a river, a path, the foot of a cliff.</summary>
public sealed class Course
{
    readonly Vector3[] points;
    readonly float[] lengths;

    /// <summary>Through points of the map. Whatever runs along the line, such as the level of a river, is their height.</summary>
    public Course(params ReadOnlySpan<(float X, float Height, float Z)> places)
    {
        var through = new Vector3[places.Length];
        for (var i = 0; i < through.Length; i++) through[i] = new(places[i].X, places[i].Height, places[i].Z);
        const int steps = 6;
        var bent = new List<Vector3>();
        for (var i = 0; i + 1 < through.Length; i++)
        {
            var before = through[Math.Max(i - 1, 0)];
            var after = through[Math.Min(i + 2, through.Length - 1)];
            for (var step = 0; step < steps; step++)
                bent.Add(Bend(before, through[i], through[i + 1], after, step / (float)steps));
        }
        bent.Add(through[^1]);
        points = [.. bent];
        lengths = new float[points.Length];
        for (var i = 1; i < points.Length; i++)
            lengths[i] = lengths[i - 1] + Vector2.Distance(Flat(points[i - 1]), Flat(points[i]));
    }

    public Course(params ReadOnlySpan<(float X, float Z)> places) : this(Level(places)) { }

    public float Length => lengths[^1];

    public Vector2 Least => points.Aggregate(Flat(points[0]), static (least, point) => Vector2.Min(least, Flat(point)));
    public Vector2 Most => points.Aggregate(Flat(points[0]), static (most, point) => Vector2.Max(most, Flat(point)));

    /// <summary>The point that many metres along the line.</summary>
    public Vector3 At(float along)
    {
        var next = 1;
        while (next < points.Length - 1 && lengths[next] < along) next++;
        var share = (along - lengths[next - 1]) / MathF.Max(lengths[next] - lengths[next - 1], 1e-6f);
        return Vector3.Lerp(points[next - 1], points[next], Math.Clamp(share, 0, 1));
    }

    /// <summary>What of the line is nearest.</summary>
    public Nearby Nearest(Vector2 to)
    {
        var (best, bestShare, bestSquare) = (0, 0f, float.MaxValue);
        for (var i = 0; i + 1 < points.Length; i++)
        {
            var (from, way) = (Flat(points[i]), Flat(points[i + 1] - points[i]));
            var share = Math.Clamp(Vector2.Dot(to - from, way) / MathF.Max(way.LengthSquared(), 1e-6f), 0, 1);
            var square = Vector2.DistanceSquared(to, from + way * share);
            if (square >= bestSquare) continue;
            (best, bestShare, bestSquare) = (i, share, square);
        }
        var (start, end) = (points[best], points[best + 1]);
        var side = (end.Z - start.Z) * (to.X - start.X) - (end.X - start.X) * (to.Y - start.Z);
        return new(MathF.Sqrt(bestSquare), side >= 0, Angles.Ease(lengths[best], lengths[best + 1], bestShare),
            Angles.Ease(start.Y, end.Y, bestShare));
    }

    /// <param name="Right">On the right hand of someone who walks along the line.</param>
    /// <param name="Along">Metres from the line's beginning.</param>
    /// <param name="Y">The y of the line there.</param>
    public readonly record struct Nearby(float Distance, bool Right, float Along, float Y);

    static Vector2 Flat(Vector3 point) => new(point.X, point.Z);

    static (float, float, float)[] Level(ReadOnlySpan<(float X, float Z)> places)
    {
        var level = new (float, float, float)[places.Length];
        for (var i = 0; i < level.Length; i++) level[i] = (places[i].X, 0, places[i].Z);
        return level;
    }

    static Vector3 Bend(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t)
    {
        var bent = .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
        // Heights go straight: a river must not climb on its way down.
        return bent with { Y = b.Y + (c.Y - b.Y) * t };
    }
}
