using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>One giraffe wanders about, another lies beside it with its neck on the ground, fast asleep.</summary>
public sealed class Giraffe_Sleeps(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var sleeper = World.Room.SpawnForRoom("Giraffe", new(3, 0, 0))!;
        var giraffe = sleeper.Need<Giraffe>();
        (giraffe.sleeping, giraffe.idleWaitTime) = (true, float.PositiveInfinity);
        World.Room.SpawnForRoom("Giraffe", new(-3, 0, 2));
        World.Watch(sleeper);
        yield return 4;
        Check("it lies and sleeps", sleeper.Need<Animator>().StateName == "Sleep");
    }
}
