namespace Pawstead.Engine;

/// <summary>What weight does to a body by itself: it leans into turns, gives after a landing, and tail and ears come after.</summary>
sealed class Momentum(Anatomy anatomy)
{
    // How far up or down one end of the body stands, in leg lengths.
    const float Steepest = .7f;

    Spring lean, bend, foreGround, hindGround, ears, nod, push, sink;
    Vector3 lastVelocity;

    /// <summary>Degrees onto the right side, and the way to the right that goes with it.</summary>
    public float Lean => lean.Value;
    public float Side => anatomy.Leg * MathF.Sin(lean.Value * Angles.Radians);

    /// <summary>Degrees of the back to the right.</summary>
    public float Bend => bend.Value;

    /// <summary>Degrees of the head, ahead into a turn and nodding with the steps.</summary>
    public float Look => bend.Value * .6f;
    public float Nod => nod.Value;
    public float Ears => ears.Value;

    /// <summary>
    /// Heights of shoulders and hips in leg lengths: down behind when it speeds up, in front when it brakes, both after a fall.
    /// </summary>
    public float Shoulders => push.Value * .5f + sink.Value;
    public float Hips => sink.Value - push.Value;

    /// <summary>How much higher than the object the ground under forefeet and hind feet is.</summary>
    public float ForeGround => foreGround.Value;
    public float HindGround => hindGround.Value;

    public SwingingChain Tail { get; } = new(anatomy.Tail.Length);
    public SwingingChain Trunk { get; } = new(anatomy.Trunk.Length);

    /// <summary>A blow pushes the trunk, while the feet hold it.</summary>
    /// <param name="push">As the creature sees it, with length 1 for the hardest that it stands.</param>
    public void Take(Vector3 push)
    {
        lean.Speed += 330 * push.X;
        bend.Speed -= 250 * push.X;
        this.push.Speed += 2 * push.Z;
        sink.Speed -= 1.6f * push.Length();
    }

    /// <param name="supple">How much the back follows a turn, 0 to 1.</param>
    /// <param name="lively">How much the tail moves by itself, 0 to 1.</param>
    public void Step(in Journey way, Footwork feet, in Stride stride, float cycle, float time, float supple, float lively, float dt)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, way.Rotation);
        var speed = Vector3.Dot(way.Velocity, forward) / way.Scale;
        var turning = way.TurnRate / Angles.Radians;
        lean.Pull(Math.Clamp(MathF.Atan(speed * way.TurnRate / 9.8f) / Angles.Radians * .7f, -18, 18), 9, 1, dt);
        bend.Pull(Math.Clamp(turning * .28f, -35, 35) * supple, 9, .9f, dt);

        var gain = (way.Velocity - lastVelocity) / dt / way.Scale;
        lastVelocity = way.Velocity;
        push.Pull(Math.Clamp(Vector3.Dot(gain, forward) * .012f, -.1f, .1f), 10, .8f, dt);
        sink.Speed -= Math.Clamp(gain.Y * dt * .35f, 0, 3);
        sink.Pull(0, 13, .7f, dt);

        foreGround.Pull(Reachable((feet[0].Ground + feet[1].Ground) / 2), 18, 1, dt);
        hindGround.Pull(Reachable((feet[2].Ground + feet[3].Ground) / 2), 18, 1, dt);

        var (pace, trot) = (stride.Share * MathF.Sin(MathF.Tau * cycle), stride.Share * MathF.Sin(2 * MathF.Tau * cycle));
        nod.Pull(3 * stride.Share * (feet[0].Support + feet[1].Support - 1), 14, .6f, dt);
        ears.Pull(Math.Clamp(speed * 3.5f, 0, 30) + 5 * trot, 16, .5f, dt);
        var idle = MathF.Sin(time * 1.3f);
        Tail.Swing(5 * pace + 3 * idle - .05f * turning, 5 * trot + 1.5f * MathF.Sin(time * .9f), lively, dt);
        Trunk.Swing(4 * pace + 3 * idle + .05f * turning, 1.5f * speed + 3 * MathF.Sin(time * .8f), lively, dt);
    }

    // Over the edge of a bank nobody stands on the bottom of the lake.
    float Reachable(float ground) => Math.Clamp(ground, -Steepest * anatomy.Leg, Steepest * anatomy.Leg);
}

/// <summary>A tail or trunk: each joint swings after the one before it.</summary>
sealed class SwingingChain(int joints)
{
    readonly Spring[] side = new Spring[joints], up = new Spring[joints];

    /// <summary>Degrees of a joint against the one before it.</summary>
    public float Side(int joint) => side[joint].Value;
    public float Up(int joint) => up[joint].Value;

    public void Swing(float goalSide, float goalUp, float lively, float dt)
    {
        for (var i = 0; i < joints; i++)
        {
            side[i].Pull(goalSide * lively, 10, .45f, dt);
            up[i].Pull(goalUp * lively, 11, .5f, dt);
            (goalSide, goalUp) = (side[i].Value * 1.15f, up[i].Value * 1.1f);
        }
    }
}

/// <summary>A value that is drawn to a goal and has its own weight.</summary>
struct Spring
{
    public float Value, Speed;

    /// <param name="quickness">Radians a second of its free swing.</param>
    /// <param name="damping">1 arrives without swinging over.</param>
    public void Pull(float goal, float quickness, float damping, float dt)
    {
        Speed += ((goal - Value) * quickness * quickness - 2 * damping * quickness * Speed) * dt;
        Value += Speed * dt;
    }
}
