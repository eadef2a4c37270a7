namespace Pawstead.Engine;

/// <summary>A value between two others, drawn with the mouse.</summary>
public sealed class Slider : Element
{
    const float Knob = 18;

    // From end to end by the arrow keys.
    const int KeySteps = 20;

    float least, most = 1, value;

    /// <summary>The player moved it. Values set by code are not told.</summary>
    public Action<float>? Changed { get; set; }

    /// <summary>Stands above the bar.</summary>
    public string Text { get; set; } = "";

    /// <summary>What stands above the bar at its right end.</summary>
    public Func<float, string>? Tells { get; set; }

    public bool WholeNumbers { get; set; }

    /// <summary>A plain bar that the player cannot move.</summary>
    public bool OnlyShows { get; set; }

    public float Least
    {
        get => least;
        set
        {
            least = value;
            Value = this.value;
        }
    }

    public float Most
    {
        get => most;
        set
        {
            most = value;
            Value = this.value;
        }
    }

    public float Value
    {
        get => value;
        set
        {
            value = MathF.Max(MathF.Min(value, most), least);
            this.value = WholeNumbers ? MathF.Round(value) : value;
        }
    }

    float Share => most > least ? (value - least) / (most - least) : 0;

    protected override (float Radius, float Off) FocusEdge => (12, 8);
    protected override bool IsSolid => true;
    protected internal override bool TakesPress => !OnlyShows;
    protected internal override bool TakesDrag => !OnlyShows;

    protected override Vector2 Measure(float width) => new(width, Text == "" && Tells == null ? 24 : 44);

    protected override void React(InputEvent what)
    {
        // A key that presses it says no place.
        if (what is InputEvent.Down or InputEvent.Drag && !IsFocused)
            Move(least + (most - least) * (World.Input.Pointer.X - Area.X - Knob / 2) / (Area.Width - Knob));
    }

    protected internal override bool Steer(Vector2 way)
    {
        if (way.X == 0)
            return false;
        Move(value + way.X * (WholeNumbers ? MathF.Max(1, (most - least) / KeySteps) : (most - least) / KeySteps));
        return true;
    }

    void Move(float to)
    {
        var old = value;
        Value = to;
        if (value != old)
            Changed?.Invoke(value);
    }

    protected override void Paint(Overlay overlay)
    {
        var usable = IsInteractive;
        if (Text != "" || Tells != null)
        {
            var line = Area with { Height = 20 };
            overlay.Text(Text, line, Theme.Small());
            if (Tells != null)
                overlay.Text(Told(), line, Theme.Small(Theme.Ink), Align.Right);
        }
        var track = new Area(Area.X, Area.Bottom - 15, Area.Width, 6);
        var reach = Knob / 2 + (Area.Width - Knob) * Share;
        overlay.Box(track, Theme.Track);
        overlay.Box(track with { Width = reach }, usable ? Theme.Bar : Theme.Bar.Towards(Theme.Quiet, 1));
        if (usable && !OnlyShows)
            overlay.Box(Area.Around(new(track.X + reach, track.Centre.Y), Knob, Knob),
                IsHovered || IsPressed ? Theme.Knob with { Bottom = Colour.White } : Theme.Knob);
    }

    // The words are made anew only for another value.
    float toldValue = float.NaN;
    string told = "";

    string Told()
    {
        if (toldValue != value)
            (toldValue, told) = (value, Tells!(value));
        return told;
    }
}
