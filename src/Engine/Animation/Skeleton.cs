namespace Pawstead.Engine;

/// <summary>The joints of a creature and how they stand now, in the frame of its object.</summary>
public sealed class Skeleton : Component
{
    /// <summary>Places and turns of the joints, in the order of the blueprint.</summary>
    public Vector3[] Positions { get; private set; } = [];
    public Quaternion[] Rotations { get; private set; } = [];

    public Vector3 World_Position(int joint) => Object.To_World(Positions[joint]);
    public Quaternion World_Rotation(int joint) => Object.Rotation * Rotations[joint];
}
