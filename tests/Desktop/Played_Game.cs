using System.Diagnostics;

namespace Pawstead.Tests;

/// <summary>The real program with a player's hands on its keys and mouse, one at a time.</summary>
[Collection("Window")]
public abstract class Played_Game : IDisposable
{
    protected const int Patience = 300_000;

    /// <summary>Where this player's programs keep everything.</summary>
    protected string Home { get; } = Directory.CreateTempSubdirectory("pawstead").FullName;

    readonly List<Process> games = [];

    public void Dispose()
    {
        foreach (var game in games)
        {
            game.Kill(); // only those that a failed test left behind still run
            game.WaitForExit();
            game.Dispose();
        }
        Directory.Delete(Home, true);
    }

    protected Process Start(params string[] options)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Pawstead.dll");
        var start = new ProcessStartInfo("dotnet", [program, .. options]) { RedirectStandardError = true };
        start.Environment["XDG_DATA_HOME"] = Home;
        var game = Process.Start(start)!;
        games.Add(game);
        return game;
    }

    /// <summary>Moves the mouse to a place in the window, which gets the keys too.</summary>
    protected static void Point(int x, int y) =>
        Do($"search --sync --onlyvisible --name Pawstead windowfocus mousemove --window %1 {x} {y}");

    /// <summary>Long enough for a machine that draws few pictures a second.</summary>
    protected static void Click(int x, int y)
    {
        Point(x, y);
        Do("sleep .1 mousedown 1 sleep .5 mouseup 1");
    }

    protected static void Press(string key) => Do($"keydown {key} sleep .5 keyup {key}");

    protected static string Do(string what)
    {
        using var hand = Process.Start(new ProcessStartInfo("xdotool", what) { RedirectStandardOutput = true })!;
        var said = hand.StandardOutput.ReadToEnd();
        Assert.True(hand.WaitForExit(Patience));
        return said;
    }

    /// <summary>For what needs a window. The test command gives it a virtual screen.</summary>
    protected sealed class On_ScreenAttribute : FactAttribute
    {
        public On_ScreenAttribute() => Skip = Environment.GetEnvironmentVariable("DISPLAY") == null ? "There is no screen." : null;
    }
}
