namespace Pawstead.Game;

public static partial class Texts
{
    // The player's own wolf.
    public static readonly Text
        UserInfo = new("유저 정보", "Your wolf"),
        Letters = new("쪽지함", "Letters"),
        Raise = new("올리기", "raise"),
        Divorce = new("이혼", "Divorce"),
        KillCount = new("늑대 사냥 {0:N0}", "{0:N0} wolves killed"),
        Honour = new("명예 {0:N0}", "{0:N0} honour"),
        JoinGuild = new("길드 가입", "Join the guild"),
        NoPartner = new("짝 없음", "No partner"),
        KeepFull = new("채워야 할 것", "Keep full"),
        KeepEmpty = new("비워야 할 것", "Keep empty"),
        Health = new("체력", "Health"),
        Food = new("먹이", "Food"),
        Thirst = new("갈증", "Thirst"),
        Dung = new("대변", "Dung"),
        Urine = new("소변", "Urine"),
        Stress = new("피로", "Stress"),
        Abilities = new("능력", "Abilities"),
        NextLevel = new("다음 레벨 포인트", "Points for the next level"),
        PointsMissing = new("{0} 포인트 부족", "{0} points are missing"),
        PointsLeft = new("{0} 포인트가 남습니다", "Leaves {0} points"),
        Contribution = new("기부", "Contribution"),
        AboutContribution = new(
            "명예를 기부하면 길드의 경험치가 올라갑니다.",
            "If you donate your honor, your guild experience points will increase."),
        NotEnoughHonour = new("명예가 부족합니다.", "You have insufficient honor."),
        NotGiven = new("서버가 응답하지 않았습니다. 다시 누르면 명예 {0:N0} 기부를 마칩니다.",
            "The server did not answer. Press again to finish your gift of {0:N0} honour."),
        NotTaken = new("길드가 명예를 받을 수 없습니다.", "Your guild could not take the honour. It is still yours."),
        NotDivorced = new("서버가 응답하지 않아 이혼하지 못했습니다.", "The server did not answer. You are still married."),
        Hideout = new("안내", "HIDEOUT"),
        AskHideout = new("아지트로 이동하시겠습니까?", "Do you want to move to the hideout?"),
        GuildGains = new("길드의 경험치가 올랐습니다.", "Your guild experience points have increased."),
        GuildRises = new("길드의 레벨이 올랐습니다.", "Your guild level has increased."),
        AskDivorce = new(
            "이혼을 하시면 모든 가족 정보가 사라집니다. 이혼을 하시겠습니까?",
            "When you divorce, all your family information will be lost. Do you want to divorce?");

    // Other players.
    public static readonly Text
        UserList = new("유저 리스트 & 랭킹", "Players"),
        Here = new("방 접속", "Here"),
        Friends = new("친구", "Friends"),
        SameSpecies = new("종족", "My species"),
        Ranking = new("랭킹", "Ranking"),
        Where = new("위치", "Where"),
        Away = new("오프라인", "away"),
        Move = new("이동", "Join"),
        NotToFollow = new("아지트나 보금자리, 다른 종족의 땅에 있는 친구에게는 바로 갈 수 없습니다.",
            "You cannot join anybody in a hall, a home, or the land of other wolves"),
        AddFriend = new("친구 추가", "Add friend"),
        IsFriend = new("친구", "A friend"),
        EndFriendship = new("친구 삭제", "End the friendship"),
        FriendPlaceholder = new("친구 아이디를 입력하세요", "Name of a wolf"),
        Recommend = new("추천", "Recommend"),
        Praised = new("{0}님을 추천했습니다.", "You have recommended {0}."),
        Report = new("신고", "Report"),
        Reported = new("{0}님을 신고했습니다.", "You have reported {0}."),
        Propose = new("청혼", "Propose"),
        NotFree = new("결혼할 수 없음", "Not free to marry you"),
        NoWolfHere = new("{0}님의 늑대가 지금 여기에 없습니다.", "{0} is not here as a grown wolf now."),
        NobodyHere = new("이 방에 다른 유저가 없습니다", "Nobody else is here"),
        HowToMeet = new("다른 곳으로 가면 다른 늑대를 만날 수 있습니다.", "Travel on, and you will meet other wolves."),
        NoFriends = new("아직 친구가 없습니다", "No friends yet"),
        HowToBefriend = new("\"방 접속\"에서 만난 유저나 이름을 아는 유저를 추가하세요.",
            "Add somebody whom you meet, or whose name you know. Then you see where he is."),
        NobodySpoke = new("아직 아무도 말하지 않았습니다", "Nobody has spoken yet"),
        HowToHear = new("종족 채팅에 글을 쓴 늑대가 여기에 표시됩니다.", "Those who write to your species are listed here."),
        FriendsFull = new("더 이상 친구를 추가할 수 없습니다.", "Sorry, you cannot add any more friends."),
        NameUnknown = new("존재하지 않는 이름입니다.", "The name does not exist."),
        IsProposing = new("청혼 중입니다.\u00a0잠시만 기다려주세요.", "You are proposing. Please wait a moment.");

    // The best of them.
    public static readonly Text
        All = new("전체", "All"),
        Snow = new("스노우", "Snow"),
        Mountain = new("마운틴", "Mountain"),
        Wild = new("와일드", "Wild"),
        Rank = new("순위", "Rank"),
        LevelName = new("레벨", "Level"),
        NoRanking = new("아직 순위가 없습니다", "Nobody is ranked yet"),
        HowToRank = new("다른 종족의 늑대를 이기면 순위가 오릅니다.", "Who defeats other wolves rises here.");

    // Marriage.
    public static readonly Text
        AskConsent = new(
            "{0}님이 결혼을 신청하였습니다. 결혼을 승낙하시겠습니까?",
            "{0} has requested a marriage with you. Will you consent to the marriage?"),
        Married = new("결혼을 축하합니다. 보금자리로 이동할 수 있습니다.", "Congratulations on your marriage. You can move to the Home."),
        MarriageRefused = new("청혼이 거절되었습니다.", "Your marriage proposal was refused."),
        NotMarried = new("서버가 결혼을 받아들이지 않았습니다.", "The server did not accept this marriage."),
        IsLeft = new("{0}님과 더 이상 부부가 아닙니다.", "{0} is no longer your partner."),
        NoCubs = new("아기 늑대가 없으면 변신을 할 수 없습니다.", "If you don't have a baby wolf, you can't transform into a baby wolf.");

    // Letters.
    public static readonly Text
        NoLetters = new("받은 쪽지가 없습니다", "No letters yet"),
        HowLetters = new("다른 유저가 보낸 쪽지가 여기에 모입니다.", "What other players write to you gathers here."),
        Answer = new("답장", "Answer"),
        HasWritten = new("{0}님이 쪽지를 보냈습니다.", "{0} has written to you."),
        HasBefriended = new("{0}님이 친구로 추가했습니다.", "{0} has made friends with you."),
        NotRead = new("서버가 응답하지 않아 불러오지 못했습니다.", "The server did not answer.");
}
