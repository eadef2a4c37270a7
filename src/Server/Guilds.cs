using System.Text.RegularExpressions;
using Pawstead.Online;
using static Pawstead.Online.AccountRequests;
using static Pawstead.Online.Replies;
using static Pawstead.Server.Request;

namespace Pawstead.Server;

/// <summary>Guilds: founded, found, described and ended. A region stands with the species behind it, as in "us0".</summary>
static class Guilds
{
    public const int Seats = 30;
    const int RowsOfAPage = 20;

    const string Size = "(SELECT count(*) FROM guild_members WHERE guild = guilds.name)";

    /// <summary>One line of a list of guilds.</summary>
    const string Row = $"SELECT name, level, master, introduction, {Size}, NOT is_open, has_hall, mark FROM guilds";

    public static readonly Answers All = new()
    {
        [OverlapCheck] = request => IsTaken(request) ? "Overlap" : NotFound,
        [CreateGuild] = static request => Found(request, takesPrice: false),
        [FoundGuild] = static request => Found(request, takesPrice: true),
        // Where none is left the answer was lost.
        [DeleteGuild] = request => request.Change($"""
            DELETE FROM guilds WHERE name = $guildName AND region || species = $region AND {PlaysAs("master")}
            """) || !request.Finds("SELECT 1 FROM guilds WHERE name = $guildName") ? Success : "Not Find",

        [GetGuildCount] = Tell("SELECT count(*) FROM guilds WHERE region || species = $region", "0"),
        // An empty list still is a list.
        [GetGuildListView] = List($"{Row} WHERE region || species = $region ORDER BY id LIMIT {RowsOfAPage} OFFSET $randNum", "☏"),
        [SearchGuild] = List($"""
            {Row} WHERE region || species = $region AND instr(lower(name), lower($guildName))
            ORDER BY length(name), name LIMIT {RowsOfAPage} OFFSET {RowsOfAPage} * $pageNum
            """, "Not Find"),
        [GetGuildInfo] = request => Record(request, "-1") ?? "NULL\r\n",
        [GetGuildInfo_My] = request => Record(request,
            request.First("SELECT seat FROM guild_members WHERE guild = $guildName AND member = $userName") ?? "-1") ?? "NULL",
        [GetGuildRegion] = Tell(
            "SELECT 'Success' || region || species, species, mark, level FROM guilds WHERE name = $guildName", NotFound),

        [SetNotice] = StoreAsMaster("notice = $notice"),
        [SetIntroduce] = StoreAsMaster("introduction = $introduce"),
        [SetGuildOpen] = StoreAsMaster("is_open = $isOpen"),
        [SetMark] = StoreAsMaster("mark_image = $image"),
        [GetMark] = Tell("SELECT mark_image FROM guilds WHERE name = $guildName AND mark_image <> ''", NotFound),
        [SetMarkIndex] = StoreAsMaster("mark = $markIndex"),
        [SetAgit] = StoreAsMaster("has_hall = $isAgitOpen"),
        [GetAgit] = Tell("SELECT iif(has_hall, 'Success', 'NoAgit') FROM guilds WHERE name = $guildName", NotFound),

        [SetGuildExp] = Confirm("$exp <= exp"),
        [SetGuildLevel] = Confirm("$level <= level"),
        [SetGuildLevelAndExp] = Confirm("($level, $exp) <= (level, exp)"),
        [DonateHonour] = Donate,
        [GetGuildExp] = Tell("SELECT 'Success' || exp FROM guilds WHERE name = $guildName", NotFound),
        [GetGuildLevel] = Tell("SELECT 'Success' || level FROM guilds WHERE name = $guildName", NotFound),
        [GetGuildLevelAndExp] = Tell("SELECT level, exp FROM guilds WHERE name = $guildName", NotFound),
    };

    /// <summary>Before the character of the request goes, the next member in order of seats becomes master, or the guild ends.</summary>
    public static void LoseMaster(Request request)
    {
        request.Change("""
            UPDATE guilds SET master = coalesce(
                (SELECT member FROM guild_members WHERE guild = guilds.name AND member <> $userName ORDER BY seat LIMIT 1), master)
            WHERE master = $userName
            """);
        request.Change("DELETE FROM guilds WHERE master = $userName");
    }

