using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A line at the top of the screen that goes by itself. Several stand one below the other.</summary>
public sealed class Popup_Notification : Popup
{
    const float Seconds = 5;
    const int PlaceSize = 37;
    const float FadingSeconds = .25f;

    public Label description = null!;
    bool is_place;

    /// <summary>The name of a place stands in the landscape itself, without a board.</summary>
    public static void Show_Place(World world, string name)
    {
        if (Show(world, name) is not { } popup)
            return;
        popup.Object.Need<Panel>().Surface = default;
        (popup.description.Size, popup.description.Shaded, popup.description.Alpha, popup.is_place) = (PlaceSize, true, 0, true);
    }

    public static Popup_Notification? Show(World world, string text)
    {
        if (Canvas_Of(world) is not { } canvas)
            return null;
        var column = canvas.Object.Child("Notifications")?.Get<Group>()
            ?? canvas.Column().At(Side.Top, 0, 24).Named("Notifications");
        // Above a window that was opened since the last one.
        column.Object.Parent = null;
        column.Object.Parent = canvas.Object;
        var popup = column.Object.AddChild(nameof(Popup_Notification)).Add<Popup_Notification>();
        popup.description.Text = text;
        return popup;
    }

    protected override void Wake()
    {
        var board = Object.Add<Panel>().Wide(520).Stacked(0, 12);
        (board.LeastHeight, board.BlocksPointer) = (80, false);
        description = board.Text(bold: true).Aligned(Align.Centre).Grow();
        board.Sliding().Play("Modal Window In");
    }

    protected override void Begin() => Start(_Destroy(Seconds));

    // A window that covers the landscape covers the name in it too.
    protected override void Step(float dt)
    {
        if (is_place)
            description.Alpha = Angles.StepTowards(description.Alpha, World.Interface.Window == null ? 1 : 0, dt / FadingSeconds);
    }
}
