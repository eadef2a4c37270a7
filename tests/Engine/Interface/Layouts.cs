/*
 * Checks where pieces of a canvas end up after a tick, first against windows of several shapes and
 * then inside a stacked card. xUnit builds the class anew for each case, so the world and canvas
 * start fresh.
 */
using Pawstead.Engine;

namespace Pawstead.Tests;

public class Layouts
{
    readonly World world = new();
    readonly Canvas canvas;

    public Layouts() => canvas = world.Canvas();

    /// <summary>
    /// The smaller of width / 1280 and height / 720 sets the scale. For 2560 x 1080 these are 2 and
    /// 1.5, so the screen measures 2560 / 1.5 = 1706.7 by 720 units.
    /// </summary>
    [Theory]
    [InlineData(800, 600, 1280, 960)]
    [InlineData(1280, 720, 1280, 720)]
    [InlineData(1920, 1080, 1280, 720)]
    [InlineData(2560, 1080, 1706.7f, 720)]
    [InlineData(600, 1200, 1280, 2560)]
    public void Panels_keep_to_their_edge_in_every_window(float width, float height, float wide, float high)
    {
        var status = canvas.Panel().Sized(300, 110).At(Side.TopLeft, 16, 16);
        var attack = canvas.Button(Icon.Bite).Round(110).At(Side.BottomRight, 40, 30);
        var popup = canvas.Panel().Sized(460, 240).At(Side.Centre);
        world.Screen.Resize(width, height);
        world.Tick();
        Assert.Equal((wide, high), (world.Screen.Width, world.Screen.Height), new Near(.1f));
        Assert.Equal(new(16, 16, 300, 110), status.Area);
        Assert.Equal((wide - 150, high - 140), (attack.Area.X, attack.Area.Y), new Near(.1f));
        Assert.Equal((wide / 2, high / 2), (popup.Area.Centre.X, popup.Area.Centre.Y), new Near(.1f));
    }

    [Fact]
    public void Rows_and_columns_share_their_room()
    {
        var card = canvas.Panel().Sized(300, 400).Stacked(10, 20);
        card.Title("Create your wolf");
        var list = card.List();
        var row = card.Row();
        var random = row.Button("Random").Wide(100);
        var enter = row.Button("Enter").Main().Grow();
        world.Tick();
        // Margin 20 leaves 300 - 40 = 260 across and puts the row at 400 - 20 - 44 = 336. Enter
        // gets 260 - 100 - 10 = 150, and the list ends one gap higher, at 326.
        Assert.Equal(new(20, 336, 260, 44), row.Area);
        Assert.Equal((new(20, 336, 100, 44), new Area(130, 336, 150, 44)), (random.Area, enter.Area));
        Assert.Equal(326, list.Area.Bottom, .01f);
    }

    sealed class Near(float by) : IEqualityComparer<(float, float)>
    {
        public bool Equals((float, float) a, (float, float) b) => MathF.Abs(a.Item1 - b.Item1) < by && MathF.Abs(a.Item2 - b.Item2) < by;
        public int GetHashCode((float, float) pair) => 0;
    }
}
