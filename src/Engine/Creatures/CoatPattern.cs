namespace Pawstead.Engine;

/// <summary>Says which colour of the coat covers a place on the body. Colours are numbered: four to each region.</summary>
internal sealed class CoatPattern(BodyPlan body, Flesh flesh, Flesh.Limb[] paint)
{
    const int Side = 0, Top = 1, Belly = 2, Mark = 3;

    public int ColourAt(Vector3 point)
    {
        var limbs = flesh.Limbs;
        Span<float> distances = stackalloc float[limbs.Length], shares = stackalloc float[limbs.Length];
        Span<float> weights = stackalloc float[body.Regions.Length];
        weights.Clear();
        var nearest = float.MaxValue;
        for (var i = 0; i < limbs.Length; i++)
        {
            distances[i] = limbs[i].Distance(point, out shares[i]);
            nearest = MathF.Min(nearest, distances[i]);
        }

        // Region and height are those of the nearest capsules together, so that borders run smoothly across seams.
        float height = 0, sum = 0;
        for (var i = 0; i < limbs.Length; i++)
        {
            var weight = MathF.Exp((nearest - distances[i]) / (body.Cell * .8f));
            if (weight < .01f) continue;
            weights[limbs[i].Region] += weight;
            height += weight * HeightOn(limbs[i], shares[i], point);
            sum += weight;
        }
        height /= sum;

        var region = 0;
        for (var i = 1; i < weights.Length; i++)
            if (weights[i] > weights[region]) region = i;
        var joint = limbs[distances.IndexOf(nearest)].Joint;
        foreach (var limb in paint)
            if (limb.Joint == joint && limb.Distance(point) < 0) region = limb.Region;

        if (body.Markings.TryGetValue(body.Regions[region], out var markings) && IsMarked(markings, point, height))
            return region * 4 + Mark;
        return region * 4 + (height > .62f ? Top : height < -.5f ? Belly : Side);
    }

    /// <summary>From -1 under the belly to 1 on the back, around the capsule's own axis. Upright limbs are all flank.</summary>
    static float HeightOn(in Flesh.Limb limb, float share, Vector3 point)
    {
        var axis = limb.Capsule.To - limb.Capsule.From;
        var up = Vector3.UnitY - axis * (axis.Y / MathF.Max(axis.LengthSquared(), 1e-8f));
        if (up.Length() < .45f) return 0;
        var aside = point - limb.AxisPoint(share);
        var height = Vector3.Dot(aside, up) / MathF.Max(aside.Length() * up.Length(), 1e-5f);
        return limb.HasBelly ? height : MathF.Max(height, 0);
    }

    static bool IsMarked(Markings markings, Vector3 point, float height)
    {
        point /= MathF.Max(markings.Spacing, 1e-6f);
        switch (markings.Kind)
        {
            case MarkingKind.Stripes:
                // They waver a little. Every second one narrows from the back downwards, the others from the belly upwards.
                var place = point.Z + .3f * point.Y + .22f * MathF.Sin(1.2f * point.Y + .7f * point.Z) + .1f * MathF.Sin(4 * point.Y + 2);
                var stripe = MathF.Floor(place);
                var taper = (int)stripe % 2 == 0 ? .75f + .6f * height : .7f - .8f * height;
                return MathF.Abs(place - stripe - .5f) < markings.Share / 2 * Math.Clamp(taper, 0, 1.2f);
            case MarkingKind.Rings:
                var ring = point.Y + .3f * point.Z;
                return MathF.Abs(ring - MathF.Floor(ring) - .5f) < markings.Share / 2;
            case MarkingKind.Spots:
                return Vector3.Distance(point, Scattered(Cell(point), .4f)) < markings.Share;
            case MarkingKind.Patches:
                return IsWithinPatch(point, markings.Share);
            case MarkingKind.Bands:
                var band = point.Z;
                if (markings.Fan / markings.Spacing is { } fan && point.Z < fan.Z)
                    band = fan.Z - MathF.Atan2(fan.Z - point.Z, point.Y - fan.Y) * fan.X;
                band += .12f * MathF.Sin(1.3f * point.Y + .6f * point.Z);
                return band - MathF.Floor(band) < markings.Share;
            default:
                return false;
        }
    }

    /// <summary>Each place belongs to the nearest of many scattered points; where two are as near, there is a joint.</summary>
    static bool IsWithinPatch(Vector3 point, float joint)
    {
        var (first, second) = (float.MaxValue, float.MaxValue);
        for (var i = 0; i < 27; i++)
        {
            var away = Vector3.Distance(point, Scattered(Cell(point) + new Vector3(i % 3 - 1, i / 3 % 3 - 1, i / 9 - 1), .7f));
            (first, second) = (MathF.Min(first, away), MathF.Max(first, MathF.Min(second, away)));
        }
        return second - first > joint;
    }

    static Vector3 Cell(Vector3 point) => new(MathF.Floor(point.X), MathF.Floor(point.Y), MathF.Floor(point.Z));

    /// <summary>A point within a cell, so far from its middle at most.</summary>
    static Vector3 Scattered(Vector3 cell, float by) =>
        cell + new Vector3(Noise(cell.X, cell.Y, cell.Z, 1), Noise(cell.X, cell.Y, cell.Z, 2), Noise(cell.X, cell.Y, cell.Z, 3)) * by
        + new Vector3((1 - by) / 2);

    static float Noise(float x, float y, float z, int seed)
    {
        var wave = MathF.Sin(x * 12.9898f + y * 78.233f + z * 37.719f + seed * 4.37f) * 43758.547f;
        return wave - MathF.Floor(wave);
    }
}
