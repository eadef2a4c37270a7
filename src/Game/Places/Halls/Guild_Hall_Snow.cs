namespace Pawstead.Game;

/// <summary>A walled court in the snow, in which a guild is at home.</summary>
public sealed class Guild_Hall_Snow : IPlace
{
    public Territory Territory { get; } = new("Pawstead Agit Snow", new("아지트", "Agit Snow"), Texts.Guild_Hall)
    {
        Most_Players = 31, Kind = Territory_Kind.Guild_Hall, Home_Of = Wolf_Type.Snow_Wolf,
    };
}
