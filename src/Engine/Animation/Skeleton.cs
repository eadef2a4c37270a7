namespace Pawstead.Engine;

/// <summary>
/// The joints of a creature and how they stand now, in the frame of its object. The animator writes them each tick;
/// whoever comes after it bends them by <see cref="Turn"/>, and the limp body overwrites them.
/// </summary>
public sealed class Skeleton : Component
{
    Blueprint? blueprint;

    /// <summary>Setting it stands the creature at rest.</summary>
    public Blueprint Blueprint
    {
        get => blueprint ?? throw new InvalidOperationException($"{Object.Name} has a skeleton without a blueprint.");
        set
        {
            blueprint = value;
            Positions = [.. value.Joints.Select(static joint => joint.Position)];
            Rotations = [.. value.Joints.Select(static _ => Quaternion.Identity)];
        }
    }

    /// <summary>Places and turns of the joints, in the order of the blueprint. At rest nothing is turned.</summary>
    public Vector3[] Positions { get; private set; } = [];
    public Quaternion[] Rotations { get; private set; } = [];

    /// <summary>How far its eyes are closed, from 0 to 1.</summary>
    public float Lids { get; set; }

    /// <summary>The number of a joint, or -1.</summary>
    public int Joint(string name) => Blueprint.JointIndex(name);

    /// <summary>Where a neck is seized or bends: a long one at its middle link.</summary>
    public int Neck
    {
        get
        {
            var links = 0;
            while (Joint($"neck{links + 1}") >= 0)
                links++;
            return links == 0 ? Joint("neck") : Joint($"neck{(links + 1) / 2}");
        }
    }

    public Vector3 WorldPosition(int joint) => Object.ToWorld(Positions[joint]);
    public Quaternion WorldRotation(int joint) => Object.Rotation * Rotations[joint];

    /// <summary>Turns a joint, and all that hangs on it, in the world.</summary>
    public void Turn(int joint, Quaternion by)
    {
        var frame = Object.Rotation;
        by = Quaternion.Conjugate(frame) * by * frame;
        var joints = Blueprint.Joints;
        var pivot = Positions[joint];
        Rotations[joint] = Quaternion.Normalize(by * Rotations[joint]);
        for (var i = joint + 1; i < joints.Count; i++)
        {
            if (!HangsOn(i, joint))
                continue;
            Positions[i] = pivot + Vector3.Transform(Positions[i] - pivot, by);
            Rotations[i] = Quaternion.Normalize(by * Rotations[i]);
        }
    }

    /// <summary>Whether a joint is the other one, or goes with it.</summary>
    internal bool HangsOn(int joint, int other)
    {
        // Parents stand before their children.
        while (joint > other)
            joint = Blueprint.Joints[joint].Parent;
        return joint == other;
    }
}
