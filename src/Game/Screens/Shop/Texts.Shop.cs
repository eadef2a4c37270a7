namespace Pawstead.Game;

public static partial class Texts
{
    public static readonly Text
        Shop = new("상점", "Shop"),
        Points = new("포인트", "Points"),
        Boosters = new("경험치 부스터", "Boosters"),
        MoreExperience = new("사냥 경험치 증가", "more experience for each kill"),
        FreePoints = new("무료 500 포인트", "500 free points"),
        SeeFilm = new("짧은 광고를 보고 받으세요.", "Watch a short film. As often as you like."),
        Film = new("보기", "Watch"),
        Trial = new("체험", "Try it"),
        NoStore = new("이 컴퓨터에는 결제 수단이 없어 아무것도 구매할 수 없습니다.", "No store is set up on this computer: nothing can be bought here."),
        StillEarned = new("포인트는 사냥으로도 얻을 수 있습니다.", "Points are also earned by hunting."),
        CannotBuy = new("지금은 구매할 수 없습니다. 결제되지 않았습니다.", "This cannot be bought now. Nothing was taken."),
        BalanceUnknown = new(
            "서버에서 포인트를 확인하지 못해 구매할 수 없습니다.", "The server did not tell your points, so nothing can be bought now."),
        GrantFailed = new("서버가 응답하지 않습니다. 구매하신 것은 보관되어 있습니다.", "The server does not answer. What you bought is kept for you."),
        FilmLost = new("서버가 응답하지 않아 포인트를 받지 못했습니다.", "The server does not answer, so the points could not be added."),
        DanceAdded = new("댄스 액션이 추가되었습니다.", "A dance action is added."),
        FireAdded = new("불 효과가 추가되었습니다.", "A fire effect is added."),
        FireStronger = new("불 효과가 강해졌습니다.", "The fire effects have been enhanced."),
        BoosterAdded = new("경험치 부스터가 추가되었습니다.", "An Experience Value Booster is added."),
        ChooseColour = new("색상 선택", "Choose a colour"),
        KeysOfColour = new("← →로 색을 돌리고, Enter를 누르면 밝기와 선명도를 고릅니다", "← → turn the colour, Enter leads to its light and strength"),
        ColourOfName = new("이름 색상", "Your name"),
        ColourOfChat = new("채팅 색상", "Your words"),
        ColourOfFire = new("불꽃 색상", "Your fire"),
        NameColoured = new("칼라 이름이 적용되었습니다.", "The color name has been applied."),
        ChatColoured = new("칼라 채팅이 적용되었습니다.", "The color chatting has been applied."),
        FireColoured = new("칼라 불꽃이 적용되었습니다.", "The color fire effects have been applied.");
}
