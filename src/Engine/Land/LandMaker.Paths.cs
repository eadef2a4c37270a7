namespace Pawstead.Engine;

/// <summary>Paths and clearings.</summary>
public sealed partial class LandMaker
{
    /// <summary>Metres to the middle of the nearest path, less half its width.</summary>
    readonly float[] pathDistances;

    /// <summary>A trodden path that keeps to gentle slopes. Where it meets a river there is a ford.</summary>
    public void Path(Course course, float width = 2.5f)
    {
        const float step = 3, shoulder = 5;
        FillWater();
        var seed = NextSeed();
        var profile = new float[(int)(course.Length / step) + 2];
        for (var i = 0; i < profile.Length; i++)
        {
            var at = course.At(i * step);
            profile[i] = Height(new(at.X, at.Z));
        }
        for (var pass = 0; pass < 6; pass++)
            for (var i = 1; i + 1 < profile.Length; i++)
                profile[i] = (profile[i - 1] + profile[i] * 2 + profile[i + 1]) / 4;

        var reach = new Vector2(width / 2 + shoulder + 4);
        ReshapeMap(course.Least - reach, course.Most + reach, (p, ground) =>
        {
            var nearest = course.Nearest(p);
            var beside = nearest.Distance - width / 2 + .4f * Noise.At(p / 3, seed);
            if (beside > shoulder + 3) return ground;
            var index = Nearest(p);
            pathDistances[index] = MathF.Min(pathDistances[index], beside);
            if (shores[index] < 0)
                return beside < 1.5f ? levels[index] - ShelfDepth : ground;

            var (before, share) = ((int)(nearest.Along / step), nearest.Along / step % 1);
            var even = Angles.Ease(profile[before], profile[before + 1], share);
            // Banks keep their height.
            return Angles.Ease(even, ground, MathF.Max(Angles.Soft(beside / shoulder), 1 - Angles.Soft((shores[index] - 2) / 5)));
        });
    }

    /// <summary>Open ground in a wood: nothing larger than a flower grows there.</summary>
    public void Clearing(Vector2 at, float radius)
    {
        FillWater();
        var seed = NextSeed();
        ReshapeMap(at - new Vector2(radius * 1.3f), at + new Vector2(radius * 1.3f), (p, ground) =>
        {
            taken[Nearest(p)] |= Vector2.Distance(p, at) < radius * (1 + .25f * Noise.At(p / radius * 2, seed));
            return ground;
        });
    }
}
