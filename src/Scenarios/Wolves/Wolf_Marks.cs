/*
 * Raises three needs to 60 and runs three acts in one pattern: a message with true starts the act,
 * the need must fall while it lasts, and the same message with false ends it. Dancing and sniffing
 * are then started and stopped by messages too, but change no need that is checked.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>What a wolf does with its body when nobody hunts: it marks, relieves itself, digs, dances and sniffs about.</summary>
public sealed class Wolf_Marks(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var wolf = World.Add_Player();
        var animator = wolf.Object.Need<Animator>();
        (wolf.urine, wolf.dung, wolf.stress) = (60, 60, 60);
        yield return 1;
        // The need is passed as a function so that it is read after the act. A plain number would
        // still be 60 by then.
        foreach (var (message, tag, need) in new (string, string, Func<float>)[]
                 {
                     ("Set_Pissing", "Pissing", () => wolf.urine), ("Set_Sheeting", "Sheeting", () => wolf.dung),
                     ("Set_Diging", "Diging", () => wolf.stress),
                 })
        {
            wolf.Object.Send(message, true);
            yield return 2.5f;
            Check($"{message} shows", animator.StateTag == tag);
            Check($"{message} helps", need() < 50);
            wolf.Object.Send(message, false);
            // Leaves time to finish, so that each act begins from Idle.
            yield return 5;
            Check($"{message} ends", wolf._characterState == AnimalState.Idle);
        }
        wolf.Object.Send("Set_Dance", true);
        yield return 4;
        Check("it dances", animator.StateTag == "Dance");
        wolf.Object.Send("Set_Dance", false);
        yield return 5;
        wolf.Object.Send("Set_Smell", true);
        yield return 2;
        Check("it sniffs", animator.StateName == "Smell");
        wolf.Object.Send("Set_Smell", false);
        yield return 1;
        Check("it stands again", animator.StateName == "Idle");
    }
}
