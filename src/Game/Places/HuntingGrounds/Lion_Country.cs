namespace Pawstead.Game;

/// <summary>Tall grass around the rock of a pride.</summary>
public sealed class Lion_Country : IPlace
{
    public Territory Territory { get; } = new("Pawstead Lion", new("사자", "Lion"), new(
        new("사자", "Lion Habitat"),
        new("소수의 수컷 사자가 여러 암컷들을 거느리며 무리 지어 살고 있는 이곳은 가장 험난한 사냥 지역 중 하나입니다.",
            "This is one of the most dangerous and roughest hunting areas where a few male lions live with female lions.")))
    {
        Index = 16, Most_Players = 10,
    };
}
