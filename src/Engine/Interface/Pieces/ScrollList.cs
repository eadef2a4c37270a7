namespace Pawstead.Engine;

/// <summary>Rows one below the other, of which only some show at a time. Wheel, drag and bar move them.</summary>
public sealed partial class ScrollList : Element
{
    const float Bar = 5, WheelStep = 60;

    float content;
    bool pullsBar;

    public ScrollList() => (Flow, Clips, Gap) = (Flow.Column, true, 4);

    /// <summary>How far the rows have moved up.</summary>
    public float Scroll { get; set; }

    /// <summary>Stays at the newest row while the player does not look back. A few rows stand at the lower end.</summary>
    public bool FollowsEnd { get; set; }

    /// <summary>The height of all rows, as far as there is room for them.</summary>
    public float Filled => MathF.Min(content, Area.Height);

    float Most => MathF.Max(content - Area.Height, 0);

    protected override bool IsSolid => true;
    protected internal override bool TakesDrag => true;
    protected override Area Inner
    {
        get
        {
            var inner = base.Inner;
            var above = FollowsEnd ? MathF.Max(Area.Height - content, 0) : 0;
            return new(inner.X, inner.Y + above - Scroll, inner.Width - (content > Area.Height ? Bar + 6 : 0), content - 2 * PaddingY);
        }
    }

    // Where there is nothing to press, the arrows move the text itself.
    protected override bool TakesFocus => build == null && Most > 0 && !HoldsControls;

    protected internal override bool Steer(Vector2 way)
    {
        var before = Scroll;
        Scroll = Math.Clamp(Scroll + way.Y * WheelStep, 0, Most);
        return Scroll != before;
    }

    // The bar of equal rows stands beside them.
    private protected override Area Grasp => build != null && Most > 0 ? Area with { Width = Area.Width + 3 * Bar } : Area;

    /// <summary>A list takes the room that it gets.</summary>
    protected override Vector2 Measure(float width) => new(width, 0);

    protected override void ArrangeBelow()
    {
        if (build != null)
        {
            ArrangeRows();
            return;
        }
        var atEnd = Scroll >= Most - 1;
        content = base.Measure(Area.Width - 2 * PaddingX - Bar - 6).Y + 2 * PaddingY;
        Scroll = FollowsEnd && atEnd ? Most : Math.Clamp(Scroll, 0, Most);
        base.ArrangeBelow();
    }

    protected override void React(InputEvent what)
    {
        var input = World.Input;
        if (what == InputEvent.Wheel)
            Scroll -= input.Wheel * (build != null ? RowStep : WheelStep);
        else if (what == InputEvent.BeginDrag)
            pullsBar = input.Pointer.X > Area.Right - (build != null ? 0 : Bar + 8);
        else if (what == InputEvent.Drag)
            Scroll += pullsBar ? input.Movement.Y * content / Area.Height : -input.Movement.Y;
        else if (what == InputEvent.EndDrag && build != null)
            Scroll = MathF.Round(Scroll / RowStep) * RowStep;
        Scroll = Math.Clamp(Scroll, 0, Most);
    }

    protected override void PaintOver(Overlay overlay)
    {
        if (Most <= 0)
            return;
        var length = MathF.Max(Area.Height * Area.Height / content, 24);
        var top = Area.Y + (Area.Height - length) * Scroll / Most;
        // Equal rows have headings of the same widths above them, so the bar stands in the margin.
        var left = build != null ? Area.Right + Bar : Area.Right - Bar;
        overlay.Box(new(left, top, Bar, length), new(Colour.White.Faded(IsHovered ? .32f : .2f), Bar / 2));
    }
}
