/*
 * Kills an elephant, then sets a player's wolf beside and inside the carcass and steers it by held
 * and tapped keys. Each yield in Steps lets the world run on for that many seconds before the next
 * check. The spot where the fallen belly came to rest is kept in lay, and all later places and
 * distances are measured from it.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A dead elephant stops whoever runs into it, stays where it lies, and is food. Whoever stands in it gets out.</summary>
public sealed class Wolf_Runs_Into_A_Carcass(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var wolf = World.Add_Player(new(0, 0, -9));
        var elephant = World.Room.SpawnForRoom("Elephant_Male", turn: Angles.Turn(90))!;
        yield return 1;
        elephant.Send("Damage", 1e6f);
        yield return 4;
        var belly = elephant.Need<ActiveRagdoll>().Bones[0].Body;
        var lay = belly.Position;
        // Eight short of the belly along Z, so that a wolf held up by it still has a smaller Z
        // than lay.
        wolf.Object.Position = World.Land.Grounded(lay - Vector3.UnitZ * 8);
        yield return 1;

        World.Input.Set(Key.W, true);
        World.Input.Set(Key.LeftShift, true);
        yield return 4;
        Check("it stops the wolf", wolf.Object.Position.Z < lay.Z);
        Check("it stays where it is", Vector3.Distance(belly.Position, lay) < .1f);
        World.Input.Set(Key.W, false);
        World.Input.Tap(Key.Space);
        yield return 2;
        Check("it is food", wolf._characterState == AnimalState.Eating);

        wolf.Object.Position = World.Land.Grounded(lay);
        World.Input.Set(Key.W, true);
        yield return 3;
        Check("there is a way out of it", Vector3.Distance(wolf.Object.Position, lay) > 3);
    }
}
