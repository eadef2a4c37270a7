using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

public class SticksAndButtons : IDisposable
{
    readonly World world = new(GameContent.Create(Cast.Creatures));

    public SticksAndButtons()
    {
        world.Add_Follow_Camera();
        world.Canvas().With(out Main_Canvas _).Add_Hud();
        world.Tick();
    }

    public void Dispose() => world.Dispose();

    RunStick Run => world.Find<RunStick>()!;

    Player_Wolf Be_Born()
    {
        var wolf = world.Room.Spawn("Player_Mountain_Wolf", default, Quaternion.Identity)!.Need<Player_Wolf>();
        world.Run(1.5f);
        return wolf;
    }

    void Pull(float up)
    {
        var rest = Run.Get<Stick>()!.Area.Centre;
        world.Input.MovePointer(rest);
        world.Input.Set(MouseButton.Left, true);
        world.Tick();
        world.Input.MovePointer(rest - new Vector2(0, up));
        world.Tick();
    }

    void Let_Go()
    {
        world.Input.Set(MouseButton.Left, false);
        world.Tick();
    }

    [Theory]
    [InlineData(20, 0)] // hardly touched
    [InlineData(60, 60)] // runs on by itself
    [InlineData(150, 100)]
    [InlineData(-60, -60)] // creeps on
    public void The_run_stick_stays_where_it_was_left(float up, float stays)
    {
        Be_Born();
        Pull(up);
        Let_Go();
        world.Tick();
        Assert.Equal(stays, Run.axis_virtual.Y, .5f);
    }

    [Fact]
    public void A_spurt_lasts_ten_seconds_and_comes_back_with_a_pause()
    {
        Be_Born();
        Pull(150);
        world.Run(9.8f);
        Assert.True(Run.runStick_boost);
        world.Run(.4f);
        Assert.False(Run.runStick_boost);
        Let_Go();
        world.Run(5.1f);
        Pull(150);
        Assert.True(Run.runStick_boost);
    }

    [Fact]
    public void After_a_revival_the_buttons_obey_the_new_wolf()
    {
        var old = Be_Born();
        old.Set_Death();
        world.Find<GameOver>()!.Button_Revival();
        var wolf = Be_Born();
        world.Input.Tap(Key.H);
        world.Run(.1f);
        Assert.Equal((AnimalState.Death, AnimalState.howl), (old._characterState, wolf._characterState));
    }

    [Fact]
    public void The_row_of_actions_goes_when_nobody_uses_it()
    {
        Be_Born();
        var row = world.FindNamed("actions")!.Need<Group>();
        world.Interface.Click(world.FindNamed("action")!.Need<Button>());
        world.Run(4);
        Assert.Equal(1, row.Alpha);
        world.Input.Set(Key.G, true);
        world.Run(7);
        Assert.Equal(1, row.Alpha);
        world.Input.Set(Key.G, false);
        world.Run(5.2f);
        Assert.Equal(0, row.Alpha);
    }
}
