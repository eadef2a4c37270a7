using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A web page to read within the game.</summary>
public sealed class Webview_Manager : Popup
{
    const float Wide = 1100, High = 600, Line = 760;

    ScrollList page = null!;
    Button close = null!;

    /// <summary>To be set right after the popup was made. A page whose address begins with a slash lies on the account server.</summary>
    public string Url = "";

    /// <summary>It tells what is new: once closed, that stays away for the rest of the day.</summary>
    public bool event_view;

    public static Webview_Manager? Open(World world, string address)
    {
        var popup = Open<Webview_Manager>(world);
        popup?.Url = address;
        return popup;
    }

    /// <summary>Shows what is new, unless nothing is, or the player has already closed it today.</summary>
    public static Webview_Manager? Open_Event(World world)
    {
        var saved = world.Record;
        if (saved.EVENT_URL is not { Length: > 0 } address || saved.SYSTEM_DONTSHOW == Today(world))
            return null;
        saved.SYSTEM_DONTSHOW = 0;
        var popup = Open(world, $"{address}{(world.Language == Language.Korean ? "_Korean" : "")}.htm");
        popup?.event_view = true;
        return popup;
    }

    public void OnClick_DontShow() => World.Record.SYSTEM_DONTSHOW = Today(World);

    public void OnClick_Close()
    {
        if (event_view)
            OnClick_DontShow();
        Close();
    }

    protected override void Wake()
    {
        var window = Lay_Out(Wide, High);
        page = window.List().Aligned(Align.Centre).Named("page");
        page.Gap = 12;
        Object.Need<ArrowKeys>().First = page;
        close = Object.Need<Panel>().Button(Icon.Cross, OnClick_Close).Quiet().By(Key.Escape, Key.Enter).Tall(52).Named("close");
        // Right above the upper right corner of the page.
        (close.Anchor, close.Pivot, close.Offset) = (new(.5f), Vector2.One, new(Wide / 2, -High / 2));
    }

    protected override void Begin()
    {
        if (event_view)
            close.Text = World.Say(Texts.CloseForToday);
        else
            close.Wide(72);
        if (World.Find<CkServer>() is { } server)
            server.Connection.Read(Url).ContinueWith(read => World.Post(() => Show(read.Result)), TaskScheduler.Default);
        else
            Show(null);
    }

    static int Today(World world) => world.Application.Calendar.GetLocalNow().Day;

    void Show(string? html)
    {
        if (Object.IsGone)
            return;
        if (html == null)
            page.Text(World.Say(Texts.NoPage), Theme.Quiet).Wide(Line);
        else
            foreach (var (part, text) in Page.Read(html))
                Add(part, text);
    }

    void Add(PagePart part, string text)
    {
        if (part == PagePart.Heading)
            page.Group().Tall(8);
        Element around = part == PagePart.Point ? page.Group().Padded(22, 0) : page;
        if (part == PagePart.Point)
            around.Wide(Line).Text("•", Theme.Amber, bold: true).At(Side.TopLeft, -16);
        var label = around.Text(text, bold: part is PagePart.Title or PagePart.Heading);
        label.Marked = true;
        label.Size = part switch { PagePart.Title => 32, PagePart.Heading => 20, _ => 17 };
        if (part == PagePart.Heading)
            label.Colour = Theme.Amber;
        if (part != PagePart.Point)
            label.Wide(Line);
    }
}
