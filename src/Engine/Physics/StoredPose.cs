namespace Pawstead.Engine;

/// <summary>
/// How each joint stood to the one that carries it. Limp joints without a part of their own keep it, and rising begins with it.
/// </summary>
sealed class StoredPose
{
    Vector3[] offsets = [];
    Quaternion[] turns = [];
    float reached;

    public void Take(Skeleton skeleton)
    {
        reached = 0;
        var joints = skeleton.Blueprint.Joints;
        if (offsets.Length != joints.Count)
            (offsets, turns) = (new Vector3[joints.Count], new Quaternion[joints.Count]);
        for (var i = 0; i < offsets.Length; i++)
            (offsets[i], turns[i]) = Relative(skeleton, i, joints[i].Parent);
    }

    /// <summary>Puts a joint where its parent carries it.</summary>
    public void Carry(Skeleton skeleton, int joint)
    {
        var parent = skeleton.Blueprint.Joints[joint].Parent;
        var (at, turn) = parent < 0 ? (Vector3.Zero, Quaternion.Identity) : (skeleton.Positions[parent], skeleton.Rotations[parent]);
        skeleton.Positions[joint] = at + Vector3.Transform(offsets[joint], turn);
        skeleton.Rotations[joint] = turn * turns[joint];
    }

    /// <summary>
    /// Brings the skeleton from this pose, at 0, to the one that its clip gives it, at 1. Each call goes on from the last:
    /// the clip moves on meanwhile, and the shortest way to it must not change sides.
    /// </summary>
    public void BlendInto(Skeleton skeleton, float share)
    {
        share = Angles.Soft(share);
        var step = reached < 1 ? (share - reached) / (1 - reached) : 1;
        reached = share;
        var joints = skeleton.Blueprint.Joints;
        for (var i = 0; i < offsets.Length; i++)
        {
            var (offset, turn) = Relative(skeleton, i, joints[i].Parent);
            offsets[i] = Vector3.Lerp(offsets[i], offset, step);
            turns[i] = Quaternion.Slerp(turns[i], turn, step);
        }
        for (var i = 0; i < offsets.Length; i++)
            Carry(skeleton, i);
    }

    static (Vector3 Offset, Quaternion Turn) Relative(Skeleton skeleton, int joint, int parent)
    {
        var (at, turn) = (skeleton.Positions[joint], skeleton.Rotations[joint]);
        if (parent < 0)
            return (at, turn);
        var back = Quaternion.Conjugate(skeleton.Rotations[parent]);
        return (Vector3.Transform(at - skeleton.Positions[parent], back), back * turn);
    }
}
