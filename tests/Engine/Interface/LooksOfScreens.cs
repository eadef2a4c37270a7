/*
 * Opens the game's screens in a world without a window and checks what they draw, what they
 * allocate and how drawn pictures answer clicks. Show is the common path: it looks up a board by
 * name, builds it in a new world of the wanted size and lets it run for half a second. The tests
 * then draw into a RecordingOverlay when they need to know what was drawn, or into Nothing when
 * only the work of drawing counts. The worlds that Show makes share one static Content, filled
 * once before the first test runs.
 */
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

public class LooksOfScreens
{
    /// <summary>
    /// The key is both the name shown for a test case and the argument Show looks up, so a renamed
    /// key must also be changed in the InlineData below. An entry added here is tested in all three
    /// sizes without further work.
    /// </summary>
    static readonly Dictionary<string, Action<World>> boards = new()
    {
        ["species"] = static world => world.Canvas().With(out Pawstead_WolfSpecies _),
        ["creation"] = static world =>
        {
            world.Canvas().With(out Pawstead_WolfSpecies screen);
            world.Tick();
            screen.PanelAnim(1);
        },
        ["in the game"] = static world => world.Canvas().Add_Hud(),
        ["window"] = static world => Open(world, nameof(Sample_Window)),
        ["options"] = static world => Open(world, nameof(Option_Manager)),
        ["map"] = static world => Open(world, nameof(Map_Manager)),
        ["own wolf"] = static world => Open(world, nameof(UserInfo_Manager)),
        ["players"] = static world => Open(world, nameof(UserList_Ranking)),
        ["letters"] = static world => Open(world, nameof(Message_Manager)),
        ["question"] = static world => Popup_Notice.Ask(world.Canvas(), 0, world.Say(Texts.NetworkDown)),
        ["input"] = static world => Popup_Input.Ask(world.Canvas(), "Title", world.Say(Texts.NetworkDown), "Name"),
        ["terms"] = static world => world.Canvas().With(out Main_Canvas _).With(out TermsAndConditions _),
        ["title"] = static world => world.Canvas().With(out Main_Canvas _).With(out Pawstead_Main _),
        ["shop"] = static world => world.Canvas().With(out Main_Canvas _).With(out Pawstead_Shop _),
        ["guilds"] = static world => world.Canvas().With(out Main_Canvas _).With(out Pawstead_Join_Guilds _),
        ["guild"] = static world => Open(world, nameof(Guild_Manager)),
        ["pictures"] = static world => Picture_Chooser.Open(world.Canvas(), static _ => { }),
        ["colour"] = static world => ColorPicker_Manager.Open(world.Canvas(), "", Coloured.Fire, static () => { }),
        ["regions"] = static world =>
        {
            world.Canvas();
            Server_Manager.Open(world);
        },
    };

    /// <summary>
    /// Sizes travel as text, which keeps the case names readable; Show splits them again. Nineteen
    /// boards in three sizes make 57 cases.
    /// </summary>
    public static IEnumerable<object[]> Boards =>
        from board in boards.Keys
        from size in new[] { "800x600", "1280x720", "2560x1080" }
        select new object[] { board, size };

    static readonly Content content = new();

    /// <summary>
    /// Field initialisers run before this body, so content already exists here. Windows must be
    /// known before Open asks for one by name.
    /// </summary>
    static LooksOfScreens()
    {
        content.Add_Windows(Cast.Creatures);
        content.Add_Windows(Cast.Creatures, typeof(Sample_Window).Assembly);
    }

    /// <summary>
    /// The main canvas is put up first and the window opened after it. Names come from nameof, so
    /// renaming a window class breaks the build here and not the lookup at run time.
    /// </summary>
    static void Open(World world, string window)
    {
        world.Canvas().With(out Main_Canvas _);
        world.Open_Window(window);
    }

    /// <summary>
    /// The size is set before the board is built, so the board never sees another one. "800x600"
    /// splits into 800 and 600; a board name missing from the dictionary throws.
    /// </summary>
    static World Show(string board, string size = "1280x720")
    {
        var world = new World(content);
        var sides = size.Split('x');
        world.Screen.Resize(int.Parse(sides[0]), int.Parse(sides[1]));
        boards[board](world);
        world.Run(.5f);
        return world;
    }

