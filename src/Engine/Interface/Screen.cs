namespace Pawstead.Engine;

/// <summary>
/// The player's screen in layout units: at least 1280 wide and 720 high, one of the two exactly, scaled to the window.
/// </summary>
public sealed class Screen
{
    public const float LeastWidth = 1280, LeastHeight = 720;

    public float Width { get; private set; } = LeastWidth;
    public float Height { get; private set; } = LeastHeight;

    /// <summary>Points of the window for one unit.</summary>
    public float Scale { get; private set; } = 1;

    public Area Area => new(0, 0, Width, Height);

    /// <summary>Takes the window's size in points.</summary>
    public void Resize(float width, float height)
    {
        Scale = MathF.Max(MathF.Min(width / LeastWidth, height / LeastHeight), .01f);
        (Width, Height) = (width / Scale, height / Scale);
    }
}

public sealed partial class World
{
    public Screen Screen { get; } = new();
}

public sealed partial class Camera
{
    /// <summary>Where a point of the world shows in the picture that is being drawn, in layout units. None behind the camera.</summary>
    public Vector2? ToScreen(Vector3 point)
    {
        var view = ToView(point, PositionAt(World.Blend), RotationAt(World.Blend));
        return view.Z > 0 ? new(view.X * World.Screen.Width, (1 - view.Y) * World.Screen.Height) : null;
    }

    /// <summary>The way from the eye to what shows at that place of the screen.</summary>
    public Vector3 Towards(Vector2 place)
    {
        var tall = MathF.Tan(FieldOfView * Angles.Radians / 2);
        var (aside, up) = (2 * place.X / World.Screen.Width - 1, 1 - 2 * place.Y / World.Screen.Height);
        return Vector3.Normalize(Vector3.Transform(new(aside * tall * Picture.X / Picture.Y, up * tall, 1), Object.Rotation));
    }
}
