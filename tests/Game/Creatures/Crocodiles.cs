using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>What crocodiles do to those who come too near, on land and in water.</summary>
public class Crocodiles
{
    static readonly Content content = Cast.Whole_Game();

    [Fact]
    public void One_that_lives_in_water_carries_its_prey_round_for_ten_seconds()
    {
        var land = new LandMaker(120, 120, TestPalette.Green, seed: 3);
        land.Lake(new(0, 0), radius: 40, level: 2);
        using var world = new World(content) { Land = land.Make() };
        for (var i = 0; i < 6; i++)
        {
            var point = world.Make($"{i}");
            (point.Tag, point.Position) = ("Swimming_Target", Angles.Out(i * 60, 12) is var at ? new(at.X, 0, at.Y) : default);
        }
        var crocodile = world.Room.SpawnForRoom("Crocodile_African", new(12, 0, 0))!.Need<Crocodile>();
        var jaws = crocodile.Object.Need<Captured>();
        world.Run(5);
        Assert.Equal(AnimalState.Swimming, crocodile._characterState);
        Assert.True(Vector3.Distance(crocodile.Object.Position, new(12, 0, 0)) > 3);

        var wolf = world.Create("Wolf", crocodile.Object.ToWorld(new(0, 0, 12)));
        wolf.hp = wolf.hp_max = 1000;
        wolf.Data.animals_state = AnimalState.Running;
        for (var waited = 0; jaws.Held == null; waited++)
        {
            Assert.True(waited < 200, $"It is at {crocodile.Object.Position}, {crocodile._characterState}, he at {wolf.Data.Place}.");
            world.Run(.1f);
        }
        world.Run(9);
        Assert.Equal((AnimalState.Swimming, wolf.Object), (crocodile._characterState, jaws.Held));
        world.Run(1.5f);
        Assert.Null(jaws.Held);
    }

    [Fact]
    public void One_bite_hits_all_in_reach_and_keeps_the_nearest()
    {
        using var world = new World(content);
        var crocodile = world.Room.SpawnForRoom("Crocodile_Forest")!.Need<Crocodile>();
        var (near, far) = (world.Create("Wolf", new(.3f, 0, 2.4f)), world.Create("Wolf", new(-.7f, 0, 3)));
        near.hp = near.hp_max = far.hp = far.hp_max = 1000;
        near.Data.animals_state = AnimalState.Running;
        for (var waited = 0; near.hp == 1000 && waited < 50; waited++)
            world.Run(.1f);
        var left = 1000 - crocodile.Object.Need<Animal_Data>().damage;
        Assert.Equal((left, left, near.Object), (near.hp, far.hp, crocodile.Object.Need<Captured>().Held));
        world.Run(3);
        Assert.Null(crocodile.Object.Need<Captured>().Held);
    }
}
