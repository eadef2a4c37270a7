using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Lines that lie on the ground and shine: gold in the floor of a hall, embers in its cracks.</summary>
static class Inlays
{
    /// <summary>
    /// Through points of the land, of whose ground it keeps clear by a hand. Such a landmark is put at 0, 0, at the height 0.
    /// </summary>
    /// <param name="wide">Metres at the first point, and <paramref name="thin"/> at the last.</param>
    /// <param name="clear">Metres above the ground: what lies on top of another line needs more.</param>
    public static Landmark Inlay(this Landmark lines, LandMaker land, ReadOnlySpan<Vector2> through, float wide, float thin, Vector3 colour,
        float clear = .07f)
    {
        // Short pieces follow the ground, and neighbours share their corners.
        const int steps = 3;
        var pieces = (through.Length - 1) * steps;
        var (left, right) = Edge(through, 0);
        for (var i = 1; i <= pieces; i++)
        {
            var (next_left, next_right) = Edge(through, i);
            lines.Sheet(left, right, next_right, next_left, colour);
            (left, right) = (next_left, next_right);
        }
        return lines;

        (Vector3, Vector3) Edge(ReadOnlySpan<Vector2> through, int piece)
        {
            var (from, part) = (Math.Min(piece / steps, through.Length - 2), piece / (float)steps);
            var at = Vector2.Lerp(through[from], through[from + 1], part - from);
            // At a corner the line turns half way.
            var before = piece % steps == 0 && from > 0 && piece < pieces ? from - 1 : from;
            var way = Vector2.Normalize(through[from + 1] - through[from]) + Vector2.Normalize(through[before + 1] - through[before]);
            var aside = Vector2.Normalize(new(way.Y, -way.X)) * Angles.Ease(wide, thin, piece / (float)pieces) / 2;
            return (On(at - aside), On(at + aside));
        }

        Vector3 On(Vector2 at) => new(at.X, land.Height(at) + clear, at.Y);
    }
}
