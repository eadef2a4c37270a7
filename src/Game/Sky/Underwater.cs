using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Lets the world look blue and wavering while the eye is in water.</summary>
public sealed class Underwater : Component
{
    const float Margin = .3f;

    protected override void LateStep(float dt)
    {
        if (World.Camera is not { } camera)
            return;
        var at = camera.Object.Position;
        // The water at that very place: elsewhere in the country it lies higher or lower.
        camera.IsUnderwater = World.Land.WaterDepth(at.X, at.Z) > 0 && World.Land.OnSurface(at).Y >= at.Y - Margin;
    }
}
