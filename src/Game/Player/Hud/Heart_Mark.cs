using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Over a wolf: the heart of one that waits for her partner, and how far her unborn cubs have grown.</summary>
public sealed class Heart_Mark : Component
{
    const float Height = 1.9f; // metres above the ground
    const float Side = 44; // points

    static readonly Lettering words = new(16, Theme.Ink, Bold: true, Shaded: true);

    Player_Wolf wolf = null!;
    Pregnancy pregnancy = null!;

    protected override void Wake() => (wolf, pregnancy) = (Object.Need<Player_Wolf>(), Object.Need<Pregnancy>());

    protected override void DrawOverlay(Overlay overlay)
    {
        var waits = wolf.Waits_For_Partner;
        if (!waits && pregnancy.unborn == 0 || GameManager.In(World).popup_flag
            || World.Camera?.ToScreen(Object.Position + Vector3.UnitY * Height * Object.Scale) is not { } at)
            return;
        var beat = waits ? 1 + .12f * MathF.Sin(World.Time * 5) : 1;
        overlay.Icon(Icon.Heart, Area.Around(at, Side * beat, Side * beat), Theme.Red);
        var above = waits ? World.Say(Get<NetView>()!.IsMine ? Texts.HeComesFromBehind : Texts.ComeFromBehind) : $"{pregnancy.growth:F0} %";
        overlay.Text(above, at - new Vector2(0, Side / 2 + words.Size * 1.5f), words, Align.Centre);
    }
}
