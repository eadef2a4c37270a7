using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>For those who paint the sky: the key C shows the next of several hours and weathers.</summary>
public sealed class SkyboxCheck : Component
{
    public (float Hour, int Weather)[] skybox = [];

    /// <summary>The one on show.</summary>
    public int focus;

    protected override void Begin() => Show();

    protected override void Step(float dt)
    {
        if (!World.Input.Pressed(Key.C))
            return;
        focus = (focus + 1) % skybox.Length;
        Show();
    }

    void Show()
    {
        if (World.Sky is not { } sky)
            return;
        (sky.Hour, sky.Weather) = skybox[focus];
        foreach (var thing in World.Objects)
            if (thing.Get<Downfall>() is { } falling)
            {
                falling.Emitting = sky.Weather == 2;
                falling.SettleAmount();
            }
        sky.SettleWeather();
    }
}
