using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Fits a camera for flat pictures, on this object or below it, to the player's screen. A point of a 480 by 320 picture is one unit.
/// </summary>
public sealed class UI_Camera_Resolution : Component
{
    protected override void Begin()
    {
        if (Object.FindBelow<Camera>() is { } camera)
            camera.OrthographicSize = MathF.Max(480 / camera.Picture.X, 320 / camera.Picture.Y);
    }
}
