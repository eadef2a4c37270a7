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

    // Megabytes and a second of work: longer ones stay only while they are heard, or while there is room.
    const float Long = 10;

    readonly WeakReference<Task<short[]>?> last = new(null);
    Task<short[]>? kept;

    public string Name => name;
    public float Length => length;

    /// <summary>Asking for it starts the work.</summary>
    public Task<short[]> Made
    {
        get
        {
            var made = kept;
            if (made != null || last.TryGetTarget(out made))
                return made;
            made = Task.Run(make);
            last.SetTarget(made);
            kept = length < Long ? made : null;
            return made;
        }
    }

    public override string ToString() => name;
}
