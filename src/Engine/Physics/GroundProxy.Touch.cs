using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Pawstead.Engine;

/// <summary>What lies on the ground or reaches into it.</summary>
sealed partial class GroundProxy
{
    // Metres per step from which a thing might pass through the ground.
    const float Fast = .1f;

    public bool Overlaps(RigidBodyShape shape)
    {
        var (at, turn, box) = (shape.RigidBody!.Position, shape.RigidBody.Orientation, shape.WorldBoundingBox);
        var cells = Under(box.Min, box.Max);
        for (var z = cells.Z0; z <= cells.Z1; z++)
            for (var x = cells.X0; x <= cells.X1; x++)
                for (var half = 0; half < 2 && Highest(x, z) >= box.Min.Y; half++)
                    if (NarrowPhase.Overlap(new Prism { Top = Half(x, z, half) }, shape, JQuaternion.Identity, turn, JVector.Zero, at))
                        return true;
        return false;
    }

    /// <summary>Keeps a free body on the ground for the coming step. False when it does not touch it.</summary>
    public bool Carry(RigidBodyShape shape)
    {
        var box = shape.WorldBoundingBox;
        var cells = Under(box.Min, box.Max);
        var carried = false;
        for (var z = cells.Z0; z <= cells.Z1; z++)
            for (var x = cells.X0; x <= cells.X1; x++)
                for (var half = 0; half < 2 && Highest(x, z) >= box.Min.Y; half++)
                    carried |= Carry(shape, x, z, half);
        return carried;
    }

    bool Carry(RigidBodyShape shape, int x, int z, int half)
    {
        var body = shape.RigidBody!;
        var (at, turn) = (body.Position, body.Orientation);
        var prism = new Prism { Top = Half(x, z, half) };
        if (!NarrowPhase.MprEpa(
                prism, shape, JQuaternion.Identity, turn, JVector.Zero, at, out var onGround, out var onShape, out var normal, out _))
            return false;

        var up = prism.Top.Normal;
        if (JVector.Dot(normal, up) < .5f)
        {
            // The wall between two prisms is not there: only the deepest point counts, where it lies over this triangle.
            onShape = Deepest(shape, up);
            var depth = JVector.Dot(prism.Top.A - onShape, up);
            if (depth <= 0 || !Covers(x, z, half, onShape, .02f))
                return false;
            onGround = onShape + up * depth;
            normal = up;
        }

        var (jitter, ground, contact) = (body.World, Collider.Rigid!, firstContact + (ulong)(2 * (z * grid.Width + x) + half));
        var manifold = new CollisionManifold();
        manifold.BuildManifold(prism, shape, JQuaternion.Identity, turn, JVector.Zero, at, onGround, onShape, normal);
        if (manifold.Count > 0)
            jitter.RegisterContact(contact, shape.ShapeId, ground, body, normal, ref manifold);
        else
            jitter.RegisterContact(contact, shape.ShapeId, ground, body, onGround, onShape, normal);
        return true;
    }

    /// <summary>What would be deep in the ground after this step arrives just there.</summary>
    public void Brake(RigidBodyShape shape)
    {
        ref var body = ref shape.RigidBody!.Data;
        var way = body.Velocity * World.StepSeconds;
        if (way.LengthSquared() < Fast * Fast
            || !Sweep(shape, body.Orientation, body.Position, way, out _, out _, out var normal, out var share) || share > 1)
            return;
        body.Velocity -= normal * (JVector.Dot(body.Velocity, normal) * (1 - share));
    }

    static JVector Deepest(RigidBodyShape shape, in JVector up)
    {
        var body = shape.RigidBody!;
        shape.SupportMap(JVector.ConjugatedTransform(-up, body.Orientation), out var point);
        return JVector.Transform(point, body.Orientation) + body.Position;
    }
}
