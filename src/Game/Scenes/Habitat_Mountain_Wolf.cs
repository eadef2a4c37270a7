using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The home of the mountain wolves: a wooded valley with a stream and a lookout.</summary>
public sealed partial class Habitat_Mountain_Wolf : Map
{
    public override string Name => "Pawstead Habitat Mountain Wolf";
}
