using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A moment is a sniff. Held for longer it shows where the scents come from.</summary>
public sealed class Button_Smell : Component
{
    const float FindsAfter = 1;

    Button button = null!;
    float pointerDownTime;

    RadarArrows? Radar => World.Camera?.Get<RadarArrows>();

    protected override void Wake()
    {
        button = Object.Need<Button>();
        button.Up += () => Radar?.Forget();
    }

    protected override void Step(float dt)
    {
        if (GameManager.In(World).player is not { } wolf)
            return;
        pointerDownTime = button.IsPressed ? pointerDownTime + dt : 0;
        if (pointerDownTime > FindsAfter)
            Radar?.Show();
        button.Colour = wolf.Need<Animal_Data>().animals_state
            is AnimalState.Idle or AnimalState.Walking or AnimalState.Running or AnimalState.Creeping
            ? Theme.Ink : Theme.Quiet.Faded(.5f);
    }
}
