using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>One guild as its members see it.</summary>
public struct GuildInfo
{
    const int FirstMember = 13, Seats = 30;

    public string guildName, master, authority, introduce, notice, region;
    public int tribeCode, isOpen, level, memberCount, agit, markIndex;
    public long score;

    /// <summary>A name or nothing for each seat.</summary>
    public string[] members;

    /// <summary>The own seat, or -1.</summary>
    public int MyMemberIndex;

    /// <summary>None when the record is too short or holds something else where a number belongs.</summary>
    public static GuildInfo? Read(string record)
    {
        var fields = record.Split(Replies.Separator);
        if (fields.Length < FirstMember + Seats
            || !int.TryParse(fields[1], out var tribeCode) || !int.TryParse(fields[2], out var isOpen)
            || !int.TryParse(fields[5], out var level) || !long.TryParse(fields[6], out var score)
            || !int.TryParse(fields[10], out var agit) || !int.TryParse(fields[11], out var markIndex)
            || !int.TryParse(fields[12], out var memberCount))
            return null;
        return new()
        {
            guildName = fields[0],
            tribeCode = tribeCode,
            isOpen = isOpen,
            master = fields[3],
            authority = fields[4],
            level = level,
            score = score,
            introduce = fields[7],
            notice = fields[8],
            region = fields[9].Replace(fields[1], ""), // comes as "us0"
            agit = agit,
            markIndex = markIndex,
            memberCount = memberCount,
            members = fields[FirstMember..(FirstMember + Seats)],
            MyMemberIndex = fields.Length > FirstMember + Seats && int.TryParse(fields[FirstMember + Seats], out var own) ? own : -1,
        };
    }
}
