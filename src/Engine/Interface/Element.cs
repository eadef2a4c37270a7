namespace Pawstead.Engine;

/// <summary>
/// A piece of a screen: it takes a place, shows something and may answer the pointer.
/// Alpha, interactivity and blocking also hold for everything below it.
/// </summary>
public abstract partial class Element : Component
{
    const float Greyed = .45f;

    readonly List<Element> below = [];

    public float Alpha { get; set; } = 1;

    /// <summary>Off, it shows greyed and answers nobody.</summary>
    public bool Interactive { get; set; } = true;

    /// <summary>Off, the pointer reaches what lies behind.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>While it shows, what lies behind it in the piece around them does not.</summary>
    public bool ClearsScreen { get; set; }

    /// <summary>Cuts off what stands out over the edge.</summary>
    public bool Clips { get; set; }

    // A press goes to the innermost piece that has a use for it, and that piece also gets the release,
    // wherever the pointer is by then and whatever was hidden meanwhile. The order is the one of this list.
    public Action? Down { get; set; }
    public Action? BeginDrag { get; set; }
    public Action? Drag { get; set; }
    public Action? Up { get; set; }
    public Action? Click { get; set; }
    public Action? EndDrag { get; set; }

    /// <summary>Where it lies on the screen.</summary>
    public Area Area { get; private protected set; }

    /// <summary>The piece around this one.</summary>
    public Element? Above { get; private set; }

    public bool IsShown => Enabled && Object is { IsActive: true, IsRemoved: false };

    /// <summary>Neither it nor anything around it is switched off.</summary>
    public bool IsInteractive
    {
        get
        {
            for (var at = this; at != null; at = at.Above)
                if (!at.Interactive)
                    return false;
            return true;
        }
    }

    public bool IsHovered => World.Interface.IsHovered(this);
    public bool IsPressed => World.Interface.IsPressed(this);

    /// <summary>True for what shows a face of its own, which the pointer cannot pass.</summary>
    protected virtual bool IsSolid => TakesPress || TakesDrag;

    protected internal virtual bool TakesPress => Down != null || Up != null || Click != null;
    protected internal virtual bool TakesDrag => BeginDrag != null || Drag != null || EndDrag != null;

    /// <summary>Where the pointer finds it.</summary>
    private protected virtual Area Grasp => Area;

    /// <summary>True for what shows that it answers nobody. The pieces below it decide for themselves.</summary>
    protected virtual bool GreysOut => false;

    protected virtual void Paint(Overlay overlay) { }

    /// <summary>Over everything below it.</summary>
    protected virtual void PaintOver(Overlay overlay) { }

    /// <summary>The control's own part of an event, before those who listen hear of it.</summary>
    protected virtual void React(InputEvent what) { }

    internal bool IsWithin(SceneObject thing)
    {
        for (var at = Object; at != null; at = at.Parent)
            if (at == thing)
                return true;
        return false;
    }

    /// <summary>Its panel, or one around it, is away or on its way out.</summary>
    internal bool IsLeaving
    {
        get
        {
            for (var at = this; at != null; at = at.Above)
                if (at.panel is { IsOpen: false })
                    return true;
            return false;
        }
    }

    internal void Raise(InputEvent what)
    {
        if (Object.IsGone)
            return;
        try
        {
            React(what);
            (what switch
            {
                InputEvent.Down => Down,
                InputEvent.BeginDrag => BeginDrag,
                InputEvent.Drag => Drag,
                InputEvent.Up => Up,
                InputEvent.Click => Click,
                InputEvent.EndDrag => EndDrag,
                _ => null,
            })?.Invoke();
        }
        catch (Exception fault) when (World.Survives(fault, this, what))
        {
        }
    }

    internal void Draw(Overlay overlay)
    {
        var (alpha, clip) = (overlay.Alpha, overlay.Clip);
        overlay.Alpha *= Alpha * (panel?.Shown ?? 1) * (RestingAlpha < 1 && !IsRowAttended ? RestingAlpha : 1);
        if (overlay.Alpha > .004f)
        {
            var shown = overlay.Alpha;
            if (GreysOut && !IsInteractive)
                overlay.Alpha *= Greyed;
            Paint(overlay);
            overlay.Alpha = shown;
            if (Clips)
                overlay.Clip = clip.Within(Area);
            DrawBelow(overlay);
            overlay.Clip = clip;
            PaintOver(overlay);
            if (IsFocused)
                PaintFocus(overlay);
        }
        overlay.Alpha = alpha;
    }

    void DrawBelow(Overlay overlay)
    {
        var (alpha, clearing) = (overlay.Alpha, below.FindLastIndex(static piece => piece.ClearsScreen));
        for (var i = 0; i < below.Count; i++)
        {
            if (i < clearing)
                overlay.Alpha = alpha * (1 - (below[clearing].panel?.Shown ?? 1));
            if (!Clips || below[i].Area.Meets(Area))
                below[i].Draw(overlay);
            overlay.Alpha = alpha;
        }
    }

    /// <summary>The innermost piece that stops the pointer, the last drawn first.</summary>
    internal Element? Find(Vector2 point)
    {
        if (!BlocksPointer || Alpha <= 0 || panel is { IsOpen: false })
            return null;
        var inside = Grasp.Contains(point);
        if (Clips && !inside)
            return null;
        for (var i = below.Count - 1; i >= 0; i--)
            if (below[i].Find(point) is { } found)
                return found;
        return inside && IsSolid ? this : null;
    }

    internal bool Covers(Area area)
    {
        if (!BlocksPointer || Alpha <= 0 || panel is { IsOpen: false })
            return false;
        foreach (var piece in below)
            if (piece.Covers(area))
                return true;
        return IsSolid && Area.Meets(area);
    }

    /// <summary>The uppermost button that the key presses. One that has only faded out still has its key.</summary>
    internal Button? Find(Key key)
    {
        if (!Interactive || panel is { IsOpen: false })
            return null;
        for (var i = below.Count - 1; i >= 0; i--)
            if (below[i].Find(key) is { } found)
                return found;
        return this is Button button && (button.Key == key || button.OtherKey == key) ? button : null;
    }
}

/// <summary>What the player does with a piece.</summary>
public enum InputEvent
{
    Down,
    BeginDrag,
    Drag,
    Up,
    Click,
    EndDrag,
    Wheel,
    /// <summary>Letters for the field that is written on, and the end of that.</summary>
    Type,
    Leave,
}