    [Theory, MemberData(nameof(Boards))]
    public void Words_stay_inside_their_pieces(string board, string size)
    {
        var world = Show(board, size);
        var pieces = new List<Element>();
        world.FindAll(pieces);
        var overlay = new RecordingOverlay();
        world.DrawOverlay(overlay);
        // Without this an empty screen would pass, since the loop over the marks would have
        // nothing to check.
        Assert.NotEmpty(overlay.Marks);
        // Only pieces that their parent lays out are held to its sides, with one unit to spare.
        // Children of a Free parent and of a ScrollList may stand out, and height is not compared
        // at all.
        foreach (var piece in pieces)
            if (piece.Above is { Flow: not Flow.Free } around and not ScrollList)
                Assert.True(piece.Area.X >= around.Area.X - 1 && piece.Area.Right <= around.Area.Right + 1,
                    $"{piece.Object.Name} {piece.Area} stands out of {around.Object.Name} {around.Area}.");
        // Boxes may reach past the screen, other marks may not: the corner must lie inside and the
        // right edge within the width. The bottom edge is not looked at.
        foreach (var mark in overlay.Marks)
            if (mark.What != "Box")
                Assert.True(world.Screen.Area.Contains(mark.Area.Corner) && mark.Area.Right <= world.Screen.Width,
                    $"{mark} leaves the screen.");
    }

    [Theory]
    [InlineData("creation")]
    [InlineData("in the game")]
    [InlineData("window")]
    public void A_screen_at_rest_allocates_nothing(string board)
    {
        // Show has already run the board for half a second, and the overlay is made outside the
        // measured action, so neither the building nor the test's own object is counted.
        var world = Show(board);
        var overlay = new Nothing();
        Assert.InRange(Garbage.Of(() =>
        {
            // The allowance of 100 covers all fifty rounds together, so even a small allocation
            // repeated in each frame adds up to a failure.
            for (var i = 0; i < 50; i++)
            {
                world.Tick();
                world.DrawOverlay(overlay);
            }
        }), 0, 100);
    }

    [Fact]
    public void Every_icon_has_a_drawing()
    {
        foreach (var icon in Enum.GetValues<Icon>())
        {
            var points = IconDrawing.Draw(icon, 20);
            // Draw gives two bytes for each of the 20 x 20 points, and the odd places hold the
            // cover. Points over 128 count as covered: none for Icon.None, 41 to 359 for the rest,
            // which catches both a blank and a solid square.
            var covered = points.Where((_, i) => i % 2 == 1).Count(cover => cover > 128);
            Assert.True(icon == Icon.None ? covered == 0 : covered is > 40 and < 360, $"{icon} covers {covered} of 400 points.");
        }
    }

    sealed class Developer : Component
    {
        /// <summary>
        /// Two points by one, at four bytes each, need exactly these eight bytes.
        /// </summary>
        public readonly Picture Picture = new(2, 1, new byte[8]);
        public int Clicks;

        /// <summary>
        /// The button has no object of its own: the call that draws it also answers whether it was
        /// clicked, so the count can only rise while the overlay is drawn.
        /// </summary>
        protected override void DrawOverlay(Overlay overlay) => Clicks += overlay.Button(Picture, new(100, 100, 40, 40)) ? 1 : 0;
    }

    [Fact]
    public void A_picture_drawn_at_once_can_be_a_button()
    {
        var world = new World();
        var tool = world.Make("Tool").Add<Developer>();
        // The button spans 100 to 140 both ways. The click at 90 misses it and the one at 110
        // hits.
        foreach (var x in new[] { 90, 110 })
        {
            world.Input.MovePointer(new(x, 120));
            world.Input.Set(MouseButton.Left, true);
            world.Input.Set(MouseButton.Left, false);
            world.Run(.1f);
            // Drawing twice after one click shows that the click is reported once and not again
            // with the second drawing; otherwise the count would be 2.
            world.DrawOverlay(new Nothing());
            world.DrawOverlay(new Nothing());
        }
        Assert.Equal(1, tool.Clicks);
    }

    /// <summary>
    /// Draws nothing but still has a typeface, so the code that lays out text before drawing runs
    /// as usual.
    /// </summary>
    sealed class Nothing() : Overlay(new PlainTypeface())
    {
        public override void Box(Area area, in Surface surface) { }
        public override void Ring(Vector2 centre, float radius, float width, float share, Colour colour) { }
        public override void Icon(Icon icon, Area area, Colour colour, float turn = 0, Vector2? about = null) { }
        public override void Picture(
            Picture picture, Area area, Colour? tint = null, float turn = 0, Vector2? about = null, float radius = 0)
        { }
        public override void Text(ReadOnlySpan<char> text, Vector2 at, in Lettering lettering) { }
    }
}
