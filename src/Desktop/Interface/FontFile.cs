using System.Buffers.Binary;
using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>A letter drawn large, from which every smaller size is made. Places are points of that large drawing.</summary>
/// <param name="Left">From the pen to the drawing.</param>
/// <param name="Above">From the feet of the line up to the upper edge of the drawing.</param>
sealed record LargeLetter(byte[] Cover, int Width, int Height, int Left, int Above, float Advance);

/// <summary>The letters of one file, all brought to the same height of capitals.</summary>
sealed unsafe class FontFile
{
    const int Size = 128;
    const float Capitals = .72f;

    readonly byte[] file;
    readonly Dictionary<char, LargeLetter> letters = [];
    readonly Lazy<FontFile?>? other;
    readonly int feet;
    readonly float spacing;

    /// <param name="spacing">Between all letters, as a share of the text size.</param>
    /// <param name="other">Has letters that this file lacks.</param>
    public FontFile(string path, float spacing, Lazy<FontFile?>? other = null)
    {
        (this.spacing, this.other) = (spacing, other);
        file = File.ReadAllBytes(path);
        if (file.AsSpan(0, 4).SequenceEqual("ttcf"u8))
            TakeFirstOfCollection();
        var capital = Letter('H');
        (feet, PointsOfSize) = (capital.Height - capital.Above, MathF.Max(capital.Height, 1) / Capitals);
        letters.Clear();
    }

    /// <summary>How many points of a large letter stand for the text size.</summary>
    public float PointsOfSize { get; }

    /// <summary>The file from which that letter is written.</summary>
    public FontFile Of(char letter) =>
        Letter(letter).Width == 0 && !char.IsWhiteSpace(letter) && other?.Value?.Of(letter) is { } found && found.Letter(letter)
            .Width > 0 ? found : this;

    public float Advance(char letter) => Letter(letter).Advance / PointsOfSize + spacing;

    public LargeLetter Letter(char letter)
    {
        if (!letters.TryGetValue(letter, out var drawn))
            letters[letter] = drawn = Draw(letter);
        return drawn;
    }

    LargeLetter Draw(char letter)
    {
        // Some fonts lack the blank that keeps two words in one line.
        int code = letter == '\u00a0' ? ' ' : letter;
        GlyphInfo* glyph;
        fixed (byte* first = file)
            glyph = Raylib.LoadFontData(first, file.Length, Size, &code, 1, FontType.Default);
        if (glyph == null)
            return new([], 0, 0, 0, 0, 0);
        var image = glyph->Image;
        var drawn = image.Data == null || char.IsWhiteSpace(letter)
            ? new LargeLetter([], 0, 0, 0, 0, glyph->AdvanceX)
            : new(new ReadOnlySpan<byte>(image.Data, image.Width * image.Height).ToArray(),
                image.Width, image.Height, glyph->OffsetX, feet - glyph->OffsetY, glyph->AdvanceX);
        Raylib.UnloadFontData(glyph, 1);
        return drawn;
    }

    /// <summary>
    /// The library reads single fonts only, so the first one's table of contents is put where that of a single font stands.
    /// </summary>
    void TakeFirstOfCollection()
    {
        var start = (int)BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(12));
        var tables = BinaryPrimitives.ReadUInt16BigEndian(file.AsSpan(start + 4));
        file.AsSpan(start, 12 + 16 * tables).CopyTo(file);
    }
}
