namespace Pawstead.Game;

/// <summary>A plain that herds cross without end.</summary>
public sealed class Great_Migration : IPlace
{
    public Territory Territory { get; } = new("Brambleton Animals MoveMap", new("동물 대 이동", "Great Migration"), new(
        new("동물들의 대규모 이동", "Large-scale Movement of Animals"),
        new("물소, 얼룩말 등 질주본능 동물들이 무리를 지어 광야를 가로지르며 달리고 있습니다.",
            "Animals that run around all the time such as water buffalos and zebras are running the wilderness in groups.")))
    {
        Index = 17, Most_Players = 16,
    };
}
