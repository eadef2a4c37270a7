/*
 * Plays a user's pointer, wheel and keys against a canvas and checks which pieces answer, in which
 * order, and what is drawn. Listen makes a piece write its events into the told list, Mouse and
 * Click bring input in and advance the world, and Told hands the list over. Shown does the same
 * for the drawn words. Input only takes effect when the world ticks, so a test that sets input
 * directly must tick or run before it looks.
 */
using Pawstead.Engine;

namespace Pawstead.Tests;

public class Screens
{
    readonly World world = new();
    readonly Canvas canvas;
    /// <summary>
    /// Filled by the handlers and emptied by Told. Clicks that nobody asks about stay in it and
    /// turn up in the next comparison.
    /// </summary>
    readonly List<string> told = [];

    public Screens() => canvas = world.Canvas();

    /// <summary>
    /// Each call is one frame. With down left out the button stays as it was, so a press, some
    /// moves and a release make a drag.
    /// </summary>
    void Mouse(float x, float y, bool? down = null)
    {
        world.Input.MovePointer(new(x, y));
        if (down is { } now)
            world.Input.Set(MouseButton.Left, now);
        world.Tick();
    }

    /// <summary>
    /// The click goes to the place of the piece and not straight to its handler: a slider from 0 to
    /// 10 lands on 5, and a group that lets the pointer through passes the click to what is behind
    /// it.
    /// </summary>
    void Click(Element piece)
    {
        world.Interface.Click(piece);
        world.Run(.05f);
    }

    /// <summary>
    /// Replaces all six handlers, so a piece whose own Click matters can't be listened to this way.
    /// The piece itself is returned, which lets the caller go on changing it.
    /// </summary>
    T Listen<T>(T piece, string name) where T : Element
    {
        piece.Down = () => told.Add($"{name} down");
        piece.BeginDrag = () => told.Add($"{name} begin drag");
        piece.Drag = () => told.Add($"{name} drag");
        piece.Up = () => told.Add($"{name} up");
        piece.Click = () => told.Add($"{name} click");
        piece.EndDrag = () => told.Add($"{name} end drag");
        return piece;
    }

    /// <summary>
    /// Emptying the list here makes every comparison cover only what happened since the one before.
    /// </summary>
    string Told()
    {
        var all = string.Join(", ", told);
        told.Clear();
        return all;
    }

    string Shown()
    {
        var overlay = new RecordingOverlay();
        world.DrawOverlay(overlay);
        // Marks with no alpha are left out, so a piece faded to nothing counts as not shown even
        // though it was sent to the overlay.
        return string.Join("|", overlay.Marks.Where(mark => mark.What != "Box" && mark.Colour.Alpha > 0).Select(mark => mark.What));
    }

    [Fact]
    public void A_press_is_told_in_order_and_a_drag_begins_after_five_units()
    {
        Listen(canvas.Button("A").Sized(100, 40), "a");
        Mouse(50, 20, true);
        // Four units from the press is still a click.
        Mouse(54, 20);
        Mouse(54, 20, false);
        Assert.Equal("a down, a up, a click", Told());

        Mouse(50, 20, true);
        // Six units begin the drag, and the same frame already tells the first drag. The move to
        // 60 tells the second, and the frame without movement tells none.
        Mouse(56, 20);
        Mouse(60, 20);
        Mouse(60, 20);
        // The pointer is still over the button, so the click comes even after a drag, between the
        // release and the end of the drag.
        Mouse(60, 20, false);
        Assert.Equal("a down, a begin drag, a drag, a drag, a up, a click, a end drag", Told());

        Mouse(50, 20, true);
        // Released away from the button, the same course ends without a click.
        Mouse(300, 300);
        Mouse(300, 300, false);
        Assert.Equal("a down, a begin drag, a drag, a up, a end drag", Told());
    }

    [Fact]
    public void Who_got_the_press_gets_the_release_even_when_it_was_hidden_meanwhile()
    {
        var hidden = Listen(canvas.Button("A").Sized(100, 40), "a");
        var removed = Listen(canvas.Button("B").Sized(100, 40).At(Side.TopRight), "b");
        Mouse(50, 20, true);
        // The hidden button still hears the release, so it doesn't stay pressed, but it gets no
        // click.
        canvas.Object.Active = false;
        Mouse(50, 20);
        Mouse(50, 20, false);
        Assert.Equal("a down, a up", Told());

        canvas.Object.Active = true;
        Mouse(1270, 20, true);
        // A removed piece is told nothing more, unlike a hidden one; "b down" stays the only
        // entry.
        removed.Object.RemoveNow();
        Mouse(1270, 20, false);
        Assert.Equal("b down", Told());
        Assert.False(hidden.IsPressed);
    }

