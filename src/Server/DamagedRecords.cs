using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Pawstead.Server;

/// <summary>Records that cannot be read would lock everybody out. They are kept for whoever can mend them, and new ones begin.</summary>
static class DamagedRecords
{
    /// <summary>Returns the new name of the file, or nothing when it is sound.</summary>
    public static string? PutAside(string file)
    {
        if (!File.Exists(file) || IsSound(file))
            return null;
        var aside = $"{file}.unreadable-{File.GetLastWriteTimeUtc(file):yyyyMMdd-HHmmss}";
        foreach (var part in PartsOf(file))
            File.Move(part, aside + part[file.Length..], overwrite: true);
        return aside;
    }

    /// <summary>The latest changes lie beside the records.</summary>
    public static IEnumerable<string> PartsOf(string file) =>
        new[] { "", "-wal", "-shm" }.Select(ending => file + ending).Where(File.Exists);

    static bool IsSound(string file)
    {
        using var connection = new SqliteConnection($"Data Source={file};Pooling=False");
        try
        {
            connection.Open();
            // Whether the pages are whole. What they may hold is another question.
            using var check = new SqliteCommand("PRAGMA ignore_check_constraints = ON; PRAGMA quick_check(1)", connection);
            return check.ExecuteScalar() is "ok";
        }
        catch (SqliteException fault) when (fault.SqliteErrorCode is SQLITE_CORRUPT or SQLITE_NOTADB)
        {
            return false;
        }
    }
}
