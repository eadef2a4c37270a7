using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

public class World_Map : IDisposable
{
    const string Start = "Pawstead Habitat Snow Wolf", Journey = "Loading";

    readonly World world;

    public World_Map()
    {
        var content = new Content();
        content.Add_Windows(Cast.Creatures);
        foreach (var scene in (ReadOnlySpan<string>)[.. Areas.All.Select(static area => area.Scene), "Pawstead Character", Journey])
            content.Add(new Stage(scene, static world => world.Canvas().With(out Main_Canvas _)));
        world = new World(content);
        world.Load(Start);
        world.Tick();
    }

    public void Dispose() => world.Dispose();

    /// <summary>Taps an area of the open map, and gives the question or notice that follows.</summary>
    Popup_Notice? Tap(int area)
    {
        if (world.Open_Window() == null)
            world.Open_Window(nameof(Map_Manager));
        world.Run(.5f);
        var map = (Map_Manager)world.Open_Window()!;
        map.OnClick_Map(area);
        world.Run(1);
        world.Interface.Click(world.FindNamed(Areas.All[area].Scene)!.Need<Element>());
        world.Run(.1f);
        return world.Find<Popup_Notice>();
    }

    string? Way => world.Scene!.Name == Journey ? world.Record.LOAD_LEVEL : null;

    [Theory]
    [InlineData(0, false, "Pawstead Habitat Snow Wolf")]
    [InlineData(13, false, "Pawstead Tiger")]
    [InlineData(7, false, "Pawstead Guardian Mountain")]
    [InlineData(21, true, "Pawstead Boss Dragon")]
    [InlineData(22, true, "Pawstead Jurassic")]
    [InlineData(6, true, null)] // no dragon receives cubs
    [InlineData(19, true, null)]
    public void A_tap_leads_there_unless_a_cub_would_meet_a_dragon(int area, bool cub, string? way)
    {
        world.Record.USER_WOLFCUB = cub;
        var notice = Tap(area);
        Assert.Equal(way, Way);
        Assert.Equal(way == null, notice?.no.Active == false);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Into_the_land_of_others_one_goes_through_their_gate(bool yes)
    {
        var question = Tap(1)!;
        Assert.Null(Way);
        if (yes)
            question.OnYes();
        else
            question.OnNo();
        world.Run(.1f);
        Assert.Equal(yes ? "Pawstead Gatekeeper Mountain" : null, Way);
    }

    [Fact]
    public void Whoever_pulls_the_map_along_travels_nowhere()
    {
        world.Open_Window(nameof(Map_Manager));
        world.Run(.5f);
        var pin = world.FindNamed("Pawstead Tiger")!.Need<Element>();
        var at = pin.Area.Centre;
        world.Input.MovePointer(at);
        world.Input.Set(MouseButton.Left, true);
        world.Run(.1f);
        world.Input.MovePointer(at + new Vector2(30, 30));
        world.Run(1);
        Assert.InRange(Vector2.Distance(pin.Area.Centre, at + new Vector2(30, 30)), 0, 1);
        world.Input.Set(MouseButton.Left, false);
        world.Run(.1f);
        Assert.Null(Way);
    }

    [Fact]
    public void Every_numbered_place_is_on_the_map()
    {
        foreach (var territory in Atlas.Territories)
            if (territory.Index is { } index)
                Assert.Equal(territory.Scene, Areas.All[index].Scene);
    }
}
