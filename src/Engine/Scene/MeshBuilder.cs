namespace Pawstead.Engine;

/// <summary>
/// Collects corners and flat-coloured triangles. Triangles share corners as far as they can: each needs one of its own,
/// which carries its colour, so a mesh has about as many vertices as triangles.
/// </summary>
public sealed class MeshBuilder
{
    readonly List<Vertex> vertices = [];
    readonly List<bool> coloured = [];
    readonly List<ushort> indices = [];
    readonly Dictionary<Vector3, int> flat = [];

    public int Vertices => vertices.Count;
    public int Triangles => indices.Count / 3;

    public Vertex this[int corner] => vertices[corner];

    /// <summary>Adds a corner. Its colour is set by a triangle; its alpha stays.</summary>
    public int Corner(in Vertex vertex)
    {
        if (vertices.Count == Mesh.MostVertices) throw new InvalidOperationException($"A mesh has at most {Mesh.MostVertices} vertices.");
        vertices.Add(vertex);
        coloured.Add(false);
        return vertices.Count - 1;
    }

    /// <summary>The corner of a flat facet: the last one at that place, if its facet looks about the same way, or a new one.</summary>
    public int FlatCorner(in Vertex vertex)
    {
        const float alike = .9f; // cosine
        if (flat.TryGetValue(vertex.Position, out var last) && Vector3.Dot(vertices[last].Normal, vertex.Normal) > alike
            && vertices[last].Alpha == vertex.Alpha && vertices[last].Weight0 == vertex.Weight0)
            return last;
        return flat[vertex.Position] = Corner(vertex);
    }

    /// <summary>Adds a triangle whose cross(b - a, c - a) points outwards. Returns the corner that carries the colour.</summary>
    public int Triangle(int a, int b, int c, Vector3 colour)
    {
        for (var turn = 0; turn < 2 && coloured[c]; turn++) (a, b, c) = (b, c, a);
        if (coloured[c]) c = Corner(vertices[c]);

        vertices[c] = vertices[c] with { Colour = colour };
        coloured[c] = true;
        indices.Add((ushort)a);
        indices.Add((ushort)b);
        indices.Add((ushort)c);
        return c;
    }

    public Mesh ToMesh(bool leafy = false) => new([.. vertices], [.. indices], leafy);
}
