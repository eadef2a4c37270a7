namespace Pawstead.Engine;

/// <summary>
/// A part of a map with soft edges, for what grows there and how the ground looks: 1 inside, 0 outside.
/// Areas are joined by |, narrowed by &amp;, and cut by -.
/// </summary>
public sealed class LandArea
{
    /// <summary>Metres from one share to the next.</summary>
    const int Cell = 2;

    readonly Vector2 half;
    readonly int wide;
    readonly float[] shares;

    internal LandArea(Vector2 half, Func<Vector2, float> share)
    {
        this.half = half;
        wide = (int)(half.X * 2 / Cell) + 1;
        shares = new float[wide * ((int)(half.Y * 2 / Cell) + 1)];
        for (var i = 0; i < shares.Length; i++)
            shares[i] = Math.Clamp(share(new Vector2(i % wide, i / wide) * Cell - half), 0, 1);
    }

    LandArea(LandArea a, LandArea b, Func<float, float, float> join)
    {
        (half, wide) = (a.half, a.wide);
        shares = new float[a.shares.Length];
        for (var i = 0; i < shares.Length; i++) shares[i] = join(a.shares[i], b.shares[i]);
    }

    public float At(Vector2 place)
    {
        var local = Vector2.Clamp((place + half) / Cell, Vector2.Zero, half * 2 / Cell - new Vector2(.001f));
        var (x, z) = ((int)local.X, (int)local.Y);
        var i = z * wide + x;
        local -= new Vector2(x, z);
        var near = shares[i] + (shares[i + 1] - shares[i]) * local.X;
        var far = shares[i + wide] + (shares[i + wide + 1] - shares[i + wide]) * local.X;
        return near + (far - near) * local.Y;
    }

    public static LandArea operator |(LandArea a, LandArea b) => new(a, b, MathF.Max);
    public static LandArea operator &(LandArea a, LandArea b) => new(a, b, static (a, b) => a * b);
    public static LandArea operator -(LandArea a, LandArea b) => new(a, b, static (a, b) => a * (1 - b));
    public static LandArea operator !(LandArea area) => new(area, area, static (a, _) => 1 - a);

    /// <summary>The same place, more thinly.</summary>
    public static LandArea operator *(LandArea area, float share) => new(area, area, (a, _) => a * share);
}
