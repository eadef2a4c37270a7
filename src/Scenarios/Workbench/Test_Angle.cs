/*
 * Logs the yaw of a target as its object sees it, one line a frame and none without a target. The
 * bench reads the first and the last line as text.
 */
using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>Notes in every frame how far to the right of its nose the target lies, in degrees.</summary>
public sealed class Test_Angle : Component
{
    public SceneObject? target;

    protected override void Step(float dt)
    {
        // Taken into the object's own space first, so the angle counts from its nose however it is
        // turned.
        if (target != null)
            World.Log.Write($"{Angles.YawOf(Object.ToLocal(target.Position)):F1}");
    }
}

public sealed class Test_Angle_Bench(CreatureLibrary creatures)
    : Bench<Test_Angle>(creatures, "The angle at which a fox sees a passing ball: positive to its right.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(-4, 3, -4), new(0, .3f, 1));
        var ball = Add_Ball(new(-2, .3f, -2));
        ball.Add<Move>();
        Add_Body("fox").Add<Test_Angle>().target = ball;
        yield return .1f;
        // From the origin, (-2, -2) lies at -135 degrees. Comparing only the first characters
        // leaves room for what the ball has moved by then.
        Check("it begins behind its left shoulder", Notes.Lines[0].StartsWith("-13", StringComparison.Ordinal));
        yield return 4;
        Check("it ends ahead of it", Notes.Lines[^1].StartsWith("-3", StringComparison.Ordinal));
    }
}
