using System.Diagnostics;
using Pawstead.Engine;

namespace Pawstead.Tests;

/// <summary>A newcomer starts the program and ends up in the wild as a wolf of his own.</summary>
public abstract class First_Evening : Played_Game
{
    protected void Play(string language)
    {
        var game = Start("--language", language);
        Tap("all");
        Press("Return", "agree");
        Press("Return", "guest");
        Press("Return", "yes"); // who has read the warning
        Press("Return", "start");

        Click("Wild_Wolf");
        Press("Return", "select");
        Click("Female");
        Press("Return", "complete");
        Wait_For("yes");
        Do("type --delay 100 Newcomer");
        Click("yes");

        Press("Escape", "close"); // the news
        Press("Return", "start");
        Click("action");

        Process.Start("kill", $"{game.Id}").WaitForExit(); // the game ends in order all the same
        Assert.True(game.WaitForExit(Patience));
        Assert.Equal(0, game.ExitCode);
        var saved = new Preferences(Path.Combine(Home, "Pawstead", "profiles", "default", "preferences.json"));
        Assert.Equal(("Newcomer", 2, 1), (saved.Text("USER_NAME"), saved.Int("USER_SPECIES"), saved.Int("USER_GENDER")));
        Assert.Equal("Pawstead Habitat Wild Wolf", saved.Text("LOAD_LEVEL"));
        Assert.False(saved.Bool("USER_RUN_HELP"), "The first thing is shown out there.");
    }
}

public sealed class First_Evening_In_English : First_Evening
{
    [On_Screen] public void From_the_terms_into_the_wild() => Play("en");
}

public sealed class First_Evening_In_Korean : First_Evening
{
    [On_Screen] public void From_the_terms_into_the_wild() => Play("ko");
}
