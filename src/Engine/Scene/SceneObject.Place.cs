namespace Pawstead.Engine;

/// <summary>Where an object stands: its own place below its parent, or below a joint of its parent's skeleton.</summary>
public sealed partial class SceneObject
{
    SceneObject? parent;
    Skeleton? skeleton;
    int joint;

    public Vector3 LocalPosition { get; set; }
    public Quaternion LocalRotation { get; set; } = Quaternion.Identity;
    public float LocalScale { get; set; } = 1;

    /// <summary>Setting the parent keeps the local place, so a child made at the origin appears at its parent.</summary>
    public SceneObject? Parent
    {
        get => parent;
        set
        {
            if (parent == value)
                return;
            for (var above = value; above != null; above = above.parent)
                if (above == this)
                    throw new InvalidOperationException($"{Name} cannot hang below itself.");
            parent?.children.Remove(this);
            parent = value;
            skeleton = null;
            parent?.children.Add(this);
            RefreshActive();
        }
    }

    /// <summary>Hangs the object on a joint, whose pose it follows from now on.</summary>
    public void AttachTo(Skeleton holder, int joint)
    {
        Parent = holder.Object;
        skeleton = holder;
        this.joint = joint;
    }

    /// <summary>Moves below another parent without moving in the world.</summary>
    public void TakeAlong(SceneObject? newParent)
    {
        var (at, turn, size) = (Position, Rotation, Scale);
        Parent = newParent;
        Scale = size;
        Rotation = turn;
        Position = at;
    }

    public Vector3 Position
    {
        get => parent == null ? LocalPosition : FramePosition + Vector3.Transform(LocalPosition * parent.Scale, FrameRotation);
        set => LocalPosition = parent == null ? value
            : Vector3.Transform(value - FramePosition, Quaternion.Conjugate(FrameRotation)) / parent.Scale;
    }

    public Quaternion Rotation
    {
        get => parent == null ? LocalRotation : FrameRotation * LocalRotation;
        set => LocalRotation = parent == null ? value : Quaternion.Conjugate(FrameRotation) * value;
    }

    public float Scale
    {
        get => parent == null ? LocalScale : parent.Scale * LocalScale;
        set => LocalScale = parent == null ? value : value / parent.Scale;
    }

    /// <summary>Degrees from the world's forward axis, positive to the right. Setting it stands the object upright.</summary>
    public float Yaw
    {
        get => Angles.YawOf(Forward);
        set => Rotation = Angles.Turn(value);
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>A point of this object's frame in the world, and back.</summary>
    public Vector3 ToWorld(Vector3 local) => Position + Vector3.Transform(local * Scale, Rotation);
    public Vector3 ToLocal(Vector3 world) => Vector3.Transform(world - Position, Quaternion.Conjugate(Rotation)) / Scale;

    Vector3 FramePosition => skeleton?.WorldPosition(joint) ?? parent!.Position;
    Quaternion FrameRotation => skeleton?.WorldRotation(joint) ?? parent!.Rotation;
}
