using static Pawstead.Online.Effect;
using static Pawstead.Online.Replies;

namespace Pawstead.Online;

public static partial class AccountRequests
{
    static readonly ReplyReader Founded = Words((Success, "1000☏30100"), ("Overlap", Taken));

    // Finding, founding, reading and ending a guild. The region is followed by the species, as in "us0"; only a founder sends them apart.
    public static readonly AccountRequest
        OverlapCheck = new(Reads, "Guild/OverlapCheck", 5, "guildName", Words(("Overlap", "80000☏Success"), (NotFound, "80001☏Success"))),
        CreateGuild = new(Sets, "Guild/Create/CreateGuild", 5, "guildName guildCode# masterName isOpen# introduce* region", Founded),
        // The same, and its price is taken with it.
        FoundGuild = new(Sets, "Guild/Create/FoundGuild", 5, "guildName guildCode# masterName isOpen# introduce* region point#", Founded),
        GetGuildCount = new(Reads, "Guild/Count/GuildCount", 15, "region", reply => reply) { AsksOnce = true, GiveUpAnswer = "" },
        GetGuildListView = new(Reads, "Guild/ListView", 15, "randNum# region", Record()),
        SearchGuild = new(Reads, "Guild/Search", 5, "guildName pageNum# region", Either(Record("Not Find"), Same("Not Find\r\n"))),
        GetGuildInfo = new(Reads, "Guild/GuildInfo", 15, "guildName", Record(NullLine)),
        GetGuildInfo_My = new(Reads, "Guild/MyGuildInfo", 15, "guildName userName", Record(Null)),
        GetGuildRegion = new(Reads, "Guild/GetGuildRegion", 3, "guildName", Either(GuildRegion, Words((NotFound, Missing)))),
        DeleteGuild = new(Sets, "Guild/Delete/DeleteGuild", 3, "guildName region", Words((Success, Done), ("Not Find", Missing)));

    // Joining and leaving.
    public static readonly AccountRequest
        JoinGuild = new(Sets, "Guild/Join/JoinGuild", 5, "guildName userName",
            Words((Success, 30200), ("Not Find", 30201), ("Wait Success", 30202), ("Full", 30203),
                ("User Slot Full", 30204), ("Guild Slot Full", 30205), ("Already Join", 30206)))
        { GiveUpAnswer = 999 },
        GetRequest_User = new(Reads, "Guild/GetGuildRequest_User", 10, "charName", Record(NullLine)),
        DeleteRequest_User = new(Sets, "Guild/SetGuildRequest_User", 5, "guildName userName slotIndex#",
            WithoutBlanks(Words((Success, Done), ("NoWait", "Err☏30401")))),
        GetRequest_Guild = new(Reads, "Guild/GetGuildRequest_Guild", 10, "guildName", Record(NullLine)),
        ApproveRequest = new(Sets, "Guild/GuildRequest/GuildApproveRequest", 5, "guildName userName waitIndex#",
            Words((Success, Done), ("Full", "Err☏30602"), ("Already Join", "Err☏30603"))),
        DeleteRequest_Guild = new(Sets, "Guild/SetGuildRequest_Guild", 5, "guildName userName",
            WithoutBlanks(Words((Success, Done), ("NoWait", "Err☏30501")))),
        KickMember = new(Sets, "Guild/Kick/KickMember", 5, "guildName memberIndex#", WithoutBlanks(Stored)),
        SetAuthority = new(Sets, "Guild/Authority/AuthorityMember", 5, "guildName memIndex# isAdd#", SecondFieldOfConnect),
        GetMemberList = new(Reads, "Guild/GetMemberList", 10, "guildName", Record(NullLine)),
        GetMembersInfo = new(Reads, "Guild/GetMemberInfo", 10, "guildName", Record(Null));

    // What a guild says about itself, its level and its hall.
    public static readonly AccountRequest
        SetNotice = new(Sets, "Guild/SetNotice", 5, "guildName notice*", OnlyStored),
        SetIntroduce = new(Sets, "Guild/SetIntroduce", 5, "guildName introduce*", OnlyStored),
        SetGuildOpen = new(Sets, "Guild/SetGuildOpen", 5, "guildName isOpen#", OnlyStored),
        SetMark = new(Sets, "Guild/SetMark", 5, "guildName image*", Stored),
        GetMark = new(Reads, "Guild/GetMark", 5, "guildName", Either(Words((NotFound, Missing)), reply => reply.Length > 0 ? reply : null)),
        SetMarkIndex = new(Sets, "Guild/SetMarkIndex", 5, "guildName markIndex#", Stored),
        SetAttend = new(Sets, "Guild/Attend", 5, "userName lastDate", Stored),
        SetGuildExp = new(Sets, "Guild/SetGuildExp", 5, "guildName exp#", Stored),
        SetGuildLevel = new(Sets, "Guild/SetGuildLevel", 5, "guildName level#", Stored),
        GetGuildExp = new(Reads, "Guild/GetGuildExp", 5, "guildName", Either(BesideSuccess, Words((NotFound, Missing)))),
        GetGuildLevel = new(Reads, "Guild/GetGuildLevel", 5, "guildName", Either(BesideSuccess, Words((NotFound, Missing)))),
        GetGuildLevelAndExp = new(Reads, "Guild/GetLevelExp", 3, "guildName", Record(NotFound)),
        SetGuildLevelAndExp = new(Sets, "Guild/SetLevelExp", 3, "guildName level# exp#", Either(Stored, Containing(Success, Missing))),
        // Answers the level and the experience that the guild has by it. Under the same number it counts once.
        DonateHonour = new(Sets, "Guild/Donate", 3, "userName honor# gift", Record(NotFound)),
        SetAgit = new(Sets, "Guild/SetAgit", 5, "guildName isAgitOpen#", Stored),
        GetAgit = new(Reads, "Guild/GetAgit", 5, "guildName",
            Words((Success, "80000☏Success"), ("NoAgit", "80001☏Success"), (NotFound, Missing)))
        { AtGuildHallHost = true };

    /// <summary>"Successus0☏0☏mark☏level" tells the region without the species, the mark and the level.</summary>
    static object? GuildRegion(string reply)
    {
        if (!reply.Contains(Success))
            return null;
        var fields = reply.Split(Separator);
        return fields.Length < 4 || fields[1] == "" ? Missing
            : $"{fields[0].Replace(Success, "").Replace(fields[1], "")}☏{fields[2]}☏{fields[3]}";
    }

    static object? SecondFieldOfConnect(string reply) =>
        reply.Split(Separator) is ["Connect", var answer, ..] ? answer : null;
}
