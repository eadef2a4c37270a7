namespace Pawstead.Game;

/// <summary>A stony steppe to which old elephants go.</summary>
public sealed class Hyena_Country : IPlace
{
    public Territory Territory { get; } = new("Pawstead Hyena", new("하이에나", "Hyena"), new(
        new("하이에나", "Hyena Habitat"),
        new("무리 생활을 하는 하이에나는 가장 조심해야 하는 적들 중 하나입니다. 집단 전투에 최적화된 그들의 공격을 조심하세요.",
            "Hyenas that live in groups are one of the enemies you should be the most cautious of. Be careful of their attacks "
            + "as they are the fiercest in group battles.")))
    {
        Index = 15, Most_Players = 10,
    };
}
