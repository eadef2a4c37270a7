using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>Wolves among cliffs and rocks: none is caught there, and none gets up where no way leads.</summary>
public class On_Rough_Ground
{
    [Theory]
    [InlineData(1, 10, -15)]
    [InlineData(Den.Full_Grown, 17, 3)]
    public void Who_falls_between_a_cliff_and_a_rock_gets_out_again(int level, float x, float z)
    {
        using var world = new World(Den.Content);
        world.Preferences.Set("USER_LEVEL", level);
        world.Load("Pawstead Lion");
        world.Run(1);
        var wolf = GameManager.In(world).player!.Need<Player_Wolf>();
        var gap = world.Land.Grounded(world.Land.Place("Pride rock").At + new Vector3(x, 0, z));
        wolf.Object.Position = gap + new Vector3(0, 2, 0);
        world.Run(1);
        world.Input.Set(Key.W, true);
        for (var yaw = 0; yaw < 360; yaw += 45)
        {
            world.Camera!.Object.Send("Set_originRotation", new Vector2(yaw, 17));
            world.Run(2);
        }
        Assert.True(Vector3.Distance(wolf.Object.Position, gap) > 2.5f, $"It is still at {wolf.Object.Position}.");
    }

    [Fact]
    public void Nobody_climbs_up_beside_the_barriers_of_a_gate()
    {
        using var world = new World(Den.Content);
        world.Load("Pawstead Gatekeeper Mountain");
        world.Run(1);
        var wolf = GameManager.In(world).player!.Need<Player_Wolf>();
        wolf.Object.Position = world.Land.Grounded(new(-125, 0, -17));
        world.Input.Set(Key.W, true);
        world.Input.Set(Key.LeftShift, true);
        for (var i = 0; i < 60 * 20; i++)
        {
            world.Camera!.Object.Send("Set_originRotation", new Vector2(190 + 50 * MathF.Sin(i * .02f), 17));
            world.Tick();
        }
        Assert.InRange(wolf.Object.Position.Y, -1, 5);
    }
}
