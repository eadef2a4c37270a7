using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>Signing in at the title, with a real server that comes and goes.</summary>
public sealed class At_The_Title(ServedWorld server) : IClassFixture<ServedWorld>, IDisposable
{
    readonly World world = new(With_Places());

    public void Dispose() => world.Dispose();

    static Content With_Places()
    {
        var content = new Content();
        content.Add(new Stage(Travel.Title, static world => world.Canvas().With(out Main_Canvas _).With(out Pawstead_Main _)));
        foreach (var name in new[] { Travel.Selection, Travel.Creation })
            content.Add(new Stage(name, static world => world.Canvas().With(out Main_Canvas _)));
        return content;
    }

    /// <param name="host">None for the server that is there.</param>
    void Begin(string? host = null)
    {
        CkServer.Choose(world, host ?? server.Client.Host, host ?? server.Client.Host);
        world.Load(Travel.Title);
        world.Run(.5f);
    }

    bool Is_Offered(string button) => world.FindNamed(button) != null;

    [Fact]
    public void The_first_start_leads_over_the_terms_to_a_meadow_with_a_fox()
    {
        using var world = new World(GameContent.Create(Cast.Creatures));
        world.Load(Travel.Beginning);
        world.Tick();
        world.Until(() => world.Scene!.Name == Travel.Terms);
        world.Run(.5f);
        Press("agree"); // too early: nothing has been agreed to
        Assert.False(world.Preferences.Bool("TERMS AND CONDITIONS"));
        Press("all");
        Press("agree");
        world.Until(() => world.Scene!.Name == Travel.Title);
        world.Run(1);
        var fox = world.FindTagged("Fox")!;
        Assert.True(world.Camera!.ToView(fox.Position) is { X: > .4f and < .6f, Y: > .2f and < .6f, Z: > 1 and < 5 },
            "The camera follows.");

        world.Load(Travel.Beginning);
        world.Tick();
        world.Until(() => world.Scene!.Name == Travel.Title);

        void Press(string button)
        {
            world.Interface.Click(world.FindNamed(button)!.Need<Button>());
            world.Run(.1f);
        }
    }

    [Fact]
    public async Task A_guest_makes_a_wolf_first_and_finds_it_the_next_time()
    {
        Begin();
        Assert.True(Is_Offered("guest") && !Is_Offered("start") && !Is_Offered("sign out"));
        world.Click("guest");
        world.Click("no");
        Assert.Equal(0, world.Preferences.Int("LOGIN"));
        world.Until(() => world.Find<Popup_Notice>() == null);
        world.Click("guest");
        world.Click("yes");
        world.Click("start");
        world.Until(() => world.Scene!.Name == Travel.Creation);
        Assert.True(world.Preferences.Bool("USER_RUN_HELP"));

        var id = world.Preferences.Text("USER_ID");
        Assert.Equal(Replies.Done, await server.Ask(AccountRequests.CreateCharator, ServedWorld.Wolf("Fern", id)));
        world.Load(Travel.Title);
        world.Click("start");
        world.Until(() => world.Scene!.Name == Travel.Selection);

        world.Load(Travel.Title);
        world.Click("sign out");
        Assert.True(Is_Offered("guest") && !Is_Offered("start"));
        Assert.Equal(("", 0), (world.Preferences.Text("USER_ID"), world.Preferences.Int("LOGIN")));
    }

    [Fact]
    public void What_the_server_tells_every_client_is_kept()
    {
        world.Preferences.Set("LOGIN", 3);
        Begin();
        world.Until(() => Is_Offered("start"));
        world.Until(() => world.Preferences.Has("EX_MAGNIFICATION") && world.Preferences.Has("MAP_JOIN_COUNT"));
        Assert.Equal(1, world.Preferences.Float("EX_MAGNIFICATION"));
        var limits = world.Preferences.Bytes("MAP_JOIN_COUNT");
        Assert.Equal((23, 20, 12, 0), (limits.Length, limits[0], limits[3], limits[22]));
    }

    [Fact]
    public async Task The_last_visit_is_stored_for_the_wolf_that_made_it()
    {
        var saved = world.Preferences;
        var id = AuthLoginManager.In(world).GuestId;
        await server.Ask(AccountRequests.InitMembership, id, "today", "");
        await server.Ask(AccountRequests.CreateCharator, ServedWorld.Wolf("Hazel", id));
        await server.Ask(AccountRequests.CreateCharator, ServedWorld.Wolf("Iris", id));
        saved.Set("USER_NAME", "Iris");
        saved.Set("UPDATE_NAME", "Hazel");
        foreach (var (key, value) in new[] { ("USER_HP", 71), ("USER_HUNGRGY", 62), ("USER_EX", 340), ("USER_HONOR", 9) })
            saved.Set(key, value);
        saved.Set("UPDATE", true);

        saved.Set("LOGIN", 3);
        Begin();
        world.Until(() => !saved.Bool("UPDATE"));
        Assert.Equal("62☏0☏0☏0☏71☏0", await server.Ask(AccountRequests.GetCondition, "Hazel"));
        Assert.Contains("☏340☏", (string)await server.Ask(AccountRequests.GetUserStat_Char, "Hazel"));
        Assert.DoesNotContain("☏340☏", (string)await server.Ask(AccountRequests.GetUserStat_Char, "Iris"));
    }

    [Fact]
    public async Task What_a_wolf_was_in_one_world_is_not_written_over_his_namesake_in_another()
    {
        var saved = world.Preferences;
        await server.Ask(AccountRequests.InitMembership, AuthLoginManager.In(world).GuestId, "today", "");
        await server.Ask(AccountRequests.CreateCharator, ServedWorld.Wolf("Juniper", AuthLoginManager.In(world).GuestId));
        saved.Set("UPDATE_NAME", "Juniper");
        saved.Set("UPDATE_SERVER", "elsewhere:7420");
        foreach (var (key, value) in new[] { ("USER_HP", 71), ("USER_HUNGRGY", 62), ("USER_EX", 340), ("USER_HONOR", 9) })
            saved.Set(key, value);
        saved.Set("UPDATE", true);
        saved.Set("LOGIN", 3);

        Begin(server.Client.Host);
        world.Until(() => Is_Offered("start"));
        world.Until(() => !saved.Bool("UPDATE"));
        Assert.DoesNotContain("☏340☏", (string)await server.Ask(AccountRequests.GetUserStat_Char, "Juniper"));
    }

    [Fact]
    public void Without_a_server_one_is_told_and_can_try_again()
    {
        world.Preferences.Set("LOGIN", 3);
        world.Preferences.Set("UPDATE", true);
        Begin("127.0.0.1:1");
        world.Click("yes"); // the notice
        Assert.True(world.Preferences.Bool("UPDATE"));
        world.Find<CkServer>()!.Connection.Host = server.Client.Host;
        world.Until(() => world.Find<Popup_Notice>() == null);
        world.Click("start");
        world.Until(() => world.Scene!.Name == Travel.Creation);
    }

    [Fact]
    public void A_way_to_sign_in_that_is_not_set_up_says_so()
    {
        Begin();
        world.Click("google");
        world.Until(() => world.Find<Popup_Notification>() != null);
        Assert.True(Is_Offered("guest"));
        Assert.Null(world.Find<Loading_Overlay>());
    }
}
