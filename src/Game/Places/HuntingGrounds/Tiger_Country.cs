namespace Pawstead.Game;

/// <summary>Bamboo and mossy rock about a den behind a waterfall.</summary>
public sealed class Tiger_Country : IPlace
{
    public Territory Territory { get; } = new("Pawstead Tiger", new("호랑이", "Tiger"), new(
        new("호랑이", "Tiger Habitat"),
        new("암수 호랑이 한 쌍이 동굴에 살고 있습니다. 일정 시간이 흐르면 당신은 세상에서 가장 예쁜 새끼 호랑이의 탄생을 목격할 수 있습니다.",
            "A pair of female and male tigers live in a cave. You can witness the birth of the cutest baby tigers in the world "
            + "after a certain amount of time passes.")))
    {
        Index = 13, Most_Players = 10,
    };
}
