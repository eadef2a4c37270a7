/*
 * Leaves text, caret and selection to a LineEditor and turns events into calls on it. React sends
 * typed strokes through Type and Edit, and presses and drags through PlaceAt, which finds the
 * character under the pointer. Paint first settles how far the text is shifted to keep the caret
 * in view, then draws; PlaceAt relies on that same shift, so a press meets the text as it was last
 * painted. Whether the line has the focus is not kept here but asked of the interface.
 */
namespace Pawstead.Engine;

/// <summary>A line to write on. It has its own Korean typing, so no input method of the system is needed.</summary>
public sealed class TextInput : Element
{
    const float Side = 12, ModeWidth = 34;

    readonly LineEditor line = new();
    float shift;
    /// <summary>
    /// The tick of the last press or stroke. The caret's blinking counts from here, so it shows at
    /// once after each.
    /// </summary>
    long moved;

    /// <summary>The player changed the text. Values set by code are not told.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>The player left the line, by whatever way.</summary>
    public Action? EndEdit { get; set; }

    /// <summary>The player left the line with Enter. It comes after <see cref="EndEdit"/>.</summary>
    public Action? Submit { get; set; }

    public string Placeholder { get; set; } = "";

    public string Text
    {
        get => line.Text;
        set => line.Text = value;
    }

    /// <summary>The most characters that the player can write. 0 knows no limit.</summary>
    public int Limit
    {
        get => line.Limit;
        set => line.Limit = value;
    }

    public bool DigitsOnly
    {
        get => line.DigitsOnly;
        set => line.DigitsOnly = value;
    }

    public bool HasFocus => World.Interface.Writing == this;

    protected override bool IsSolid => true;
    protected override bool GreysOut => true;
    protected internal override bool TakesPress => true;
    protected internal override bool TakesDrag => true;

    bool ShowsMode => HasFocus && !DigitsOnly;
    Area Writable => new(Area.X + Side, Area.Y, MathF.Max(Area.Width - 2 * Side - (ShowsMode ? ModeWidth : 0), 1), Area.Height);

    /// <summary>Typed letters go here from now on.</summary>
    public void Focus()
    {
        World.Interface.Write(this);
        moved = World.Ticks;
    }

    /// <summary>The next letter replaces what stands there.</summary>
    public void SelectAll() => line.SelectAll();

    protected override Vector2 Measure(float width) => new(width, Theme.FieldHeight);

    /// <summary>
    /// A press more than 6 units right of the writable room switches the alphabet and must be
    /// tested before the one that places the caret.
    /// </summary>
    protected override void React(InputEvent what)
    {
        var pointer = World.Input.Pointer;
        if (what == InputEvent.Type)
            Type();
        else if (what == InputEvent.Leave)
        {
            line.MoveTo(line.Caret, select: false);
            EndEdit?.Invoke();
        }
        else if (what == InputEvent.Down && !DigitsOnly && pointer.X > Writable.Right + Side / 2)
            World.Interface.TypesHangul ^= true;
        else if (what is InputEvent.Down or InputEvent.Drag)
        {
            // A press sets the caret anew; a drag moves it on with selecting.
            line.MoveTo(PlaceAt(pointer.X), select: what == InputEvent.Drag);
            moved = World.Ticks;
        }
    }

    void Type()
    {
        // Kept to compare with at the end, so a batch of strokes tells Changed once at most, and
        // not at all if the text ends up as it began.
        var before = Text;
        foreach (var stroke in World.Interface.Typed)
        {
            moved = World.Ticks;
            if (stroke.Letter != 0)
                line.Type(stroke.Letter, World.Interface.TypesHangul && !DigitsOnly);
            else if (stroke.Key is Key.Enter or Key.KeypadEnter or Key.Escape && !stroke.Repeated)
            {
                // Listeners hear of the new text before the focus goes, and so before Submit. The
                // strokes left in the batch are dropped by the return.
                Tell(before);
                World.Interface.Write(null);
                if (stroke.Key != Key.Escape)
                    Submit?.Invoke();
                return;
            }
            else
                Edit(stroke.Key, stroke.Shift, stroke.Control);
        }
        Tell(before);
    }

    void Tell(string before)
    {
        if (Text != before)
            Changed?.Invoke(Text);
    }

