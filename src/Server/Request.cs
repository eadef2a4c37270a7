using Pawstead.Online;

namespace Pawstead.Server;

/// <summary>
/// One request while it is carried out. Its fields stand in every statement as $name, and $program is the client it comes
/// from: an account speaks only through the one that signed in last.
/// </summary>
sealed class Request(Records records, Tickets tickets, Dictionary<string, object> fields)
{
    /// <summary>A reply that no client understands: it gives up.</summary>
    public const string Refused = "Refused";

    /// <summary>Condition: whoever asks plays the character that this column or field names.</summary>
    public static string PlaysAs(string name) => $"EXISTS (SELECT 1 FROM players WHERE players.name = {name} AND program = $program)";

    /// <summary>An answer that stores something in the character of the request, if whoever asks plays it.</summary>
    public static Func<Request, string> Store(string columns)
    {
        var change = $"UPDATE characters SET {columns} WHERE name = $userName AND {PlaysAs("$userName")}";
        return request => request.Change(change) ? Replies.Success : Replies.NotFound;
    }

    /// <summary>An answer that is one record, or a word that says that there is none.</summary>
    public static Func<Request, string> Tell(string sql, string none) => request => request.First(sql) ?? none;

    /// <summary>An answer that is one record after the other, or a word that says that there is none.</summary>
    public static Func<Request, string> List(string sql, string none) => request =>
        request.All(sql) is [_, ..] rows ? string.Join(Replies.Separator, rows) : none;

    /// <summary>The same with the number of records in front.</summary>
    public static Func<Request, string> CountedList(string sql, string none) => request =>
        request.All(sql) is [_, ..] rows ? string.Join(Replies.Separator, [$"{rows.Count}", .. rows]) : none;

    public string GiveTicket(string character) => tickets.Give(character);

    public string Text(string field) => (string)fields[field];

    public long Number(string field) => (long)fields[field];

    /// <summary>Adds a value for the statements that follow.</summary>
    public void Set(string field, object value) => fields[field] = value;

    public bool Change(string sql) => records.Change(sql, fields) > 0;

    public bool Finds(string sql) => records.Rows(sql, fields).Count > 0;

    /// <summary>Notes a deed of the character under its number. False when it has been done before and only its answer was lost.</summary>
    public bool TryNote(string number) => Change($"INSERT INTO deeds (doer, number) VALUES ($userName, {number}) ON CONFLICT DO NOTHING");

    /// <summary>Takes the price, which is $point, from the character of the request. False when it has not so much.</summary>
    public bool TryPay() => Change($"""
        UPDATE characters SET points = points - $point, spent_points = spent_points + $point
        WHERE name = $userName AND $point BETWEEN 0 AND points AND {PlaysAs("$userName")}
        """);

    public string? First(string sql) => records.Rows(sql, fields).FirstOrDefault();

    public List<string> All(string sql) => records.Rows(sql, fields);

    /// <summary>The lowest number below the end that the statement does not list, or -1.</summary>
    public int Free(string taken, int end)
    {
        var numbers = records.Rows(taken, fields);
        return Enumerable.Range(0, end).FirstOrDefault(number => !numbers.Contains($"{number}"), -1);
    }
}
