namespace Pawstead.Engine;

/// <summary>One body in the detail that each distance needs, see <see cref="CreatureModel"/>.</summary>
internal sealed record BodyMeshes(UncolouredMesh Near, UncolouredMesh Far, UncolouredMesh Farthest);

/// <summary>A mesh whose triangles know which colour of the coat they bear, so that one body wears every coat.</summary>
/// <param name="Colours">For each vertex, the number of the colour of the triangle that it closes.</param>
internal sealed record UncolouredMesh(Mesh Mesh, byte[] Colours)
{
    public Mesh In(RegionColours[] coat)
    {
        var vertices = (Vertex[])Mesh.Vertices.Clone();
        for (var i = 0; i < vertices.Length; i++)
        {
            var region = coat[Colours[i] / 4];
            var colour = (Colours[i] % 4) switch { 0 => region.Side, 1 => region.Top, 2 => region.Belly, _ => region.Mark };
            // No two facets are quite alike.
            vertices[i].Colour = colour.AsVector3() * (.965f + .07f * (i * 2654435761u % 1024 / 1024f));
            vertices[i].Alpha = (byte)(255 * (1 - colour.W));
        }
        return Mesh with { Vertices = vertices };
    }
}
