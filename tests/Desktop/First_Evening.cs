using System.Diagnostics;
using Pawstead.Engine;

namespace Pawstead.Tests;

/// <summary>
/// A newcomer starts the program and ends up in the wild as a wolf of his own. What the program remembers tells how far he is.
/// </summary>
public sealed class First_Evening : Played_Game
{
    const float SecondsBeforeTryingAgain = 20;

    [On_Screen] public void From_the_terms_into_the_wild_in_English() => Play("en");
    [On_Screen] public void From_the_terms_into_the_wild_in_Korean() => Play("ko");

    void Play(string language)
    {
        var game = Start("--language", language);
        Until(saved => saved.Bool("TERMS AND CONDITIONS"), () =>
        {
            Click(440, 536); // select all
            Press("Return");
        });
        Until(saved => saved.Int("LOGIN") == 3, () =>
        {
            Press("Return"); // as a guest
            Press("Return"); // who has read the warning
        });
        Until(saved => saved.Has("USER_SPECIES"), () => Press("Return"));

        Until(saved => saved.Int("USER_SPECIES") == 2, () => Click(748, 654));
        Until(saved => saved.Has("USER_COLOR"), () => Press("Return"));
        Until(saved => saved.Int("USER_GENDER") == 1, () => Click(1157, 110));
        Until(saved => saved.Has("USER_NAME"), () =>
        {
            Press("Return");
            Thread.Sleep(2000);
            Do($"type --delay 200 {Random.Shared.Next(1_000_000_000)}"); // a server that runs here already knows others
            Press("Return");
        });

        Until(saved => saved.Has("SYSTEM_DONTSHOW"), () => Press("Escape")); // the news
        Until(saved => saved.Text("LOAD_LEVEL") == "Pawstead Habitat Wild Wolf", () => Press("Return"));
        Until(saved => !saved.Bool("USER_RUN_HELP"), static () => { }); // the first thing shown out there
        Process.Start("kill", $"{game.Id}").WaitForExit(); // the game ends in order all the same
        Assert.True(game.WaitForExit(Patience));
        Assert.Equal(0, game.ExitCode);
    }

    void Until(Func<Preferences, bool> reached, Action act)
    {
        var file = Path.Combine(Home, "Pawstead", "profiles", "default", "preferences.json");
        for (var start = Stopwatch.GetTimestamp(); ;)
        {
            act();
            for (var acted = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(acted).TotalSeconds < SecondsBeforeTryingAgain; Thread.Sleep(100))
                if (reached(new(file)))
                    return;
            Assert.True(Stopwatch.GetElapsedTime(start).TotalMilliseconds < Patience, "The road ends here.");
        }
    }
}
