namespace Pawstead.Desktop;

/// <summary>The meshes of which particles and spectacles are made.</summary>
static class FormMeshes
{
    static readonly Mesh ball = Ball(0), ring = Ring();

    // In the order of their enums.
    static readonly Mesh[] forms =
    [
        ball,
        Turned(5, true, (-.5f, 0), (-.22f, .36f), (.15f, .27f), (.5f, .12f), (1, 0)),
        Turned(6, true, (-.5f, 0), (-.26f, .42f), (.24f, .44f), (.5f, 0)),
        Turned(5, false, (-.5f, 0), (-.22f, .36f), (.15f, .27f), (1, 0)),
        Shard(),
        Turned(5, false, (0, .5f), (.3f, .48f), (.68f, .40f), (1, 0)),
        Turned(4, false, (0, .5f), (1, .5f)),
        Plate(1), Plate(.55f), Halo(), ring,
    ];
    static readonly Mesh[] particles = [ball, Ball(.8f), Shard(), Leaf(), ring, Of(Form.Flame)];

    public static Mesh Of(Form form) => forms[(int)form];
    public static Mesh Of(ParticleShape shape) => particles[(int)shape];

    // Eight corners around two poles, of which the upper one may be drawn out.
    static Mesh Ball(float point)
    {
        const int Sides = 5;
        // Dust takes the light as the ground does, or it would look like boulders.
        var soft = point == 0;
        var builder = new MeshBuilder();
        Corner(new(0, -.5f, 0));
        for (var ring = 0; ring < 2; ring++)
            for (var i = 0; i < Sides; i++)
            {
                var (sin, cos) = MathF.SinCos((i + ring * .5f) * MathF.Tau / Sides);
                var width = ring == 0 ? .45f : .45f * (1 - point * .6f);
                Corner(new(sin * width, (ring - .5f) * .45f, cos * width));
            }
        Corner(new(0, .5f, 0));
        for (var i = 0; i < Sides; i++)
        {
            var next = (i + 1) % Sides;
            int a = 1 + i, b = 1 + next, c = 1 + Sides + i, d = 1 + Sides + next;
            Triangle(0, b, a);
            Triangle(a, b, c);
            Triangle(b, d, c);
            Triangle(c, d, 1 + 2 * Sides);
        }
        return builder.ToMesh();

        void Corner(Vector3 at) => builder.Corner(new()
        {
            Position = at, Normal = Vector3.Normalize(soft ? at + new Vector3(0, .5f, 0) : at), Alpha = 255,
            Round = (sbyte)(soft ? 127 : 0),
        });
        void Triangle(int a, int b, int c) =>
            builder.Triangle(a, b, c, Vector3.One * (soft ? .93f + .07f * MathF.Sin(a * 5 + b * 3 + c) : 1));
    }

    /// <summary>Rings of corners around the upright axis, closed where their radius is 0.</summary>
    /// <param name="fiery">It leans, and is redder towards its tip.</param>
    static Mesh Turned(int sides, bool fiery, params (float Y, float Radius)[] rings)
    {
        var crystal = rings[0].Radius > .4f && rings[^1].Radius == 0;
        var builder = new MeshBuilder();
        for (var r = 0; r + 1 < rings.Length; r++)
            for (var i = 0; i < sides; i++)
            {
                Vector3 a = At(r, i), b = At(r, i + 1), c = At(r + 1, i), d = At(r + 1, i + 1);
                if (rings[r].Radius == 0)
                    Face(a, d, c);
                else
                    Face(a, b, c);
                if (rings[r].Radius > 0 && rings[r + 1].Radius > 0)
                    Face(b, d, c);
            }
        return builder.ToMesh();

        Vector3 At(int ring, int side)
        {
            var (sin, cos) = MathF.SinCos((side + ring * .5f) * MathF.Tau / sides);
            var (y, radius) = rings[ring];
            return new(sin * radius + (fiery && y > 0 ? .22f * y * y : 0), y, cos * radius);
        }

        void Face(Vector3 a, Vector3 b, Vector3 c)
        {
            var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            var middle = (a + b + c) / 3;
            if (normal.X * middle.X + normal.Z * middle.Z + normal.Y * .001f < 0)
                (b, c, normal) = (c, b, -normal);
            var shade = Vector3.One * (.95f + .05f * MathF.Sin(a.X * 37 + b.Z * 91 + c.Y * 53));
            if (crystal) // deep below and pale at the tip
                shade *= Angles.Ease(new(.48f, .74f, .92f), Vector3.One, middle.Y * 1.3f);
            if (fiery)
                shade *= Angles.Ease(Vector3.One, new(1, .60f, .35f), middle.Y * 1.3f + .3f);
            builder.Triangle(Corner(a, normal), Corner(b, normal), Corner(c, normal), shade);
        }

        int Corner(Vector3 at, Vector3 normal) => builder.Corner(new() { Position = at, Normal = normal, Alpha = 255 });
    }

