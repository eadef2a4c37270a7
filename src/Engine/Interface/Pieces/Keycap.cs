namespace Pawstead.Engine;

/// <summary>Shows which key does the same as what it stands on.</summary>
public sealed class Keycap : Element
{
    const float LetterSize = 11, Tall = 17;

    static readonly Surface face = new(Colour.Of(0x14191c, .92f), 6) { Edge = Colour.Of(0x5a666a, .7f), EdgeWidth = 1 };

    Key key;

    public Key Key
    {
        get => key;
        set => (key, Name) = (value, World.Input.NameOf(value));
    }

    /// <summary>What stands on the cap, for several keys or for what is no key.</summary>
    public string Name { get; set; } = "";

    internal static void Paint(Overlay overlay, string name, Vector2 centre)
    {
        var area = Area.Around(centre, Wide(overlay.Typeface, name), Tall);
        overlay.Box(area, face);
        overlay.Text(name, area, new Lettering(LetterSize, Theme.Ink, Bold: true), Align.Centre);
    }

    protected override Vector2 Measure(float width) => new(Wide(World.Interface.Typeface, Name), Tall);
    protected override void Paint(Overlay overlay) => Paint(overlay, Name, Area.Centre);

    static float Wide(Typeface typeface, string name) => MathF.Max(typeface.Measure(name, LetterSize, true) + 10, 18);
}
