namespace Pawstead.Engine;

/// <summary>
/// A beat for work that needs no tick accuracy. Each one begins at its own moment, so that not all fall on the same tick.
/// </summary>
public struct Every(float seconds)
{
    float left = -1;

    public bool Due(float dt)
    {
        if (left < 0)
            left = seconds * World.NextOffset();
        left -= dt;
        if (left > 0)
            return false;
        left = MathF.Max(left + seconds, 0);
        return true;
    }
}
