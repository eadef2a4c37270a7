using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Begins to turn after a while, and goes on at an even pace.</summary>
public sealed class RotateObject : Component
{
    /// <summary>Degrees a tick about its own axes, in the end and by now.</summary>
    public Vector3 RotateOffset, RotateMulti;

    /// <summary>Seconds until it begins.</summary>
    public float m_delay;

    float m_Time;

    protected override void Wake() => m_Time = World.Time;

    protected override void Step(float dt)
    {
        if (World.Time - m_Time < m_delay)
            return;
        RotateMulti = Angles.Ease(RotateMulti, RotateOffset, dt);
        var turn = RotateMulti * Angles.Radians;
        Object.Rotation *= Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
    }
}

/// <summary>Tumbles about an axis that chance has chosen.</summary>
#pragma warning disable CS8981 // scenes know it by this name
public sealed class randomrotation : Component
#pragma warning restore CS8981
{
    Vector3 rotationAxis;
    float speed; // radians a second

    protected override void Begin()
    {
        var dice = World.Random;
        speed = dice.Real(1, 3);
        rotationAxis = Vector3.Transform(
            Vector3.UnitY, Quaternion.CreateFromYawPitchRoll(dice.Real(0, MathF.Tau), dice.Real(0, MathF.PI), 0));
    }

    protected override void Step(float dt) => Object.Rotation = Quaternion.CreateFromAxisAngle(rotationAxis, speed * dt) * Object.Rotation;
}
