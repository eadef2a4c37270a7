using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;

namespace Pawstead.Engine;

/// <summary>
/// Jaws and claws, or the place where a biter hangs on: an object below a bone that draws the held body to itself.
/// It never lets go by itself, and its strength has a limit: what is heavy or caught lags behind.
/// </summary>
public sealed class Grip : Component
{
    Link<Body> held;
    RigidBody? anchor, rigid;

    /// <summary>Newtons. To be set before it takes hold.</summary>
    public float Strength { get; set; } = 1500;

    /// <summary>None holds nothing. It reads as none once the held creature is gone.</summary>
    public Body? Held
    {
        get => held.Target;
        set => held = value;
    }

    internal bool Joins(SceneObject a, SceneObject b) =>
        Held is { } body && (body.Object.Root, Object.Root) is var (load, holder) && (load == a && holder == b || load == b && holder == a);

    protected override void Wake() => World.Physics.Grips.Add(this);

    protected override void Ended()
    {
        LetGo();
        World.Physics.Grips.Remove(this);
    }

    /// <summary>Before each step: the held body may have been exchanged, or have left the world of bodies meanwhile.</summary>
    internal void Follow(float dt)
    {
        var now = Enabled && Object.IsActive ? Held?.Rigid : null;
        if (now != rigid)
        {
            LetGo();
            if (now != null)
                Take(now);
        }
        if (anchor != null)
            anchor.Velocity = (Object.Position - anchor.Position) / dt;
    }

    void Take(RigidBody body)
    {
        var jitter = World.Physics.Jitter;
        rigid = body;
        anchor = jitter.CreateRigidBody();
        anchor.MotionType = MotionType.Kinematic;
        anchor.Position = Object.Position;
        var servo = jitter.CreateConstraint<LinearServo>(anchor, body);
        servo.Initialize(Object.Position, body.Position);
        servo.MaximumForce = Strength;
    }

    void LetGo()
    {
        if (anchor != null)
            World.Physics.Jitter.Remove(anchor);
        // It may have fallen asleep in the air.
        if (rigid is { IsValid: true })
            rigid.SetActivationState(true);
        anchor = rigid = null;
    }
}
