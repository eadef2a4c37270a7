namespace Pawstead.Engine;

/// <summary>Wings beat the air down: whatever grows below bends away from there.</summary>
public sealed class Gust : Component
{
    /// <summary>Metres to each side.</summary>
    public float Reach { get; set; } = 14;

    /// <summary>1 presses grass flat.</summary>
    public float Strength { get; set; }
}
