using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>As many wolves and animals in the valley as a habitat ever holds.</summary>
public sealed class Full_Valley(CreatureLibrary creatures) : Scenario_In<Valley>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var middle = World.Land.Place("Start").At;
        World.Add_Herd(Creatures, "wolf", 31, middle, 60, walkSpeed: 3);
        World.Add_Herd(Creatures, "deer", 40, middle, 90);
        World.Add_Herd(Creatures, "buffalo", 40, middle, 90);
        World.Add_Herd(Creatures, "tiger", 10, middle, 90);
        World.Add_Herd(Creatures, "elephant", 10, middle, 90);
        var animals = new List<Wanderer>();
        World.FindAll(animals);
        World.Watch(animals[0].Object);
        yield return 20;

        Check("all of them found room", animals.Count == 131);
        Check("nobody sinks into the ground",
            animals.All(animal => MathF.Abs(animal.Object.Position.Y - World.Land.Height(animal.Object.Position)) < .3f));
    }
}
