namespace Pawstead.Game;

/// <summary>A high meadow among peaks, and the nest of a dragon.</summary>
public sealed class Guardian_Mountain : IPlace
{
    public Territory Territory { get; } = new("Pawstead Guardian Mountain", new("마운틴 가디언 드래곤", "Guardian Mountain"), Texts.Guardian)
    {
        Index = 7, Most_Players = 12, Home_Of = Wolf_Type.Mountain_Wolf, Receives_Cubs = false,
    };
}
