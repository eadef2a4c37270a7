using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Lines that lie on the ground and shine: gold in the floor of a hall, embers in its cracks.</summary>
static class Inlays
{
    /// <summary>Through points of the land, of whose ground it keeps clear by a hand. Such a landmark is put at 0, 0, at the height 0.</summary>
    /// <param name="wide">Metres at the first point, and <paramref name="thin"/> at the last.</param>
    public static Landmark Inlay(this Landmark lines, LandMaker land, ReadOnlySpan<Vector2> through, float wide, float thin, Vector3 colour)
    {
        const float clear = .07f;
        var pieces = through.Length - 1f;
        for (var i = 0; i < pieces; i++)
        {
            var (from, to) = (through[i], through[i + 1]);
            var aside = Vector2.Normalize(new(to.Y - from.Y, from.X - to.X)) / 2;
            var (near, far) = (aside * Wide(i), aside * Wide(i + 1));
            lines.Skin(On(from - near), On(from + near), On(to + far), colour).Skin(On(from - near), On(to + far), On(to - far), colour);
        }
        return lines;

        float Wide(int point) => Angles.Ease(wide, thin, point / pieces);
        Vector3 On(Vector2 at) => new(at.X, land.Height(at) + clear, at.Y);
    }
}
