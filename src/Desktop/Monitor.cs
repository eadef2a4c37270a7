using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>The monitor that the window is on. A player may draw the window onto another one, or change its settings.</summary>
/// <param name="limits">Else as many pictures are drawn as the machine can.</param>
sealed class Monitor(bool limits)
{
    const float BetweenLooks = 1; // seconds

    /// <summary>Of each side, for a window that nobody has sized yet.</summary>
    const float MostOfMonitor = .9f;

    float sinceLook = BetweenLooks;

    /// <summary>Seconds from one of its pictures to the next.</summary>
    public float Beat { get; private set; }

    /// <summary>On dense displays a window of so many points would be as small as a letter.</summary>
    public static void FitWindow((int Width, int Height) usual)
    {
        // There a point of the window is several of the display by itself.
        if (OperatingSystem.IsMacOS())
            return;
        var monitor = Raylib.GetCurrentMonitor();
        var all = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var most = MostOfMonitor * MathF.Min(all.X / usual.Width, all.Y / usual.Height);
        var density = MathF.Min(Raylib.GetWindowScaleDPI().Y, most);
        if (density <= 1)
            return;
        var (width, height) = ((int)(usual.Width * density), (int)(usual.Height * density));
        var corner = Raylib.GetMonitorPosition(monitor) + (all - new Vector2(width, height)) / 2;
        Raylib.SetWindowSize(width, height);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }

    /// <param name="passed">Seconds since the last picture.</param>
    /// <param name="enough">As many pictures a second as the game wants at most.</param>
    public void Follow(float passed, int? enough)
    {
        sinceLook += passed;
        if (sinceLook < BetweenLooks)
            return;
        sinceLook = 0;
        var rate = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());
        if (rate <= 0)
            rate = 60; // virtual ones know none
        var most = Math.Min(rate + 1, enough ?? int.MaxValue);
        Beat = 1f / Math.Min(rate, most);
        // The display itself sets the beat, and this limit only helps where it does not. It stays above, for 143.98 a second are told as
        // 143.
        Raylib.SetTargetFPS(limits ? most : 0);
    }
}
