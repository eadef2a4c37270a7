using Microsoft.Data.Sqlite;

namespace Pawstead.Server;

/// <summary>
/// Tells the rooms, the chat and the voices who belongs to a guild or a home. It reads the records by a connection of its own, so that no
/// player's game waits while somebody's request is written.
/// </summary>
sealed class Circles : IDisposable
{
    readonly SqliteConnection connection;
    readonly SqliteCommand members, couple;

    public Circles(string file)
    {
        connection = new($"Data Source={file};Mode=ReadOnly;Pooling=False");
        connection.Open();
        members = new("SELECT member FROM guild_members WHERE guild = $guild", connection);
        couple = new("SELECT name FROM characters WHERE name IN ($dad, $mom) AND coalesce(partner, '') IN ($dad, $mom)", connection);
    }

    /// <summary>
    /// None for what is neither: each guild has its master. While the records cannot be read a name lets nobody in.
    /// </summary>
    /// <param name="name">A guild's, or those of dad and mom with a blank between them. Who lives alone has one of them.</param>
    public IReadOnlyCollection<string>? MembersOf(string name)
    {
        try
        {
            return name.Split(' ') is [var dad, var mom] ? Read(couple, ("$dad", dad), ("$mom", mom))
                : Read(members, ("$guild", name)) is [_, ..] guild ? guild : null;
        }
        catch (SqliteException)
        {
            return [];
        }
    }

    public void Dispose()
    {
        members.Dispose();
        couple.Dispose();
        connection.Dispose();
    }

    static List<string> Read(SqliteCommand question, params ReadOnlySpan<(string Name, string Value)> fields)
    {
        question.Parameters.Clear();
        foreach (var (name, value) in fields)
            question.Parameters.AddWithValue(name, value);
        using var reader = question.ExecuteReader();
        var names = new List<string>();
        while (reader.Read())
            names.Add(reader.GetString(0));
        return names;
    }
}
