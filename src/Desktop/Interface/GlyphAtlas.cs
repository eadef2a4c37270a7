using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>Where a drawn letter or icon lies in the atlas, and how its corner lies from the pen or place, in points.</summary>
readonly record struct Glyph(int X, int Y, int Width, int Height, int Left, int Top);

/// <summary>Letters and icons at exactly the sizes that are needed, drawn when they first show.</summary>
sealed unsafe class GlyphAtlas(FontFile regular, FontFile bold) : IDisposable
{
    public const int Side = 2048;

    /// <summary>Letters up to this size have a drawing for each quarter of a point, so that they stand evenly.</summary>
    const int FineUpTo = 32;

    readonly Dictionary<(int Sign, int Size), Glyph> glyphs = [];
    int x, y, row;

    public uint Texture { get; } = MakeTexture();

    /// <summary>Raised before everything is thrown away to make room: what was asked for earlier must be on the screen by then.</summary>
    public Action? Full { get; set; }

    /// <param name="x">Of the pen, in points. It moves to the whole point from which the letter is drawn.</param>
    public Glyph Letter(char letter, bool isBold, int size, ref float x)
    {
        var parts = size <= FineUpTo ? 4 : 1;
        var fine = (int)MathF.Round(x * parts);
        var part = (fine % parts + parts) % parts;
        x = (fine - part) / parts;
        var key = (letter | part << 16 | (isBold ? 1 << 18 : 0), size);
        if (glyphs.TryGetValue(key, out var known))
            return known;
        var font = (isBold ? bold : regular).Of(letter);
        return glyphs[key] = Shrink(font.Letter(letter), size / font.PointsOfSize, part / (float)parts);
    }

    public Glyph Icon(Icon icon, int size)
    {
        var key = (-(int)icon, size);
        return glyphs.TryGetValue(key, out var known) ? known : glyphs[key] = Add(IconDrawing.Draw(icon, size), size, size, 0, 0);
    }

    public void Dispose() => Rlgl.UnloadTexture(Texture);

    /// <summary>Each point gets the share of the large letter that lies in it.</summary>
    Glyph Shrink(LargeLetter large, float scale, float part)
    {
        if (large.Width == 0)
            return default;
        var (left, top) = (large.Left * scale + part, -large.Above * scale);
        var (firstX, firstY) = ((int)MathF.Floor(left), (int)MathF.Floor(top));
        var width = (int)MathF.Ceiling(left + large.Width * scale) - firstX;
        var height = (int)MathF.Ceiling(top + large.Height * scale) - firstY;
        var rows = new float[large.Height * width];
        for (var line = 0; line < large.Height; line++)
            Spread(large.Cover.AsSpan(line * large.Width, large.Width), left - firstX, scale, rows.AsSpan(line * width, width));
        var points = new byte[width * height * 2];
        for (var line = 0; line < height; line++)
            for (var column = 0; column < width; column++)
            {
                var (from, to) = ((line + firstY - top) / scale, (line + 1 + firstY - top) / scale);
                var cover = 0f;
                for (var at = Math.Max((int)from, 0); at < Math.Min(to, large.Height); at++)
                    cover += rows[at * width + column] * (MathF.Min(at + 1, to) - MathF.Max(at, from));
                var point = (line * width + column) * 2;
                (points[point], points[point + 1]) = (255, (byte)Math.Clamp(cover * scale, 0, 255));
            }
        return Add(points, width, height, firstX, firstY);
    }

    static void Spread(ReadOnlySpan<byte> line, float start, float scale, Span<float> points)
    {
        for (var at = 0; at < line.Length; at++)
        {
            if (line[at] == 0)
                continue;
            var (from, to) = (start + at * scale, start + (at + 1) * scale);
            for (var point = (int)from; point < Math.Min(to, points.Length); point++)
                points[point] += line[at] * (MathF.Min(point + 1, to) - MathF.Max(point, from));
        }
    }

    /// <param name="points">Lightness and cover of each.</param>
    Glyph Add(byte[] points, int width, int height, int left, int top)
    {
        if (x + width + 1 > Side)
            (x, y, row) = (0, y + row + 1, 0);
        if (y + height + 1 > Side)
        {
            Full?.Invoke();
            glyphs.Clear();
            (x, y, row) = (0, 0, 0);
        }
        fixed (byte* first = points)
            Rlgl.UpdateTexture(Texture, x, y, width, height, PixelFormat.UncompressedGrayAlpha, first);
        var glyph = new Glyph(x, y, width, height, left, top);
        (x, row) = (x + width + 1, Math.Max(row, height));
        return glyph;
    }

    static uint MakeTexture()
    {
        fixed (byte* empty = new byte[Side * Side * 2])
            return Pictures.Load(empty, Side, Side, PixelFormat.UncompressedGrayAlpha);
    }
}
