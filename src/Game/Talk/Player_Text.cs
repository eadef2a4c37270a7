using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What a player wrote, on its way in his colour. Whatever else it looks like, it is shown letter by letter.</summary>
static class Player_Text
{
    const string Begin = "<color=", End = "</color>";
    const int Longest = 300; // letters; the window sends fewer

    public static string Write(string line, string colour) => $"{Begin}{colour}>{line}{End}";

    /// <summary>The text with marks that only colour it.</summary>
    public static string Read(string text)
    {
        var colour = Colour.White;
        if (text.StartsWith(Begin, StringComparison.Ordinal) && text.EndsWith(End, StringComparison.Ordinal) && text.IndexOf('>') is var end
            && end + 1 + End.Length <= text.Length)
        {
            colour = Colour.Read(text.AsSpan(Begin.Length, end - Begin.Length)) ?? colour;
            text = text[(end + 1)..^End.Length];
        }
        return $"<{colour.ToMark()}>{Plain(text)}{End}";
    }

    /// <summary>One line without marks.</summary>
    public static string Plain(string text)
    {
        if (text.Length > Longest)
            text = text[..Longest];
        return TextLayout.Plain(string.Concat(text.Select(static letter => char.IsControl(letter) ? ' ' : letter)));
    }
}
