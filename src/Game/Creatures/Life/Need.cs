using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Water or food in a body: 100 is full, 0 is urgent.</summary>
public struct Need
{
    public const float Full = 100;

    public float Level;
    float perSecond;

    /// <summary>Some animals have no such need.</summary>
    public readonly bool Exists => perSecond > 0;
    public readonly bool Is_Urgent => Exists && Level <= 0;
    public readonly bool Is_Met => Level >= Full;

    public static Need Of((float Least, float Most) perSecond, Dice dice) =>
        new() { perSecond = dice.Real(perSecond.Least, perSecond.Most), Level = dice.Real(0, Full) };

    public void Grow(float dt) => Level = MathF.Max(0, Level - perSecond * dt);

    public void Take(float amount) => Level = MathF.Min(Full, Level + amount);
}
