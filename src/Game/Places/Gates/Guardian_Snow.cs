namespace Pawstead.Game;

/// <summary>A crater of ice around the nest of a dragon.</summary>
public sealed class Guardian_Snow : IPlace
{
    public Territory Territory { get; } = new("Pawstead Guardian Snow", new("스노우 가디언 드래곤", "Guardian Snow"), Texts.Guardian)
    {
        Index = 6, Most_Players = 12, Home_Of = Wolf_Type.Snow_Wolf, Receives_Cubs = false,
    };
}
