using Pawstead.Engine;

namespace Pawstead.Tests;

public class KeysAndMouse
{
    readonly World world = new();

    Input Input => world.Input;

    string Play(Key key, int ticks)
    {
        var seen = "";
        for (var i = 0; i < ticks; i++)
        {
            world.Tick();
            seen += Input.Pressed(key) ? 'P' : Input.Held(key) ? 'h' : Input.Released(key) ? 'R' : '.';
        }
        return seen;
    }

    [Fact]
    public void However_short_a_tap_is_the_game_sees_it_go_down_and_up()
    {
        Input.Tap(Key.Space);
        Assert.Equal("PR.", Play(Key.Space, 3));
        Input.Tap(Key.Space);
        Input.Tap(Key.Space);
        Assert.Equal("PR.", Play(Key.Space, 3));

        Input.Set(Key.Space, true);
        Assert.Equal("Ph", Play(Key.Space, 2));
        Input.Set(Key.Space, false);
        Input.Set(Key.Space, true);
        Assert.Equal("RPh", Play(Key.Space, 3));
    }

    [Fact]
    public void Mouse_and_wheel_are_told_per_tick()
    {
        Input.MovePointer(new(10, 20));
        Input.MovePointer(new(13, 24));
        Input.TurnWheel(1);
        Input.TurnWheel(1);
        world.Tick();
        Assert.Equal((new(13, 24), new Vector2(13, 24), 2f), (Input.Pointer, Input.Movement, Input.Wheel));
        Input.MovePointer(Input.Pointer, by: new(-5, 0));
        world.Tick();
        Assert.Equal((new(13, 24), new Vector2(-5, 0), 0f), (Input.Pointer, Input.Movement, Input.Wheel));
    }

    [Fact]
    public void Keys_give_raw_axes_and_overrule_the_stick()
    {
        Input.Stick = new(.3f, -2);
        world.Tick();
        Assert.Equal((.3f, -1f), (Input.Axis("Horizontal"), Input.Axis("Vertical")));
        Input.Set(Key.W, true);
        Input.Set(Key.Left, true);
        world.Tick();
        Assert.Equal((-1f, 1f), (Input.Axis("Horizontal"), Input.Axis("Vertical")));
    }

    [Fact]
    public void Whoever_writes_walks_nowhere()
    {
        Input.Set(Key.W, true);
        world.Tick();
        Input.IsWriting = true;
        Assert.Equal("R.", Play(Key.W, 2));
        Assert.Equal(0, Input.Axis("Vertical"));
        Input.Tap(Key.Enter);
        world.Tick();
        Assert.Equal([new('\0', Key.Enter)], Input.Strokes.ToArray());

        // The key that ends the line must not count as the one that begins the next.
        Input.Set(Key.Enter, true);
        world.Tick();
        Input.IsWriting = false;
        Assert.Equal("...", Play(Key.Enter, 3));
        Input.Set(Key.Enter, false);
        world.Tick();
        Input.Tap(Key.Enter);
        Assert.Equal("PR", Play(Key.Enter, 2));
    }
}
