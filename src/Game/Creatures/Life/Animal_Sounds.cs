using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The voice and the steps of a kind of animal.</summary>
public sealed record Animal_Sounds
{
    public static readonly Animal_Sounds None = new();

    /// <summary>When it dies, and when it is eaten.</summary>
    public SoundClip? Squeak { get; init; }
    public SoundClip[] Attack { get; init; } = [];
    public SoundClip? Idle { get; init; }
    public float Idle_Volume { get; init; } = 1;
    public SoundClip? Roar { get; init; }
    public SoundClip? Breath { get; init; }
    public SoundClip[] Step { get; init; } = [];

    /// <summary>When it comes down with all its weight.</summary>
    public SoundClip? Thud { get; init; }
}
