namespace Pawstead.Engine;

/// <summary>A fault in the game's own content: the message names the file, the place and, for a typing error, the likely name.</summary>
public sealed class ContentException(string message, Exception? cause = null) : Exception(message, cause)
{
    /// <summary>The fault of a name that stands for nothing: "'wlof' names no animal. Did you mean 'wolf'?"</summary>
    /// <param name="place">File and line, or whatever leads the author to the name.</param>
    /// <param name="kind">What the name should have stood for: "animal", "joint".</param>
    public static ContentException UnknownName(string place, string name, string kind, IEnumerable<string> known)
    {
        var all = known.Distinct().ToArray();
        var nearest = all.MinBy(other => TypingErrors(name, other));
        // Where nothing looks like it, a guess would only mislead.
        var help = nearest is null ? ""
            : TypingErrors(name, nearest) <= Math.Max(2, name.Length / 2) ? $" Did you mean '{nearest}'?"
            : $" There are: {string.Join(", ", all)}.";
        return new($"{place}: '{name}' names no {kind}.{help}");
    }

    // Letters to add, drop or change; a capital for a small letter counts as nothing.
    static int TypingErrors(string a, string b)
    {
        var row = new int[b.Length + 1];
        for (var j = 0; j <= b.Length; j++) row[j] = j;
        for (var i = 1; i <= a.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var change = char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]) ? 0 : 1;
                (diagonal, row[j]) = (row[j], Math.Min(diagonal + change, Math.Min(row[j], row[j - 1]) + 1));
            }
        }
        return row[b.Length];
    }
}
