using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How the window looks: the guild itself at the left, beside it a page for each thing one comes for.</summary>
public sealed partial class Guild_Manager
{
    const int Members = 0, Applicants = 1, Settings = 3;
    const float RowHeight = 48, DateWidth = 92, NumberWidth = 72, ToolsWidth = 78, ChoiceWidth = 158;
    const int Longest_Text = 100;

    readonly Dictionary<string, Label> facts = [];
    Action<string, int> mark = null!, large_mark = null!;
    Label name = null!, level = null!, noticed = null!, introduced = null!;
    Image experience = null!;
    Button leave = null!;
    Listed members = null!, waiting = null!;
    TextInput introduce = null!, notice = null!;
    Toggle closed = null!;

    protected override void Lay_Out()
    {
        Open_Board(Icon.Banner, Texts.Guild, sells: true, aside: 236);
        Lay_Out_Guild(Aside.Stacked(6, 14));
        Lay_Out_Members(Page(World.Say(Texts.Members)));
        Lay_Out_Applicants(Page(World.Say(Texts.Applicants)));
        Lay_Out_Summons(Page(World.Say(Texts.SummonAnimals)));
        Lay_Out_Settings(Page(World.Say(Texts.Management)));
        Tab(Settings).Object.Active = false;
    }

    void Lay_Out_Guild(Panel card)
    {
        var top = card.Row(12);
        mark = top.Mark(58);
        var title = top.Column(2).Grow();
        name = title.Text(bold: true);
        (name.Size, name.OneLine) = (20, true);
        level = title.Caption("");
        level.Colour = Theme.Amber;
        card.Group().Tall(2);
        Fact(Texts.Experience);
        experience = card.Bar(Theme.Amber, 5);
        experience.Fill = 0;
        card.Group().Tall(2);
        Fact(Texts.Master);
        Fact(Texts.Members);
        Fact(Texts.Joining);
        card.Group().Tall(2);
        var words = card.List();
        words.Section(Texts.GuildNotice);
        noticed = words.Caption("");
        words.Group().Tall(4);
        words.Section(Texts.AboutUs);
        introduced = words.Caption("");
        noticed.Colour = Theme.Ink;
        leave = card.Button("", OnClick_Leave).Quiet().Tall(38).Named("leave");
        leave.Colour = Theme.Red;
        leave.Interactive = false;

        void Fact(Text what)
        {
            var row = card.Row(6);
            row.Caption(World.Say(what)).Grow();
            var value = facts[what.English] = row.Text(bold: true);
            value.Size = Theme.SmallSize;
        }
    }

    void Lay_Out_Members(Group page)
    {
        page.Columns((Texts.PlayerName, 0, Align.Left), (Texts.Joined_On, DateWidth, Align.Left), (Texts.Given, NumberWidth, Align.Right),
            (Texts.Kills, NumberWidth, Align.Right), (new("", ""), ToolsWidth, Align.Left));
        members = new(page, Icon.Friends, Texts.NobodyKnown, Texts.NotRead);
        members.Rows.Named("members").Rows(RowHeight, row =>
        {
            var cells = row.Row(12).Padded(12, 0).Filling();
            var who = Lay_Out_Name(cells);
            var date = cells.Caption("").Wide(DateWidth).Named("date");
            var given = Number(cells, "Contribution");
            var kills = Number(cells, "kill");
            var tools = cells.Row(2).Wide(ToolsWidth);
            tools.RestingAlpha = .42f;
            var letter = tools.Tool(Icon.Letter, Texts.WriteMail).Named("Button Message");
            var deport = tools.Tool(Icon.Cross, Texts.SendAway).Named("Button deport");
            return i =>
            {
                var one = member[i];
                who(one);
                (date.Text, given.Text, kills.Text) = (one.date, $"{one.contribution:N0}", $"{one.kill_count:N0}");
                letter.Click = () => OnClick_Message(one.name);
                deport.Click = () => OnClick_Leave(one);
                letter.Object.Active = one.name != Saved.USER_NAME;
                deport.Object.Active = guild_master && one.name != Saved.USER_NAME;
            };
        });
    }

