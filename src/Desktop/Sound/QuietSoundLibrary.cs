using System.Runtime.InteropServices;
using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>
/// While this stands, nobody tells the player's terminal about each sound device that was tried and is not there.
/// On Linux the system's own sound library does so in a dozen lines.
/// </summary>
sealed unsafe class QuietSoundLibrary : IDisposable
{
    const string Library = "libasound.so.2";

    readonly bool isThere;

    public QuietSoundLibrary()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        isThere = OperatingSystem.IsLinux() && NativeLibrary.TryLoad(Library, out _);
        if (isThere)
            SetErrorHandler(&Ignore);
    }

    public void Dispose()
    {
        if (isThere)
            SetErrorHandler(null);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
    }

    [DllImport(Library, EntryPoint = "snd_lib_error_set_handler")]
    static extern int SetErrorHandler(delegate* unmanaged[Cdecl]<void*, int, void*, int, void*, void> handler);

    // The library hands over more, which stays unread.
    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    static void Ignore(void* file, int line, void* function, int fault, void* format) { }
}
