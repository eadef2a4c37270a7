using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Pawstead.Desktop;

/// <summary>
/// The window tells once for each picture which mouse buttons are down. A tap that begins and ends within a slow picture would be lost,
/// so a thread asks the screen much more often. Elsewhere than on X screens pictures are quick enough.
/// </summary>
sealed partial class ShortClicks : IDisposable
{
    const string X11 = "libX11.so.6";
    const int Pause = 4; // milliseconds

    // In the order of the engine: left, right, middle.
    static readonly uint[] masks = [1 << 8, 1 << 10, 1 << 9];

    readonly nint screen;
    readonly long[] pressed = new long[3], clicked = new long[3], heard = new long[3];
    readonly Thread thread;
    volatile bool ends;

    ShortClicks(nint screen)
    {
        this.screen = screen;
        thread = new(Look) { Name = "Short clicks", IsBackground = true };
        thread.Start();
    }

    public static ShortClicks? Watch() => OperatingSystem.IsLinux() && Open() is var screen and not 0 ? new(screen) : null;

    /// <summary>The button was clicked, and the window has not noticed.</summary>
    /// <param name="isHeard">The window tells something of this button itself.</param>
    public bool Missed(Engine.MouseButton button, bool isHeard)
    {
        if (isHeard)
            heard[(int)button] = Stopwatch.GetTimestamp();
        var click = Interlocked.Exchange(ref clicked[(int)button], 0);
        // The thread may see the end of a click later than the window, which then has told it already.
        return !isHeard && click > heard[(int)button];
    }

    public void Dispose()
    {
        ends = true;
        thread.Join();
        XCloseDisplay(screen);
    }

    void Look()
    {
        var root = XDefaultRootWindow(screen);
        for (; !ends; Thread.Sleep(Pause))
        {
            XQueryPointer(screen, root, out _, out _, out _, out _, out _, out _, out var down);
            for (var button = 0; button < masks.Length; button++)
                if ((down & masks[button]) == 0)
                {
                    if (pressed[button] != 0)
                        Interlocked.Exchange(ref clicked[button], pressed[button]);
                    pressed[button] = 0;
                }
                else if (pressed[button] == 0)
                    pressed[button] = Stopwatch.GetTimestamp();
        }
    }

    static nint Open()
    {
        try
        {
            return XOpenDisplay(null);
        }
        catch (DllNotFoundException)
        {
            return 0;
        }
    }

    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport(X11)]
    private static partial nint XDefaultRootWindow(nint screen);

    [LibraryImport(X11)]
    private static partial int XQueryPointer(nint screen, nint window, out nint root, out nint child, out int rootX, out int rootY,
        out int x, out int y, out uint buttons);

    [LibraryImport(X11)]
    private static partial int XCloseDisplay(nint screen);
}
