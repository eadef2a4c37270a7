namespace Pawstead.Engine;

/// <summary>Turning and easing. Angles are degrees, a positive yaw turns right, a positive pitch looks down.</summary>
public static class Angles
{
    public const float Radians = MathF.PI / 180;

    public static Quaternion Turn(float yaw, float pitch = 0, float roll = 0) =>
        Quaternion.CreateFromYawPitchRoll(yaw * Radians, pitch * Radians, roll * Radians);

    /// <summary>The place that far out in that direction, on a map.</summary>
    public static Vector2 Out(float yaw, float distance)
    {
        var (sin, cos) = MathF.SinCos(yaw * Radians);
        return new Vector2(sin, cos) * distance;
    }

    public static float YawOf(Vector3 direction) => MathF.Atan2(direction.X, direction.Z) / Radians;

    /// <summary>Into -180 to 180.</summary>
    public static float Wrap(float angle) => angle - 360 * MathF.Floor((angle + 180) / 360);

    /// <summary>Between a and b, never beyond them.</summary>
    public static float Ease(float a, float b, float share) => a + (b - a) * Math.Clamp(share, 0, 1);
    public static Vector3 Ease(Vector3 a, Vector3 b, float share) => Vector3.Lerp(a, b, Math.Clamp(share, 0, 1));
    public static Quaternion Ease(Quaternion a, Quaternion b, float share) => Quaternion.Slerp(a, b, Math.Clamp(share, 0, 1));

    public static float EaseAngle(float a, float b, float share) => a + Wrap(b - a) * Math.Clamp(share, 0, 1);

    /// <summary>A share that begins and ends gently. Beyond 0 and 1 it stands still.</summary>
    public static float Soft(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - 2 * share);
    }

    public static float StepTowards(float value, float goal, float most) =>
        MathF.Abs(goal - value) <= most ? goal : value + MathF.CopySign(most, goal - value);

    /// <summary>Faces a direction. One without length keeps the old rotation.</summary>
    public static Quaternion Look(Vector3 direction, Quaternion old, Vector3 up)
    {
        if (direction.LengthSquared() < 1e-12f)
            return old;
        var forward = Vector3.Normalize(direction);
        var right = Vector3.Cross(up, forward);
        if (right.LengthSquared() < 1e-10f)
            right = Vector3.Cross(MathF.Abs(forward.Y) > .9f ? Vector3.UnitZ : Vector3.UnitY, forward);
        right = Vector3.Normalize(right);
        var above = Vector3.Cross(forward, right);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(new(
            right.X, right.Y, right.Z, 0, above.X, above.Y, above.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1)));
    }

    public static Quaternion Look(Vector3 direction, Quaternion old) => Look(direction, old, Vector3.UnitY);

    /// <summary>The shortest turn that brings one direction onto the other.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        from = Vector3.Normalize(from);
        to = Vector3.Normalize(to);
        var along = Vector3.Dot(from, to);
        if (along > -.9999f)
            return Quaternion.Normalize(new(Vector3.Cross(from, to), 1 + along));
        var side = Vector3.Cross(from, MathF.Abs(from.X) < .8f ? Vector3.UnitX : Vector3.UnitZ);
        return Quaternion.CreateFromAxisAngle(Vector3.Normalize(side), MathF.PI);
    }

    /// <summary>Turns one direction towards another by a share of the angle between them. The length eases too.</summary>
    public static Vector3 Slerp(Vector3 from, Vector3 to, float share)
    {
        var (a, b) = (from.Length(), to.Length());
        if (a < 1e-6f || b < 1e-6f)
            return Ease(from, to, share);
        var turn = Ease(Quaternion.Identity, FromTo(from, to), share);
        return Vector3.Transform(from / a, turn) * Ease(a, b, share);
    }
}
