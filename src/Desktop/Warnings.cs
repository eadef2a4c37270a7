using Pawstead.Game;

namespace Pawstead.Desktop;

/// <summary>
/// Tells the player, as soon as there is a screen to do it on, what this machine cannot do for him. Each kind of fault once.
/// </summary>
sealed class Warnings : Component
{
    readonly HashSet<Text> known = [];
    readonly Queue<string> untold = [];
    Popup_Notice? shown;
    Every look = new(1);

    public static Warnings Of(World world)
    {
        if (world.Find<Warnings>() is { } known)
            return known;
        var warnings = world.Make("Warnings").Add<Warnings>();
        world.Keep(warnings.Object);
        return warnings;
    }

    public void Tell(Text warning, string about)
    {
        if (!known.Add(warning))
            return;
        var line = World.Say(warning, about);
        World.Log.Write(line);
        untold.Enqueue(line);
    }

    protected override void Step(float dt)
    {
        if (!look.Due(dt))
            return;
        if (World.Preferences.Fault is { } fault)
            Tell(Texts.NotStored, fault);
        // Above whatever else a screen has to tell: this may be the reason for it.
        if (untold.TryPeek(out var line) && shown is null or { Object.IsGone: true } && (shown = Popup_Notice.Tell(this, 0, line)) != null)
            untold.Dequeue();
    }

    [ByName] void OnPopup_Notice_Yes(int code) { }
}
