namespace Pawstead.Engine;

// The lines that put something on the body, and the words they are made of.
internal sealed partial class BlueprintReader
{
    Capsule ReadCapsule(ContentLine line, CapsuleKind kind)
    {
        var capsule = new Capsule(part, JointName(line, 1), Region(line, 2), RightPoint(line, line.Word(3)), Positive(line, 4),
            RightPoint(line, line.Word(5)), Positive(line, 6))
        { Kind = kind, Blend = blend ?? 4 * cell };
        foreach (var option in line.Words.Skip(7))
        {
            var (name, value) = Option(option);
            capsule = name switch
            {
                "flat" => capsule with { Flat = line.ToReal(value) },
                "across" => capsule with { Across = Direction(line, value) },
                "blend" => capsule with { Blend = line.ToReal(value) },
                "apart" => capsule with { Kind = CapsuleKind.Apart },
                _ => throw line.UnknownName(name, "option of a capsule", ["flat", "across", "blend", "apart"]),
            };
        }
        return capsule.Flat > 0 && capsule.Blend > 0 ? capsule : throw line.Error("'flat' and 'blend' are above 0.");
    }

    Tube ReadTube(ContentLine line)
    {
        Vector3[] points = [.. line.Words.Skip(6).Select(word => RightPoint(line, word))];
        if (points.Length < 2) throw line.Error("A tube needs two points or more.");
        if (line.Real(3) is < 3 or > 12) throw line.Error("A tube has 3 to 12 sides.");
        return new(part, JointName(line, 1), Region(line, 2), (int)line.Real(3), Positive(line, 4), Positive(line, 5), points);
    }

    Web ReadWeb(ContentLine line)
    {
        RibPoint[][] ribs = [.. line.Words.Skip(2).Where(word => !word.Contains('=')).Select(rib => ReadRib(line, rib))];
        if (ribs.Length < 2 || ribs.Any(rib => rib.Length < 2)) throw line.Error("A web needs two ribs of two points or more.");
        var web = new Web(part, Region(line, 1), ribs);
        foreach (var option in line.Words.Skip(2).Where(word => word.Contains('=')))
        {
            var (name, value) = Option(option);
            web = name switch
            {
                "cut" => web with { Cut = line.ToReal(value) },
                "sag" => web with { Sag = line.ToReal(value) },
                "light" => web with { Light = Math.Clamp(line.ToReal(value), 0, 1) },
                "rows" => web with { Rows = Math.Max((int)line.ToReal(value), 1) },
                "columns" => web with { Columns = Math.Max((int)line.ToReal(value), 1) },
                _ => throw line.UnknownName(name, "option of a web", ["cut", "sag", "light", "rows", "columns"]),
            };
        }
        return web;
    }

    RibPoint[] ReadRib(ContentLine line, string rib) =>
    [
        .. rib.Split('>').Select(point => point.Split('@', 2))
            .Select(point => new RibPoint(JointName(line, point[0]), point.Length > 1 ? RightPoint(line, point[1]) : null)),
    ];

    void ReadLegs(ContentLine line)
    {
        if (!legs.ContainsKey(line.Word(1))) throw line.UnknownName(line.Word(1), "pair of legs", legs.Keys);
        if (line.Words.Length != 6) throw line.Error("A leg has four joints, from the trunk down.");
        foreach (var joint in line.Words[2..]) _ = JointName(line, joint + ".R");
        legs[line.Word(1)] = line.Words[2..];
    }

    void ReadStance(ContentLine line)
    {
        for (var i = 1; i < line.Words.Length; i += 2)
            stances[JointName(line, line.Word(i) + ".R")[..^2]] = line.Point(i + 1);
    }

    Bead ReadBead(ContentLine line)
    {
        var bead = new Bead(part, JointName(line, 1), Region(line, 2), RightPoint(line, line.Word(3)), Positive(line, 4));
        foreach (var option in line.Words.Skip(5))
        {
            var (name, value) = Option(option);
            bead = name switch
            {
                "stretch" => bead with { Stretch = line.ToPoint(value) },
                "facing" => bead with { Facing = Direction(line, value) },
                "slant" => bead with { Slant = line.ToReal(value) },
                "out" => bead with { Out = line.ToReal(value) },
                _ => throw line.UnknownName(name, "option of a bead", ["stretch", "facing", "slant", "out"]),
            };
        }
        return bead;
    }

    string JointName(ContentLine line, int index) => JointName(line, line.Word(index));

    string JointName(ContentLine line, string name) =>
        joints.Any(joint => joint.Name == name) ? name : throw line.UnknownName(name, "joint", joints.Select(joint => joint.Name));

    string Region(ContentLine line, int index)
    {
        var name = line.Word(index);
        return commonColours.ContainsKey(name) ? name : throw line.UnknownName(name, "colour", commonColours.Keys);
    }

    static Vector3 RightPoint(ContentLine line, string word) =>
        line.ToPoint(word) is { X: >= 0 } point ? point : throw line.Error($"'{word}' lies at the left: only the right half is written.");

    static Vector3 Direction(ContentLine line, string word) =>
        line.ToPoint(word) is var way && way != Vector3.Zero ? Vector3.Normalize(way) : throw line.Error($"'{word}' is no direction.");

    static float Positive(ContentLine line, int index) =>
        line.Real(index) is > 0 and var value ? value : throw line.Error($"'{line.Word(index)}' must be above 0.");

    static Vector4 Colour(ContentLine line, string word) =>
        word.Length is 6 or 8 && uint.TryParse(word.PadRight(8, '0'), System.Globalization.NumberStyles.HexNumber, null, out var value)
            ? new Vector4(value >> 24, value >> 16 & 255, value >> 8 & 255, value & 255) / 255
            : throw line.Error($"'{word}' is no colour: six hexadecimal digits, or eight for one that shines.");

    static (string Name, string Value) Option(string word) =>
        word.IndexOf('=') is >= 0 and var at ? (word[..at], word[(at + 1)..]) : (word, "");
}
