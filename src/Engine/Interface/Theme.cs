namespace Pawstead.Engine;

/// <summary>The one look of all screens: dark rounded panels, amber where something is chosen or asked for.</summary>
public static class Theme
{
    public const float TextSize = 16, SmallSize = 14, TitleSize = 22, ControlHeight = 44, FieldHeight = 40;

    public static readonly Colour Ink = Colour.Of(0xf4f0e8);
    public static readonly Colour Quiet = Colour.Of(0xaaaca8);
    public static readonly Colour Amber = Colour.Of(0xf0a63c);
    public static readonly Colour OnAmber = Colour.Of(0x281a0a);
    public static readonly Colour Red = Colour.Of(0xe0573f);
    public static readonly Colour Green = Colour.Of(0x7fb95a);
    public static readonly Colour Faint = Colour.Of(0x7d8482);

    public static readonly Surface Panel =
        new(Colour.Of(0x1a1f22, .88f), Colour.Of(0x121618, .9f), 18, Colour.Of(0x5a666a, .55f), 1.2f, 22);
    public static readonly Surface Glass = new(Colour.Of(0x14191c, .62f), Colour.Of(0x101417, .66f), 14, Colour.Of(0xffffff, .12f), 1);
    public static readonly Surface Tile = new(Colour.Of(0xffffff, .05f), Colour.Of(0xffffff, .04f), 10);
    public static readonly Surface Button = new(Colour.Of(0x303a3e), Colour.Of(0x283135), 10, Colour.Of(0x546165), 1.2f);
    public static readonly Surface MainButton = new(Colour.Of(0xf7b85c), Colour.Of(0xe29234), 10, Colour.Of(0xffd696), 1.2f, 8);
    public static readonly Surface Field = new(Colour.Of(0x0e1215), Colour.Of(0x0e1215), 9, Colour.Of(0x3a4448), 1.2f);
    public static readonly Surface Knob = new(Ink, Colour.Of(0xd6d0c6), 99, default, 0, 5);
    public static readonly Surface Focus = new(Colour.None, Colour.None, 10, Amber, 2);
    public static readonly Surface Tip = new(Colour.Of(0x2b3438, .98f), Colour.Of(0x22292c, .98f), 9, Colour.Of(0x6a777b, .8f), 1, 14);
    public static readonly Surface Track = new(Colour.Of(0x303a3e), 99);
    public static readonly Surface Bar = new(Amber, 99);
    public static readonly Surface Shade = new(Colour.Of(0x06080a, .6f));

    public static Lettering Text(Colour? colour = null, bool bold = false) => new(TextSize, colour ?? Ink, bold);
    public static Lettering Small(Colour? colour = null) => new(SmallSize, colour ?? Quiet);
}