    [Fact]
    public void Interactivity_alpha_and_blocking_hold_for_everything_below()
    {
        Listen(canvas.Button("Behind").Sized(100, 40), "behind");
        var group = canvas.Group().Sized(100, 40);
        Listen(group.Button("Front").Filling(), "front");
        Mouse(50, 20);
        Assert.True(world.Interface.HasPointer);

        // Switched off, the group still stands in the way: its button is silent and the one behind
        // isn't reached either. Only with BlocksPointer off does the click pass through.
        group.Interactive = false;
        Click(group);
        Assert.Equal("", Told());
        group.BlocksPointer = false;
        Click(group);
        Assert.Equal("behind down, behind up, behind click", Told());
        Assert.Equal("Behind|Front", Shown());
        group.Alpha = 0;
        Assert.Equal("Behind", Shown());
        Mouse(500, 500);
        Assert.False(world.Interface.HasPointer);
    }

    [Fact]
    public void A_press_on_the_world_stays_the_worlds_when_it_is_pulled_over_a_panel()
    {
        canvas.Panel().Sized(200, 200);
        // The place of the press decides who owns the pointer until the release. Pulled from the
        // world onto the panel it stays the world's, and pulled off the panel it stays the
        // interface's.
        Mouse(400, 100, true);
        Mouse(100, 100);
        Assert.False(world.Interface.HasPointer);
        Mouse(100, 100, false);
        Mouse(100, 100, true);
        Mouse(400, 100);
        Assert.True(world.Interface.HasPointer);
    }

    [Fact]
    public void While_something_waits_only_its_own_pieces_answer()
    {
        Listen(canvas.Button("A").Sized(100, 40), "a");
        var overlay = canvas.Panel().Sized(10, 10).At(Side.BottomRight);
        // While this component exists, neither the pointer nor a key reaches the button, although
        // the panel covers only a corner of ten by ten units. Removing the object ends the wait.
        overlay.Object.Add<WaitingOverlay>();
        Mouse(50, 20, true);
        Mouse(50, 20, false);
        world.Input.Tap(Key.A);
        world.Run(.1f);
        Assert.Equal("", Told());
        overlay.Object.RemoveNow();
        Mouse(50, 20, true);
        Assert.Equal("a down", Told());
    }

    [Fact]
    public void Keys_press_the_uppermost_button_but_not_while_the_player_writes()
    {
        Listen(canvas.Button("Options").By(Key.Escape), "options");
        var window = canvas.Panel();
        // The window was added later and lies above, so its button gets Escape although Options
        // listens for the same key.
        Listen(window.Button("Close").By(Key.Escape), "close");
        var line = canvas.Input("Enter to talk").At(Side.Bottom).Wide(300);

        world.Input.Set(Key.Escape, true);
        world.Run(.1f);
        // A key works like a pointer press: the click follows only when it is let go.
        Assert.Equal("close down", Told());
        world.Input.Set(Key.Escape, false);
        world.Tick();
        Assert.Equal("close up, close click", Told());

        window.Interactive = false;
        world.Input.Tap(Key.Escape);
        world.Run(.1f);
        Assert.Equal("options down, options up, options click", Told());

        window.Object.Active = false;
        // The first Escape ends the writing and goes no further; the second reaches the button
        // again.
        line.Focus();
        world.Input.Tap(Key.Escape);
        world.Run(.1f);
        Assert.False(line.HasFocus);
        Assert.Equal("", Told());
        world.Input.Tap(Key.Escape);
        world.Run(.1f);
        Assert.Equal("options down, options up, options click", Told());
    }

    [Fact]
    public void Only_the_player_raises_changes()
    {
        canvas.Stacked();
        var toggle = canvas.Toggle("Open", on => told.Add($"toggle {on}"));
        var slider = canvas.Slider("Size", 0, 10, value => told.Add($"slider {value}"));
        var choice = canvas.DropDown(["1", "2", "10"], index => told.Add($"choice {index}"));
        var input = canvas.Input("Name");
        input.Changed = text => told.Add($"text {text}");
        var tabs = canvas.Tabs("Members", "Summon");
        tabs.Changed = page => told.Add($"page {page}");
        // The values below are set by code and must raise nothing. 70 is cut to the slider's end
        // at 10, and the text "10" selects the third choice, index 2.
        slider.WholeNumbers = true;

        (toggle.On, slider.Value, choice.Text, input.Text, tabs.Page) = (true, 70, "10", "Ash", 1);
        world.Tick();
        Assert.Equal("", Told());
        Assert.Equal((10f, 2, 1), (slider.Value, choice.Index, tabs.Page));

        Click(toggle);
        Click(slider);
        Click(choice);
        // The rows are named by their text: "2" is the second choice, so index 1 is told.
        Click(choice.Object.Child("Options/Rows/2")!.Need<Button>());
        Click(input);
        world.Input.Type("y");
        world.Tick();
        Click(tabs[0]);
        Assert.Equal("toggle False, slider 5, choice 1, text Ashy, page 0", Told());
        Assert.Equal("2", choice.Text);
        // The open list would show "10" among its rows, so its absence means that the choice
        // closed the list.
        Assert.DoesNotContain("10", Shown());
    }

