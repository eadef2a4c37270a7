using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A scenario that is played in a place of the game.</summary>
public abstract class Scenario_In<TPlace>(CreatureLibrary creatures) : Scenario(creatures) where TPlace : Scene, new()
{
    protected readonly TPlace place = new();

    public override void Prepare() => place.Prepare();

    protected override void Set_Stage() => place.Build(World);
}

/// <summary>The same where players meet. Everybody in it takes it for that place.</summary>
public abstract class Scenario_At<TPlace>(CreatureLibrary creatures) : Scenario_In<TPlace>(creatures), IPlace where TPlace : Shared_Map,
    new()
{
    public Territory Territory => place.Territory;

    protected override void Set_Stage()
    {
        place.Creatures = Creatures;
        base.Set_Stage();
    }
}
