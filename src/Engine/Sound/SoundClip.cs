namespace Pawstead.Engine;

/// <summary>
/// A sound of the game, mono. Name and length are known at once; the samples are made on a worker when somebody first wants to hear them,
/// so that a game without ears spends nothing on them.
/// </summary>
/// <param name="length">Seconds.</param>
public sealed class SoundClip(string name, float length, Func<short[]> make)
{
    /// <summary>Samples a second.</summary>
    public const int Rate = 44100;

    readonly Lazy<Task<short[]>> making = new(() => Task.Run(make));

    public string Name => name;
    public float Length => length;

    /// <summary>Asking for it starts the work.</summary>
    public Task<short[]> Made => making.Value;

    /// <summary>None until they are made.</summary>
    public short[]? Samples => Made.IsCompletedSuccessfully ? Made.Result : null;

    public override string ToString() => name;
}
