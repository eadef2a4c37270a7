using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>A wolf grows with its level, up to 2.5 times its first size, and lives in the same world as before.</summary>
public class Grown_Wolves
{
    [Theory]
    [InlineData("Boar", 20)]
    [InlineData("Boar", Den.Full_Grown)]
    public void Their_jaws_seize_what_runs_below_them(string animal, int level)
    {
        using var world = new World(Den.Content);
        world.Preferences.Set("USER_LEVEL", level);
        var wolf = world.Be_Born();
        var prey = world.Room.SpawnForRoom(animal, new(0, 0, 8), Angles.Turn(90))!;
        world.Tick();
        prey.Need<Animal>().Enabled = prey.Need<NavAgent>().Enabled = false;
        world.Input.Set(Key.Space, true);
        world.Run(1.1f);
        world.Input.Set(Key.W, true);
        for (var patience = world.Time + 6; !wolf.Hangs && wolf.Carried == null && world.Time < patience;)
            world.Tick();
        Assert.Equal(prey, wolf.Carried ?? wolf.Get<HangOn>()!.Held);
    }

    [Theory]
    [InlineData("Boar", Den.Full_Grown)]
    [InlineData("DoeDeer", 1)]
    public void They_eat_what_they_have_killed_without_being_told(string animal, int level)
    {
        using var world = new World(Den.Content);
        world.Preferences.Set("USER_LEVEL", level);
        var wolf = world.Be_Born();
        var prey = world.Room.SpawnForRoom(animal, new(.5f, 0, wolf.Size + .5f), Angles.Turn(90))!.Need<Animal>();
        world.Tick();
        prey.Enabled = prey.Get<NavAgent>()!.Enabled = false;
        prey.hp = 1;
        for (var bites = 0; bites < 5 && prey.Is_Alive; bites++)
        {
            world.Input.Tap(Key.Space);
            world.Run(1);
        }
        world.Run(4);
        Assert.Equal((false, AnimalState.Eating), (prey.Is_Alive, wolf._characterState));
    }
}
