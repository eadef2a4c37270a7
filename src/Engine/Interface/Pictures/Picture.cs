namespace Pawstead.Engine;

/// <summary>A picture made by code or read from a file: four bytes a point, red first, from the upper left corner.</summary>
public sealed class Picture(int width, int height, byte[] pixels)
{
    public int Width => width;
    public int Height => height;
    public byte[] Pixels { get; } = pixels.Length == width * height * 4
        ? pixels : throw new ArgumentException($"{width} x {height} points need {width * height * 4} bytes, not {pixels.Length}.");

    /// <summary>The same at another size, each point the mean of those around its place.</summary>
    public Picture Scaled(int width, int height)
    {
        var scaled = new byte[width * height * 4];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                Mean(Around(x, width, Width), Around(y, height, Height)).CopyTo(scaled.AsSpan((y * width + x) * 4));
        return new(width, height, scaled);
    }

    static Range Around(int at, int count, int of)
    {
        var (step, middle) = ((double)of / count, (double)at / count * of);
        return (int)Math.Max(Math.Floor(middle - step / 2), 0)..(int)Math.Min(Math.Ceiling(middle + step / 2), of);
    }

    byte[] Mean(Range across, Range down)
    {
        var (sums, count) = (new long[4], 0);
        for (var y = down.Start.Value; y < down.End.Value; y++)
            for (var x = across.Start.Value; x < across.End.Value; x++, count++)
                for (var part = 0; part < 4; part++)
                    sums[part] += Pixels[(y * Width + x) * 4 + part];
        return [.. sums.Select(sum => (byte)((sum + count / 2) / count))];
    }
}
