namespace Pawstead.Engine;

/// <summary>A kind of plant or rock: its shapes, where it likes to stand, and what of it is in the way.</summary>
public sealed record Plant(params PlantShape[] Shapes)
{
    /// <summary>Metres around its middle where no other of its size stands. 0 for what grows between the others.</summary>
    public float Room { get; init; }
    public float Smallest { get; init; } = .8f;
    public float Largest { get; init; } = 1.25f;

    /// <summary>Degrees. It finds no hold on steeper ground.</summary>
    public float Steepest { get; init; } = 33;

    /// <summary>Metres from the waterline, negative in the water.</summary>
    public float NearestToWater { get; init; } = 1.5f;
    public float FarthestFromWater { get; init; } = float.MaxValue;

    /// <summary>Metres from the edge of a path.</summary>
    public float NearestToPath { get; init; } = 1;

    /// <summary>How much the colours differ from one to the next.</summary>
    public float Variety { get; init; } = .06f;

    public PlantColour Colour { get; init; }

    /// <summary>It lies along the slope.</summary>
    public bool Lies { get; init; }

    /// <summary>It lies on the water, not on its bed.</summary>
    public bool Floats { get; init; }

    public PlantSolid? Solid { get; init; }
}

public enum PlantColour
{
    Own,
    /// <summary>That of the ground below it. The mesh holds only light and shade.</summary>
    Ground,
    /// <summary>That of the land's rock. The mesh holds only light and shade.</summary>
    Rock,
}

/// <summary>What of a plant or rock is in the way, at scale 1.</summary>
/// <param name="Height">How high it stands above the ground. For what lies, its length.</param>
public readonly record struct PlantSolid(ObstacleShape Shape, float Radius, float Height);
