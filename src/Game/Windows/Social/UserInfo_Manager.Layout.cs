using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>At the left the wolf before its own country, at the right what it needs and what it can learn.</summary>
public sealed partial class UserInfo_Manager
{
    const float Margin = 14, CardWidth = 290, CardHeight = 572, SheetLeft = 328;

    static readonly Colour shadow = Colour.Of(0x101416, .94f);

    readonly (Label Level, Button Raise)[] stats = new (Label, Button)[Wolf_Stats.All.Count];
    readonly List<(Image Bar, Label Number, Func<Panel_User_Info, Image> Of)> needs = [];
    Label label_partner = null!, label_honor = null!, label_ex = null!;
    Image _Slider_ex = null!;
    Button _Button_Home = null!, _Button_Divorce = null!, message = null!;
    Panel_User_Info? hud;
    int newMails;

    Wolf_Type Species => Wolf_Species.All[Math.Clamp(Saved.USER_SPECIES, 0, 2)];

    protected override void Lay_Out()
    {
        hud = World.Find<Panel_User_Info>();
        var board = Open_Board(980, 600);
        Lay_Out_Card(board);

        var sheet = board.Column(8).Sized(628, 560).At(Side.TopLeft, SheetLeft, 20);
        var top = sheet.Row(8).Tall(44);
        top.Icon(Icon.Paw, 26, Theme.Amber);
        top.Title(World.Say(Texts.UserInfo)).Grow();
        top.Purse(OnClick_Point);
        message = top.Tool(Icon.Letter, Texts.Letters).Named("message");
        message.Click = OnClick_Message;
        top.Tool(Icon.Gear, Texts.Options).Named("option").Click = OnClick_Option;
        top.Cross(this);
        Lay_Out_Needs(sheet);
        Lay_Out_Stats(sheet);
        sheet.Space();
        sheet.Keys((Window_Pieces.Arrows, Texts.Choose), (Window_Pieces.Enter, Texts.Raise), (Window_Pieces.Escape, Texts.Shut));

        Set_LevelUP_Point();
        Account.CheckGetMail(Saved.USER_NAME).Then(this, Callback_Message);
    }

    protected override void Step(float dt)
    {
        base.Step(dt);
        if (hud == null)
            return;
        foreach (var (bar, number, of) in needs)
        {
            var fill = of(hud).Fill;
            if (bar.Fill != fill)
                (bar.Fill, number.Text) = (fill, $"{fill * 100:F0}");
        }
        var share = hud._Slider_ex.Value / hud._Slider_ex.Most;
        if (_Slider_ex.Fill != share)
            (_Slider_ex.Fill, label_ex.Text) = (share, $"{hud._Slider_ex.Value:N0} / {hud._Slider_ex.Most:N0}");
    }

    void Lay_Out_Card(Element board)
    {
        var card = board.Group().Sized(CardWidth, CardHeight).At(Side.TopLeft, Margin, Margin);
        card.Clips = true;
        var country = card.Piece<Image>().Filling();
        (country.Coming, country.Radius) = (Portraits.Country(Species), 12);
        var bust = Portraits.Bust(Species, Saved.USER_COLOR);
        card.Piece<Image>().Sized(CardWidth, 400).At(Side.TopLeft, 0, 20).Coming = bust;
        card.Paw_Prints(until: bust).At(Side.Top, 0, 150);
        card.Panel(new(shadow.Faded(0), shadow)).Sized(CardWidth, 120).At(Side.TopLeft, 0, 236);
        card.Panel(new(shadow, Colour.Of(0x101416, .97f))).Sized(CardWidth, CardHeight - 356).At(Side.TopLeft, 0, 356);

        var who = card.Column(6).Wide(CardWidth - 32).At(Side.TopLeft, 16, 284);
        var name = who.Row(8);
        name.Text(Saved.USER_NAME, bold: true).OverWorld(26).OneLine = true;
        name.Icon(Saved.USER_GENDER == 1 ? Icon.Female : Icon.Male, 18, Theme.Amber);
        who.Caption(World.Say(Texts.Species[Math.Clamp(Saved.USER_SPECIES, 0, 2)])).OverWorld(Theme.SmallSize).Colour = Theme.Ink;
        var level = who.Row(8);
        var number = level.Caption(World.Say(Texts.Level, Saved.USER_LEVEL)).Grow();
        (number.Colour, number.Bold) = (Theme.Amber, true);
        label_ex = level.Caption("");
        _Slider_ex = who.Bar(Theme.Amber, 6);
        _Slider_ex.Fill = 0;

        Lay_Out_Guild(who);
        var partner = Fact(who, Icon.Heart, out label_partner);
        _Button_Divorce = Way(partner, Icon.BrokenHeart, Texts.Divorce, OnClick_Divorce);
        _Button_Home = Way(partner, Icon.Den, Texts.Home, OnClick_Home);
        Set_Partner();
        World.Read_Family().Then(this, _ => Set_Partner());
        var honor = Fact(who, Icon.Crown, out label_honor);
        Way(honor, Icon.Plus, Texts.Contribution, OnClick_Contribution).Interactive = Saved.USER_GUILD != "";
        Set_Honor();
        Fact(who, Icon.Skull, out var kills);
        kills.Text = World.Say(Texts.KillCount, Saved.USER_KILL);
    }

