using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// The longer it is held, the farther the blow carries. After a full second the animal bites on to whatever it touches, until the button
/// is let go.
/// </summary>
public sealed class Button_Attack : Component
{
    /// <summary>Closes with the charge.</summary>
    public Image? scroll;

    /// <summary>Tells what the button does when that is no bite.</summary>
    public Label? verb;

    float pointerDownTime;
    bool pointerDownFlag;
    SceneObject? carriedBefore;

    Player_Animal? Player => GameManager.In(World).player?.Get<Player_Animal>();

    protected override void Wake()
    {
        var button = Object.Need<Button>();
        button.Down = () => (pointerDownFlag, carriedBefore) = (true, Player?.Carried);
        button.Up = Release;
    }

    protected override void Step(float dt)
    {
        if (pointerDownFlag)
            pointerDownTime = MathF.Min(1, pointerDownTime + dt);
        scroll?.Fill = pointerDownTime;
        Player?.useHangOn = pointerDownTime >= 1;
        verb?.Text = Verb is { } now ? World.Say(now) : "";
    }

    Text? Verb => Player switch
    {
        null => null,
        // Riders do it no harm, and it never dies of lying.
        { Hangs: true, Has_Felled: true } => Texts.LetGoAndBite,
        { Hangs: true } => Texts.LetGo,
        { Carried: not null } => Texts.Drop,
        { May_Pick_Up: true } => Texts.PickUp,
        { _characterState: AnimalState.Eating } => null,
        _ => pointerDownTime < 1 ? Texts.Bite : Texts.BiteOn,
    };

    void Release()
    {
        pointerDownFlag = false;
        if (Player is { Hangs: true } hanging)
            hanging.HangOff();
        // What it has seized in this very press it keeps.
        else if (pointerDownTime > 0 && Player is { } striking && (striking.Carried == null || striking.Carried == carriedBefore))
            striking.Set_Attack(striking.Get_Attack(pointerDownTime));
        pointerDownTime = 0;
    }
}
