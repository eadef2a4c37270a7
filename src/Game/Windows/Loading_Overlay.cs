using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Paw prints that run over the darkened screen. Until it is removed, nothing else on the screens answers.</summary>
public sealed class Loading_Overlay : Component
{
    const int Prints = 5;
    const float RoundSeconds = 1.5f;

    // Most answers come at once, and the screen should not flicker for them.
    const float Patience = .35f, FadeSeconds = .2f;

    readonly Image[] prints = new Image[Prints];
    Panel shade = null!;
    float seconds;

    public static Loading_Overlay? Open(World world) =>
        world.Interface.Main?.Object.AddChild(nameof(Loading_Overlay)).Add<Loading_Overlay>();

    protected override void Wake()
    {
        Object.Add<WaitingOverlay>();
        shade = Object.Add<Panel>().Filling();
        (shade.Surface, shade.Alpha) = (Theme.Shade, 0);
        for (var i = 0; i < Prints; i++)
        {
            prints[i] = shade.Icon(Icon.Paw, 34, Theme.Amber).At(Side.Centre);
            // Left and right, as a wolf goes.
            prints[i].Offset = new((i - Prints / 2) * 52, i % 2 * 24 - 12);
        }
    }

    protected override void Step(float dt)
    {
        seconds += dt;
        shade.Alpha = Math.Clamp((seconds - Patience) / FadeSeconds, 0, 1);
        for (var i = 0; i < Prints; i++)
        {
            var since = (seconds / RoundSeconds - (float)i / Prints + 1) % 1;
            prints[i].Alpha = seconds / RoundSeconds * Prints < i ? 0 : 1 - since;
        }
    }
}

public static class Waiting
{
    /// <summary>Until the answer comes nothing on the screens can be pressed: <c>GetFriends(name).Busy(World).Then(this, Show)</c>.</summary>
    public static Asked Busy(this Asked question, World world)
    {
        if (Loading_Overlay.Open(world) is { } overlay)
            question.Then(overlay, _ => overlay.Object.Remove());
        return question;
    }
}
