namespace Pawstead.Engine;

/// <summary>How an image shows a share of itself.</summary>
public enum FillWay
{
    Right,
    Up,
    /// <summary>A ring that closes from the top to the right.</summary>
    Ring,
}

/// <summary>A coloured shape, icon or picture. With a fill below 1 it is a bar or a ring that tells how much there is.</summary>
public sealed class Image : Element
{
    const float FadeSeconds = .3f;

    float fill = 1, arrived = float.MinValue;

    public Colour Colour { get; set; } = Colour.White;
    public Icon Icon { get; set; }
    public Picture? Picture { get; set; }

    /// <summary>A picture that may still be on its way. It fades in when it is there.</summary>
    public Task<Picture>? Coming
    {
        get;
        set
        {
            field = value;
            Picture = value is { IsCompletedSuccessfully: true } ? value.Result : null;
            arrived = float.MinValue;
        }
    }

    public float Radius { get; set; }
    public FillWay FillWay { get; set; }

    /// <summary>What shows where the fill does not reach.</summary>
    public Colour Empty { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Fill
    {
        get => fill;
        set => fill = Math.Clamp(value, 0, 1);
    }

    protected override bool IsSolid => true;

    protected override Vector2 Measure(float width) =>
        Picture != null ? new(Picture.Width, Picture.Height) : Icon != Icon.None ? new(24) : base.Measure(width);

    protected override void Paint(Overlay overlay)
    {
        if (Picture == null && Coming is { IsCompletedSuccessfully: true })
            (Picture, arrived) = (Coming.Result, World.Time);
        if (Picture != null)
            overlay.Picture(Picture, Area, Colour.Faded(Math.Clamp((World.Time - arrived) / FadeSeconds, 0, 1)), radius: Radius);
        else if (Coming != null)
            return;
        else if (Icon != Icon.None)
            overlay.Icon(Icon, Area, Colour);
        else if (FillWay == FillWay.Ring)
            PaintRing(overlay);
        else
            PaintBar(overlay);
    }

    void PaintRing(Overlay overlay)
    {
        var (radius, width) = (MathF.Min(Area.Width, Area.Height) / 2, Radius > 0 ? Radius : 6);
        if (Empty.Alpha > 0)
            overlay.Ring(Area.Centre, radius, width, 1, Empty);
        if (fill > 0)
            overlay.Ring(Area.Centre, radius, width, fill, Colour);
    }

    void PaintBar(Overlay overlay)
    {
        if (Empty.Alpha > 0)
            overlay.Box(Area, new(Empty, Radius));
        if (fill <= 0)
            return;
        // The full shape, cut, so that a nearly empty bar keeps its round end.
        var clip = overlay.Clip;
        overlay.Clip = clip.Within(FillWay == FillWay.Up
            ? Area with { Y = Area.Bottom - Area.Height * fill, Height = Area.Height * fill }
            : Area with { Width = Area.Width * fill });
        overlay.Box(Area, new(Colour, Radius));
        overlay.Clip = clip;
    }
}
