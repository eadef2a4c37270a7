using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What there is to tell: a question with yes and no, or a notice that is only to be confirmed.</summary>
public readonly record struct Notice(Text Content, bool Asks = true, Text? Title = null);

/// <summary>
/// A screen or window that talks with the player and the server. While it waits for an answer nothing can be pressed; whatever goes
/// wrong, it can be used again afterwards.
/// </summary>
public abstract class Dialogue : Component
{
    Loading_Overlay? _loading_ins;

    /// <summary>By their codes.</summary>
    protected virtual IReadOnlyList<Notice> Notices => [];

    protected bool Is_Loading => _loading_ins?.Object.IsGone == false;

    protected void Start_Loading()
    {
        if (!Is_Loading)
            _loading_ins = Loading_Overlay.Open(World);
    }

    protected void End_Loading()
    {
        if (Is_Loading)
            _loading_ins!.Object.Remove();
        _loading_ins = null;
    }

    /// <summary>The answer is the message "OnPopup_Notice_Yes" or "OnPopup_Notice_No" with the code.</summary>
    /// <param name="values">For the places {0}, {1} and so on of its texts.</param>
    protected Popup_Notice? Create_Notice(int code, params ReadOnlySpan<object?> values)
    {
        var notice = Notices[code];
        var content = World.Say(notice.Content, values);
        var popup = notice.Asks ? Popup_Notice.Ask(this, code, content) : Popup_Notice.Tell(this, code, content);
        if (notice.Title is { } title)
            popup?.title.Text = World.Say(title, values);
        return popup;
    }

    /// <summary>A line that goes by itself.</summary>
    protected void Tell(Text text, params ReadOnlySpan<object?> values) => Popup_Notification.Show(World, World.Say(text, values));

    /// <summary>Nothing can be pressed until the answer is there. A failure is told, if there is something to say about it.</summary>
    protected void Wait_For(Asked asked, Action<Reply> take, Text? failure = null)
    {
        Start_Loading();
        asked.Then(this, reply =>
        {
            End_Loading();
            if (reply.Failed && failure is { } text)
                Tell(text);
            take(reply);
        });
    }

    /// <summary>
    /// Buys something. It is given when the server has taken the price, even if this has been closed by then. Otherwise the player is told
    /// that nothing was bought.
    /// </summary>
    protected void Spend(int price, Action bought) => Buy(World.Pay(price), bought);

    /// <summary>The same when the server itself gives what is paid for.</summary>
    protected void Buy(Asked paying, Action bought)
    {
        Start_Loading();
        paying.Then(UserManager.In(World), reply =>
        {
            End_Loading();
            if (!reply.Failed)
                bought();
            else
            {
                Tell(Texts.NotPaid);
                World.Read_Points();
            }
        });
    }

    protected override void Ended() => End_Loading();

    [ByName] protected virtual void OnPopup_Notice_Yes(int code) { }
    [ByName] protected virtual void OnPopup_Notice_No(int code) { }
}
