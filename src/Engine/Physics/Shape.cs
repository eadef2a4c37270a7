using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Pawstead.Engine;

/// <summary>The form of a collider, in the frame of its object.</summary>
public class Shape
{
    readonly Func<float, RigidBodyShape[]>? parts;

    Shape() { }

    Shape(Vector3 centre, Quaternion turn, Func<float, RigidBodyShape[]> parts) => (Centre, Turn, this.parts) = (centre, turn, parts);

    internal Vector3 Centre { get; }
    internal Quaternion Turn { get; } = Quaternion.Identity;

    public static Shape Sphere(float radius, Vector3 centre = default) =>
        new(centre, Quaternion.Identity, scale => [new SphereShape(radius * scale)]);

    /// <summary>Between the middles of two balls.</summary>
    public static Shape Capsule(Vector3 from, Vector3 to, float radius)
    {
        var along = to - from;
        var length = along.Length();
        return new((from + to) / 2, length < 1e-5f ? Quaternion.Identity : Angles.FromTo(Vector3.UnitY, along),
            scale => [new CapsuleShape(radius * scale, length * scale)]);
    }

    public static Shape Box(Vector3 size, Vector3 centre = default, Quaternion? turn = null) =>
        new(centre, turn ?? Quaternion.Identity, scale => [new BoxShape(size.X * scale, size.Y * scale, size.Z * scale)]);

    /// <summary>Stretched around some points, without hollows.</summary>
    public static Shape Hull(IReadOnlyCollection<Vector3> corners)
    {
        var centre = (corners.Aggregate(Vector3.Min) + corners.Aggregate(Vector3.Max)) / 2;
        return new(centre, Quaternion.Identity,
            scale => [new PointCloudShape(corners.Select(corner => (JVector)((corner - centre) * scale)))]);
    }

    /// <summary>The mesh as it is drawn, hollows too: for caves and arches that never move.</summary>
    public static Shape Mesh(Mesh mesh)
    {
        return new(Vector3.Zero, Quaternion.Identity, scale =>
        {
            JVector[] scaled = [.. mesh.Vertices.Select(vertex => (JVector)(vertex.Position * scale))];
            return [.. TriangleShape.CreateAllShapes(new(scaled, mesh.Indices, true))];
        });
    }

    /// <summary>Ground or water. It stays where its grid is, whatever happens to its object.</summary>
    public static Shape Surface(HeightGrid grid) => new GridShape(grid);

    internal virtual void Join(Collider collider) =>
        collider.Rigid!.AddShapes(parts!(collider.Object.Scale), MassInertiaUpdateMode.Preserve);

    internal virtual void Leave(Collider collider) { }

    sealed class GridShape(HeightGrid grid) : Shape
    {
        GroundProxy? proxy;

        internal override void Join(Collider collider)
        {
            proxy = new(collider, grid);
            collider.World.Physics.Jitter.DynamicTree.AddProxy(proxy, false);
        }

        internal override void Leave(Collider collider) => collider.World.Physics.Jitter.DynamicTree.RemoveProxy(proxy!);
    }
}
