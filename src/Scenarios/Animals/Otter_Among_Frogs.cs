using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Frogs leap away from a hungry otter, but it is quicker. After its meal it lies on its back.</summary>
public sealed class Otter_Among_Frogs(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var otter = World.Room.SpawnForRoom("Otter")!.Need<Otter>();
        var seen = otter.Object.Add<Witness>();
        World.Watch(otter.Object);
        var frogs = new List<Witness>();
        for (var i = 0; i < 6; i++)
            frogs.Add(World.Room.SpawnForRoom("Frog",
                World.Land.Grounded(Vector3.Transform(new(0, 0, 9 + i % 3), Angles.Turn(i * 25 - 60))),
                Angles.Turn(i * 70))!.Add<Witness>());
        yield return 1;
        otter.hungry.Level = 40;
        for (var patience = World.Time + 60; !seen.Has_Seen(AnimalState.Eating) && World.Time < patience;)
            yield return .2f;
        Check("it catches a frog and eats it", seen.Has_Seen(AnimalState.Eating));
        Check("they leapt for their lives", frogs.Exists(static frog => frog.Has_Seen(AnimalState.Escape)));

        otter.hungry.Level = 99;
        for (var patience = World.Time + 8; otter._characterState != AnimalState.Resting && World.Time < patience;)
            yield return .2f;
        yield return 4;
        Check("full, it rests", otter._characterState == AnimalState.Resting);
        foreach (var one in frogs.Append(seen))
            Check(one.Fault ?? "", one.Fault == null);
    }
}
