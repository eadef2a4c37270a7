/*
 * Colours its button in each step by what the player's wolf is doing and by its howl_state.
 */
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Bright when the wolf can howl, and yellow when another one has called it.</summary>
public sealed class Button_Howling : Component
{
    static readonly Colour called = Colour.Of(0xffd84a);

    Button button = null!;

    protected override void Wake() => button = Object.Need<Button>();

    protected override void Step(float dt)
    {
        // Without a wolf the last colour stays.
        if (GameManager.In(World).player?.Get<Player_Wolf>() is not { } wolf)
            return;
        var stands = wolf._characterState is AnimalState.Idle or AnimalState.Eating or AnimalState.Drinking;
        // The call is tested first, so a called wolf that stands shows yellow; walking or running
        // without a call is faded.
        button.Colour = wolf.howl_state == 1 && (stands || wolf._characterState is AnimalState.Walking or AnimalState.Running) ? called
            : stands ? Theme.Ink : Theme.Quiet.Faded(.5f);
    }
}
