namespace Pawstead.Engine;

/// <summary>Lakes and rivers, their beds and their banks.</summary>
public sealed partial class LandMaker
{
    // A wolf stands and drinks on the shelf; behind it, it swims.
    const float IceHeight = .12f;
    const float ShelfWidth = 2.3f, ShelfDepth = .15f, LeastSwimmingDepth = 1.6f, MostDepth = 5;

    /// <summary>How far the surface reaches under the shore, so that the facets of the ground cut it.</summary>
    const float UnderShore = 2.9f;

    /// <summary>Heights of the water, no number where there is none.</summary>
    readonly float[] levels;

    /// <summary>Water that carries.</summary>
    readonly bool[] frozen;
    LandArea? black;

    /// <summary>Metres to the waterline: positive on land, negative in the water.</summary>
    float[] shores = [];
    bool filled, hasWater;

    /// <summary>A lake of ragged outline. Its surface lies at that height.</summary>
    public void Lake(Vector2 at, float radius, float level)
    {
        var seed = NextSeed();
        Wet(at - new Vector2(radius * 1.5f), at + new Vector2(radius * 1.5f), (p, _) =>
            Vector2.Distance(p, at) < radius * (1 + .22f * Noise.At(p / radius * 1.7f, seed) + .08f * Noise.At(p / radius * 5, seed + 1))
                ? level : float.NaN);
    }

    /// <summary>A river or brook. The y of its course is the height of its surface. Up to 5 m wide it can be waded.</summary>
    public void River(Course course, float width)
    {
        var seed = NextSeed();
        Wet(course.Least - new Vector2(width), course.Most + new Vector2(width), (p, before) =>
        {
            var nearest = course.Nearest(p);
            return float.IsNaN(before) && nearest.Distance < width / 2 * (1 + .3f * Noise.At(p / width / 2, seed)) ? nearest.Y : before;
        });
    }

    /// <summary>Lays solid ice over that part of the water.</summary>
    public void Freeze(LandArea where)
    {
        for (var i = 0; i < levels.Length; i++)
            frozen[i] |= !float.IsNaN(levels[i]) && where.At(PlaceOf(i)) > .5f;
    }

    /// <summary>Where the water there is deep, it is black and mirrors little of the sky: nobody takes it for a pond.</summary>
    public void Blacken(LandArea where) => black = where;

    void Wet(Vector2 least, Vector2 most, Func<Vector2, float, float> level)
    {
        if (filled)
            throw new InvalidOperationException("Water comes before paths and plants.");
        hasWater = true;
        var from = Vector2.Clamp(least + Half, Vector2.Zero, Half * 2);
        var to = Vector2.Clamp(most + Half, Vector2.Zero, Half * 2);
        for (var z = (int)from.Y; z <= (int)to.Y; z++)
        {
            for (var x = (int)from.X; x <= (int)to.X; x++)
            {
                var height = level(new Vector2(x, z) - Half, levels[Index(x, z)]);
                if (!float.IsNaN(height)) levels[Index(x, z)] = height;
            }
        }
    }

    /// <summary>Digs the beds and lays the banks. From now on the relief stands.</summary>
    void FillWater()
    {
        if (filled) return;
        filled = true;
        shores = new float[heights.Length];
        if (!hasWater)
        {
            Array.Fill(shores, Far);
            return;
        }
        var dry = new NearestCells(width + 1, levels.Length, i => float.IsNaN(levels[i]) || frozen[i]);
        var wet = new NearestCells(width + 1, levels.Length, i => !float.IsNaN(levels[i]));
        var open = frozen.Contains(true)
            ? new NearestCells(width + 1, levels.Length, i => !float.IsNaN(levels[i]) && !frozen[i]) : wet;
        for (var i = 0; i < heights.Length; i++)
        {
            if (frozen[i])
            {
                heights[i] = levels[i] + IceHeight;
                shores[i] = open.Distance(i) - .5f;
                continue;
            }
            if (IsSea(i))
            {
                shores[i] = .5f - dry.Distance(i);
                heights[i] = MathF.Min(heights[i], levels[i] - .06f);
                continue;
            }
            if (wet[i] == i)
            {
                var from = dry.Distance(i);
                shores[i] = .5f - from;
                heights[i] = levels[i] - (from < ShelfWidth ? ShelfDepth
                    : MathF.Min(LeastSwimmingDepth + .15f * (from - ShelfWidth), MostDepth));
                continue;
            }
            var away = wet.Distance(i);
            shores[i] = open.Distance(i) - .5f;
            heights[i] = IsSea(wet[i]) ? MathF.Max(heights[i], sea + .03f) : Bank(heights[i], levels[wet[i]], away);
        }
        for (var i = 0; i < heights.Length; i++)
            if (open[i] != i)
                levels[i] = open.Distance(i) < UnderShore ? levels[open[i]] : float.NaN;
    }

