using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// The guild, seen from its hall: who belongs to it and who would like to, which animals can be called, and what its master settles.
/// </summary>
public sealed partial class Guild_Manager : Window
{
    // The codes by which answers come back.
    const int Ask_Leave = 0, Ask_Disband = 1, Ask_Deport = 2, Too_Few_Points = 3, Too_Low_Level = 4;

    readonly List<DB_MemberInfo> member = [], applicants = [];

    GuildInfo guildInfo;
    bool guild_master;

    /// <summary>Whom the open question is about.</summary>
    DB_MemberInfo? clicked;

    Record Saved => World.Record;
    GuildManager Guilds => GuildManager.In(World);

    protected override IReadOnlyList<Notice> Notices { get; } =
    [
        new(Texts.AskLeaveGuild, Title: Texts.LeaveTitle), new(Texts.AskDisband, Title: Texts.DisbandTitle),
        new(Texts.AskDeport, Title: Texts.DeportTitle), new(Texts.TooFewPoints, Asks: false), new(Texts.TooLowLevel, Asks: false),
    ];

    public void OnClick_Leave() => Create_Notice(guild_master ? Ask_Disband : Ask_Leave);

    /// <summary>Sends a member away.</summary>
    public void OnClick_Leave(DB_MemberInfo one)
    {
        clicked = one;
        if (Create_Notice(Ask_Deport) is not { } notice)
            return;
        // In Korean the question names him, else its title does.
        if (World.Language == Language.Korean)
            (notice.content.Marked, notice.content.Text) = (true, $"<#FF0000><b>{one.name}</b></color> {notice.content.Text}");
        else
            notice.title.Text += $" {one.name}";
    }

    public void OnClick_Message(string name) => Letter.Write(World, name);

    public void OnClick_Join_Permission(DB_MemberInfo one) =>
        Wait_For(Guilds.ApproveRequest(guildInfo.guildName, one.name, one.index), reply =>
        {
            if (reply.Failed)
                Tell(reply[1] switch { "30602" => Texts.GuildFull, "30603" => Texts.HasJoinedAnother, _ => Texts.TryLater });
            Ask_Members();
        });

    public void OnClick_Join_Rejection(DB_MemberInfo one) =>
        Wait_For(Guilds.DeleteRequest_Guild(guildInfo.guildName, one.name), _ => Ask_Members());

    /// <summary>The introduction has been written.</summary>
    public void OnEndEdit_Guild_Introduce() =>
        Write(introduce.Text, guildInfo.introduce, Guilds.SetIntroduce, text => guildInfo.introduce = text);

    public void OnEndEdit_Guild_Notice() => Write(notice.Text, guildInfo.notice, Guilds.SetNotice, text => guildInfo.notice = text);

    /// <summary>The master has opened or closed the guild.</summary>
    public void Set_SwitchAnim()
    {
        var isOpen = closed.On ? 0 : 1;
        Wait_For(Guilds.SetGuildOpen(guildInfo.guildName, isOpen), reply =>
        {
            if (!reply.Failed)
                guildInfo.isOpen = isOpen;
            Show_Guild();
        }, Texts.TryLater);
    }

    protected override void Begin()
    {
        World.Application.FileDropped += Upload;
        World.Read_Points();
        Ask_Guild();
    }

    protected override void Ended()
    {
        World.Application.FileDropped -= Upload;
        base.Ended();
    }

    protected override void OnPopup_Notice_Yes(int code)
    {
        switch (code)
        {
            case Ask_Leave: Wait_For(Guilds.KickMember(guildInfo.guildName, guildInfo.MyMemberIndex), Callback_Guild_Leave); break;
            case Ask_Disband: Wait_For(Guilds.Disband(guildInfo, [.. member]), Callback_Guild_Leave); break;
            case Ask_Deport: Wait_For(Guilds.KickMember(guildInfo.guildName, clicked!.index), _ => Ask_Members(), Texts.TryLater); break;
        }
    }

    void Ask_Guild()
    {
        Guilds.GetGuildInfo_My(Saved.USER_GUILD, Saved.USER_NAME).Then(this, OnMyGuildInfo);
        Ask_Members();
    }

    void Ask_Members()
    {
        Guilds.GetMembersInfo(Saved.USER_GUILD).Then(this, Callback_MemberInfo);
        Guilds.GetRequest_Guild(Saved.USER_GUILD).Then(this, Callback_Applicants);
    }

    void OnMyGuildInfo(Reply reply)
    {
        if (reply.Failed || Guilds.StrToGuildInfo(reply.Text) is not { } guild)
        {
            Tell(Texts.GuildUnknown);
            return;
        }
        Fill(notice, guildInfo.notice, guild.notice);
        Fill(introduce, guildInfo.introduce, guild.introduce);
        guildInfo = guild;
        guild_master = guild.master == Saved.USER_NAME;
        (Saved.USER_GUILD_LEVEL, Saved.USER_GUILD_MARK_INDEX) = (guild.level, guild.markIndex);
        Show_Guild();
        // What only the master can do stands in the lists, and these may have come first.
        if (member.Count > 0)
            Show_Members();
        if (applicants.Count > 0)
            Show_Applicants();
    }

    void Callback_MemberInfo(Reply list)
    {
        member.Clear();
        member.AddRange(DB_MemberInfo.Read(list));
        Show_Members();
    }

    void Callback_Applicants(Reply list)
    {
        applicants.Clear();
        applicants.AddRange(DB_MemberInfo.Read_Applicants(list));
        Show_Applicants();
    }

    /// <summary>What the server could not take stays in the field.</summary>
    void Write(string text, string before, Func<string, string, Asked> store, Action<string> stored)
    {
        if (text != before)
            store(guildInfo.guildName, text).Then(this, reply =>
            {
                if (reply.Failed)
                    Tell(Texts.TryLater);
                else
                    stored(text);
                Show_Guild();
            });
    }

    void Callback_Guild_Leave(Reply reply)
    {
        if (reply.Failed)
        {
            Tell(Texts.TryLater);
            Ask_Guild();
            return;
        }
        Saved.USER_GUILD = "";
        World.Leave_For(Travel.Selection);
    }
}
