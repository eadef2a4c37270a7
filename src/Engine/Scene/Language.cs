namespace Pawstead.Engine;

/// <summary>What the player reads.</summary>
public enum Language
{
    /// <summary>Everybody else gets English.</summary>
    Other,
    Korean,
    Japanese,
}

public sealed partial class World
{
    /// <summary>The language of the player's system, unless he asked for another one.</summary>
    public Language Language { get; set; }
}
