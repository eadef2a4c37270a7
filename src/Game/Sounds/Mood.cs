namespace Pawstead.Game;

public enum Lead { Flute, Strings, Bells }

/// <summary>Who plays the songs of a place, and how.</summary>
sealed record Mood
{
    /// <summary>Quarters a minute.</summary>
    public required float Tempo { get; init; }

    /// <summary>The lowest note in Hertz, and the steps from it that belong to the scale, in half tones.</summary>
    public required float Ground { get; init; }
    public required int[] Scale { get; init; }

    /// <summary>Who sings, and who takes over when a tune comes again.</summary>
    public Lead Lead { get; init; }
    public Lead Second { get; init; } = Lead.Strings;

    // How much there is of each, from 0 to 1.
    public float Strings { get; init; } = .7f;
    public float Pad { get; init; } = .7f;
    public float Drum { get; init; }
    public float Bells { get; init; }

    public float Eighth => 30 / Tempo;
}

/// <summary>Half tones above the ground of a scale's seven steps.</summary>
static class Scales
{
    public static readonly int[] Major = [0, 2, 4, 5, 7, 9, 11], Dorian = [0, 2, 3, 5, 7, 9, 10], Phrygian = [0, 1, 3, 5, 7, 8, 10];
}
