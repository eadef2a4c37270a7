namespace Pawstead.Game;

/// <summary>An island on which time has stood still.</summary>
public sealed class Jurassic_Land : IPlace
{
    public Territory Territory { get; } = new("Pawstead Jurassic", new("쥬라기 랜드", "Jurassic Land"), new(
        new("쥬라기 랜드", "Jurassic Land"),
        new("공룡들의 섬입니다.",
            "It's an island of dinosaurs.")))
    {
        Most_Players = 16,
    };
}
