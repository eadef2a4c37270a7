using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A hungry tiger lies in wait for a deer, strikes it down, eats its fill and drags the rest home to its den.</summary>
public sealed class Tiger_Hunts(CreatureLibrary creatures) : Scenario(creatures)
{
    static readonly Vector3 Home = new(-25, 0, -8);

    protected override void Set_Stage()
    {
        base.Set_Stage();
        World.Make("Tiger_Rest_Point").Position = Home;
        World.Make("Ambush").Tag = "HuntZone";
    }

    protected override IEnumerator<float> Steps()
    {
        var tiger = World.Room.SpawnForRoom("Tiger_Male", new(0, 0, -5))!.Need<Tiger>();
        var seen = tiger.Object.Add<Witness>();
        World.Watch(tiger.Object);
        yield return .2f;
        (tiger.hungry.Level, tiger.thirst.Level) = (45, Need.Full);
        for (var second = 0; second < 60 && tiger._characterState != AnimalState.Hunting_Hide; second++)
            yield return 1;
        Check("it lies in wait", tiger._characterState == AnimalState.Hunting_Hide);

        var deer = World.Room.SpawnForRoom("Deer", new(2, 0, 14), Angles.Turn(90))!.Need<Deer>();
        for (var second = 0; second < 40 && deer.hp > 0; second++)
            yield return 1;
        Check("it kills the deer", deer.hp <= 0);

        var food = deer.Get<Animal_Data>()!;
        for (var second = 0; second < 40 && tiger.Get<Captured>()!.Held == null; second++)
            yield return 1;
        Check("it eats its fill, bite by bite", food.weight_experience is > 0 and < 9);
        Check("it takes the rest along", tiger.Get<Captured>()!.Held == deer.Object);
        for (var second = 0; second < 90 && tiger._characterState is not (AnimalState.Resting or AnimalState.Sleeping); second++)
            yield return 1;
        Check("it lies down at its den", tiger._characterState is AnimalState.Resting or AnimalState.Sleeping);
        Check("with what is left of the deer",
            tiger.Get<Captured>()!.Held == null && Vector3.Distance(food.root.Position, Home) < 4);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
