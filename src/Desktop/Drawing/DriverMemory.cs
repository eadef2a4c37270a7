using System.Runtime.InteropServices;

namespace Pawstead.Desktop;

/// <summary>
/// A graphics driver that draws on the processor takes some memory for each copy of a mesh and gives it back at once. The C library
/// hands pieces of that size to the system and fetches them anew each time, which costs more than the drawing itself.
/// </summary>
static partial class DriverMemory
{
    const int TrimThreshold = -1, MapThreshold = -3;

    /// <summary>The program keeps for the next picture what the last one needed.</summary>
    public static void Keep()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            // The second is as high as the library allows.
            SetOption(TrimThreshold, 256 << 20);
            SetOption(MapThreshold, 32 << 20);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, with habits of its own.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
