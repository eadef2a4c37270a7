namespace Pawstead.Engine;

/// <summary>The words that explain what the player rests on.</summary>
public sealed partial class Interface
{
    const float TipSeconds = .35f, TipAway = 7, WidestTip = 380;

    static readonly Vector2 tipMargin = new(11, 6);

    readonly TextLayout tip = new();
    string tipText = "";

    Element? restsOn;
    float restsSince;

    void DrawTip(Overlay overlay)
    {
        var on = Focused ?? (Pressed == null ? Hovered : null);
        while (on is { Tip: "" })
            on = on.Above;
        if (on != restsOn)
            (restsOn, restsSince) = (on, world.Time);
        if (on == null)
            return;
        if (tipText != on.Tip)
            tip.Break(tipText = on.Tip, overlay.Typeface, WidestTip / Theme.SmallSize, marked: false, bold: false);
        // Keys have their tips at once, but long ones would flicker over a list.
        if ((on != Focused || tip.Lines > 1) && world.Time - restsSince < TipSeconds)
            return;
        var area = Free(on.Area, tip.Size * Theme.SmallSize + 2 * tipMargin);
        overlay.Box(area, Theme.Tip);
        foreach (var run in tip.Runs)
            overlay.Text(tipText.AsSpan(run.Start, run.Length), area.Corner + tipMargin + run.At * Theme.SmallSize, Theme.Small(Theme.Ink));
    }

    /// <summary>Above it, below it or beside it: the first place where the words cover no other control.</summary>
    Area Free(Area of, Vector2 size)
    {
        reach.Clear();
        if (Window is { } window)
            window.Reach(reach, null, Area.Everywhere);
        else
            foreach (var canvas in canvases)
                if (canvas.IsShown)
                    canvas.Reach(reach, null, Area.Everywhere);
        var (across, down) = ((of.Width + size.X) / 2 + TipAway, (of.Height + size.Y) / 2 + TipAway);
        foreach (var way in (ReadOnlySpan<Vector2>)[new(0, -down), new(0, down), new(across, 0), new(-across, 0)])
        {
            var place = Area.Around(of.Centre + way, size.X, size.Y);
            if (world.Screen.Area.Holds(place) && !reach.Exists(one => one.Area.Meets(place) && !one.Area.Contains(of.Centre)))
                return place;
        }
        var above = Area.Around(of.Centre - new Vector2(0, down), size.X, size.Y);
        return above with { X = Math.Clamp(above.X, 6, MathF.Max(world.Screen.Width - size.X - 6, 6)), Y = MathF.Max(above.Y, 6) };
    }
}
