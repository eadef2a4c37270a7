namespace Pawstead.Engine;

/// <summary>
/// The flesh of an animal as a field: how far a point lies outside (above 0) or inside. Its capsules melt into each other
/// in the order in which they are written. It has a right half only and mirrors every question about the left.
/// </summary>
internal sealed class Flesh
{
    /// <summary>One capsule, prepared for being asked a million times.</summary>
    public readonly struct Limb
    {
        public readonly Capsule Capsule;
        public readonly int Joint, Region;

        /// <summary>Legs below elbow and knee are all flank: their undersides would shine in the colour of the belly.</summary>
        public readonly bool HasBelly;
        readonly Vector3 from, axis, across;
        readonly float squeeze, length, slope, fromRadius, widening, correction, blend;

        public Limb(Capsule capsule, int joint, int region)
        {
            (Capsule, Joint, Region) = (capsule, joint, region);
            HasBelly = capsule.Joint is not (['f', 'o', 'r', 'e', >= '2', ..] or ['h', 'i', 'n', 'd', >= '2', ..]);
            from = capsule.From;
            across = capsule.Across;
            squeeze = 1 / capsule.Flat - 1;
            axis = Squeeze(capsule.To - capsule.From);
            length = MathF.Max(axis.Length(), 1e-6f);
            axis /= length;
            fromRadius = capsule.FromRadius;
            widening = capsule.ToRadius - capsule.FromRadius;
            // The nearest point of a cone's axis lies ahead of the foot of the perpendicular, by this share of the distance.
            var sine = Math.Clamp(-widening / length, -.95f, .95f);
            slope = sine / MathF.Sqrt(1 - sine * sine);
            correction = capsule.Flat < 1 ? MathF.Max(capsule.Flat, .5f) : 1;
            blend = capsule.Blend;
        }

        public float Distance(Vector3 point) => Distance(point, out _);

        /// <param name="share">Where along the capsule the point lies, 0 to 1.</param>
        public float Distance(Vector3 point, out float share)
        {
            var offset = Squeeze(point - from);
            var along = Vector3.Dot(offset, axis);
            var aside = MathF.Sqrt(MathF.Max(0, offset.LengthSquared() - along * along));
            share = Math.Clamp((along + aside * slope) / length, 0, 1);
            var beyond = along - share * length;
            return (MathF.Sqrt(aside * aside + beyond * beyond) - fromRadius - widening * share) * correction;
        }

        public Vector3 AxisPoint(float share) => Vector3.Lerp(Capsule.From, Capsule.To, share);
        public float Radius(float share) => fromRadius + widening * share;

        /// <summary>How much faster than the true distance <see cref="Distance(Vector3)"/> may change.</summary>
        public float Steepness => correction / Capsule.Flat;

        /// <summary>The distance to the flesh so far and this capsule together, rounded where they meet.</summary>
        public float Melt(float distance, float own)
        {
            var near = MathF.Max(blend - MathF.Abs(distance - own), 0) / blend;
            return MathF.Min(distance, own) - near * near * blend / 4;
        }

        Vector3 Squeeze(Vector3 offset) => offset + across * (Vector3.Dot(offset, across) * squeeze);
    }

    readonly Limb[] limbs;
    readonly float widestBlend, steepness;

    public Flesh(Limb[] limbs)
    {
        this.limbs = limbs;
        widestBlend = limbs.Max(limb => limb.Capsule.Blend);
        steepness = limbs.Max(limb => limb.Steepness);
    }

    public ReadOnlySpan<Limb> Limbs => limbs;

    /// <summary>Whether the skin may pass through a ball around a point with this distance.</summary>
    public bool MayReach(float distance, float radius) => MathF.Abs(distance) < steepness * radius;

    /// <summary>The part of the flesh that matters within a ball, for many questions there.</summary>
    public Flesh Near(Vector3 centre, float radius)
    {
        centre.X = MathF.Abs(centre.X);
        Span<float> distances = stackalloc float[limbs.Length];
        var nearest = float.MaxValue;
        for (var i = 0; i < limbs.Length; i++)
        {
            distances[i] = limbs[i].Distance(centre);
            nearest = MathF.Min(nearest, distances[i]);
        }
        var reach = nearest + 2 * steepness * radius + widestBlend;
        var near = new List<Limb>();
        for (var i = 0; i < limbs.Length; i++)
            if (distances[i] < reach) near.Add(limbs[i]);
        return new([.. near]);
    }

    /// <summary>The capsule on whose surface a point lies, more or less.</summary>
    public ref readonly Limb NearestLimb(Vector3 point)
    {
        var (nearest, distance) = (0, float.MaxValue);
        for (var i = 0; i < limbs.Length; i++)
            if (limbs[i].Distance(point) is var own && own < distance)
                (nearest, distance) = (i, own);
        return ref limbs[nearest];
    }

    public float Distance(Vector3 point)
    {
        point.X = MathF.Abs(point.X);
        var distance = 1e3f;
        foreach (ref readonly var limb in limbs.AsSpan()) distance = limb.Melt(distance, limb.Distance(point));
        return distance;
    }

    /// <summary>The direction out of the flesh.</summary>
    public Vector3 Outwards(Vector3 point, float step)
    {
        Vector3 x = new(step, 0, 0), y = new(0, step, 0), z = new(0, 0, step);
        var slope = new Vector3(
            Distance(point + x) - Distance(point - x), Distance(point + y) - Distance(point - y),
            Distance(point + z) - Distance(point - z));
        return slope.LengthSquared() > 0 ? Vector3.Normalize(slope) : Vector3.UnitY;
    }

    /// <summary>The point of the skin next to a point that lies not far from it.</summary>
    public Vector3 ToSkin(Vector3 point, float step)
    {
        for (var i = 0; i < 8; i++) point -= Outwards(point, step) * Distance(point);
        return point;
    }
}
