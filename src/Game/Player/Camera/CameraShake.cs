using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Shakes the main camera, after the follow camera has placed it.</summary>
public sealed class _CameraShake : Component
{
    Vector3 shakeAmount, rotationAmount;
    float swings, speed, decay, way;

    /// <param name="numberOfShakes">Swings to and fro.</param>
    /// <param name="rotationAmount">Degrees about the three axes.</param>
    /// <param name="distance">Metres for an amount of 1.</param>
    /// <param name="decay">With one half, each swing is half as strong as the last; 0 keeps its strength, and 2 soon ends it.</param>
    public void Shake(int numberOfShakes, Vector3 shakeAmount, Vector3 rotationAmount, float distance, float speed, float decay)
    {
        (this.shakeAmount, this.rotationAmount, swings) = (shakeAmount * distance, rotationAmount, numberOfShakes);
        (this.speed, this.decay, way) = (speed / MathF.Tau, decay, 0);
    }

    protected override void LateStep(float dt)
    {
        if (way >= swings)
            return;
        way += speed * dt;
        var strength = MathF.Sin(way * MathF.Tau) * float.Exp2(-2 * decay * way);
        Object.Position += Vector3.Transform(shakeAmount * strength, Object.Rotation);
        var turn = rotationAmount * strength;
        Object.Rotation *= Angles.Turn(turn.Y, turn.X, turn.Z);
    }
}

/// <summary>Something so heavy that the camera shakes when it appears.</summary>
public sealed class Start_CameraShake : Component
{
    public int numberOfShakes = 1;
    public Vector3 shakeAmount = Vector3.One, rotationAmount = new(2, .5f, .5f);
    public float distance = .02f, speed = 50;

    protected override void Begin() =>
        World.Camera?.Get<_CameraShake>()?.Shake(numberOfShakes, shakeAmount, rotationAmount, distance, speed, decay: .5f);
}
