using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>How one comes from place to place.</summary>
public class Journeys
{
    const string Den = "Den", Guardian = "Pawstead Guardian Snow", Nowhere = "Pawstead Tiger";

    sealed class Place(string name, int milliseconds = 0) : Scene
    {
        public override string Name => name;

        public override void Prepare() => Thread.Sleep(milliseconds);

        public override void Build(World world)
        {
            world.Canvas().With(out Main_Canvas _);
            if (name != Den)
                return;
            Add_Gate<MoveScene>(world, 10).move_scene = Guardian;
            Add_Gate<MoveScene>(world, 20).move_scene = Nowhere;
            Add_Gate<Portal>(world, 30).move_scene_name = Guardian;
        }

        static T Add_Gate<T>(World world, float at) where T : Gate, new()
        {
            var gate = world.Make("Gate");
            gate.Position = new(at, 0, 0);
            return gate.Add<T>();
        }
    }

    static Content With_Places()
    {
        var content = new Content();
        foreach (var name in new[] { Den, Guardian, Travel.Title, "Pawstead TermasAndConditions" })
            content.Add(new Place(name));
        content.Add(new Loading_Scene(Cast.Creatures));
        content.Add_Shared("Wolf", static thing =>
        {
            thing.Tag = "Player";
            thing.Layer = Layer.Animals;
            thing.Add<Collider>().Shape = Shape.Sphere(.5f, Vector3.UnitY);
        });
        return content;
    }

    static World Begin_At(string scene, Action<Preferences>? saved = null)
    {
        var world = new World(With_Places());
        saved?.Invoke(world.Preferences);
        world.Load(scene);
        world.Run(.1f);
        return world;
    }

    [Theory]
    [InlineData(10, Guardian)]
    [InlineData(30, "")] // a portal needs no journey
    public void Ones_own_wolf_goes_through_a_gate(float gate, string journey)
    {
        using var world = Begin_At(Den, static saved => saved.Set("USER_WOLFCUB", true));
        var stranger = world.Make("Wolf");
        (stranger.Tag, stranger.Position) = ("Player", new(gate, 0, 0));
        stranger.Add<Collider>().Shape = Shape.Sphere(.5f, Vector3.UnitY);
        world.Run(.2f);
        Assert.Equal(Den, world.Scene!.Name);

        world.Room.Spawn("Wolf", new(gate, 0, 0));
        world.Until(() => world.Scene!.Name == Guardian);
        Assert.Equal(journey, world.Preferences.Text("LOAD_LEVEL"));
        Assert.False(world.Preferences.Bool("USER_WOLFCUB")); // it arrives as a wolf
    }

    [Fact]
    public void A_way_to_a_place_that_does_not_exist_is_closed()
    {
        using var world = Begin_At(Den);
        world.Room.Spawn("Wolf", new(20, 0, 0));
        world.Run(1);
        Assert.Equal(Den, world.Scene!.Name);
        Assert.Equal("Tiger Country: this way is still closed.", world.Find<Popup_Notification>()!.description.Text);
    }

    [Theory]
    [InlineData(false, false, "Pawstead TermasAndConditions")]
    [InlineData(true, false, "Pawstead TermasAndConditions")]
    [InlineData(true, true, Travel.Title)]
    public void Whoever_has_agreed_begins_at_the_title(bool terms, bool permission, string scene)
    {
        using var world = Begin_At(Den, saved =>
        {
            saved.Set("TERMS AND CONDITIONS", terms);
            saved.Set("PERMISSION", permission);
        });
        world.Make("Default").Add<Default>();
        world.Until(() => world.Scene!.Name == scene);
    }

    [Fact]
    public void One_can_leaf_through_all_scenes()
    {
        using var world = Begin_At(Den);
        var visited = new List<string>();
        foreach (var step in new[] { -1, 1, 1, -1 })
        {
            var button = world.Make("Button").Add<LoadSceneButton>();
            if (step < 0)
                button.LoadPrevious();
            else
                button.LoadNext();
            world.Tick();
            visited.Add(world.Scene!.Name);
        }
        Assert.Equal([Den, Guardian, Travel.Title, Guardian], visited);
    }

    [Fact]
    public void On_the_way_one_reads_where_it_goes()
    {
        var content = With_Places();
        content.Add(new Place("Pawstead Agit Wild", 300));
        using var world = new World(content) { Language = Language.Korean };
        world.Load(Den);
        world.Tick();
        world.Leave_For("Pawstead Agit Wild");
        world.Run(.05f);
        var overlay = new RecordingOverlay();
        world.DrawOverlay(overlay);
        Assert.NotNull(overlay.Find("아지트"));
    }
}
