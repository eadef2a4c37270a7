using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Pawstead.Engine;

/// <summary>How queries find the ground.</summary>
sealed partial class GroundProxy
{
    /// <summary>Walks over the cells below the ray, from its start.</summary>
    public bool RayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        (normal, lambda) = (JVector.Zero, 0);
        var (from, to) = (0f, float.MaxValue);
        var box = WorldBoundingBox;
        if (!Clip(origin.X, direction.X, box.Min.X, box.Max.X, ref from, ref to)
            || !Clip(origin.Z, direction.Z, box.Min.Z, box.Max.Z, ref from, ref to)
            || !Clip(origin.Y, direction.Y, box.Min.Y, box.Max.Y + .01f, ref from, ref to))
            return false;

        var x = Math.Clamp((int)(origin.X + direction.X * from - grid.Corner.X), 0, grid.Width - 1);
        var z = Math.Clamp((int)(origin.Z + direction.Z * from - grid.Corner.Y), 0, grid.Depth - 1);
        var (stepX, stepZ) = (direction.X > 0 ? 1 : -1, direction.Z > 0 ? 1 : -1);
        while (true)
        {
            var nextX = Border(origin.X - grid.Corner.X, direction.X, x);
            var nextZ = Border(origin.Z - grid.Corner.Y, direction.Z, z);
            var next = MathF.Min(nextX, nextZ);
            var lowest = origin.Y + direction.Y * (direction.Y < 0 ? MathF.Min(next, to) : from);
            if (lowest <= Highest(x, z) + .01f && RayCast(x, z, origin, direction, out normal, out lambda))
                return true;
            if (next > to)
                return false;
            from = next;
            if (nextX < nextZ)
                x += stepX;
            else
                z += stepZ;
            if ((uint)x >= grid.Width || (uint)z >= grid.Depth)
                return false;
        }
    }

    public bool Sweep<T>(
        in T support, in JQuaternion orientation, in JVector position, in JVector sweep,
        out JVector pointA, out JVector pointB, out JVector normal, out float lambda) where T : ISupportMappable
    {
        (pointA, pointB, normal, lambda) = (default, default, default, float.MaxValue);
        var (least, most) = Bounds(support, orientation, position);
        least = JVector.Min(least, least + sweep);
        most = JVector.Max(most, most + sweep);
        var cells = Under(least, most);
        for (var z = cells.Z0; z <= cells.Z1; z++)
            for (var x = cells.X0; x <= cells.X1; x++)
                for (var half = 0; half < 2 && Highest(x, z) >= least.Y; half++)
                    if (NarrowPhase.Sweep(
                            support, Half(x, z, half), orientation, JQuaternion.Identity, position, JVector.Zero, sweep, JVector.Zero,
                            out var a, out var b, out var towards, out var share) && share < lambda)
                        (pointA, pointB, normal, lambda) = (a, b, towards, share);
        return lambda < float.MaxValue;
    }

    bool RayCast(int x, int z, in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        (normal, lambda) = (JVector.Zero, float.MaxValue);
        for (var half = 0; half < 2; half++)
        {
            var triangle = Half(x, z, half);
            var up = triangle.Normal;
            var share = JVector.Dot(triangle.A - origin, up) / JVector.Dot(direction, up);
            // Only from above. The small margin closes the seams, for much stands and looks down exactly there.
            if (JVector.Dot(direction, up) < 0 && share >= 0 && share < lambda && Covers(x, z, half, origin + direction * share, 1e-4f))
                (normal, lambda) = (up, share);
        }
        return lambda < float.MaxValue;
    }

    // Where the ray leaves a row of cells.
    static float Border(float origin, float direction, int index) =>
        direction == 0 ? float.MaxValue : (index + (direction > 0 ? 1 : 0) - origin) / direction;

    static bool Clip(float origin, float direction, float least, float most, ref float from, ref float to)
    {
        if (MathF.Abs(direction) < 1e-12f)
            return origin >= least && origin <= most;
        var (a, b) = ((least - origin) / direction, (most - origin) / direction);
        from = MathF.Max(from, MathF.Min(a, b));
        to = MathF.Min(to, MathF.Max(a, b));
        return from <= to;
    }

    static (JVector Least, JVector Most) Bounds<T>(in T support, in JQuaternion turn, in JVector at) where T : ISupportMappable
    {
        var (least, most) = (at, at);
        for (var axis = 0; axis < 3; axis++)
        {
            var way = JVector.Zero;
            way[axis] = 1;
            way = JVector.ConjugatedTransform(way, turn);
            support.SupportMap(way, out var far);
            support.SupportMap(-way, out var near);
            most[axis] += JVector.Transform(far, turn)[axis];
            least[axis] += JVector.Transform(near, turn)[axis];
        }
        return (least, most);
    }
}
