namespace Pawstead.Engine;

/// <summary>The face of a panel or control: two colours from top to bottom, an edge, round corners and a soft shadow.</summary>
public readonly record struct Surface(
    Colour Top, Colour Bottom, float Radius = 0, Colour Edge = default, float EdgeWidth = 0, float Shadow = 0)
{
    public Surface(Colour colour, float radius = 0) : this(colour, colour, radius) { }

    public Surface Towards(Colour other, float share) =>
        this with { Top = Top.Towards(other, share), Bottom = Bottom.Towards(other, share) };
}

/// <param name="Shaded">A soft rim, dark or light as the letters need it, right over the world.</param>
public readonly record struct Lettering(float Size, Colour Colour, bool Bold = false, bool Shaded = false);

/// <summary>Where something stands between two sides.</summary>
public enum Align
{
    Left,
    Centre,
    Right,
}

/// <summary>
/// Draws over the finished picture, in layout units from the upper left corner. Turns are degrees to the right,
/// about the middle of the drawn thing or another point.
/// </summary>
public abstract class Overlay(Typeface typeface)
{
    public Typeface Typeface => typeface;

    /// <summary>Multiplies everything drawn from now on.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Nothing shows outside.</summary>
    public Area Clip { get; set; } = Area.Everywhere;

    internal Vector2? FreeClick { get; set; }

    public abstract void Box(Area area, in Surface surface);

    /// <summary>A part of a ring, from the top to the right.</summary>
    public abstract void Ring(Vector2 centre, float radius, float width, float share, Colour colour);

    public abstract void Icon(Icon icon, Area area, Colour colour, float turn = 0, Vector2? about = null);
    public abstract void Picture(Picture picture, Area area, Colour? tint = null, float turn = 0, Vector2? about = null, float radius = 0);

    /// <summary>One line whose upper left corner is given.</summary>
    public abstract void Text(ReadOnlySpan<char> text, Vector2 at, in Lettering lettering);

    public void Text(ReadOnlySpan<char> text, Vector2 at, in Lettering lettering, Align align)
    {
        if (align != Align.Left)
            at.X -= typeface.Measure(text, lettering.Size, lettering.Bold) * (int)align / 2;
        Text(text, at, lettering);
    }

    /// <summary>A line in the middle of an area's height, beginning, ending or centred between its sides.</summary>
    public void Text(ReadOnlySpan<char> text, Area area, in Lettering lettering, Align align = Align.Left) =>
        Text(text, new Vector2(area.X + area.Width * (int)align / 2, area.Centre.Y - lettering.Size * Typeface.Line / 2), lettering, align);

    /// <summary>Writes as much as fits, with dots for the rest. False when something was left out.</summary>
    public bool ShortText(ReadOnlySpan<char> text, Vector2 at, in Lettering lettering, float right)
    {
        var room = right - at.X;
        if (typeface.Measure(text, lettering.Size, lettering.Bold) <= room)
        {
            Text(text, at, lettering);
            return true;
        }
        room -= typeface.Measure("...", lettering.Size, lettering.Bold);
        var length = 0;
        for (var width = 0f; length < text.Length; length++)
        {
            width += typeface.Advance(text[length], lettering.Bold) * lettering.Size;
            if (width > room)
                break;
        }
        Text(text[..length], at, lettering);
        at.X += typeface.Measure(text[..length], lettering.Size, lettering.Bold);
        Text("...", at, lettering);
        return false;
    }

    /// <summary>Draws a picture and tells whether it was clicked since the last time.</summary>
    public bool Button(Picture picture, Area area)
    {
        Picture(picture, area);
        return FreeClick is { } at && area.Contains(at);
    }
}
