namespace Pawstead.Engine;

/// <summary>What makes of one animal another.</summary>
internal sealed partial class BlueprintReader
{
    void Scale(ContentLine line)
    {
        var whole = line.Words.Length == 2;
        var factor = Positive(line, whole ? 1 : 2);
        if (!whole)
        {
            var joint = JointName(line, 1);
            Change(new(WithChildren(joint), factor, joints.Find(one => one.Name == joint).Position * (1 - factor)));
            return;
        }
        Change(new([.. joints.Select(one => one.Name)], factor, Vector3.Zero));
        cell *= factor;
        foreach (var (region, marks) in markings)
            markings[region] = marks with { Spacing = marks.Spacing * factor, Fan = marks.Fan * factor };
    }

    void Change(Change change)
    {
        for (var i = 0; i < joints.Count; i++)
            if (change.Joints.Contains(joints[i].Name))
                joints[i] = joints[i] with { Position = change.Of(joints[i].Position) };
        for (var i = 0; i < parts.Count; i++) parts[i] = parts[i].After(change);
    }

    void Remove(ContentLine line)
    {
        var name = line.Word(2);
        int removed;
        IEnumerable<string> known;
        switch (line.Word(1))
        {
            case "part":
                known = [.. parts.Select(part => part.Part)];
                removed = parts.RemoveAll(part => part.Part == name);
                break;
            case "coat":
                known = [.. coats.Select(coat => coat.Name)];
                removed = coats.RemoveAll(coat => coat.Name == name);
                break;
            case "joint":
                var gone = WithChildren(JointName(line, 2));
                known = gone;
                removed = joints.RemoveAll(joint => gone.Contains(joint.Name));
                parts.RemoveAll(part => gone.Contains(part.Joint));
                shapes.RemoveAll(shape => gone.Contains(shape.Joint));
                break;
            default: throw line.UnknownName(line.Word(1), "thing to remove", ["part", "coat", "joint"]);
        }
        if (removed == 0) throw line.UnknownName(name, line.Word(1), known);
        next = parts.Count;
    }

    HashSet<string> WithChildren(string joint)
    {
        var family = new HashSet<string> { joint };
        foreach (var (name, parent, _) in joints)
            if (parent is not null && family.Contains(parent)) family.Add(name);
        return family;
    }
}
