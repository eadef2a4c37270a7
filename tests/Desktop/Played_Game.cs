using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text.RegularExpressions;

namespace Pawstead.Tests;

/// <summary>
/// The real program with a player's hands on its keys and mouse. Each of these players has a screen, a server and a data folder of his
/// own, so that they play side by side.
/// </summary>
public abstract class Played_Game : IDisposable
{
    protected static readonly int Patience = (int)Tests.Patience.Longest.TotalMilliseconds;

    static readonly bool canShow = Environment.GetEnvironmentVariable("PATH")!.Split(':')
        .Any(static folder => File.Exists($"{folder}/Xvfb"));

    /// <summary>Where this player's programs keep everything.</summary>
    protected string Home { get; } = Directory.CreateTempSubdirectory("pawstead").FullName;

    static int lastPort = 20000 + Environment.ProcessId % 10000;

    readonly List<Process> games = [];
    readonly int port = Free_Port();
    Process? screen;
    string display = "";

    // What the program has last said about what can be clicked.
    volatile string ready = "";

    public void Dispose()
    {
        foreach (var process in games.Append(screen).OfType<Process>())
        {
            process.Kill(); // of the games, only those that a failed test left behind still run
            process.WaitForExit();
            process.Dispose();
        }
        Directory.Delete(Home, true);
    }

    protected Process Start(params string[] options)
    {
        Open_Screen();
        var program = Path.Combine(AppContext.BaseDirectory, "Pawstead.dll");
        var start = new ProcessStartInfo("dotnet", [program, "--tell", "--port", $"{port}", .. options])
        {
            RedirectStandardError = true, RedirectStandardOutput = true,
        };
        (start.Environment["XDG_DATA_HOME"], start.Environment["DISPLAY"]) = (Home, display);
        var game = Process.Start(start)!;
        games.Add(game);
        game.OutputDataReceived += (_, line) => ready = line.Data?.StartsWith("Ready: ") == true ? $";{line.Data[6..]};" : ready;
        game.BeginOutputReadLine();
        return game;
    }

    /// <summary>Moves the mouse to a place in the window, which gets the keys too.</summary>
    protected void Point(int x, int y) =>
        Do($"search --sync --onlyvisible --name Pawstead windowfocus mousemove --window %1 {x} {y}");

    /// <summary>Clicks a button as soon as it can be clicked.</summary>
    protected void Click(string button)
    {
        var at = Wait_For(button);
        Point(int.Parse(at.Groups[1].Value), int.Parse(at.Groups[2].Value));
        Hold(button, "mousedown 1", "mouseup 1");
    }

    /// <summary>The same with a quick finger: the click may be over before the next picture.</summary>
    protected void Tap(string button)
    {
        var at = Wait_For(button);
        Point(int.Parse(at.Groups[1].Value), int.Parse(at.Groups[2].Value));
        Do("mousedown 1 sleep .1 mouseup 1");
    }

    /// <summary>Presses the key of a button as soon as that can be clicked.</summary>
    protected void Press(string key, string button)
    {
        Wait_For(button);
        Hold(button, $"search --sync --onlyvisible --name Pawstead windowfocus keydown {key}", $"keyup {key}");
    }

    /// <summary>Goes there with the Tab key alone, and presses it.</summary>
    protected void Choose(string button)
    {
        const int most = 60;
        Wait_For(button);
        for (var taps = 0; !Regex.IsMatch(ready, $"; {button} \\d+,\\d+\\*;"); taps++)
        {
            Assert.True(taps < most, $"Tab does not lead to \"{button}\", but to{ready}");
            var before = ready;
            Do("search --sync --onlyvisible --name Pawstead windowfocus key --delay 150 Tab");
            for (var start = Stopwatch.GetTimestamp(); ready == before && Stopwatch.GetElapsedTime(start).TotalSeconds < 2;)
                Thread.Sleep(20);
        }
        Press("Return", button);
    }

    protected string Do(string what)
    {
        var start = new ProcessStartInfo("xdotool", what) { RedirectStandardOutput = true };
        start.Environment["DISPLAY"] = display;
        using var hand = Process.Start(start)!;
        var said = hand.StandardOutput.ReadToEnd();
        Assert.True(hand.WaitForExit(Patience));
        return said;
    }

    protected Match Wait_For(string button) => Wait_For(button, "", true);

    /// <summary>However slowly the program draws, it sees the press, and its end before the hand moves on.</summary>
    void Hold(string button, string press, string release)
    {
        Do(press);
        Wait_For(button, "!", true);
        Do(release);
        Wait_For(button, "!", false);
    }

    Match Wait_For(string button, string mark, bool there)
    {
        for (var start = Stopwatch.GetTimestamp(); ; Thread.Sleep(20))
        {
            var found = Regex.Match(ready, $"; {button} (\\d+),(\\d+)\\*?{mark};");
            if (found.Success == there)
                return found;
            Assert.True(Stopwatch.GetElapsedTime(start).TotalMilliseconds < Patience, $"\"{button}{mark}\" is awaited, not{ready}");
        }
    }

    void Open_Screen()
    {
        if (screen != null)
            return;
        // It takes the first number that is free, and says which.
        screen = Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -screen 0 1280x720x24 -nolisten tcp")
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        display = $":{screen.StandardOutput.ReadLine()}";
    }

    /// <summary>
    /// Below those that the system gives to anybody who asks for none: the many connections of the other tests could take one of them
    /// before the game does.
    /// </summary>
    static int Free_Port()
    {
        while (true)
        {
            using var listener = new TcpListener(IPAddress.Loopback, Interlocked.Increment(ref lastPort));
            try
            {
                listener.Start();
                return ((IPEndPoint)listener.LocalEndpoint).Port;
            }
            catch (SocketException) { } // somebody else's
        }
    }

    /// <summary>For what needs a window, on a virtual screen.</summary>
    protected sealed class On_ScreenAttribute : FactAttribute
    {
        public On_ScreenAttribute() => Skip = canShow ? null : "There is no virtual screen.";
    }
}
