using System.Globalization;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>An answer of the account server, taken apart.</summary>
public readonly struct Reply(string text)
{
    readonly string[] fields = text.Trim().Split(Replies.Separator);

    /// <summary>The whole answer.</summary>
    public string Text => text.Trim();

    /// <summary>It is stored.</summary>
    public bool Is_Done => Text == Replies.Done;

    /// <summary>The server could not be reached, or refused.</summary>
    public bool Failed => fields[0] == "Err";

    /// <summary>Nobody answered that could be understood. Where the server only has nothing, it says so.</summary>
    public bool Is_Lost => Failed && Text != Replies.Missing;

    public int Count => fields.Length;

    /// <summary>Empty where the answer has no such field.</summary>
    public string this[int field] => field < fields.Length ? fields[field] : "";

    /// <summary>
    /// A list with so many fields in each of its records. What is left over at its end is none.
    /// </summary>
    /// <param name="counted">It begins with the number of records.</param>
    public IEnumerable<Reply> Records(int width, bool counted = false)
    {
        var first = counted ? 1 : 0;
        var count = Failed ? 0 : (fields.Length - first) / width;
        if (counted)
            count = Math.Min(count, Number(0));
        for (var i = 0; i < count; i++)
            yield return new(string.Join(Replies.Separator, fields, first + i * width, width));
    }

    /// <summary>Nothing where no number stands.</summary>
    public int? Known(int field) => int.TryParse(this[field], CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>0 where there is none.</summary>
    public int Number(int field) => Known(field) ?? 0;

    /// <summary>All fields as numbers, or nothing when one of them is none or there are too few.</summary>
    public double[]? Numbers(int count)
    {
        var numbers = fields
            .Select(static field => double.TryParse(field, CultureInfo.InvariantCulture, out var number) ? number : double.NaN).ToArray();
        return numbers.Length >= count && numbers.All(double.IsFinite) ? numbers : null;
    }
}
