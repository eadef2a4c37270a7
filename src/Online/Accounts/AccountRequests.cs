using static Pawstead.Online.Effect;
using static Pawstead.Online.Replies;

namespace Pawstead.Online;

/// <summary>Everything a client can ask of the account server, under the names by which the game asks it.</summary>
public static partial class AccountRequests
{
    const string Null = "NULL", NullLine = "NULL\r\n";
    const string Look = "in1# in2# in3# in4# in5# in6# in7# in8# in9# in10# in11# in12# in13# in14#";

    // Accounts, and what a new client must know.
    public static readonly AccountRequest
        InitMembership = new(Sets, "Membership/SetMembership", 10, "id signDate email",
            WithoutLineEnds(Words((Success, Done), ("Overlap", Taken)))),
        ChangeID = new(Sets, "Membership/ChangeID", 3, "prevId nextId",
            WithoutLineEnds(Words((Success, Done), (NotFound, Missing), ("Overlap", Taken)))),
        // The price is paid by a wolf of the account.
        BuySlot = new(Sets, "Membership/BuySlot", 3, "userName slots# point#", Stored),
        UpSlotCount = new(Adds, "Membership/SlotPlus", 3, "id", Stored),
        GetVersion = new(Reads, "Manager/GetVersion", 15, "", Record(NotFound)),
        GetMapJoinCount = new(Reads, "Manager/GetMapInfo", 3, "", Record(NotFound));

    // Characters and how they look.
    public static readonly AccountRequest
        CreateCharator = new(Sets, "User/CreateChar", 20,
            $"charName membershipId tribeCode# region gender# createDate {Look} color#", Words((Success, Done), ("Overlap", Taken))),
        CharactorOverlap = new(Reads, "User/CharactorOverlap", 10, "userName", Words((Success, "80001"), ("Overlap", "80000"))),
        GetCheckChar_ID = new(Reads, "User/GetCheckChar_ID", 3, "id", Words(("Have", "80000"), (NotFound, "80001"))),
        DeleteCharactor = new(Sets, "User/DeleteCharactor", 3, "userName", Stored),
        // A secret for a secret: only whoever knows the account's id gets what rooms, chat and voice ask for.
        GetTicket = new(Reads, "User/GetTicket", 3, "id userName", Either(BesideSuccess, Words((NotFound, Missing)))),
        GetMyPublicInfoAll_ID = new(Reads, "User/GetMyInfoAll", 20, "id", Record(NullLine)),
        GetMyPublicInfo = new(Reads, "User/GetMyInfo", 10, "userName", Record(NullLine)),
        GetUserStat_Char = new(Reads, "User/GetStatInfo", 15, "userName", Record(NullLine)),
        GetUserStat_ID = new(Reads, "User/GetStatInfo_IdAll", 15, "id", Record(NullLine)),
        SetAppearance = new(Sets, "User/SetLook", 5, $"userName {Look}", OnlyStored),
        GetAppearance = new(Reads, "User/GetLook", 10, "userName", Record(NullLine)),
        // Names with a blank between them: no name has one.
        GetFaces = new(Reads, "User/GetFaces", 3, "names*", Record(NotFound)),
        SetEffect = new(Sets, "User/SetEffect", 3, "userName effect#", Stored),
        SetNameColor = new(Sets, "User/SetNameColor", 3, "userName nameColor", Stored),
        SetAction = new(Sets, "User/SetAction", 3, "userName action#", Stored),
        GetChatNFireColor = new(Reads, "User/GetColors", 3, "userName", Record()),
        SetChatColor = new(Sets, "User/SetChatColor", 3, "userName colorCode", Same(Success)),
        SetFireColor = new(Sets, "User/SetFireColor", 3, "userName colorCode", Same(Success));

