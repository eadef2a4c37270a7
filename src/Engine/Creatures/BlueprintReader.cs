using System.Security.Cryptography;
using System.Text;

namespace Pawstead.Engine;

/// <summary>
/// Reads the text of an animal. Lengths are metres, x is right, y up, z forward; only the right half is written (x from 0),
/// with joint names ending in .R. Each line changes what the lines above it made:
/// <code>
/// like wolf                                     everything that wolf.txt says, to be changed below
/// cell .0125   triangles 2400                   size of the finest detail, and of the near mesh
/// joint ear.R head .05,1.04,.57                 a new joint, or a new place for an old one
/// set belly .5                                  a figure for others by name
/// part head                                     the lines below are the head; a second part head replaces the first
/// blend .06                                     how round the seams are from here to the end of the part; four cells if not said
/// capsule head fur A .1 B .06                   flesh from A to B with these radii; options: flat=.8 across=0,1,0 blend=.02 apart
/// paint head mask A .1 B .06                    only colours what hangs on this joint and lies within
/// tube head horn 5 .02 .01 A B C                sides, radii, points
/// bead head dark A .02                          on the skin near A; options: stretch=1,.8,.5 out=.3 slant=20 facing=1,0,1
/// web skin wing1.R>wing2.R spar1.R>tail1@.1,1,-2 thin skin between ribs: joints, or points that go with one, from the body outwards;
///                                               options: cut=.2 sag=.06 light=1 rows=5 columns=4
/// detail head 6                                 six times finer flesh from this joint on
/// scale .55   scale head 1.3                    everything; or a joint with all that hangs on it
/// move head 0,.12,.2                            a joint with all that hangs on it, by so much
/// legs fore wing1 wing2 wing3 wing4             what carries it in front, if not fore1 to fore4; without these joints it goes on two legs
/// stands wing1 -60,40,10 wing2 0,-90,0          how these are turned when it stands, for legs that are drawn spread as wings
/// shape belly_fat spine 1.3                     a weight of 100 makes the flesh on this joint so much thicker
/// shape headSize head 1.3,1.3,1.3 whole         or stretches it to the sides, up and ahead, here with all that hangs on the joint
/// remove part antlers   remove joint trunk1   remove coat white
/// colour fur 7f7b76 454446 cfc6b8 201a18        flank, back, belly, markings; what is left out is as the flank
/// colour vein ff6a10c0                          two more digits: the share that shines by itself
/// marks fur stripes .18 .4                      around the body; or rings around a leg, or spots, or patches; spacing and share
/// marks fur bands .13 .5 .5,.66,-.16            even bands, which turn around this point behind it, as far apart as said at .5 from it
/// coat white                                    the colours below belong to this coat, those above are for every coat
/// </code>
/// Lines about movement, with the indented ones below them, are kept for the animator.
/// </summary>
internal sealed partial class BlueprintReader
{
    static readonly string[] BodyWords =
    [
        "like", "cell", "triangles", "blend", "joint", "set", "part", "capsule", "paint", "tube", "bead", "web", "detail", "scale", "move",
        "remove", "shape", "legs", "stands", "colour", "marks", "coat",
    ];

    static readonly string[] AnimationWords =
        ["clip", "pose", "state", "gait", "parameter", "layer"];

    readonly List<string> files = [];
    readonly StringBuilder texts = new();
    readonly List<ContentLine> animationLines = [];
    readonly Dictionary<string, float> numbers = [];

    // Right half and middle, parents before children.
    readonly List<(string Name, string? Parent, Vector3 Position)> joints = [];
    readonly Dictionary<string, float> detail = [];
    readonly Dictionary<string, string[]> legs = new()
    {
        ["fore"] = ["fore1", "fore2", "fore3", "fore4"],
        ["hind"] = ["hind1", "hind2", "hind3", "hind4"],
    };
    readonly Dictionary<string, Vector3> stances = [];
    readonly List<BodyPart> parts = [];
    readonly Dictionary<string, Markings> markings = [];
    readonly Dictionary<string, RegionColours> commonColours = [];
    readonly List<(string Name, Dictionary<string, RegionColours> Colours)> coats = [];
    Dictionary<string, RegionColours> colours;
    float cell = .015f;
    float? blend;
    int triangles = 2000;
    string part = "";

    // Where the parts that are read next belong; a part that replaces an older one takes its place.
    int next;

    public BlueprintReader() => colours = commonColours;

