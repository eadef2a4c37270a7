using System.Diagnostics;
using Raylib_cs;

namespace Pawstead.Tests;

/// <summary>Plays the real program with real keys and clicks, and looks at its pictures.</summary>
public sealed class Played_Session : Played_Game
{
    [On_Screen]
    public void A_wolf_runs_by_key_and_is_seen_from_afar_by_mouse()
    {
        var still = Play();
        var ran = Play(_ => Do("keydown shift keydown w"));
        Do("keyup w keyup shift");
        Assert.True(Share_That_Differs(still, ran) > .2f, "After a run the wolf sees another part of the valley.");

        var far = Play(game =>
        {
            while (!game.WaitForExit(100))
                Do("click 5");
        });
        Assert.True(Share_That_Differs(still, far) > .2f, "The wheel takes the camera away from the wolf.");
    }

    [Theory, InlineData("--scenario", "Nowhere"), InlineData("--after", "soon"), InlineData("--profile", "../other")]
    public void A_wrong_option_is_one_clear_sentence(string option, string value)
    {
        var game = Start(option, value);
        var said = game.StandardError.ReadToEnd();
        Assert.True(game.WaitForExit(Patience));
        Assert.Equal(2, game.ExitCode);
        Assert.Contains(value, said);
        Assert.DoesNotContain("   at ", said);
    }

    /// <summary>The picture after some seconds of play, in the colours of its points.</summary>
    Color[] Play(Action<Process>? acts = null)
    {
        var file = Path.Combine(Home, "picture.png");
        var game = Start("--scenario", "Valley_Life", "--hour", "10", "--shot", file, "--after", "5");
        if (acts != null)
        {
            Point(600, 300);
            acts(game);
        }
        Assert.True(game.WaitForExit(Patience), "The program takes its picture and quits.");
        Assert.Equal(0, game.ExitCode);

        var picture = Colours_Of(file);
        var (sky, meadow) = (picture[1280 * 20 + 640], picture[1280 * 600 + 400]);
        Assert.True(sky.B > 120, "There is light above.");
        Assert.True(meadow.G > meadow.B, "Below grows grass.");
        return picture;
    }

    static unsafe Color[] Colours_Of(string file)
    {
        var image = Raylib.LoadImage(file);
        var colours = Raylib.LoadImageColors(image);
        Color[] copy = [.. new ReadOnlySpan<Color>(colours, image.Width * image.Height)];
        Raylib.UnloadImageColors(colours);
        Raylib.UnloadImage(image);
        return copy;
    }

    static float Share_That_Differs(Color[] one, Color[] other) =>
        (float)one.Zip(other, static (a, b) => Math.Abs(a.R - b.R) + Math.Abs(a.G - b.G) + Math.Abs(a.B - b.B))
            .Count(static by => by > 30) / one.Length;
}
