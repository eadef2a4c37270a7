namespace Pawstead.Engine;

/// <summary>Puts an animal's mesh together out of right halves, and adds the left ones.</summary>
internal sealed partial class MirroredMesh(Blueprint blueprint)
{
    readonly MeshBuilder mesh = new();
    readonly List<byte> colours = [];

    public UncolouredMesh ToMesh()
    {
        PadColours();
        return new(mesh.ToMesh(), [.. colours]);
    }

    public void Add(HalfSkin skin, Flesh flesh, CoatPattern pattern, FleshBinding binding, float cell)
    {
        var right = new int[skin.Positions.Length];
        var left = new int[skin.Positions.Length];
        for (var i = 0; i < right.Length; i++)
        {
            var position = skin.Positions[i];
            var normal = flesh.Outwards(position, cell / 2);
            right[i] = mesh.Corner(Bound(position, normal, false));
            left[i] = position.X == 0 ? right[i] : mesh.Corner(Bound(Mirror(position), Mirror(normal), true));
        }
        for (var triangle = 0; triangle < skin.Corners.Length / 3; triangle++)
        {
            var colour = pattern.ColourAt(skin.MiddleOf(triangle));
            var (a, b, c) = (skin.Corners[triangle * 3], skin.Corners[triangle * 3 + 1], skin.Corners[triangle * 3 + 2]);
            Triangle(right[a], right[b], right[c], colour);
            Triangle(left[a], left[c], left[b], colour);
        }

        Vertex Bound(Vector3 position, Vector3 normal, bool mirrored)
        {
            var vertex = new Vertex { Position = position, Normal = normal, Alpha = 255 };
            binding.Bind(ref vertex, mirrored);
            return vertex;
        }
    }

    public void Add(Tube tube, int joint, int region, int sides)
    {
        AddTube(tube, joint, region * 4, sides, false);
        if (tube.Points.Any(point => point.X > 0)) AddTube(tube, joint, region * 4, sides, true);
    }

    public void Add(Bead bead, Flesh flesh, int joint, int region, int sides, int rings)
    {
        var step = bead.Radius / 4;
        var centre = flesh.ToSkin(bead.Near, step);
        var facing = bead.Facing ?? flesh.Outwards(centre, step);
        centre += facing * (bead.Radius * bead.Out);
        AddBead(bead, centre, facing, joint, region * 4, sides, rings, false);
        if (bead.Near.X > 0) AddBead(bead, centre, facing, joint, region * 4, sides, rings, true);
    }

    void AddTube(Tube tube, int joint, int colour, int sides, bool mirrored)
    {
        var points = tube.Points;
        var rings = new int[points.Length, sides];
        for (var i = 0; i < points.Length; i++)
        {
            var along = Vector3.Normalize(points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)]);
            var aside = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.X) < .8f ? Vector3.UnitX : Vector3.UnitZ));
            var across = Vector3.Cross(along, aside);
            var radius = float.Lerp(tube.FromRadius, tube.ToRadius, i / (points.Length - 1f));
            for (var side = 0; side < sides; side++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * side / sides);
                var normal = aside * cos + across * sin;
                rings[i, side] = Corner(points[i] + normal * radius, normal, joint, mirrored);
            }
        }
        for (var side = 0; side < sides; side++)
        {
            var next = (side + 1) % sides;
            for (var i = 1; i < points.Length; i++)
            {
                Facet(rings[i - 1, side], rings[i - 1, next], rings[i, next], colour, mirrored);
                Facet(rings[i - 1, side], rings[i, next], rings[i, side], colour, mirrored);
            }
            if (side > 1)
                Facet(rings[points.Length - 1, 0], rings[points.Length - 1, side - 1], rings[points.Length - 1, side], colour, mirrored);
        }
    }

    void AddBead(Bead bead, Vector3 centre, Vector3 depth, int joint, int colour, int sides, int rings, bool mirrored)
    {
        var width = Vector3.Normalize(Vector3.Cross(MathF.Abs(depth.Y) < .95f ? Vector3.UnitY : Vector3.UnitZ, depth));
        var height = Vector3.Cross(depth, width);
        var (slantSin, slantCos) = MathF.SinCos(bead.Slant * MathF.PI / 180);
        (width, height) = (width * slantCos + height * slantSin, height * slantCos - width * slantSin);

        // Two rings or more end behind the widest place, so that no gap shows at the tip of a nose; a single one is a mere cap.
        var reach = rings == 1 ? 1.6f : 2.3f;
        var tip = Place(0, 0);
        var outer = new int[sides];
        for (var ring = 1; ring <= rings; ring++)
        {
            var inner = outer;
            outer = new int[sides];
            for (var side = 0; side < sides; side++) outer[side] = Place(ring * reach / rings, MathF.Tau * side / sides);
            for (var side = 0; side < sides; side++)
            {
                var next = (side + 1) % sides;
                if (ring == 1) Facet(tip, outer[side], outer[next], colour, mirrored);
                else
                {
                    Facet(inner[side], outer[side], outer[next], colour, mirrored);
                    Facet(inner[side], outer[next], inner[next], colour, mirrored);
                }
            }
        }

        // Away from where it faces, and around.
        int Place(float away, float around)
        {
            var (sinAway, cosAway) = MathF.SinCos(away);
            var (sin, cos) = MathF.SinCos(around);
            var normal = width * (sinAway * cos) + height * (sinAway * sin) + depth * cosAway;
            var offset = width * (sinAway * cos * bead.Stretch.X) + height * (sinAway * sin * bead.Stretch.Y)
                + depth * (cosAway * bead.Stretch.Z);
            return Corner(centre + offset * bead.Radius, normal, joint, mirrored);
        }
    }

    int Corner(Vector3 position, Vector3 normal, int joint, bool mirrored) => mesh.Corner(new()
    {
        Position = mirrored ? Mirror(position) : position,
        Normal = mirrored ? Mirror(normal) : normal,
        Alpha = 255,
        Bone0 = (byte)(mirrored ? blueprint.Twin(joint) : joint),
        Weight0 = 255,
    });

    void Facet(int a, int b, int c, int colour, bool mirrored)
    {
        if (mirrored) (b, c) = (c, b);
        Triangle(a, b, c, colour);
    }

    void Triangle(int a, int b, int c, int colour)
    {
        var carrier = mesh.Triangle(a, b, c, Vector3.Zero);
        PadColours();
        colours[carrier] = (byte)colour;
    }

    void PadColours()
    {
        while (colours.Count < mesh.Vertices) colours.Add(0);
    }

    static Vector3 Mirror(Vector3 vector) => vector with { X = -vector.X };
}
