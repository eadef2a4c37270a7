namespace Pawstead.Engine;

/// <summary>What the ground cannot hold: something above it that one walks under.</summary>
public sealed partial class Landmark
{
    /// <summary>
    /// A vault over a place. Where its underside runs down to the floor it is the wall too, and throws the shadow that the ground does
    /// not; where it stays up, one goes in and out. It is in nobody's way: the walls of the ground are.
    /// </summary>
    /// <param name="hole">Radius of the opening in its middle.</param>
    /// <param name="under">Height of the underside by the way from the middle, and <paramref name="back"/> that of the back.</param>
    public Landmark Roof(float hole, float radius, Func<Vector2, float> under, Func<Vector2, float> back, int rings = 12, int sides = 40)
    {
        var low = new Vector3[(rings + 1) * sides];
        var high = new Vector3[low.Length];
        for (var i = 0; i < low.Length; i++)
        {
            var (ring, side) = (i / sides, i % sides);
            var loose = ring == 0 ? .5f : .3f;
            var away = hole + (radius - hole) * (ring + builder.Between(-loose, loose)) / rings;
            var (sin, cos) = MathF.SinCos((side + ring % 2 * .5f + builder.Between(-.2f, .2f)) * MathF.Tau / sides);
            var at = new Vector2(cos, sin) * away;
            low[i] = new(at.X, under(at), at.Y);
            high[i] = new(at.X, MathF.Max(back(at), low[i].Y + .5f), at.Y);
        }
        for (var ring = 0; ring < rings; ring++)
            for (var side = 0; side < sides; side++)
            {
                var (a, b) = (ring * sides + side, ring * sides + (side + 1) % sides);
                var (c, d) = (a + sides, b + sides);
                var isTurned = ring % 2 == 1;
                Both(a, b, isTurned ? d : c);
                Both(isTurned ? a : b, d, c);
            }
        for (var side = 0; side < sides; side++)
        {
            Rim(side, (side + 1) % sides, -1);
            Rim(rings * sides + side, rings * sides + (side + 1) % sides, 1);
        }
        return this;

        void Both(int a, int b, int c)
        {
            Face(low[a], low[b], low[c], -Vector3.UnitY);
            Face(high[a], high[b], high[c], Vector3.UnitY);
        }

        void Rim(int a, int b, float outwards)
        {
            var way = low[a] with { Y = 0 } * outwards;
            Face(low[a], low[b], high[a], way);
            Face(low[b], high[b], high[a], way);
        }

        void Face(Vector3 a, Vector3 b, Vector3 c, Vector3 towards)
        {
            if (Vector3.Dot(Vector3.Cross(b - a, c - a), towards) < 0)
                (b, c) = (c, b);
            var up = Vector3.Normalize(Vector3.Cross(b - a, c - a)).Y;
            Facet(a, b, c, (up > .75f ? cover : body) * builder.Between(.86f, 1.1f));
        }
    }
}
