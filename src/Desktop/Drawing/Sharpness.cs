namespace Pawstead.Desktop;

/// <summary>
/// How finely the world is drawn. On a machine that is too slow for it each side of its picture shrinks step by step, too little at a
/// time to be seen, and grows again when there is time. Screens and letters stay as they are.
/// </summary>
sealed class Sharpness
{
    const float Goal = 1 / 36f, Least = .5f, Step = 1 / 16f;

    float seconds = Goal, wanted = 1;

    /// <summary>Of each side of the picture.</summary>
    public float Share { get; private set; } = 1;

    /// <param name="last">Seconds from the last picture to this one.</param>
    public void Follow(float last)
    {
        // A single long wait, as for a new place, says little about the pictures.
        seconds += (MathF.Min(last, 2 * seconds) - seconds) * .1f;
        // Time goes with the points, and those with the square of a side.
        var fits = Math.Clamp(Share * MathF.Sqrt(Goal / seconds), Least, 1);
        wanted += Math.Clamp(fits - wanted, -.02f, .005f);
        if (MathF.Abs(wanted - Share) >= Step || wanted is Least or 1)
            Share = MathF.Round(wanted / Step) * Step;
    }
}
