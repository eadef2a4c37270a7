using Jitter2.Collision;
using Jitter2.Collision.Shapes;

namespace Pawstead.Engine;

/// <summary>Tells triggers what enters them. What sleeps inside and wakes again has not entered anew.</summary>
public sealed partial class Physics
{
    readonly List<Collider> triggers = [];
    readonly List<IDynamicTreeProxy> near = [];
    readonly List<(Collider Trigger, Collider Other)> entries = [];
    List<Collider> inside = [];

    void EnterTriggers()
    {
        entries.Clear();
        foreach (var trigger in triggers)
            FindInside(trigger);
        foreach (var (trigger, other) in entries)
            if (trigger.Rigid != null && other.Rigid != null)
                Tell(trigger, other);
    }

    void FindInside(Collider trigger)
    {
        inside.Clear();
        foreach (var part in trigger.Rigid!.Shapes)
        {
            near.Clear();
            Jitter.DynamicTree.Query(near, part.WorldBoundingBox);
            foreach (var proxy in near)
                if (ColliderOf(proxy) is { Kind: ColliderKind.Solid } other && !(other.NeverMoves && trigger.NeverMoves)
                    && touching.MayMeet(trigger, other) && !inside.Contains(other) && Overlap(part, proxy))
                {
                    inside.Add(other);
                    if (!trigger.Inside.Contains(other))
                        entries.Add((trigger, other));
                }
        }
        (trigger.Inside, inside) = (inside, trigger.Inside);
    }

    void Tell(Collider trigger, Collider other)
    {
        foreach (var component in trigger.Object.Components)
        {
            try
            {
                component.RunTouched(other);
            }
            catch (Exception fault) when (World.Survives(fault, component, "Touched"))
            {
            }
        }
    }

    static bool Overlap(RigidBodyShape part, IDynamicTreeProxy proxy)
    {
        if (proxy is GroundProxy ground)
            return ground.Overlaps(part);
        var other = (RigidBodyShape)proxy;
        var (a, b) = (part.RigidBody!, other.RigidBody!);
        return NarrowPhase.Overlap(part, other, a.Orientation, b.Orientation, a.Position, b.Position);
    }
}
