namespace Pawstead.Game;

public enum Bearing { Ahead, Behind, Around }

/// <summary>What an animal's horns, hooves or teeth do at the moment of the impact, to everyone they reach.</summary>
/// <param name="Push">Where it pushes, as the animal sees it: z ahead, x to its right, y up.</param>
public readonly record struct Blow(Bearing Where, float Force, Vector3 Push)
{
    /// <summary>Metres from the middle of the animal. Without it, the reach of the species.</summary>
    public float? Reach { get; init; }

    /// <summary>Whoever it hits is also so near to this point, such as a foot.</summary>
    public (Vector3 Point, float Distance)? Beside { get; init; }

    /// <summary>Times the angle of the species.</summary>
    public float Aim { get; init; } = 1;

    /// <summary>Times the damage of the species.</summary>
    public float Harm { get; init; } = 1;

    /// <summary>It throws over whomever it hits.</summary>
    public bool Fells { get; init; }

    /// <summary>Times the force that its victim just stands: how far he flies.</summary>
    public float Throws { get; init; }

    /// <summary>It hits him and nobody else.</summary>
    public Animal_Data? Only { get; init; }

    /// <summary>It hits the nearest one and nobody else.</summary>
    public bool Only_First { get; init; }

    /// <summary>It passes over those who lie and cannot get out of its way.</summary>
    public bool Spares_Fallen { get; init; }

    /// <summary>It is for those who lie, too. Without it, fallen players may rise.</summary>
    public bool Takes_Fallen { get; init; }

    /// <summary>It hits those who hang on the animal too.</summary>
    public bool Riders { get; init; }

    /// <summary>It leaves blood on the ground, however little it hurts.</summary>
    public bool Bleeds { get; init; }
}
