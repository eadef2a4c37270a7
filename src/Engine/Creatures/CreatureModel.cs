namespace Pawstead.Engine;

/// <summary>What is drawn of an animal in one of its coats. The meshes are bound to the joints of the blueprint at rest.</summary>
/// <param name="Far">With a third of the triangles, for animals some way off.</param>
/// <param name="Farthest">With an eighth, for those that are a few points high.</param>
public sealed record CreatureModel(Blueprint Blueprint, Mesh Near, Mesh Far, Mesh Farthest);
