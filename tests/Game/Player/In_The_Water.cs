using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>Wolves that swim.</summary>
public class In_The_Water
{
    [Theory]
    [InlineData("Pawstead Habitat Mountain Wolf")]
    [InlineData("Pawstead Habitat Wild Wolf")]
    [InlineData("Pawstead Guardian Mountain")]
    [InlineData("Pawstead Lion")]
    public void The_largest_wolf_walks_out_of_it_anywhere(string scene)
    {
        using var world = new World(Den.Content);
        world.Preferences.Set("USER_LEVEL", Den.Full_Grown);
        world.Load(scene);
        world.Run(1);
        var wolf = GameManager.In(world).player!.Need<Player_Wolf>();
        var starts = 0;
        for (var x = -100; x < 100; x += 12)
            for (var z = -100; z < 100; z += 12)
            {
                if (world.Land.WaterDepth(x, z) < 1.5f)
                    continue;
                starts++;
                Assert.True(Swims_Ashore(new(x, 0, z)), $"From {x}, {z} it came to {wolf.Object.Position}");
            }
        Assert.True(starts > 2);

        bool Swims_Ashore(Vector3 from)
        {
            var shore = from;
            while (world.Land.WaterDepth(shore.X, shore.Z) > 0)
                shore.Z++;
            wolf.Object.Position = world.Land.OnSurface(from) - new Vector3(0, wolf.Size, 0);
            wolf.Object.Yaw = 0;
            world.Camera!.Object.Send("Set_originRotation", new Vector2(0, 17));
            world.Input.Set(Key.W, true);
            for (var patience = world.Time + 2 * (shore.Z - from.Z) + 10; world.Time < patience; world.Tick())
                if (wolf.Object.Position.Z > shore.Z + 2)
                    return true;
            return false;
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(Den.Full_Grown)]
    public void Who_swims_on_where_he_could_stand_stays_in_it(int level)
    {
        using var world = new World(Den.Content);
        world.Preferences.Set("USER_LEVEL", level);
        var wolf = world.Be_Born();
        var land = new LandMaker(200, 200, TestPalette.Green, seed: 5);
        land.Pit(default, radius: 10, floor: -2);
        land.Flood(.7f * wolf.Size);
        world.Land = land.Make();
        world.Input.Set(Key.W, true);
        for (var i = 0; i < 60 * 40; i++)
        {
            world.Tick();
            var (feet, surface) = (wolf.Object.Position, world.Land.OnSurface(wolf.Object.Position));
            Assert.True(surface.Y - feet.Y > .5f * wolf.Size, $"{feet} after {i / 60f} s");
        }
        Assert.Equal((AnimalState.Swimming, true), (wolf._characterState, wolf.Object.Position.Z > 30));
    }

    [Theory]
    [InlineData(Key.H)]
    [InlineData(Key.Space)]
    public void Who_comes_to_himself_in_it_swims_on_whatever_he_tries(Key key)
    {
        using var world = new World(Den.Content);
        var wolf = world.Be_Born();
        var land = new LandMaker(200, 200, TestPalette.Green, seed: 5);
        land.Flood(3);
        world.Land = land.Make();
        world.Run(2);
        wolf.Object.Need<Damage_Controller>().StartRagdoll();
        world.Run(8);
        world.Input.Tap(key);
        world.Run(2);
        world.Input.Set(Key.W, true);
        world.Run(5);
        Assert.True(wolf.Object.Position.Z > 3);
    }
}
