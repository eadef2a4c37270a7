using System.Diagnostics;
using Pawstead.Engine;

namespace Pawstead.Tests;

/// <summary>A newcomer starts the program and ends up in the wild as a wolf of his own.</summary>
public abstract class First_Evening : Played_Game
{
    protected void Play(string language)
    {
        var game = Start("--language", language);
        Pick("all");
        Confirm("agree");
        Confirm("guest");
        Confirm("yes"); // who has read the warning
        Confirm("start");

        Pick("Wild_Wolf");
        Confirm("select");
        Pick("Female");
        Confirm("complete");
        Wait_For("yes");
        Do("type --delay 100 Newcomer");
        Pick("yes");

        Press("Escape", "close"); // the news
        Confirm("start");
        Look_Around();

        Process.Start("kill", $"{game.Id}").WaitForExit(); // the game ends in order all the same
        Assert.True(game.WaitForExit(Patience));
        Assert.Equal(0, game.ExitCode);
        var saved = new Preferences(Path.Combine(Home, "Pawstead", "profiles", "default", "preferences.json"));
        Assert.Equal(("Newcomer", 2, 1), (saved.Text("USER_NAME"), saved.Int("USER_SPECIES"), saved.Int("USER_GENDER")));
        Assert.Equal("Pawstead Habitat Wild Wolf", saved.Text("LOAD_LEVEL"));
        Assert.False(saved.Bool("USER_RUN_HELP"), "The first thing is shown out there.");
    }

    protected abstract void Pick(string button);

    /// <summary>What the screen is there for.</summary>
    protected abstract void Confirm(string button);

    protected abstract void Look_Around();
}

public sealed class First_Evening_In_English : First_Evening
{
    [On_Screen] public void From_the_terms_into_the_wild() => Play("en");

    protected override void Pick(string button)
    {
        // A quick finger must do too.
        if (button == "all")
            Tap(button);
        else
            Click(button);
    }

    protected override void Confirm(string button) => Press("Return", button);
    protected override void Look_Around() => Click("action");
}

/// <summary>The same without a mouse.</summary>
public sealed class First_Evening_In_Korean : First_Evening
{
    [On_Screen] public void From_the_terms_into_the_wild() => Play("ko");

    protected override void Pick(string button) => Choose(button);
    protected override void Confirm(string button) => Choose(button);

    protected override void Look_Around()
    {
        Wait_For("action");
        Do("key --delay 300 l");
        Choose("Button close");
        Wait_For("action");
    }
}
