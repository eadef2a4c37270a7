namespace Pawstead.Game;

/// <summary>A walled court in the desert, in which a guild is at home.</summary>
public sealed class Guild_Hall_Wild : IPlace
{
    public Territory Territory { get; } = new("Pawstead Agit Wild", new("아지트", "Agit Wild"), Texts.Guild_Hall)
    {
        Most_Players = 31, Kind = Territory_Kind.Guild_Hall, Home_Of = Wolf_Type.Wild_Wolf,
    };
}
