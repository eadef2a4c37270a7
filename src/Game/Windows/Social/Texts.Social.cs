namespace Pawstead.Game;

public static partial class Texts
{
    // The player's own wolf.
    public static readonly Text
        UserInfo = new("유저 정보", "Your wolf"),
        Letters = new("쪽지함", "Letters"),
        Raise = new("올리기", "raise"),
        Divorce = new("이혼", "Divorce"),
        KillCount = new("사냥 {0:N0}", "{0:N0} kills"),
        Honour = new("명예 {0:N0}", "{0:N0} honour"),
        JoinGuild = new("길드 가입", "Join the guild"),
        NoPartner = new("짝 없음", "partner none"),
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
        NotGiven = new("서버가 응답하지 않아 기부하지 못했습니다.", "The server did not answer. Your honour is still yours."),
        NotDivorced = new("서버가 응답하지 않아 이혼하지 못했습니다.", "The server did not answer. You are still married."),
        Hideout = new("안내", "HIDEOUT"),
        AskHideout = new("아지트로 이동하시겠습니까?", "Do you want to move to hideout?"),
        GuildGains = new("길드의 경험치가 올랐습니다.", "Your guild experience points have increased."),
        GuildRises = new("길드의 레벨이 올랐습니다.", "Your guild level has increased."),
        AskDivorce = new(
            "이혼을 하시면 모든 가족 정보가 사라집니다. 이혼을 하시겠습니까?",
            "When you divorce, all your family information will be lost. Do you want to divorce?");

    // Letters.
    public static readonly Text
        NoLetters = new("받은 쪽지가 없습니다", "No letters yet"),
        HowLetters = new("다른 유저가 보낸 쪽지가 여기에 모입니다.", "What other players write to you gathers here."),
        Answer = new("답장", "Answer"),
        NotRead = new("서버가 응답하지 않아 불러오지 못했습니다.", "The server did not answer.");
}
