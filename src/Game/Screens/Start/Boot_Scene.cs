using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Where the game begins: a dark moment until it is clear what comes first.</summary>
public sealed class Boot_Scene : Scene
{
    public override string Name => Travel.Beginning;

    public override void Build(World world) => world.Make(nameof(Default)).Add<Default>();
}
