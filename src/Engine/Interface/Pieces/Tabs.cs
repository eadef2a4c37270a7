namespace Pawstead.Engine;

/// <summary>A row of words that choose one of several pages.</summary>
public sealed class Tabs : Element
{
    readonly List<Toggle> tabs = [];
    readonly List<Element?> pages = [];

    public Tabs() => (Flow, Gap) = (Flow.Row, 6);

    /// <summary>The player chose a page. Values set by code are not told.</summary>
    public Action<int>? Changed { get; set; }

    public int Page
    {
        get => tabs.FindIndex(static tab => tab.On);
        set
        {
            tabs[value].On = true;
            ShowPage();
        }
    }

    public Toggle this[int index] => tabs[index];

    /// <summary>A further word, and what it shows, if the tabs are to switch that themselves.</summary>
    public Toggle Add(string text, Element? page = null)
    {
        var index = tabs.Count;
        var tab = Object.AddChild(text).Add<Toggle>();
        (tab.Text, tab.Look, tab.Exclusive, tab.On) = (text, ToggleLook.Tab, true, index == 0);
        tab.Changed = _ =>
        {
            ShowPage();
            Changed?.Invoke(index);
        };
        tab.Page = page;
        tabs.Add(tab);
        pages.Add(page);
        ShowPage();
        return tab;
    }

    void ShowPage()
    {
        for (var i = 0; i < tabs.Count; i++)
            pages[i]?.Object.Active = tabs[i].On;
    }
}
