namespace Pawstead.Engine;

/// <summary>The words that explain what the player rests on.</summary>
public sealed partial class Interface
{
    const float TipSeconds = .35f, TipHeight = 30, TipAway = 7;

    Element? restsOn;
    float restsSince;

    void DrawTip(Overlay overlay)
    {
        var on = Focused ?? (Pressed == null ? Hovered : null);
        while (on is { Tip: "" })
            on = on.Above;
        if (on != restsOn)
            (restsOn, restsSince) = (on, world.Time);
        if (on == null || on != Focused && world.Time - restsSince < TipSeconds)
            return;
        var area = Free(on.Area, overlay.Typeface.Measure(on.Tip, Theme.SmallSize) + 22);
        overlay.Box(area, Theme.Tip);
        overlay.Text(on.Tip, area, Theme.Small(Theme.Ink), Align.Centre);
    }

    /// <summary>Above it, below it or beside it: the first place where the words cover no other control.</summary>
    Area Free(Area of, float width)
    {
        reach.Clear();
        if (Window is { } window)
            window.Reach(reach, null, Area.Everywhere);
        else
            foreach (var canvas in canvases)
                if (canvas.IsShown)
                    canvas.Reach(reach, null, Area.Everywhere);
        var (across, down) = ((of.Width + width) / 2 + TipAway, (of.Height + TipHeight) / 2 + TipAway);
        foreach (var way in (ReadOnlySpan<Vector2>)[new(0, -down), new(0, down), new(-across, 0), new(across, 0)])
        {
            var place = Area.Around(of.Centre + way, width, TipHeight);
            if (world.Screen.Area.Holds(place) && !reach.Exists(one => one.Area.Meets(place) && !one.Area.Contains(of.Centre)))
                return place;
        }
        var above = Area.Around(of.Centre - new Vector2(0, down), width, TipHeight);
        return above with { X = Math.Clamp(above.X, 6, MathF.Max(world.Screen.Width - width - 6, 6)), Y = MathF.Max(above.Y, 6) };
    }
}
