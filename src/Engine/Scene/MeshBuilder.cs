namespace Pawstead.Engine;

/// <summary>
/// Collects corners and flat-coloured triangles. Triangles share corners as far as they can: each needs one of its own,
/// which carries its colour, so a mesh has about as many vertices as triangles.
/// </summary>
public sealed class MeshBuilder
{
    readonly List<Vertex> _vertices = [];
    readonly List<bool> _coloured = [];
    readonly List<ushort> _indices = [];

    public int Vertices => _vertices.Count;
    public int Triangles => _indices.Count / 3;

    /// <summary>Adds a corner. Its colour is set by a triangle; its alpha stays.</summary>
    public int Corner(in Vertex vertex)
    {
        if (_vertices.Count == Mesh.MostVertices) throw new InvalidOperationException($"A mesh has at most {Mesh.MostVertices} vertices.");
        _vertices.Add(vertex);
        _coloured.Add(false);
        return _vertices.Count - 1;
    }

    /// <summary>Adds a triangle whose cross(b - a, c - a) points outwards. Returns the corner that carries the colour.</summary>
    public int Triangle(int a, int b, int c, Vector3 colour)
    {
        for (var turn = 0; turn < 2 && _coloured[c]; turn++) (a, b, c) = (b, c, a);
        if (_coloured[c]) c = Corner(_vertices[c]);

        _vertices[c] = _vertices[c] with { Colour = colour };
        _coloured[c] = true;
        _indices.Add((ushort)a);
        _indices.Add((ushort)b);
        _indices.Add((ushort)c);
        return c;
    }

    public Mesh ToMesh() => new([.. _vertices], [.. _indices]);
}
