/*
 * Drives a steered wolf with keys and checks what its animator, position and ragdoll show. Each
 * number that Steps yields is the time the world runs on before the next line, so a key stays down
 * through all waits until it is set to false. The parts build on each other: each begins in the
 * place and pose the last one left.
 */
using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>A wolf by itself on level ground: it walks, runs, howls, lies down, is thrown over and rises.</summary>
public sealed class Wolf_Moves(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var wolf = World.Add_Steered_Wolf(Creatures, Vector3.Zero);
        var animator = wolf.Object.Need<Animator>();
        var body = wolf.Object.Need<ActiveRagdoll>();
        var input = World.Input;
        yield return 1.5f;

        input.Set(Key.W, true);
        yield return 2;
        Check("it walks", animator.StateName == "Walk" && wolf.Object.Position.Z is > 1.5f and < 3.5f);

        input.Set(Key.LeftShift, true);
        yield return 3;
        Check("it runs straight on", animator.StateName == "Run" && MathF.Abs(wolf.Object.Position.X) < .1f);

        // The first part of the blow is 4 above the body's own tolerance, so it stays hard enough
        // if that tolerance changes.
        wolf.Be_Struck(new(body.HitTolerance + 4, 3, 0));
        Check("a hard blow throws it over", body.State == BodyState.Ragdoll);
        // Both keys go up while it lies there, or it would walk away on rising and spoil the check
        // of where it stands.
        input.Set(Key.W, false);
        input.Set(Key.LeftShift, false);
        yield return 2;
        var lying = body.Bones[0].Body.Object.Position;
        Check("it lies on the ground near where it was struck",
            lying.Y is > 0 and < .5f && Vector3.Distance(lying, wolf.Object.Position) < 8);
        yield return 5;
        Check("it stands again where it lay", body is { State: BodyState.Animated, IsFull: false }
            && Vector3.Distance(wolf.Object.Position, lying with { Y = 0 }) < 1);

        input.Tap(Key.H);
        yield return 2;
        Check("it howls", animator.StateTag == "Howling");
        yield return 4;
        input.Tap(Key.Z);
        yield return 3;
        Check("it lies down", animator.StateTag == "Resting");
        input.Set(Key.W, true);
        yield return 2;
        Check("it gets up to walk", animator.StateName == "Walk");
        input.Set(Key.W, false);
    }
}
