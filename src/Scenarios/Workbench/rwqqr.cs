using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Opens a page to read within the game after two seconds, closes it, and opens it again.</summary>
public sealed class @rwqqr : Component
{
    public string Url = "";

    Webview_Manager? WebPageView;

    public bool Is_Open => WebPageView is { Object.IsGone: false };

    public void Toggle()
    {
        if (Is_Open)
            WebPageView!.OnClick_Close();
        else
            Start(Open());
    }

    protected override void Begin() => Start(Open());

    IEnumerator<float> Open()
    {
        yield return 2;
        if (!Is_Open)
            WebPageView = Webview_Manager.Open(World, Url.Replace(" ", "%20"));
    }
}

public sealed class Page_Bench(CreatureLibrary creatures)
    : Bench<@rwqqr>(creatures, "In two seconds the game's terms of service open, from the account server. The button opens them again.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(0, 3, -6), default);
        var page = World.Make("Page").Add<@rwqqr>();
        page.Url = "/TermsofService/TermsofService.htm";
        Buttons.Button("Open or close", page.Toggle);
        yield return 1;
        Check("it announces itself first", !page.Is_Open);
        yield return 2;
        Check("it is open", page.Is_Open);
        page.Toggle();
        yield return 2;
        Check("it is closed", !page.Is_Open);
    }
}
