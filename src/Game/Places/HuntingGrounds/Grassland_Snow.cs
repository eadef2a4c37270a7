namespace Pawstead.Game;

/// <summary>A white plain that runs down to a grey sea.</summary>
public sealed class Grassland_Snow : IPlace
{
    public Territory Territory { get; } = new("Pawstead Grassland Snow", new("스노우 초원", "Snow Grassland"), Texts.Grassland)
    {
        Index = 9, Most_Players = 20, Home_Of = Wolf_Type.Snow_Wolf,
    };
}