    public Blueprint Read(string file)
    {
        ReadLines(file);

        var both = new List<Joint>();
        foreach (var (name, parent, position) in joints)
        {
            both.Add(new(name, Find(parent), position));
            if (name.EndsWith(".R"))
                both.Add(new(Blueprint.TwinName(name), Find(Blueprint.TwinName(parent!)), position with { X = -position.X }));
        }
        if (coats.Count == 0) coats.Add(("natural", []));
        string[] regions = [.. commonColours.Keys.Union(coats.SelectMany(coat => coat.Colours.Keys))];

        if (both.Count > Blueprint.MostJoints || regions.Length > Blueprint.MostRegions)
            throw new ContentException(
                $"{Path.GetFileName(file)}: an animal has at most {Blueprint.MostJoints} joints, left ones included, "
                + $"and {Blueprint.MostRegions} regions of colour.");

        var body = new BodyPlan(cell, triangles, parts, DetailOf(both), regions, markings,
            [.. coats.Select(coat => regions.Select(region => ColoursOf(coat.Colours, region)).ToArray())]);

        return new(Path.GetFileNameWithoutExtension(file), both, body)
        {
            Coats = [.. coats.Select(coat => coat.Name)],
            Shapes = [.. shapes.Select(static shape => shape.Shape).Distinct()],
            ShapedFlesh = Shaped(both),
            LegJoints = legs,
            Stances = stances,
            Numbers = numbers,
            AnimationLines = animationLines,
            Files = files,
            ContentHash = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(texts.ToString())))[..16],
        };

        int Find(string? name) => both.FindIndex(joint => joint.Name == name);
    }

    float[] DetailOf(List<Joint> both)
    {
        var all = new float[both.Count];
        for (var i = 0; i < all.Length; i++)
        {
            var (name, parent, _) = both[i];
            var written = name.EndsWith(".L") ? Blueprint.TwinName(name) : name;
            all[i] = detail.TryGetValue(written, out var own) ? own : parent < 0 ? 1 : all[parent];
        }
        return all;
    }

    void ReadLines(string file)
    {
        if (files.Contains(file)) throw new ContentException($"{Path.GetFileName(file)}: an animal cannot be like itself.");
        files.Add(file);
        var text = File.ReadAllText(file);
        texts.Append(text).Append('\0');

        var inAnimation = false;
        foreach (var line in ContentLine.Read(file, text))
        {
            inAnimation = line.Indented && inAnimation || AnimationWords.Contains(line.First);
            if (inAnimation) animationLines.Add(line);
            else ReadLine(line);
        }

        // What stands above the first coat or part of the next text belongs to none of this one.
        colours = commonColours;
        blend = null;
        part = "";
        next = parts.Count;
    }

    void ReadLine(ContentLine line)
    {
        switch (line.First)
        {
            case "like": ReadLike(line); break;
            case "cell": cell = Positive(line, 1); break;
            case "triangles": triangles = (int)Positive(line, 1); break;
            case "blend": blend = Positive(line, 1); break;
            case "set": numbers[line.Word(1)] = line.Real(2); break;
            case "joint": ReadJoint(line); break;
            case "detail": detail[JointName(line, 1)] = Positive(line, 2); break;
            case "part": BeginPart(line.Word(1)); break;
            case "capsule": AddPart(ReadCapsule(line, CapsuleKind.Flesh)); break;
            case "paint": AddPart(ReadCapsule(line, CapsuleKind.Paint)); break;
            case "tube": AddPart(ReadTube(line)); break;
            case "bead": AddPart(ReadBead(line)); break;
            case "web": AddPart(ReadWeb(line)); break;
            case "scale": Scale(line); break;
            case "move": Change(new(WithChildren(JointName(line, 1)), 1, line.Point(2))); break;
            case "legs": ReadLegs(line); break;
            case "stands": ReadStance(line); break;
            case "shape": ReadShape(line); break;
            case "remove": Remove(line); break;
            case "colour": ReadColour(line); break;
            case "marks": ReadMarkings(line); break;
            case "coat": BeginCoat(line.Word(1)); break;
            default: throw line.UnknownName(line.First, "line of a blueprint", BodyWords.Concat(AnimationWords));
        }
    }

    void ReadLike(ContentLine line)
    {
        var folder = Path.GetDirectoryName(line.File)!;
        var other = Path.Combine(folder, line.Word(1) + ".txt");
        if (!File.Exists(other))
            throw line.UnknownName(line.Word(1), "animal", Directory.GetFiles(folder, "*.txt").Select(Path.GetFileNameWithoutExtension)!);
        ReadLines(other);
    }

    void ReadJoint(ContentLine line)
    {
        var name = line.Word(1);
        var parent = line.Word(2) == "-" ? null : JointName(line, 2);
        var position = line.Point(3);
        if (name.EndsWith(".L")) throw line.Error("Only the right half is written, with names ending in .R.");
        if (name.EndsWith(".R") && (position.X <= 0 || parent is null))
            throw line.Error("A joint of the right side has a parent and x above 0.");

        var old = joints.FindIndex(joint => joint.Name == name);
        if (old < 0) joints.Add((name, parent, position));
        else if (joints.FindIndex(joint => joint.Name == parent) < old) joints[old] = (name, parent, position);
        else throw line.Error($"'{parent}' hangs on '{name}' itself, or was written after it.");
    }

    void BeginPart(string name)
    {
        var old = parts.FindIndex(part => part.Part == name);
        parts.RemoveAll(part => part.Part == name);
        next = old < 0 ? parts.Count : old;
        part = name;
        blend = null;
    }

    void AddPart(BodyPart part) => parts.Insert(next++, part);
}
