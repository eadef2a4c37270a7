using System.Diagnostics;
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;
using static Pawstead.Online.AccountRequests;

namespace Pawstead.Tests;

/// <summary>A couple at its home, with its cubs as the server has them.</summary>
public sealed class A_Family_At_Home(ServedWorld server) : IClassFixture<ServedWorld>, IDisposable
{
    static readonly Content content = GameContent.Create(Cast.Creatures);

    readonly List<World> worlds = [];

    public void Dispose()
    {
        foreach (var world in worlds)
            world.Dispose();
    }

    World Enter(string id, string name, string partner, int gender, Action<Pawstead.Game.Record>? remembers = null)
    {
        var world = new World(content, seed: (ulong)worlds.Count + 1);
        worlds.Add(world);
        server.Serve(world);
        world.Room.Road = () => new UdpLink("127.0.0.1", server.Server.Port);
        var me = world.Record;
        (me.USER_ID, me.USER_NAME, me.USER_GENDER, me.USER_PARTNER, me.USER_REGION) = (id, name, gender, partner, "us");
        remembers?.Invoke(me);
        world.Load(Travel.Home);
        worlds.Until(() => GameManager.In(world).player != null);
        return world;
    }

    static int Cubs(World world) => world.Objects.Count(static one => one.Get<WolfCub>() != null);

    [Fact]
    public async Task Both_find_the_same_cubs_whoever_comes_first_and_whoever_leaves()
    {
        var (dad, mom) = (await server.Create("Ash"), await server.Create("Birch", gender: 1));
        await server.Expect(
            (AskMarry, ["Ash", "Birch"], Replies.Success),
            (SetMarry, ["Ash", "Birch"], Replies.Success),
            (SetPregnancy, ["Birch", 1, 2], Replies.Success),
            (AddBabyColor, ["Birch", 1, 3], Replies.Success),
            (AddBabyColor, ["Birch", 1, 0], Replies.Success));

        var ash = Enter(dad, "Ash", "Birch", 0);
        worlds.Until(() => Cubs(ash) == 2);
        var birch = Enter(mom, "Birch", "Ash", 1);
        worlds.Until(() => Cubs(birch) == 2);

        worlds.Remove(ash);
        ash.Dispose();
        worlds.Until(() => birch.Room.IsMaster && birch.Record.USER_CUB_COUNT == 2);
        var waited = birch.Time + 2;
        worlds.Until(() => birch.Time > waited);
        Assert.Equal((2, 2), (Cubs(birch), birch.Record.USER_CUB_COUNT));
    }

    [Fact]
    public async Task A_home_in_which_somebody_has_been_for_a_day_is_open_to_the_other_one()
    {
        var (dad, mom) = (await server.Create("Ivy"), await server.Create("Juniper", gender: 1));
        await server.Expect((AskMarry, ["Ivy", "Juniper"], Replies.Success), (SetMarry, ["Ivy", "Juniper"], Replies.Success));
        var ivy = Enter(dad, "Ivy", "Juniper", 0);
        ivy.Run(1);
        foreach (var age in ivy.Objects.Select(static one => one.Get<Check_Room>()).OfType<Check_Room>())
            age.create_time = age.close_time;
        ivy.Run(1);
        Enter(mom, "Juniper", "Ivy", 1);
        worlds.Until(() => worlds.TrueForAll(static world => GameManager.In(world).players.Count == 2));
    }

    /// <summary>He and she, each in his own program.</summary>
    async Task<World[]> Marry(string dad, string mom, int points, int cubs = 0)
    {
        var (his, hers) = (await server.Create(dad), await server.Create(mom, gender: 1));
        await server.Expect((AskMarry, [dad, mom], Replies.Success), (SetMarry, [dad, mom], Replies.Success));
        await server.Ask(SetPregnancy, mom, 1, cubs);
        for (var born = 0; born < cubs; born++)
            await server.Ask(AddBabyColor, mom, 1, 0);
        World[] home = [Enter(his, dad, mom, 0), Enter(hers, mom, dad, 1)];
        worlds.Until(() => home.All(world => GameManager.In(world).players.Count == 2 && world.Record.USER_CUB_COUNT == cubs));
        foreach (var world in home)
            await server.Ask(SetPoint, world.Record.USER_NAME, points);
        return home;
    }

    [Theory]
    [InlineData("Gorse", "Holly", 35, 0)] // less than one of a hundred
    [InlineData("Hazel", "Iris", 5000, 12)] // the den is full
    public async Task Nobody_waits_for_ever_and_what_raises_no_chance_is_not_paid(string dad, string mom, int points, int cubs)
    {
        var home = await Marry(dad, mom, points, cubs);
        var popups = Open();
        popups[1].OnClick_Ok();
        worlds.Until(() => Own(home[0]).Object.Need<Pregnancy>().partner_agreed == points);
        home[1].Input.Tap(Key.Escape);
        worlds.Until(() => home.All(static world => world.Find<Popup_Pregnancy>() == null));
        Assert.Single(home[0].Objects, one => one.Get<Popup_Notification>()?.description.Text.Contains(mom) == true);

        foreach (var world in home)
            Own(world).Object.Need<Pregnancy>().Forget_Offers();
        foreach (var popup in Open())
            popup.OnClick_Ok();
        worlds.Until(() => home.All(static world => world.Find<Popup_Notice>() != null));
        foreach (var world in home)
            Assert.Equal($"{points}", await server.Ask(GetPoint, world.Record.USER_NAME));

        Popup_Pregnancy[] Open()
        {
            foreach (var world in home)
            {
                var own = Own(world).Object.Need<Pregnancy>();
                Popup_Pregnancy.Open(own, world.Objects.Select(static one => one.Get<Pregnancy>())
                    .First(one => one != null && one != own)!);
            }
            worlds.Until(() => home.All(static world => world.FindNamed("ok")?.Need<Button>().Interactive == true));
            return [.. home.Select(static world => world.Find<Popup_Pregnancy>()!)];
        }
    }

