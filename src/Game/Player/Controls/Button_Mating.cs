using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Only there for a female at home who may have cubs, and bright while she stands.</summary>
public sealed class Button_Mating : Component
{
    Button button = null!;

    protected override void Wake() => button = Object.Need<Button>();

    protected override void Step(float dt)
    {
        var wolf = GameManager.In(World).player?.Get<Player_Wolf>();
        button.Enabled = wolf is { May_Mate: true };
        button.Colour = wolf is { _characterState: AnimalState.Idle } ? Theme.Ink : Theme.Quiet.Faded(.5f);
    }
}
