using System.Text;

namespace Pawstead.Online;

/// <summary>One line of a channel, said by a player or added on this client only.</summary>
public readonly record struct ChatLine(int Id, string Sender, string Text);

/// <summary>Everything that was said in a channel since we subscribed to it.</summary>
public sealed class ChatChannel
{
    readonly List<ChatLine> lines = [];
    readonly StringBuilder text = new();

    internal ChatChannel(string name) => Name = name;

    public string Name { get; }
    public IReadOnlyList<ChatLine> Lines => lines;
    public int LastId => lines.Count;

    /// <summary>Adds a line that nobody else sees.</summary>
    public void Add(string sender, string line)
    {
        lines.Add(new(LastId + 1, sender, line));
        text.Append(sender).Append(": ").Append(line).Append('\n');
    }

    /// <summary>All lines as "sender: message", one below the other.</summary>
    public override string ToString() => text.ToString();
}
