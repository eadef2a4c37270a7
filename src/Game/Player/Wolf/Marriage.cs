using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// A proposal to the player of this wolf. It lives as long as the wolf does, on his client and on that of whoever asked him: when he
/// dies or leaves before he has answered, both are free again. The server marries only whom both have told it.
/// </summary>
public sealed class Marriage : Component
{
    // The codes by which answers come back.
    const int Ask_Consent = 3, Wedding = 4, Refusal = 5, Left = 9;

    // Seconds for which the question of somebody who was refused does not come up again.
    const float Rest = 300;

    /// <summary>Who asks him. On the client of that one it is himself.</summary>
    RoomPlayer? suitor;

    Record Saved => World.Record;
    UserManager Account => UserManager.In(World);
    NetView View => Object.Need<NetView>();

    /// <summary>False when that player has no grown wolf here.</summary>
    public static bool Propose(World world, RoomPlayer to)
    {
        var his = Of(world, to.Nickname);
        his?.Propose(to);
        return his != null;
    }

    /// <summary>The server has ended the marriage. The other one hears of it if he is here.</summary>
    public static void Tell_Of_Divorce(World world, string partner) => Of(world, partner)?.View.Call(nameof(Net_Divorce), To.OwnerOrMaster);

    /// <summary>Tells him why he does not stay at home.</summary>
    internal static void Lead_Out(World world, string partner)
    {
        world.Close_Windows();
        if (GameManager.In(world).player?.Get<Marriage>() is { } own)
            Popup_Notice.Tell(own, Left, world.Say(Texts.IsLeft, partner));
        else
            world.Leave_For(Travel.Selection);
    }

    static Marriage? Of(World world, string player)
    {
        foreach (var wolf in GameManager.In(world).players)
            if (wolf.Get<Marriage>() is { } marriage && marriage.View.Owner?.Nickname == player)
                return marriage;
        return null;
    }

    void Propose(RoomPlayer to)
    {
        (suitor, Saved.USER_MARRY_PROGRESS) = (World.Room.Me, true);
        Account.AskMarry(Saved.USER_NAME, to.Nickname).Then(this, reply =>
        {
            if (reply.Text == Replies.Success)
                View.Call(nameof(Net_Request_Marry), to);
            else
                End(Texts.NotMarried);
        });
    }

    [NetCall(From.Anyone)]
    void Net_Request_Marry()
    {
        if (!View.IsMine || View.Sender is not { } asking)
            return;
        if (!Saved.USER_MARRY_POSSIBLE || Saved.USER_MARRY_PROGRESS || Has_Refused(asking.Nickname))
        {
            View.Call(nameof(Net_Marry_Refuse), asking);
            return;
        }
        (suitor, Saved.USER_MARRY_PROGRESS) = (asking, true);
        Popup_Notice.Ask(this, Ask_Consent, World.Say(Texts.AskConsent, asking.Nickname));
    }

    [NetCall]
    void Net_Marry_Refuse()
    {
        if (!Is_Answer)
            return;
        End(null);
        Announce(Refusal, Texts.MarriageRefused);
    }

    /// <summary>He said yes. To whom one is married tells the server.</summary>
    [NetCall]
    void Net_Marry()
    {
        if (Is_Answer)
            // Also when the other one has gone home meanwhile.
            Account.GetMarry(Saved.USER_NAME, Saved.USER_GENDER).Then(Account, reply =>
            {
                if (reply[1] != "")
                    Marry(reply[1]);
                else
                    End(Texts.NotMarried);
            });
    }

    [NetCall(From.Partner)]
    void Net_Divorce() => World.Read_Family();

    bool Has_Refused(string name) => GameManager.In(World).user_refused.TryGetValue(name, out var then) && World.Time - then < Rest;

    /// <summary>It comes from him whom this player has asked.</summary>
    bool Is_Answer => suitor?.IsMe == true;

    [ByName]
    void OnPopup_Notice_Yes(int code)
    {
        if (code == Wedding)
            World.Leave_For(Travel.Home);
        else if (code == Left)
            World.Leave_For(Travel.Selection);
        if (code != Ask_Consent || suitor is not { } other)
            return;
        var (dad, mom) = Saved.USER_GENDER == 0 ? (Saved.USER_NAME, other.Nickname) : (other.Nickname, Saved.USER_NAME);
        Account.SetMarry(dad, mom).Busy(World).Then(this, reply =>
        {
            var married = reply.Text == Replies.Success;
            View.Call(married ? nameof(Net_Marry) : nameof(Net_Marry_Refuse), other);
            if (married)
                Marry(other.Nickname);
            else
                End(Texts.NotMarried);
        });
    }

    [ByName]
    void OnPopup_Notice_No(int code)
    {
        if (code != Ask_Consent || suitor is not { } other)
            return;
        GameManager.In(World).user_refused[other.Nickname] = World.Time;
        View.Call(nameof(Net_Marry_Refuse), other);
        End(null);
    }

    void Marry(string partner)
    {
        End(null);
        (Saved.USER_PARTNER, Saved.USER_MARRY_POSSIBLE) = (partner, false);
        Announce(Wedding, Texts.Married);
    }

    /// <summary>The own wolf hears the answer: the other one may be gone by then.</summary>
    void Announce(int code, Text news)
    {
        if (GameManager.In(World).player?.Get<Marriage>() is { } own)
            Popup_Notice.Tell(own, code, World.Say(news));
    }

    void End(Text? why)
    {
        (suitor, Saved.USER_MARRY_PROGRESS) = (null, false);
        if (why is { } told)
            Popup_Notification.Show(World, World.Say(told));
    }

    protected override void Ended()
    {
        if (suitor != null)
            End(null);
    }
}