    void Edit(Key key, bool shift, bool control)
    {
        switch (key)
        {
            case Key.RightAlt: World.Interface.TypesHangul ^= true; break;
            case Key.Backspace: line.EraseBack(control); break;
            case Key.Delete: line.EraseForwards(control); break;
            case Key.Left: line.MoveBack(control, shift); break;
            case Key.Right: line.MoveForwards(control, shift); break;
            case Key.Home: line.MoveTo(0, shift); break;
            case Key.End: line.MoveTo(Text.Length, shift); break;
            case Key.A when control: line.SelectAll(); break;
            case Key.V when control: line.Insert(World.Interface.Clipboard.Text); break;
            case Key.C or Key.X when control && line.From < line.To:
                // Copied before the cut below takes the selection away. Without a selection the
                // case does not match, and the clipboard keeps what it had.
                World.Interface.Clipboard.Text = line.Selected;
                if (key == Key.X)
                    line.Insert("");
                break;
        }
    }

    protected override void Paint(Overlay overlay)
    {
        var clip = overlay.Clip;
        overlay.Box(Area, HasFocus ? Theme.Field with { Edge = Theme.Amber, EdgeWidth = 1.6f } : Theme.Field);
        var room = Writable;
        // Has to come before the text's place is worked out from the shift.
        KeepCaretInView(room.Width);
        overlay.Clip = clip.Within(room.Shrunk(-1, 0));
        var at = new Vector2(room.X - shift, Area.Centre.Y - Theme.TextSize * Typeface.Line / 2);
        // Selection and caret go under the letters, so they are painted first.
        if (HasFocus)
            PaintCaret(overlay, at);
        if (Text == "")
            overlay.Text(Placeholder, at, Theme.Text(Theme.Quiet.Faded(.75f)));
        overlay.Text(Text, at, Theme.Text());
        overlay.Clip = clip;
        if (ShowsMode)
            PaintMode(overlay, room);
    }

    void PaintCaret(Overlay overlay, Vector2 at)
    {
        var (from, to, caret) = (WidthTo(line.From), WidthTo(line.To), WidthTo(line.Caret));
        if (from < to)
            overlay.Box(new(at.X + from, at.Y, to - from, Theme.TextSize * Typeface.Line), new(Theme.Amber.Faded(.35f), 3));
        // Shows for 36 ticks of every 64, beginning with the visible part.
        if ((World.Ticks - moved) % 64 < 36)
            overlay.Box(new(at.X + caret, at.Y + 1, 1.6f, Theme.TextSize * Typeface.Line - 2), new(Theme.Amber));
    }

    /// <summary>The present alphabet, and the key that changes it.</summary>
    void PaintMode(Overlay overlay, Area room)
    {
        var badge = new Area(room.Right + 8, Area.Centre.Y - 14, ModeWidth, 28);
        overlay.Box(badge, Theme.Tile with { Radius = 6 });
        overlay.Text(World.Interface.TypesHangul ? "한" : "A", badge with { Height = 16 }, new(12, Theme.Ink, true), Align.Centre);
        overlay.Text("R Alt", badge with { Y = badge.Y + 15, Height = 11 }, new(9, Theme.Quiet), Align.Centre);
    }

    void KeepCaretInView(float room)
    {
        var caret = WidthTo(line.Caret);
        // With room for 200 and the caret at 250, a shift of 0 becomes 50. The next line takes
        // back shift that a shortened text no longer needs, leaves 2 units for the caret at the
        // end, and shows an unfocused line from its start.
        shift = Math.Clamp(shift, caret - room, caret);
        shift = HasFocus ? Math.Clamp(shift, 0, MathF.Max(WidthTo(Text.Length) + 2 - room, 0)) : 0;
    }

    float WidthTo(int place) => World.Interface.Typeface.Measure(Text.AsSpan(0, place), Theme.TextSize);

    int PlaceAt(float x)
    {
        x += shift - Writable.X;
        var place = 0;
        // The middle of a character decides: for one that reaches from 10 to 20, 14 gives the
        // place before it and 16 the place behind it. Beyond the last character the result is the
        // text's length.
        while (place < Text.Length && (WidthTo(place) + WidthTo(place + 1)) / 2 < x)
            place++;
        return place;
    }
}
