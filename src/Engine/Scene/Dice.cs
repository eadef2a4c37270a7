namespace Pawstead.Engine;

/// <summary>Chance, from a seed: the same seed gives the same life again.</summary>
public sealed class Dice(ulong seed)
{
    // Mixed, or the next seed would give the same throws one later.
    ulong state = Mix(seed + 0xD1B54A32D192ED03);

    /// <summary>Both ends included.</summary>
    public float Real(float from, float to) => from + (to - from) * (Next() >> 40) / 0xFFFFFF;

    /// <summary>The upper end is never drawn.</summary>
    public int Whole(int from, int to) => to <= from ? from : from + (int)(Next() % (ulong)((long)to - from));

    public bool Chance(float share) => Real(0, 1) < share;

    /// <summary>A point on a level disc.</summary>
    public Vector3 Around(Vector3 centre, float radius)
    {
        var (sin, cos) = MathF.SinCos(Real(0, MathF.Tau));
        var distance = radius * MathF.Sqrt(Real(0, 1));
        return centre + new Vector3(sin * distance, 0, cos * distance);
    }

    ulong Next() => Mix(state += 0x9E3779B97F4A7C15);

    static ulong Mix(ulong value)
    {
        value = (value ^ value >> 30) * 0xBF58476D1CE4E5B9;
        value = (value ^ value >> 27) * 0x94D049BB133111EB;
        return value ^ value >> 31;
    }
}
