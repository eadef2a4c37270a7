/*
 * Calculates with layout rectangles as unchanging values: moving, shrinking and intersecting
 * return new ones, and Right and Bottom follow from corner and size.
 */
namespace Pawstead.Engine;

/// <summary>A rectangle of the screen, in layout units from the upper left corner.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    /// <summary>
    /// Large but finite, so that Right comes to 1e6; from infinities it would be NaN.
    /// </summary>
    public static readonly Area Everywhere = new(-1e6f, -1e6f, 2e6f, 2e6f);

    public float Right => X + Width;
    public float Bottom => Y + Height;
    public Vector2 Corner => new(X, Y);
    public Vector2 Size => new(Width, Height);
    public Vector2 Centre => new(X + Width / 2, Y + Height / 2);

    public static Area Around(Vector2 centre, float width, float height) => new(centre.X - width / 2, centre.Y - height / 2, width, height);

    /// <summary>
    /// The right and lower edges are outside, so adjoining areas never both claim a point.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X < Right && point.Y < Bottom;

    public bool Holds(Area other) => other.X >= X && other.Y >= Y && other.Right <= Right && other.Bottom <= Bottom;

    /// <summary>
    /// Areas that only touch at an edge do not meet.
    /// </summary>
    public bool Meets(Area other) => X < other.Right && other.X < Right && Y < other.Bottom && other.Y < Bottom;

    public Area Moved(Vector2 by) => this with { X = X + by.X, Y = Y + by.Y };

    /// <summary>
    /// A width of 10 shrunk by 8 gives 0, not -6, yet X still moves by 8.
    /// </summary>
    public Area Shrunk(float across, float down) =>
        new(X + across, Y + down, MathF.Max(Width - 2 * across, 0), MathF.Max(Height - 2 * down, 0));

    /// <summary>What both have in common. Without a common part it has no size.</summary>
    public Area Within(Area other)
    {
        var (left, top) = (MathF.Max(X, other.X), MathF.Max(Y, other.Y));
        return new(left, top, MathF.Max(MathF.Min(Right, other.Right) - left, 0), MathF.Max(MathF.Min(Bottom, other.Bottom) - top, 0));
    }
}
