using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The home of the mountain wolves: a wooded valley with a stream and a lookout.</summary>
public sealed partial class Habitat_Mountain_Wolf : Shared_Map
{
    public override string Name => "Pawstead Habitat Mountain Wolf";

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.rabbit, 8, Herd: false, "Rabbit"),
        new(Animals_Group.deer, 8, Herd: true, "Deer", "DoeDeer"),
    ];
}
