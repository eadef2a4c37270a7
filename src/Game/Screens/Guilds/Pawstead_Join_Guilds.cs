using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Where a wolf without a guild finds one, asks to be let in, or founds its own.</summary>
public sealed partial class Pawstead_Join_Guilds : Front_Screen
{
    // The codes by which answers come back.
    const int Ask_Application = 0, Ask_Cancel = 1, Name_Taken = 2, Try_Later = 3, Ask_Shop = 4, Wrong_Name = 5, Ask_Join = 6;

    const int Shortest_Name = 2, Longest_Name = 10;

    /// <summary>What a new guild costs.</summary>
    public int create_point = 10000;

    readonly List<DB_GuildInfo> guild_recommend = [], guild_registration = [];

    /// <summary>The guild that the open question is about.</summary>
    DB_GuildInfo? clicked;

    Record Saved => World.Record;
    GuildManager Guilds => GuildManager.In(World);

    protected override IReadOnlyList<Notice> Notices { get; } =
    [
        new(Texts.AskApplication, Title: Texts.JoinTitle), new(Texts.AskCancelApplication, Title: Texts.CancelTitle),
        new(Texts.GuildNameTaken, Asks: false), new(Texts.TryLater, Asks: false), new(Texts.AskShop),
        new(Texts.WrongGuildName, Asks: false), new(Texts.AskJoin, Title: Texts.JoinTitle),
    ];

    public void OnClick_Guild_Refresh() =>
        Wait_For(Guilds.GetGuildListView(GuildManager.Region, Saved.USER_SPECIES), OnGuildListView, Texts.TryLater);

    public void OnClick_Guild_Search()
    {
        var name = search.Text.Replace(" ", "").Trim();
        if (Is_Name(name))
            Wait_For(Guilds.SearchGuild(name, Saved.USER_SPECIES, GuildManager.Region, 0), OnGuildListView_Search);
        else
            Create_Notice(Wrong_Name);
    }

    public void OnClick_Join(DB_GuildInfo guild)
    {
        clicked = guild;
        if (!guild.join_lock)
            Create_Notice(Ask_Join);
        else if (guild_registration.Exists(one => one.name == guild.name))
            Tell(Texts.AlreadyApplied);
        else
            Create_Notice(Ask_Application);
    }

    public void OnClick_Cancle(DB_GuildInfo guild)
    {
        clicked = guild;
        Create_Notice(Ask_Cancel);
    }

    public void OnClick_Check_Duplicates()
    {
        if (Is_Name(guild_name.Text.Trim()))
            Wait_For(Guilds.OverlapCheck(guild_name.Text.Trim()), Callback_Guild_Name_Duplicates, Texts.TryLater);
        else
            Create_Notice(Wrong_Name);
    }

    public void OnClick_Creation()
    {
        var name = guild_name.Text.Trim();
        if (!Is_Name(name))
            Create_Notice(Wrong_Name);
        else if (Saved.USER_POINT is not { } points)
            Create_Notice(Try_Later);
        else if (points < create_point)
            Create_Notice(Ask_Shop);
        else
            Wait_For(World.Buy(create_point, me => Guilds.FoundGuild(name, Saved.USER_SPECIES, me, closed.On ? 0 : 1, "Hi!", create_point)),
                reply => OnGuildCreate(name, reply));
    }

    public void OnClick_Close() => Enter(Travel.Selection);
    public void OnClick_Point() => Enter(Travel.Shop);

    protected override void Wake() => Lay_Out(Object.Need<Canvas>());

    protected override void Begin()
    {
        World.Room.Connection.Disconnect();
        World.Read_Points();
        OnClick_Guild_Refresh();
        Ask_Applications();
    }

    protected override void OnPopup_Notice_Yes(int code)
    {
        switch (code)
        {
            case Ask_Join or Ask_Application: Join(clicked!); break;
            case Ask_Cancel: Cancel(clicked!); break;
            case Ask_Shop: OnClick_Point(); break;
        }
    }

    static bool Is_Name(string text) => text.Length is >= Shortest_Name and <= Longest_Name && text.All(char.IsAsciiLetterOrDigit);

    void Ask_Applications() => Guilds.GetRequest_User(Saved.USER_NAME).Then(this, OnGuildListView_Resistration);

    void Join(DB_GuildInfo guild) => Wait_For(Guilds.JoinGuild(guild.name, Saved.USER_NAME), reply => Callback_Join_Guild(guild, reply));

    void Cancel(DB_GuildInfo guild) =>
        Wait_For(Guilds.DeleteRequest_User(guild.name, Saved.USER_NAME, guild.slot), _ => Ask_Applications(), Texts.TryLater);

    void OnGuildListView(Reply list)
    {
        if (!list.Failed)
            Show_Guilds(DB_GuildInfo.Read(list));
        else if (guild_recommend.Count == 0)
            guilds.Hide();
    }

    void OnGuildListView_Search(Reply list)
    {
        if (list.Failed)
            Tell(list[1] == "90000" ? Texts.TryLater : Texts.NoResults);
        else
            Show_Guilds(DB_GuildInfo.Read(list));
    }

    void OnGuildListView_Resistration(Reply list)
    {
        guild_registration.Clear();
        guild_registration.AddRange(DB_GuildInfo.Read_Applications(list));
        Show_Applications();
    }

    void Callback_Join_Guild(DB_GuildInfo guild, Reply reply)
    {
        switch (reply.Number(0))
        {
            case 30200: Enter_Hall(guild); break;
            case 30202: Ask_Applications(); Tell(Texts.Applied); break;
            case 30204: Ask_Applications(); Tell(Texts.NoMoreApplications); break;
            case 30201: Tell(Texts.GuildGone); break;
            case 30203: Tell(Texts.GuildFull); break;
            case 30205: Tell(Texts.GuildHasApplicants); break;
            case 30206: Tell(Texts.InAnotherGuild); break;
            default: Tell(Texts.TryLater); break;
        }
    }

    void Callback_Guild_Name_Duplicates(Reply reply)
    {
        if (reply[0] == "80000")
            Create_Notice(Name_Taken);
        else if (reply[0] == "80001")
            Tell(Texts.GuildNameFree);
    }

    void OnGuildCreate(string name, Reply reply)
    {
        if (reply.Failed)
        {
            World.Read_Points();
            Create_Notice(reply[1] == "90002" ? Name_Taken : Try_Later);
        }
        else
            Enter_Hall(new(name, 1, Saved.USER_NAME, "", 1, false, true, 0));
    }

    void Enter_Hall(DB_GuildInfo guild)
    {
        Guilds.Meet_Members();
        (Saved.USER_GUILD, Saved.USER_GUILD_REGION) = (guild.name, GuildManager.Region);
        (Saved.USER_GUILD_LEVEL, Saved.USER_GUILD_MARK_INDEX) = (guild.level, guild.mark_count);
        Travel_To(Atlas.Territory_Of(Territory_Kind.Guild_Hall, Saved.Species).Scene);
    }
}
