using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A wolf comes home to a habitat that peoples itself, and finds a closed gate.</summary>
public sealed class Habitat_Life(CreatureLibrary creatures) : Scenario_At<Habitat_Mountain_Wolf>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        while (GameManager.In(World).player == null)
            yield return 0;
        yield return 2;
        var animals = new List<Animal_Data>();
        World.FindAll(animals);
        Check("a small herd lives here, its young included", animals.Count(static one => one.group == Animals_Group.deer) is >= 3 and <= 5);

        var gate = World.Make("Gate");
        gate.Position = GameManager.In(World).player!.Position;
        gate.Add<MoveScene>().move_scene = "A place that nobody has seen yet";
        yield return 1;
        Check("a closed gate says so", World.FindNamed("Notifications")!.Children.Count > 0);
    }
}
