namespace Pawstead.Game;

/// <summary>The hollow in which a couple raises its cubs.</summary>
public sealed class Home_Of_Two : IPlace
{
    public Territory Territory { get; } = new("Pawstead Home", new("보금자리", "Home"), new(
        new("보금자리", "Home"),
        new("사랑이 넘치는 장소입니다. 사랑하는 짝과 사랑을 나눌 수 있고 사랑스러운 아기 늑대들을 만날 수 있습니다.\n(밤에만 피는 신비스러운 꽃을 먹으면 아기 늑대로 변신할 수 있습니다.)",
            "This is a place full of love. You can make love with your partner and meet lovely baby wolves.\n(If you eat "
            + "mysterious flowers that only bloom at night, you can transform into a baby wolf)")))
    {
        Most_Players = 2, Kind = Territory_Kind.Home, All_Are_Family = true,
    };
}
