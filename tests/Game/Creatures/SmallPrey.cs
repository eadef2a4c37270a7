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
}
