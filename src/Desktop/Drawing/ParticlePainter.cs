namespace Pawstead.Desktop;

/// <summary>Gives the small things in the air their forms.</summary>
sealed class ParticlePainter(Meshes meshes)
{
    static readonly Mesh[] shapes = [Ball(0, 1), Ball(.8f, 1), Shard(), Leaf(), Ring()];

    public void Collect(List<Particles> sources, in View view, float blend)
    {
        foreach (var source in sources)
        {
            if (source is not { Kind: { } kind, Enabled: true })
                continue;
            var mesh = meshes.On_Card(shapes[(int)kind.Shape]);
            foreach (ref readonly var particle in source.Living)
            {
                var share = particle.Age / particle.Life;
                // Born small, so that nothing pops up.
                var size = particle.Size * Angles.Ease(1, kind.Growth, share) * MathF.Min(1, particle.Age * 12 + .2f);
                meshes.Add(view, mesh, new(
                    particle.Position + particle.Velocity * ((blend - 1) * World.StepSeconds),
                    size,
                    kind.Shape switch
                    {
                        ParticleShape.Drop => Along(particle.Velocity),
                        ParticleShape.Ring => Quaternion.Identity,
                        _ => particle.Turn,
                    },
                    new(source.StartColour, Angles.Ease(kind.Alpha.Start, kind.Alpha.End, share)),
                    kind.Stretch, kind.Glow));
            }
        }
    }

    static Quaternion Along(Vector3 way) => way.LengthSquared() < 1e-6f ? Quaternion.Identity : Angles.From_To(Vector3.UnitY, way);

    // Eight corners around two poles, of which the upper one may be drawn out.
    static Mesh Ball(float point, float height)
    {
        const int Sides = 5;
        var builder = new MeshBuilder();
        Corner(new(0, -.5f * height, 0));
        for (var ring = 0; ring < 2; ring++)
            for (var i = 0; i < Sides; i++)
            {
                var (sin, cos) = MathF.SinCos((i + ring * .5f) * MathF.Tau / Sides);
                var width = ring == 0 ? .45f : .45f * (1 - point * .6f);
                Corner(new(sin * width, (ring - .5f) * .45f * height, cos * width));
            }
        Corner(new(0, .5f * height, 0));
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

        void Corner(Vector3 at) => builder.Corner(new() { Position = at, Normal = Vector3.Normalize(at), Alpha = 255 });
        void Triangle(int a, int b, int c) => builder.Triangle(a, b, c, Vector3.One);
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
