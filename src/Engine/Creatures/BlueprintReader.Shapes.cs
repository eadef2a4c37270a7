namespace Pawstead.Engine;

// The lines that let the bodies of one kind differ.
internal sealed partial class BlueprintReader
{
    readonly List<(string Shape, string Joint, Vector3? Sides, float Across, bool Whole)> shapes = [];

    void ReadShape(ContentLine line)
    {
        var (joint, factors) = (JointName(line, 2), line.Word(3));
        var whole = line.Words.Length > 4
            && (line.Word(4) == "whole" ? true : throw line.UnknownName(line.Word(4), "option of a shape", ["whole"]));
        if (factors.Contains(','))
            shapes.Add((line.Word(1), joint, line.ToPoint(factors), 0, whole));
        else
            shapes.Add((line.Word(1), joint, null, Positive(line, 3), whole));
    }

    /// <summary>What the lines say for both sides of the body.</summary>
    ShapedFlesh[] Shaped(List<Joint> both)
    {
        var names = shapes.Select(static shape => shape.Shape).Distinct().ToList();
        return
        [
            .. from shape in shapes
               from joint in Enumerable.Range(0, both.Count)
               let name = both[joint].Name
               where name == shape.Joint || Blueprint.TwinName(name) == shape.Joint
               select new ShapedFlesh(names.IndexOf(shape.Shape), joint,
                   shape.Sides is { } sides ? Matrix4x4.CreateScale(sides) : Thickened(BoneOf(both, joint), shape.Across), shape.Whole),
        ];
    }

    /// <summary>From a joint to the next one, or at the end of a limb from the one before.</summary>
    static Vector3 BoneOf(List<Joint> both, int joint)
    {
        var next = both.FindIndex(other => other.Parent == joint);
        var (from, to) = next >= 0 ? (joint, next) : (Math.Max(both[joint].Parent, 0), joint);
        return Vector3.Normalize(both[to].Position - both[from].Position);
    }

    /// <summary>Scales everything but the way along a bone.</summary>
    static Matrix4x4 Thickened(Vector3 bone, float factor)
    {
        var along = new Matrix4x4(
            bone.X * bone.X, bone.X * bone.Y, bone.X * bone.Z, 0,
            bone.Y * bone.X, bone.Y * bone.Y, bone.Y * bone.Z, 0,
            bone.Z * bone.X, bone.Z * bone.Y, bone.Z * bone.Z, 0,
            0, 0, 0, 0);
        return Matrix4x4.CreateScale(factor) + along * (1 - factor);
    }
}
