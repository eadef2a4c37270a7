using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Everything that lies over the world while a player's animal lives in it.</summary>
public static class Hud
{
    /// <summary>On the main canvas, which vanishes with the animal's death.</summary>
    public static Canvas Add_Hud(this Canvas canvas)
    {
        canvas.Glass().Sized(300, 110).At(Side.TopLeft, 16, 16).With(out Panel_User_Info _);
        canvas.Column(18).Wide(320).At(Side.TopRight, 16, 16).With(out PanelButtonTopRight _);
        canvas.Add_Controls();
        canvas.Add_Talk();
        canvas.With(out Ride_Help _);
        canvas.With(out Wound_Help wounds);
        // Below the place of a notification and of a newcomer's first help.
        wounds.board = canvas.Glass().InRow(10, 16).At(Side.Top, 0, 174);
        wounds.board.Icon(Icon.Heart, 20, Theme.Red);
        wounds.board.Text(canvas.World.Say(Texts.Wounded), bold: true);
        canvas.Panel().Filling().With(out UIFader _);
        return canvas;
    }

    public static void Add_Hud(this Content content)
    {
        content.Add(nameof(GameOver), static thing => thing.Add<GameOver>());
    }
}
