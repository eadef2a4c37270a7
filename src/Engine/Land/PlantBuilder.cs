namespace Pawstead.Engine;

/// <summary>
/// Builds plants and rocks from few parts: limbs, skirts of needles, rough balls and blades. Everything varies with the seed.
/// </summary>
public sealed class PlantBuilder(uint seed)
{
    static readonly Vector3 Snow = Palette.Colour(0xe6edf4);

    readonly MeshBuilder builder = new();
    int drawn;

    /// <summary>Share of its colour by which whatever is built next shines by itself.</summary>
    public float Glow { get; set; }

    public Mesh ToMesh(bool leafy = false) => builder.ToMesh(leafy);

    /// <summary>The next chance, both ends included.</summary>
    public float Between(float from, float to) => from + (to - from) * Noise.Share(drawn++, 0, seed);

    /// <summary>A trunk, branch or stalk.</summary>
    /// <param name="end">Colour of the cut at its far end, none for an open one.</param>
    public PlantBuilder Limb(Vector3 from, Vector3 to, float thick, float thin, int sides, Vector3 colour, Vector3? end = null)
    {
        var way = Vector3.Normalize(to - from);
        var right = Vector3.Normalize(Vector3.Cross(MathF.Abs(way.Y) > .9f ? Vector3.UnitX : Vector3.UnitY, way));
        var ahead = Vector3.Cross(way, right);
        Span<int> low = stackalloc int[sides], high = stackalloc int[sides];
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            var outwards = right * cos + ahead * sin;
            low[i] = Corner(from + outwards * thick, outwards, 0);
            high[i] = Corner(to + outwards * thin, outwards, 0);
        }
        for (var i = 0; i < sides; i++)
        {
            var next = (i + 1) % sides;
            var shade = colour * Between(.88f, 1.08f);
            builder.Triangle(low[i], low[next], high[i], shade);
            builder.Triangle(low[next], high[next], high[i], shade);
        }
        if (end is not { } cut) return this;
        var middle = Corner(to, way, 0);
        for (var i = 0; i < sides; i++) builder.Triangle(middle, high[i], high[(i + 1) % sides], cut);
        return this;
    }

    /// <summary>A closed limb that bends through some points, each with its radius: a rock, a rib, a root.</summary>
    /// <param name="cover">What lies on the facets that look up.</param>
    internal PlantBuilder Bent(ReadOnlySpan<Vector4> through, int sides, float rough, Vector3 colour, Vector3 cover)
    {
        Span<int> rings = stackalloc int[through.Length * sides];
        var right = Vector3.UnitX;
        for (var ring = 0; ring < through.Length; ring++)
        {
            var way = Vector3.Normalize((through[Math.Min(ring + 1, through.Length - 1)] - through[Math.Max(ring - 1, 0)]).AsVector3());
            // Each ring keeps the turn of the one before.
            right -= way * Vector3.Dot(right, way);
            right = Vector3.Normalize(right.LengthSquared() > .01f ? right : Vector3.Cross(way, Vector3.UnitY));
            var ahead = Vector3.Cross(way, right);
            for (var i = 0; i < sides; i++)
            {
                var (sin, cos) = MathF.SinCos((i + ring % 2 * .5f) * MathF.Tau / sides);
                var outwards = right * cos + ahead * sin;
                rings[ring * sides + i] = Corner(
                    through[ring].AsVector3() + outwards * through[ring].W * Between(1 - rough, 1 + rough), outwards, 0);
            }
        }
        for (var ring = 0; ring + 1 < through.Length; ring++)
            for (var i = 0; i < sides; i++)
                Join(rings, sides, ring, i, Facet);
        Close(rings[..sides], through[0], through[1], turned: true);
        Close(rings[^sides..], through[^1], through[^2], turned: false);
        return this;

        void Close(ReadOnlySpan<int> rim, Vector4 end, Vector4 before, bool turned)
        {
            var way = Vector3.Normalize((end - before).AsVector3());
            var tip = Corner(end.AsVector3() + way * end.W * .3f, way, 0);
            for (var i = 0; i < rim.Length; i++)
            {
                var next = rim[(i + 1) % rim.Length];
                if (turned) Facet(tip, next, rim[i]);
                else Facet(tip, rim[i], next);
            }
        }

        void Facet(int a, int b, int c)
        {
            var (from, left, right) = (builder[a].Position, builder[b].Position, builder[c].Position);
            var up = Vector3.Normalize(Vector3.Cross(left - from, right - from)).Y;
            var height = (from.Y + left.Y + right.Y) / 3;
            // Rock lies in bands, and little light gets below it.
            var shade = (1 + rough * .9f * MathF.Sin(height * 1.5f)) * (1 - .42f * Math.Clamp(-up, 0, 1));
            builder.Triangle(a, b, c, (up > .5f ? cover : colour * shade) * Between(.9f, 1.06f));
        }
    }

    /// <summary>A cone of drooping branches around the trunk.</summary>
    /// <param name="closed">With an underside, for the lowest one.</param>
    /// <param name="snow">Share of the branches that snow covers, from the trunk outwards.</param>
    public PlantBuilder Skirt(Vector3 foot, float radius, float height, int sides, Vector3 colour, bool closed = false, float snow = 0)
    {
        Span<int> rim = stackalloc int[sides];
        var turn = Between(0, MathF.Tau);
        for (var i = 0; i < sides; i++)
        {
            var isLong = i % 2 == 0 && sides > 6;
            var reach = radius * Between(.9f, 1.08f) * (isLong || sides <= 6 ? 1 : .74f);
            var (sin, cos) = MathF.SinCos(turn + (i + Between(-.2f, .2f)) * MathF.Tau / sides);
            rim[i] = Corner(foot + new Vector3(cos * reach, isLong ? -.12f * height : .02f * height, sin * reach), new(cos, .6f, sin),
                .25f);
        }
        var top = Corner(foot + new Vector3(Between(-.06f, .06f) * radius, height, Between(-.06f, .06f) * radius), Vector3.UnitY, .35f);
        var under = closed ? Corner(foot + new Vector3(0, height * .22f, 0), -Vector3.UnitY, 0) : 0;
        for (var i = 0; i < sides; i++)
        {
            var next = (i + 1) % sides;
            var shade = colour * Between(.86f, 1.14f);
            if (snow > 0 && sides > 4)
                Laden(top, rim[next], rim[i], snow * Between(.85f, 1.1f), shade);
            else
                builder.Triangle(top, rim[next], rim[i], Vector3.Lerp(shade, Snow, snow * .6f));
            // Little light comes from below, and it should not end in black.
            if (closed) builder.Triangle(under, rim[i], rim[next], colour * 1.5f);
        }
        return this;
    }

    // Snow lies on the branches down to that share; their ends look out.
    void Laden(int top, int left, int right, float share, Vector3 colour)
    {
        int a = Between(left, share), b = Between(right, share);
        builder.Triangle(top, a, b, Snow);
        builder.Triangle(a, left, right, colour);
        builder.Triangle(a, right, b, colour);

        int Between(int end, float share) =>
            Corner(Vector3.Lerp(builder[top].Position, builder[end].Position, share), new(0, 1, .01f), .3f);
    }

    /// <summary>A rough ball of leaves. Darker below, lighter above.</summary>
    /// <param name="rings">Rings of corners between the poles: 1 is coarse, 3 fine.</param>
    /// <param name="sway">How much the wind moves it, 0 to 1.</param>
    public PlantBuilder Ball(Vector3 middle, Vector3 radii, int sides, int rings, float rough, Vector3 low, Vector3 high, float sway = 0) =>
        Round(middle, radii, sides, rings, MathF.PI / (rings + 1), rough, low, high, sway);

    /// <summary>The same on the ground, without the half that nobody sees: a bush, a stone. The middle is on the ground.</summary>
    public PlantBuilder Dome(Vector3 middle, Vector3 radii, int sides, int rings, float rough, Vector3 low, Vector3 high, float sway = 0) =>
        Round(middle, radii, sides, rings, 1.85f / rings, rough, low, high, sway);

    // The step is the angle from one ring to the next. When they do not reach the lower pole, it stays open.
    PlantBuilder Round(Vector3 middle, Vector3 radii, int sides, int rings, float step, float rough, Vector3 low, Vector3 high, float sway)
    {
        Span<int> corners = stackalloc int[sides * rings];
        var top = At(0, 0);
        for (var ring = 0; ring < rings; ring++)
            for (var i = 0; i < sides; i++)
                corners[ring * sides + i] = At(step * (ring + 1), MathF.Tau * (i + ring % 2 * .5f) / sides);
        var closed = step * (rings + 1) > 3.1f;
        var bottom = closed ? At(MathF.PI, 0) : top;
        for (var i = 0; i < sides; i++)
        {
            var next = (i + 1) % sides;
            Facet(top, corners[next], corners[i]);
            for (var ring = 0; ring + 1 < rings; ring++)
                Join(corners, sides, ring, i, Facet);
            if (closed) Facet(bottom, corners[(rings - 1) * sides + i], corners[(rings - 1) * sides + next]);
        }
        return this;

        int At(float down, float around)
        {
            var (sin, cos) = MathF.SinCos(down);
            var (north, east) = MathF.SinCos(around);
            var outwards = new Vector3(sin * east, cos, sin * north);
            return Corner(middle + outwards * radii * Between(1 - rough, 1 + rough), outwards, sway);
        }

        void Facet(int a, int b, int c)
        {
            var height = (builder[a].Position.Y + builder[b].Position.Y + builder[c].Position.Y) / 3;
            var share = Math.Clamp((height - middle.Y) / radii.Y * .55f + .5f, 0, 1);
            builder.Triangle(a, b, c, Vector3.Lerp(low, high, share) * Between(.92f, 1.08f));
        }
    }

    /// <summary>Two facets from a side of one ring to the next ring. Every other ring is turned by half a side.</summary>
    static void Join(ReadOnlySpan<int> corners, int sides, int ring, int side, Action<int, int, int> facet)
    {
        var next = (side + 1) % sides;
        var low = corners.Slice(ring * sides, sides);
        var high = corners.Slice((ring + 1) * sides, sides);
        var isTurned = ring % 2 == 1;
        facet(low[side], low[next], high[isTurned ? next : side]);
        facet(low[isTurned ? side : next], high[next], high[side]);
    }

    /// <summary>A thin leaf that bends over: two triangles, or one when it has no bend.</summary>
    public PlantBuilder Blade(Vector3 foot, Vector3 tip, float wide, float bend, Vector3 low, Vector3 high)
    {
        var outwards = new Vector3(tip.X - foot.X, 0, tip.Z - foot.Z);
        var side = outwards.LengthSquared() > 1e-6f ? Vector3.Normalize(new(-outwards.Z, 0, outwards.X)) : Vector3.UnitX;
        int a = Blade(foot - side * wide / 2, 0), b = Blade(foot + side * wide / 2, 0), c = Blade(tip, .9f);
        if (bend <= 0)
        {
            builder.Triangle(a, b, c, Vector3.Lerp(low, high, .5f));
            return this;
        }
        var knee = Vector3.Lerp(foot, tip, .55f) + new Vector3(0, bend, 0);
        int d = Blade(knee - side * wide * .45f, .4f), e = Blade(knee + side * wide * .45f, .4f);
        builder.Triangle(a, b, d, low);
        builder.Triangle(b, e, d, low);
        builder.Triangle(d, e, c, high);
        return this;

        // Lit like the ground it stands on.
        int Blade(Vector3 at, float sway) => Corner(at, Vector3.UnitY, sway, round: 127);
    }

    /// <summary>A single facet, such as a petal.</summary>
    public PlantBuilder Petal(Vector3 a, Vector3 b, Vector3 c, Vector3 colour)
    {
        builder.Triangle(Corner(a), Corner(b), Corner(c), colour);
        return this;

        int Corner(Vector3 at) => this.Corner(at, Vector3.UnitY, .7f, round: 127);
    }

    /// <summary>A flat facet whose cross(b - a, c - a) points outwards.</summary>
    internal void Facet(Vector3 a, Vector3 b, Vector3 c, Vector3 colour)
    {
        var normal = Vector3.Cross(b - a, c - a);
        builder.Triangle(Corner(a), Corner(b), Corner(c), colour);

        int Corner(Vector3 at) => builder.FlatCorner(Vertex(at, normal, 0));
    }

    int Corner(Vector3 at, Vector3 normal, float sway, sbyte round = 0) => builder.Corner(Vertex(at, normal, sway, round));

    Vertex Vertex(Vector3 at, Vector3 normal, float sway, sbyte round = 0) => new()
    {
        Position = at, Normal = Vector3.Normalize(normal), Round = round, Alpha = (byte)(255 * (1 - sway)), Weight0 = (byte)(255 * Glow),
    };
}
