namespace Pawstead.Game;

/// <summary>A warm bay, and a cove that one only reaches by swimming.</summary>
public sealed class Resort : IPlace
{
    public Territory Territory { get; } = new("Pawstead Resort", new("휴양지", "Resort"), new(
        new("휴양지", "Resort"),
        new("유명한 휴양지입니다.",
            "a popular holiday resort.")))
    {
        Index = 20, Most_Players = 20,
    };
}
