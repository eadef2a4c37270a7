using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The home of the snow wolves: a white valley around a frozen lake.</summary>
public sealed partial class Habitat_Snow_Wolf : Map
{
    public override string Name => "Pawstead Habitat Snow Wolf";
}
