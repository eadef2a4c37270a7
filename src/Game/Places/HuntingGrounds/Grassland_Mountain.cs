namespace Pawstead.Game;

/// <summary>Rolling grass along a river.</summary>
public sealed class Grassland_Mountain : IPlace
{
    public Territory Territory { get; } = new("Pawstead Grassland Mountain", new("마운틴 초원", "Mountain Grassland"), Texts.Grassland)
    {
        Index = 10, Most_Players = 20, Home_Of = Wolf_Type.Mountain_Wolf,
    };
}
