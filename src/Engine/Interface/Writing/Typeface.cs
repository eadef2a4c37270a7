namespace Pawstead.Engine;

/// <summary>How wide letters are. Sizes are in layout units, so a line breaks at the same place in every window.</summary>
public abstract class Typeface
{
    /// <summary>Height of a line and place of its letters' feet, as shares of the text size.</summary>
    public const float Line = 1.36f, Feet = 1.04f;

    /// <summary>The way to the next letter, as a share of the text size.</summary>
    public abstract float Advance(char letter, bool bold);

    public float Measure(ReadOnlySpan<char> text, float size, bool bold = false)
    {
        var width = 0f;
        foreach (var letter in text)
            width += Advance(letter, bold);
        return width * size;
    }
}

/// <summary>Measures texts where nothing is drawn: narrow, usual and East Asian letters.</summary>
public sealed class PlainTypeface : Typeface
{
    public override float Advance(char letter, bool bold) => letter switch
    {
        >= '\u1100' => .92f,
        'i' or 'j' or 'l' or 'I' or '.' or ',' or ':' or '\'' or '!' or '|' or ' ' => .28f,
        'm' or 'w' or 'M' or 'W' => .84f,
        >= 'A' and <= 'Z' => .66f,
        _ => .54f,
    };
}
