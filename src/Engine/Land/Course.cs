namespace Pawstead.Engine;

/// <summary>A line that bends softly through its points: a river, a path, the foot of a cliff.</summary>
public sealed class Course
{
    readonly Vector3[] _points;
    readonly float[] _lengths;

    /// <summary>Through points of the map. Whatever runs along the line, such as the level of a river, is their height.</summary>
    public Course(params ReadOnlySpan<(float X, float Height, float Z)> places)
    {
        var through = new Vector3[places.Length];
        for (var i = 0; i < through.Length; i++) through[i] = new(places[i].X, places[i].Height, places[i].Z);
        const int steps = 6;
        var points = new List<Vector3>();
        for (var i = 0; i + 1 < through.Length; i++)
        {
            var before = through[Math.Max(i - 1, 0)];
            var after = through[Math.Min(i + 2, through.Length - 1)];
            for (var step = 0; step < steps; step++)
                points.Add(Bend(before, through[i], through[i + 1], after, step / (float)steps));
        }
        points.Add(through[^1]);
        _points = [.. points];
        _lengths = new float[_points.Length];
        for (var i = 1; i < _points.Length; i++)
            _lengths[i] = _lengths[i - 1] + Vector2.Distance(Flat(_points[i - 1]), Flat(_points[i]));
    }

    public Course(params ReadOnlySpan<(float X, float Z)> places) : this(Level(places)) { }

    public float Length => _lengths[^1];

    public Vector2 Least => _points.Aggregate(Flat(_points[0]), static (least, point) => Vector2.Min(least, Flat(point)));
    public Vector2 Most => _points.Aggregate(Flat(_points[0]), static (most, point) => Vector2.Max(most, Flat(point)));

    /// <summary>The point that many metres along the line.</summary>
    public Vector3 At(float along)
    {
        var next = 1;
        while (next < _points.Length - 1 && _lengths[next] < along) next++;
        var share = (along - _lengths[next - 1]) / MathF.Max(_lengths[next] - _lengths[next - 1], 1e-6f);
        return Vector3.Lerp(_points[next - 1], _points[next], Math.Clamp(share, 0, 1));
    }

    /// <summary>What of the line is nearest.</summary>
    public Nearby Nearest(Vector2 to)
    {
        var (best, bestShare, bestSquare) = (0, 0f, float.MaxValue);
        for (var i = 0; i + 1 < _points.Length; i++)
        {
            var (from, way) = (Flat(_points[i]), Flat(_points[i + 1] - _points[i]));
            var share = Math.Clamp(Vector2.Dot(to - from, way) / MathF.Max(way.LengthSquared(), 1e-6f), 0, 1);
            var square = Vector2.DistanceSquared(to, from + way * share);
            if (square >= bestSquare) continue;
            (best, bestShare, bestSquare) = (i, share, square);
        }
        var (start, end) = (_points[best], _points[best + 1]);
        var side = (end.Z - start.Z) * (to.X - start.X) - (end.X - start.X) * (to.Y - start.Z);
        return new(MathF.Sqrt(bestSquare), side >= 0, Angles.Ease(_lengths[best], _lengths[best + 1], bestShare),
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
