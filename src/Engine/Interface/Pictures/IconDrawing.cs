namespace Pawstead.Engine;

/// <summary>
/// Icons from Icons.txt, drawn at any size. Each shape looks like a cut stone: the facet along every side has its own light.
/// </summary>
public static class IconDrawing
{
    /// <summary>Side of the square in which icons are described, and samples along a point of the drawing.</summary>
    const float Grid = 24;
    const int Samples = 4;

    static readonly Vector2 light = Vector2.Normalize(new(-.5f, -1));
    static readonly Lazy<Dictionary<Icon, Shape[]>> icons = new(Read);

    /// <summary>A polygon. Without lightness it cuts a hole into those before it.</summary>
    sealed record Shape(float Lightness, Vector2[] Corners)
    {
        public bool Contains(Vector2 at)
        {
            var inside = false;
            for (int i = 0, last = Corners.Length - 1; i < Corners.Length; last = i++)
            {
                var (a, b) = (Corners[i], Corners[last]);
                if (a.Y > at.Y != b.Y > at.Y && at.X < (b.X - a.X) * (at.Y - a.Y) / (b.Y - a.Y) + a.X)
                    inside = !inside;
            }
            return inside;
        }

        public float LightnessAt(Vector2 at)
        {
            var (nearest, facing) = (float.MaxValue, 0f);
            for (int i = 0, last = Corners.Length - 1; i < Corners.Length; last = i++)
            {
                var (from, side) = (Corners[last], Corners[i] - Corners[last]);
                var along = Math.Clamp(Vector2.Dot(at - from, side) / side.LengthSquared(), 0, 1);
                var away = at - from - side * along;
                if (away.LengthSquared() >= nearest)
                    continue;
                nearest = away.LengthSquared();
                var outwards = Vector2.Normalize(new(side.Y, -side.X));
                facing = Vector2.Dot(Vector2.Dot(away, outwards) > 0 ? -outwards : outwards, light);
            }
            return Lightness * (.92f + .14f * facing);
        }
    }

    /// <summary>Lightness and cover of each point, two bytes, from the upper left.</summary>
    public static byte[] Draw(Icon icon, int size)
    {
        var points = new byte[size * size * 2];
        if (!icons.Value.TryGetValue(icon, out var shapes))
            return points;
        for (var y = 0; y < size; y++)
            for (var x = 0; x < size; x++)
            {
                var (sum, hits) = (0f, 0);
                for (var sample = 0; sample < Samples * Samples; sample++)
                {
                    var at = new Vector2(x + (sample % Samples + .5f) / Samples, y + (sample / Samples + .5f) / Samples) * Grid / size;
                    if (Array.FindLast(shapes, shape => shape.Contains(at)) is not { Lightness: > 0 } shape)
                        continue;
                    sum += shape.LightnessAt(at);
                    hits++;
                }
                var point = (y * size + x) * 2;
                points[point] = (byte)(255 * MathF.Min(sum / Math.Max(hits, 1), 1));
                points[point + 1] = (byte)(255 * hits / (Samples * Samples));
            }
        return points;
    }

    static Dictionary<Icon, Shape[]> Read()
    {
        using var stream = typeof(IconDrawing).Assembly.GetManifestResourceStream("Icons.txt")!;
        var read = new Dictionary<Icon, List<Shape>>();
        var shapes = new List<Shape>();
        foreach (var line in ContentLine.Read("Icons.txt", new StreamReader(stream).ReadToEnd()))
            if (line.Indented)
                shapes.AddRange(ReadShapes(line));
            else
                read[Enum.TryParse<Icon>(line.First, out var icon) ? icon
                    : throw line.UnknownName(line.First, "icon", Enum.GetNames<Icon>())] = shapes = [];
        return read.ToDictionary(static entry => entry.Key, static entry => entry.Value.ToArray());
    }

    /// <summary>
    /// "LIGHTNESS x,y x,y x,y ..." is a polygon, "LIGHTNESS oval x,y WIDTH,HEIGHT TURN" an oval by its half sizes,
    /// "LIGHTNESS line WIDTH x,y x,y ..." a broken line. "cut" for the lightness makes holes, "both" before it mirrors to the right.
    /// </summary>
    static IEnumerable<Shape> ReadShapes(ContentLine line)
    {
        var start = line.First == "both" ? 1 : 0;
        var lightness = line.Word(start) == "cut" ? 0 : line.Real(start);
        IEnumerable<Vector2[]> polygons = line.Word(start + 1) switch
        {
            "oval" => [Oval(Point(line, start + 2), Point(line, start + 3), line.Words.Length > start + 4 ? line.Real(start + 4) : 0)],
            "line" => Strokes(line.Real(start + 2), Points(line, start + 3)),
            _ => [Points(line, start + 1)],
        };
        foreach (var corners in polygons)
        {
            yield return new(lightness, corners);
            if (start == 1)
                yield return new(lightness, [.. corners.Select(static corner => corner with { X = Grid - corner.X })]);
        }
    }

    static Vector2[] Points(ContentLine line, int from) =>
        [.. Enumerable.Range(from, line.Words.Length - from).Select(word => Point(line, word))];

    static Vector2 Point(ContentLine line, int word)
    {
        var parts = line.Word(word).Split(',');
        return parts.Length == 2
            ? new(line.ToReal(parts[0]), line.ToReal(parts[1]))
            : throw line.Error($"'{line.Word(word)}' is no point: x,y.");
    }

    static Vector2[] Oval(Vector2 middle, Vector2 half, float turn)
    {
        var corners = new Vector2[half.X + half.Y > 9 ? 14 : 10];
        for (var i = 0; i < corners.Length; i++)
        {
            var (sin, cos) = MathF.SinCos((i + .5f) * MathF.Tau / corners.Length);
            corners[i] = middle + Vector2.Transform(new Vector2(cos, sin) * half, Matrix3x2.CreateRotation(turn * Angles.Radians));
        }
        return corners;
    }

    static IEnumerable<Vector2[]> Strokes(float width, Vector2[] points)
    {
        for (var i = 1; i < points.Length; i++)
        {
            var ahead = Vector2.Normalize(points[i] - points[i - 1]) * width / 2;
            var side = new Vector2(-ahead.Y, ahead.X);
            var (from, to) = (points[i - 1], points[i]);
            // Cut corners at both ends, beyond the points.
            yield return
            [
                from + side, from - ahead * .8f + side * .4f, from - ahead * .8f - side * .4f, from - side,
                to - side, to + ahead * .8f - side * .4f, to + ahead * .8f + side * .4f, to + side,
            ];
        }
    }
}
