using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Pawstead.Engine;

/// <summary>What a query found.</summary>
/// <param name="Distance">Way from the start, for a sphere that of its middle. 0 where it overlapped from the start.</param>
public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);

/// <summary>Looking for colliders. Triggers are never found, nor what belongs to the one who asks.</summary>
public sealed partial class Physics
{
    // Kept, for a query may allocate nothing.
    readonly DynamicTree.RayCastFilterPre mayHitRay;
    readonly DynamicTree.RayCastFilterPost startsOutside;
    readonly DynamicTree.SweepCastFilterPre mayHitSweep;
    readonly DynamicTree.SweepCastFilterPost beginsOutside;
    readonly Predicate<IDynamicTreeProxy> mayNotHit;
    Layers asked;
    SceneObject? asking;
    bool askingObstacles;

    internal bool Ray(SceneObject from, Vector3 at, Vector3 direction, float length, Layers on, out Hit hit)
    {
        Ask(from, on);
        hit = default;
        var ahead = JVector.NormalizeSafe(direction);
        if (!Jitter.DynamicTree.RayCast(at, ahead, length, mayHitRay, startsOutside, out var proxy, out var normal, out var distance))
            return false;
        hit = new(ColliderOf(proxy!), at + ahead * distance, normal, distance);
        return true;
    }

    internal int RayAll(SceneObject from, Vector3 at, Vector3 direction, float length, Layers on, List<Hit> hits)
    {
        Ask(from, on);
        hits.Clear();
        near.Clear();
        var ahead = JVector.NormalizeSafe(direction);
        Jitter.DynamicTree.Query(near, at, ahead);
        foreach (var proxy in near)
            if (MayHit(proxy) && ((IRayCastable)proxy).RayCast(at, ahead, out var normal, out var distance)
                && distance <= length && normal != JVector.Zero)
                Add(hits, new(ColliderOf(proxy), at + ahead * distance, normal, distance));
        return hits.Count;
    }

    internal bool Sphere(SceneObject from, Vector3 at, float radius, Vector3 direction, float length, Layers on, out Hit hit)
    {
        Ask(from, on);
        // The ground is not told how far a sweep goes, so the whole way is the direction.
        var way = JVector.NormalizeSafe(direction) * length;
        hit = default;
        if (!Jitter.DynamicTree.SweepCastSphere(
                radius, at, way, 1, mayHitSweep, null, out var proxy, out _, out var point, out var normal, out var share))
            return false;
        if (normal == JVector.Zero)
            (point, normal) = Overlap(proxy!, at, radius);
        hit = new(ColliderOf(proxy!), point, -normal, length * share);
        return true;
    }

    /// <summary>The way of a shape up to the first solid thing, apart from the ground, that it does not overlap already.</summary>
    internal bool Sweep<T>(SceneObject from, in T shape, Vector3 at, Vector3 way, Layers on, out Hit hit) where T : ISupportMappable
    {
        Ask(from, on, onlyObstacles: true);
        hit = default;
        if (!Jitter.DynamicTree.SweepCast(
                shape, JQuaternion.Identity, at, way, 1, mayHitSweep, beginsOutside,
                out var proxy, out _, out var point, out var normal, out var share))
            return false;
        hit = new(ColliderOf(proxy!), point, -normal, way.Length() * share);
        return true;
    }

    /// <summary>Solid things in a box, apart from the ground. The list is good until the next query.</summary>
    internal List<IDynamicTreeProxy> FindObstacles(SceneObject from, Vector3 least, Vector3 most, Layers on)
    {
        Ask(from, on, onlyObstacles: true);
        near.Clear();
        Jitter.DynamicTree.Query(near, new JBoundingBox(least, most));
        near.RemoveAll(mayNotHit);
        return near;
    }

    // A sweep tells nothing about where it began.
    static (JVector Point, JVector Normal) Overlap(IDynamicTreeProxy proxy, Vector3 at, float radius) =>
        proxy is RigidBodyShape { RigidBody: { } body } shape
        && NarrowPhase.MprEpa(SupportPrimitives.CreateSphere(radius), shape, JQuaternion.Identity, body.Orientation,
            at, body.Position, out _, out var point, out var normal, out _)
            ? (point, normal)
            : (at, -JVector.UnitY);

    void Ask(SceneObject from, Layers on, bool onlyObstacles = false)
    {
        TakeLand();
        (asked, asking, askingObstacles) = (on, from.Root, onlyObstacles);
    }

    bool MayHit(IDynamicTreeProxy proxy)
    {
        var collider = ColliderOf(proxy);
        var isKind = askingObstacles
            ? collider.Kind == ColliderKind.Solid && proxy is not GroundProxy
            : collider.Kind != ColliderKind.Trigger;
        return isKind && asked.Has(collider.Object.Layer) && collider.Object.Root != asking
            && (!askingObstacles || collider.Object.Layer != Layer.Ragdoll || touching.Resists(collider, asking!));
    }

    // Nearest first, and a mesh of many triangles only once.
    static void Add(List<Hit> hits, Hit hit)
    {
        var place = hits.Count;
        for (var i = hits.Count - 1; i >= 0; i--)
        {
            if (hits[i].Collider == hit.Collider)
            {
                if (hits[i].Distance <= hit.Distance)
                    return;
                hits.RemoveAt(i);
                place = Math.Min(place, hits.Count);
            }
        }
        while (place > 0 && hits[place - 1].Distance > hit.Distance)
            place--;
        hits.Insert(place, hit);
    }
}

public sealed partial class SceneObject
{
    /// <summary>The first thing on a ray. The ray goes through what its start lies in, and may be endless.</summary>
    public bool Ray(Vector3 from, Vector3 direction, float length, Layers on, out Hit hit) =>
        World.Physics.Ray(this, from, direction, length, on, out hit);

    /// <summary>The first thing between two points, such as what stands in the way of a look.</summary>
    public bool Line(Vector3 from, Vector3 to, Layers on, out Hit hit) =>
        World.Physics.Ray(this, from, to - from, Vector3.Distance(from, to), on, out hit);

    /// <summary>The first thing in the way of a ball. What it overlaps from the start has distance 0.</summary>
    public bool Sphere(Vector3 from, float radius, Vector3 direction, float length, Layers on, out Hit hit) =>
        World.Physics.Sphere(this, from, radius, direction, length, on, out hit);

    /// <summary>Everything on a ray, nearest first. The list is emptied before.</summary>
    public int RayAll(Vector3 from, Vector3 direction, float length, Layers on, List<Hit> hits) =>
        World.Physics.RayAll(this, from, direction, length, on, hits);
}
