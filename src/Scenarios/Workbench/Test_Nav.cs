/*
 * Gives the agent its target's position and a speed in each frame, and tells the animator the same
 * speed. A pause is a frame with speed 0; the next Step sets the walking speed again unless the
 * target is still within 1. Object, agent and animator must be there when Begin runs.
 */
using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>Walks after its target over the land, and pauses for a frame when it is there or has walked long enough.</summary>
public sealed class Test_Nav : Component
{
    public SceneObject? target;
    public float walkWaitTime = 3, walk_speed = 3;

    NavAgent nv = null!;
    Animator _Animator = null!;
    float checkTimer;

    protected override void Begin()
    {
        (nv, _Animator) = (Object.Need<NavAgent>(), Object.Need<Animator>());
        // Stretched once by a random part of itself: 3 becomes something from 3 to 6 seconds.
        walkWaitTime += World.Random.Real(0, walkWaitTime);
    }

    protected override void Step(float dt)
    {
        checkTimer += dt;
        if (target != null)
        {
            (nv.Destination, nv.Speed) = (target.Position, walk_speed);
            // Near the target this holds in each frame, so the agent stays at rest there until the
            // target moves off.
            if (Vector3.Distance(target.Position, Object.Position) <= 1 || checkTimer >= walkWaitTime)
                (checkTimer, nv.Speed) = (0, 0);
        }
        // Comes after the choice above, so that the animator also gets the 0 of a pause.
        _Animator.Set("speed", nv.Speed);
    }
}

public sealed class Test_Nav_Bench(CreatureLibrary creatures)
    : Bench<Test_Nav>(creatures, "A deer finds its way to a ball, and follows when the ball is somewhere else.")
{
    protected override IEnumerator<float> Steps()
    {
        var (deer, ball) = (Add_Body("deer"), Add_Ball(new(10, .3f, 6)));
        deer.Add<NavAgent>();
        deer.Add<Test_Nav>().target = ball;
        World.Watch(deer);
        yield return 8;
        // The walk stops within 1, so 2 leaves a margin. About 11.7 units at speed 3 take some 4
        // seconds of the 8.
        Check("it has come", Vector3.Distance(deer.Position, ball.Position) < 2);
        ball.Position = new(-4, .3f, 8);
        yield return 10;
        Check("it has followed", Vector3.Distance(deer.Position, ball.Position) < 2);
    }
}
