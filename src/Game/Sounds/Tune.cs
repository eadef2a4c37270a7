using System.Globalization;

namespace Pawstead.Game;

/// <summary>A note of a tune.</summary>
/// <param name="Eighth">Counted from the beginning of the tune.</param>
/// <param name="Step">Of the scale, 14 for its ground in the octave of the tunes.</param>
readonly record struct Note(int Eighth, int Length, int Step);

/// <summary>
/// Four bars of a melody, written like "[1] 5:3 6 5:4 [4] 6:7 - ...": each bar names the step of its chord and then its notes, steps of
/// the scale with their length in eighths. 8 is an octave above 1, and a dash is a rest.
/// </summary>
sealed class Tune
{
    public const int Bars = 4;
    const int Ground = 14;

    readonly List<Note> notes = [];

    public Tune(string text)
    {
        var bars = text.Split('[', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        Chords = new int[bars.Length];
        var at = 0;
        for (var bar = 0; bar < bars.Length; bar++)
        {
            var words = bars[bar].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            Chords[bar] = Number(words[0].TrimEnd(']')) - 1;
            foreach (var word in words.AsSpan(1))
            {
                var parts = word.Split(':');
                var length = parts.Length > 1 ? Number(parts[1]) : 1;
                if (parts[0] != "-")
                    notes.Add(new(at, length, Ground - 1 + Number(parts[0])));
                at += length;
            }
            if (bar == 0)
                Eighths = at;
            if (at != (bar + 1) * Eighths)
                throw new FormatException($"The tune \"{text}\" has another length in bar {bar + 1}.");
        }
        if (bars.Length != Bars)
            throw new FormatException($"The tune \"{text}\" has {bars.Length} bars.");
    }

    /// <summary>Of a bar: 8, or 6 for one that sways.</summary>
    public int Eighths { get; }

    /// <summary>The chord of each bar, as a step of the scale from 0.</summary>
    public int[] Chords { get; }
    public IReadOnlyList<Note> Notes => notes;

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}

/// <summary>Tunes that belong together: a question, its answer, and a way out and back.</summary>
sealed class Song(params string[] tunes)
{
    readonly Tune[] tunes = [.. tunes.Select(static tune => new Tune(tune))];

    /// <summary>The order in which its tunes come, A to C. At a small letter the lead is silent.</summary>
    public string Form { get; init; } = "aABCAB";

    public int Eighths => tunes[0].Eighths;
    public int Length => Form.Length * Tune.Bars * Eighths;

    public Tune this[char letter] => tunes[char.ToUpperInvariant(letter) - 'A'];
}
