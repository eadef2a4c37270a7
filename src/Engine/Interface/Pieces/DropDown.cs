namespace Pawstead.Engine;

/// <summary>One choice out of several, which unfold below it.</summary>
public sealed class DropDown : Element
{
    const float RowHeight = 36;
    const int MostRows = 7;

    SceneObject? list;
    string[] options = [];
    int index;

    /// <summary>The player chose. Values set by code are not told.</summary>
    public Action<int>? Changed { get; set; }

    public IReadOnlyList<string> Options
    {
        get => options;
        set
        {
            options = [.. value];
            Index = index;
            list?.Remove();
            list = null;
        }
    }

    public int Index
    {
        get => index;
        set => index = Math.Clamp(value, 0, Math.Max(options.Length - 1, 0));
    }

    /// <summary>The words of the choice. Setting others than one of the options changes nothing.</summary>
    public string Text
    {
        get => options.Length == 0 ? "" : options[index];
        set => Index = Array.IndexOf(options, value) is var found and >= 0 ? found : index;
    }

    internal Element List => (list ??= MakeList()).Need<Panel>();

    protected override bool IsSolid => true;
    protected override bool GreysOut => true;
    protected internal override bool TakesPress => true;

    protected override Vector2 Measure(float width) => new(width, Theme.FieldHeight);

    protected override void React(InputEvent what)
    {
        if (what != InputEvent.Click || options.Length == 0)
            return;
        World.Interface.Open(this);
        for (var i = 0; i < options.Length; i++)
            Row(i).Colour = i == index ? Theme.Amber : null;
    }

    protected override void Paint(Overlay overlay)
    {
        overlay.Box(Area, IsHovered ? Theme.Button.Towards(Colour.White, .06f) : Theme.Button);
        overlay.ShortText(Text, new(Area.X + 12, Area.Centre.Y - Theme.TextSize * Typeface.Line / 2), Theme.Text(), Area.Right - 34);
        overlay.Icon(Icon.Down, Area.Around(new(Area.Right - 20, Area.Centre.Y), 14, 14), Theme.Quiet);
    }

    /// <summary>Below the control, or above it where the screen ends.</summary>
    internal void PlaceList()
    {
        var height = Math.Min(options.Length, MostRows) * RowHeight + 12;
        var below = Area.Bottom + 4 + height <= World.Screen.Height;
        List.Gather(this);
        List.Arrange(new(Area.X, below ? Area.Bottom + 4 : Area.Y - 4 - height, Area.Width, height));
    }

    /// <summary>It hangs below the control, yet is no piece of it: it lies over everything while it is open.</summary>
    SceneObject MakeList()
    {
        var options = Object.AddChild("Options");
        var panel = options.Add<Panel>();
        panel.Floats = true;
        panel.Surface = Theme.Panel with { Radius = 10, Top = Colour.Of(0x22292d), Bottom = Colour.Of(0x1c2225), Shadow = 14 };
        (panel.PaddingX, panel.PaddingY) = (6, 6);
        var rows = options.AddChild("Rows").Add<ScrollList>();
        (rows.Fills, rows.Gap) = (true, 0);
        for (var i = 0; i < this.options.Length; i++)
        {
            var choice = i;
            var row = rows.Object.AddChild(this.options[i]).Add<Button>();
            (row.Text, row.Look, row.Height) = (this.options[i], ButtonLook.Line, RowHeight);
            row.Click = () => Choose(choice);
        }
        return options;
    }

    internal Element Chosen => Row(index);

    Button Row(int option) => List.Object.Children[0].Children[option].Need<Button>();

    void Choose(int choice)
    {
        World.Interface.Open(null);
        if (choice == index)
            return;
        index = choice;
        Changed?.Invoke(choice);
    }
}
