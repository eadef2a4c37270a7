namespace Pawstead.Game;

/// <summary>One of the account's wolves, as the server lists them.</summary>
/// <param name="species">0 snow, 1 mountain, 2 wild wolf.</param>
/// <param name="gender">0 male, 1 female.</param>
/// <param name="guild">Empty for none.</param>
public sealed record DB_Character(string name, int species, int gender, int level, int kill, string region, string guild)
{
    const int Fields = 7;

    /// <summary>What the answer holds after the number of bought slots.</summary>
    public static IEnumerable<DB_Character> Read(Reply list)
    {
        for (int i = 2, left = list.Number(1); left > 0 && i + Fields <= list.Count; i += Fields, left--)
            yield return new(list[i], Math.Clamp(list.Number(i + 1), 0, Texts.Species.Count - 1),
                list.Number(i + 2), list.Number(i + 3), list.Number(i + 4), list[i + 5], list[i + 6]);
    }
}
