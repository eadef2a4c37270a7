using System.Diagnostics;

namespace Pawstead.Desktop;

/// <summary>Lets the world live at its own pace without a window, until the program is told to end.</summary>
static class Headless
{
    public static void Run(World world)
    {
        var start = Stopwatch.GetTimestamp();
        for (var ticks = 0L; !world.Application.IsQuitting; ticks++)
        {
            world.Tick();
            var early = TimeSpan.FromSeconds(ticks * World.StepSeconds) - Stopwatch.GetElapsedTime(start);
            if (early > TimeSpan.Zero)
                Thread.Sleep(early);
        }
    }
}
