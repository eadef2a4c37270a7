using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Tells the player that his wolf has reached a new level.</summary>
public sealed class Popup_Levelup : Popup
{
    Label level = null!;

    /// <summary>One that is still open tells of the newer level too.</summary>
    public static Popup_Levelup? Open(World world)
    {
        var popup = world.Find<Popup_Levelup>() ?? Open<Popup_Levelup>(world);
        popup?.level.Text = $"{world.Record.USER_LEVEL}";
        return popup;
    }

    public void OnClose()
    {
        GameManager.In(World).Set_Character_Info_Popup(World.Open_Window() != null);
        Object.Remove();
    }

    protected override void Wake()
    {
        var window = Lay_Out(360, 260, Sounds.ui_levelup).Aligned(Align.Centre);
        window.Gap = 4;
        // The proud head looks out over the edge.
        var head = window.Group().Tall(62);
        head.Piece<Rays>().AtPoint(156, 8).Sized(340, 340);
        head.Icon(Icon.Wolf, 108).AtPoint(156, 4);
        window.Title(World.Say(Texts.LevelUp)).Aligned(Align.Centre);
        level = window.Text(colour: Theme.Amber, bold: true).Aligned(Align.Centre);
        level.Size = 34;
        window.Space();
        window.Button(World.Say(Texts.Close), OnClose).Main().Wide(140).By(Key.Escape, Key.Enter);
    }

    protected override void Begin() => GameManager.In(World).Set_Character_Info_Popup(true);
}
