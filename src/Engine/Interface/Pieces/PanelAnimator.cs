namespace Pawstead.Engine;

/// <summary>
/// Lets a panel come and go. It stays away until a state is played that brings it in;
/// on its way out it no longer answers the pointer.
/// </summary>
public sealed class PanelAnimator : Component
{
    const float Seconds = .25f;

    long since;
    float from;

    /// <summary>The state played last, or an empty text.</summary>
    public string State { get; private set; } = "";

    public float Speed { get; set; } = 1;

    public bool IsOpen => State is "Panel In" or "Modal Window In" or "Standart";

    /// <summary>From 0, away, to 1, in its place.</summary>
    internal float Shown
    {
        get
        {
            var way = (World.Ticks - since) * World.StepSeconds * Speed / Seconds;
            return Math.Clamp(IsOpen ? from + way : from - way, 0, 1);
        }
    }

    public void Play(string state)
    {
        if (state is not ("Panel In" or "Panel Out" or "Modal Window In" or "Modal Window Out" or "Standart" or "Standart Fade-out"))
            throw new ArgumentException($"No panel has a state \"{state}\".");
        (from, since, State) = (Shown, World.Ticks, state);
    }

    /// <summary>Panels slide in from their side of the screen, windows rise a little, tooltips only fade.</summary>
    internal Vector2 Shift(Vector2 side)
    {
        var away = (1 - Shown) * (1 - Shown);
        if (State is "Panel In" or "Panel Out")
            return (side == new Vector2(.5f) ? new(.4f, 0) : 2 * side - Vector2.One) * 60 * away;
        return State is "Modal Window In" or "Modal Window Out" ? new(0, 24 * away) : Vector2.Zero;
    }
}
