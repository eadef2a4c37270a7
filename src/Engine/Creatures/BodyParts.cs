namespace Pawstead.Engine;

/// <summary>A joint of an animal's skeleton, in metres above and before the middle of its feet. Parents stand before their children.</summary>
public sealed record Joint(string Name, int Parent, Vector3 Position);

/// <summary>Something that a blueprint puts on a body, tied to a joint. What is written at the right side exists at the left too.</summary>
internal abstract record BodyPart(string Part, string Joint, string Region)
{
    public abstract BodyPart Scaled(float factor, Vector3 around);

    protected static Vector3 Scale(Vector3 point, float factor, Vector3 around) => around + (point - around) * factor;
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

    public override BodyPart Scaled(float factor, Vector3 around) => this with
    {
        From = Scale(From, factor, around),
        FromRadius = FromRadius * factor,
        To = Scale(To, factor, around),
        ToRadius = ToRadius * factor,
        Blend = Blend * factor,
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
    public override BodyPart Scaled(float factor, Vector3 around) => this with
    {
        FromRadius = FromRadius * factor,
        ToRadius = ToRadius * factor,
        Points = [.. Points.Select(point => Scale(point, factor, around))],
    };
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

    public override BodyPart Scaled(float factor, Vector3 around) => this with
    {
        Near = Scale(Near, factor, around),
        Radius = Radius * factor,
    };
}

/// <summary>Stripes, rings or spots of the fourth colour on a region of the coat.</summary>
/// <param name="Spacing">From one to the next, in metres.</param>
/// <param name="Share">Of the coat that they cover, 0 to 1.</param>
internal readonly record struct Markings(MarkingKind Kind, float Spacing, float Share);

/// <summary>Stripes run around the body from back to belly, rings around a leg.</summary>
internal enum MarkingKind { None, Stripes, Rings, Spots }

/// <summary>The colours of one region of the coat: flanks, back, belly, and the stripes or spots on them.</summary>
internal readonly record struct RegionColours(Vector3 Side, Vector3 Top, Vector3 Belly, Vector3 Mark);
