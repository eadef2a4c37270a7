namespace Pawstead.Engine;

/// <summary>
/// A joint of an animal's skeleton, in metres above and before the middle of its feet. Parents stand before their children.
/// </summary>
public sealed record Joint(string Name, int Parent, Vector3 Position);

/// <summary>Something that a blueprint puts on a body, tied to a joint. What is written at the right side exists at the left too.</summary>
internal abstract record BodyPart(string Part, string Joint, string Region)
{
    /// <summary>The part after a change, if it hangs on one of the joints that change.</summary>
    public virtual BodyPart After(Change change) => change.Joints.Contains(Joint) ? Changed(change) : this;

    protected abstract BodyPart Changed(Change change);
}

/// <summary>Another size and place for some joints and all that hangs on them.</summary>
internal sealed record Change(HashSet<string> Joints, float Size, Vector3 Shift)
{
    public Vector3 Of(Vector3 point) => point * Size + Shift;
}

/// <summary>Flesh: a limb between two balls of different size, melted into its neighbours.</summary>
internal sealed record Capsule(string Part, string Joint, string Region, Vector3 From, float FromRadius, Vector3 To, float ToRadius)
    : BodyPart(Part, Joint, Region)
{
    /// <summary>Thickness along <see cref="Across"/>, as a share of the radius.</summary>
    public float Flat { get; init; } = 1;
    public Vector3 Across { get; init; } = Vector3.UnitX;

    /// <summary>How far around the seam the flesh is rounded off, in metres.</summary>
    public float Blend { get; init; }
    public CapsuleKind Kind { get; init; }

    /// <summary>The corners of the box around some capsules.</summary>
    public static (Vector3 Low, Vector3 High) Bounds(IEnumerable<Capsule> capsules)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var capsule in capsules)
        {
            var width = Vector3.SquareRoot(Vector3.One - (1 - capsule.Flat * capsule.Flat) * capsule.Across * capsule.Across);
            low = Vector3.Min(low, Vector3.Min(capsule.From - width * capsule.FromRadius, capsule.To - width * capsule.ToRadius));
            high = Vector3.Max(high, Vector3.Max(capsule.From + width * capsule.FromRadius, capsule.To + width * capsule.ToRadius));
        }
        return (low, high);
    }

    protected override BodyPart Changed(Change change) => this with
    {
        From = change.Of(From),
        FromRadius = FromRadius * change.Size,
        To = change.Of(To),
        ToRadius = ToRadius * change.Size,
        Blend = Blend * change.Size,
    };
}

internal enum CapsuleKind
{
    Flesh,

    /// <summary>A body of its own that touches the rest without melting into it: the lower jaw.</summary>
    Apart,

    /// <summary>Only colours the flesh within.</summary>
    Paint,
}

/// <summary>A horn, tusk, fang or whisker along a row of points, thinner towards its end.</summary>
internal sealed record Tube(string Part, string Joint, string Region, int Sides, float FromRadius, float ToRadius, Vector3[] Points)
    : BodyPart(Part, Joint, Region)
{
    protected override BodyPart Changed(Change change) => this with
    {
        FromRadius = FromRadius * change.Size,
        ToRadius = ToRadius * change.Size,
        Points = [.. Points.Select(change.Of)],
    };
}

/// <summary>Thin skin between ribs: a wing, a fin, a frill, a sail. It glows where the sun stands behind it.</summary>
/// <param name="Ribs">Each from the body outwards.</param>
internal sealed record Web(string Part, string Region, RibPoint[][] Ribs) : BodyPart(Part, Ribs[0][0].Joint, Region)
{
    /// <summary>How deep the edge is cut between two ribs, as a share of their length.</summary>
    public float Cut { get; init; } = .2f;

    /// <summary>How far the skin bulges, as a share of its width.</summary>
    public float Sag { get; init; } = .06f;

    /// <summary>How much light comes through: hardly any for feathers.</summary>
    public float Light { get; init; } = 1;

    /// <summary>Facets along the ribs, and from one to the next.</summary>
    public int Rows { get; init; } = 5;
    public int Columns { get; init; } = 4;

    public override BodyPart After(Change change) =>
        this with { Ribs = [.. Ribs.Select(rib => rib.Select(point => point.After(change)).ToArray())] };

    protected override BodyPart Changed(Change change) => After(change);
}

/// <summary>A place that goes with a joint: the joint itself unless another is said.</summary>
internal readonly record struct RibPoint(string Joint, Vector3? At)
{
    public RibPoint After(Change change) => At is { } at && change.Joints.Contains(Joint) ? this with { At = change.Of(at) } : this;
}

/// <summary>An eye, nose or nail: a bead set into the skin at its point nearest to <paramref name="Near"/>.</summary>
internal sealed record Bead(string Part, string Joint, string Region, Vector3 Near, float Radius) : BodyPart(Part, Joint, Region)
{
    /// <summary>Width, height and depth in radii, as seen from where it faces.</summary>
    public Vector3 Stretch { get; init; } = Vector3.One;

    /// <summary>Where it looks, if not straight out of the skin.</summary>
    public Vector3? Facing { get; init; }

    /// <summary>In degrees; positive lifts the outer corner of an eye.</summary>
    public float Slant { get; init; }

    /// <summary>How far its middle stands out of the skin, in radii.</summary>
    public float Out { get; init; }

    protected override BodyPart Changed(Change change) => this with
    {
        Near = change.Of(Near),
        Radius = Radius * change.Size,
    };
}

/// <summary>What the fourth colour draws on a region of the coat.</summary>
/// <param name="Spacing">From one to the next, in metres.</param>
/// <param name="Share">Of the coat that they cover, 0 to 1.</param>
internal readonly record struct Markings(MarkingKind Kind, float Spacing, float Share)
{
    /// <summary>
    /// Bands stand side by side up to here and turn around this place behind it. Its x is the way from it at which they keep their spacing.
    /// </summary>
    public Vector3? Fan { get; init; }
}

internal enum MarkingKind
{
    None,

    /// <summary>Around the body, from back and belly in turn.</summary>
    Stripes,

    /// <summary>Around a leg.</summary>
    Rings,
    Spots,

    /// <summary>Fields with light joints between them.</summary>
    Patches,

    /// <summary>Even stripes from the back to the belly, which may spread over the rump like a fan.</summary>
    Bands,
}

/// <summary>
/// The colours of one region of the coat: flanks, back, belly, and the stripes or spots on them. The fourth figure of each is the share
/// that shines by itself.
/// </summary>
internal readonly record struct RegionColours(Vector4 Side, Vector4 Top, Vector4 Belly, Vector4 Mark);
