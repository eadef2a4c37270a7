using System.Globalization;
using Microsoft.Data.Sqlite;
using Pawstead.Online;

namespace Pawstead.Server;

/// <summary>
/// All lasting records, in one file. Requests are carried out one after the other, each whole or not at all, so that of two players
/// who want the same name one gets it, and a server that is killed leaves every record as it was before or after a request.
/// </summary>
sealed class Records : IDisposable
{
    static readonly Dictionary<string, object> NoFields = [];

    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> statements = [];
    readonly Lock turn = new();

    public Records(string file)
    {
        KeepFromOthers(file);
        PutAside = DamagedRecords.PutAside(file);
        KeepFromOthers(file); // where damaged ones lay, new ones begin
        connection = new SqliteConnection($"Data Source={file};Pooling=False");
        try
        {
            connection.Open();
            // With the log on the side a killed server loses nothing; a power cut may cost the last moments, but breaks no record.
            Rows("PRAGMA journal_mode = WAL", NoFields);
            Rows("PRAGMA synchronous = NORMAL", NoFields);
            Rows("PRAGMA wal_autocheckpoint = 10000", NoFields); // pages; each time the log is emptied everybody waits for the disk
            Rows("PRAGMA foreign_keys = ON", NoFields);
            InTurn(() => Upgrade(file));
        }
        catch
        {
            Dispose(); // what cannot be used is not held either
            throw;
        }
    }

    /// <summary>Where damaged records lie that were found in this place: these began anew.</summary>
    public string? PutAside { get; }

    /// <summary>Does a piece of work while nobody else reads or writes, as a whole or, if it fails, not at all.</summary>
    public T InTurn<T>(Func<T> work)
    {
        lock (turn)
        {
            Rows("BEGIN IMMEDIATE", NoFields);
            try
            {
                var result = work();
                Rows("COMMIT", NoFields);
                return result;
            }
            catch
            {
                // When nothing can be written any more, the change is already taken back.
                if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0)
                    Rows("ROLLBACK", NoFields);
                throw;
            }
        }
    }

    /// <summary>The rows that a question finds, each with its columns joined to one record. Values reach it as $name only.</summary>
    public List<string> Rows(string sql, IReadOnlyDictionary<string, object> fields)
    {
        using var reader = Execute(sql, fields);
        var rows = new List<string>();
        while (reader.Read())
            rows.Add(string.Join(Replies.Separator, Enumerable.Range(0, reader.FieldCount)
                .Select(column => Convert.ToString(reader.GetValue(column), CultureInfo.InvariantCulture))));
        return rows;
    }

    /// <summary>How many records a change has reached.</summary>
    public int Change(string sql, IReadOnlyDictionary<string, object> fields)
    {
        using var reader = Execute(sql, fields);
        return reader.RecordsAffected;
    }

    public void Dispose()
    {
        lock (turn)
        {
            foreach (var statement in statements.Values)
                statement.Dispose();
            connection.Dispose();
        }
    }

    /// <summary>The keys to all accounts stand in it. What the database lays beside it is as open as the file itself.</summary>
    static void KeepFromOthers(string file)
    {
        if (OperatingSystem.IsWindows())
            return; // there the folder is its owner's
        const UnixFileMode own = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        if (!File.Exists(file))
            File.Open(file, new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = own }).Dispose();
        foreach (var part in DamagedRecords.PartsOf(file))
            try { File.SetUnixFileMode(part, own); }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { } // another user's, or a drive without modes
    }

    bool Upgrade(string file)
    {
        var version = int.Parse(Rows("PRAGMA user_version", NoFields)[0], CultureInfo.InvariantCulture);
        if (version > Schema.Versions.Length)
            throw new InvalidOperationException($"{file} was written by a newer Pawstead and cannot be read by this one.");
        foreach (var step in Schema.Versions.Skip(version))
            Change(step, NoFields);
        Change($"PRAGMA user_version = {Schema.Versions.Length}", NoFields);
        return true;
    }

    SqliteDataReader Execute(string sql, IReadOnlyDictionary<string, object> fields)
    {
        if (!statements.TryGetValue(sql, out var statement))
            statements[sql] = statement = new SqliteCommand(sql, connection);
        statement.Parameters.Clear();
        foreach (var (name, value) in fields)
            statement.Parameters.AddWithValue("$" + name, value);
        return statement.ExecuteReader();
    }
}
