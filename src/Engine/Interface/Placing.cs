namespace Pawstead.Engine;

/// <summary>What can be said about any piece of a screen while it is written.</summary>
public static class Placing
{
    /// <summary>Keeps to a point of the piece around it, so many units inwards from there.</summary>
    public static T At<T>(this T piece, Side side, float inwards = 0, float down = 0) where T : Element
    {
        piece.Anchor = piece.Pivot = new Vector2((int)side % 3, (int)side / 3) / 2;
        piece.Offset = new(piece.Anchor.X == 1 ? -inwards : inwards, piece.Anchor.Y == 1 ? -down : down);
        return piece;
    }

    /// <summary>Has its middle at a point, counted from the upper left corner of the piece around it.</summary>
    public static T AtPoint<T>(this T piece, float x, float y) where T : Element
    {
        (piece.Anchor, piece.Pivot, piece.Offset) = (default, new(.5f), new(x, y));
        return piece;
    }

    public static T Sized<T>(this T piece, float width, float height) where T : Element => piece.Wide(width).Tall(height);

    public static T Wide<T>(this T piece, float width) where T : Element
    {
        piece.Width = width;
        return piece;
    }

    public static T Tall<T>(this T piece, float height) where T : Element
    {
        piece.Height = height;
        return piece;
    }

    /// <summary>Takes a share of the room that the others in the row or column leave.</summary>
    public static T Grow<T>(this T piece, float share = 1) where T : Element
    {
        piece.Grow = share;
        return piece;
    }

    /// <summary>Covers the piece around it.</summary>
    public static T Filling<T>(this T piece) where T : Element
    {
        piece.Fills = true;
        return piece;
    }

    /// <summary>Its pieces stand one below the other.</summary>
    public static T Stacked<T>(this T piece, float gap = 10, float padding = 0) where T : Element =>
        piece.Flowing(Flow.Column, gap, padding);

    public static T InRow<T>(this T piece, float gap = 10, float padding = 0) where T : Element => piece.Flowing(Flow.Row, gap, padding);

    public static T Padded<T>(this T piece, float across, float down) where T : Element
    {
        (piece.PaddingX, piece.PaddingY) = (across, down);
        return piece;
    }

    public static T Aligned<T>(this T piece, Align align) where T : Element
    {
        piece.Align = align;
        return piece;
    }

    /// <summary>The name by which the game looks the piece up.</summary>
    public static T Named<T>(this T piece, string name) where T : Element
    {
        piece.Object.Name = name;
        return piece;
    }

    /// <summary>Puts the game's own component on the piece.</summary>
    public static T With<T, TComponent>(this T piece, out TComponent component) where T : Element where TComponent : Component, new()
    {
        component = piece.Object.Add<TComponent>();
        return piece;
    }

    /// <summary>Comes and goes with <see cref="PanelAnimator.Play"/>, and is away at first.</summary>
    public static PanelAnimator Sliding(this Element piece) => piece.Object.Add<PanelAnimator>();

    /// <summary>Letters right over the world, with a dark rim.</summary>
    public static Label OverWorld(this Label label, float size)
    {
        (label.Size, label.Shaded) = (size, true);
        return label;
    }

    public static Button Main(this Button button) => button.Looking(ButtonLook.Main);
    public static Button Quiet(this Button button) => button.Looking(ButtonLook.Quiet);
    public static Button Bare(this Button button) => button.Looking(ButtonLook.Bare);
    public static Button Round(this Button button, float size) => button.Looking(ButtonLook.Round).Sized(size, size);

    /// <summary>The key that presses it too, or two of them.</summary>
    public static Button By(this Button button, Key key, Key other = Key.None)
    {
        (button.Key, button.OtherKey) = (key, other);
        return button;
    }

    static Button Looking(this Button button, ButtonLook look)
    {
        button.Look = look;
        return button;
    }

    static T Flowing<T>(this T piece, Flow flow, float gap, float padding) where T : Element
    {
        (piece.Flow, piece.Gap) = (flow, gap);
        return piece.Padded(padding, padding);
    }
}
