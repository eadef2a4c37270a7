namespace Pawstead.Engine;

/// <summary>Chance that belongs to a place: the same place and seed always give the same value.</summary>
public static class Noise
{
    /// <summary>From 0 up to 1, unlike that of any neighbour.</summary>
    public static float Share(int x, int z, uint seed) => (Hash(x, z, seed) >> 8) / (float)(1 << 24);

    /// <summary>Soft hills and hollows about one unit across, from about -1 to 1.</summary>
    public static float At(Vector2 p, uint seed)
    {
        var (floorX, floorZ) = (MathF.Floor(p.X), MathF.Floor(p.Y));
        var (x, z) = ((int)floorX, (int)floorZ);
        var (u, v) = (p.X - floorX, p.Y - floorZ);
        float a = Slope(x, z, u, v, seed), b = Slope(x + 1, z, u - 1, v, seed);
        float c = Slope(x, z + 1, u, v - 1, seed), d = Slope(x + 1, z + 1, u - 1, v - 1, seed);
        (u, v) = (Smooth(u), Smooth(v));
        a += (b - a) * u;
        c += (d - c) * u;
        return (a + (c - a) * v) * 1.5f;
    }

    /// <summary>The same with smaller and smaller detail, from about -1 to 1.</summary>
    public static float Layers(Vector2 p, int layers, uint seed)
    {
        var (sum, size) = (0f, 1f);
        for (var i = 0; i < layers; i++)
        {
            sum += At(p, seed + (uint)i) * size;
            // The turn keeps the grids of the layers from lining up.
            p = new(p.X * 1.62f - p.Y * 1.18f + 7.3f, p.X * 1.18f + p.Y * 1.62f - 3.1f);
            size /= 2;
        }
        return sum * .6f;
    }

    /// <summary>Sharp crests with valleys between, from 0 to about 1.</summary>
    public static float Crests(Vector2 p, int layers, uint seed)
    {
        var (sum, size, weight) = (0f, .5f, 1f);
        for (var i = 0; i < layers; i++)
        {
            var crest = 1 - MathF.Abs(At(p, seed + (uint)i));
            crest *= crest * weight;
            sum += crest * size;
            weight = Math.Clamp(crest * 1.6f, 0, 1);
            p = new(p.X * 1.62f - p.Y * 1.18f + 7.3f, p.X * 1.18f + p.Y * 1.62f - 3.1f);
            size /= 2;
        }
        return sum;
    }

    static float Smooth(float share) => share * share * share * (share * (share * 6 - 15) + 10);

    static float Slope(int x, int z, float u, float v, uint seed)
    {
        var hash = Hash(x, z, seed);
        return ((hash & 0xFFFF) / 32768f - 1) * u + ((hash >> 16) / 32768f - 1) * v;
    }

    static uint Hash(int x, int z, uint seed)
    {
        var mixed = (uint)x * 0x9E3779B1 ^ (uint)z * 0x85EBCA77 ^ seed * 0xC2B2AE3D;
        mixed = (mixed ^ mixed >> 15) * 0x2C1B3C6D;
        mixed = (mixed ^ mixed >> 12) * 0x297A2D39;
        return mixed ^ mixed >> 15;
    }
}
