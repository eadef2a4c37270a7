namespace Pawstead.Game;

public static partial class Texts
{
    public static readonly Text
        Character = new("캐릭터", "Character"),
        NoGuild = new("길드 없음", "No guild"),
        Guild = new("길드", "Guild"),
        Start = new("시작", "Start"),
        Home = new("보금자리", "Home"),
        Server = new("서버", "Server"),
        DeleteTitle = new("캐릭터 삭제", "DELETE"),
        AskNewWolf = new("새로운 늑대를 생성하시겠습니까?", "Do you want to create a new wolf character?"),
        AskShop = new(
            "포인트가 부족합니다. 포인트를 구매할 수 있는 상점으로 이동하시겠습니까?",
            "Not enough points. Do you want to go to a store to purchase points?"),
        AskSlot = new(
            "확장슬롯은 10000포인트입니다. 구매하시겠습니까?", "This expansion slot costs 10,000 points. Do you want to purchase it?"),
        AskGuildServer = new(
            "길드의 서버는 [{0}]입니다. 길드로 이동하시려면 [{0}] 서버로 재접속됩니다. 계속하시겠습니까?",
            "Guild server is [{0}]. If you want to go to the Guild, you will be redirected to the [{0}] server. Do you want to proceed?"),
        AskDelete = new(
            "<#FF0000><b>{0}</b></color>  캐릭터를 삭제하시면 복구되지 않습니다. 정말로 삭제하시겠습니까?",
            "<#FF0000><b>{0}</b></color>  If you delete a character, it will not be recovered. Do you still want to delete it?"),
        AskAgain = new(
            "서버가 이 늑대에 대해 모두 답하지 않았습니다. 다시 확인하시겠습니까?",
            "The server did not tell everything about this wolf. Do you want to ask again?"),
        PointsUnknown = new(
            "이 늑대의 포인트를 알 수 없어 슬롯을 구매할 수 없습니다. 늑대를 다시 선택해주세요.",
            "The points of this wolf are not known, so no slot can be bought now. Please choose the wolf again."),
        SlotFailed = new(
            "서버가 응답하지 않아 슬롯을 열지 못했습니다. 포인트는 차감되지 않았습니다.",
            "The server did not open the slot. No points were taken."),
        DeleteFailed = new("서버가 응답하지 않아 캐릭터를 삭제하지 못했습니다.", "The server did not delete the character. It is still yours.");

    /// <summary>The three kinds of wolves, by the numbers that accounts know them by.</summary>
    public static readonly IReadOnlyList<Text> Species =
        [new("스노우 울프", "Snow wolf"), new("마운틴 울프", "Mountain wolf"), new("와일드 울프", "Wild wolf")];
}
