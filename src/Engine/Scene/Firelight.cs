namespace Pawstead.Engine;

/// <summary>The light that a fire throws on whatever is near. The eight nearest to the eye show it.</summary>
public sealed class Firelight : Component
{
    /// <summary>An amount of light, which may exceed 1.</summary>
    public Vector3 Colour { get; set; } = new(2.6f, 1.05f, .32f);

    /// <summary>Metres until nothing is left of it.</summary>
    public float Reach { get; set; } = 9;

    /// <summary>Radius of the soft glow that the eye sees around it.</summary>
    public float Halo { get; set; }

    /// <summary>What is left of light and glow when it flares up or dies down.</summary>
    public float Strength { get; set; } = 1;

    /// <summary>It is never quite still.</summary>
    public Vector3 ColourAt(float time) => Colour * Strength * (1 + .08f * MathF.Sin(time * 9) + .06f * MathF.Sin(time * 23));
}
