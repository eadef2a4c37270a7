using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Pawstead.Engine;

public enum ColliderKind
{
    /// <summary>Pushes, and queries find it.</summary>
    Solid,

    /// <summary>Tells its object who enters. No query finds it.</summary>
    Trigger,

    /// <summary>Only queries find it: water, climb points, hearts.</summary>
    Surface,
}

/// <summary>
/// A shape that can be touched and found. It lies on the layer of its object and goes where that goes;
/// with a <see cref="Body"/> that is free it is the other way round.
/// </summary>
public sealed class Collider : Component
{
    // A longer way within one tick is a jump, which pushes nothing on its way.
    const float Jump = 2;

    // What is beyond is lost.
    const float Farthest = 1e6f; // metres from the middle of the world
    const float Fastest = 1e4f; // metres a second

    Shape? shape;
    ColliderKind kind;
    float scale;
    bool awake;
    Vector3 ledTo;
    Quaternion ledTurn;

    public Shape? Shape
    {
        get => shape;
        set
        {
            Leave();
            shape = value;
            Refresh();
        }
    }

    /// <summary>May change at any time: the hull of an animal that is hit lets others through until it stands again.</summary>
    public ColliderKind Kind
    {
        get => kind;
        set
        {
            if (kind == value)
                return;
            kind = value;
            Inside.Clear();
            if (Rigid != null)
                World.Physics.Count(this);
        }
    }

    /// <summary>For scenery, which then costs nothing. To be set before the shape.</summary>
    public bool NeverMoves { get; set; }

    /// <summary>Which part of a creature's body this is. A hull is none.</summary>
    public BodyBone? Bone { get; internal set; }

    internal Body? Body { get; set; }
    internal RigidBody? Rigid { get; private set; }

    /// <summary>Solid colliders inside this trigger.</summary>
    internal List<Collider> Inside { get; set; } = [];

    protected override void Wake()
    {
        awake = true;
        Refresh();
    }

    protected override void Ended()
    {
        Leave();
        World.Physics.Forget(this);
    }

    private protected override void Switched() => Refresh();

    /// <summary>Enters or leaves the world of bodies, as the switches of component and object say.</summary>
    void Refresh()
    {
        var on = awake && shape != null && Enabled && Object.IsActive;
        if (on == (Rigid != null))
            return;
        if (!on)
        {
            Leave();
            return;
        }
        Rigid = World.Physics.Jitter.CreateRigidBody();
        Rigid.Tag = this;
        scale = Object.Scale;
        PlaceRigid();
        shape!.Join(this);
        Rigid.MotionType = NeverMoves ? MotionType.Static : MotionType.Kinematic;
        Body?.Join(Rigid);
        World.Physics.Count(this);
    }

    /// <summary>Brings the shape to where its object is now, within the coming step.</summary>
    internal void Follow(float dt)
    {
        if (MathF.Abs(Object.Scale / scale - 1) > .01f)
            Grow();
        if (Rigid!.MotionType == MotionType.Dynamic)
        {
            if (!IsAt(ledTo, ledTurn))
                PlaceRigid();
            return;
        }
        var turn = Object.Rotation;
        var at = Object.Position + Vector3.Transform(shape!.Centre * scale, turn);
        turn *= shape.Turn;
        var way = at - Rigid.Position;
        if (way.LengthSquared() > Jump * Jump)
        {
            PlaceRigid();
            Rigid.Velocity = Rigid.AngularVelocity = JVector.Zero;
            return;
        }
        Rigid.Velocity = way.LengthSquared() > 1e-8f ? way / dt : Vector3.Zero;
        Rigid.AngularVelocity = TurnBetween(Rigid.Orientation, turn) / dt;
    }

    /// <summary>A body whose place or speed is no sensible number, whatever did that, rests again where its object was last.</summary>
    internal void ComeBack()
    {
        var rigid = Rigid!;
        var (at, speed, spin) = ((Vector3)rigid.Position, (Vector3)rigid.Velocity, (Vector3)rigid.AngularVelocity);
        if (at.Length() < Farthest && speed.Length() < Fastest && spin.Length() < Fastest && IsTurn(rigid.Orientation))
            return;
        World.Log.WriteOnce($"{Object.Root.Name} was nowhere: some force, place or turn was no number.");
        rigid.Velocity = rigid.AngularVelocity = JVector.Zero;
        // What hangs on something that is nowhere is nowhere, too.
        if (!IsTurn(Object.Root.Rotation))
            Object.Root.Rotation = Quaternion.Identity;
        if (!(Object.Root.Position.Length() < Farthest))
            Object.Root.Position = World.Land.Grounded(Vector3.Zero);
        if (!(Object.Position.Length() < Farthest))
            Object.Position = Object.Root.Position;
        PlaceRigid();
    }

    static bool IsTurn(Quaternion turn) => MathF.Abs(turn.LengthSquared() - 1) < .1f;

    /// <summary>Puts the object where its free body is.</summary>
    internal void Lead()
    {
        (Object.Position, Object.Rotation) = FrameOfRigid();
        RememberPlace();
    }

    /// <summary>Where the object would be by its free body.</summary>
    internal (Vector3 At, Quaternion Turn) FrameOfRigid()
    {
        var turn = Quaternion.Normalize((Quaternion)Rigid!.Orientation * Quaternion.Conjugate(shape!.Turn));
        return (Rigid.Position - Vector3.Transform(shape.Centre * scale, turn), turn);
    }

    /// <summary>As exactly as anybody could see.</summary>
    internal bool IsAt(Vector3 at, Quaternion turn) =>
        Vector3.DistanceSquared(Object.Position, at) < 1e-7f && MathF.Abs(Quaternion.Dot(Object.Rotation, turn)) > 1 - 1e-6f;

    /// <summary>The free body and its object agree. If the object is elsewhere at the next step, somebody has moved it.</summary>
    internal void RememberPlace() => (ledTo, ledTurn) = (Object.Position, Object.Rotation);

    internal void PlaceRigid()
    {
        PlaceRigid(Object.Position, Object.Rotation);
        RememberPlace();
    }

    internal void PlaceRigid(Vector3 at, Quaternion turn) =>
        (Rigid!.Position, Rigid.Orientation) = (at + Vector3.Transform(shape!.Centre * scale, turn), turn * shape.Turn);

    void Grow()
    {
        scale = Object.Scale;
        Rigid!.ClearShapes(MassInertiaUpdateMode.Preserve);
        shape!.Join(this);
        PlaceRigid();
    }

    void Leave()
    {
        if (Rigid == null)
            return;
        Body?.Leave(Rigid);
        shape!.Leave(this);
        World.Physics.Jitter.Remove(Rigid);
        Rigid = null;
        Inside.Clear();
        World.Physics.Count(this);
    }

    /// <summary>The shortest turn from one to the other: its axis, as long as its angle in radians.</summary>
    internal static Vector3 TurnBetween(Quaternion from, Quaternion to)
    {
        var turn = to * Quaternion.Conjugate(from);
        var axis = new Vector3(turn.X, turn.Y, turn.Z) * MathF.CopySign(1, turn.W);
        var sine = axis.Length();
        return sine < 1e-5f ? Vector3.Zero : axis * (2 * MathF.Atan2(sine, MathF.Abs(turn.W)) / sine);
    }
}