    // A beach first, then a slope that cuts into high land; low land is dammed up.
    static float Bank(float ground, float level, float away)
    {
        var most = level + .1f + .05f * away + .018f * away * away;
        var least = level + .1f + .02f * MathF.Min(away, 4) - MathF.Max(away - 4, 0) * .25f;
        if (ground > most) ground = most + (ground - most) * Angles.Soft((away - 6) / 40);
        return MathF.Max(ground, least);
    }

    HeightGrid? MakeIce()
    {
        if (!frozen.Contains(true)) return null;
        var surface = new float[heights.Length];
        // A little above the ground, so that rays from above meet the ice first.
        for (var i = 0; i < surface.Length; i++) surface[i] = frozen[i] ? heights[i] + .02f : float.NaN;
        return new(-Half, width, depth, surface);
    }

    List<LandPiece> MakeWater()
    {
        var pieces = new List<LandPiece>();
        const int size = 80;
        for (var z = 0; hasWater && z < depth; z += size)
            for (var x = 0; x < width; x += size)
                if (new WaterMesh(this, x, z, Math.Min(x + size, width), Math.Min(z + size, depth)).Make() is { } mesh)
                    pieces.Add(LandPiece.Around(mesh));
        if (!float.IsNaN(sea))
            pieces.Add(OpenWater());
        return pieces;
    }

    /// <summary>Cuts the surface into large squares on the open lake and small ones along the shores.</summary>
    sealed class WaterMesh(LandMaker maker, int fromX, int fromZ, int toX, int toZ)
    {
        const int LargeSquare = 8;

        readonly MeshBuilder builder = new();
        readonly Dictionary<int, int> corners = [];

        public Mesh? Make()
        {
            for (var z = fromZ; z < toZ; z += LargeSquare)
                for (var x = fromX; x < toX; x += LargeSquare)
                    Cut(x, z, LargeSquare);
            return builder.Triangles > 0 ? builder.ToMesh() : null;
        }

        void Cut(int x, int z, int size)
        {
            if (x >= toX || z >= toZ) return;
            var whole = x + size <= toX && z + size <= toZ;
            if (size == 1 || whole && IsOpen(x, z, size))
            {
                if (size > 1 || IsWet(x, z)) Square(x, z, size);
                return;
            }
            var half = size / 2;
            Cut(x, z, half);
            Cut(x + half, z, half);
            Cut(x, z + half, half);
            Cut(x + half, z + half, half);
        }

        // Deep and level all over.
        bool IsOpen(int x, int z, int size)
        {
            var level = maker.levels[maker.Index(x, z)];
            for (var i = z; i <= z + size; i++)
                for (var j = x; j <= x + size; j++)
                    if (maker.shores[maker.Index(j, i)] > -4 || maker.levels[maker.Index(j, i)] != level)
                        return false;
            return true;
        }

        bool IsWet(int x, int z)
        {
            var below = false;
            for (var corner = 0; corner < 4; corner++)
            {
                var index = maker.Index(x + corner % 2, z + corner / 2);
                if (float.IsNaN(maker.levels[index])) return false;
                below |= maker.heights[index] < maker.levels[index];
            }
            return below;
        }

        void Square(int x, int z, int size)
        {
            int a = Corner(x, z), b = Corner(x + size, z), c = Corner(x, z + size), d = Corner(x + size, z + size);
            var colour = Colour(x, z, size);
            builder.Triangle(a, c, b, colour);
            builder.Triangle(b, c, d, colour);
        }

        int Corner(int x, int z)
        {
            var index = maker.Index(x, z);
            if (corners.TryGetValue(index, out var known)) return known;
            var depth = Math.Clamp((maker.levels[index] - maker.heights[index]) / 2, 0, 1);
            var place = maker.PlaceOf(index);
            return corners[index] = builder.Corner(WaterCorner(
                new(place.X, maker.levels[index], place.Y), depth, maker.hasBreakers && maker.levels[index] == maker.sea,
                maker.black?.At(place) ?? 0));
        }

        Vector3 Colour(int x, int z, int size)
        {
            var palette = maker.Palette;
            var depth = 0f;
            var slope = 0f;
            for (var corner = 0; corner < 4; corner++)
            {
                var index = maker.Index(x + corner % 2 * size, z + corner / 2 * size);
                depth += (maker.levels[index] - maker.heights[index]) / 4;
                slope = MathF.Max(slope, MathF.Abs(maker.levels[index] - maker.levels[maker.Index(x, z)]) / size);
            }
            var colour = Vector3.Lerp(palette.Shallows, palette.Water, Math.Clamp(depth / 1.6f, 0, 1));
            // Where it runs down steeply it foams.
            return Vector3.Lerp(colour, palette.Foam, Math.Clamp((slope - .08f) * 6, 0, .9f));
        }
    }
}
