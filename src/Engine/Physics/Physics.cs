namespace Pawstead.Engine;

/// <summary>Bodies and what they bump into.</summary>
public sealed class Physics(World world) : IDisposable
{
    public World World => world;

    internal void Step(float dt) { }

    public void Dispose() { }
}
