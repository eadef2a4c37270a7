using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Watches whether the server can be reached at all. Without a network the game can only be ended.</summary>
public sealed class Internet_Manager : Component
{
    Link<Popup_Notice> popup_notice_instance;

    // A server on this machine needs no network.
    bool IsReachable => World.Application.HasNetwork
        || Uri.TryCreate($"http://{World.Record.START_SERVER}", UriKind.Absolute, out var server) && server.IsLoopback;

    protected override void Step(float dt)
    {
        if (!IsReachable)
            Create_Notice();
    }

    void Create_Notice()
    {
        if (popup_notice_instance.Target == null)
            popup_notice_instance = Popup_Notice.Tell(this, 0, World.Say(Texts.NetworkDown));
    }

    [ByName] void OnPopup_Notice_Yes(int code) => World.Application.Quit();
}
