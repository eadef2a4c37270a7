/*
 * Runs at the buffalo with Space held until the wolf has its grip, then looks at both sides of it:
 * the limp wolf and the count the buffalo keeps. Space is the grip, so it must stay down until the
 * wolf is meant to let go.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A wolf gets its teeth into a buffalo and hangs on while that runs, until it lets go.</summary>
public sealed class Wolf_Rides(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var wolf = World.Add_Player(new(0, 0, -5));
        var buffalo = World.Room.SpawnForRoom("Buffalo")!.Need<Buffolo>();
        var body = wolf.Object.Need<ActiveRagdoll>();
        var input = World.Input;
        yield return .5f;

        input.Set(Key.Space, true);
        yield return 1.1f;
        input.Set(Key.W, true);
        input.Set(Key.LeftShift, true);
        while (!wolf.Hangs && World.Time < 15)
            yield return 0;
        input.Set(Key.W, false);
        input.Set(Key.LeftShift, false);
        Check("it hangs on", wolf.Hangs && wolf._characterState == AnimalState.HangOn);
        yield return 2;
        // The limp body is measured by its first bone, as it hangs where the buffalo drags it.
        Check("limp, at the flank of the buffalo", body.State == BodyState.Ragdoll
            && Vector3.Distance(body.Bones[0].Body.Position, buffalo.Object.Position) < 3);
        Check("the buffalo feels it", buffalo.Object.Need<Ragdoll>().hangOn_count == 1);

        input.Set(Key.Space, false);
        yield return .2f;
        Check("it lets go", !wolf.Hangs);
        // Taken away so that it cannot disturb the wolf during the 6 s it has to get up.
        buffalo.Object.Remove();
        yield return 6;
        Check("and stands on its feet again", body.State == BodyState.Animated && wolf._characterState == AnimalState.Idle);
    }
}
