namespace Pawstead.Engine;

/// <summary>
/// The words in which a screen is written. Each adds a piece below another one and gives it back, so that the code reads like the screen.
/// </summary>
public static class Building
{
    public static Canvas Canvas(this World world, string name = "Canvas") => world.Make(name).Add<Canvas>();

    /// <summary>The top of a window: its name and the cross, which Esc presses too.</summary>
    public static Label Heading(this Element above, string text, Action close)
    {
        var row = above.Row();
        var title = row.Title(text).Grow();
        row.Button(Engine.Icon.Cross, close).Quiet().By(Key.Escape).Sized(36, 36).Named("Button close");
        return title;
    }

    public static Group Group(this Element above) => Piece<Group>(above);
    public static Group Row(this Element above, float gap = 10) => Piece<Group>(above).InRow(gap);
    public static Group Column(this Element above, float gap = 10) => Piece<Group>(above).Stacked(gap);
    public static Panel Panel(this Element above) => Piece<Panel>(above);

    /// <summary>A board that lets the world shine through.</summary>
    public static Panel Glass(this Element above) => above.Panel(Theme.Glass);

    /// <summary>A part of a window that belongs together, such as a row of a list.</summary>
    public static Panel Tile(this Element above) => above.Panel(Theme.Tile);

    public static Panel Panel(this Element above, Surface surface)
    {
        var panel = Piece<Panel>(above);
        panel.Surface = surface;
        return panel;
    }

    public static Label Text(this Element above, string text = "", Colour? colour = null, bool bold = false)
    {
        var label = Piece<Label>(above);
        (label.Text, label.Colour, label.Bold) = (text, colour ?? Theme.Ink, bold);
        return label;
    }

    public static Label Title(this Element above, string text)
    {
        var label = above.Text(text, bold: true);
        label.Size = Theme.TitleSize;
        return label;
    }

    /// <summary>Small quiet words that explain what stands beside or below them.</summary>
    public static Label Caption(this Element above, string text)
    {
        var label = above.Text(text, Theme.Quiet);
        label.Size = Theme.SmallSize;
        return label;
    }

    public static Image Icon(this Element above, Icon icon, float size = 24, Colour? colour = null)
    {
        var image = Piece<Image>(above).Sized(size, size);
        (image.Icon, image.Colour) = (icon, colour ?? Theme.Ink);
        return image;
    }

    public static Image Picture(this Element above, Picture picture)
    {
        var image = Piece<Image>(above);
        image.Picture = picture;
        return image;
    }

    /// <summary>A bar that shows how much there is of something.</summary>
    public static Image Bar(this Element above, Colour colour, float height = 8)
    {
        var bar = Piece<Image>(above).Tall(height);
        (bar.Colour, bar.Empty, bar.Radius) = (colour, Colour.White.Faded(.14f), height / 2);
        return bar;
    }

    /// <summary>A ring that closes with its fill.</summary>
    public static Image Ring(this Element above, Colour colour, float width)
    {
        var ring = Piece<Image>(above);
        (ring.Colour, ring.FillWay, ring.Radius) = (colour, FillWay.Ring, width);
        return ring;
    }

    public static Button Button(this Element above, string text, Action? click = null)
    {
        var button = Piece<Button>(above);
        (button.Text, button.Click) = (text, click);
        return button;
    }

    public static Button Button(this Element above, Icon icon, Action? click = null)
    {
        var button = above.Button("", click);
        button.Icon = icon;
        return button;
    }

    public static Toggle Toggle(this Element above, string text, Action<bool>? changed = null)
    {
        var toggle = Piece<Toggle>(above);
        (toggle.Text, toggle.Changed) = (text, changed);
        return toggle;
    }

    /// <summary>One of several tiles of which a single one is on.</summary>
    public static Toggle Choice(this Element above, string text, Action? chosen = null)
    {
        var toggle = above.Toggle(text, _ => chosen?.Invoke());
        (toggle.Look, toggle.Exclusive) = (ToggleLook.Tile, true);
        return toggle;
    }

    public static Slider Slider(this Element above, string text, float least, float most, Action<float>? changed = null)
    {
        var slider = Piece<Slider>(above);
        (slider.Text, slider.Least, slider.Most, slider.Changed) = (text, least, most, changed);
        return slider;
    }

    public static DropDown DropDown(this Element above, IReadOnlyList<string> options, Action<int>? changed = null)
    {
        var control = Piece<DropDown>(above);
        (control.Options, control.Changed) = (options, changed);
        return control;
    }

    public static TextInput Input(this Element above, string placeholder, Action? submit = null)
    {
        var input = Piece<TextInput>(above);
        (input.Placeholder, input.Submit) = (placeholder, submit);
        return input;
    }

    public static ScrollList List(this Element above) => Piece<ScrollList>(above).Grow();

    public static Tabs Tabs(this Element above, params ReadOnlySpan<string> names)
    {
        var tabs = Piece<Tabs>(above);
        foreach (var name in names)
            tabs.Add(name);
        return tabs;
    }

    /// <summary>Tells the key for what it stands on.</summary>
    public static Keycap Keycap(this Element above, Key key)
    {
        var cap = Piece<Keycap>(above);
        cap.Key = key;
        return cap;
    }

    /// <summary>Pushes apart what stands before and after it.</summary>
    public static Group Space(this Element above) => above.Group().Grow();

    /// <summary>Any other kind of piece.</summary>
    public static T Piece<T>(this Element above) where T : Element, new() => above.Object.AddChild(typeof(T).Name).Add<T>();
}
