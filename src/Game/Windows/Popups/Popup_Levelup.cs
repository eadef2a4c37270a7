using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Tells the player that his wolf, or something that it can do, has reached a new level. In the wild the hunt goes on behind it.
/// </summary>
public sealed class Popup_Levelup : Popup
{
    Panel window = null!;
    Label title = null!, level = null!;

    public static Popup_Levelup? Open(World world) => Open(world, Texts.LevelUp, world.Record.USER_LEVEL);

    /// <summary>It takes the place of one that is still open, perhaps behind a window.</summary>
    /// <param name="what">Has risen.</param>
    public static Popup_Levelup? Open(World world, Text what, int level)
    {
        world.Find<Popup_Levelup>()?.OnClose();
        var popup = Open<Popup_Levelup>(world);
        if (popup != null)
            (popup.title.Text, popup.level.Text) = (world.Say(what), $"{level}");
        return popup;
    }

    public void OnClose() => Object.Remove();

    protected override void Wake()
    {
        window = Lay_Out(360, 220, Sounds.ui_levelup).Aligned(Align.Centre);
        window.Gap = 4;
        Object.Need<ArrowKeys>().SparesGame = true;
        // The proud head looks out over the edge.
        var head = window.Group().Tall(62);
        head.Piece<Rays>().AtPoint(156, 8).Sized(340, 340);
        head.Icon(Icon.Wolf, 108).AtPoint(156, 4);
        title = window.Title("").Aligned(Align.Centre);
        level = window.Text(colour: Theme.Amber, bold: true).Aligned(Align.Centre);
        level.Size = 34;
        window.Space();
        window.Button(World.Say(Texts.Close), OnClose).Main().Wide(140).By(Key.Escape, Key.Enter);
    }

    protected override void Step(float dt)
    {
        base.Step(dt);
        var (shade, covers) = (Object.Need<Panel>(), World.Interface.Window != null);
        (shade.Surface, shade.Solid, window.Solid) = (covers ? Theme.Shade : default, covers, covers);
        // Above the buttons it hides neither the prey nor a warning, nor what others say.
        window.At(covers ? Side.Centre : Side.Right, covers ? 0 : 16, covers ? 0 : -92);
    }
}
