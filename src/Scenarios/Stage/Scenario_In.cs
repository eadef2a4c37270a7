using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>A scenario that is played in a place of the game.</summary>
public abstract class Scenario_In<TPlace>(CreatureLibrary creatures) : Scenario(creatures) where TPlace : Scene, new()
{
    readonly TPlace place = new();

    public override void Prepare() => place.Prepare();

    protected override void Set_Stage() => place.Build(World);
}