    [Fact]
    public async Task Who_is_divorced_hears_of_it_and_leaves_the_home_too()
    {
        var home = await Marry("Kale", "Lily", 0);
        await server.Expect((SetPregnancy, ["Lily", 1, 1], Replies.Success), (AddBabyColor, ["Lily", 1, 1], Replies.Success));
        home[1].Open_Window(nameof(UserInfo_Manager));
        worlds.Until(() => home[1].Record.USER_CUB_COUNT == 1); // her card has been read
        home[1].Find<UserInfo_Manager>()!.OnClick_Divorce();
        home[1].Find<Popup_Notice>()!.OnYes();
        worlds.Until(() => home[0].Find<Popup_Notice>() != null);
        home[0].Find<Popup_Notice>()!.OnYes();
        worlds.Until(() => home.All(static world => world.Scene!.Name == Travel.Selection));
        Assert.All(home, static world => Assert.Equal(("", 0), (world.Record.USER_PARTNER, world.Record.USER_CUB_COUNT)));
    }

    [Fact]
    public async Task A_couple_gets_cubs()
    {
        var home = await Marry("Cedar", "Daisy", 100000);
        var (he, she) = (Own(home[0]), Own(home[1]));

        she.Object.Send("Set_Mating");
        (he.Object.Position, he.Object.Yaw) = (she.Object.Position - she.Object.Forward * 4, she.Object.Yaw);
        home[0].Camera!.Object.Send("Set_originRotation", new Vector2(she.Object.Yaw, 17));
        home[0].Input.Set(Key.W, true);
        worlds.Until(() => he._characterState == AnimalState.Mating && she._characterState == AnimalState.Mating);
        home[0].Input.Set(Key.W, false);
        worlds.Until(() =>
        {
            he.Set_Attack(1);
            return home.All(static world => world.Find<Popup_Pregnancy>() != null);
        });
        worlds.Until(() =>
        {
            foreach (var world in home)
                world.Find<Popup_Pregnancy>()?.OnClick_Ok();
            return home[1].Record.USER_PREGNANCY >= 2;
        });
        var cubs = home[1].Record.USER_PREGNANCY;

        // The camera has watched them from afar, and comes back when he gets up.
        var film = home[0].Camera!.Get<Film_View>()!;
        Assert.True(film.Enabled);
        home[0].Input.Set(Key.W, true);
        worlds.Until(() => !film.Enabled);
        home[0].Input.Set(Key.W, false);

        // She goes away before they are born, and eats the last bite when she is back.
        home[1].Record.Set_Growth("Daisy", 90);
        home[1].Load(Travel.Home);
        worlds.Until(() => GameManager.In(home[1]).player is { IsGone: false } back && back != she.Object);
        she = Own(home[1]);
        worlds.Until(() => she.Object.Need<Pregnancy>().growth == 90);
        var prey = home[1].Room.Spawn("Deer", home[1].Land.Grounded(she.Object.Position + she.Object.Forward * 4))!;
        prey.Send("Set_Death");
        home[1].Run(3);
        she.Object.Position = home[1].Land.Grounded(prey.Need<Animal_Data>().root.Position - she.Object.Forward);
        worlds.Until(() => home.All(world => Cubs(world) == cubs));
        worlds.Until(() => she.Object.Need<Pregnancy>().growth == 0 && home.All(world => world.Record.USER_CUB_COUNT == cubs));
        Assert.Equal((0, cubs), (home[1].Record.USER_PREGNANCY, Cubs(home[1])));
    }

    [Fact]
    public async Task A_birth_that_broke_off_goes_on()
    {
        var (_, mom) = (await server.Create("Elm"), await server.Create("Fern", gender: 1));
        await server.Expect(
            (AskMarry, ["Elm", "Fern"], Replies.Success),
            (SetMarry, ["Elm", "Fern"], Replies.Success),
            (SetPregnancy, ["Fern", 1, 3], Replies.Success),
            (AddBabyColor, ["Fern", 1, 2], Replies.Success));
        var fern = Enter(mom, "Fern", "Elm", 1, static me =>
        {
            me.USER_PREGNANCY = 2;
            me.Set_Growth("Fern", 100);
        });
        worlds.Until(() => fern.Record.USER_PREGNANCY == 0 && fern.Record.USER_CUB_COUNT == 3 && Cubs(fern) == 3);
        Assert.Equal(3, $"{await server.Ask(GetBabyColor, "Fern", 1)}".Split('@').Length);
    }

    static Player_Wolf Own(World world) => GameManager.In(world).player!.Need<Player_Wolf>();
}
