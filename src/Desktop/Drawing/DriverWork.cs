using System.Runtime.InteropServices;
using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>
/// Without a graphics card the driver first records the whole picture on one core, and only then draws it on all of them. Told to begin
/// earlier, the others draw one part while it records the next.
/// </summary>
static unsafe class DriverWork
{
    const int NameOfRenderer = 0x1F01;

    static readonly delegate* unmanaged<void> begin = Find();

    /// <summary>What has been told so far is drawn from now on. Graphics cards do so by themselves.</summary>
    public static void Begin()
    {
        if (begin != null)
            begin();
    }

    static delegate* unmanaged<void> Find()
    {
        if (!NativeLibrary.TryLoad("raylib", typeof(Raylib).Assembly, null, out var library)
            || !NativeLibrary.TryGetExport(library, "glad_glGetString", out var name)
            || !NativeLibrary.TryGetExport(library, "glad_glFlush", out var flush))
            return null;
        var renderer = Marshal.PtrToStringUTF8((*(delegate* unmanaged<int, nint>*)name)(NameOfRenderer));
        return renderer?.Contains("llvmpipe", StringComparison.Ordinal) == true ? *(delegate* unmanaged<void>*)flush : null;
    }
}
