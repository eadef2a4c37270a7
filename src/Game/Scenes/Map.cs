using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A scene out in the country.</summary>
public abstract class Map : Scene
{
    Land? land;

    /// <summary>Metres until the fog has taken everything but the highest peaks.</summary>
    protected virtual float Sight => 160;

    public override void Prepare() => land = Draw();

    public override void Build(World world)
    {
        world.Land = land ?? Draw();
        // Each visit draws it again: that is quick, and the memory is free meanwhile.
        land = null;
        world.Make("Sky").Add<Sky>().Sight = Sight;
    }

    /// <summary>Describes the place, from its hills to its grass. May run on a worker.</summary>
    protected abstract Land Draw();
}
