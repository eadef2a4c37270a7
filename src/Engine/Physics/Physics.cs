using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Pawstead.Engine;

/// <summary>Bodies and what they bump into.</summary>
public sealed partial class Physics : IDisposable
{
    readonly Touching touching;

    public Physics(World world)
    {
        World = world;
        touching = new(Grips);
        Jitter = new() { SubstepCount = 4, SolverIterations = (4, 2), BroadPhaseFilter = touching };
        mayHitRay = MayHit;
        mayHitSweep = MayHit;
        mayNotHit = proxy => !MayHit(proxy);
        startsOutside = static hit => hit.Normal != JVector.Zero;
        beginsOutside = static hit => hit.Normal != JVector.Zero;
    }

    public World World { get; }
    internal Jitter2.World Jitter { get; }
    internal List<Collider> Colliders { get; } = [];
    internal List<Grip> Grips { get; } = [];
    internal List<ActiveRagdoll> Ragdolls { get; } = [];

    /// <summary>Whether two colliders ignore each other, whatever their layers say: a biter and its prey.</summary>
    public void Ignore(Collider a, Collider b, bool ignore = true) => touching.Ignore(a, b, ignore);

    internal void Step(float dt)
    {
        if (dt == 0)
            return;
        TakeLand();
        foreach (var collider in Colliders)
        {
            collider.Refresh();
            collider.Follow(dt);
        }
        foreach (var grip in Grips)
            grip.Follow(dt);
        Jitter.Step(dt, multiThread: false);
        foreach (var collider in Colliders)
            collider.Body?.LeadObject();
        foreach (var ragdoll in Ragdolls)
            ragdoll.LeadSkeleton();
        EnterTriggers();
    }

    /// <summary>When the animators have posed the bodies: those that were hit do something else.</summary>
    internal void AdvanceRagdolls(float dt)
    {
        for (var i = 0; i < Ragdolls.Count; i++)
        {
            try
            {
                Ragdolls[i].Advance(dt);
            }
            catch (Exception fault) when (World.Survives(fault, Ragdolls[i], "body"))
            {
            }
        }
    }

    internal void Forget(Collider gone)
    {
        Colliders.Remove(gone);
        touching.Forget(gone);
    }

    public void Dispose() => Jitter.Dispose();

    internal static Collider ColliderOf(IDynamicTreeProxy proxy) =>
        proxy is GroundProxy ground ? ground.Collider : (Collider)((Jitter2.Collision.Shapes.RigidBodyShape)proxy).RigidBody!.Tag!;
}
