namespace Pawstead.Engine;

/// <summary>What a shape does to the flesh on a joint at its full weight.</summary>
/// <param name="Shape">Its place in the shapes of the blueprint.</param>
/// <param name="Whole">With all that hangs on the joint.</param>
internal readonly record struct ShapedFlesh(int Shape, int Joint, Matrix4x4 Full, bool Whole);

/// <summary>
/// How one creature is built differently from the others of its kind. Its mesh stays the same: the flesh on each joint is stretched
/// when the joints are placed.
/// </summary>
sealed class Physique
{
    public const float FullWeight = 100;

    readonly Matrix4x4[] flesh;
    readonly Vector3[] shifts;

    /// <param name="weights">In the order of <see cref="Blueprint.Shapes"/>, from 0 to 100.</param>
    public Physique(Blueprint blueprint, ReadOnlySpan<float> weights)
    {
        var joints = blueprint.Joints;
        flesh = new Matrix4x4[joints.Count];
        shifts = new Vector3[joints.Count];
        // What a joint hands on to those that hang on it.
        var whole = new Matrix4x4[joints.Count];
        for (var i = 0; i < joints.Count; i++)
        {
            var parent = joints[i].Parent;
            whole[i] = parent < 0 ? Matrix4x4.Identity : whole[parent];
            if (parent >= 0)
            {
                var bone = joints[i].Position - joints[parent].Position;
                shifts[i] = Vector3.Transform(bone, whole[parent]) - bone;
            }
            var own = Matrix4x4.Identity;
            foreach (var part in blueprint.ShapedFlesh)
            {
                if (part.Joint != i)
                    continue;
                var share = Math.Clamp(weights[part.Shape] / FullWeight, 0, 1);
                var change = Matrix4x4.Lerp(Matrix4x4.Identity, part.Full, share);
                if (part.Whole)
                    whole[i] *= change;
                else
                    own *= change;
            }
            flesh[i] = own * whole[i];
        }
    }

    /// <summary>Stretches the flesh on a joint, before the joint turns it.</summary>
    public Matrix4x4 Flesh(int joint) => flesh[joint];

    /// <summary>How far the joint has moved because what it hangs on has grown, in the frame of that.</summary>
    public Vector3 Shift(int joint) => shifts[joint];
}
