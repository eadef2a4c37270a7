using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A stranger walks up to the first barrier of a pass, and is not let through.</summary>
public sealed class Guards_Of_A_Pass(CreatureLibrary creatures) : Scenario_At<Gatekeeper_Mountain>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        while (GameManager.In(World).player == null)
            yield return 0;
        yield return 1;
        var guards = new List<DevilWolf>();
        World.FindAll(guards);
        Check("eight guards watch", guards.Count == 8);
        var wolf = GameManager.In(World).player!;
        Check("a snow wolf is a stranger here", Vector3.Distance(wolf.Position, World.Land.Place("Arrival Snow_Wolf").At) < 8);

        wolf.Position = World.Land.Grounded(new(-52, 0, -5));
        yield return 6;
        Check("somebody goes at the stranger", guards.Exists(one => Vector3.Distance(one.Object.Position, wolf.Position) < 8));
    }
}
