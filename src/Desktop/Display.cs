using SDL;
using static SDL.SDL3;

namespace Pawstead.Desktop;

/// <summary>The machine's ability to show a window.</summary>
static unsafe class Display
{
    /// <summary>What is printed on the letter keys of this machine, once it was asked for its fault.</summary>
    public static Dictionary<Key, string> Letters { get; } = [];

    /// <summary>
    /// What keeps the window from opening, in a sentence for the player. The window's own library ends the process
    /// in that case, so this asks another one first.
    /// </summary>
    public static string? Fault()
    {
        if (OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            return "There is no display to open a window on. \"./play --virtual\" plays on a virtual one.";
        try
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
            var window = SDL_CreateWindow("", 16, 16, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
            var context = window == null ? null : SDL_GL_CreateContext(window);
            if (context == null)
                return $"The graphics driver cannot draw with OpenGL 3.3: {SDL_GetError()}.";
            SDL_GL_DestroyContext(context);
            SDL_DestroyWindow(window);
            ReadLetters();
            return null;
        }
        finally
        {
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        }
    }

    static void ReadLetters()
    {
        for (var key = Key.A; key <= Key.Z; key++)
        {
            var place = SDL_Scancode.SDL_SCANCODE_A + (key - Key.A);
            if (SDL_GetKeyName(SDL_GetKeyFromScancode(place, SDL_Keymod.SDL_KMOD_NONE, true)) is { Length: > 0 } letter)
                Letters[key] = letter;
        }
    }
}
