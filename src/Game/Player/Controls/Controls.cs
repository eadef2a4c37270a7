using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Sticks and buttons that steer the player's animal. Each key presses its button, so both always do the same.</summary>
public static class Controls
{
    // So that its knob travels exactly 100: the speed depends on that.
    const float RunStickHeight = 256;

    public static void Add_Controls(this Canvas canvas)
    {
        var joystick = canvas.Piece<Joystick>().Sized(150, 150).At(Side.BottomLeft, 40, 36).With(out Joystick_Shade _);
        joystick.Keycap(Key.W).At(Side.Top, 0, 7);
        joystick.Keycap(Key.S).At(Side.Bottom, 0, 7);
        joystick.Keycap(Key.A).At(Side.Left, 7);
        joystick.Keycap(Key.D).At(Side.Right, 7);

        var run = canvas.Piece<Stick>().Sized(72, RunStickHeight).At(Side.BottomRight, 28, 36).With(out RunStick stick);
        run.Keycap(Key.LeftShift).At(Side.Top, 0, 6);
        run.Keycap(Key.C).At(Side.Bottom, 0, 6);
        var spurt = canvas.Glass().Sized(72, 27).InRow(5, 5).At(Side.BottomRight, 28, 36 + RunStickHeight + 8);
        spurt.Keycap(Key.Q);
        stick.scroll = spurt.Bar(Theme.Amber, 8).Grow();
        canvas.Hint(Texts.Sprint, () => stick.runStick_boost).At(Side.BottomRight, 106, 36 + RunStickHeight + 11);
        canvas.Hint(Texts.Run, () => stick.axis.Y > 0).At(Side.BottomRight, 106, 14 + RunStickHeight);
        canvas.Hint(Texts.Creep, () => stick.axis.Y < 0).At(Side.BottomRight, 106, 40);

        canvas.Hint(Texts.TurnView, () =>
            canvas.World.Input is { CursorLocked: true } mouse && mouse.Held(MouseButton.Right), learntAfter: 1)
            .At(Side.Bottom, 0, 12);

        var attack = canvas.Button(Icon.Bite).Round(110).At(Side.BottomRight, 130, 36).By(Key.Space).With(out Button_Attack charge);
        charge.scroll = attack.Ring(Theme.Amber, 7).Filling();
        charge.verb = attack.Caption("").At(Side.Top, 10, -18);
        (charge.verb.Colour, charge.verb.Shaded) = (Theme.Ink, true);

        var wolfOnly = canvas.Group().Filling().With(out Wolf_Controls _);
        var howl = wolfOnly.Button(Icon.Howl).Round(58).At(Side.BottomRight, 262, 36).By(Key.H).Taps("Set_Howling")
            .With(out Button_Howling _);
        var smell = wolfOnly.Button(Icon.Nose).Round(58).At(Side.BottomRight, 256, 110).By(Key.R).Holds("Set_Smell")
            .With(out Button_Smell _);
        var eyes = wolfOnly.Button(Icon.Eye).Round(58).At(Side.BottomRight, 202, 164).By(Key.V).Taps("Set_Camera_Focus");
        var voice = canvas.Button(Icon.Voice).Round(58).At(Side.BottomRight, 125, 169).By(Key.T).With(out Button_Voice _);
        var couples = wolfOnly.Group().Filling().With(out Button_Mating love);
        love.button = couples.Button(Icon.Heart).Round(58).At(Side.BottomRight, 202, 234).By(Key.X).Taps("Set_Mating");
        couples.Hint(Texts.Mate, () => love.button.IsPressed).At(Side.BottomRight, 266, 254);
        wolfOnly.Hint(Texts.Howl, () => howl.IsPressed).At(Side.BottomRight, 326, 56);
        wolfOnly.Hint(Texts.Scent, () => smell.IsPressed).At(Side.BottomRight, 320, 130);
        wolfOnly.Hint(Texts.Eyes, () => eyes.IsPressed).At(Side.BottomRight, 266, 184);
        canvas.Hint(Texts.Speak, () => voice.IsPressed).At(Side.BottomRight, 125, 233);
    }

    static Label Hint(this Element above, Text says, Func<bool> isUsed, int learntAfter = 3)
    {
        var label = above.Text(bold: true).With(out Hint hint);
        (label.Shaded, label.Size) = (true, Theme.SmallSize);
        (hint.says, hint.Is_Used, hint.Learnt_After) = (says, isUsed, learntAfter);
        return label;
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

/// <summary>What only a grown wolf can do is not offered to a cub.</summary>
public sealed class Wolf_Controls : Component
{
    Group controls = null!;

    protected override void Wake() => controls = Object.Need<Group>();

    protected override void Step(float dt) =>
        controls.Enabled = GameManager.In(World).player is not { } player || player.Get<Player_Wolf>() != null;
}

/// <summary>Takes the stick out of the way of those who walk by keys, and brings it back when they rest.</summary>
public sealed class Joystick_Shade : Component
{
    const float ReturnsAfter = 20, FadeSeconds = .4f;

    static readonly Key[] keys = [Key.W, Key.A, Key.S, Key.D, Key.Up, Key.Left, Key.Down, Key.Right];

    Joystick stick = null!;
    float unused = ReturnsAfter;

    protected override void Wake() => stick = Object.Need<Joystick>();

    protected override void Step(float dt)
    {
        unused += dt;
        foreach (var key in keys)
            if (World.Input.Held(key))
                unused = 0;
        // Whoever hangs on another animal goes where that goes.
        if (GameManager.In(World).player?.Get<Player_Animal>() is { Hangs: true })
            unused = ReturnsAfter - 1;
        stick.Alpha = Angles.StepTowards(stick.Alpha, unused < ReturnsAfter ? 0 : 1, dt / FadeSeconds);
    }
}
