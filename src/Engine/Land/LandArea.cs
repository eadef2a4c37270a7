namespace Pawstead.Engine;

/// <summary>
/// A part of a map with soft edges, for what grows there and how the ground looks: 1 inside, 0 outside.
/// Areas are joined by |, narrowed by &amp;, and cut by -.
/// </summary>
public sealed class LandArea(Func<Vector2, float> share)
{
    public static readonly LandArea Everywhere = new(static _ => 1);

    public float At(Vector2 place) => Math.Clamp(share(place), 0, 1);

    public static LandArea operator |(LandArea a, LandArea b) => new(place => MathF.Max(a.At(place), b.At(place)));

    public static LandArea operator &(LandArea a, LandArea b) => new(place =>
    {
        var first = a.At(place);
        return first > 0 ? first * b.At(place) : 0;
    });

    public static LandArea operator -(LandArea a, LandArea b) => a & !b;
    public static LandArea operator !(LandArea area) => new(place => 1 - area.At(place));

    /// <summary>The same place, more thinly.</summary>
    public static LandArea operator *(LandArea area, float share) => new(place => area.At(place) * share);
}
