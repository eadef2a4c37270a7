namespace Pawstead.Game;

/// <summary>What a couple reads that wants cubs.</summary>
public static partial class Texts
{
    public static readonly Text
        Mate = new("교미", "Mating"),
        Pregnancy = new("임신", "Pregnancy"),
        InvestPoints = new("임신 확률을 높이려면 포인트를\u00A0투자해야 합니다.",
            "If you want to increase chances of pregnancy, you need to invest your points."),
        IsPregnant = new(
            "축하합니다. 임신에 성공하였습니다. \n출산을 하려면\u00A0암컷 늑대는\u00A0먹잇감을\u00A0보금자리에서 먹어야 합니다.(암컷 늑대가\u00A0사망하면 출산을 할 수 없습니다.)",
            "Congratulations! Pregnancy was successful. \nIn order to give birth, the female wolf has to eat its prey in its Home. "
            + "(If she dies, she cannot give birth.)"),
        IsNotPregnant = new(
            "임신에 실패하였습니다. 포인트를 투자하면 임신 확률이 올라갑니다.",
            "The pregnancy failed. Investing your points increases your chances of pregnancy."),
        NotNow = new("다음에", "Not now"),
        WaitingFor = new("{0} 님을 기다리는 중입니다.", "Waiting for {0}."),
        BothAgreed = new("두 늑대가 함께 결정했습니다. 결과를 기다리세요.", "You have both decided. Now it is up to nature."),
        CalledOff = new("{0} 님은 아직 아기 늑대를 원하지 않습니다.", "{0} does not want cubs yet."),
        Miscarried = new("임신 중에\u00A0사망하여 유산되었습니다.", "You have miscarried as a result of your death during pregnancy."),
        YourPoints = new("{0:N0} 포인트", "{0:N0} points"),
        NotEnoughPoints = new("포인트가 부족합니다.", "Not enough points."),
        ComeFromBehind = new("뒤에서 달려가세요", "Run up to her from behind"),
        HeComesFromBehind = new("짝이 뒤에서 다가옵니다", "Your partner comes up from behind"),
        MatingBegins = new(
            "교미가 시작되었습니다. 공격버튼을 누르면 교미가 시작됩니다. 화이팅!!!",
            "Mating has begun. Press the attack button to start mating. Good luck!!!");
}
