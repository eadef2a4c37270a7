namespace Pawstead.Online;

/// <summary>Named, typed facts about a player or a room, which everybody in the room can read.</summary>
public sealed class PropertyTable : Dictionary<string, Value>
{
    const int MostProperties = 32;
    const int MostBytes = 4000;

    /// <summary>The property, or an empty value when there is none.</summary>
    public Value Get(string name) => this.GetValueOrDefault(name);

    internal void Write(WireWriter writer)
    {
        writer.Count((uint)Count);
        foreach (var (name, value) in this)
        {
            writer.Text(name);
            writer.Value(value);
        }
    }

    internal static PropertyTable Read(ref WireReader reader)
    {
        var table = new PropertyTable();
        var before = reader.Left;
        var count = reader.Items(bytesEach: 2);
        if (count > MostProperties)
            reader.Fail();
        for (var i = 0; i < count && !reader.Failed; i++)
            table[reader.Text(longest: 64)] = reader.Value();
        if (before - reader.Left > MostBytes)
            reader.Fail();
        return table;
    }
}
