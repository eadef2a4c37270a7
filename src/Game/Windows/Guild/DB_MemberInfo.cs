namespace Pawstead.Game;

/// <summary>Somebody in a guild, or before its gate.</summary>
/// <param name="index">His seat in the guild, or his place among those who wait.</param>
/// <param name="date">Since when.</param>
/// <param name="contribution">The experience that the guild has from him.</param>
public sealed record DB_MemberInfo(int index, string name, int level, string date, int kill_count, int contribution = 0)
{
    public static IEnumerable<DB_MemberInfo> Read(Reply list) => list.Records(6).Select(static one =>
        new DB_MemberInfo(one.Number(0), one[1].Trim(), one.Number(2), one[3].Trim(), one.Number(5), one.Number(4)));

    public static IEnumerable<DB_MemberInfo> Read_Applicants(Reply list) => list.Records(5, counted: true).Select(static one =>
        new DB_MemberInfo(one.Number(4), one[0].Trim(), one.Number(1), one[3].Trim(), one.Number(2)));
}