    void Lay_Out_Guild(Element who)
    {
        var has = Saved.USER_GUILD != "";
        var guild = Fact(who, Icon.Banner, out var name);
        name.Text = has ? $"{Saved.USER_GUILD} {Saved.USER_GUILD_REGION}" : World.Say(Texts.JoinGuild);
        var way = Way(guild, has ? Icon.Den : Icon.Arrow, has ? Texts.Hideout : Texts.JoinGuild, OnClick_GuildName);
        way.Object.Active = !Saved.USER_WOLFCUB;
    }

    static Group Fact(Element who, Icon sign, out Label text)
    {
        var row = who.Row(8).Tall(32);
        row.Icon(sign, 18, Theme.Quiet);
        text = row.Text(bold: true).Grow();
        text.OneLine = true;
        return row;
    }

    Button Way(Element row, Icon sign, Text tip, Action click)
    {
        var button = row.Button(sign, click).Sized(34, 30).Named(tip.English);
        button.Tip = World.Say(tip);
        return button;
    }

    void Lay_Out_Needs(Element sheet)
    {
        var row = sheet.Row(28).Tall(66);
        var full = row.Column(8).Wide(196);
        full.Section(Texts.KeepFull);
        var bars = full.Row(14);
        Need(bars, Icon.Heart, Texts.Health, Theme.Red, static hud => hud._Image_Hp);
        if (Saved.USER_WOLFCUB)
            return;
        Need(bars, Icon.Meat, Texts.Food, Colour.Of(0xe08d4f), static hud => hud._Image_Hungry);
        var empty = row.Column(8).Grow();
        empty.Section(Texts.KeepEmpty);
        bars = empty.Row(14);
        Need(bars, Icon.Drop, Texts.Thirst, Colour.Of(0x5aa9e0), static hud => hud._Image_Thirst);
        Need(bars, Icon.Dung, Texts.Dung, Colour.Of(0xb98a5c), static hud => hud._Image_Poo);
        Need(bars, Icon.Mark, Texts.Urine, Colour.Of(0xd9c24e), static hud => hud._Image_Pee);
        Need(bars, Icon.Bolt, Texts.Stress, Colour.Of(0xa583d8), static hud => hud._Image_Stress);
    }

    void Need(Element above, Icon sign, Text name, Colour colour, Func<Panel_User_Info, Image> of)
    {
        var need = above.Column(6).Grow();
        var words = need.Row(5);
        words.Icon(sign, 16, colour);
        var label = words.Caption(World.Say(name)).Grow();
        (label.Colour, label.OneLine) = (Theme.Ink, true);
        var number = words.Caption("0");
        var bar = need.Bar(colour, 6);
        bar.Fill = 0;
        needs.Add((bar, number, of));
    }

    void Lay_Out_Stats(Element sheet)
    {
        var heading = sheet.Row();
        heading.Section(Texts.Abilities).Grow();
        heading.Section(Texts.NextLevel);
        for (var i = 0; i < stats.Length; i++)
        {
            var (index, stat) = (i, Wolf_Stats.All[i]);
            var row = sheet.Tile().InRow(12).Padded(12, 0).Tall(52);
            row.Icon(stat.Sign, 24);
            var words = row.Column(0).Grow();
            words.Text(World.Say(stat.Name), bold: true);
            words.Caption(World.Say(stat.Does)).Size = 13;
            var level = row.Text(bold: true).Wide(70);
            var raise = row.Button(Icon.Plus, () => OnClick_Up(index)).Sized(118, 36).Named(stat.Name.English);
            stats[i] = (level, raise);
        }
        Board.Object.Need<ArrowKeys>().First = stats[0].Raise;
    }

    /// <summary>What each stat is at, and what its next level costs.</summary>
    void Set_LevelUP_Point()
    {
        for (var i = 0; i < stats.Length; i++)
        {
            var level = Wolf_Stats.All[i].Read(Saved) + 1;
            var (cost, points) = (Wolf_Stats.Level_NeedPoint(i, level), Saved.USER_POINT ?? 0);
            stats[i].Level.Text = World.Say(Texts.Level, level);
            var raise = stats[i].Raise;
            (raise.Text, raise.Colour) = ($"{cost:N0}", cost >= points ? Theme.Red : null);
            raise.Tip = points < cost
                ? World.Say(Texts.PointsMissing, $"{cost - points:N0}") : World.Say(Texts.PointsLeft, $"{points - cost:N0}");
        }
    }

    void Set_Partner()
    {
        var single = Saved.USER_PARTNER == "";
        label_partner.Text = single ? World.Say(Texts.NoPartner) : Saved.USER_PARTNER;
        _Button_Divorce.Object.Active = !single;
        _Button_Home.Object.Active = Saved.Has_Family;
    }

    void Set_Honor() => label_honor.Text = World.Say(Texts.Honour, Saved.USER_HONOR);
}
