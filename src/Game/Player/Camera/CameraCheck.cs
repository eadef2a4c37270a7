using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Leaves the one of the two follow cameras that suits the machine: this one has mouse and keys.</summary>
public sealed class CameraCheck : Component
{
    protected override void Wake() => Get<TouchOrbitCamera>()?.Enabled = false;
}
