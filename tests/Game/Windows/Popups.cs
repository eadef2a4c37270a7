using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

public class Popups : IDisposable
{
    readonly World world = new();
    readonly Owner owner;

    public Popups()
    {
        world.Canvas().With(out Main_Canvas _);
        owner = world.Make("Owner").Add<Owner>();
    }

    public void Dispose() => world.Dispose();

    sealed class Owner : Component
    {
        public readonly List<string> Answers = [];

        [ByName] void OnPopup_Notice_Yes(int code) => Answers.Add($"yes {code}");
        [ByName] void OnPopup_Notice_No(int code) => Answers.Add($"no {code}");
        [ByName] void OnPopup_Input_Yes(string text) => Answers.Add($"\"{text}\"");
        [ByName] void OnPopup_Input_No() => Answers.Add("nothing");
    }

    void Click(Popup popup, string name)
    {
        var buttons = new List<Button>();
        popup.Object.FindBelow(buttons);
        world.Interface.Click(buttons.Find(button => button.Object.Name == name)!);
        world.Run(.1f);
    }

    [Theory]
    [InlineData("yes", "yes 4")]
    [InlineData("no", "no 4")]
    public void A_question_is_answered_once(string button, string answer)
    {
        var popup = Popup_Notice.Ask(owner, 4, "Delete the wolf?")!;
        world.Run(.5f);
        Click(popup, button);
        Click(popup, "yes");
        popup.OnYes();
        Assert.Equal([answer], owner.Answers);
        world.Run(1);
        Assert.True(popup.Object.IsGone);
    }

    [Theory]
    [InlineData("yes", "\"\"")]
    [InlineData("no", "nothing")]
    public void A_line_may_stay_empty(string button, string answer)
    {
        var popup = Popup_Input.Ask(owner, "Mail", "To whom?", "Name")!;
        world.Run(.5f);
        Click(popup, button);
        Assert.Equal([answer], owner.Answers);
    }

    [Theory, InlineData(Key.Enter), InlineData(Key.Escape)]
    public void No_key_reaches_the_screen_behind_a_window(Key key)
    {
        var behind = 0;
        world.Interface.Main!.Button("", () => behind++).By(key);
        foreach (var open in (ReadOnlySpan<Func<Popup?>>)
        [
            () => Popup_Notice.Ask(owner, 1, "Go?"), () => Popup_Notice.Tell(owner, 1, "Gone."), () => Popup_Levelup.Open(world),
            () => Popup_Input.Ask(owner, "Mail", "To whom?", "Name"), () =>
                Server_Manager.Open(world), () => Webview_Manager.Open(world, "/"),
        ])
        {
            var popup = open()!;
            world.Run(.5f);
            // The first may only end the writing.
            for (var taps = 0; taps < 2 && !popup.Object.IsGone; taps++)
            {
                world.Input.Tap(key);
                world.Run(1.5f);
            }
            Assert.True(popup.Object.IsGone, $"{popup} stays.");
            Assert.Equal(0, behind);
        }
    }

    [Fact]
    public void Keys_come_back_to_where_they_were()
    {
        var board = world.Interface.Main!.Panel().Sized(300, 400).Stacked();
        board.Object.Add<ArrowKeys>();
        board.Button("First");
        var asks = board.Button("Ask", () => Popup_Notice.Ask(owner, 1, "Go?"));
        var list = board.List().Rows(40, static row => i => row.Text = $"{i}");
        list.Show(4);
        Tap(Key.Down, Key.Down, Key.Enter);
        Assert.Equal("yes", Focused.Object.Name);
        var waiting = world.Make("Waiting").Add<WaitingOverlay>();
        Tap(Key.Down);
        waiting.Object.Remove();
        world.Tick();
        Tap(Key.Left);
        Assert.Equal("no", Focused.Object.Name);
        Tap(Key.Escape);
        Assert.Equal(asks, Focused);

        Tap(Key.Down, Key.Down, Key.Down, Key.Down);
        Assert.Equal("3", ((Button)Focused).Text);
        list.Show(2);
        world.Run(.1f);
        Assert.Equal("1", ((Button)Focused).Text);
        world.Input.MovePointer(new(3, 3));
        world.Run(.1f);
        Assert.Null(world.Interface.Focused);
    }

    Element Focused => world.Interface.Focused!;

    void Tap(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys)
        {
            world.Input.Tap(key);
            world.Run(.3f);
        }
    }

    [Fact]
    public void Whoever_has_gone_gets_no_answer()
    {
        var popup = Popup_Notice.Ask(owner, 1, "Still there?")!;
        owner.Object.Remove();
        world.Run(.5f);
        Click(popup, "yes");
        world.Run(1);
        Assert.True(popup.Object.IsGone);
        Assert.Empty(owner.Answers);
    }

    [Fact]
    public void Notifications_stand_below_each_other_and_go_by_themselves()
    {
        var first = Popup_Notification.Show(world, "Snow Wolf Respawn")!;
        world.Run(3);
        var second = Popup_Notification.Show(world, "The way is closed")!;
        world.Run(1);
        Assert.True(first.Get<Panel>()!.Area.Bottom < second.Get<Panel>()!.Area.Y);
        world.Run(1.1f);
        Assert.Equal((true, false), (first.Object.IsGone, second.Object.IsGone));
    }

    [Fact]
    public void Without_a_network_there_is_one_notice_that_ends_the_game()
    {
        world.Make("Internet").Add<Internet_Manager>();
        world.Application.HasNetwork = false;
        world.Preferences.Set("START_SERVER", "127.0.0.1:7420");
        world.Run(1);
        Assert.Null(world.Find<Popup_Notice>()); // the server is on this machine

        world.Preferences.Set("START_SERVER", "wolves.example:7420");
        world.Run(1);
        var notices = new List<Popup_Notice>();
        world.FindAll(notices);
        Click(Assert.Single(notices), "yes");
        Assert.True(world.Application.IsQuitting);
    }

    [Theory]
    [InlineData("kr", "kr", "kr")]
    [InlineData("", "us", "us")] // the nearest server says where it is
    [InlineData("somewhere", null, "somewhere")]
    public void Regions_are_known_or_found(string saved, string? ticked, string chosen)
    {
        var relay = new Relay();
        world.Room.Road = relay.Connect;
        world.Preferences.Set("USER_REGION", saved);
        var popup = Server_Manager.Open(world)!;
        for (var i = 0; i < 30; i++)
        {
            relay.Update(World.StepSeconds);
            world.Tick();
        }
        Assert.Null(world.Find<Loading_Overlay>());
        var tiles = new List<Toggle>();
        world.FindAll(tiles);
        Assert.Equal(ticked, Texts.Regions.Where((_, i) => tiles[i].On).Select(static region => region.Token).SingleOrDefault());
        Click(popup, "yes");
        Assert.Equal(chosen, world.Preferences.Text("USER_REGION"));
        world.Run(1);
        Assert.True(popup.Object.IsGone);
    }
}
