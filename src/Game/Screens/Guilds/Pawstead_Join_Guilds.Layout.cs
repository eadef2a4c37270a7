using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How the screen looks: guilds to join at the left, and beside them what it takes to found one.</summary>
public sealed partial class Pawstead_Join_Guilds
{
    const float RowHeight = 66, ButtonWidth = 116, MasterWidth = 132;

    static readonly Surface board = Theme.Panel with { Top = Colour.Of(0x1b2124, .95f), Bottom = Colour.Of(0x13181a, .96f), Shadow = 30 };

    TextInput search = null!, guild_name = null!;
    Toggle closed = null!, applications_tab = null!;
    Listed guilds = null!, applications = null!;
    Button found = null!;

    protected override void Step(float dt)
    {
        var name = guild_name.Text.Trim();
        found.Text = name == "" ? World.Say(Texts.FoundGuild) : World.Say(Texts.FoundNamed, name);
    }

    void Lay_Out(Canvas canvas)
    {
        var page = canvas.Column(16).Sized(MathF.Min(1120, Screen.LeastWidth - 48), 640).At(Side.Centre);
        var top = page.Row(10).Tall(48);
        top.Button(Icon.Back, OnClick_Close).By(Key.Escape).Sized(44, 44).Named("back").Tip = World.Say(Texts.BackToCamp);
        top.Text(World.Say(Texts.JoinOrFound), bold: true).OverWorld(30);
        top.Space();
        top.Purse(OnClick_Point);

        var halves = page.Row(18).Grow();
        Lay_Out_Guilds(halves.Panel(board).Grow().Filling().Stacked(12, 18));
        Lay_Out_Creation(halves.Panel(board).Wide(316).Filling().Stacked(10, 20));
    }

    void Lay_Out_Guilds(Panel left)
    {
        var top = left.Row(8).Tall(40);
        var tabs = top.Tabs();
        top.Space();
        search = top.Input(World.Say(Texts.GuildNamePlaceholder), OnClick_Guild_Search).Wide(190).Named("search");
        search.Limit = Longest_Name;
        top.Button(Icon.Search, OnClick_Guild_Search).Sized(40, 40).Named("find").Tip = World.Say(Texts.SearchGuild);
        top.Button(Icon.World, OnClick_Guild_Refresh).Sized(40, 40).Named("refresh").Tip = World.Say(Texts.OtherGuilds);

        var pages = left.Group().Grow();
        var (found, asked) = (pages.Column().Filling(), pages.Column().Filling());
        tabs.Add(World.Say(Texts.Recommended), found);
        applications_tab = tabs.Add(World.Say(Texts.Applications), asked);
        guilds = new(found, Icon.Banner, Texts.NoGuilds, Texts.FoundTheFirst);
        guilds.Rows.Rows(RowHeight, row => Lay_Out_Row(row, guild_recommend, OnClick_Join));
        applications = new(asked, Icon.Letter, Texts.NoApplications, Texts.HowToApply);
        applications.Rows.Rows(RowHeight, row => Lay_Out_Row(row, guild_registration, OnClick_Cancle));
    }

    Action<int> Lay_Out_Row(Button row, List<DB_GuildInfo> list, Action<DB_GuildInfo> click)
    {
        var cells = row.Row(14).Padded(10, 0).Filling();
        var mark = cells.Mark(48);
        var words = cells.Column(2).Grow();
        var first = words.Row(8);
        var name = first.Text(bold: true).Named("name");
        var level = first.Caption("").Named("level");
        level.Colour = Theme.Amber;
        var (locked, agit) = (first.Icon(Icon.Lock, 14, Theme.Faint).Named("lock"), first.Icon(Icon.Den, 15, Theme.Faint).Named("agit"));
        var introduce = words.Caption("").Named("introduce");
        introduce.OneLine = true;
        var people = cells.Column(2).Wide(MasterWidth);
        var (master, count) = (people.Text().Named("master"), people.Caption("").Named("count"));
        (master.Size, master.OneLine) = (Theme.SmallSize, true);
        var button = cells.Button("").Sized(ButtonWidth, 40);
        return i =>
        {
            var guild = list[i];
            mark(guild.name, guild.mark_count);
            (name.Text, level.Text, introduce.Text) = (guild.name, $"Lv.{guild.level}", guild.introduce);
            row.Tip = guild.introduce;
            (master.Text, count.Text) = (guild.master, $"{guild.count}/{DB_GuildInfo.Seats}");
            var isApplication = list == guild_registration;
            (locked.Object.Active, agit.Object.Active) = (guild.join_lock && !isApplication, guild.agit);
            button.Interactive = isApplication || !guild.Is_Full;
            button.Text = World.Say(isApplication ? Texts.Withdraw : guild.Is_Full ? Texts.Full : guild.join_lock ? Texts.Apply
                : Texts.Join);
            button.Click = () => click(guild);
        };
    }

    void Lay_Out_Creation(Panel right)
    {
        right.Title(World.Say(Texts.FoundOwn));
        right.Caption(World.Say(Texts.WhatAGuildHas));
        right.Group().Tall(6);
        right.Row().Aligned(Align.Centre).Icon(Icon.Banner, 84, Theme.Amber.Faded(.85f));
        right.Group().Tall(6);
        right.Section(Texts.GuildName);
        var line = right.Row(8);
        guild_name = line.Input(World.Say(Texts.GuildNamePlaceholder)).Grow().Named("guild name");
        guild_name.Limit = Longest_Name;
        line.Button(Icon.Check, OnClick_Check_Duplicates).Sized(40, 40).Named("check").Tip = World.Say(Texts.IsNameFree);
        right.Caption(World.Say(Texts.GuildNameRule));
        closed = right.Closing_Switch();
        right.Space();
        var price = right.Row(6);
        price.Caption(World.Say(Texts.Price)).Grow();
        price.Icon(Icon.Gem, 18, Theme.Amber);
        price.Text($"{create_point:N0}", bold: true);
        found = right.Button("", OnClick_Creation).Main().Named("found");
    }

    void Show_Guilds(IEnumerable<DB_GuildInfo> list)
    {
        guild_recommend.Clear();
        guild_recommend.AddRange(list);
        guilds.Rows.Scroll = 0;
        guilds.Show(guild_recommend.Count);
    }

    void Show_Applications()
    {
        var count = guild_registration.Count;
        applications_tab.Text = World.Say(Texts.Applications) + (count > 0 ? $"  {count}" : "");
        applications.Show(count);
    }
}
