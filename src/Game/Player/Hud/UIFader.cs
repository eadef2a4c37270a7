using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Covers the screen until the player's animal stands in the world.</summary>
public sealed class UIFader : Component
{
    const float Seconds = .5f;

    Panel uiElement = null!;
    float wanted = 1;
    bool waits = true;

    public void FadeOut() => wanted = 0;

    protected override void Wake()
    {
        uiElement = Object.Need<Panel>();
        uiElement.Surface = new(Colour.Of(0x101417));
    }

    protected override void Step(float dt)
    {
        if (waits && GameManager.In(World).player != null)
        {
            waits = false;
            FadeOut();
        }
        uiElement.Alpha = Angles.StepTowards(uiElement.Alpha, wanted, dt / Seconds);
    }
}
