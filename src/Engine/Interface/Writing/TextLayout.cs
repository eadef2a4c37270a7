using System.Runtime.InteropServices;

namespace Pawstead.Engine;

/// <summary>A piece of a line whose letters look alike.</summary>
public readonly record struct TextRun(int Start, int Length, Vector2 At, Colour? Colour, bool Bold);

/// <summary>
/// A text broken into lines. Marked text may colour its letters, "&lt;color=#f0a63c&gt;" or "&lt;#f0a63c&gt;" to "&lt;/color&gt;",
/// and make them bold, "&lt;b&gt;" to "&lt;/b&gt;".
/// </summary>
public sealed class TextLayout
{
    readonly record struct Letter(int Place, float Advance, Colour? Colour, bool Bold);

    readonly List<Letter> letters = [];
    readonly List<TextRun> runs = [];
    readonly List<float> widths = [];
    readonly Stack<Colour?> colours = [];

    /// <summary>Width of the widest line and height of all, as multiples of the text size.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Places are multiples of the text size from the upper left corner. Each line begins at the left.</summary>
    public ReadOnlySpan<TextRun> Runs => CollectionsMarshal.AsSpan(runs);
    public int Lines => widths.Count;
    public float WidthOf(int line) => widths[line];

    /// <param name="width">As a multiple of the text size.</param>
    public void Break(string text, Typeface typeface, float width, bool marked, bool bold)
    {
        letters.Clear();
        runs.Clear();
        widths.Clear();
        Read(text, typeface, marked, bold);
        var start = 0;
        while (start < letters.Count || widths.Count == 0)
            start = AddLine(text, start, width);
        if (letters.Count > 0 && text[letters[^1].Place] == '\n')
            widths.Add(0);
        Size = new(widths.Max(), widths.Count * Typeface.Line);
    }

    /// <summary>Keeps what a player typed from being read as marks.</summary>
    public static string Plain(string text) => text.Replace("<", "<<");

    void Read(string text, Typeface typeface, bool marked, bool bold)
    {
        colours.Clear();
        Colour? colour = null;
        var heavy = bold;
        for (var i = 0; i < text.Length; i++)
        {
            if (marked && text[i] == '<')
            {
                if (i + 1 < text.Length && text[i + 1] == '<')
                    i++;
                else if (text.IndexOf('>', i) is var end and > 0 && Take(text.AsSpan(i + 1, end - i - 1)))
                {
                    i = end;
                    continue;
                }
            }
            letters.Add(new(i, text[i] == '\n' ? 0 : typeface.Advance(text[i], heavy), colour, heavy));
        }

        bool Take(ReadOnlySpan<char> mark)
        {
            if (mark is "b" or "/b")
                heavy = bold || mark is "b";
            else if (mark is "/color")
                colour = colours.TryPop(out var last) ? last : null;
            else if (mark.StartsWith("color=") || mark.StartsWith("#"))
            {
                colours.Push(colour);
                // A player without a colour of his own writes in the usual one.
                colour = Colour.Read(mark.StartsWith("#") ? mark : mark[6..]) ?? colour;
            }
            else
                return false;
            return true;
        }
    }

    /// <summary>Takes as many words as fit, or as many letters of a single long one. Gives the start of the next line.</summary>
    int AddLine(string text, int start, float width)
    {
        var (x, used, end, word) = (0f, 0f, start, start);
        while (end < letters.Count && text[letters[end].Place] != '\n')
        {
            var blank = text[letters[end].Place] == ' ';
            if (!blank && x + letters[end].Advance > width + .001f && end > start)
            {
                if (word > start)
                    end = word;
                break;
            }
            x += letters[end].Advance;
            end++;
            if (blank)
                word = end;
        }
        x = 0;
        for (var i = start; i < end;)
        {
            var (first, from) = (letters[i], x);
            var length = 0;
            // Marks stand between letters, so a run ends where the places do not follow each other.
            for (; i < end && letters[i] == first with { Place = first.Place + length, Advance = letters[i].Advance }; i++, length++)
            {
                x += letters[i].Advance;
                if (text[letters[i].Place] != ' ')
                    used = x;
            }
            runs.Add(new(first.Place, length, new(from, widths.Count * Typeface.Line), first.Colour, first.Bold));
        }
        widths.Add(used);
        return end < letters.Count && text[letters[end].Place] == '\n' ? end + 1 : end;
    }
}
