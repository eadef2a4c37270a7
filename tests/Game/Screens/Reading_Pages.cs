using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>Pages of the server, read within the game.</summary>
public sealed class Reading_Pages(ServedWorld server) : IClassFixture<ServedWorld>
{
    sealed class Day(int day) : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
        public override DateTimeOffset GetUtcNow() => new(2026, 5, day, 12, 0, 0, default);
    }

    [Theory]
    [InlineData("<h1>Hello,\n  <b>wolf</b></h1><ul><li>Run &amp; eat<li>&lt;b&gt;</ul>Bye<br>now",
        "Title: Hello, <b>wolf</b> | Point: Run & eat | Point: <<b> | Paragraph: Bye\nnow")]
    [InlineData("<title>x</title><p>a<!-- <p>b --><SCRIPT src='//evil'>alert('<p>c')</SCRIPT >d", "Paragraph: ad")]
    [InlineData("<p onclick='x()'>a</p><img src=x onerror=y><style>p{}</style><p>b</p><script>c", "Paragraph: a | Paragraph: b")]
    [InlineData("a<", "Paragraph: a")]
    [InlineData("<p><b></b> </p><", "")]
    public void Only_what_is_meant_to_be_read_is_read(string html, string parts) =>
        Assert.Equal(parts, string.Join(" | ", Page.Read(html).Select(static one => $"{one.Part}: {one.Text}")));

    [Fact]
    public void A_page_without_end_has_one()
    {
        var endless = string.Concat(Enumerable.Repeat("<p><!--x--> wolf", 50_000)) + new string('<', 100_000);
        Assert.InRange(Page.Read(endless).Count, 1, 1000);
    }

    [Theory]
    [InlineData(Language.Korean, "서비스 이용약관", "계곡의 봄")]
    [InlineData(Language.Japanese, "利用規約", "Spring in the valleys")]
    [InlineData(Language.Other, "Terms of service", "Spring in the valleys")]
    public void Everybody_reads_in_his_language(Language language, string terms, string news)
    {
        using var world = new World { Language = language };
        world.Canvas().With(out Main_Canvas _).With(out TermsAndConditions panel);
        server.Serve(world);
        world.Tick();
        panel.OnTermsofService();
        Assert.Equal(terms, Title_Of_Page(world));

        world.Preferences.Set("EVENT_URL", "/Event/Event");
        Webview_Manager.Open_Event(world);
        Assert.Equal(news, Title_Of_Page(world));
    }

    [Fact]
    public void News_that_were_closed_come_again_the_next_day()
    {
        using var world = new World();
        world.Canvas().With(out Main_Canvas _);
        Assert.Null(Webview_Manager.Open_Event(world)); // there are none

        world.Preferences.Set("EVENT_URL", "/Event/Event");
        world.Application.Calendar = new Day(5);
        Webview_Manager.Open_Event(world)!.OnClick_Close();
        Assert.Null(Webview_Manager.Open_Event(world));
        world.Application.Calendar = new Day(6);
        Assert.NotNull(Webview_Manager.Open_Event(world));
        Assert.Equal(0, world.Preferences.Int("SYSTEM_DONTSHOW"));
    }

    static string Title_Of_Page(World world)
    {
        var popup = world.Find<Webview_Manager>()!.Object;
        Label? title = null;
        world.Until(() => (title = popup.Child("Panel/page")!.FindBelow<Label>()) != null);
        popup.RemoveNow();
        return title!.Text;
    }
}
