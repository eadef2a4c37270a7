using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// A smooth line through a few corners, nowhere in the ground unless it begins or ends deep in it. All clients draw the same one from them.
/// </summary>
sealed class Way
{
    public const int Most_Corners = 24;

    // What no honest owner exceeds.
    public const float Longest = 5000; // metres
    public const float Fastest = 200; // metres a second

    const float Spacing = 1.5f; // metres between two points of the line
    const float Room = 1.2f; // metres from the ground

    // By which it may rise from the ground, and come down to it, on each piece.
    const float Climb = .15f;

    // Metres below the ground from which it is meant so.
    const float Dug = 5;

    readonly List<Vector3> corners = [], line = [], rough = [];

    // Where it points at its begin, and metres from one point of the line to the next.
    Vector3 heading;
    float piece = 1;
    byte number;
    float pace;
    bool stops;

    /// <summary>By which clients tell it from the ones before and after it.</summary>
    public byte Number => number;

    /// <summary>Metres a second that it is made for.</summary>
    public float Pace => pace;

    /// <summary>It ends in a hover, or on the ground, and not in another way.</summary>
    public bool Stops => stops;

    public float Length => (line.Count - 1) * piece;
    public Vector3 End => line[^1];
    public Vector3 End_Heading => Vector3.Normalize(line[^1] - line[^2]);

    public void Lead(byte number, Vector3 from, Vector3 heading, ReadOnlySpan<Vector3> through, float pace, bool stops, Land land)
    {
        (this.number, this.heading, this.pace, this.stops) = (number, heading, pace, stops);
        corners.Clear();
        corners.Add(from);
        Turn_Towards(through[0]);
        foreach (var corner in through)
            if (Vector3.Distance(corner, corners[^1]) > 1)
                corners.Add(corner);
        if (corners.Count == 1)
            corners.Add(from + heading);
        if (corners.Count > Most_Corners)
            throw new ArgumentException($"A way has at most {Most_Corners} corners: fly a longer one in parts.");
        Draw(land);
    }

    /// <summary>What all clients must know to draw it. False when nobody could have flown such a way.</summary>
    public bool Stream(ref StateStream s, Land land)
    {
        var count = corners.Count;
        s.Value(ref number);
        s.Value(ref pace);
        s.Value(ref stops);
        s.Value(ref heading);
        s.Value(ref count, 2, Most_Corners);
        if (s.Malformed)
            return false;
        if (!s.Writing)
            corners.Clear();
        var length = 0f;
        for (var i = 0; i < count; i++)
        {
            var corner = s.Writing ? corners[i] : default;
            s.Value(ref corner);
            if (s.Writing)
                continue;
            if (i > 0)
                length += Vector3.Distance(corners[^1], corner) is > .1f and var step ? step : Longest;
            corners.Add(corner);
        }
        if (s.Writing)
            return true;
        if (s.Malformed || !(length < Longest && heading.Length() is > .9f and < 1.1f && pace is > 0 and < Fastest))
            return false;
        Draw(land);
        return true;
    }

    /// <summary>The point that many metres along the way. Before and after it, it goes on straight.</summary>
    public Vector3 Point(float at)
    {
        var steps = at / piece;
        if (steps <= 0)
            return line[0] + heading * at;
        if (steps >= line.Count - 1)
            return stops ? End : End + End_Heading * (at - Length);
        var i = (int)steps;
        return Vector3.Lerp(line[i], line[i + 1], steps - i);
    }

    /// <summary>Nobody so heavy turns on the spot: what lies behind is reached in a bow.</summary>
    void Turn_Towards(Vector3 goal)
    {
        var radius = Math.Clamp(pace * pace / 13, 9, 42);
        var ahead = Vector3.Normalize(heading with { Y = 0 });
        for (var bows = 0; bows < 2; bows++)
        {
            var from = corners[^1];
            var way = (goal - from) with { Y = 0 };
            if (way.Length() < 2 || Vector3.Dot(ahead, way) > .35f * way.Length())
                return;
            var side = new Vector3(ahead.Z, 0, -ahead.X);
            side *= Vector3.Dot(side, way) < 0 ? -1 : 1;
            corners.Add(from + radius * (ahead + side) + new Vector3(0, (goal.Y - from.Y) * .3f, 0));
            ahead = side;
        }
    }

