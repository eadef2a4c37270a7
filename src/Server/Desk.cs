using System.Collections.Frozen;
using System.Globalization;
using System.Text;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
using Pawstead.Online;

namespace Pawstead.Server;

/// <summary>Takes the requests of the clients from the network, checks what they carry and has them answered from the records.</summary>
/// <param name="notStored">Hears why a record could not be written.</param>
sealed class Desk(Records records, Tickets tickets, Action<string> notStored)
{
    static readonly FrozenDictionary<string, (AccountRequest Request, Func<Request, string> Answer)> Routes = FindRoutes();

    public async Task Serve(HttpContext context)
    {
        if (Pages.Find(context.Request.Path.Value ?? "") is { } page)
        {
            await Send(context.Response, "html", page);
            return;
        }
        (context.Response.StatusCode, var reply) =
            context.Request.Path == "/ok.php" ? (StatusCodes.Status200OK, "ok") : await Answer(context);
        await Send(context.Response, "plain", Encoding.UTF8.GetBytes(reply));
    }

    static async Task Send(HttpResponse response, string kind, byte[] text)
    {
        response.ContentType = $"text/{kind}; charset=utf-8";
        response.ContentLength = text.Length;
        await response.Body.WriteAsync(text);
    }

    async Task<(int Status, string Reply)> Answer(HttpContext context)
    {
        if (!Routes.TryGetValue(context.Request.Path.Value ?? "", out var route))
            return (StatusCodes.Status404NotFound, Request.Refused);

        // Only browsers name an origin: a page that somebody reads on this machine must not play in his name.
        if (context.Request.Headers.ContainsKey("Origin"))
            return (StatusCodes.Status403Forbidden, Request.Refused);

        if (await ReadFields(route.Request, context.Request) is not { } fields)
            return (StatusCodes.Status400BadRequest, Request.Refused);
        // Whoever keeps it to himself speaks for nobody.
        fields["program"] = context.Request.Headers[AccountConnection.ProgramHeader].ToString() is { Length: > 0 } program
            ? program : DBNull.Value;
        try
        {
            return (StatusCodes.Status200OK, records.InTurn(() => route.Answer(new Request(records, tickets, fields))));
        }
        // The records refuse what they may not hold, such as a fourth species.
        catch (SqliteException refusal) when (refusal.SqliteErrorCode == SQLitePCL.raw.SQLITE_CONSTRAINT)
        {
            return (StatusCodes.Status400BadRequest, Request.Refused);
        }
        catch (Exception fault)
        {
            Console.Error.WriteLine($"{context.Request.Path}: {fault}");
            if (fault is SqliteException)
                notStored(fault.Message);
            return (StatusCodes.Status500InternalServerError, Request.Refused);
        }
    }

    static FrozenDictionary<string, (AccountRequest, Func<Request, string>)> FindRoutes()
    {
        Answers[] all = [Accounts.All, Characters.All, Progress.All, Friends.All, Couples.All, Guilds.All, GuildMembers.All];
        return all.SelectMany(answers => answers)
            .SelectMany(pair => Enumerable.Range(0, Math.Max(1, pair.Key.Copies)).Select(copy => (Path: pair.Key.PathOf(copy), pair)))
            .DistinctBy(route => route.Path)
            .ToFrozenDictionary(route => route.Path, route => (route.pair.Key, route.pair.Value));
    }

    /// <summary>The fields that the request should carry, or null when one is missing, too long or no number where one belongs.</summary>
    static async Task<Dictionary<string, object>?> ReadFields(AccountRequest request, HttpRequest sent)
    {
        IFormCollection form;
        try { form = sent.HasFormContentType ? await sent.ReadFormAsync() : FormCollection.Empty; }
        catch (InvalidDataException) { return null; }

        var fields = new Dictionary<string, object>();
        foreach (var field in request.Fields)
        {
            var text = form[field.Name].ToString();
            if (!form.ContainsKey(field.Name) || text.Length > field.Longest)
                return null;
            if (!field.IsNumber)
                fields[field.Name] = Replies.Clean(text);
            else if (int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
                fields[field.Name] = (long)number;
            else
                return null;
        }
        return fields;
    }
}
