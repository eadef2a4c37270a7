namespace Pawstead.Game;

/// <summary>A guild as it stands in lists.</summary>
/// <param name="join_lock">Its master decides who comes in.</param>
/// <param name="agit">Its hall is open.</param>
/// <param name="mark_count">Which of its marks it has. 0 is none.</param>
/// <param name="slot">Where the player's application lies.</param>
public sealed record DB_GuildInfo(
    string name, int level, string master, string introduce, int count, bool join_lock, bool agit, int mark_count, int slot = 0)
{
    public const int Seats = 30;
    const int Fields = 8;

    public bool Is_Full => count >= Seats;

    public static IEnumerable<DB_GuildInfo> Read(Reply list) => list.Records(Fields).Select(static one => new DB_GuildInfo(
        one[0].Trim(), one.Number(1), one[2].Trim(), one[3].Trim(), one.Number(4), one.Number(5) != 0, one.Number(6) != 0, one.Number(7)));

    /// <summary>Those to which the player has applied come in another order.</summary>
    public static IEnumerable<DB_GuildInfo> Read_Applications(Reply list) => list.Records(Fields).Select(static one => new DB_GuildInfo(
        one[0].Trim(), one.Number(1), one[2].Trim(), one[3].Trim(), one.Number(4), true, one.Number(5) != 0, one.Number(6), one.Number(7)));
}
