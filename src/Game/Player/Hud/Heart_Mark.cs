using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Over a wolf: the heart of one that waits for her partner, and how far her unborn cubs have grown.</summary>
public sealed class Heart_Mark : Component
{
    const float Height = 1.9f, Side = 44;

    Player_Wolf wolf = null!;

    protected override void Wake() => wolf = Object.Need<Player_Wolf>();

    protected override void Step(float dt) => wolf.Check_Birth();

    protected override void DrawOverlay(Overlay overlay)
    {
        var waits = wolf.Waits_For_Partner;
        if (!waits && wolf.unborn == 0 || GameManager.In(World).popup_flag
            || World.Camera?.ToScreen(Object.Position + Vector3.UnitY * Height * Object.Scale) is not { } at)
            return;
        var beat = waits ? 1 + .12f * MathF.Sin(World.Time * 5) : 1;
        overlay.Icon(Icon.Heart, Area.Around(at, Side * beat, Side * beat), Theme.Red);
        if (!waits)
            overlay.Text($"{wolf.pregnancy:F0} %", at + new Vector2(0, Side / 2), new(16, Theme.Ink, Bold: true, Shaded: true), Align.Centre);
    }
}
