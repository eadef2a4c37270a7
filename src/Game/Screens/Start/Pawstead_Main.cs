using System.Globalization;
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// The title. Who plays signs in here, as the last time or anew, and a touch leads on to his wolves, or to his first one. When the
/// server is lost the game comes back to this screen, from which everything can be tried again.
/// </summary>
public sealed partial class Pawstead_Main : Front_Screen
{
    const int Update = 0, Guest_Warning = 1, Unreachable = 2;
    const int Google = 1, Facebook = 2, Guest = 3;

    /// <summary>Older ones than the server allows are told so.</summary>
    public int update_code = 1;
    public string version = "1.0.0";

    int login;
    string user_id = "";

    /// <summary>Whether the account has a wolf. Open until the server has said so.</summary>
    bool? isCharacter;

    /// <summary>The way on is locked.</summary>
    bool key_flag = true;

    /// <summary>The player has already asked to go on, and is waiting for the server.</summary>
    bool wants_on;

    bool set_camera_target;

    /// <summary>How much of the last visit the server still has to confirm.</summary>
    int unconfirmed;

    protected override IReadOnlyList<Notice> Notices { get; } =
        [new(Texts.NewVersion, Asks: false), new(Texts.GuestWarning), new(Texts.NoAnswer, Asks: false)];

    Record Saved => World.Record;
    AuthLoginManager Account => AuthLoginManager.In(World);

    public void OnClick_Login_Google() => Ask_Service(Account.Login_Google, Google);

    public void OnClick_Login_Facebook() => Ask_Service(Account.Login_Facebook, Facebook);

    public void OnClick_Login_Guest() => Create_Notice(Guest_Warning);

    public void OnClick_Logout()
    {
        if (login == Google)
            Account.Logout_Google();
        else if (login == Facebook)
            Account.Logout_Facebook();
        (login, user_id) = (0, "");
        Saved.LOGIN = 0;
        Saved.USER_ID = "";
    }

    public void OnClick_TourchScreen()
    {
        if (key_flag)
            return;
        if (isCharacter is not { } known)
        {
            Start_Loading();
            Set_Login_Data(login);
            wants_on = true;
            return;
        }
        if (!known)
            Saved.USER_RUN_HELP = true;
        key_flag = Enter(known ? Travel.Selection : Travel.Creation);
    }

    protected override void Begin()
    {
        Lay_Out();
        Saved.SERVER_VERSION = version;
        if (Saved.CONNECTION_LOST)
            Popup_Notification.Show(World, World.Say(Texts.ConnectionLost));
        if (Saved.PLAYED_ELSEWHERE)
        {
            Popup_Notification.Show(World, World.Say(Texts.PlayedElsewhere));
            OnClick_Logout(); // to sign in by itself would throw the other program out
        }
        Saved.CONNECTION_LOST = Saved.PLAYED_ELSEWHERE = false;
        login = Saved.LOGIN;
        if (login == Google)
            OnClick_Login_Google();
        else if (login == Facebook)
            OnClick_Login_Facebook();
        else if (login == Guest)
            Set_Login_Data(Guest);
    }

    protected override void Step(float dt)
    {
        // The answer to one account must have come before another one signs in.
        button_login.Object.Active = login == 0;
        button_logout.Object.Active = button_tourchScreen.Object.Active = login != 0 && !key_flag;
        prompt.Alpha = .85f + .15f * MathF.Sin(World.Time * 2.4f);
        if (!set_camera_target)
            Set_Camera();
    }

    protected override void OnPopup_Notice_Yes(int code)
    {
        if (code != Guest_Warning)
            return;
        Start_Loading();
        Set_Login_Data(Guest);
    }

    void Set_Camera()
    {
        if (World.FindTagged("Fox") is not { } fox)
            return;
        set_camera_target = true;
        World.Camera?.Object.Send("Set_Camera_Target", fox);
    }

    void Ask_Service(Func<Asked> sign_in, int kind)
    {
        Start_Loading();
        World.Find<Master_Join>()?.pauseStatus_out = false;
        sign_in().Then(this, reply => Signed_In(reply, kind));
    }

    void Signed_In(Reply reply, int kind)
    {
        End_Loading();
        if (reply.Text == "Success")
        {
            Set_Login_Data(kind);
            return;
        }
        OnClick_Logout();
        if (reply.Text == AuthLoginManager.Not_Set_Up)
            Popup_Notification.Show(World, World.Say(Texts.NoSuchSignIn));
    }

    /// <summary>Every way to sign in ends here.</summary>
    void Set_Login_Data(int kind)
    {
        (login, key_flag, isCharacter, wants_on) = (kind, true, null, false);
        user_id = kind == Guest ? Account.GuestId : Account.GetUserId();
        Saved.LOGIN = login;
        Saved.USER_ID = user_id;

        var now = World.Application.Calendar.GetUtcNow().DateTime.ToString(CultureInfo.InvariantCulture);
        Account.InitMembership(user_id, now, Account.GetEmail());
        // The server takes what is stored only from whoever has signed in.
        Check_Update();
        ServerDataManager.In(World).GetMapJoinCount().Then(this, Callback_GetMapJoinCount);
        ServerDataManager.In(World).GetVersion().Then(this, Callback_Version);
        UserManager.In(World).GetCheckChar_ID(user_id).Then(this, Callback_Check_Character);
    }

    /// <summary>Stores how the wolf was when the program ended, under the name of that wolf.</summary>
    void Check_Update()
    {
        // Another world may have a wolf of that name, and when the player comes back to his own, this is out of date.
        if (Saved.UPDATE_SERVER != "" && Saved.UPDATE_SERVER != Saved.START_SERVER)
            Saved.UPDATE = false;
        if (!Saved.UPDATE)
            return;
        var (name, users) = (Saved.UPDATE_NAME, UserManager.In(World));
        unconfirmed = 1;
        users.SetHonorAndExp(name, Saved.USER_HONOR, Saved.USER_EX).Then(this, Confirm);
        if (Saved.USER_HP is not { } hp)
            return;
        unconfirmed++;
        users.SetCondition(name, Saved.USER_HUNGRGY, Saved.USER_THIRST, Saved.USER_POO, Saved.USER_PEE, hp, Saved.USER_STRESS)
            .Then(this, Confirm);
    }

    void Confirm(Reply reply)
    {
        if (!reply.Failed && --unconfirmed == 0)
            Saved.UPDATE = false;
    }

    void Callback_GetMapJoinCount(Reply limits)
    {
        if (limits.Failed)
            return;
        // The list ends with a separator, so behind the last one stands nothing.
        var counts = new byte[limits.Count];
        for (var map = 0; map < counts.Length - 1; map++)
            if (!byte.TryParse(limits[map], CultureInfo.InvariantCulture, out counts[map]))
                return;
        Saved.MAP_JOIN_COUNT = counts;
    }

    void Callback_Version(Reply news)
    {
        if (news.Failed)
            return;
        Saved.EVENT_URL = news[3];
        Saved.EVENT_CODE = news[4];
        Saved.EVENT_START = news[5];
        Saved.EVENT_END = news[6];
        if (float.TryParse(news[7], CultureInfo.InvariantCulture, out var factor))
            Saved.EX_MAGNIFICATION = factor;
        if (news.Number(0) > update_code)
            Create_Notice(Update);
    }

    void Callback_Check_Character(Reply answer)
    {
        End_Loading();
        key_flag = false;
        if (answer.Failed)
        {
            Create_Notice(Unreachable);
            return;
        }
        isCharacter = answer[0] == "80000";
        if (wants_on)
            OnClick_TourchScreen();
    }
}