    static Func<Request, string> StoreAsMaster(string columns)
    {
        var change = $"UPDATE guilds SET {columns} WHERE name = $guildName AND {PlaysAs("master")}";
        return request => request.Change(change) ? Success : NotFound;
    }

    /// <summary>
    /// A guild grows by the honour that its members give, and by nobody's word: a member who tells how far it has come is right or wrong.
    /// </summary>
    static Func<Request, string> Confirm(string isReached) => request => request.Finds($"""
        SELECT 1 FROM guilds WHERE name = $guildName AND {isReached}
        AND EXISTS (SELECT 1 FROM guild_members WHERE guild = guilds.name AND {PlaysAs("member")})
        """) ? Success : NotFound;

    /// <summary>Takes honour from a member, all at once or nothing, and lets his guild grow by it.</summary>
    static string Donate(Request request)
    {
        const string ofMember = "name = (SELECT guild FROM guild_members WHERE member = $userName)";
        if (request.First($"SELECT level, exp FROM guilds WHERE {ofMember}") is not { } guild)
            return NotFound;
        if (request.Finds("SELECT 1 FROM deeds WHERE doer = $userName AND number = $gift"))
            return guild;
        if (!request.Change($"""
            UPDATE characters SET honour = honour - $honor, guild_points = guild_points + $honor * {Levels.ExperienceOfHonour}
            WHERE name = $userName AND $honor BETWEEN 1 AND honour AND {PlaysAs("$userName")}
            """))
            return NotFound;
        request.TryNote("$gift");
        var fields = guild.Split(Separator);
        var (level, exp) = (int.Parse(fields[0]), long.Parse(fields[1]));
        exp += request.Number("honor") * Levels.ExperienceOfHonour;
        for (int need; level < Levels.HighestOfGuilds && exp >= (need = Levels.GuildNeed(level + 1)); level++)
            exp -= need;
        request.Set("level", level);
        exp = Math.Min(exp, int.MaxValue);
        request.Set("exp", exp);
        request.Change($"UPDATE guilds SET level = $level, exp = $exp WHERE {ofMember}");
        return $"{level}{Separator}{exp}";
    }

    /// <summary>A guild named as the channel of a species in its region, such as "us0", would keep everybody else out of that.</summary>
    static bool IsTaken(Request request) =>
        request.Text("guildName") == "Err" || Regex.IsMatch(request.Text("guildName"), "^[a-z]{2,4}[0-2]$")
            || request.Finds("SELECT 1 FROM guilds WHERE name = $guildName");

    /// <param name="takesPrice">From the founder, in one with the founding. Otherwise his client has paid already.</param>
    static string Found(Request request, bool takesPrice)
    {
        // The client asks again when the answer was lost on its way.
        if (request.Finds("""
            SELECT 1 FROM guild_members JOIN guilds ON name = guild WHERE name = $guildName AND master = $masterName AND member = master
            """))
            return Success;
        if (IsTaken(request))
            return "Overlap";
        request.Set("userName", request.Text("masterName"));
        if (!request.Finds($"""
            SELECT 1 FROM characters WHERE name = $masterName AND species = $guildCode AND {PlaysAs("$masterName")}
            AND NOT EXISTS (SELECT 1 FROM guild_members WHERE member = $masterName)
            """) || takesPrice && !request.TryPay())
            return Refused;
        request.Change("""
            INSERT INTO guilds (name, species, region, master, is_open, introduction)
            VALUES ($guildName, $guildCode, $region, $masterName, $isOpen, $introduce)
            """);
        GuildMembers.Seat(request);
        return Success;
    }

    /// <summary>The whole guild with all its seats, taken or free, and the seat of whoever asks.</summary>
    static string? Record(Request request, string ownSeat)
    {
        var guild = request.First($"""
            SELECT name, species, is_open, master,
            (SELECT coalesce(group_concat(seat, '@'), '') FROM guild_members WHERE guild = guilds.name AND has_authority),
            level, exp, introduction, notice, region || species, has_hall, mark, {Size} FROM guilds WHERE name = $guildName
            """);
        if (guild is null)
            return null;
        var seats = new string[Seats];
        foreach (var member in request.All("SELECT seat, member FROM guild_members WHERE guild = $guildName"))
        {
            var fields = member.Split(Separator);
            seats[int.Parse(fields[0])] = fields[1];
        }
        return string.Join(Separator, [guild, .. seats, ownSeat]);
    }
}
