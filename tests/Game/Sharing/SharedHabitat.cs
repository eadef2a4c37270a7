using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>A whole habitat, as it is played, between several players on bad lines.</summary>
public class SharedHabitat
{
    static World Enter(Worlds worlds, string name)
    {
        var world = worlds.Add();
        world.Room.Road = worlds.Relay.Connect;
        world.Room.Connection.Quality = new(.1f, .08f, .03f, Seed: name.Length);
        world.Preferences.Set("USER_NAME", name);
        world.Load("Pawstead Habitat Snow Wolf");
        worlds.Until(() => GameManager.In(world).player != null);
        return world;
    }

    static List<NetView> All(World world)
    {
        var views = new List<NetView>();
        world.FindAll(views);
        return views;
    }

    static void Is_Mirrored(Worlds worlds, World from, World to)
    {
        // Some blood may just be on its way.
        worlds.Until(() => All(from).Select(static view => view.Id).Order().SequenceEqual(All(to).Select(static view => view.Id).Order()));
        foreach (var view in All(from))
        {
            var copy = to.Room.Find(view.Id)!;
            Assert.Equal(view.Object.Template, copy.Object.Template);
            Assert.True(Vector3.Distance(view.Object.Position, copy.Object.Position) < 4,
                $"{view.Object.Name} is elsewhere for {to.Room.Me}");
        }
    }

    [Fact]
    public void It_lives_on_when_the_one_who_opened_it_vanishes()
    {
        using var worlds = new Worlds(GameContent.Create(Cast.Creatures));
        var ash = Enter(worlds, "Ash");
        var (birch, cedar) = (Enter(worlds, "Birch"), Enter(worlds, "Cedarwood"));
        var sent = ash.Room.Connection.BytesSent;
        worlds.Run(10);
        Is_Mirrored(worlds, ash, birch);
        Is_Mirrored(worlds, ash, cedar);
        // Ten states a second of some forty bytes, and less for who stands still.
        Assert.InRange((ash.Room.Connection.BytesSent - sent) / 10 / All(ash).Count, 10, 500);

        var animals = All(birch).Count(static view => view.Get<Animal>() != null);
        Assert.True(animals > 3);
        worlds.Vanish(ash);
        worlds.Run(5);
        Is_Mirrored(worlds, birch, cedar);
        Assert.Equal(animals, All(birch).Count(static view => view.Get<Animal>() != null));
        Assert.True(birch.Room.IsMaster);
        Assert.Equal(0, worlds.Relay.BadMessages);
    }
}
