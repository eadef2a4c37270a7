using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Pawstead.Online;

/// <summary>
/// The game's line to the account server: one for the whole run, so that what a scene has stored still arrives after the scene has gone.
/// Changes leave in the order in which they were made, and a question waits for the changes before it. Answers come in the order in
/// which they were asked for: an old balance that comes late would undo what was paid since.
/// </summary>
public sealed class AccountConnection(float patience)
{
    static readonly TimeSpan VeryLate = TimeSpan.FromSeconds(1);

    /// <summary>Seconds that a request may take in all, with the time that it waits for others.</summary>
    internal static float UsualPatience { get; set; } = 15;

    /// <summary>The header that carries <see cref="Program"/>.</summary>
    public const string ProgramHeader = "Pawstead-Program";

    readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false, UseCookies = false })
    {
        Timeout = TimeSpan.FromSeconds(patience / 3),
        MaxResponseContentBufferSize = 1 << 20,
    };
    readonly Lock order = new();
    Task<object> last = Task.FromResult<object>("");

    public AccountConnection() : this(UsualPatience) { }

    /// <summary>
    /// A secret of this run. An account takes changes only from the program that signed in last, and many may share an address.
    /// </summary>
    public string Program { get; internal set; } = RandomNumberGenerator.GetHexString(32);

    /// <summary>Name or address of the account server, with its port. It may change between two attempts.</summary>
    public string Host { get; set; } = "";

    /// <summary>The server that is asked whether a guild has a hall.</summary>
    public string GuildHallHost { get; set; } = "";

    /// <summary>Done when everything stored so far has arrived or has been given up: to be waited for before the program ends.</summary>
    public Task Changes { get; private set; } = Task.CompletedTask;

    /// <summary>
    /// Sends a request to one copy after the other until a reply can be read. The task never fails: its result is the answer for
    /// whoever asked, a text or, for joining a guild, a number.
    /// </summary>
    /// <param name="values">The fields in the order of the request's form.</param>
    /// <param name="oneAttempt">Gives up after the first reply that cannot be read.</param>
    public Task<object> Ask(AccountRequest request, object[] values, bool oneAttempt = false)
    {
        var form = request.Fields.Zip(values, (field, value) =>
            KeyValuePair.Create(field.Name, Replies.Clean(Convert.ToString(value, CultureInfo.InvariantCulture) ?? ""))).ToArray();
        lock (order)
        {
            var answer = Send(request, form, oneAttempt || request.AsksOnce, Changes);
            if (request.Effect != Effect.Reads)
                Changes = answer;
            return last = InTurn(last, answer);
        }
    }

    /// <summary>Whether an account server answers under this name or address.</summary>
    public async Task<bool> IsThere(string host)
    {
        try { return await http.GetStringAsync($"http://{host}/ok.php").ConfigureAwait(false) == "ok"; }
        catch (Exception e) when (IsFailure(e)) { return false; }
    }

    /// <summary>A page to read, or none when it cannot be had. One whose address begins with a slash lies on the account server.</summary>
    public async Task<string?> Read(string address)
    {
        if (!Uri.TryCreate(address.StartsWith('/') ? $"http://{Host}{address}" : address, UriKind.Absolute, out var page)
            || page.Scheme != Uri.UriSchemeHttp && page.Scheme != Uri.UriSchemeHttps)
            return null;
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalSeconds < patience;)
        {
            try { return await http.GetStringAsync(page).ConfigureAwait(false); }
            catch (OperationCanceledException) { } // it took too long, and may be quicker the next time
            catch (Exception e) when (IsFailure(e)) { return null; }
        }
        return null;
    }

    /// <summary>An answer waits for those to earlier requests, unless they are very late.</summary>
    static async Task<object> InTurn(Task before, Task<object> own)
    {
        var answer = await own.ConfigureAwait(false);
        if (!before.IsCompleted)
            await Task.WhenAny(before, Task.Delay(VeryLate)).ConfigureAwait(false);
        return answer;
    }

    async Task<object> Send(AccountRequest request, KeyValuePair<string, string>[] form, bool oneAttempt, Task changesBefore)
    {
        var start = Stopwatch.GetTimestamp();
        // With time left for an attempt of its own.
        if (!changesBefore.IsCompleted)
            await Task.WhenAny(changesBefore, Task.Delay(http.Timeout * 2)).ConfigureAwait(false);

        var copies = Math.Max(1, request.Copies);
        var first = Random.Shared.Next(copies);
        for (var tried = 0; tried < copies && Stopwatch.GetElapsedTime(start).TotalSeconds < patience; tried++)
        {
            var (reply, isOutcomeKnown) = await Post(request, (first + tried) % copies, form).ConfigureAwait(false);
            if (request.Read(reply) is { } answer)
                return answer;
            if (oneAttempt || !isOutcomeKnown && request.Effect == Effect.Adds)
                break;
        }
        return request.GiveUpAnswer;
    }

    async Task<(string Reply, bool IsOutcomeKnown)> Post(AccountRequest request, int copy, KeyValuePair<string, string>[] form)
    {
        try
        {
            var host = request.AtGuildHallHost ? GuildHallHost : Host;
            using var content = new FormUrlEncodedContent(form);
            content.Headers.Add(ProgramHeader, Program);
            using var response = await http.PostAsync($"http://{host}{request.PathOf(copy)}", content).ConfigureAwait(false);
            return (Encoding.UTF8.GetString(await response.Content.ReadAsByteArrayAsync().ConfigureAwait(false)), true);
        }
        catch (Exception e) when (IsFailure(e))
        {
            var neverArrived = e is UriFormatException
                or HttpRequestException { HttpRequestError: HttpRequestError.ConnectionError or HttpRequestError.NameResolutionError };
            return ("", neverArrived);
        }
    }

    /// <summary>Whatever a server can do wrong. Letters that nobody knows are an invalid operation.</summary>
    static bool IsFailure(Exception e) =>
        e is HttpRequestException or OperationCanceledException or UriFormatException or InvalidOperationException;
}
