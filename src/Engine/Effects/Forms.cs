namespace Pawstead.Engine;

/// <summary>The few forms of which all that flashes, burns, freezes and whirls is put together. Each is about 1 large.</summary>
public enum Form
{
    Ball,
    /// <summary>A tongue of fire, yellow at its foot and red at its tip.</summary>
    Flame,
    Billow,
    Tear,
    Shard,
    /// <summary>A crystal that stands on its foot.</summary>
    Spike,
    Rod,
    /// <summary>A piece of a shell at the distance of its size from the upright axis, and a shorter one.</summary>
    Plate,
    Slat,
    /// <summary>Soft light that always faces the eye.</summary>
    Halo,
    Ring,
}

/// <summary>One form in one picture.</summary>
/// <param name="Glow">Share of the colour that shines by itself.</param>
/// <param name="Adds">Light in the air: it adds to what is behind it.</param>
public readonly record struct Piece(Form Form, Vector3 At, float Size, Quaternion Turn, Vector4 Tint, float Tall, float Glow, bool Adds);

/// <summary>What all spectacles of one picture consist of.</summary>
public sealed class Forms
{
    readonly List<Piece> pieces = [];

    public ReadOnlySpan<Piece> All => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(pieces);

    public void Clear() => pieces.Clear();

    /// <param name="colour">Above 1 it is white-hot.</param>
    public void Put(Form form, Vector3 at, float size, Vector3 colour, Quaternion? turn = null, float alpha = 1, float tall = 1,
        float glow = 0, bool adds = false)
    {
        if (size > 0 && alpha > .004f)
            pieces.Add(new(form, at, size, turn ?? Quaternion.Identity, new(colour, alpha), tall, glow, adds));
    }

    /// <summary>From one point to another: bolts, threads, spikes.</summary>
    public void Line(Vector3 from, Vector3 to, float width, Vector3 colour, Form form = Form.Rod, float glow = 1, float alpha = 1,
        bool adds = false)
    {
        var way = to - from;
        var length = way.Length();
        if (length > 1e-4f)
            Put(form, from, width, colour, Angles.FromTo(Vector3.UnitY, way), alpha, length / width, glow, adds);
    }

    public void Halo(Vector3 at, float radius, Vector3 colour, float strength = 1) =>
        Put(Form.Halo, at, radius, colour, alpha: strength, glow: 1, adds: true);
}

/// <summary>Chance without memory: the same piece has the same luck in each picture.</summary>
public static class Scatter
{
    /// <summary>From 0 to 1.</summary>
    /// <param name="salt">Another number for another question about the same piece.</param>
    public static float Of(int piece, int salt = 0)
    {
        var x = (uint)(piece * 374761393 + salt * 668265263 + 1274126177);
        x = (x ^ x >> 13) * 1274126177;
        return ((x ^ x >> 16) & 0xffff) / 65535f;
    }

    /// <summary>A direction for each piece, so that they spread evenly around the upright axis.</summary>
    /// <param name="rise">From 0, level, to 1, straight up; below 0 downwards.</param>
    public static Vector3 Way(float piece, float rise = 0)
    {
        var (sin, cos) = MathF.SinCos(piece * 2.4f);
        var level = MathF.Sqrt(MathF.Max(0, 1 - rise * rise));
        return new(sin * level, rise, cos * level);
    }
}
