/*
 * Drives the player's wolf through its gaits, a fall, a howl and creeping, and checks the animal's
 * state along with what the animator plays. Speed is measured as the way along Z in one second,
 * which holds because the wolf runs straight on. The parts depend on their order, as each begins
 * with the keys and the pose that the last one left.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A wolf by itself on level ground: it walks, runs, spurts, creeps, howls, is thrown over and rises.</summary>
public sealed class Wolf_Moves(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var wolf = World.Add_Player();
        var animator = wolf.Object.Need<Animator>();
        var body = wolf.Object.Need<ActiveRagdoll>();
        var input = World.Input;
        yield return 1.5f;

        input.Set(Key.W, true);
        yield return 2;
        Check("it walks", animator.StateName == "Walk" && wolf.Object.Position.Z is > 1.5f and < 3.5f);

        input.Set(Key.LeftShift, true);
        yield return 3;
        Check("it runs straight on", wolf._characterState == AnimalState.Running && MathF.Abs(wolf.Object.Position.X) < .1f);
        var start = wolf.Object.Position.Z;
        yield return 1;
        var run = wolf.Object.Position.Z - start;
        input.Set(Key.Q, true);
        yield return 1;
        // Measured only after Q has been down for a second, so that gathering speed is not counted
        // in.
        start = wolf.Object.Position.Z;
        yield return 1;
        // If the run covered 6.5, the spurt has to cover more than 9.5 in the same time.
        Check("a spurt is much faster", run is > 6 and < 7 && wolf.Object.Position.Z - start > run + 3);
        input.Set(Key.Q, false);

        // Starts the fall directly, without a hit, and the body must be limp before any time
        // passes.
        wolf.Object.Need<Damage_Controller>().StartRagdoll();
        Check("a hard blow throws it over", body.State == BodyState.Ragdoll);
        input.Set(Key.W, false);
        input.Set(Key.LeftShift, false);
        yield return 2;
        // The limp body is found by its first bone. This place is kept, to be compared with where
        // the wolf stands after rising.
        var lying = body.Bones[0].Body.Object.Position;
        Check("it lies on the ground near where it was struck",
            lying.Y is > 0 and < .5f && Vector3.Distance(lying, wolf.Object.Position) < 10);
        yield return 5;
        // The bone lies a little above the ground, so its height is set to 0 before the distance
        // is taken.
        Check("it stands again where it lay", body is { State: BodyState.Animated, IsFull: false }
            && Vector3.Distance(wolf.Object.Position, lying with { Y = 0 }) < 2);

        input.Tap(Key.H);
        yield return 2;
        Check("it howls", animator.StateTag == "Howling");
        yield return 4;
        input.Set(Key.C, true);
        input.Set(Key.W, true);
        yield return 2;
        Check("it creeps", wolf._characterState == AnimalState.Creeping && animator.StateTag == "Creeping");
        // C stays down, so standing still must not end the crouch; only letting go of C does.
        input.Set(Key.W, false);
        yield return 1;
        Check("it waits crouched", wolf._characterState == AnimalState.Creeping && animator.StateTag == "Creeping");
        input.Set(Key.C, false);
        yield return 1;
        Check("it stands up", wolf._characterState == AnimalState.Idle && animator.StateName == "Idle");
    }
}
