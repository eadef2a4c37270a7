using Pawstead.Engine;

namespace Pawstead.Tests;

/// <summary>A place with nothing but what a test puts there.</summary>
sealed class Stage(string name, Action<World>? set = null) : Scene
{
    public override string Name => name;
    public override void Build(World world) => set?.Invoke(world);
}
