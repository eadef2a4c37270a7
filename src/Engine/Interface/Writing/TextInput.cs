namespace Pawstead.Engine;

/// <summary>A line to write on, or several. It has its own Korean typing, so no input method of the system is needed.</summary>
public sealed partial class TextInput : Element
{
    const float Side = 12, ModeWidth = 34;

    readonly LineEditor line = new();
    long moved;

    /// <summary>The right Alt changed between Latin and Korean letters, and nothing since has shown that it was meant otherwise.</summary>
    bool turned;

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

    /// <summary>How many lines show. With more than one, a long text goes on below.</summary>
    public int Lines { get; set; } = 1;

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

    protected override Vector2 Measure(float width) => new(width, Theme.FieldHeight + (Lines - 1) * LineHeight);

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
            line.MoveTo(PlaceAt(pointer), select: what == InputEvent.Drag);
            moved = World.Ticks;
        }
    }

    void Type()
    {
        var before = Text;
        foreach (var stroke in World.Interface.Typed)
        {
            moved = World.Ticks;
            // On many keyboards the same key, held, writes @, € or ą. Then it was no wish for other letters.
            if (turned && stroke.RightAlt && stroke.Letter != ' ' && !char.IsAsciiLetter(stroke.Letter))
                (World.Interface.TypesHangul, turned) = (!World.Interface.TypesHangul, false);
            if (stroke.Letter != 0)
                line.Type(stroke.Letter, World.Interface.TypesHangul && !DigitsOnly);
            else if (stroke.Key is Key.Enter or Key.KeypadEnter or Key.Escape && !stroke.Repeated)
            {
                Tell(before);
                World.Interface.Write(null);
                if (stroke.Key != Key.Escape)
                    Submit?.Invoke();
                return;
            }
            else if (stroke is not { Key: Key.RightAlt, Repeated: true })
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
            case Key.RightAlt: (World.Interface.TypesHangul, turned) = (!World.Interface.TypesHangul, true); break;
            case Key.Backspace: line.EraseBack(control); break;
            case Key.Delete: line.EraseForwards(control); break;
            case Key.Left: line.MoveBack(control, shift); break;
            case Key.Right: line.MoveForwards(control, shift); break;
            case Key.Up or Key.Down when Lines > 1: line.MoveTo(PlaceBeside(key == Key.Up ? -1 : 1), shift); break;
            case Key.Home: line.MoveTo(0, shift); break;
            case Key.End: line.MoveTo(Text.Length, shift); break;
            case Key.A when control: line.SelectAll(); break;
            case Key.V when control: line.Insert(World.Interface.Clipboard.Text); break;
            case Key.C or Key.X when control && line.From < line.To:
                World.Interface.Clipboard.Text = line.Selected;
                if (key == Key.X)
                    line.Insert("");
                break;
        }
    }
}
