namespace Pawstead.Engine;

/// <summary>
/// While its piece is shown, the arrow keys go from one control to the next in it, and Enter presses that. Of several, the one shown
/// last has the keys.
/// </summary>
public sealed class ArrowKeys : Component
{
    /// <summary>Where the first arrow leads. None takes the first control there is.</summary>
    public Element? First { get; set; }

    /// <summary>It takes them from other windows alone. Where there is none, the game keeps them.</summary>
    public bool SparesGame { get; set; }

    /// <summary>Where the player was in it, and where that stood.</summary>
    internal Element? Last { get; set; }
    internal Area LastArea { get; set; }

    internal Element Piece { get; private set; } = null!;

    protected override void Wake()
    {
        Piece = Object.Need<Element>();
        World.Interface.Add(this);
    }

    protected override void Ended() => World.Interface.Remove(this);
}
