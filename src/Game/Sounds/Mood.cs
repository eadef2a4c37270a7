namespace Pawstead.Game;

public enum Lead { Flute, Strings, Bells }

/// <summary>What the music of a place is like. The tunes themselves are made by chance within it.</summary>
sealed record Mood
{
    /// <summary>Beats a minute.</summary>
    public required float Tempo { get; init; }

    /// <summary>The lowest note in Hertz, and the steps from it that belong to the scale, in half tones.</summary>
    public required float Ground { get; init; }
    public required int[] Scale { get; init; }

    /// <summary>The steps of the scale that a tune uses: those that go with every chord.</summary>
    public int[] Tune { get; init; } = [0, 1, 2, 4, 5];

    /// <summary>The chord of each bar, as a step of the scale: at home, and away from it.</summary>
    public required int[] Home { get; init; }
    public required int[] Away { get; init; }

    /// <summary>
    /// Phrases of four bars, each a letter. The same letter is the same tune, A over the chords at home and all others away from it.
    /// At a dash the lead is silent.
    /// </summary>
    public string Form { get; init; } = "AAB-CA";
    public Lead Lead { get; init; }

    // How much there is of each, from 0 to 1.
    public float Strings { get; init; } = .7f;
    public float Pad { get; init; } = .7f;
    public float Drum { get; init; }
    public float Bells { get; init; }

    public float Bar => 4 * 60 / Tempo;
    public float Length => Form.Length * 4 * Bar;
}

/// <summary>Half tones above the ground of a scale's seven steps.</summary>
static class Scales
{
    public static readonly int[] Major = [0, 2, 4, 5, 7, 9, 11], Dorian = [0, 2, 3, 5, 7, 9, 10], Phrygian = [0, 1, 3, 5, 7, 8, 10];
}
