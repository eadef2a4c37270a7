namespace Pawstead.Engine;

/// <summary>Level ground in high land, and the even slopes that lead from one height to another.</summary>
public sealed partial class LandMaker
{
    // Somebody has hewn steps here: their edges must not become dunes in the distance.
    bool hewn;

    /// <summary>A floor cut into high land, with steep walls: a pass, a gorge, a pit, the ground of a cave. Lower land stays.</summary>
    /// <param name="floor">Its height.</param>
    /// <param name="edge">Metres over which the walls rise.</param>
    /// <param name="ragged">
    /// How uneven walls and floor are, as a share of the width. 0 for what somebody has hewn. Where that is more than the edge, lone pits
    /// open beside it.
    /// </param>
    public void Cut(Course line, float width, float floor, float edge = 4, float ragged = .06f)
    {
        hewn |= ragged == 0;
        var seed = NextSeed();
        ReshapeAlong(line, width / 2 + edge * 2 + width * ragged, (p, ground) =>
        {
            var inside = (width / 2 + edge - line.Nearest(p).Distance + width * ragged * Noise.At(p / 9, seed)) / edge;
            var level = floor + MathF.Min(ragged * 4, .2f) * Noise.At(p / 5, seed + 1);
            return inside <= 0 || ground < level ? ground : Angles.Ease(ground, level, Angles.Soft(inside));
        });
    }

    /// <summary>The same as a round pit.</summary>
    public void Pit(Vector2 middle, float radius, float floor, float edge = 4, float ragged = .06f) =>
        Cut(new((middle.X, middle.Y), (middle.X, middle.Y + .01f)), radius * 2, floor, edge, ragged);

    /// <summary>An even way from the height of one place to that of another, through whatever steps lie between them.</summary>
    public void Ramp(Vector2 from, Vector2 to, float width)
    {
        var (low, high) = (Height(from), Height(to));
        Course line = new((from.X, from.Y), (to.X, to.Y));
        ReshapeAlong(line, width, (p, ground) =>
        {
            var nearest = line.Nearest(p);
            var even = Angles.Ease(low, high, nearest.Along / line.Length);
            return Angles.Ease(even, ground, Angles.Soft((nearest.Distance / width * 2 - .8f) / .4f));
        });
    }

    /// <summary>Whether a piece of ground has steps that only its finest facets show.</summary>
    bool HasSteps(int fromX, int fromZ)
    {
        const float step = .9f;
        for (var z = 1; hewn && z < TileSize; z++)
            for (var x = 1; x < TileSize; x++)
                if (Unevenness(fromX + x, fromZ + z) > step)
                    return true;
        return false;
    }

    /// <summary>On the right hand of someone who walks along a line the land sinks evenly, as beaches do.</summary>
    /// <param name="beach">Its height at the line.</param>
    /// <param name="fall">Metres down on each metre out.</param>
    /// <param name="deepest">How far below 0 it ends.</param>
    public void Slope(Course line, float beach, float fall, float deepest) =>
        Reshape(new(float.MinValue), new(float.MaxValue), (p, ground) =>
        {
            var nearest = line.Nearest(p);
            var beyond = nearest.Right ? nearest.Distance : -nearest.Distance;
            // The land behind is lifted first, or the sea would come into its hollows.
            return Angles.Ease(MathF.Max(ground, beach + .4f), MathF.Max(beach - beyond * fall, -deepest), Angles.Soft((beyond + 14) / 30));
        });
}
