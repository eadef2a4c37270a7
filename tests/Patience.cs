using System.Diagnostics;
using System.Runtime.CompilerServices;
using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>
/// How tests wait for what takes its own time: a server, a line, a place made ready on a worker.
/// It lasts long enough for a machine that is busy with something else; only what never comes is waited for so long.
/// </summary>
static class Patience
{
    public static readonly TimeSpan Longest = TimeSpan.FromMinutes(3);

    /// <summary>No program of the tests gives up its account server before.</summary>
    [ModuleInitializer]
    internal static void Share() => AccountConnection.UsualPatience = (float)Longest.TotalSeconds;

    /// <param name="step">What has to go on meanwhile.</param>
    public static void Until(Func<bool> holds, Action step, [CallerArgumentExpression(nameof(holds))] string what = "")
    {
        for (var start = Stopwatch.GetTimestamp(); !holds(); Thread.Sleep(1))
        {
            Assert.True(Stopwatch.GetElapsedTime(start) < Longest, $"It did not come about: {what}");
            step();
        }
    }

    public static void Until(this World world, Func<bool> holds, [CallerArgumentExpression(nameof(holds))] string what = "") =>
        Until(holds, world.Tick, what);

    /// <summary>All of them go on meanwhile.</summary>
    public static void Until(this List<World> worlds, Func<bool> holds, [CallerArgumentExpression(nameof(holds))] string what = "") =>
        Until(holds, () => worlds.ForEach(static world => world.Tick()), what);
}
