using Pawstead.Engine;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

public class LooksOfScreens
{
    public static TheoryData<string, int, int> Boards
    {
        get
        {
            var all = new TheoryData<string, int, int>();
            foreach (var board in new[] { nameof(Pieces.Creation), nameof(Pieces.Hud), nameof(Pieces.Windows), nameof(Pieces.Notice) })
                foreach (var (width, height) in new[] { (800, 600), (1280, 720), (2560, 1080) })
                    all.Add(board, width, height);
            return all;
        }
    }

    static World Show(string board, int width = 1280, int height = 720)
    {
        var world = new World();
        world.Screen.Resize(width, height);
        typeof(Pieces).GetMethod(board)!.Invoke(null, [world]);
        world.Run(.5f);
        return world;
    }

    [Theory, MemberData(nameof(Boards))]
    public void Words_stay_inside_their_pieces(string board, int width, int height)
    {
        var world = Show(board, width, height);
        var pieces = new List<Element>();
        world.FindAll(pieces);
        var overlay = new RecordingOverlay();
        world.DrawOverlay(overlay);
        Assert.NotEmpty(overlay.Marks);
        foreach (var piece in pieces)
            if (piece.Above is { Flow: not Flow.Free } around and not ScrollList)
                Assert.True(piece.Area.X >= around.Area.X - 1 && piece.Area.Right <= around.Area.Right + 1,
                    $"{piece.Object.Name} {piece.Area} stands out of {around.Object.Name} {around.Area}.");
        foreach (var mark in overlay.Marks)
            if (mark.What != "Box")
                Assert.True(world.Screen.Area.Contains(mark.Area.Corner) && mark.Area.Right <= world.Screen.Width, $"{mark} leaves the screen.");
    }

    [Theory]
    [InlineData(nameof(Pieces.Creation))]
    [InlineData(nameof(Pieces.Hud))]
    [InlineData(nameof(Pieces.Windows))]
    public void A_screen_at_rest_allocates_nothing(string board)
    {
        var world = Show(board);
        var overlay = new Nothing();
        for (var round = 0; round < 2; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 50; i++)
            {
                world.Tick();
                world.DrawOverlay(overlay);
            }
            if (round > 0)
                Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100);
        }
    }

    [Fact]
    public void Every_icon_has_a_drawing()
    {
        foreach (var icon in Enum.GetValues<Icon>())
        {
            var points = IconDrawing.Draw(icon, 20);
            var covered = points.Where((_, i) => i % 2 == 1).Count(cover => cover > 128);
            Assert.True(icon == Icon.None ? covered == 0 : covered is > 40 and < 360, $"{icon} covers {covered} of 400 points.");
        }
    }

    sealed class Nothing() : Overlay(new PlainTypeface())
    {
        public override void Box(Area area, in Surface surface) { }
        public override void Ring(Vector2 centre, float radius, float width, float share, Colour colour) { }
        public override void Icon(Icon icon, Area area, Colour colour, float turn = 0, Vector2? about = null) { }
        public override void Picture(Picture picture, Area area, Colour? tint = null, float turn = 0, Vector2? about = null, float radius = 0) { }
        public override void Text(ReadOnlySpan<char> text, Vector2 at, in Lettering lettering) { }
    }
}
