namespace Pawstead.Engine;

public enum ToggleLook
{
    /// <summary>Words at the left, a switch at the right.</summary>
    Switch,
    /// <summary>A tile whose edge glows when it is on.</summary>
    Tile,
    /// <summary>A word that glows, for the top of a window.</summary>
    Tab,
}

/// <summary>Something that is on or off. Of several exclusive ones side by side, one is on.</summary>
public sealed class Toggle : Element
{
    bool on;

    /// <summary>The player switched it. Values set by code are not told.</summary>
    public Action<bool>? Changed { get; set; }

    public string Text { get; set; } = "";
    public Icon Icon { get; set; }
    public ToggleLook Look { get; set; }

    /// <summary>Fills a tile.</summary>
    public Colour? Swatch { get; set; }

    /// <summary>Switching it on switches off those beside it, and a click cannot switch it off.</summary>
    public bool Exclusive { get; set; }

    /// <summary>What it opens. The way down leads there, whatever else lies nearer.</summary>
    internal Element? Page { get; set; }

    /// <summary>A dot tells that there is something new behind it.</summary>
    public bool HasNews { get; set; }

    public bool On
    {
        get => on;
        set
        {
            on = value;
            if (value && Exclusive && Object.Parent is { } parent)
                for (var i = 0; i < parent.Children.Count; i++)
                    if (parent.Children[i].Get<Toggle>() is { Exclusive: true } other && other != this)
                        other.on = false;
        }
    }

    protected override (float Radius, float Off) FocusEdge => Look == ToggleLook.Tab ? (18, 0) : (10, 3);
    protected override bool IsSolid => true;
    protected override bool GreysOut => true;
    protected internal override bool TakesPress => true;

    protected override Vector2 Measure(float width)
    {
        if (Look == ToggleLook.Switch)
            return new(width, 30);
        var words = Text == "" ? 0 : World.Interface.Typeface.Measure(Text, Theme.TextSize, true) + 28;
        return new(words + (Icon != Icon.None || Text == "" ? 36 : 0), 36);
    }

    protected override void React(InputEvent what)
    {
        if (what != InputEvent.Click || on && Exclusive)
            return;
        On = !on;
        Changed?.Invoke(on);
    }

    protected override void Paint(Overlay overlay)
    {
        switch (Look)
        {
            case ToggleLook.Switch: PaintSwitch(overlay); break;
            case ToggleLook.Tile: PaintTile(overlay); break;
            default: PaintTab(overlay); break;
        }
        if (HasNews)
            overlay.Box(Area.Around(new(Area.Right - 6, Area.Y + 7), 8, 8), new(Theme.Red, 4));
    }

    void PaintSwitch(Overlay overlay)
    {
        overlay.Text(Text, Area, Theme.Text());
        var track = new Area(Area.Right - 44, Area.Centre.Y - 12, 44, 24);
        overlay.Box(track, on ? Theme.Bar : IsHovered ? Theme.Track.Towards(Colour.White, .1f) : Theme.Track);
        overlay.Box(Area.Around(new(on ? track.Right - 12 : track.X + 12, track.Centre.Y), 19, 19), Theme.Knob with { Shadow = 3 });
    }

    void PaintTile(Overlay overlay)
    {
        var face = Swatch is { } colour ? new(colour, 10) : Theme.Button;
        if (IsHovered)
            face = face.Towards(Colour.White, .1f);
        overlay.Box(Area, face with { Edge = on ? Theme.Amber : Colour.White.Faded(.2f), EdgeWidth = on ? 2.5f : 1 });
        PaintSign(overlay, on ? Theme.Amber : Theme.Ink);
    }

    void PaintTab(Overlay overlay)
    {
        if (on || IsHovered)
            overlay.Box(Area, new(Colour.White.Faded(on ? .1f : .05f), 18));
        PaintSign(overlay, on ? Theme.Amber : Theme.Ink);
    }

    void PaintSign(Overlay overlay, Colour colour)
    {
        // Sign and word stand in the middle together.
        var size = Icon == Icon.None ? 0 : Text == "" ? Area.Height * .6f : 18;
        var gap = Icon == Icon.None || Text == "" ? 0 : 8;
        var left = Area.Centre.X - (size + gap + overlay.Typeface.Measure(Text, Theme.TextSize, true)) / 2;
        if (Icon != Icon.None)
            overlay.Icon(Icon, new(left, Area.Centre.Y - size / 2, size, size), colour);
        overlay.Text(Text, Area with { X = left + size + gap }, Theme.Text(colour, bold: true));
    }
}
