/*
 * Turns an object towards its target at once in each frame, around the upright axis only. The
 * bench lets a ball pass a fox and checks both the direction and that the fox does not tilt.
 */
using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>Always faces its target, without looking up or down.</summary>
public sealed class Test2 : Component
{
    public SceneObject? target;

    protected override void Step(float dt)
    {
        // With the height taken out, the direction is level, so a higher or lower target causes no
        // pitch.
        if (target != null)
            Object.Rotation = Angles.Look((target.Position - Object.Position) with { Y = 0 }, Object.Rotation);
    }
}

public sealed class Test2_Bench(CreatureLibrary creatures) : Bench<Test2>(creatures, "A fox turns to a ball that passes it.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(4, 2.5f, -3), new(1, .3f, 1));
        var (fox, ball) = (Add_Body("fox"), Add_Ball(new(3, 1, -2)));
        ball.Add<Move>();
        fox.Add<Test2>().target = ball;
        yield return 1;
        // The ball's position serves as the direction to it, which holds only while the fox stands
        // at the origin.
        Check("it looks aside", MathF.Abs(fox.Yaw - Angles.YawOf(ball.Position)) < 2);
        yield return 2;
        Check("it follows the ball, and stays upright", fox.Yaw < 70 && fox.Up.Y > .999f);
    }
}
