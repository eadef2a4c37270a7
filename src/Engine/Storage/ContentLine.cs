using System.Globalization;
using System.Text.RegularExpressions;

namespace Pawstead.Engine;

/// <summary>
/// One line of a content text: words between blanks, "several words" between quotes, everything after a # left out.
/// It knows its place, so that whoever finds a fault in it can say where.
/// </summary>
public sealed partial record ContentLine(string File, int Number, bool Indented, string[] Words)
{
    public string First => Words[0];
    public string Place => $"{Path.GetFileName(File)}, line {Number}";

    public string Word(int index) =>
        index < Words.Length ? Words[index] : throw Error($"'{First}' wants more behind it: word {index + 1} is missing.");

    public float Real(int index) => ToReal(Word(index));

    /// <summary>Three numbers with commas between: 0,.73,-.40.</summary>
    public Vector3 Point(int index) => ToPoint(Word(index));

    public float ToReal(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value)
            ? value : throw Error($"'{word}' is no number.");

    public Vector3 ToPoint(string word)
    {
        var parts = word.Split(',');
        return parts.Length == 3
            ? new(ToReal(parts[0]), ToReal(parts[1]), ToReal(parts[2]))
            : throw Error($"'{word}' is no point: three numbers with commas between, without blanks.");
    }

    public ContentException Error(string problem) => new($"{Place}: {problem}");

    public ContentException UnknownName(string name, string kind, IEnumerable<string> known) =>
        ContentException.UnknownName(Place, name, kind, known);

    /// <summary>The lines of a text that say something.</summary>
    public static IEnumerable<ContentLine> Read(string file, string text)
    {
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var words = WordPattern().Matches(line).Where(word => !word.Value.StartsWith('#')).Select(word => word.Value.Trim('"'))
                .ToArray();
            if (words.Length > 0) yield return new(file, number, char.IsWhiteSpace(line[0]), words);
        }
    }

    [GeneratedRegex("#.*|\"[^\"]*\"|[^\\s\"#]+")]
    private static partial Regex WordPattern();
}
