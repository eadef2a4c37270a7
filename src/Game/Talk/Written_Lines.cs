namespace Pawstead.Game;

/// <summary>What the player wrote before, to be found again with the arrow keys. The line he was at waits behind the newest.</summary>
sealed class Written_Lines
{
    const int Most = 30;

    readonly List<string> lines = [];
    string begun = "";
    int at;

    public void Add(string line)
    {
        if (line != "" && (lines.Count == 0 || lines[^1] != line))
            lines.Add(line);
        if (lines.Count > Most)
            lines.RemoveAt(0);
        at = lines.Count;
    }

    /// <param name="way">-1 to the one before, 1 to the one after.</param>
    /// <param name="present">What stands in the field.</param>
    public string Step(int way, string present)
    {
        if (at == lines.Count)
            begun = present;
        at = Math.Clamp(at + way, 0, lines.Count);
        return at == lines.Count ? begun : lines[at];
    }
}
