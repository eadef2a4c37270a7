namespace Pawstead.Engine;

public enum ButtonLook
{
    Plain,
    /// <summary>The one thing that a screen is there for.</summary>
    Main,
    /// <summary>Shows itself only under the pointer, as in lists.</summary>
    Quiet,
    /// <summary>A disc over the world.</summary>
    Round,
    /// <summary>One line among others, with its words at the left.</summary>
    Line,
    /// <summary>Only the pieces below it show: a whole part of the screen that can be pressed.</summary>
    Bare,
}

/// <summary>Something to press, with words, an icon or both, or with pieces of its own below it.</summary>
public sealed class Button : Element
{
    Key key;
    string keyName = "", newsText = "";

    public string Text { get; set; } = "";
    public Icon Icon { get; set; }
    public ButtonLook Look { get; set; }

    /// <summary>So much is new behind it.</summary>
    public int News
    {
        get;
        set
        {
            if (field != value)
                newsText = value > 99 ? "99+" : $"{value}";
            field = value;
        }
    }

    /// <summary>Of words and icon. Without one, what suits the look.</summary>
    public Colour? Colour { get; set; }

    /// <summary>The key that presses the button, unless the player writes. Discs show it.</summary>
    public Key Key
    {
        get => key;
        set => (key, keyName) = (value, World.Input.NameOf(value));
    }

    /// <summary>Does the same, and is not shown.</summary>
    public Key OtherKey { get; set; }

    protected override (float Radius, float Off) FocusEdge => Look switch
    {
        ButtonLook.Round => (999, 3),
        ButtonLook.Line or ButtonLook.Quiet => (8, 0),
        _ => (10, 3),
    };
    protected internal override Area Framed => Look == ButtonLook.Bare ? FirstBelow : Area;
    protected override bool IsSolid => true;
    protected override bool GreysOut => true;
    protected internal override bool TakesPress => true;

    protected override Vector2 Measure(float width)
    {
        if (Text == "" && Icon == Icon.None)
            return Vector2.Max(base.Measure(width), new(Theme.ControlHeight));
        var words = Text == "" ? 0 : World.Interface.Typeface.Measure(Text, Theme.TextSize, true) + 36;
        return new(words + (Icon == Icon.None ? 0 : Text == "" ? Theme.ControlHeight : 26), Theme.ControlHeight);
    }

    protected override void Paint(Overlay overlay)
    {
        if (Face(IsPressed, Look == ButtonLook.Line ? IsAttended : IsHovered) is { } face)
            overlay.Box(Area, face);
        PaintSign(overlay, Colour ?? (Look == ButtonLook.Main ? Theme.OnAmber : Theme.Ink));
    }

    protected override void PaintOver(Overlay overlay)
    {
        if (News > 0)
            PaintNews(overlay);
        if (Look == ButtonLook.Round && key != Key.None)
            Keycap.Paint(overlay, keyName, new(Area.Centre.X, Area.Bottom - 3));
    }

    void PaintNews(Overlay overlay)
    {
        var disc = Area.Around(new(Area.Right - 3, Area.Y + 4), News > 9 ? 26 : 18, 18);
        overlay.Box(disc, new(Theme.Red, 9));
        overlay.Text(newsText, disc, new Lettering(12, Engine.Colour.White, Bold: true), Align.Centre);
    }

    Surface? Face(bool pressed, bool hovered)
    {
        var face = Look switch
        {
            ButtonLook.Main => Theme.MainButton,
            ButtonLook.Round => Theme.Glass with { Radius = 999 },
            ButtonLook.Quiet or ButtonLook.Line => Theme.Tile with { Radius = 8 },
            _ => Theme.Button,
        };
        if (Look == ButtonLook.Bare || Look is ButtonLook.Quiet or ButtonLook.Line && !pressed && !hovered)
            return null;
        return pressed ? face.Towards(Engine.Colour.Black, .25f) : hovered ? face.Towards(Engine.Colour.White, .1f) : face;
    }

    void PaintSign(Overlay overlay, Colour colour)
    {
        if (Text == "" && Icon == Icon.None)
            return;
        var middle = IsPressed ? Area.Centre + Vector2.UnitY : Area.Centre;
        if (Text == "")
        {
            var size = MathF.Min(Area.Width, Area.Height) * (Look == ButtonLook.Round ? .6f : .58f);
            overlay.Icon(Icon, Area.Around(middle, size, size), colour);
            return;
        }
        var lettering = Theme.Text(colour, bold: Look != ButtonLook.Line);
        var iconRoom = Icon == Icon.None ? 0 : 26;
        var room = Area.Width - 12 - iconRoom;
        var width = MathF.Min(overlay.Typeface.Measure(Text, lettering.Size, lettering.Bold), room);
        var left = Look == ButtonLook.Line ? Area.X + 8 : middle.X - (width + iconRoom) / 2;
        if (Icon != Icon.None)
            overlay.Icon(Icon, Area.Around(new(left + 10, middle.Y), 20, 20), colour);
        var at = new Vector2(left + iconRoom, middle.Y - lettering.Size * Typeface.Line / 2);
        overlay.ShortText(Text, at, lettering, at.X + width + .5f);
    }
}
