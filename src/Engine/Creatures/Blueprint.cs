namespace Pawstead.Engine;

/// <summary>
/// The plan of an animal: its skeleton, what its body is made of, and its coats. It is read from a text such as
/// content/creatures/wolf.txt; how such a text is written stands at <see cref="BlueprintReader"/>.
/// </summary>
public sealed class Blueprint
{
    /// <summary>As many as the picture can move at once.</summary>
    public const int MostJoints = 64;

    // Four colours to a region, numbered in a byte.
    internal const int MostRegions = 64;

    readonly Dictionary<string, int> places = [];
    readonly int[] twins;

    internal Blueprint(string name, IReadOnlyList<Joint> joints, BodyPlan body)
    {
        Name = name;
        Joints = joints;
        Body = body;
        for (var i = 0; i < joints.Count; i++) places[joints[i].Name] = i;
        var (low, high) = Capsule.Bounds(body.Parts.OfType<Capsule>().Where(capsule => capsule.Kind == CapsuleKind.Flesh));
        (Height, Length) = (high.Y, high.Z - low.Z);
        twins = [.. joints.Select((joint, i) => JointIndex(TwinName(joint.Name)) is >= 0 and var twin ? twin : i)];
    }

    public string Name { get; }

    /// <summary>
    /// The skeleton as it stands at rest, parents before children. The right side (x above 0) ends in .R, the left in .L.
    /// </summary>
    public IReadOnlyList<Joint> Joints { get; }

    /// <summary>From the soles to the tips of the ears, without horns, in metres.</summary>
    public float Height { get; }

    /// <summary>From nose to tail, in metres.</summary>
    public float Length { get; }

    public required IReadOnlyList<string> Coats { get; init; }

    /// <summary>The ways in which bodies of this kind differ, each by a weight from 0 to 100.</summary>
    public required IReadOnlyList<string> Shapes { get; init; }
    internal IReadOnlyList<ShapedFlesh> ShapedFlesh { get; init; } = [];

    /// <summary>The joints of "fore" and "hind" legs from the trunk down, without their sides. An animal may lack the forelegs.</summary>
    internal IReadOnlyDictionary<string, string[]> LegJoints { get; init; } = new Dictionary<string, string[]>();

    /// <summary>How the joints of legs are turned that are not drawn as they stand: raised, swept back, twisted, in degrees.</summary>
    internal IReadOnlyDictionary<string, Vector3> Stances { get; init; } = new Dictionary<string, Vector3>();

    /// <summary>Figures that the text sets by name, for whoever moves or plays the animal.</summary>
    public required IReadOnlyDictionary<string, float> Numbers { get; init; }

    /// <summary>The lines about clips and gaits, in the order of reading: first those of the animal that this one is like.</summary>
    public required IReadOnlyList<ContentLine> AnimationLines { get; init; }

    /// <summary>The text itself and those of the animals it is like.</summary>
    public required IReadOnlyList<string> Files { get; init; }

    /// <summary>Changes with every letter of the texts.</summary>
    public required string ContentHash { get; init; }

    internal BodyPlan Body { get; }

    public static Blueprint Read(string file) => new BlueprintReader().Read(file);

    /// <summary>The place of a joint in <see cref="Joints"/>, or -1.</summary>
    public int JointIndex(string name) => places.GetValueOrDefault(name, -1);

    /// <summary>The same joint of the other side; a joint in the middle is its own twin.</summary>
    public int Twin(int joint) => twins[joint];

    internal static string TwinName(string joint) =>
        joint.EndsWith(".R") ? joint[..^2] + ".L" : joint.EndsWith(".L") ? joint[..^2] + ".R" : joint;
}

/// <summary>What the mesher makes an animal of.</summary>
/// <param name="Cell">The size of the finest detail, in metres.</param>
/// <param name="Triangles">How many the near mesh has, more or less.</param>
/// <param name="Detail">For each joint, how much finer than the rest its flesh is drawn.</param>
/// <param name="Colours">By coat, then by region.</param>
internal sealed record BodyPlan(
    float Cell, int Triangles, IReadOnlyList<BodyPart> Parts, IReadOnlyList<float> Detail,
    string[] Regions, IReadOnlyDictionary<string, Markings> Markings, IReadOnlyList<RegionColours[]> Colours);
