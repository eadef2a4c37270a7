using static Pawstead.Online.AccountRequests;
using static Pawstead.Online.Replies;
using static Pawstead.Server.Request;

namespace Pawstead.Server;

/// <summary>Who belongs to a guild, who would like to, and who decides about it.</summary>
static class GuildMembers
{
    const int MostApplicationsOfAPlayer = 5, MostApplicants = 30;

    const string GuildOfUser = "SELECT guild FROM guild_members WHERE member = $userName";
    const string TakenSeats = "SELECT seat FROM guild_members WHERE guild = $guildName";

    public static readonly Answers All = new()
    {
        [JoinGuild] = Join,
        [GetRequest_User] = List("""
            SELECT name, level, master, introduction, (SELECT count(*) FROM guild_members WHERE guild = name), has_hall, mark, slot
            FROM guild_applications JOIN guilds ON name = guild WHERE applicant = $charName ORDER BY slot
            """, "NULL\r\n"),
        [DeleteRequest_User] = request => request.Change($"""
            DELETE FROM guild_applications
            WHERE guild = $guildName AND applicant = $userName AND slot = $slotIndex AND {PlaysAs("$userName")}
            """) ? Success : "NoWait",

        [GetRequest_Guild] = CountedList("""
            SELECT name, level, kills, sent, place FROM guild_applications JOIN characters ON name = applicant
            WHERE guild = $guildName ORDER BY place
            """, "NULL\r\n"),
        [ApproveRequest] = Approve,
        [DeleteRequest_Guild] = request => request.Change($"""
            DELETE FROM guild_applications WHERE guild = $guildName AND applicant = $userName AND {AsMaster}
            """) ? Success : "NoWait",

        [GetMemberList] = CountedList("SELECT member FROM guild_members WHERE guild = $guildName ORDER BY seat", "NULL\r\n"),
        [GetMembersInfo] = List("""
            SELECT seat, name, level, joined, guild_points, kills FROM guild_members JOIN characters ON name = member
            WHERE guild = $guildName ORDER BY seat
            """, "NULL"),
        [SetAuthority] = request => request.Change($"""
            UPDATE guild_members SET has_authority = $isAdd WHERE guild = $guildName AND seat = $memIndex AND {AsMaster}
            """) ? "Connect☏ok" : NotFound,
        [KickMember] = Leave,
    };

    static string AsMaster => $"EXISTS (SELECT 1 FROM guilds WHERE guilds.name = $guildName AND {PlaysAs("master")})";

    /// <summary>Gives the character a free seat in the guild. It needs no other one any more, and begins without merits.</summary>
    public static bool Seat(Request request)
    {
        var seat = request.Free(TakenSeats, Guilds.Seats);
        if (seat < 0)
            return false;
        request.Set("seat", seat);
        request.Change("INSERT INTO guild_members (guild, seat, member, joined) VALUES ($guildName, $seat, $userName, date())");
        request.Change("UPDATE characters SET guild_points = 0 WHERE name = $userName");
        request.Change("DELETE FROM guild_applications WHERE applicant = $userName");
        return true;
    }

    static string Join(Request request)
    {
        var isOpen = request.First($"""
            SELECT is_open FROM guilds JOIN characters ON characters.name = $userName AND characters.species = guilds.species
            WHERE guilds.name = $guildName AND {PlaysAs("$userName")}
            """);
        if (isOpen is null)
            return "Not Find";
        if (request.First(GuildOfUser) is { } guild)
            return AlreadyIn(request, guild);
        if (isOpen != "0")
            return Seat(request) ? Success : "Full";
        return request.Free(TakenSeats, Guilds.Seats) < 0 ? "Full" : Apply(request);
    }

    /// <summary>Whoever asks again because the answer was lost has what he wanted.</summary>
    static string AlreadyIn(Request request, string guild) => guild == request.Text("guildName") ? Success : "Already Join";

    static string Leave(Request request)
    {
        if (!request.Finds($"{TakenSeats} AND seat = $memberIndex"))
            return Success; // already done, and the answer was lost
        // The master stays until the guild ends: a guild whose ending was cut short would otherwise belong to nobody.
        return request.Change($"""
            DELETE FROM guild_members WHERE guild = $guildName AND seat = $memberIndex
            AND member NOT IN (SELECT master FROM guilds) AND ({AsMaster} OR {PlaysAs("member")})
            """) ? Success : NotFound;
    }

    static string Apply(Request request)
    {
        if (request.Finds("SELECT 1 FROM guild_applications WHERE guild = $guildName AND applicant = $userName"))
            return "Wait Success";
        var slot = request.Free("SELECT slot FROM guild_applications WHERE applicant = $userName", MostApplicationsOfAPlayer);
        if (slot < 0)
            return "User Slot Full";
        var place = request.Free("SELECT place FROM guild_applications WHERE guild = $guildName", MostApplicants);
        if (place < 0)
            return "Guild Slot Full";
        request.Set("slot", slot);
        request.Set("place", place);
        request.Change("INSERT INTO guild_applications VALUES ($guildName, $place, $userName, $slot, date())");
        return "Wait Success";
    }

    static string Approve(Request request)
    {
        if (request.First(GuildOfUser) is { } guild)
            return AlreadyIn(request, guild);
        if (!request.Finds($"""
            SELECT 1 FROM guild_applications
            WHERE guild = $guildName AND applicant = $userName AND place = $waitIndex AND {AsMaster}
            """))
            return Refused;
        return Seat(request) ? Success : "Full";
    }
}
