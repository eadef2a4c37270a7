namespace Pawstead.Desktop;

/// <summary>
/// How finely the world is drawn. On a machine that is too slow for it each side of its picture shrinks step by step, too little at a
/// time to be seen, and grows again when there is time. Screens and letters stay as they are.
/// </summary>
/// <remarks>
/// A display shows pictures only in its own beat, so the time from one to the next never tells how much of it was left. That takes a
/// trial: one step more, and a longer wait for the next trial when it fails. Else the beat would change all the time.
/// </remarks>
sealed class Sharpness
{
    const float Least = .5f, Step = 1 / 16f;

    /// <summary>Seconds from one picture to the next that nobody wants shorter.</summary>
    const float Smooth = 1 / 60f;

    /// <summary>Times the wanted beat.</summary>
    const float TooLong = 1.15f;

    // Seconds.
    const float BetweenSteps = .25f, Trial = 2, LongestWait = 60;

    float seconds = Smooth, sinceStep, wait = Trial;
    bool tries;

    /// <summary>Of each side of the picture.</summary>
    public float Share { get; private set; } = 1;

    /// <param name="last">Seconds from the last picture to this one.</param>
    /// <param name="beat">Seconds from one picture of the display to the next.</param>
    public void Follow(float last, float beat)
    {
        // A single long wait, as for a new place, says little about the pictures.
        seconds += (MathF.Min(last, 2 * seconds) - seconds) * .1f;
        sinceStep += last;
        if (tries && sinceStep > Trial)
            (tries, wait) = (false, Trial);
        if (seconds > MathF.Max(beat, Smooth) * TooLong)
        {
            if (sinceStep < BetweenSteps || Share <= Least)
                return;
            if (tries)
                wait = MathF.Min(wait * 2, LongestWait);
            (Share, sinceStep, tries) = (Share - Step, 0, false);
        }
        else if (Share < 1 && sinceStep > wait)
            (Share, sinceStep, tries) = (Share + Step, 0, true);
    }
}
