using System.Security.Cryptography;
using System.Text;

namespace Pawstead.Engine;

/// <summary>
/// Reads the text of an animal. Lengths are metres, x is right, y up, z forward; only the right half is written (x from 0),
/// with joint names ending in .R. Each line changes what the lines above it made:
/// <code>
/// like wolf                                     everything that wolf.txt says, to be changed below
/// cell .0125   triangles 2400   blend .06       finest detail, size of the near mesh, roundness of seams from here on
/// joint ear.R head .05,1.04,.57                 a new joint, or a new place for an old one
/// set belly .5                                  a figure for others by name
/// part head                                     the lines below are the head; a second part head replaces the first
/// capsule head fur A .1 B .06                   flesh from A to B with these radii; options: flat=.8 across=0,1,0 blend=.02 apart hollow
/// paint head mask A .1 B .06                    only colours what hangs on this joint and lies within
/// tube head horn 5 .02 .01 A B C                sides, radii, points
/// bead head dark A .02                          on the skin near A; options: stretch=1,.8,.5 out=.3 slant=20 facing=1,0,1
/// detail head 6                                 six times finer flesh from this joint on
/// scale .55   scale head 1.3                    everything; or a joint with all that hangs on it
/// remove part antlers   remove joint trunk1   remove coat white
/// colour fur 7f7b76 454446 cfc6b8 201a18        flank, back, belly, markings; what is left out is as the flank
/// marks fur stripes .18 .4                      or spots; spacing and share
/// coat white                                    the colours below belong to this coat, those above are for every coat
/// </code>
/// Lines about movement, with the indented ones below them, are kept for the animator.
/// </summary>
internal sealed class BlueprintReader
{
    static readonly string[] BodyWords =
    [
        "like", "cell", "triangles", "blend", "joint", "set", "part", "capsule", "paint", "tube", "bead", "detail", "scale", "remove",
        "colour", "marks", "coat",
    ];

    static readonly string[] AnimationWords =
        ["clip", "pose", "state", "gait", "event", "key", "layer", "parameter", "cycle", "tag", "anchor", "movement"];

    readonly List<string> _files = [];
    readonly StringBuilder _texts = new();
    readonly List<ContentLine> _animationLines = [];
    readonly Dictionary<string, float> _numbers = [];

    // Right half and middle, parents before children.
    readonly List<(string Name, string? Parent, Vector3 Position)> _joints = [];
    readonly Dictionary<string, float> _detail = [];
    readonly List<BodyPart> _parts = [];
    readonly Dictionary<string, Markings> _markings = [];
    readonly Dictionary<string, RegionColours> _commonColours = [];
    readonly List<(string Name, Dictionary<string, RegionColours> Colours)> _coats = [];
    Dictionary<string, RegionColours> _colours;
    float _cell = .015f, _blend = .05f;
    int _triangles = 2000;
    string _part = "";

    // Where the parts that are read next belong; a part that replaces an older one takes its place.
    int _next;

    public BlueprintReader() => _colours = _commonColours;

