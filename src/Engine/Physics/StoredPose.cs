namespace Pawstead.Engine;

/// <summary>How each joint stood to the one that carries it: what limp joints without a part of their own keep, and what rising begins with.</summary>
sealed class StoredPose
{
    Vector3[] offsets = [];
    Quaternion[] turns = [];

    public void Take(Skeleton skeleton)
    {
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
        Place(skeleton, joint, parent, offsets[joint], turns[joint]);
    }

    /// <summary>From this pose, at 0, to the one that the skeleton has, at 1.</summary>
    public void BlendInto(Skeleton skeleton, float share)
    {
        share = Math.Clamp(share, 0, 1);
        share *= share * (3 - 2 * share);
        var joints = skeleton.Blueprint.Joints;
        // Children first, while their parents still stand as the clip has them; then parents first, as they shall stand.
        for (var i = offsets.Length - 1; i >= 0; i--)
            (skeleton.Positions[i], skeleton.Rotations[i]) = Relative(skeleton, i, joints[i].Parent);
        for (var i = 0; i < offsets.Length; i++)
            Place(skeleton, i, joints[i].Parent,
                Vector3.Lerp(offsets[i], skeleton.Positions[i], share), Quaternion.Slerp(turns[i], skeleton.Rotations[i], share));
    }

    static (Vector3 Offset, Quaternion Turn) Relative(Skeleton skeleton, int joint, int parent)
    {
        var (at, turn) = (skeleton.Positions[joint], skeleton.Rotations[joint]);
        if (parent < 0)
            return (at, turn);
        var back = Quaternion.Conjugate(skeleton.Rotations[parent]);
        return (Vector3.Transform(at - skeleton.Positions[parent], back), back * turn);
    }

    static void Place(Skeleton skeleton, int joint, int parent, Vector3 offset, Quaternion turn)
    {
        (skeleton.Positions[joint], skeleton.Rotations[joint]) = parent < 0
            ? (offset, turn)
            : (skeleton.Positions[parent] + Vector3.Transform(offset, skeleton.Rotations[parent]), skeleton.Rotations[parent] * turn);
    }
}
