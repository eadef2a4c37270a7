namespace Pawstead.Game;

/// <summary>Pack ice where only bears are at home.</summary>
public sealed class Polar_Bear_Country : IPlace
{
    public Territory Territory { get; } = new("Pawstead PolarBear", new("북극곰", "Polar Bear"), new(
        new("북극곰", "Polar Bear Habitat"),
        new("먹이 찾는 엄마를 따라다니는 겁 많은 새끼 북극곰과, 눈에 보이는 모든 동물을 공격하는 포악한 북극곰이 살고 있습니다.",
            "Coward, baby polar bear cubs that follow their food-hunting moms all the time and ferocious polar bears that "
            + "attacks all animals they see live in this habitat.")))
    {
        Index = 12, Most_Players = 10,
    };
}
