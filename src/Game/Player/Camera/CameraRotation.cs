using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Turns the main camera around the thing that a menu shows. The camera hangs on this object.</summary>
public sealed class CameraRotation : Component
{
    const float Nearest = -2.5f, Farthest = -8.5f;

    /// <summary>Metres for a notch of the wheel.</summary>
    public float cameraZoon = 1;

    /// <summary>Degrees for a layout unit of dragging.</summary>
    public float speed = .25f;
    public bool zoom = true;

    Vector2 v3;
    Vector3 p3 = new(0, 0, -6);

    protected override void Begin() => v3.Y = Object.Yaw;

    protected override void LateStep(float dt)
    {
        var input = World.Input;
        if (input.Held(MouseButton.Right) || input.Held(MouseButton.Middle))
            v3 += new Vector2(input.Movement.Y, input.Movement.X) * speed;
        Object.LocalRotation = Angles.Turn(v3.Y, v3.X);
        if (!zoom || World.Camera is not { } camera)
            return;
        p3.Z = Math.Clamp(p3.Z + input.Wheel * cameraZoon, Farthest, Nearest);
        camera.Object.LocalPosition = p3;
    }
}