    // Needs, stats, points and progress of a character.
    public static readonly AccountRequest
        SetCondition = new(Sets, "User/SetCondition", 10, "userName Hunger# Thirst# Dung# Urine# HP# stress#", Stored),
        GetCondition = new(Reads, "User/GetCondition", 10, "userName", Record("NotFind\r\n")),
        SetStat_Dam = new(Sets, "User/SetStat_Dam", 5, "userName stat_Dam#", Stored),
        SetStat_Def = new(Sets, "User/SetStat_Def", 5, "userName stat_Defence#", Stored),
        SetStat_Hp = new(Sets, "User/SetStat_Hp", 5, "userName stat_Hp#", Stored),
        SetStat_Spd = new(Sets, "User/SetStat_Spd", 5, "userName stat_Spd#", Stored),
        SetStat_Crit = new(Sets, "User/SetStat_Crit", 5, "userName stat_Crit#", Stored),
        SetStat_Luck = new(Sets, "User/SetStat_Luck", 3, "userName stat_Luck#", Stored),
        SetStatAll = new(Sets, "User/SetStatAll", 5,
            "userName stat_Dam# stat_Defence# stat_Hp# stat_Speed# stat_Critical# stat_Luck#", Stored),
        // Sent again, it finds the level there and takes nothing more.
        RaiseStat = new(Sets, "User/RaiseStat", 5, "userName stat# level# point#", Stored),
        SetRegion = new(Sets, "User/SetRegion", 3, "userName region", Stored),
        SetHonorAndExp = new(Sets, "User/SetHonorExp", 3, "userName honor# exp#", Stored),
        UsedPointUp = new(Adds, "User/UsedPoint", 10, "userName usePoint#", WithoutBlanks(Stored)),
        SetEventPointZero = new(Sets, "User/SetEventPointZero", 5, "userName", WithoutBlanks(Stored)),
        SetPoint = new(Sets, "User/SetPoint", 3, "userName point#", WithoutBlanks(Stored)),
        GetPoint = new(Reads, "User/GetPoint", 3, "userName", Either(BesideSuccess, Containing(NotFound, Missing))),
        SetHunt = new(Adds, "User/SetHunt", 3, "userName point# exp# accruePoint# honor#",
            Either(BesideSuccess, Containing(NotFound, Missing))),
        UpAdsPoint = new(Adds, "User/SetAdsPoint", 3, "userName adsPoint#", Either(BesideSuccess, Containing(NotFound, Missing))),
        SetLevel = new(Sets, "User/SetLevel", 5, "userName level#", Stored),
        SetUserInfoAll = new(Sets, "User/SetInfoAll", 15, "userName Level# KillCount# GuildPoint# Point# Exp#", Stored),
        SetExp = new(Sets, "User/SetExp", 3, "userName exp#", Stored),
        SetLastJoinDate = new(Sets, "User/SetLastJoin", 3, "userName nowDate", Same(Success)),
        // Sent again under the same number of purchase, it counts once.
        SetExpBoost = new(Sets, "User/SetExpBoost", 3, "userName upHour# purchase", Same(Success)),
        Buy = new(Sets, "User/Buy", 3, "userName purchase point# upHour# dance# fire#",
            Either(BesideSuccess, Containing(NotFound, Missing))),
        GetExpBoost = new(Reads, "User/GetExpBoost", 3, "userName", Same("Boosting", "NoBoost")),
        SetUserGuildPoint = new(Sets, "User/SetGuildPoint", 5, "userName guildPoint#", Stored),
        GetUserGuildPoint = new(Reads, "User/GetGuildPoint", 10, "userName", Either(Number, Words((NotFound, Missing))));

    // Kills and rankings.
    public static readonly AccountRequest
        SetKillCount = new(Sets, "User/SetKillCount", 5, "userName killCount#", Stored),
        GetAnimalKills = new(Reads, "AnimalKill/GetAnimalKill", 3, "userName", Record(Null)),
        GetRanking_All = new(Reads, "Ranking/AllRanking", 5, "", Record(Null)),
        GetRanking_MyAll = new(Reads, "Ranking/MyRanking", 5, "killCount#", Either(Number, WithoutLineEnds(Words((NotFound, Missing))))),
        GetRanking_Tribe = new(Reads, "Ranking/TribeRanking", 5, "tribe#", Record(Null)),
        GetRanking_MyTribe = new(Reads, "Ranking/MyTribeRanking", 10, "killCount# tribe#",
            Either(Number, WithoutLineEnds(Words((NotFound, Missing)))));

    // Between two players: praise and reports, friends, mail.
    public static readonly AccountRequest
        UpRecommend = new(Adds, "User/UpRecommend", 10, "userName", OnlyStored),
        UpAccusation = new(Adds, "User/UpAccusation", 10, "userName", OnlyStored) { StaysAtFirstCopy = true },
        GetRecNAcc = new(Reads, "User/GetRcoNAcc", 10, "userName",
            Record(NullLine, Null, "Not Find", NotFound))
        { GiveUpAnswer = "phpErr" },
        AddFriend = new(Sets, "User/AddFriend", 10, "userName addUserName", Either(Stored, Words(("Full", FriendsFull)))),
        DeleteFriend = new(Sets, "User/DeleteFriend", 10, "userName DeleteUserName", Either(Stored, Words(("FriendNotFind", "Err☏21402")))),
        GetFriends = new(Reads, "User/GetFriend", 10, "userName", Record(NullLine)),
        SendMail = new(Sets, "User/SendMail", 5, "userName senderName sendDate content*", Stored),
        GetMail = new(Reads, "User/GetMail", 15, "userName", Record(Null)),
        CheckGetMail = new(Reads, "User/CheckGetMail", 3, "userName", BesideSuccess);

    // Couples and their cubs.
    public static readonly AccountRequest
        // One of the two asks, and the other one's marriage completes it.
        AskMarry = new(Sets, "Baby/AskMarry", 0, "name partner", CoupleWord) { AsksOnce = true },
        SetMarry = new(Sets, "Baby/Marry", 0, "Daddy Mommy", CoupleWord) { AsksOnce = true },
        DeleteMarry = new(Sets, "Baby/DeleteMarry", 0, "name gender#", CoupleWord) { AsksOnce = true },
        GetMarry = new(Reads, "Baby/GetMarry", 0, "name gender#", WithoutLineEnds(CoupleRecord)) { AsksOnce = true },
        SetPregnancy = new(Sets, "Baby/SetPregnancy", 0, "name gender# pregnancy#", CoupleWord) { AsksOnce = true },
        AddBabyColor = new(Adds, "Baby/AddBabyTexture", 0, "name gender# babyColor#", CoupleWord) { AsksOnce = true },
        GetBabyColor = new(Reads, "Baby/GetBabyColor", 0, "name gender#", CubColours) { AsksOnce = true };

    static object? CoupleWord(string reply) => WithoutLineEnds(Same(Success, NotFound))(reply);

    static object? CoupleRecord(string reply) => reply.Contains(Success) || reply.Contains(NotFound) ? reply : null;

    static object? CubColours(string reply)
    {
        if (!reply.Contains(Success) && reply.Replace(LineEnd, "") != NotFound)
            return null;
        var colours = reply.Replace("Success☏", "");
        return colours == "" ? "NoBaby" : colours;
    }
}
