namespace Pawstead.Engine;

/// <summary>What a piece shows to whoever rests on it, with the pointer or with the keys.</summary>
public abstract partial class Element
{
    /// <summary>A few words that explain it. Whatever shows only a sign needs them.</summary>
    public string Tip { get; set; } = "";

    /// <summary>How much of it shows until the player rests on the row, or other button, around it.</summary>
    public float RestingAlpha { get; set; } = 1;

    /// <summary>The next Enter presses it.</summary>
    public bool IsFocused => World.Interface.Focused == this;

    /// <summary>The player rests on it, or on something in it.</summary>
    public bool IsAttended => IsHovered || World.Interface.Focused is { } one && one.IsWithin(Object);

    bool IsRowAttended
    {
        get
        {
            var at = Above;
            while (at is { TakesPress: false })
                at = at.Above;
            return at?.IsAttended == true;
        }
    }

    /// <summary>True for what the arrow keys can reach.</summary>
    protected virtual bool TakesFocus => TakesPress;

    protected bool HoldsControls => below.Exists(static piece => piece.TakesPress || piece.HoldsControls);

    /// <summary>How round the edge is that shows the focus, and how far it stands off.</summary>
    protected virtual (float Radius, float Off) FocusEdge => (10, 3);

    /// <summary>What that edge goes around.</summary>
    protected internal virtual Area Framed => Area;

    /// <summary>What shows of something that shows nothing itself.</summary>
    private protected Area FirstBelow => below.Count > 0 ? below[0].Area : Area;

    /// <summary>Uses an arrow for itself. False leaves it for the way to the next control.</summary>
    protected internal virtual bool Steer(Vector2 way) => false;

    /// <summary>Lists all that the arrows can reach from a piece. What has scrolled away counts only for those in the same list.</summary>
    internal void Reach(List<Element> found, Element? from, Area seen)
    {
        if (!Interactive || Alpha <= 0 || panel is { IsOpen: false })
            return;
        if (TakesFocus)
            found.Add(this);
        if (from?.IsWithin(Object) == true)
            seen = Area.Everywhere;
        else if (Clips)
            seen = seen.Within(Area);
        foreach (var piece in below)
            if (piece.Area.Meets(seen))
                piece.Reach(found, from, seen);
    }

    void PaintFocus(Overlay overlay)
    {
        var (radius, off) = FocusEdge;
        overlay.Box(Framed.Shrunk(-off, -off), Theme.Focus with { Radius = radius + off });
    }
}
