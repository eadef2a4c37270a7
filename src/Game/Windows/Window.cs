using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// A window over the wild, which goes out of focus behind it and yet goes on. A class only says what stands in it: it opens by its name,
/// has the arrow keys while it is there, and closes by itself when somebody bites the player.
/// </summary>
public abstract class Window : Dialogue
{
    const float LeavingSeconds = .25f;
    const float OutOfFocus = .0095f;

    static readonly Surface dusk = new(Colour.Of(0x06080a, .4f));
    static readonly Surface face = Theme.Panel with { Top = Colour.Of(0x1b2124, .965f), Bottom = Colour.Of(0x13181a, .975f), Shadow = 40 };

    Panel shade = null!;
    Group body = null!;
    Tabs tabs = null!;
    float focus;

    public Portraits Portraits { get; internal set; } = null!;

    public bool IsOpen { get; private set; } = true;

    /// <summary>The board itself.</summary>
    protected Panel Board { get; private set; } = null!;

    /// <summary>What stands at the left of all pages.</summary>
    protected Panel Aside { get; private set; } = null!;

    public void OnClick_Point() => World.Leave_For(Travel.Shop, through: null);

    public void OnClick_Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        shade.Object.Need<PanelAnimator>().Play("Standart Fade-out");
        Board.Object.Need<PanelAnimator>().Play("Modal Window Out");
        GameManager.In(World).Set_Character_Info_Popup(World.Open_Window() != null);
        Start(Leave());
    }

    /// <summary>What is in it. To be written like the window reads.</summary>
    protected abstract void Lay_Out();

    /// <summary>An empty board over the darkened wild.</summary>
    protected Panel Open_Board(float width, float height)
    {
        Board = shade.Panel(face).Sized(width, height).At(Side.Centre);
        Board.Sliding().Play("Modal Window In");
        Board.Object.Add<ArrowKeys>();
        return Board;
    }

    /// <summary>The usual board: first its name, then the pages, at the foot what the keys do.</summary>
    /// <param name="sells">The player sees what he can spend.</param>
    /// <param name="aside">The width of a part at the left that all pages share, or none.</param>
    protected void Open_Board(Icon sign, Text title, float width = 980, float height = 600, bool sells = false, float aside = 0)
    {
        var board = Open_Board(width, height).Stacked(10, 20);
        var top = board.Row(8).Tall(44);
        top.Icon(sign, 26, Theme.Amber);
        top.Title(World.Say(title)).OneLine = true;
        top.Group().Wide(10);
        tabs = top.Tabs();
        top.Space();
        if (sells)
            top.Purse(OnClick_Point);
        top.Cross(this);
        body = board.Row(16).Grow();
        if (aside > 0)
            Aside = body.Panel(Theme.Tile).Wide(aside).Filling();
        body = body.Group().Grow().Filling();
        board.Keys((Window_Pieces.Arrows, Texts.Choose), (Window_Pieces.Enter, Texts.Do), (Window_Pieces.Escape, Texts.Shut));
    }

    /// <summary>A page of the board, from top to bottom. The only one needs no name.</summary>
    protected Group Page(string name = "")
    {
        var page = body.Column().Filling();
        if (name != "")
            tabs.Add(name, page);
        return page;
    }

    /// <summary>The word that leads to a page.</summary>
    protected Toggle Tab(int page) => tabs[page];

    protected void Turn_To(int page) => tabs.Page = page;

    protected sealed override void Wake()
    {
        shade = Object.Add<Panel>().Filling();
        (shade.Surface, shade.ClearsScreen) = (dusk, true);
        shade.Sliding().Play("Standart");
        GameManager.In(World).Set_Character_Info_Popup(true);
        focus = World.Camera?.Blur ?? 0;
        Lay_Out();
    }

    protected override void Step(float dt)
    {
        // Another one has taken its place.
        if (!IsOpen && World.Open_Window() != null)
            return;
        focus = Angles.StepTowards(focus, IsOpen ? OutOfFocus : 0, OutOfFocus * dt / LeavingSeconds);
        World.Camera?.Blur = focus;
    }

    protected override void Ended()
    {
        base.Ended();
        if (World.Open_Window() == null)
            World.Camera?.Blur = 0;
    }

    IEnumerator<float> Leave()
    {
        yield return LeavingSeconds;
        Object.Remove();
    }
}
