using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Only there for a female at home who may have cubs, and bright while she stands.</summary>
public sealed class Button_Mating : Component
{
    public Button button = null!;

    Group place = null!;

    protected override void Wake() => place = Object.Need<Group>();

    protected override void Step(float dt)
    {
        var wolf = GameManager.In(World).player?.Get<Player_Wolf>();
        place.Enabled = wolf is { May_Mate: true };
        button.Colour = wolf is { _characterState: AnimalState.Idle } ? Theme.Ink : Theme.Quiet.Faded(.5f);
    }
}
