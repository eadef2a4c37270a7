using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>What the small ones do to stay alive.</summary>
public class SmallPrey
{
    static readonly Content content = Cast.Whole_Game();

    static Animal Add(World world, string name, Vector3 at = default, float yaw = 0) =>
        world.Room.SpawnForRoom(name, at, Angles.Turn(yaw))!.Need<Animal>();

    [Fact]
    public void A_shell_shields_only_who_stands()
    {
        using var world = new World(content);
        var turtle = Add(world, "Turtle");
        world.Run(1);
        for (var bite = 0; bite < 3; bite++)
            turtle.Object.Send("Damage", 20f, Receiver.Required);
        Assert.Equal((AnimalState.Guarding, 60), (turtle._characterState, turtle.hp));

        turtle.Object.Need<ActiveRagdoll>().Fall();
        for (var bite = 0; bite < 3; bite++)
            turtle.Object.Send("Damage", 20f, Receiver.Required);
        Assert.Equal(AnimalState.Death, turtle._characterState);
    }

    [Theory]
    [InlineData("AdeliePenguin", AnimalState.Swimming)] // it has fled there
    [InlineData("AfricanPenguin", AnimalState.Death)]
    [InlineData("Rabbit", AnimalState.Death)]
    public void Icy_water_spares_only_those_who_were_born_to_it(string name, AnimalState end)
    {
        using var world = new World(content);
        var hole = world.Make("Hole");
        hole.Tag = "Water_Hole";
        hole.Add_Small_Life();
        var animal = Add(world, name, new(0, 0, 15), 180);
        var hunter = world.Create("Wolf", new(0, 0, 24), 180);
        hunter.Data.animals_state = AnimalState.Running;
        world.Run(.5f);
        animal.Object.Position = new(0, -1.5f, 0);
        world.Run(.1f);
        Assert.Equal(end, animal._characterState);
        Assert.Empty(animal.Get<Damage_Controller>()!.Damagers);
    }

    [Theory]
    [InlineData(60, AnimalState.Idle)]
    [InlineData(40, AnimalState.Hunting_Search)]
    public void An_otter_hunts_frogs_when_it_is_half_hungry(float level, AnimalState then)
    {
        using var world = new World(content);
        var otter = Add(world, "Otter");
        Add(world, "Frog", new(0, 0, 12));
        world.Run(.1f);
        (otter.hungry.Level, otter.idleWaitTime, otter.walkWaitTime) = (level, 100, 0);
        world.Run(1.3f);
        Assert.Equal(then, otter._characterState);
    }
}
