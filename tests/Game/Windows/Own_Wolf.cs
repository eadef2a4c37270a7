using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>The window of the own wolf, with the server that keeps what it spends and gives.</summary>
public sealed class Own_Wolf(ServedWorld server) : IClassFixture<ServedWorld>, IDisposable
{
    const string Den = "Den";

    readonly World world = new(Cast.Whole_Game(new Stage(Den, static world =>
    {
        world.Canvas().With(out Main_Canvas _).Add_Hud();
        world.Make("Master_Join").Add<Master_Join>();
        var places = world.Make("Places");
        places.Tag = "Respawn Snow Wolf";
        places.AddChild("Place");
    })));

    public void Dispose() => world.Dispose();

    /// <summary>Its window is open, and all is known about it.</summary>
    UserInfo_Manager Open(string name, Action<Game.Record>? knows = null)
    {
        server.Serve(world);
        (world.Record.USER_NAME, world.Record.USER_REGION) = (name, "us");
        knows?.Invoke(world.Record);
        world.Load(Den);
        world.Until(() => GameManager.In(world).player?.Get<Progress>() is { IsLoaded: true });
        world.Open_Window(nameof(UserInfo_Manager));
        world.Run(.3f);
        return (UserInfo_Manager)world.Open_Window()!;
    }

    void Press(string button)
    {
        world.Interface.Click(world.FindNamed(button)!.Need<Element>());
        world.Run(.1f);
    }

    [Theory]
    [InlineData(1620, true)] // shown red, and yet it is enough
    [InlineData(1619, false)]
    public async Task A_stat_rises_for_its_price(int points, bool rises)
    {
        var name = $"Ash{points}";
        await server.Create(name);
        await server.Ask(AccountRequests.SetPoint, name, points);
        Open(name);
        var raise = world.FindNamed("Attack")!.Need<Button>();
        Assert.Equal(("1,620", (Colour?)Theme.Red), (raise.Text, raise.Colour));
        Press("Attack");
        if (rises)
        {
            world.Until(() => world.Find<Popup_Levelup>() != null);
            Assert.Equal("1,824", raise.Text);
            Assert.Equal(11, GameManager.In(world).player!.Need<Animal_Data>().damage);
        }
        else
            Assert.NotNull(world.Find<Popup_Notice>());
        Assert.Equal(rises ? 0 : points, world.Record.USER_POINT);
        Assert.Equal(rises ? "0☏0☏0☏1" : $"{points}☏0☏0☏0",
            string.Join('☏', $"{await server.Ask(AccountRequests.GetUserStat_Char, name)}".Split('☏')[..4]));
    }

    [Fact]
    public async Task Honour_given_to_the_guild_is_gone_when_the_guild_has_it()
    {
        await server.Create("Birch");
        await server.Expect(
            (AccountRequests.SetHonorAndExp, ["Birch", 10, 0], Replies.Done),
            (AccountRequests.CreateGuild, ["Howlers", 0, "Birch", 1, "Hi!", "us"], "1000☏30100"),
            (AccountRequests.DonateHonour, ["Birch", 5, "a"], "1☏505"));
        Open("Birch", static it => (it.USER_GUILD, it.USER_GUILD_REGION, it.USER_GUILD_LEVEL) = ("Howlers", "us", 1));
        Give(6, Texts.NotEnoughHonour);
        Assert.Equal(5, world.Record.USER_HONOR);
        ServedWorld.Lose(world);
        Give(1, Texts.NotGiven);
        server.Find_Again(world);
        Press(Texts.Contribution.English);
        world.Until(() => world.Find<Popup_Notice>() != null);
        Assert.Equal(world.Say(Texts.GuildRises), world.Find<Popup_Notice>()!.content.Text);
        Assert.Equal((4, 2), (world.Record.USER_HONOR, world.Record.USER_GUILD_LEVEL));
        Assert.Equal("2☏66", await server.Ask(AccountRequests.GetGuildLevelAndExp, "Howlers"));
        world.Find<Popup_Notice>()!.OnYes();
        world.Run(1.5f);

        await server.Ask(AccountRequests.DeleteGuild, "Howlers", "us0");
        Give(2, Texts.NotTaken);
        Assert.Equal((4, 4), (world.Record.USER_HONOR, GameManager.In(world).player!.Need<Progress>().user_honor));

        void Give(int honour, Text answer)
        {
            Press(Texts.Contribution.English);
            var popup = world.Find<Popup_Input>()!;
            popup.inputField.Text = $"{honour}";
            popup.OnYes();
            world.Until(() => world.Objects.Any(one => one.Get<Popup_Notification>()?.description.Text == world.Say(answer, honour)));
            world.Run(1.5f);
        }
    }

    [Fact]
    public async Task A_divorce_ends_the_marriage_of_both()
    {
        await server.Create("Cedar");
        await server.Create("Daisy", gender: 1);
        await server.Expect(
            (AccountRequests.AskMarry, ["Cedar", "Daisy"], Replies.Success),
            (AccountRequests.SetMarry, ["Cedar", "Daisy"], Replies.Success),
            (AccountRequests.SendMail, ["Cedar", "Daisy", "noon", "Come home!"], Replies.Done));
        Open("Cedar", static it => it.USER_PARTNER = "Daisy");
        var letters = world.FindNamed("message")!.Need<Button>();
        world.Until(() => letters.News == 1);
        Press("message");
        world.Until(() => letters.News == 0);
        Assert.Contains(world.Objects, static one => one.Get<Label>()?.Text == "Come home!");
        world.Input.Tap(Key.Escape);
        world.Run(.5f);
        Press(Texts.Divorce.English);
        world.Find<Popup_Notice>()!.OnYes();
        world.Until(() => world.Record.USER_PARTNER == "");
        Assert.Equal("Success☏☏0☏", await server.Ask(AccountRequests.GetMarry, "Daisy", 1));
    }
}
