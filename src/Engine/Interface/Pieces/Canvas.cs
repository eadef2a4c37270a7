namespace Pawstead.Engine;

/// <summary>The root of a tree of pieces, as large as the screen. Later ones lie above earlier ones.</summary>
public sealed class Canvas : Element
{
    /// <summary>Windows and popups are put below this one.</summary>
    public bool IsMain { get; set; }

    protected override void Wake() => World.Interface.Add(this);
    protected override void Ended() => World.Interface.Remove(this);
}

/// <summary>Holds pieces together and shows nothing itself.</summary>
public sealed class Group : Element;

/// <summary>A dark board that carries other pieces.</summary>
public sealed class Panel : Element
{
    public Surface Surface { get; set; } = Theme.Panel;

    /// <summary>Off, the pointer reaches what lies behind, except through the pieces on it.</summary>
    public bool Solid { get; set; } = true;

    protected override bool IsSolid => Solid;
    protected override void Paint(Overlay overlay) => overlay.Box(Area, Surface);
}

/// <summary>While one of these is shown, only the pieces below its own object answer the player.</summary>
public sealed class WaitingOverlay : Component
{
    protected override void Wake() => World.Interface.Add(this);
    protected override void Ended() => World.Interface.Remove(this);
}
