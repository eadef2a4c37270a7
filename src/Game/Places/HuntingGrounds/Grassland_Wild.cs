namespace Pawstead.Game;

/// <summary>A savanna that ends at a cliff over the sea.</summary>
public sealed class Grassland_Wild : IPlace
{
    public Territory Territory { get; } = new("Pawstead Grassland Wild", new("와일드 초원", "Wild Grassland"), Texts.Grassland)
    {
        Index = 11, Most_Players = 20, Home_Of = Wolf_Type.Wild_Wolf,
    };
}
