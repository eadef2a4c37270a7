namespace Pawstead.Engine;

/// <summary>What somebody has built, and layers of rock that look as if.</summary>
public sealed partial class Landmark
{
    /// <summary>A hewn stone with chipped corners.</summary>
    /// <param name="chip">How much the corners have lost, as a share of the shortest edge.</param>
    public Landmark Block(Vector3 middle, Vector3 size, float yaw = 0, float pitch = 0, float roll = 0, float chip = .05f,
        Vector3? colour = null, Vector3? lying = null)
    {
        var turn = Angles.Turn(yaw, pitch, roll);
        var loss = MathF.Min(size.X, MathF.Min(size.Y, size.Z)) * chip;
        Span<Vector3> at = stackalloc Vector3[8];
        for (var i = 0; i < 8; i++)
        {
            var corner = new Vector3(i % 2 - .5f, i / 2 % 2 - .5f, i / 4 - .5f) * size;
            corner += new Vector3(builder.Between(-1, 1), builder.Between(-1, 1), builder.Between(-1, 1)) * loss;
            at[i] = middle + Vector3.Transform(corner, turn);
        }
        foreach (var (a, b, c, d) in (ReadOnlySpan<(int, int, int, int)>)
            [(0, 1, 3, 2), (5, 4, 6, 7), (4, 0, 2, 6), (1, 5, 7, 3), (2, 3, 7, 6), (4, 5, 1, 0)])
            Wall(at[a], at[b], at[c], at[d], middle, colour ?? body, lying ?? cover);
        if (!isAiry)
            solids.Add(new(ObstacleShape.Box, middle, turn, size, Layer.Default));
        return this;
    }

    /// <summary>A flat stone of ragged outline with a level top: a layer of rock, a step, a drum of a pillar.</summary>
    /// <param name="stretch">How much longer it is ahead than aside.</param>
    /// <param name="lean">How much wider it is below.</param>
    public Landmark Slab(Vector3 top, float radius, float thick, float stretch = 1, float yaw = 0, int sides = 11, float ragged = .16f,
        float lean = .12f)
    {
        var turn = Angles.Turn(yaw);
        Span<Vector3> high = stackalloc Vector3[sides], low = stackalloc Vector3[sides];
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos((i + builder.Between(-.25f, .25f)) * MathF.Tau / sides);
            var outwards = Vector3.Transform(new Vector3(cos, 0, sin * stretch) * radius * builder.Between(1 - ragged, 1 + ragged), turn);
            high[i] = top + outwards + new Vector3(0, builder.Between(-.04f, .04f) * thick, 0);
            low[i] = top + outwards * (1 + lean * builder.Between(-.6f, 1)) - new Vector3(0, thick, 0);
        }
        var middle = top - new Vector3(0, thick / 2, 0);
        var band = body * (1 + .1f * MathF.Sin(top.Y * 1.9f));
        for (var i = 0; i < sides; i++)
        {
            var next = (i + 1) % sides;
            Wall(high[i], high[next], low[next], low[i], middle, band, cover);
            Facet(top, high[next], high[i], cover * builder.Between(.93f, 1.05f));
            Facet(middle - new Vector3(0, thick / 2, 0), low[i], low[next], body * .6f);
        }
        // As no solid is round, boxes from long to wide fill its outline: nobody sinks into its side.
        for (var corner = 15; corner < 90 && !isAiry; corner += 15)
        {
            var (sin, cos) = MathF.SinCos(corner * Angles.Radians);
            solids.Add(new(ObstacleShape.Box, middle, turn, new Vector3(cos, 0, sin * stretch) * 2 * radius + new Vector3(0, thick, 0),
                Layer.Default));
        }
        return this;
    }

    /// <summary>A thin skin that is seen from both sides: a wing, a sail, a banner.</summary>
    public Landmark Skin(Vector3 a, Vector3 b, Vector3 c, Vector3? colour = null)
    {
        var shade = (colour ?? body) * builder.Between(.9f, 1.1f);
        Facet(a, b, c, shade);
        Facet(a, c, b, shade);
        return this;
    }

    /// <summary>Something flat on the ground, with four corners in a row around it. It is seen from above and throws no shadow.</summary>
    public Landmark Sheet(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 colour)
    {
        if (Vector3.Cross(b - a, c - a).Y < 0)
            (b, d) = (d, b);
        builder.Facet(a, b, c, colour * builder.Between(.9f, 1.1f));
        builder.Facet(a, c, d, colour * builder.Between(.9f, 1.1f));
        return this;
    }

    /// <summary>Four corners in a row around a side that looks away from the middle. Cover lies on what looks up.</summary>
    void Wall(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 middle, Vector3 stone, Vector3 lying)
    {
        if (Vector3.Dot(Vector3.Cross(b - a, d - a), a - middle) < 0)
            (b, d) = (d, b);
        var up = Vector3.Normalize(Vector3.Cross(b - a, d - a)).Y;
        var shade = (up > .6f ? lying : stone * (1 - .3f * Math.Clamp(-up, 0, 1))) * builder.Between(.9f, 1.07f);
        Facet(a, b, c, shade);
        Facet(a, c, d, shade * .97f);
    }

    void Facet(Vector3 a, Vector3 b, Vector3 c, Vector3 colour)
    {
        hasShadow = true;
        builder.Facet(a, b, c, colour);
    }
}
