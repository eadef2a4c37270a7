/*
 * Lets an animal stroll, graze and rest without end, in a routine that Begin starts. Live gives it
 * speed, home and range, and must be called before the first stroll, as Add_Herd does. Step
 * meanwhile shows the agent's pace to the animator.
 */
using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>
/// An animal of the stage that lives for itself: it strolls from place to place near its herd's ground, grazes and rests.
/// </summary>
public sealed class Wanderer : Component
{
    Animator animator = null!;
    NavAgent agent = null!;
    ActiveRagdoll body = null!;
    float walkSpeed, range;
    Vector3 home;

    /// <summary>What its animator calls grazing and resting.</summary>
    public (string Parameter, int Value) Grazes = ("eating", 1), Rests = ("resting", 1);

    public void Live(float walkSpeed, Vector3 home, float range) => (this.walkSpeed, this.home, this.range) = (walkSpeed, home, range);

    protected override void Begin()
    {
        animator = Object.Need<Animator>();
        agent = Object.Need<NavAgent>();
        body = Object.Need<ActiveRagdoll>();
        body.RisesAlone = true;
        // A struck body must not be walked along by its agent, so the agent rests until the body
        // has finished.
        body.Hit += () => agent.Enabled = false;
        body.Finished += () =>
        {
            body.IsFull = false;
            agent.Enabled = true;
        };
        Start(Live_On());
    }

    protected override void Step(float dt) => animator.Set("speed", agent.Enabled ? agent.Velocity.Length() : 0);

    IEnumerator<float> Live_On()
    {
        var dice = World.Random;
        // A random first wait keeps a herd from setting off in step.
        yield return dice.Real(0, 6);
        while (true)
        {
            if (World.Land.FindFooting(dice.Around(home, range), 5, out var goal))
            {
                agent.Speed = walkSpeed;
                agent.Destination = goal;
                // Gives up after 40 waits if the goal is not reached. Written as a negation, it
                // also waits on while Remaining is NaN.
                for (var waited = 0f; waited < 40 && !(agent.Remaining < 1); waited++)
                    yield return 1;
                agent.Speed = 0;
            }
            var (pastime, value) = dice.Chance(.7f) ? Grazes : Rests;
            animator.Set(pastime, value);
            yield return dice.Real(5, 16);
            // Ends the pastime, then leaves time to come out of it before walking.
            animator.Set(pastime, 0);
            yield return 1.5f;
        }
    }
}
