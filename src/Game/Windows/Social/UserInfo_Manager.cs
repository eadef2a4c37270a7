using System.Globalization;
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// The player's own wolf: how it is, what it can do and be made better at, and the ways to its guild, its home and its mail. Whatever is
/// spent or given leaves the screen when the server has taken it.
/// </summary>
public sealed partial class UserInfo_Manager : Window
{
    // The codes by which answers come back.
    const int To_Hideout = 0, To_Shop = 1, To_Region = 2, Guild_Gains = 3, Guild_Rises = 4, Ask_Divorce = 5;

    protected override IReadOnlyList<Notice> Notices { get; } =
    [
        new(Texts.AskHideout, Title: Texts.Hideout), new(Texts.AskShop), new(Texts.AskGuildServer), new(Texts.GuildGains, Asks: false),
        new(Texts.GuildRises, Asks: false), new(Texts.AskDivorce),
    ];

    Record Saved => World.Record;
    UserManager Account => UserManager.In(World);

    /// <summary>None before the account has been read.</summary>
    Progress? Own_Progress => GameManager.In(World).player?.Get<Progress>() is { IsLoaded: true } progress ? progress : null;

    /// <summary>Raises a stat by one level.</summary>
    public void OnClick_Up(int index)
    {
        var stat = Wolf_Stats.All[index];
        var level = stat.Read(Saved) + 1;
        var cost = Wolf_Stats.Level_NeedPoint(index, level);
        if (Saved.USER_POINT == null)
            Wait_For(World.Read_Points(), _ => Set_LevelUP_Point(), Texts.NotPaid);
        else if (Saved.USER_POINT < cost)
            Create_Notice(To_Shop);
        else
            Buy(World.Buy(cost, name => Account.RaiseStat(name, index, level, cost)), () =>
            {
                stat.Write(Saved, level);
                GameManager.In(World).player?.Send("Set_Ability");
                Popup_Levelup.Open(World, stat.Name, level + 1);
                if (!Object.IsGone)
                    Set_LevelUP_Point();
            });
    }

    public void OnClick_Contribution()
    {
        if (Saved.CONTRIBUTION_NUMBER != "")
        {
            Give_Honour();
            return;
        }
        if (Popup_Input.Ask(this, World.Say(Texts.Contribution), World.Say(Texts.AboutContribution), "") is not { } popup)
            return;
        (popup.inputField.DigitsOnly, popup.inputField.Text) = (true, "0");
        popup.inputField.SelectAll();
    }

    public void OnClick_GuildName()
    {
        if (Saved.USER_GUILD == "")
            World.Leave_For(Travel.Guilds, through: null);
        else if (Saved.USER_GUILD_REGION != Saved.USER_REGION)
            Create_Notice(To_Region, Saved.USER_GUILD_REGION);
        else if (World.Territory.Kind == Territory_Kind.Guild_Hall)
            World.Open_Window("Guild_Manager");
        else
            Create_Notice(To_Hideout);
    }

    public void OnClick_Home() => World.Leave_For(Travel.Home);
    public void OnClick_Divorce() => Create_Notice(Ask_Divorce);
    public void OnClick_Message() => World.Open_Window(nameof(Message_Manager), over: true);
    public void OnClick_Option() => World.Open_Window(nameof(Option_Manager), over: true);

    /// <summary>The mark that tells of new mail.</summary>
    public void SetActive_Message(bool flag) => message.News = flag ? newMails : 0;

    protected override void OnPopup_Notice_Yes(int code)
    {
        switch (code)
        {
            case To_Hideout: Move_Scene_Agit(); break;
            case To_Shop: OnClick_Point(); break;
            case To_Region: GuildManager.In(World).Meet_Members(); Move_Scene_Agit(); break;
            case Ask_Divorce:
                Wait_For(Account.DeleteMarry(Saved.USER_NAME, Saved.USER_GENDER), Callback_DeleteMarry, Texts.NotDivorced);
                break;
        }
    }

    void Move_Scene_Agit() => World.Leave_For(Atlas.Territory_Of(Territory_Kind.Guild_Hall, Species).Scene);

    void Callback_DeleteMarry(Reply reply)
    {
        if (reply.Failed)
            return;
        Marriage.Tell_Of_Divorce(World, Saved.USER_PARTNER);
        World.Forget_Family();
        Set_Partner();
        if (World.Territory.Kind == Territory_Kind.Home)
            World.Leave_For(Travel.Selection, through: null);
    }

    void Callback_Message(Reply reply)
    {
        if (reply.Failed)
            return;
        newMails = reply.Number(0);
        SetActive_Message(true);
    }

    [ByName]
    void OnPopup_Input_Yes(string text)
    {
        if (Own_Progress is not { } progress
            || !int.TryParse(text.Trim() is { Length: > 0 } typed ? typed : "0", CultureInfo.InvariantCulture, out var amount))
            return;
        if (amount <= 0 || amount > progress.user_honor)
        {
            Tell(Texts.NotEnoughHonour);
            return;
        }
        (Saved.USER_CONTRIBUTION_HONOR, Saved.CONTRIBUTION_NUMBER) = (amount, $"{Guid.NewGuid():N}");
        Give_Honour();
    }

    [ByName] void OnPopup_Input_No() { }

    /// <summary>One gift after the other: until the server has answered the next press sends the same again.</summary>
    void Give_Honour()
    {
        if (Own_Progress is not { } progress)
            return;
        Start_Loading();
        // The server takes it from what it knows of, and the last fights may be news to it.
        Account.SetHonorAndExp(Saved.USER_NAME, progress.user_honor, progress.user_ex);
        // What has been given is taken, even if a bite closes the window meanwhile.
        GuildManager.In(World).DonateHonour(Saved.USER_NAME, Saved.USER_CONTRIBUTION_HONOR, Saved.CONTRIBUTION_NUMBER)
            .Then(progress, reply => Callback_DonateHonour(progress, Saved.USER_CONTRIBUTION_HONOR, reply));
    }

    void Callback_DonateHonour(Progress progress, int amount, Reply reply)
    {
        End_Loading();
        if (reply.Is_Lost)
        {
            Tell(Texts.NotGiven, amount);
            return;
        }
        Saved.CONTRIBUTION_NUMBER = "";
        if (reply.Failed)
        {
            Tell(Texts.NotTaken);
            return;
        }
        Saved.USER_HONOR = progress.user_honor = Math.Max(0, progress.user_honor - amount);
        // A fight that ended meanwhile has stored the honour as it was before.
        Account.SetHonorAndExp(Saved.USER_NAME, progress.user_honor, progress.user_ex);
        var rises = reply.Number(0) > Saved.USER_GUILD_LEVEL;
        Saved.USER_GUILD_LEVEL = reply.Number(0);
        progress.Object.Send("Set_Ability");
        if (Object.IsGone)
            return;
        Set_Honor();
        Create_Notice(rises ? Guild_Rises : Guild_Gains);
    }
}
