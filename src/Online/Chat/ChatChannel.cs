namespace Pawstead.Online;

/// <summary>One line of a channel, said by a player or added on this client only.</summary>
public readonly record struct ChatLine(string Sender, string Text);

/// <summary>What was said in a channel since we subscribed to it, as far back as anybody reads.</summary>
public sealed class ChatChannel
{
    public const int MostLines = 200;

    readonly List<ChatLine> lines = [];

    internal ChatChannel(string name) => Name = name;

    public string Name { get; }
    public IReadOnlyList<ChatLine> Lines => lines;

    /// <summary>Adds a line that nobody else sees.</summary>
    public void Add(string sender, string line)
    {
        if (lines.Count == MostLines)
            lines.RemoveAt(0);
        lines.Add(new(sender, line));
    }
}
