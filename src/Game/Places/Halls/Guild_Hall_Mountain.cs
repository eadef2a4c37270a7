namespace Pawstead.Game;

/// <summary>A walled court in the woods, in which a guild is at home.</summary>
public sealed class Guild_Hall_Mountain : IPlace
{
    public Territory Territory { get; } = new("Pawstead Agit Mountain", new("아지트", "Agit Mountain"), Texts.Guild_Hall)
    {
        Most_Players = 31, Kind = Territory_Kind.Guild_Hall, Home_Of = Wolf_Type.Mountain_Wolf,
    };
}
