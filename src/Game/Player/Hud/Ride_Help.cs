using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Tells whoever hangs on a large animal by himself that it will not tire of him, until he has read it a few times.</summary>
public sealed class Ride_Help : Component
{
    const float After = 5;
    const int Learnt = 3;

    float seconds;

    protected override void Step(float dt)
    {
        var before = seconds;
        seconds = GameManager.In(World).player?.Get<Player_Animal>() is { Rides_Alone: true } ? seconds + dt : 0;
        if (before >= After || seconds < After || World.Record.Uses_Of(Texts.RidesAlone.English) >= Learnt)
            return;
        World.Record.Count_Use(Texts.RidesAlone.English);
        Popup_Notification.Show(World, World.Say(Texts.RidesAlone));
    }
}
