using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>An animal of the stage that lives for itself: it strolls from place to place near its herd's ground, grazes and rests.</summary>
public sealed class Wanderer : Component
{
    Animator animator = null!;
    NavAgent agent = null!;
    ActiveRagdoll body = null!;
    float walkSpeed, range;
    Vector3 home;

    public void Live(float walkSpeed, Vector3 home, float range) => (this.walkSpeed, this.home, this.range) = (walkSpeed, home, range);

    protected override void Begin()
    {
        animator = Object.Need<Animator>();
        agent = Object.Need<NavAgent>();
        body = Object.Need<ActiveRagdoll>();
        body.RisesAlone = true;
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
        yield return dice.Real(0, 6);
        while (true)
        {
            if (World.Land.FindFooting(dice.Around(home, range), 5, out var goal))
            {
                agent.Speed = walkSpeed;
                agent.Destination = goal;
                for (var waited = 0f; waited < 40 && !(agent.Remaining < 1); waited++)
                    yield return 1;
                agent.Speed = 0;
            }
            var grazes = dice.Chance(.7f);
            animator.Set(grazes ? "eating" : "resting", 1);
            yield return dice.Real(5, 16);
            animator.Set("eating", 0);
            animator.Set("resting", 0);
            yield return 1.5f;
        }
    }
}
