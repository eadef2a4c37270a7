/*
 * Drives a cub with keys and checks the state and animation that follow. The last part shows that
 * the time Space is held, not the key itself, picks the blow.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A cub by itself: it plays, walks, runs, and snaps three ways.</summary>
public sealed class Cub_Moves(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var cub = World.Add_Player<Player_WolfCub>("Player_WolfCub", yaw: 150);
        var animator = cub.Object.Need<Animator>();
        var input = World.Input;
        yield return 7;

        input.Set(Key.W, true);
        yield return 2;
        Check("it walks", animator.StateName == "Walk");
        input.Set(Key.LeftShift, true);
        yield return 2;
        Check("it runs", cub._characterState == AnimalState.Running && animator.StateName == "Run");
        // LeftShift is still down here, so the tap must be ignored and the cub must still be
        // running .3 s later.
        input.Tap(Key.Space);
        yield return .3f;
        Check("it does not snap while it runs", cub._characterState == AnimalState.Running);
        input.Set(Key.LeftShift, false);
        input.Set(Key.W, false);
        yield return 1.5f;

        // One held time for each blow. The name is read .2 s after release, while the blow still
        // plays, and the longer wait lets it end before the next try.
        foreach (var (held, blow) in new[] { (.1f, "Snap Left"), (.3f, "Snap Right"), (.9f, "Bite") })
        {
            input.Set(Key.Space, true);
            yield return held;
            input.Set(Key.Space, false);
            yield return .2f;
            Check($"held for {held} s it is a {blow}", animator.StateName == blow);
            yield return 1.5f;
        }
    }
}
