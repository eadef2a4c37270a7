namespace Pawstead.Game;

/// <summary>One hit: how hard it pushes the body, where to, and what it costs.</summary>
public record struct HIT_INFO(float force, Vector3 direcition, float damage);
