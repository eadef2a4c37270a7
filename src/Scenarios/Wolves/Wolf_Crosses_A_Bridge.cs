/*
 * Sets the wolf before the bridge at Z -26 and holds W until it is past Z 32 or 50 s are over. Its
 * lowest height on the way is kept, so one check finds a wolf that got stuck and the other one
 * that fell.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>From one arena to the other a wolf runs dry.</summary>
public sealed class Wolf_Crosses_A_Bridge(CreatureLibrary creatures) : Scenario_At<Wyvern_Gorge>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        while (GameManager.In(World).player == null)
            yield return 0;
        var wolf = GameManager.In(World).player!;
        wolf.Position = World.Land.Grounded(new(0, 0, -26)) + new Vector3(0, .5f, 0);
        yield return 1;
        World.Input.Set(Key.W, true);
        var lowest = wolf.Position.Y;
        for (var until = World.Time + 50; wolf.Position.Z < 32 && World.Time < until;)
        {
            yield return .1f;
            // Taken at every look, so a dip counts even if the wolf climbs out again.
            lowest = MathF.Min(lowest, wolf.Position.Y);
        }
        World.Input.Set(Key.W, false);
        Check($"it gets across, not only to {wolf.Position}", wolf.Position.Z >= 32);
        Check($"it stays on the bridge, not {lowest} m below", lowest > -1.5f);
    }
}
