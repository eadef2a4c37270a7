namespace Pawstead.Engine;

/// <summary>
/// The country beyond a map, which nobody enters: rings of facets that grow with the distance, and distant woods.
/// </summary>
sealed class Horizon
{
    const int Sectors = 12;

    // Metres beyond the edge of the map, and between the points of a ring.
    static readonly (float Out, float Apart)[] Rings =
    [
        (0, 4), (4, 5), (10, 6), (17, 8), (26, 9), (36, 11), (48, 12), (62, 14), (77, 15), (94, 17), (112, 18), (132, 20), (154, 22),
        (178, 24), (204, 26), (232, 28), (262, 30), (294, 32), (328, 35), (366, 39), (408, 43), (456, 50), (512, 60), (580, 75),
    ];

    const float WoodsFrom = 9, WoodsTo = 160, GroundOfAClump = 210;

    readonly Vector3[][] rings;
    readonly List<PlantInstance>[] woods = [.. Enumerable.Range(0, Sectors).Select(static _ => new List<PlantInstance>())];
    readonly Dice dice;

    public Horizon(Vector2 half, uint seed)
    {
        dice = new(seed);
        rings = new Vector3[Rings.Length][];
        for (var ring = 0; ring < Rings.Length; ring++)
        {
            var (away, apart) = Rings[ring];
            var count = (int)((half.X + half.Y + away * 1.6f) * 4 / apart);
            var points = rings[ring] = new Vector3[count];
            for (var i = 0; i < count; i++)
            {
                // The first ring lies on the edge itself.
                var shift = ring == 0 ? 0 : .5f * (Noise.Share(i, ring, seed) - .5f);
                var edge = OnEdge((i + shift) / count, half);
                var outwards = Vector2.Normalize(edge / half);
                var at = edge + outwards * (away + (ring == 0 ? 0 : apart * .5f * (Noise.Share(i, ring, seed + 1) - .5f)));
                points[i] = new(at.X, 0, at.Y);
            }
        }
    }

    public void Reshape(Vector2 least, Vector2 most, Func<Vector2, float, float> form)
    {
        foreach (var ring in rings)
            foreach (ref var point in ring.AsSpan())
                if (point.X >= least.X && point.Z >= least.Y && point.X <= most.X && point.Z <= most.Y)
                    point.Y = form(new(point.X, point.Z), point.Y);
    }

    /// <summary>Sectors that can be drawn or left out each.</summary>
    /// <param name="sea">Height below which no wood grows.</param>
    public List<LandPiece> Make(HeightGrid ground, Palette palette, float sea)
    {
        foreach (ref var point in rings[0].AsSpan()) point.Y = ground.Height(point.X, point.Z) - .05f;
        var builders = new MeshBuilder[Sectors];
        for (var sector = 0; sector < Sectors; sector++) builders[sector] = new();
        Hem(builders, ground, palette);
        for (var ring = 0; ring + 1 < rings.Length; ring++)
        {
            var planted = Rings[ring].Out is > WoodsFrom and < WoodsTo;
            Stitch(rings[ring], rings[ring + 1], (share, a, b, c) =>
            {
                var sector = (int)(share * Sectors);
                var wooded = Facet(builders[sector], palette, a, b, c);
                if (planted && !(a.Y < sea) && palette.Wood is { } colour) Plant(woods[sector], colour, wooded, a, b, c);
            });
        }
        return [.. builders.Select(static builder => LandPiece.Around(builder.ToMesh()))];
    }

