namespace Pawstead.Game;

/// <summary>A bowl of dunes below which a dragon moves.</summary>
public sealed class Guardian_Wild : IPlace
{
    public Territory Territory { get; } = new("Pawstead Guardian Wild", new("와일드 가디언 드래곤", "Guardian Wild"), Texts.Guardian)
    {
        Index = 8, Most_Players = 12, Home_Of = Wolf_Type.Wild_Wolf, Receives_Cubs = false,
    };
}
