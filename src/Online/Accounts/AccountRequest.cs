namespace Pawstead.Online;

/// <summary>What a request does to the records, and so what may happen to it when its outcome stays unknown.</summary>
public enum Effect
{
    /// <summary>Changes nothing. Waits for changes of the same record that are still under way.</summary>
    Reads,

    /// <summary>Stores absolute values: sent twice, it leaves the same record.</summary>
    Sets,

    /// <summary>Counts up or appends: sent twice, it would count twice.</summary>
    Adds,
}

/// <summary>One field of a form: a text, or a whole number sent as decimal text.</summary>
/// <param name="Longest">So many letters the server takes.</param>
public readonly record struct FormField(string Name, bool IsNumber, int Longest);

/// <summary>
/// One thing a client can ask of the account server: where it is posted, what it carries, and how the reply is read.
/// The client sends by it and the server listens by it, so the two cannot drift apart.
/// </summary>
public sealed class AccountRequest
{
    const int LongestName = 300, LongestText = 10_000;

    readonly string directory, script;

    /// <param name="path">Domain and directory, followed by the script when that has another name.</param>
    /// <param name="copies">The script lies on the server in this many numbered copies; 0 for a single one without a number.</param>
    /// <param name="fields">Names in the order of the form; # marks a number, and * what somebody has written, painted or listed.</param>
    internal AccountRequest(Effect effect, string path, int copies, string fields, ReplyReader read)
    {
        var parts = path.Split('/');
        script = parts[^1] + ".php";
        directory = "/Den2/" + (copies == 0 ? parts[0] : $"{parts[0]}/{parts[1]}") + "/";
        Effect = effect;
        Copies = copies;
        Fields = [.. fields.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(name => new FormField(name.TrimEnd('#', '*'), name.EndsWith('#'), name.EndsWith('*') ? LongestText : LongestName))];
        Read = read;
    }

    public Effect Effect { get; }
    public int Copies { get; }
    public IReadOnlyList<FormField> Fields { get; }
    public ReplyReader Read { get; }

    /// <summary>The answer when no copy gave a reply that can be read.</summary>
    public object GiveUpAnswer { get; init; } = Replies.GaveUp;

    /// <summary>The first reply decides, whatever it is.</summary>
    public bool AsksOnce { get; init; }

    /// <summary>Every attempt goes to copy 0.</summary>
    public bool StaysAtFirstCopy { get; init; }

    /// <summary>Asked at the guild halls' own host.</summary>
    public bool AtGuildHallHost { get; init; }

    public string PathOf(int copy) => Copies == 0 ? directory + script : directory + (StaysAtFirstCopy ? 0 : copy) + script;
}