    /// <summary>A ragged piece of a shell that goes so far around the upright axis to both sides.</summary>
    static Mesh Plate(float arc)
    {
        ReadOnlySpan<(float Turn, float Y)> corners = [(-.95f, -.1f), (-.25f, -.5f), (-.35f, .34f), (.42f, -.30f), (.34f, .5f), (1, .12f)];
        var at = new Vector3[corners.Length];
        for (var i = 0; i < at.Length; i++)
            at[i] = new(MathF.Sin(corners[i].Turn * arc), corners[i].Y, MathF.Cos(corners[i].Turn * arc));
        return Flat(at, [0, 1, 2, 0, 2, 1, 1, 3, 2, 1, 2, 3, 2, 3, 4, 2, 4, 3, 3, 5, 4, 3, 4, 5]);
    }

    /// <summary>A disc whose normals tell how far out a point lies.</summary>
    static Mesh Halo()
    {
        const int Sides = 20;
        var builder = new MeshBuilder();
        for (var i = 0; i < Sides; i++)
            builder.Triangle(Corner(Rim(i)), Corner(Rim(i + 1)), Corner(default), Vector3.One);
        return builder.ToMesh();

        static Vector3 Rim(int i) => new(MathF.Sin(i * MathF.Tau / Sides), MathF.Cos(i * MathF.Tau / Sides), 0);
        int Corner(Vector3 at) => builder.Corner(new() { Position = at, Normal = at, Alpha = 255, Round = 127 });
    }

    static Mesh Shard() => Flat([new(0, .5f, 0), new(.45f, -.3f, -.2f), new(-.3f, -.3f, -.3f), new(0, -.25f, .4f)],
        [0, 1, 2, 0, 2, 3, 0, 3, 1, 1, 3, 2]);

    static Mesh Leaf() => Flat([new(0, 0, .5f), new(.3f, .12f, 0), new(0, 0, -.5f), new(-.3f, .12f, 0)],
        [0, 1, 2, 0, 2, 1, 0, 2, 3, 0, 3, 2]);

    static Mesh Ring()
    {
        const int Sides = 16;
        var corners = new Vector3[Sides * 2];
        var triangles = new List<int>();
        for (var i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sides);
            (corners[i * 2], corners[i * 2 + 1]) = (new(sin * .9f, .01f, cos * .9f), new(sin, .01f, cos));
            var (inner, outer, nextInner, nextOuter) = (i * 2, i * 2 + 1, (i * 2 + 2) % corners.Length, (i * 2 + 3) % corners.Length);
            triangles.AddRange([inner, outer, nextInner, nextInner, outer, nextOuter]);
        }
        return Flat(corners, [.. triangles]);
    }

    static Mesh Flat(Vector3[] corners, int[] triangles)
    {
        var builder = new MeshBuilder();
        foreach (var corner in corners)
            builder.Corner(new() { Position = corner, Normal = Vector3.Normalize(corner), Alpha = 255 });
        for (var i = 0; i < triangles.Length; i += 3)
            builder.Triangle(triangles[i], triangles[i + 1], triangles[i + 2], Vector3.One);
        return builder.ToMesh();
    }
}
