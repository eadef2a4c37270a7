namespace Pawstead.Engine;

/// <summary>A shape that can be touched and found.</summary>
public sealed class Collider : Component;
