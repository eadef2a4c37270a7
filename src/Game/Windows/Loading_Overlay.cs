using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Paw prints that run over the darkened screen. Until it is removed, nothing else on the screens answers.</summary>
public sealed class Loading_Overlay : Component
{
    Panel shade = null!;
    Paw_Prints prints = null!;

    public static Loading_Overlay? Open(World world) =>
        world.Interface.Main?.Object.AddChild(nameof(Loading_Overlay)).Add<Loading_Overlay>();

    protected override void Wake()
    {
        Object.Add<WaitingOverlay>();
        shade = Object.Add<Panel>().Filling();
        shade.Surface = Theme.Shade;
        shade.Paw_Prints().At(Side.Centre).With(out prints);
    }

    protected override void Step(float dt) => shade.Alpha = prints.Shown;
}

/// <summary>Paws that run along while something is on its way.</summary>
public sealed class Paw_Prints : Component
{
    const int Prints = 5;
    const float Side = 34, Stride = 52, Apart = 24;
    const float RoundSeconds = 1.5f;

    const float Patience = .35f; // seconds: most answers come at once, and the screen should not flicker for them
    const float FadeSeconds = .2f;

    readonly Image[] prints = new Image[Prints];
    float seconds;

    /// <summary>They run until that is there. Without it, as long as they exist.</summary>
    public Task? Awaited { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Shown => Math.Clamp((seconds - Patience) / FadeSeconds, 0, 1);

    protected override void Wake()
    {
        var ground = Object.Need<Group>().Sized((Prints - 1) * Stride + Side, Side + Apart);
        for (var i = 0; i < Prints; i++)
            // Left and right, as a wolf goes.
            prints[i] = ground.Icon(Icon.Paw, Side, Theme.Amber).At(Engine.Side.TopLeft, i * Stride, i % 2 * Apart);
    }

    protected override void Step(float dt)
    {
        seconds += dt;
        Object.Active = Awaited is not { IsCompleted: true };
        for (var i = 0; i < Prints; i++)
        {
            var since = (seconds / RoundSeconds - (float)i / Prints + 1) % 1;
            prints[i].Alpha = seconds / RoundSeconds * Prints < i ? 0 : (1 - since) * Shown;
        }
    }
}

public static class Waiting
{
    public static Group Paw_Prints(this Element above, Task? until = null)
    {
        var ground = above.Group().With(out Paw_Prints prints);
        prints.Awaited = until;
        return ground;
    }

    /// <summary>
    /// Until the answer comes nothing on the screens can be pressed: <c>GetFriends(name).Busy(World).Then(this, Show)</c>.
    /// </summary>
    public static Asked Busy(this Asked question, World world)
    {
        if (Loading_Overlay.Open(world) is { } overlay)
            question.Then(overlay, _ => overlay.Object.Remove());
        return question;
    }
}
