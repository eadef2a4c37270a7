namespace Pawstead.Engine;

/// <summary>How the pieces below stand: free, each at its own place, or one after the other.</summary>
public enum Flow
{
    Free,
    Column,
    Row,
}

/// <summary>A point of a rectangle that a piece keeps to.</summary>
public enum Side
{
    TopLeft, Top, TopRight,
    Left, Centre, Right,
    BottomLeft, Bottom, BottomRight,
}

/// <summary>The places of the pieces. Every tick lays them out anew, so nobody has to tell what changed.</summary>
public abstract partial class Element
{
    PanelAnimator? panel;
    float measuredFor;
    Vector2 measured;

    /// <summary>0 takes what the content needs.</summary>
    public float Width { get; set; }
    public float Height { get; set; }

    /// <summary>With a free height it never gets lower than this.</summary>
    public float LeastHeight { get; set; }

    /// <summary>The share of the room left over in a row or column.</summary>
    public float Grow { get; set; }

    /// <summary>Covers the whole piece around it, in a row its whole height.</summary>
    public bool Fills { get; set; }

    /// <summary>
    /// Where it stands in a free piece: this point of that one, as shares of its size, meets <see cref="Pivot"/> of this one.
    /// </summary>
    public Vector2 Anchor { get; set; }
    public Vector2 Pivot { get; set; }

    /// <summary>Moves it away from its place, x to the right and y downwards.</summary>
    public Vector2 Offset { get; set; }

    public Flow Flow { get; set; }
    public float Gap { get; set; }
    public float PaddingX { get; set; }
    public float PaddingY { get; set; }

    /// <summary>Where the pieces below stand when they leave room at the side.</summary>
    public Align Align { get; set; }

    /// <summary>What the content needs when it may be so wide, padding left out.</summary>
    protected virtual Vector2 Measure(float width) => Flow switch
    {
        Flow.Column => MeasureColumn(width),
        Flow.Row => MeasureRow(width),
        _ => MeasureFree(width),
    };

    /// <summary>The room for the pieces below.</summary>
    protected virtual Area Inner => Area.Shrunk(PaddingX, PaddingY);

    protected virtual void ArrangeBelow()
    {
        switch (Flow)
        {
            case Flow.Column: ArrangeColumn(); break;
            case Flow.Row: ArrangeRow(); break;
            default: ArrangeFree(); break;
        }
    }

    /// <summary>It lies over all screens and is no part of the layout around it.</summary>
    internal bool Floats { get; set; }

    /// <summary>Lists the shown pieces below, before any of them is measured.</summary>
    internal void Gather(Element? above)
    {
        (Above, measuredFor) = (above, float.NaN);
        panel = Get<PanelAnimator>();
        below.Clear();
        for (var i = 0; i < Object.Children.Count; i++)
            if (Object.Children[i].Get<Element>() is { IsShown: true, Floats: false } piece)
            {
                below.Add(piece);
                piece.Gather(this);
            }
    }

    internal void Arrange(Area area)
    {
        Area = panel == null ? area : area.Moved(panel.Shift(Anchor));
        ArrangeBelow();
    }

    internal Vector2 Needed(float width)
    {
        if (Width > 0 && Height > 0)
            return new(Width, Height);
        // Everything around asks again while it finds its own size.
        if (measuredFor == width)
            return measured;
        var room = MathF.Max((Width > 0 ? Width : width) - 2 * PaddingX, 0);
        var content = Measure(room) + 2 * new Vector2(PaddingX, PaddingY);
        measuredFor = width;
        return measured = new(Width > 0 ? Width : content.X, Height > 0 ? Height : MathF.Max(content.Y, LeastHeight));
    }

    Vector2 MeasureFree(float width)
    {
        var most = Vector2.Zero;
        foreach (var piece in below)
            most = Vector2.Max(most, piece.Needed(width));
        return most;
    }

    Vector2 MeasureColumn(float width)
    {
        var (widest, height) = (0f, Gap * Math.Max(below.Count - 1, 0));
        foreach (var piece in below)
        {
            var size = piece.Needed(width);
            widest = MathF.Max(widest, size.X);
            height += size.Y;
        }
        return new(widest, height);
    }

    Vector2 MeasureRow(float width)
    {
        var (left, growing) = ShareRow(width);
        var (across, height) = (growing > 0 ? width : width - left, 0f);
        foreach (var piece in below)
            height = MathF.Max(height, piece.Needed(piece.Grow > 0 ? left * piece.Grow / growing : width).Y);
        return new(across, height);
    }

    /// <summary>What a row leaves over, and the sum of those who want it.</summary>
    (float Left, float Growing) ShareRow(float width)
    {
        var (left, growing) = (width - Gap * Math.Max(below.Count - 1, 0), 0f);
        foreach (var piece in below)
            if (piece.Grow > 0)
                growing += piece.Grow;
            else
                left -= piece.Needed(width).X;
        return (growing > 0 ? MathF.Max(left, 0) : left, growing);
    }

    void ArrangeFree()
    {
        var inner = Inner;
        foreach (var piece in below)
        {
            var size = piece.Needed(inner.Width);
            if (piece.Fills)
                size = new(piece.Width > 0 ? size.X : inner.Width, piece.Height > 0 ? size.Y : inner.Height);
            var corner = inner.Corner + piece.Anchor * inner.Size - piece.Pivot * size + piece.Offset;
            piece.Arrange(new(corner.X, corner.Y, size.X, size.Y));
        }
    }

    void ArrangeColumn()
    {
        var inner = Inner;
        var (left, growing) = (inner.Height - MeasureColumn(inner.Width).Y, 0f);
        foreach (var piece in below)
            growing += piece.Grow;
        var y = inner.Y;
        foreach (var piece in below)
        {
            var size = piece.Needed(inner.Width);
            if (piece.Width <= 0)
                size.X = inner.Width;
            if (piece.Grow > 0)
                size.Y = MathF.Max(size.Y + left * piece.Grow / growing, 0);
            piece.Arrange(new(inner.X + (inner.Width - size.X) * (int)Align / 2 + piece.Offset.X, y + piece.Offset.Y, size.X, size.Y));
            y += size.Y + Gap;
        }
    }

    void ArrangeRow()
    {
        var inner = Inner;
        var (left, growing) = ShareRow(inner.Width);
        var x = inner.X + (growing > 0 ? 0 : left * (int)Align / 2);
        foreach (var piece in below)
        {
            var width = piece.Grow > 0 ? left * piece.Grow / growing : piece.Needed(inner.Width).X;
            var height = piece.Fills ? inner.Height : piece.Needed(width).Y;
            piece.Arrange(new(x + piece.Offset.X, inner.Y + (inner.Height - height) / 2 + piece.Offset.Y, width, height));
            x += width + Gap;
        }
    }
}
