namespace Pawstead.Engine;

/// <summary>What the game notes for those who work on it.</summary>
public sealed class Log
{
    readonly HashSet<string> known = [];

    public event Action<string>? Written;

    public void Write(string line) => Written?.Invoke(line);

    /// <summary>For what would repeat every tick.</summary>
    public void WriteOnce(string line)
    {
        if (known.Add(line))
            Write(line);
    }
}
