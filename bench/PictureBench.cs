using System.Diagnostics;
using Pawstead.Game;

namespace Pawstead.Bench;

/// <summary>
/// How many pictures a second the real program draws on four cores without a graphics card, on a virtual screen.
/// </summary>
static class PictureBench
{
    const int Pictures = 300;

    public static async Task Run()
    {
        // It is no part of this one, so nobody else has built it.
        using (var building = Process.Start("dotnet", ["build", "src/Desktop", "-c", "Release", "-v", "quiet", "-nologo"]))
            await building.WaitForExitAsync();
        var program = Path.GetFullPath("src/Desktop/bin/Release/net10.0/Pawstead.dll");
        string[] scenes =
        [
            new Habitat_Mountain_Wolf().Name, new Habitat_Snow_Wolf().Name, new Habitat_Wild_Wolf().Name,
            new Monster_Hall().Name, new Resort().Name, new Jurassic_Land().Name, nameof(Scenarios.Worst_Of_Nights),
        ];
        foreach (var scene in scenes)
        {
            var start = new ProcessStartInfo("taskset",
                ["-c", "0-3", "xvfb-run", "-a", "-s", "-screen 0 1280x720x24", "dotnet", program, "--scenario", scene, "--frames",
                    $"{Pictures}"])
            {
                RedirectStandardOutput = true,
            };
            using var game = Process.Start(start)!;
            // The second line, unlike the first, says as much on a machine that has other work.
            Console.WriteLine($"{scene}: {await game.StandardOutput.ReadLineAsync()}; {await game.StandardOutput.ReadLineAsync()}");
            await game.StandardOutput.ReadToEndAsync();
            await game.WaitForExitAsync();
        }
    }
}
