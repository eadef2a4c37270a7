using Microsoft.Data.Sqlite;

namespace Pawstead.Server;

/// <summary>
/// Tells the rooms and the chat who is in a guild. It reads the records by a connection of its own, so that no player's game waits
/// while somebody's request is written.
/// </summary>
sealed class GuildRolls : IDisposable
{
    readonly SqliteConnection connection;
    readonly SqliteCommand members;

    public GuildRolls(string file)
    {
        connection = new($"Data Source={file};Mode=ReadOnly;Pooling=False");
        connection.Open();
        members = new("SELECT member FROM guild_members WHERE guild = $guild", connection);
    }

    /// <summary>None for what is no guild, as each has its master. While the records cannot be read a name lets nobody in.</summary>
    public IReadOnlyCollection<string>? MembersOf(string guild)
    {
        members.Parameters.Clear();
        members.Parameters.AddWithValue("$guild", guild);
        try
        {
            using var reader = members.ExecuteReader();
            var names = new List<string>();
            while (reader.Read())
                names.Add(reader.GetString(0));
            return names.Count > 0 ? names : null;
        }
        catch (SqliteException)
        {
            return [];
        }
    }

    public void Dispose()
    {
        members.Dispose();
        connection.Dispose();
    }
}