    public Blueprint Read(string file)
    {
        ReadLines(file);

        var joints = new List<Joint>();
        foreach (var (name, parent, position) in _joints)
        {
            joints.Add(new(name, Find(parent), position));
            if (name.EndsWith(".R"))
                joints.Add(new(Blueprint.TwinName(name), Find(Blueprint.TwinName(parent!)), position with { X = -position.X }));
        }
        if (_coats.Count == 0) _coats.Add(("natural", []));
        string[] regions = [.. _commonColours.Keys.Union(_coats.SelectMany(coat => coat.Colours.Keys))];

        var body = new BodyPlan(_cell, _triangles, _parts, DetailOf(joints), regions, _markings,
            [.. _coats.Select(coat => regions.Select(region => ColoursOf(coat.Colours, region)).ToArray())]);

        return new(Path.GetFileNameWithoutExtension(file), joints, body)
        {
            Coats = [.. _coats.Select(coat => coat.Name)],
            Numbers = _numbers,
            AnimationLines = _animationLines,
            Files = _files,
            ContentHash = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(_texts.ToString())))[..16],
        };

        int Find(string? name) => joints.FindIndex(joint => joint.Name == name);
    }

    float[] DetailOf(List<Joint> joints)
    {
        var detail = new float[joints.Count];
        for (var i = 0; i < joints.Count; i++)
        {
            var (name, parent, _) = joints[i];
            var written = name.EndsWith(".L") ? Blueprint.TwinName(name) : name;
            detail[i] = _detail.TryGetValue(written, out var own) ? own : parent < 0 ? 1 : detail[parent];
        }
        return detail;
    }

    RegionColours ColoursOf(Dictionary<string, RegionColours> coat, string region) =>
        coat.TryGetValue(region, out var own) ? own : _commonColours.GetValueOrDefault(region);

    void ReadLines(string file)
    {
        if (_files.Contains(file)) throw new ContentException($"{Path.GetFileName(file)}: an animal cannot be like itself.");
        _files.Add(file);
        var text = File.ReadAllText(file);
        _texts.Append(text).Append('\0');

        var inAnimation = false;
        foreach (var line in ContentLine.Read(file, text))
        {
            inAnimation = line.Indented && inAnimation || AnimationWords.Contains(line.First);
            if (inAnimation) _animationLines.Add(line);
            else ReadLine(line);
        }

        // What stands above the first coat or part of the next text belongs to none of this one.
        _colours = _commonColours;
        _part = "";
        _next = _parts.Count;
    }

    void ReadLine(ContentLine line)
    {
        switch (line.First)
        {
            case "like": ReadLike(line); break;
            case "cell": _cell = Positive(line, 1); break;
            case "triangles": _triangles = (int)Positive(line, 1); break;
            case "blend": _blend = Positive(line, 1); break;
            case "set": _numbers[line.Word(1)] = line.Real(2); break;
            case "joint": ReadJoint(line); break;
            case "detail": _detail[JointName(line, 1)] = Positive(line, 2); break;
            case "part": BeginPart(line.Word(1)); break;
            case "capsule": AddPart(ReadCapsule(line, CapsuleKind.Flesh)); break;
            case "paint": AddPart(ReadCapsule(line, CapsuleKind.Paint)); break;
            case "tube": AddPart(ReadTube(line)); break;
            case "bead": AddPart(ReadBead(line)); break;
            case "scale": Scale(line); break;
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
        if (name.EndsWith(".R") && (position.X <= 0 || parent is null)) throw line.Error("A joint of the right side has a parent and x above 0.");

        var old = _joints.FindIndex(joint => joint.Name == name);
        if (old < 0) _joints.Add((name, parent, position));
        else if (_joints.FindIndex(joint => joint.Name == parent) < old) _joints[old] = (name, parent, position);
        else throw line.Error($"'{parent}' hangs on '{name}' itself, or was written after it.");
    }

    void BeginPart(string name)
    {
        var old = _parts.FindIndex(part => part.Part == name);
        _parts.RemoveAll(part => part.Part == name);
        _next = old < 0 ? _parts.Count : old;
        _part = name;
    }

    void AddPart(BodyPart part) => _parts.Insert(_next++, part);

    Capsule ReadCapsule(ContentLine line, CapsuleKind kind)
    {
        var capsule = new Capsule(_part, JointName(line, 1), Region(line, 2), RightPoint(line, line.Word(3)), Positive(line, 4),
            RightPoint(line, line.Word(5)), Positive(line, 6))
        { Kind = kind, Blend = _blend };
        foreach (var option in line.Words.Skip(7))
        {
            var (name, value) = Option(option);
            capsule = name switch
            {
                "flat" => capsule with { Flat = line.ToReal(value) },
                "across" => capsule with { Across = Vector3.Normalize(line.ToPoint(value)) },
                "blend" => capsule with { Blend = line.ToReal(value) },
                "apart" => capsule with { Kind = CapsuleKind.Apart },
                "hollow" => capsule with { Kind = CapsuleKind.Hollow },
                _ => throw line.UnknownName(name, "option of a capsule", ["flat", "across", "blend", "apart", "hollow"]),
            };
        }
        return capsule.Flat > 0 && capsule.Blend > 0 ? capsule : throw line.Error("'flat' and 'blend' are above 0.");
    }

    Tube ReadTube(ContentLine line)
    {
        Vector3[] points = [.. line.Words.Skip(6).Select(word => RightPoint(line, word))];
        if (points.Length < 2) throw line.Error("A tube needs two points or more.");
        return new(_part, JointName(line, 1), Region(line, 2), Math.Clamp((int)line.Real(3), 3, 12), Positive(line, 4), Positive(line, 5), points);
    }

    Bead ReadBead(ContentLine line)
    {
        var bead = new Bead(_part, JointName(line, 1), Region(line, 2), RightPoint(line, line.Word(3)), Positive(line, 4));
        foreach (var option in line.Words.Skip(5))
        {
            var (name, value) = Option(option);
            bead = name switch
            {
                "stretch" => bead with { Stretch = line.ToPoint(value) },
                "facing" => bead with { Facing = Vector3.Normalize(line.ToPoint(value)) },
                "slant" => bead with { Slant = line.ToReal(value) },
                "out" => bead with { Out = line.ToReal(value) },
                _ => throw line.UnknownName(name, "option of a bead", ["stretch", "facing", "slant", "out"]),
            };
        }
        return bead;
    }

    void Scale(ContentLine line)
    {
        var whole = line.Words.Length == 2;
        var factor = Positive(line, whole ? 1 : 2);
        var joint = whole ? null : JointName(line, 1);
        var scaled = whole ? [.. _joints.Select(one => one.Name)] : WithChildren(joint!);
        var around = whole ? Vector3.Zero : _joints.Find(one => one.Name == joint).Position;

        for (var i = 0; i < _joints.Count; i++)
            if (scaled.Contains(_joints[i].Name))
                _joints[i] = _joints[i] with { Position = around + (_joints[i].Position - around) * factor };
        for (var i = 0; i < _parts.Count; i++)
            if (scaled.Contains(_parts[i].Joint)) _parts[i] = _parts[i].Scaled(factor, around);

        if (!whole) return;
        _cell *= factor;
        _blend *= factor;
        foreach (var (region, marks) in _markings) _markings[region] = marks with { Spacing = marks.Spacing * factor };
    }

    void Remove(ContentLine line)
    {
        var name = line.Word(2);
        int removed;
        IEnumerable<string> known;
        switch (line.Word(1))
        {
            case "part":
                known = [.. _parts.Select(part => part.Part)];
                removed = _parts.RemoveAll(part => part.Part == name);
                break;
            case "coat":
                known = [.. _coats.Select(coat => coat.Name)];
                removed = _coats.RemoveAll(coat => coat.Name == name);
                break;
            case "joint":
                var gone = WithChildren(JointName(line, 2));
                known = gone;
                removed = _joints.RemoveAll(joint => gone.Contains(joint.Name));
                _parts.RemoveAll(part => gone.Contains(part.Joint));
                break;
            default: throw line.UnknownName(line.Word(1), "thing to remove", ["part", "coat", "joint"]);
        }
        if (removed == 0) throw line.UnknownName(name, line.Word(1), known);
        _next = _parts.Count;
    }

    HashSet<string> WithChildren(string joint)
    {
        var family = new HashSet<string> { joint };
        foreach (var (name, parent, _) in _joints)
            if (parent is not null && family.Contains(parent)) family.Add(name);
        return family;
    }

    void ReadColour(ContentLine line)
    {
        var side = Colour(line, line.Word(2));
        _colours[line.Word(1)] = new(side, Other(3), Other(4), Other(5));

        Vector3 Other(int word) => word < line.Words.Length ? Colour(line, line.Word(word)) : side;
    }

    void ReadMarkings(ContentLine line)
    {
        var kind = line.Word(2) switch
        {
            "stripes" => MarkingKind.Stripes,
            "spots" => MarkingKind.Spots,
            "none" => MarkingKind.None,
            var other => throw line.UnknownName(other, "kind of markings", ["stripes", "spots", "none"]),
        };
        _markings[Region(line, 1)] = kind == MarkingKind.None ? default : new(kind, Positive(line, 3), Positive(line, 4));
    }

    void BeginCoat(string name)
    {
        if (_coats.All(coat => coat.Name != name)) _coats.Add((name, []));
        _colours = _coats.Find(coat => coat.Name == name).Colours;
    }

    string JointName(ContentLine line, int index)
    {
        var name = line.Word(index);
        return _joints.Any(joint => joint.Name == name) ? name : throw line.UnknownName(name, "joint", _joints.Select(joint => joint.Name));
    }

    string Region(ContentLine line, int index)
    {
        var name = line.Word(index);
        return _commonColours.ContainsKey(name) ? name : throw line.UnknownName(name, "colour", _commonColours.Keys);
    }

    static Vector3 RightPoint(ContentLine line, string word) =>
        line.ToPoint(word) is { X: >= 0 } point ? point : throw line.Error($"'{word}' lies at the left: only the right half is written.");

    static float Positive(ContentLine line, int index) =>
        line.Real(index) is > 0 and var value ? value : throw line.Error($"'{line.Word(index)}' must be above 0.");

    static Vector3 Colour(ContentLine line, string word) =>
        word.Length == 6 && int.TryParse(word, System.Globalization.NumberStyles.HexNumber, null, out var value)
            ? new Vector3(value >> 16, value >> 8 & 255, value & 255) / 255
            : throw line.Error($"'{word}' is no colour: six hexadecimal digits.");

    static (string Name, string Value) Option(string word) => word.IndexOf('=') is >= 0 and var at ? (word[..at], word[(at + 1)..]) : (word, "");
}
