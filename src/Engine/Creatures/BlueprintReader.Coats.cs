namespace Pawstead.Engine;

/// <summary>What an animal wears.</summary>
internal sealed partial class BlueprintReader
{
    RegionColours ColoursOf(Dictionary<string, RegionColours> coat, string region) =>
        coat.TryGetValue(region, out var own) ? own : commonColours.GetValueOrDefault(region);

    void ReadColour(ContentLine line)
    {
        var side = Colour(line, line.Word(2));
        colours[line.Word(1)] = new(side, Other(3), Other(4), Other(5));

        Vector4 Other(int word) => word < line.Words.Length ? Colour(line, line.Word(word)) : side;
    }

    void ReadMarkings(ContentLine line)
    {
        var kind = line.Word(2) switch
        {
            "stripes" => MarkingKind.Stripes,
            "rings" => MarkingKind.Rings,
            "spots" => MarkingKind.Spots,
            "patches" => MarkingKind.Patches,
            "bands" => MarkingKind.Bands,
            "none" => MarkingKind.None,
            var other => throw line.UnknownName(other, "kind of markings", ["stripes", "rings", "spots", "patches", "bands", "none"]),
        };
        markings[Region(line, 1)] = kind == MarkingKind.None ? default
            : new(kind, Positive(line, 3), Positive(line, 4)) { Fan = line.Words.Length > 5 ? line.Point(5) : null };
    }

    void BeginCoat(string name)
    {
        if (coats.All(coat => coat.Name != name)) coats.Add((name, []));
        colours = coats.Find(coat => coat.Name == name).Colours;
    }
}
