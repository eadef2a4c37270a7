using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>Choosing among the account's wolves, against the real server: what the next scenes are told, and what is paid for.</summary>
public sealed class Camp_Of_Wolves(ServedWorld server) : IClassFixture<ServedWorld>, IDisposable
{
    readonly World world = Open();

    public void Dispose() => world.Dispose();

    // The ways out lead to empty places.
    static World Open()
    {
        var content = new Content();
        foreach (var template in GameContent.Create(Cast.Creatures).Templates)
            content.Add(template);
        content.Add(new Camp());
        foreach (var name in new[] { Travel.Title, Travel.Creation, Travel.Journey, "Pawstead Habitat Mountain Wolf" })
            content.Add(new Stage(name));
        return new(content);
    }

    void Enter(string account)
    {
        server.Serve(world);
        world.Preferences.Set("USER_ID", account);
        world.Load(Travel.Selection);
        world.Run(.1f);
        world.Until(() => world.Find<Loading_Overlay>() == null);
    }

    /// <summary>What the newest one says. An answered one is on its way out for a second.</summary>
    string? Notice
    {
        get
        {
            var notices = new List<Popup_Notice>();
            world.FindAll(notices);
            return notices.LastOrDefault()?.content.Text;
        }
    }

    [Fact]
    public async Task The_chosen_wolf_goes_into_its_habitat_as_it_was_made()
    {
        var account = await server.Create("Ash", species: 0);
        await server.Ask(AccountRequests.CreateCharator, ServedWorld.Wolf("Birch", account, species: 1, gender: 1));
        await server.Ask(AccountRequests.SetNameColor, "Ash", "#FF0000");
        var saved = world.Preferences;
        saved.Set("EVENT_CODE", "1");
        saved.Set("USER_EFFECT", 9); // left behind by a wolf of another account
        Enter(account);
        Assert.Equal(("Ash", 0, "#FF0000", 0),
            (saved.Text("USER_NAME"), saved.Int("USER_SPECIES"), saved.Text("USER_NAME_COLOR"), saved.Int("USER_EFFECT")));

        world.Click("slot 1");
        world.Until(() => world.Find<Loading_Overlay>() == null);
        Assert.Equal(("Birch", 1, 1, "us", "", true, 2), (saved.Text("USER_NAME"), saved.Int("USER_SPECIES"), saved.Int("USER_GENDER"),
            saved.Text("USER_REGION"), saved.Text("USER_NAME_COLOR"), saved.Bool("USER_MARRY_POSSIBLE"), saved.Int("USER_COLOR")));
        int[] shapes = [1, 2, 3, 4, 100, 6, 7, 8, 9, 10, 11, 12, 13, 14]; // on the day of the big heads
        Assert.Equal(shapes, Enumerable.Range(0, 14).Select(i => saved.Int($"USER_BLENDSHAPES_{i}")));
        var body = world.FindNamed("Mountain_Wolf")!.Need<BlendShapes>();
        Assert.Equal(shapes, Enumerable.Range(0, 14).Select(i => body[i]));

        world.Click("slot 1");
        world.Until(() => world.Scene!.Name == Travel.Journey);
        Assert.Equal("Pawstead Habitat Mountain Wolf", saved.Text("LOAD_LEVEL"));
    }

    [Theory]
    [InlineData(10000, 1, 0)]
    [InlineData(9999, 0, 9999)]
    public async Task A_slot_is_sold_to_whoever_can_pay(int points, int bought, int left)
    {
        var name = $"Cedar{points}";
        var account = await server.Create(name);
        await server.Ask(AccountRequests.SetPoint, name, points);
        Enter(account);
        world.Click("slot 3");
        Assert.Equal(world.Say(Texts.AskSlot), Notice);
        world.Click("yes");
        if (bought == 0)
            Assert.Equal(world.Say(Texts.AskShop), Notice);
        else
        {
            world.Until(() => world.Preferences.Int("USER_POINT") == left);
            world.Click("slot 3");
            Assert.Equal(world.Say(Texts.AskNewWolf), Notice);
        }
        Assert.StartsWith($"{bought}☏1☏{name}", (string)await server.Ask(AccountRequests.GetMyPublicInfoAll_ID, account));
        Assert.Equal($"{left}", await server.Ask(AccountRequests.GetPoint, name));
    }

    [Fact]
    public async Task Without_an_answer_nothing_is_lost_and_the_screen_stays_in_use()
    {
        var account = await server.Create("Hazel");
        await server.Ask(AccountRequests.CreateCharator, ServedWorld.Wolf("Dogwood", account));
        await server.Ask(AccountRequests.SetPoint, "Dogwood", 20000);
        await server.Ask(AccountRequests.SetAction, "Hazel", 3);
        Enter(account);
        Assert.Equal(3, world.Preferences.Int("USER_ACTION"));
        ServedWorld.Lose(world);
        world.Click("slot 1");
        world.Until(() => Notice == world.Say(Texts.AskAgain));
        var saved = world.Preferences;
        Assert.Equal(("Dogwood", 0, 0), (saved.Text("USER_NAME"), saved.Int("USER_ACTION"), saved.Int("USER_POINT")));
        server.Find_Again(world);
        world.Click("yes");
        world.Until(() => world.Preferences.Int("USER_POINT") == 20000);

        ServedWorld.Lose(world);
        world.Click("slot 3");
        world.Click("yes");
        world.Until(() => Notice == world.Say(Texts.SlotFailed));
        world.Click("yes");
        world.Click("delete");
        Assert.Contains("Dogwood", Notice);
        world.Click("yes");
        world.Until(() => Notice == world.Say(Texts.DeleteFailed));
        Assert.Null(world.Find<Loading_Overlay>());
        Assert.Equal("20000", await server.Ask(AccountRequests.GetPoint, "Dogwood"));

        server.Find_Again(world);
        world.Click("yes");
        world.Click("delete");
        world.Click("yes");
        world.Until(() => world.Preferences.Text("USER_NAME") == "Hazel");
        Assert.StartsWith("0☏1☏Hazel", (string)await server.Ask(AccountRequests.GetMyPublicInfoAll_ID, account));

        ServedWorld.Lose(world);
        world.Load(Travel.Selection);
        world.Until(() => world.Scene!.Name == Travel.Title);
        Assert.True(saved.Bool("CONNECTION_LOST"));
    }

    [Fact]
    public async Task Whoever_has_no_wolf_sees_the_fire_from_where_one_would_stand()
    {
        await server.Ask(AccountRequests.InitMembership, "newcomer", "today", "");
        Enter("newcomer");
        world.Run(1);
        Assert.True(world.Camera!.ToView(world.FindNamed("Fire")!.Position) is { X: > .2f and < .8f, Y: > .2f and < .8f, Z: > 5 });
    }

    [Fact]
    public async Task A_new_wolf_is_chosen_once()
    {
        var account = await server.Create("Elm");
        await server.Ask(AccountRequests.CreateCharator, ServedWorld.Wolf("Fir", account));
        world.Preferences.Set("USER_CREATE_NAME", "Fir");
        Enter(account);
        Assert.Equal(("Fir", ""), (world.Preferences.Text("USER_NAME"), world.Preferences.Text("USER_CREATE_NAME")));

        // Whatever was kept of another account.
        world.Preferences.Set("USER_SLOT_FOCUS", 7);
        world.Load(Travel.Selection);
        world.Tick();
        world.Until(() => world.Preferences.Int("USER_SLOT_FOCUS") == 1);
    }
}
