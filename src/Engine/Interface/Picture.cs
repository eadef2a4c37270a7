namespace Pawstead.Engine;

/// <summary>A picture made by code or read from a file: four bytes a point, red first, from the upper left corner.</summary>
public sealed class Picture(int width, int height, byte[] pixels)
{
    public int Width => width;
    public int Height => height;
    public byte[] Pixels { get; } = pixels.Length == width * height * 4
        ? pixels : throw new ArgumentException($"{width} x {height} points need {width * height * 4} bytes, not {pixels.Length}.");
}
