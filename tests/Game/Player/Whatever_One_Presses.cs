using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>A player who presses keys at random, on land and in water, among animals and after falls.</summary>
public class Whatever_One_Presses
{
    static readonly Key[] keys =
        [Key.W, Key.A, Key.S, Key.D, Key.LeftShift, Key.C, Key.Space, Key.Space, Key.R, Key.H, Key.G, Key.U, Key.B];

    [Theory]
    [InlineData("Pawstead Habitat Mountain Wolf")]
    [InlineData("Pawstead Swamp")]
    [InlineData("Pawstead Jurassic")]
    public void He_can_go_on(string place)
    {
        using var world = new World(Den.Content);
        world.Load(place);
        world.Run(1);
        var wolf = GameManager.In(world).player!.Need<Player_Wolf>();
        var dice = new Dice(1);
        for (var trials = 0; trials < 20; trials++)
        {
            var start = world.Land.OnSurface(new(dice.Real(-100, 100), 0, dice.Real(-100, 100)));
            wolf.Object.Position = start;
            for (var strokes = 0; strokes < 20; strokes++)
            {
                wolf.hp = wolf.hp_max = 100_000;
                if (dice.Chance(.1f))
                    wolf.Object.Need<Damage_Controller>().StartRagdoll();
                world.Input.Set(keys[dice.Whole(0, keys.Length)], dice.Chance(.5f));
                world.Run(dice.Real(.05f, 1));
            }
            foreach (var key in keys)
                world.Input.Set(key, false);
            Assert.True(Goes(), $"Set down at {start}, he is at {wolf.Object.Position} in {wolf._characterState}.");
        }

        bool Goes()
        {
            var from = wolf.Object.Position;
            for (var yaw = 0; yaw < 360 * 4; yaw += 45)
            {
                world.Camera!.Object.Send("Set_originRotation", new Vector2(yaw, 17));
                world.Input.Set(Key.W, true);
                world.Run(1);
                world.Input.Set(Key.W, false);
                if (Vector3.Distance(wolf.Object.Position, from) > 1.5f)
                    return true;
            }
            return false;
        }
    }
}
