namespace Pawstead.Engine;

/// <summary>Colours the ground itself, with whatever grows there, and water: danger, soot, ice, blood.</summary>
public sealed class Mark : Component
{
    /// <summary>A <see cref="Reach"/> that is no more than a hand.</summary>
    public const float Foot = .12f;

    /// <summary>An amount of light where it glows, else the colour of the stain.</summary>
    public Vector3 Colour { get; set; }
    public float Radius { get; set; } = 1;

    /// <summary>Half the angle of a wedge that opens ahead, in degrees. 180 is a disc.</summary>
    public float Opening { get; set; } = 180;

    /// <summary>How strongly the glowing edge shows, which says: it hurts in here.</summary>
    public float Edge { get; set; }

    /// <summary>How far it has filled from its middle.</summary>
    public float Fill { get; set; }

    /// <summary>How thickly the ground is stained, facet by facet.</summary>
    public float Stain { get; set; }

    /// <summary>So high it stains plants: soot and ice cover them, blood wets their feet.</summary>
    public float Reach { get; set; } = 100;

    /// <summary>How much of the stain glows. It is soot then, whatever the colour.</summary>
    public float Embers { get; set; }
}
