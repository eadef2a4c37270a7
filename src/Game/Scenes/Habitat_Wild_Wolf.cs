using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The home of the wild wolves: dry canyons around a water hole.</summary>
public sealed partial class Habitat_Wild_Wolf : Map
{
    public override string Name => "Pawstead Habitat Wild Wolf";
}
