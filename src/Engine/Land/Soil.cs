namespace Pawstead.Engine;

/// <summary>What one treads on.</summary>
public enum Soil
{
    Grass,
    Snow,
    Sand,
    Rock,
    Ice,
}

public sealed partial class Land
{
    /// <summary>What whirls up where something heavy comes down.</summary>
    public Vector3 Dust { get; init; } = new(.8f, .66f, .44f);

    /// <summary>What covers the country where nothing else does.</summary>
    public Soil Soil { get; init; }

    /// <summary>From steeper slopes the soil is gone. Degrees.</summary>
    public float RockFrom { get; init; } = 34;

    public Soil SoilAt(Vector3 place)
    {
        var (x, z) = (place.X, place.Z);
        if (Ice != null && !float.IsNaN(Ice.Height(x, z)))
            return Soil.Ice;
        if (Ground.Normal(x, z).Y < MathF.Cos(RockFrom * Angles.Radians))
            return Soil.Rock;
        // The surface of the water goes on a little below the shores, and there the grass ends.
        return Soil == Soil.Grass && Water != null && !float.IsNaN(Water.Height(x, z)) ? Soil.Sand : Soil;
    }
}
