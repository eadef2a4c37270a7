/*
 * Moves its object by a fixed way in each frame, and a bench measures how far a ball gets in two
 * seconds.
 */
using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>Pushes its object on by the same way in every frame.</summary>
public sealed class Move : Component
{
    public Vector3 motion = Vector3.UnitZ;

    /// <summary>
    /// dt is left out: the way per frame is fixed, so the speed follows the frame rate.
    /// </summary>
    protected override void Step(float dt) => Object.Position += motion * .02f;
}

public sealed class Move_Bench(CreatureLibrary creatures) : Bench<Move>(creatures, "A ball goes straight on, two centimetres a frame.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(6, 3, 1), new(0, .5f, 2));
        var ball = Add_Ball(new(0, .3f, 0));
        ball.Add<Move>();
        yield return 2;
        // At 60 frames a second, 120 steps of .02 make 2.4.
        Check("it has gone some two metres", ball.Position.Z is > 2.2f and < 2.6f);
    }
}