    void Lay_Out_Applicants(Group page)
    {
        page.Columns((Texts.PlayerName, 0, Align.Left), (Texts.Applied_On, DateWidth, Align.Left), (Texts.Kills, NumberWidth, Align.Right),
            (new("", ""), ChoiceWidth, Align.Left));
        waiting = new(page, Icon.Letter, Texts.NoApplicants, Texts.HowTheyApply);
        waiting.Rows.Named("applicants").Rows(RowHeight, row =>
        {
            var cells = row.Row(12).Padded(12, 0).Filling();
            var who = Lay_Out_Name(cells);
            var date = cells.Caption("").Wide(DateWidth).Named("date");
            var kills = Number(cells, "kill");
            var choice = cells.Row(6).Wide(ChoiceWidth);
            var permit = choice.Button(World.Say(Texts.Accept)).Sized(112, 36).Named("Button Permission");
            var reject = choice.Tool(Icon.Cross, Texts.Refuse).Named("Button Rejection");
            return i =>
            {
                var one = applicants[i];
                who(one);
                (date.Text, kills.Text) = (one.date, $"{one.kill_count:N0}");
                permit.Object.Active = reject.Object.Active = guild_master;
                permit.Click = () => OnClick_Join_Permission(one);
                reject.Click = () => OnClick_Join_Rejection(one);
            };
        });
    }

    void Lay_Out_Settings(Group page)
    {
        page.Gap = 8;
        page.Section(Texts.GuildNotice);
        notice = page.Input("").Named("button_notice");
        notice.EndEdit = OnEndEdit_Guild_Notice;
        page.Section(Texts.AboutUs);
        introduce = page.Input("").Named("button_introduce");
        introduce.EndEdit = OnEndEdit_Guild_Introduce;
        introduce.Limit = notice.Limit = Longest_Text;
        introduce.Lines = notice.Lines = 2;
        page.Group().Tall(4);
        closed = page.Closing_Switch(Set_SwitchAnim);
        page.Group().Tall(4);
        page.Section(Texts.GuildMark);
        var row = page.Row(18);
        large_mark = row.Mark(96);
        var words = row.Column(8).Grow();
        words.Caption(World.Say(Texts.HowToMark));
        words.Row().Button(World.Say(Texts.ChoosePicture), OnClcik_UploadImage).Named("button_search");
    }

    /// <summary>Face, name and level. What it gives back shows another one.</summary>
    Action<DB_MemberInfo> Lay_Out_Name(Group cells)
    {
        var face = cells.Face_Of(Portraits, 38);
        var words = cells.Column(0).Grow();
        var (name, level) = (words.Text(bold: true).Named("name"), words.Caption("").Named("level"));
        name.OneLine = true;
        return one =>
        {
            face(one.name);
            var isMaster = one.name == guildInfo.master;
            (name.Text, name.Colour) = (one.name, one.name == Saved.USER_NAME ? Theme.Amber : Theme.Ink);
            level.Text = $"Lv.{one.level}{(isMaster ? $"  ·  {World.Say(Texts.Master)}" : "")}";
            level.Colour = isMaster ? Theme.Amber : Theme.Quiet;
        };
    }

    static Label Number(Group cells, string name)
    {
        var number = cells.Text(bold: true).Wide(NumberWidth).Aligned(Align.Right).Named(name);
        number.Size = 15;
        return number;
    }

    void Show_Guild()
    {
        var need = GameManager.Get_LevelUp_Ex(guildInfo.level + 1) / 2;
        (name.Text, level.Text) = (guildInfo.guildName, $"Lv. {guildInfo.level}");
        facts[Texts.Experience.English].Text = $"{guildInfo.score:N0} / {need:N0}";
        experience.Fill = (float)guildInfo.score / need;
        facts[Texts.Master.English].Text = guildInfo.master;
        facts[Texts.Joining.English].Text = World.Say(guildInfo.isOpen == 1 ? Texts.OpenToAll : Texts.ByApplication);
        (noticed.Text, introduced.Text) = (guildInfo.notice, guildInfo.introduce);
        closed.On = guildInfo.isOpen == 0;
        mark(guildInfo.guildName, guildInfo.markIndex);
        large_mark(guildInfo.guildName, guildInfo.markIndex);
        leave.Text = World.Say(guild_master ? Texts.Disband : Texts.LeaveGuild);
        leave.Interactive = true;
        Tab(Settings).Object.Active = guild_master;
        Show_Summons();
    }

    /// <summary>What the server has told since it was asked replaces what stands there, but not what the master is writing.</summary>
    static void Fill(TextInput field, string? before, string now)
    {
        if (!field.HasFocus && field.Text == (before ?? ""))
            field.Text = now;
    }

    void Show_Members()
    {
        members.Show(member.Count);
        facts[Texts.Members.English].Text = $"{member.Count} / {DB_GuildInfo.Seats}";
        Tab(Members).Text = $"{World.Say(Texts.Members)}  {member.Count}";
    }

    void Show_Applicants()
    {
        waiting.Show(applicants.Count);
        Tab(Applicants).Text = World.Say(Texts.Applicants) + (applicants.Count > 0 ? $"  {applicants.Count}" : "");
        Tab(Applicants).HasNews = guild_master && applicants.Count > 0;
    }
}
