/*
 * Steers by easing the rotation towards the target and then moving along the new forward
 * direction. As the turn lags behind, the object overshoots and has to come round again. The bench
 * checks once a second, twelve times, that a penguin stays within reach of a ball.
 */
using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>Flies at its target and past it, in wide turns. Without one it spins where it is.</summary>
public sealed class Test_Fly : Component
{
    public SceneObject? target;
    public float rotationDamp = 1.25f, movementSpeed = 25, spin_speed = 10;

    protected override void Step(float dt)
    {
        if (target != null)
        {
            var way = Angles.Look(target.Position - Object.Position, Object.Rotation);
            // Only a share of the turn is made in a frame: at 60 frames a second 1.25 / 60, about
            // 0.02.
            Object.Rotation = Angles.Ease(Object.Rotation, way, rotationDamp * dt);
            Object.Position += Object.Forward * movementSpeed * dt;
        }
        // Runs with a target too, so the spin also bends the flight.
        Object.Rotation = Angles.Turn(spin_speed * dt) * Object.Rotation;
    }
}

public sealed class Test_Fly_Bench(CreatureLibrary creatures)
    : Bench<Test_Fly>(creatures, "A penguin flies at last: round and round a ball in the air.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(0, 6, -45), new(0, 12, 0));
        var (ball, penguin) = (Add_Ball(new(0, 14, 0), 1), Add_Body("penguin", new(-30, 8, 0)));
        penguin.Scale = 3;
        penguin.Add<Test_Fly>().target = ball;
        for (var i = 0; i < 12; i++)
        {
            yield return 1;
            // It starts about 31 away, so 60 leaves room for the swing past the ball.
            Check("it keeps near the ball", Vector3.Distance(penguin.Position, ball.Position) < 60);
        }
    }
}
