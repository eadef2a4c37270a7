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
            Refresh_Active();
        }
    }

    /// <summary>Hangs the object on a joint, whose pose it follows from now on.</summary>
    public void Hang_On(Skeleton holder, int joint)
    {
        Parent = holder.Object;
        skeleton = holder;
        this.joint = joint;
    }

    /// <summary>Moves below another parent without moving in the world.</summary>
    public void Take_Along(SceneObject? newParent)
    {
        var (at, turn, size) = (Position, Rotation, Scale);
        Parent = newParent;
        Scale = size;
        Rotation = turn;
        Position = at;
    }

    public Vector3 Position
    {
        get => parent == null ? LocalPosition : Frame_Position + Vector3.Transform(LocalPosition * parent.Scale, Frame_Rotation);
        set => LocalPosition = parent == null ? value
            : Vector3.Transform(value - Frame_Position, Quaternion.Conjugate(Frame_Rotation)) / parent.Scale;
    }

    public Quaternion Rotation
    {
        get => parent == null ? LocalRotation : Frame_Rotation * LocalRotation;
        set => LocalRotation = parent == null ? value : Quaternion.Conjugate(Frame_Rotation) * value;
    }

    public float Scale
    {
        get => parent == null ? LocalScale : parent.Scale * LocalScale;
        set => LocalScale = parent == null ? value : value / parent.Scale;
    }

    /// <summary>Degrees from the world's forward axis, positive to the right. Setting it stands the object upright.</summary>
    public float Yaw
    {
        get => Angles.Yaw_Of(Forward);
        set => Rotation = Angles.Turn(value);
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>A point of this object's frame in the world, and back.</summary>
    public Vector3 To_World(Vector3 local) => Position + Vector3.Transform(local * Scale, Rotation);
    public Vector3 To_Local(Vector3 world) => Vector3.Transform(world - Position, Quaternion.Conjugate(Rotation)) / Scale;

    Vector3 Frame_Position => skeleton?.World_Position(joint) ?? parent!.Position;
    Quaternion Frame_Rotation => skeleton?.World_Rotation(joint) ?? parent!.Rotation;
}
