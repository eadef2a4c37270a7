namespace Pawstead.Engine;

/// <summary>
/// One great thing by which one knows a place: an arch, a rib cage, a den. It is solid, so one walks around it,
/// and under it where it is high enough.
/// </summary>
/// <param name="cover">Colour of whatever lies on it: snow, moss, dust.</param>
public sealed partial class Landmark(string name, uint seed, Vector3 body, Vector3 cover)
{
    /// <summary>It belongs to the silhouette of its country.</summary>
    const float SeenTo = 520;

    readonly PlantBuilder builder = new(seed);
    readonly List<Obstacle> solids = [];
    PlantShape? shape;
    bool isAiry, hasShadow;

    public PlantShape Shape => shape ??= Finish();
    internal IReadOnlyList<Obstacle> Solids => solids;

    /// <summary>These parts are in nobody's way.</summary>
    public Landmark Airy(Action<Landmark> parts)
    {
        var before = isAiry;
        isAiry = true;
        parts(this);
        isAiry = before;
        return this;
    }

    /// <summary>These parts shine by themselves, by that share of their colour: flames 1, gold in the dark .25.</summary>
    public Landmark Shining(float share, Action<Landmark> parts)
    {
        var before = builder.Glow;
        builder.Glow = share;
        parts(this);
        builder.Glow = before;
        return this;
    }

    /// <summary>A limb of stone, wood or bone through some points, each with its radius. Z is ahead, the ground at 0.</summary>
    /// <param name="rough">How uneven it is: 0 for bones, .2 for rock.</param>
    /// <param name="sides">Facets around it.</param>
    public Landmark Limb(ReadOnlySpan<(float X, float Y, float Z, float Radius)> through, float rough = .15f, int sides = 7,
        Vector3? colour = null, Vector3? lying = null)
    {
        Span<Vector4> rings = stackalloc Vector4[through.Length];
        for (var i = 0; i < rings.Length; i++) rings[i] = new(through[i].X, through[i].Y, through[i].Z, through[i].Radius);
        hasShadow = true;
        builder.Bent(rings, sides, rough, colour ?? body, lying ?? cover);
        for (var i = 0; !isAiry && i + 1 < rings.Length; i++)
        {
            var (from, to) = (rings[i].AsVector3(), rings[i + 1].AsVector3());
            var radius = (rings[i].W + rings[i + 1].W) / 2;
            var length = MathF.Max(Vector3.Distance(from, to) + radius, radius * 2);
            var turn = Angles.FromTo(Vector3.UnitY, Vector3.Normalize(to - from));
            solids.Add(new(ObstacleShape.Capsule, (from + to) / 2, turn, new(radius, length, radius), Layer.Default));
        }
        return this;
    }

    /// <summary>An arch from one side to the other, that far ahead.</summary>
    /// <param name="span">Metres between the middles of its feet.</param>
    public Landmark Arch(float span, float height, float ahead, float thick, float thin)
    {
        const int parts = 9;
        Span<(float, float, float, float)> through = stackalloc (float, float, float, float)[parts + 1];
        for (var i = 0; i <= parts; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / parts);
            // Its feet stand in the ground, however uneven that is.
            through[i] = (cos * span / 2, i is 0 or parts ? -2 : sin * height, ahead, thin + (thick - thin) * cos * cos);
        }
        return Limb(through, rough: .2f, sides: 8);
    }

    /// <summary>A rough block with its middle there.</summary>
    public Landmark Rock(Vector3 middle, float radius, float height) =>
        Limb([(middle.X, middle.Y - height / 2, middle.Z, radius * .8f), (middle.X, middle.Y, middle.Z, radius),
            (middle.X + radius * .1f, middle.Y + height / 2, middle.Z, radius * .6f)], .22f);

    PlantShape Finish()
    {
        var mesh = builder.ToMesh();
        return new(name, mesh, mesh, SeenTo, SeenTo) { HasShadow = hasShadow };
    }
}
