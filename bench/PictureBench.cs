using System.Diagnostics;
using Pawstead.Game;

namespace Pawstead.Bench;

/// <summary>
/// How many pictures a second the real program draws on four cores without a graphics card, on a virtual screen. Build all first.
/// </summary>
static class PictureBench
{
    const int Pictures = 300;

    public static async Task Run()
    {
        var program = Path.GetFullPath("src/Desktop/bin/Release/net10.0/Pawstead.dll");
        foreach (var place in (Map[])[new Habitat_Mountain_Wolf(), new Habitat_Snow_Wolf(), new Habitat_Wild_Wolf()])
        {
            var start = new ProcessStartInfo("taskset",
                ["-c", "0-3", "xvfb-run", "-a", "-s", "-screen 0 1280x720x24", "dotnet", program, "--scenario", place.Name, "--frames",
                    $"{Pictures}"])
            {
                RedirectStandardOutput = true,
            };
            using var game = Process.Start(start)!;
            Console.WriteLine($"{place.Name}: {await game.StandardOutput.ReadLineAsync()}");
            await game.StandardOutput.ReadToEndAsync();
            await game.WaitForExitAsync();
        }
    }
}
