namespace Pawstead.Game;

/// <summary>Black water between islands, and eyes in it.</summary>
public sealed class Swamp : IPlace
{
    public Territory Territory { get; } = new("Pawstead Swamp", new("늪지대", "Swamp"), new(
        new("악어 떼", "Alligator Habitat"),
        new("늪지대의 주인인 난폭한 악어 떼들과, 그들을 피해 먹이를 찾아다니는 수달과 개구리들이 살고 있습니다.",
            "Violent, fierce alligators dominate swamps also inhabited by their prey otters and frogs.")))
    {
        Index = 14, Most_Players = 10,
    };
}
