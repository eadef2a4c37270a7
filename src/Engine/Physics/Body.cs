using Jitter2.Dynamics;

namespace Pawstead.Engine;

/// <summary>
/// Weight and speed of the collider of the same object, which must stand before it. A kinematic body is led by its object
/// and pushes others; a free one falls and leads its object.
/// </summary>
public sealed class Body : Component
{
    Collider collider = null!;
    Vector3 velocity, spin;
    bool kinematic;
    float mass = 1, drag;

    public bool Kinematic
    {
        get => kinematic;
        set
        {
            if (kinematic == value)
                return;
            kinematic = value;
            if (Rigid is not { } rigid)
                return;
            rigid.MotionType = value ? MotionType.Kinematic : MotionType.Dynamic;
            // Falling begins in this tick, so that nothing that was just set free counts as lying still.
            if (!value)
                rigid.Velocity += World.Physics.Jitter.Gravity * World.StepSeconds;
        }
    }

    /// <summary>In kilograms.</summary>
    public float Mass
    {
        get => mass;
        set
        {
            mass = value;
            Rigid?.SetMassInertia(mass);
        }
    }

    /// <summary>Share of the speed that is lost, per second.</summary>
    public float Drag
    {
        get => drag;
        set
        {
            drag = value;
            if (Rigid != null)
                Rigid.Damping = Damping;
        }
    }

    /// <summary>Greatest speed of turning in degrees per second. 0 sets no limit.</summary>
    public float MostSpin { get; set; }

    public Vector3 Position
    {
        get => Object.Position;
        set => Put(value, Object.Rotation);
    }

    /// <summary>Moving or turning a part of a limp creature takes its whole body along.</summary>
    public Quaternion Rotation
    {
        get => Object.Rotation;
        set => Put(Object.Position, value);
    }

    /// <summary>Exactly 0 while the body sleeps.</summary>
    public Vector3 Velocity
    {
        get => Rigid?.Velocity ?? velocity;
        set
        {
            velocity = value;
            if (Rigid != null)
                Rigid.Velocity = value;
        }
    }

    /// <summary>Radians per second around the axes of the world.</summary>
    public Vector3 Spin
    {
        get => Rigid?.AngularVelocity ?? spin;
        set
        {
            spin = value;
            if (Rigid != null)
                Rigid.AngularVelocity = value;
        }
    }

    internal RigidBody? Rigid => collider?.Rigid;

    // Per step. Without some loss of spin nothing would ever fall asleep.
    (float, float) Damping => (1 - MathF.Exp(-drag * World.StepSeconds), .1f);

    /// <summary>An impulse in newton seconds.</summary>
    public void Push(Vector3 impulse, Vector3 at) => Rigid?.ApplyImpulse(impulse, at);

    protected override void Wake()
    {
        collider = Object.Need<Collider>();
        collider.Body = this;
        if (Rigid != null)
            Join(Rigid);
    }

    void Put(Vector3 at, Quaternion turn)
    {
        if (collider.Bone is { } bone)
        {
            bone.Whole.Carry(bone, at, turn);
            return;
        }
        (Object.Rotation, Object.Position) = (turn, at);
        if (Rigid != null)
            collider.PlaceRigid();
    }

    internal void Join(RigidBody rigid)
    {
        rigid.MotionType = kinematic ? MotionType.Kinematic : MotionType.Dynamic;
        rigid.SetMassInertia(mass);
        rigid.Damping = Damping;
        rigid.Friction = .5f;
        // Radians and metres per second. Limp limbs settle long after the eye has stopped seeing it.
        rigid.DeactivationThreshold = (.8f, .3f);
        rigid.DeactivationTime = TimeSpan.FromSeconds(.5);
        (rigid.Velocity, rigid.AngularVelocity) = (velocity, spin);
    }

    internal void Leave(RigidBody rigid) => (velocity, spin) = (rigid.Velocity, rigid.AngularVelocity);

    /// <summary>After each step.</summary>
    internal void LeadObject()
    {
        if (kinematic || Rigid is not { } rigid)
            return;
        if (!rigid.IsActive)
        {
            // It fell asleep while it still crept.
            rigid.Data.Velocity = rigid.Data.AngularVelocity = Vector3.Zero;
            return;
        }
        var most = MostSpin * Angles.Radians;
        if (most > 0 && rigid.AngularVelocity.Length() is var now && now > most)
            rigid.AngularVelocity *= most / now;
        if (collider.Bone == null)
            collider.Lead();
    }
}

/// <summary>Where a part of a body belongs.</summary>
public enum BodyRegion
{
    Spine,
    Chest,
    Head,
    LeftShoulder,
    RightShoulder,
    LeftElbow,
    RightElbow,
    LeftHip,
    RightHip,
    LeftKnee,
    RightKnee,
}

/// <summary>A part of a creature's body. All clients count the parts in the same order.</summary>
public sealed record BodyBone(int Index, BodyRegion Region, BodyBone? Parent, Body Body)
{
    public ActiveRagdoll Whole { get; internal init; } = null!;
}
