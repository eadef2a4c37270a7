namespace Pawstead.Engine;

/// <summary>Words on a screen.</summary>
public sealed class Label : Element
{
    // A name may get a little smaller before it is cut.
    const float LeastShare = .8f; // of its size
    const float LeastSize = 12; // points

    readonly TextLayout layout = new();
    (string Text, float Size, bool Bold, bool Marked, Typeface? Typeface) laidOut;
    float brokenAt;

    public string Text { get; set; } = "";

    /// <summary>The text may carry marks for colours and bold letters. What players typed is shown plain.</summary>
    public bool Marked { get; set; }

    /// <summary>Dark colours in the marks show lighter, because nobody chose them for this board.</summary>
    public bool Lightens { get; set; }

    public float Size { get; set; } = Theme.TextSize;
    public Colour Colour { get; set; } = Theme.Ink;
    public bool Bold { get; set; }
    public bool Shaded { get; set; }

    /// <summary>Cuts what does not fit instead of beginning a new line.</summary>
    public bool OneLine { get; set; }

    protected override Vector2 Measure(float width)
    {
        BreakInto(OneLine ? float.MaxValue : width);
        return new(MathF.Min(layout.Size.X * Size, width), layout.Size.Y * Size);
    }

    protected override void Paint(Overlay overlay)
    {
        BreakInto(OneLine ? float.MaxValue : Area.Width);
        var size = OneLine ? FittingSize() : Size;
        var top = Area.Centre.Y - layout.Size.Y * size / 2;
        var colour = IsInteractive ? Colour : Colour.Faded(.5f);
        var cut = OneLine && layout.Size.X * size > Area.Width + 1;
        foreach (var run in layout.Runs)
        {
            var left = cut ? 0 : (Area.Width - layout.WidthOf((int)MathF.Round(run.At.Y / Typeface.Line)) * size) * (int)Align / 2;
            var at = new Vector2(Area.X + left, top) + run.At * size;
            // A chat keeps hundreds of lines of which a few show.
            if (at.Y > overlay.Clip.Bottom || at.Y + size * Typeface.Line < overlay.Clip.Y)
                continue;
            var lettering = new Lettering(size, (Lightens ? run.Colour?.Lightened() : run.Colour) ?? colour, run.Bold, Shaded);
            var letters = Text.AsSpan(run.Start, run.Length);
            if (!cut)
                overlay.Text(letters, at, lettering);
            else if (!overlay.ShortText(letters, at, lettering, Area.Right))
                return;
        }
    }

    float FittingSize()
    {
        var fitting = Area.Width / MathF.Max(layout.Size.X, .01f);
        return fitting >= Size || fitting < MathF.Max(Size * LeastShare, LeastSize) ? Size : fitting;
    }

    void BreakInto(float width)
    {
        var look = (Text, Size, Bold, Marked, World.Interface.Typeface);
        // Half a unit covers what rounding takes away between measuring and painting.
        width += .5f;
        // Any width between the widest line and the one asked for gives the same lines.
        if (look == laidOut && width >= layout.Size.X * Size && (width <= brokenAt || layout.Lines == 1))
            return;
        layout.Break(Text, look.Typeface, width / Size, Marked, Bold);
        (laidOut, brokenAt) = (look, width);
    }
}
