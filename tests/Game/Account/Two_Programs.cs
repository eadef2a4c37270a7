using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>The same player has started the game twice.</summary>
public sealed class Two_Programs(ServedWorld server) : IClassFixture<ServedWorld>, IDisposable
{
    const string Place = "Glade";

    readonly Content content = Cast.Whole_Game(new Court(Place));
    readonly List<World> worlds = [];

    public void Dispose() => worlds.ForEach(static world => world.Dispose());

    World Enter(string id, string name)
    {
        var world = new World(content, seed: (ulong)worlds.Count + 1);
        worlds.Add(world);
        CkServer.Choose(world, server.Client.Host, server.Client.Host);
        world.Room.Road = () => new UdpLink("127.0.0.1", server.Server.Port);
        (world.Record.LOGIN, world.Record.USER_ID, world.Record.DEVICE_ID, world.Record.USER_NAME) = (3, id, id, name);
        world.Load(Place);
        worlds.Until(() => GameManager.In(world).player?.Get<Progress>() is { IsLoaded: true });
        return world;
    }

    static void Win(World world, int points) =>
        GameManager.In(world).player!.Need<Progress>().Net_Set_Experience(last_damager: true, Animals_Group.rabbit, 10, points);

    bool Has(int points) => (string)server.Ask(AccountRequests.GetPoint, "Ash").Result == $"{points}";

    [Fact]
    public async Task The_later_one_plays_and_the_other_says_so()
    {
        var id = await server.Create("Ash");
        var first = Enter(id, "Ash");
        Win(first, 3);
        worlds.Until(() => Has(3));

        var second = Enter(id, "Ash");
        Win(first, 40);
        worlds.Until(() => first.Scene!.Name == Travel.Title && first.Find<Popup_Notification>() != null);
        Assert.Equal(first.Say(Texts.PlayedElsewhere), first.Find<Popup_Notification>()!.description.Text);
        // It takes nothing back before the player wants it.
        var end = first.Time + 2;
        worlds.Until(() => first.Time > end);
        Win(second, 5);
        worlds.Until(() => Has(3 + 5));
        Assert.Equal(Place, second.Scene!.Name);

        first.Click("guest");
        first.Click("yes");
        first.Click("start");
        worlds.Until(() => first.Scene!.Name == Travel.Selection);
        Win(second, 40);
        worlds.Until(() => second.Scene!.Name == Travel.Title);
        Assert.True(Has(3 + 5));
    }

    [Fact]
    public async Task Whose_wolf_is_gone_makes_a_new_one()
    {
        var id = await server.Create("Elm");
        var world = Enter(id, "Elm");
        await server.Ask(AccountRequests.InitMembership, id, "", "");
        Assert.Equal(Replies.Done, await server.Ask(AccountRequests.DeleteCharactor, "Elm"));
        (world.Record.UPDATE, world.Record.UPDATE_NAME) = (true, "Elm"); // something of his visit was not confirmed
        Win(world, 40);
        worlds.Until(() => world.Scene!.Name == Travel.Title && world.Find<Popup_Notification>() != null);
        world.Click("guest");
        world.Click("yes");
        world.Click("start");
        worlds.Until(() => world.Scene!.Name == Travel.Creation);
    }
}