    [Fact]
    public void The_alphabet_changes_by_a_click_on_its_sign_once_that_shows()
    {
        var field = canvas.Input("Name").Wide(300);
        // The first click at the right end only gives the field focus, and the sign shows from
        // then on. The second click there turns Hangul on and the third turns it off.
        foreach (var hangul in new[] { false, true, false })
        {
            Mouse(280, 20, true);
            Mouse(280, 20, false);
            Assert.Equal((true, hangul), (field.HasFocus, world.Interface.TypesHangul));
        }
        Mouse(600, 600, true);
        Assert.False(field.HasFocus);
    }

    [Fact]
    public void A_list_scrolls_without_pressing_the_row_that_was_pulled()
    {
        var list = canvas.List().Sized(300, 130);
        // Without drag handlers the rows leave the pull to the list. Setting them to null works on
        // the real button because Listen returns the piece it was given.
        for (var i = 0; i < 20; i++)
            Listen(list.Button($"Row {i}"), $"{i}").Drag = null;
        foreach (var row in list.Object.Children)
            (row.Need<Button>().BeginDrag, row.Need<Button>().EndDrag) = (null, null);
        Assert.Equal("Row 0|Row 1|Row 2", Shown());
        Mouse(100, 90, true);
        // A pull of 48 units moves the list on by one row, and the row pressed at the start gets
        // its release but no click.
        Mouse(100, 42);
        Mouse(100, 42, false);
        Assert.Equal("1 down, 1 up", Told());
        Assert.Equal("Row 1|Row 2|Row 3", Shown());
        // Far more than the list can scroll, so it must stop with the last row in view.
        world.Input.TurnWheel(-100);
        world.Tick();
        Assert.Equal("Row 17|Row 18|Row 19", Shown());
    }

    [Fact]
    public void A_panel_is_away_until_a_state_brings_it_in()
    {
        var panel = canvas.Panel().Sized(200, 200);
        panel.Text("Snow wolf");
        var animator = panel.Sliding();
        animator.Play("Modal Window Out");
        Mouse(100, 100);
        Assert.Equal(("", false), (Shown(), world.Interface.HasPointer));
        animator.Play("Modal Window In");
        world.Run(.3f);
        Assert.Equal(("Snow wolf", true), (Shown(), world.Interface.HasPointer));
        animator.Play("Modal Window Out");
        // On its way out the panel is still drawn but no longer takes the pointer, which hasn't
        // moved since the start.
        world.Tick();
        world.Tick();
        Assert.Equal(("Snow wolf", false), (Shown(), world.Interface.HasPointer));
        world.Run(.3f);
        Assert.Equal("", Shown());
    }

    [Fact]
    public void The_wheel_finds_every_colour()
    {
        var wheel = canvas.Piece<ColourWheel>().Sized(200, 200);
        wheel.Changed = colour => told.Add(colour.ToMark());
        // The set includes greys and black, which have no hue of their own and must still come
        // back exactly. Setting the colour from code tells nothing, as the last comparison shows.
        foreach (var wanted in new[] { "#f0a63c", "#102030", "#00ff00", "#7f7f7f", "#000000", "#ff0001" })
        {
            wheel.Colour = Colour.Read(wanted)!.Value;
            Assert.Equal(wanted, wheel.Colour.ToMark());
        }
        wheel.Colour = Colour.White;
        // A press on the ring picks red, but white has no saturation, so the colour told is still
        // white.
        Mouse(100, 4, true);
        Mouse(100, 4, false);
        // The middle of the inner field halves saturation and brightness: 255 / 2 gives 80 and
        // half of that 40, in hex. Pulled past the field's corner, both stay at their full value.
        Mouse(100, 100, true);
        Mouse(199, 1);
        Mouse(199, 1, false);
        Assert.Equal("#ffffff, #804040, #ff0000", Told());
    }

    [Fact]
    public void The_joystick_steers_and_springs_back()
    {
        var stick = canvas.Piece<Joystick>().Sized(150, 150).At(Side.BottomLeft);
        Mouse(75, 645, true);
        // The middle of the stick is at 75,645 on a screen 720 high. Moving up lowers y but must
        // give a positive axis, here .6 for 28.2 units.
        Mouse(75, 616.8f);
        Assert.Equal(.6f, world.Input.Axis("Vertical"), .01f);
        // Far outside the stick the axis stops at 1.
        Mouse(500, 645);
        Assert.Equal((1f, 0f), (world.Input.Axis("Horizontal"), world.Input.Axis("Vertical")));
        Mouse(500, 645, false);
        Assert.Equal((default, 0f), (stick.Knob, world.Input.Axis("Horizontal")));
    }
}
