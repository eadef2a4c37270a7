namespace Pawstead.Engine;

/// <summary>
/// Whoever is caught, as between a cliff and the rock behind which he has fallen, and has pushed in vain in all directions, comes back to
/// where he has walked before.
/// </summary>
public sealed partial class CharacterMover
{
    const float Narrow = 2; // metres that lead nowhere, for one of usual size
    const float Struggle = 3; // seconds
    const int AllDirections = 0b1111;

    // Where he was after the last way that has led somewhere, and before it.
    Vector3? reached, left;

    // Those quarters of the horizon in which his last step since then was in vain.
    int closed;
    float struggled;

    Vector3 Release(Vector3 start, Vector3 at, Vector3 wish)
    {
        if (Grounded && (reached is not { } last || Vector3.Distance(at, last) > Narrow * Object.Scale))
            (left, reached, closed, struggled) = (reached, at, 0, 0);
        if (wish == default)
            return at;
        var direction = 1 << ((int)MathF.Round(Angles.YawOf(wish) / 90) & 3);
        if (Vector3.Dot(at - start, wish) > .2f * wish.LengthSquared())
        {
            closed &= ~direction;
            return at;
        }
        closed |= direction;
        struggled += World.StepSeconds;
        if (closed != AllDirections || struggled < Struggle || left is not { } free || IsAmongCreatures(at))
            return at;
        (reached, closed, struggled) = (free, 0, 0);
        return free;
    }

    /// <summary>They will go by themselves.</summary>
    bool IsAmongCreatures(Vector3 feet)
    {
        var reach = new Vector3(2 * Thickness, Height * Object.Scale, 2 * Thickness);
        return World.Physics.FindObstacles(Object, Middle(feet) - reach, Middle(feet) + reach, creatures).Count > 0;
    }
}
