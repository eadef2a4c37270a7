using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Sticks and buttons that steer the player's animal. Each key presses its button, so both always do the same.</summary>
public static class Controls
{
    public static Canvas Add_Controls(this World world)
    {
        var canvas = world.Canvas("Controls");
        canvas.Piece<Joystick>().Sized(150, 150).At(Side.BottomLeft, 40, 36);
        var run = canvas.Piece<Stick>().Sized(72, 250).At(Side.BottomRight, 28, 36).With(out RunStick stick);
        stick.scroll = run.Bar(Theme.Amber, 6).Wide(60).At(Side.Top, 0, -14);

        var attack = canvas.Button(Icon.Bite).Round(110).At(Side.BottomRight, 130, 36).By(Key.Space).With(out Button_Attack charge);
        charge.scroll = attack.Ring(Theme.Amber, 7).Filling();
        canvas.Button(Icon.Howl).Round(58).At(Side.BottomRight, 262, 36).By(Key.H).Taps("Set_Howling");
        canvas.Button(Icon.Nose).Round(58).At(Side.BottomRight, 256, 110).By(Key.R).Holds("Set_Smell");

        var actions = canvas.Row(8).At(Side.TopRight, 16, 16);
        actions.Button(Icon.Dung).Round(52).By(Key.B).Holds("Set_Sheeting");
        actions.Button(Icon.Mark).Round(52).By(Key.U).Holds("Set_Pissing");
        actions.Button(Icon.Claws).Round(52).By(Key.G).Holds("Set_Diging");
        actions.Button(Icon.Dance).Round(52).By(Key.N).Holds("Set_Dance");
        return canvas;
    }

    /// <summary>Tells the player's animal when it is pressed, and when it is released.</summary>
    public static Button Holds(this Button button, string message)
    {
        button.Down = () => GameManager.In(button.World).player?.Send(message, true);
        button.Up = () => GameManager.In(button.World).player?.Send(message, false);
        return button;
    }

    public static Button Taps(this Button button, string message)
    {
        button.Up = () => GameManager.In(button.World).player?.Send(message);
        return button;
    }
}