    void Draw(Land land)
    {
        Bend();
        if (!Is_Dug(corners[0], land) && !Is_Dug(corners[^1], land))
            Rise_Above(land);
        Cut();
    }

    static bool Is_Dug(Vector3 corner, Land land) => land.Height(corner) - corner.Y > Dug;

    /// <summary>Through all corners, without a kink.</summary>
    void Bend()
    {
        rough.Clear();
        var from = heading;
        for (var i = 0; i + 1 < corners.Count; i++)
        {
            var (a, b) = (corners[i], corners[i + 1]);
            var to = i + 2 < corners.Count ? Through(a, b, corners[i + 2]) : Last(a, b, from);
            var length = Vector3.Distance(a, b);
            var pieces = Math.Max(2, (int)(length / Spacing));
            for (var k = 0; k < pieces; k++)
            {
                var t = k / (float)pieces;
                var (square, cube) = (t * t, t * t * t);
                rough.Add((2 * cube - 3 * square + 1) * a + (cube - 2 * square + t) * length * from
                    + (3 * square - 2 * cube) * b + (cube - square) * length * to);
            }
            from = to;
        }
        rough.Add(corners[^1]);
    }

    static Vector3 Through(Vector3 a, Vector3 b, Vector3 c)
    {
        var (before, after) = (Vector3.Distance(a, b), Vector3.Distance(b, c));
        var way = (b - a) * (after / before) + (c - b) * (before / after);
        return way.LengthSquared() > 1e-4f ? Vector3.Normalize(way) : Vector3.Normalize(b - a);
    }

    // It arrives level.
    Vector3 Last(Vector3 a, Vector3 b, Vector3 from)
    {
        var way = 2 * Vector3.Normalize(b - a) - from * .6f;
        return Vector3.Normalize(stops ? way with { Y = way.Y * .2f } : way);
    }

    void Rise_Above(Land land)
    {
        var first = rough[0].Y - land.Height(rough[0]);
        for (var i = 0; i < rough.Count; i++)
        {
            var room = MathF.Min(Room, first + Climb * i);
            if (stops)
                room = MathF.Min(room, Climb * (rough.Count - 1 - i));
            rough[i] = rough[i] with { Y = MathF.Max(rough[i].Y, land.Height(rough[i]) + room) };
        }
        for (var pass = 0; pass < 3; pass++)
            for (var i = 1; i + 1 < rough.Count; i++)
                rough[i] = rough[i] with { Y = MathF.Max(rough[i].Y, (rough[i - 1].Y + rough[i + 1].Y) / 2) };
    }

    /// <summary>Into equal pieces, so that a length leads to its place at once.</summary>
    void Cut()
    {
        var whole = 0f;
        for (var i = 1; i < rough.Count; i++)
            whole += Vector3.Distance(rough[i - 1], rough[i]);
        var count = Math.Max(2, (int)(whole / Spacing));
        piece = whole / count;
        line.Clear();
        line.Add(rough[0]);
        var (next, passed) = (1, 0f);
        for (var i = 1; i < count; i++)
        {
            float step;
            while (passed + (step = Vector3.Distance(rough[next - 1], rough[next])) < i * piece && next < rough.Count - 1)
                (passed, next) = (passed + step, next + 1);
            line.Add(Vector3.Lerp(rough[next - 1], rough[next], step < 1e-4f ? 0 : Math.Clamp((i * piece - passed) / step, 0, 1)));
        }
        line.Add(rough[^1]);
    }
}
