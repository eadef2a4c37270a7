using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Wolves in a row, the first as the blueprint has it, each of the others with one of the shapes at its fullest.</summary>
public sealed class Body_Shapes(CreatureLibrary creatures) : Scenario(creatures)
{
    const int InRow = 5;
    const float Apart = 1.9f;

    protected override IEnumerator<float> Steps()
    {
        var shapes = Creatures.Blueprint("wolf").Shapes;
        var weights = new float[shapes.Count];
        for (var i = 0; i <= shapes.Count; i++)
        {
            var wolf = World.Make(i == 0 ? "Wolf" : shapes[i - 1]);
            (wolf.Position, wolf.Yaw) = (new((i % InRow - 2) * Apart, 0, -(i / InRow) * Apart), 120);
            wolf.Add_Animal_Body(Creatures, "wolf");
            Array.Clear(weights);
            if (i > 0)
                weights[i - 1] = 100;
            wolf.Need<CreatureBody>().Shape(weights);
        }
        var eye = World.Make("Main Camera");
        eye.Add<Camera>().FieldOfView = 22;
        eye.Position = new(0, 9, -15);
        eye.Rotation = Angles.Look(new Vector3(0, .5f, -1.9f) - eye.Position, eye.Rotation);
        yield return 1;
        Check("a wolf has its fourteen shapes", shapes.Count == 14);
    }
}