    // Hangs down at the edge of the map, to below the lowest point that a coarse piece of the ground may have there: where the map ends
    // with a cliff, the sky would show between.
    void Hem(MeshBuilder[] builders, HeightGrid ground, Palette palette)
    {
        var edge = rings[0];
        for (var i = 0; i < edge.Length; i++)
        {
            var (a, b) = (edge[i], edge[(i + 1) % edge.Length]);
            var (lowest, normal) = (float.MaxValue, Vector3.UnitY);
            for (var share = -1.5f; share <= 2.5f; share += .125f)
            {
                var beside = Vector3.Lerp(a, b, share);
                lowest = MathF.Min(lowest, ground.Height(beside.X, beside.Z) - .5f);
                if (share is >= 0 and <= 1 && ground.Normal(beside.X, beside.Z) is var here && here.Y < normal.Y)
                    normal = here;
            }
            // Looks like the ground there, or a dark line would show where that is a little uneven.
            var colour = palette.Weather(palette.Soil(new(a.X, a.Z)), a, normal.Y);
            var builder = builders[i * Sectors / edge.Length];
            int top = Corner(b), low = Corner(a with { Y = lowest });
            builder.Triangle(top, Corner(a), low, colour);
            builder.Triangle(top, low, Corner(b with { Y = lowest }), colour);

            int Corner(Vector3 at) => builder.Corner(new() { Position = at, Normal = normal, Alpha = 255, Round = 110 });
        }
    }

    /// <summary>The trees on the slopes, by sector. They stand only after <see cref="Make"/>.</summary>
    public IEnumerable<PlantGroup> Woods =>
        woods.Where(static wood => wood.Count > 0).Select(static wood => PlantGroup.Around(PlantShapes.DistantWood, [.. wood]));

    // Walks round both rings at once, always ahead on the one that lags behind.
    static void Stitch(Vector3[] inner, Vector3[] outer, Action<float, Vector3, Vector3, Vector3> facet)
    {
        var (i, o) = (0, 0);
        while (i < inner.Length || o < outer.Length)
        {
            float innerShare = (i + 1f) / inner.Length, outerShare = (o + 1f) / outer.Length;
            var (a, b) = (inner[i % inner.Length], outer[o % outer.Length]);
            var share = MathF.Min((float)i / inner.Length, .9999f);
            if (i < inner.Length && (innerShare <= outerShare || o == outer.Length))
                facet(share, a, b, inner[++i % inner.Length]);
            else
                facet(share, a, b, outer[++o % outer.Length]);
        }
    }

    void Plant(List<PlantInstance> wood, Vector3 colour, float dense, Vector3 a, Vector3 b, Vector3 c)
    {
        var number = Vector3.Cross(b - a, c - a).Length() / 2 / GroundOfAClump * dense;
        for (; number > dice.Real(0, 1); number--)
        {
            float u = dice.Real(0, 1), v = dice.Real(0, 1);
            if (u + v > 1) (u, v) = (1 - u, 1 - v);
            var tint = colour * 128 * dice.Real(.85f, 1.15f);
            wood.Add(new()
            {
                Position = a + (b - a) * u + (c - a) * v, Scale = dice.Real(.8f, 1.3f), Yaw = dice.Real(0, MathF.Tau), Tall = 1,
                Red = (byte)tint.X, Green = (byte)tint.Y, Blue = (byte)tint.Z,
            });
        }
    }

    /// <returns>How densely trees stand there.</returns>
    static float Facet(MeshBuilder builder, Palette palette, Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        if (normal.Y < 0) (b, c, normal) = (c, b, -normal);
        var middle = (a + b + c) / 3;
        var place = new Vector2(middle.X, middle.Z);
        var soil = palette.Soil(place);
        var wooded = Math.Clamp((palette.TreeLine - middle.Y) / 12 + 2 * Noise.Layers(place / 50, 2, 11), 0, 1) * .85f;
        var colour = palette.Weather(Vector3.Lerp(soil, palette.Wood ?? soil, wooded), middle, normal.Y);
        colour *= .95f + .1f * Noise.Share((int)middle.X, (int)middle.Z, 12);
        builder.Triangle(Corner(a), Corner(b), Corner(c), colour);
        return normal.Y > .75f ? wooded : wooded * .3f;

        int Corner(Vector3 at) => builder.FlatCorner(new() { Position = at, Normal = normal, Alpha = 255 });
    }

    // Once around the rectangle.
    static Vector2 OnEdge(float share, Vector2 half)
    {
        var along = (share - MathF.Floor(share)) * 4;
        var side = (int)along;
        var t = (along - side) * 2 - 1;
        return side switch
        {
            0 => new Vector2(t, -1),
            1 => new Vector2(1, t),
            2 => new Vector2(-t, 1),
            _ => new Vector2(-1, -t),
        } * half;
    }
}
