using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>The way from the clearing to a wolf of one's own, by clicks and keys, with the real account server.</summary>
public sealed class Making_A_Wolf : IClassFixture<ServedWorld>, IDisposable
{
    readonly ServedWorld server;
    readonly World world = new(GameContent.Create(Cast.Creatures));
    readonly Pawstead_WolfSpecies screen;

    public Making_A_Wolf(ServedWorld server)
    {
        this.server = server;
        server.Serve(world);
        world.Preferences.Set("USER_ID", "maker");
        world.Load(Travel.Creation);
        world.Run(1);
        screen = world.Find<Pawstead_WolfSpecies>()!;
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public async Task What_one_sees_is_what_one_gets()
    {
        Click("Wild_Wolf");
        var first = screen.camera_target!;
        Click("Wild_Wolf");
        Assert.NotSame(first, screen.camera_target);
        Click("Wild_Wolf", "Wild_Wolf");
        Assert.Same(first, screen.camera_target);
        Click("select");
        Click("Female", "Black", "reset");

        // Each slider in turn, as far to the right as it goes.
        foreach (var region in Texts.BodyRegions)
        {
            Click(region.English);
            foreach (var slider in Shown<Slider>())
            {
                world.Input.MovePointer(new(slider.Area.Right - 1, slider.Area.Centre.Y));
                world.Input.Set(MouseButton.Left, true);
                world.Tick();
                world.Input.Set(MouseButton.Left, false);
                world.Tick();
            }
        }
        var look = first.Need<BlendShapes>();
        Assert.Equal(
            [100, 100, 100, 100, 100, 100, 60, 100, 100, 100, 100, 100, 100, 100], Enumerable.Range(0, look.Count).Select(i => look[i]));
        var before = first.Position;
        world.Run(10);
        // It may step aside for another one, no more.
        Assert.InRange(Vector3.Distance(before, first.Position), 0, 1);

        Name(" Ab 12 ", until: () => world.Preferences.Text("USER_CREATE_NAME") == "Ab12");
        await world.Find<CkServer>()!.Connection.Changes; // how the new wolf feels may still be on its way
        await server.Expect(
            (AccountRequests.GetMyPublicInfo, ["Ab12"], "Ab12☏2☏1☏1☏0☏us☏"),
            (AccountRequests.GetAppearance, ["Ab12"],
                "Ab12☏100☏100☏100☏100☏100☏100☏60☏100☏100☏100☏100☏100☏100☏100☏2☏0☏☏0"),
            (AccountRequests.GetCondition, ["Ab12"], "100☏0☏0☏0☏100☏0"));
    }

    [Fact]
    public async Task Whatever_goes_wrong_is_told_and_one_may_try_again()
    {
        await server.Create("Taken");
        Click("select");
        foreach (var wrong in new[] { "a", "seventeenletters1", "달빛", "a_b", "a-b", "" })
            Name(wrong, says: 0);
        Name("Taken", says: 1);

        // As when somebody else was quicker, after the name had still been free.
        Click("no");
        screen.Set_Create_Character();
        world.Until(() => Told == Texts.NameFaults[1].English);

        world.Preferences.Set("USER_NAME", "Old");
        ServedWorld.Lose(world);
        Name("Sixteenletters16", says: 2);
        Assert.Equal("Old", world.Preferences.Text("USER_NAME"));
        server.Find_Again(world);
        Click("yes");
        world.Until(() => world.Preferences.Text("USER_NAME") == "Sixteenletters16");
    }

    /// <summary>What the last notification says, which is taken away.</summary>
    string? Told
    {
        get
        {
            var told = world.Find<Popup_Notification>();
            told?.Object.RemoveNow();
            return told?.description.Text;
        }
    }

    void Name(string name, int says) => Name(name, () => Told == Texts.NameFaults[says].English);

    void Name(string name, Func<bool> until)
    {
        if (Shown<TextInput>().Count == 0)
            Click("complete");
        Shown<TextInput>()[^1].Text = name;
        Click("yes");
        world.Until(until);
    }

    void Click(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            world.Click(name);
    }

    List<T> Shown<T>() where T : Element
    {
        var found = new List<T>();
        world.FindAll(found);
        return found;
    }
}
