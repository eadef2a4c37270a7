using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>An area on the world map: a disc with its sign, and its name below.</summary>
sealed class Map_Pin : Element
{
    const float Resting = 30, Lively = 38, NameSize = 13;

    static readonly Surface
        disc = new(Colour.Of(0x1b2124, .94f), Colour.Of(0x13181a, .96f), 99, Colour.White.Faded(.42f), 1.5f, 9),
        plate = new(Colour.Of(0x101417, .72f), 9),
        own = Theme.MainButton with { Radius = 99, Edge = Colour.White, EdgeWidth = 1.5f };

    public Icon Sign { get; set; }
    public string Name { get; set; } = "";

    /// <summary>The player is there now.</summary>
    public bool Is_Here { get; set; }

    /// <summary>One cannot go there now, or not straight.</summary>
    public bool Is_Closed { get; set; }

    /// <summary>The map tells about it.</summary>
    public bool Is_Chosen { get; set; }

    protected override bool IsSolid => true;
    protected override (float Radius, float Off) FocusEdge => (99, 3);

    protected override void Paint(Overlay overlay)
    {
        var size = Is_Here || Is_Chosen ? Lively : Resting;
        var area = Area.Around(Area.Centre, size, size);
        overlay.Box(area, (Is_Here ? own : disc) with { EdgeWidth = Is_Chosen ? 2.5f : 1.5f, Edge = Is_Chosen ? Colour.White : disc.Edge });
        overlay.Icon(Sign, area.Shrunk(size * .2f, size * .2f), Is_Here ? Theme.OnAmber : Is_Closed ? Theme.Faint : Theme.Ink);
        if (Is_Closed)
        {
            var corner = new Vector2(area.Right - 2, area.Y + 3);
            overlay.Box(Area.Around(corner, 18, 18), plate);
            overlay.Icon(Icon.Lock, Area.Around(corner, 12, 12), Theme.Ink);
        }
        // What is chosen has its name on the card beside it.
        if (Is_Chosen)
            return;
        // Snow, sand and woods: nothing but a plate of its own can be read on all of them.
        var lettering = new Lettering(NameSize, Is_Here ? Colour.Of(0xffd38a) : Colour.White, Bold: true);
        var name = Area.Around(new(Area.Centre.X, area.Bottom + 11), overlay.Typeface.Measure(Name, NameSize, true) + 12, 18);
        overlay.Box(name, plate);
        overlay.Text(Name, name, lettering, Align.Centre);
    }
}
