using System.Globalization;

namespace Pawstead.Online;

/// <summary>
/// Turns a reply of the server into the answer for whoever asked; null when it makes no sense: then the next copy is asked.
/// </summary>
public delegate object? ReplyReader(string reply);

/// <summary>The few ways in which the replies of the account server are read, and the answers they give.</summary>
public static class Replies
{
    public const char Separator = '☏';
    public const string Success = "Success", NotFound = "NotFind", LineEnd = "\r\n";
    public const string Done = "1000☏Success";
    public const string GaveUp = "Err☏90000", Missing = "Err☏90001", Taken = "Err☏90002", FriendsFull = "Err☏21302";

    internal static readonly ReplyReader Stored = Words((Success, Done), (NotFound, Missing));
    internal static readonly ReplyReader OnlyStored = Words((Success, Done));

    /// <summary>A number of 0 or more, passed on as it came.</summary>
    internal static readonly ReplyReader Number =
        reply => int.TryParse(reply, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) && number >= 0 ? reply : null;

    /// <summary>Whatever stands beside the word "Success".</summary>
    internal static readonly ReplyReader BesideSuccess =
        reply => reply.Contains(Success, StringComparison.Ordinal) ? reply.Replace(Success, "") : null;

    /// <summary>Makes a text of a player safe inside a record: it cannot open a further field or line.</summary>
    public static string Clean(string text) => text.Replace(LineEnd, " ").Replace('\r', ' ').Replace('\n', ' ').Replace(Separator, ' ');

    internal static ReplyReader Words(params (string Reply, object Answer)[] words) => reply =>
    {
        foreach (var word in words)
            if (word.Reply == reply)
                return word.Answer;
        return null;
    };

    /// <summary>Words that are passed on as they came.</summary>
    internal static ReplyReader Same(params string[] words) => reply => words.Contains(reply) ? reply : null;

    internal static ReplyReader Containing(string word, string answer) =>
        reply => reply.Contains(word, StringComparison.Ordinal) ? answer : null;

    /// <summary>A record of several fields, passed on as it came, or one of the words that say that there is none.</summary>
    internal static ReplyReader Record(params string[] none) =>
        reply => reply.Contains(Separator) ? reply : none.Contains(reply) ? Missing : null;

    internal static ReplyReader WithoutLineEnds(ReplyReader read) => reply => read(reply.Replace(LineEnd, ""));

    internal static ReplyReader WithoutBlanks(ReplyReader read) => reply => read(reply.Replace(LineEnd, "").Replace(" ", ""));

    internal static ReplyReader Either(ReplyReader first, ReplyReader second) => reply => first(reply) ?? second(reply);
}
