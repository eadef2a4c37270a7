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
}
