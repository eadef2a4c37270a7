/*
 * Turns the drawing calls into marks and keeps them in the order of drawing. The overrides only
 * work out the name, area, colour and turn of a mark; Add then applies the clip and the alpha that
 * hold at that moment. Find searches what was kept.
 */
namespace Pawstead.Engine;

/// <summary>Notes what would be drawn, so that name plates and screens can be looked at without a window.</summary>
public sealed class RecordingOverlay() : Overlay(new PlainTypeface())
{
    /// <param name="What">The text, or the name of the icon or shape.</param>
    public readonly record struct Mark(string What, Area Area, Colour Colour, float Turn = 0);

    public List<Mark> Marks { get; } = [];

    public Mark? Find(string what)
    {
        // Goes from the oldest mark on, so of two equal texts the one drawn first is found.
        foreach (var mark in Marks)
            if (mark.What == what)
                return mark;
        return null;
    }

    public override void Box(Area area, in Surface surface) => Add(new("Box", area, surface.Top));

    /// <summary>
    /// The share is kept as degrees in Turn: .25 becomes 90. The width is not noted.
    /// </summary>
    public override void Ring(Vector2 centre, float radius, float width, float share, Colour colour) =>
        Add(new("Ring", Area.Around(centre, radius * 2, radius * 2), colour, share * 360));

    public override void Icon(Icon icon, Area area, Colour colour, float turn = 0, Vector2? about = null) =>
        Add(new(icon.ToString(), area, colour, turn));

    public override void Picture(
        Picture picture, Area area, Colour? tint = null, float turn = 0, Vector2? about = null, float radius = 0) =>
        Add(new("Picture", area, tint ?? Colour.White, turn));

    public override void Text(ReadOnlySpan<char> text, Vector2 at, in Lettering lettering)
    {
        var width = Typeface.Measure(text, lettering.Size, lettering.Bold);
        if (text.Length > 0)
            Add(new(text.ToString(), new(at.X, at.Y, width, lettering.Size * Typeface.Line), lettering.Colour));
    }

    void Add(Mark mark)
    {
        // What lies wholly outside the clip leaves no mark, while something faded to nothing still
        // leaves one.
        if (mark.Area.Meets(Clip))
            Marks.Add(mark with { Colour = mark.Colour.Faded(Alpha) });
    }
}
