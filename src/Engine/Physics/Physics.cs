using Jitter2.Collision;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Pawstead.Engine;

/// <summary>Bodies and what they bump into.</summary>
public sealed partial class Physics : IDisposable
{
    readonly Touching touching;
    readonly List<Collider> movers = [];

    public Physics(World world)
    {
        World = world;
        touching = new(Grips);
        // The same world falls the same way in every process: contacts are solved in a fixed order.
        Jitter = new()
        {
            SubstepCount = 4, SolverIterations = (4, 2), BroadPhaseFilter = touching, SolveMode = Jitter2.SolveMode.Deterministic,
        };
        Jitter.PreSubStep += _ => touching.Brake();
        mayHitRay = MayHit;
        mayHitSweep = MayHit;
        mayNotHit = proxy => !MayHit(proxy);
        startsOutside = static hit => hit.Normal != JVector.Zero;
        beginsOutside = static hit => hit.Normal != JVector.Zero;
    }

    public World World { get; }
    internal Jitter2.World Jitter { get; }
    internal List<Grip> Grips { get; } = [];
    internal List<ActiveRagdoll> Ragdolls { get; } = [];

    /// <summary>The first falls of a program are slow. This is one that nobody sees, for a worker while the game opens.</summary>
    public static void WarmUp(Blueprint animal)
    {
        using var world = new World();
        var thing = world.Make(animal.Name);
        thing.Add<Skeleton>().Blueprint = animal;
        thing.Add<Animator>();
        var body = thing.Add<ActiveRagdoll>();
        world.Tick();
        body.Fall();
        world.Run(3);
    }

    /// <summary>Whether two colliders ignore each other, whatever their layers say: a biter and its prey.</summary>
    public void Ignore(Collider a, Collider b, bool ignore = true) => touching.Ignore(a, b, ignore);

    /// <summary>Whether jaws or claws hold a part of that creature.</summary>
    internal bool IsHeld(SceneObject creature)
    {
        foreach (var grip in Grips)
            if (grip.Held?.Object.Root == creature)
                return true;
        return false;
    }

    internal void Step(float dt)
    {
        if (dt == 0)
            return;
        TakeLand();
        foreach (var collider in movers)
            collider.Follow(dt);
        foreach (var grip in Grips)
            grip.Follow(dt);
        foreach (var ragdoll in Ragdolls)
            ragdoll.RememberSpeeds();
        // One body that is nowhere would end the step for all.
        foreach (var collider in movers)
            collider.ComeBack();
        Jitter.Step(dt, multiThread: false);
        foreach (var collider in movers)
        {
            collider.ComeBack();
            Raise(collider.Rigid!);
            collider.Body?.LeadObject();
        }
        foreach (var ragdoll in Ragdolls)
            ragdoll.LeadSkeleton();
        EnterTriggers();
    }

    /// <summary>A thin thing that is thrown hard against a slope can still come out below. It lands where it fell through.</summary>
    void Raise(RigidBody body)
    {
        const float tooDeep = .3f;
        if (body is not { MotionType: MotionType.Dynamic, IsActive: true })
            return;
        var (at, velocity) = (body.Position, body.Velocity);
        var ground = World.Land.Height(at);
        if (at.Y > ground - tooDeep)
            return;
        body.Position = at with { Y = ground + .1f };
        body.Velocity = velocity with { Y = MathF.Max(0, velocity.Y) };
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

    /// <summary>Keeps the lists of what has to be looked at in each step, when a collider comes, goes or changes its kind.</summary>
    internal void Count(Collider collider)
    {
        Keep(movers, collider, collider is { Rigid: not null, NeverMoves: false });
        Keep(triggers, collider, collider is { Rigid: not null, Kind: ColliderKind.Trigger });

        static void Keep(List<Collider> list, Collider collider, bool belongs)
        {
            if (!belongs)
                list.Remove(collider);
            else if (!list.Contains(collider))
                list.Add(collider);
        }
    }

    internal void Forget(Collider gone) => touching.Forget(gone);

    public void Dispose() => Jitter.Dispose();

    internal static Collider ColliderOf(IDynamicTreeProxy proxy) =>
        proxy is GroundProxy ground ? ground.Collider : (Collider)((Jitter2.Collision.Shapes.RigidBodyShape)proxy).RigidBody!.Tag!;
}
