using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

public class Scents : IDisposable
{
    readonly World world = new();
    readonly RadarArrows radar;

    public Scents()
    {
        var eye = world.Make("Eye");
        eye.Position = new(0, 2, 0);
        eye.Rotation = Angles.Turn(0, 17);
        eye.Add<Camera>();
        radar = eye.Add<RadarArrows>();
        radar.Show();
    }

    public void Dispose() => world.Dispose();

    SceneObject Put(string tag, Vector3 at)
    {
        var thing = world.Make(tag);
        (thing.Tag, thing.Position) = (tag, at);
        return thing;
    }

    List<RecordingOverlay.Mark> Arrows()
    {
        world.Tick();
        var overlay = new RecordingOverlay();
        world.DrawOverlay(overlay);
        return overlay.Marks.FindAll(static mark => mark.What == "Arrow");
    }

    [Theory]
    [InlineData(0, 20, "over it")]
    [InlineData(30, 5, "right")]
    [InlineData(-30, 5, "left")]
    [InlineData(30, -10, "right")] // behind the camera the way must not be mirrored
    [InlineData(-30, -10, "left")]
    [InlineData(1, -20, "bottom")]
    public void An_arrow_leads_to_where_the_thing_is(float x, float z, string side)
    {
        Put("ThirstZone", new(x, 0, z));
        var arrow = Assert.Single(Arrows());
        var (screen, at) = (world.Screen.Area, arrow.Area);
        Assert.Equal(side, at.X < 1 ? "left" : at.Right > screen.Right - 1 ? "right" : at.Bottom > screen.Bottom - 1 ? "bottom"
            : "over it");
        var points = Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(arrow.Turn * Angles.Radians));
        Assert.True(side switch { "left" => points.X < -.5f, "right" => points.X > .5f, _ => points.Y > .5f });
    }

    [Fact]
    public void Buttons_push_an_arrow_aside()
    {
        Put("ThirstZone", new(30, 0, 5));
        var before = Arrows()[0].Area;
        var panel = world.Canvas().Panel().Sized(90, 700).At(Side.Right);
        var after = Assert.Single(Arrows()).Area;
        Assert.True(before.Meets(panel.Area));
        Assert.False(after.Meets(panel.Area));
    }

    [Fact]
    public void Whoever_creeps_up_is_not_smelled()
    {
        var enemy = Put("Player_Remote_Enemy", new(0, 0, 20)).Add<Animal_Data>();
        Assert.Single(Arrows());
        enemy.animals_state = AnimalState.Creeping;
        Assert.Empty(Arrows());
    }

    [Fact]
    public void The_scent_is_lost_ten_seconds_after_the_last_sniff()
    {
        Put("Carcass", new(0, 0, 20));
        radar.Forget();
        world.Run(6);
        radar.Show();
        world.Run(6);
        Assert.Single(Arrows());
        radar.Forget();
        world.Run(10.1f);
        Assert.Empty(Arrows());
    }
}
