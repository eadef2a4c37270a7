using System.Text;

namespace Pawstead.Online;

/// <summary>Names that arrive again and again (methods, templates), each made once.</summary>
public sealed class Vocabulary
{
    public const int LongestName = 200; // bytes
    const int MostNames = 2000; // whoever invents names only costs us their making, not memory for good

    readonly Dictionary<string, string> names = [];

    public string Find(ReadOnlySpan<byte> utf8)
    {
        Span<char> letters = stackalloc char[LongestName];
        ReadOnlySpan<char> name = letters[..Encoding.UTF8.GetChars(utf8, letters)];
        var known = names.GetAlternateLookup<ReadOnlySpan<char>>();
        if (known.TryGetValue(name, out var text))
            return text;
        text = name.ToString();
        if (names.Count < MostNames)
            names[text] = text;
        return text;
    }
}
