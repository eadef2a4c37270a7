using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Pawstead.Engine;

/// <summary>
/// Ground or water in the world of bodies. Each triangle of the grid is the top of a deep prism:
/// what falls fast and is thin still finds something to rest on.
/// </summary>
sealed partial class GroundProxy : IDynamicTreeProxy, IRayCastable, ISweepTestable
{
    const float Depth = 3;

    // What comes down fast must be noticed a step before it arrives.
    const float Notice = 2;

    readonly HeightGrid grid;
    readonly ulong firstContact;

    public GroundProxy(Collider collider, HeightGrid grid)
    {
        (Collider, this.grid) = (collider, grid);
        (firstContact, _) = Jitter2.World.RequestId(2 * grid.Width * grid.Depth);
        var heights = grid.Heights.Where(static height => !float.IsNaN(height)).DefaultIfEmpty();
        var corner = new Vector3(grid.Corner.X, 0, grid.Corner.Y);
        WorldBoundingBox = new(
            corner + new Vector3(0, heights.Min() - Depth, 0),
            corner + new Vector3(grid.Width, heights.Max() + Notice, grid.Depth));
    }

    public Collider Collider { get; }
    public int SetIndex { get; set; } = -1;
    public int NodePtr { get; set; } = -1;
    public JVector Velocity => JVector.Zero;
    public JBoundingBox WorldBoundingBox { get; }

    struct Triangle : ISupportMappable
    {
        public JVector A, B, C;

        public readonly JVector Normal => JVector.Normalize(JVector.Cross(B - A, C - A));

        public readonly void SupportMap(in JVector direction, out JVector result)
        {
            float a = JVector.Dot(direction, A), b = JVector.Dot(direction, B), c = JVector.Dot(direction, C);
            result = a >= b ? a >= c ? A : C : b >= c ? B : C;
        }

        public readonly void GetCenter(out JVector point) => point = (A + B + C) * (1 / 3f);
    }

    struct Prism : ISupportMappable
    {
        public Triangle Top;

        public readonly void SupportMap(in JVector direction, out JVector result)
        {
            Top.SupportMap(direction, out result);
            if (direction.Y < 0)
                result.Y -= Depth;
        }

        public readonly void GetCenter(out JVector point)
        {
            Top.GetCenter(out point);
            point.Y -= Depth / 2;
        }
    }

    /// <summary>The cells under a box.</summary>
    readonly record struct Cells(int X0, int X1, int Z0, int Z1);

    Cells Under(in JVector least, in JVector most) => new(
        Math.Max(0, (int)MathF.Floor(least.X - grid.Corner.X)), Math.Min(grid.Width - 1, (int)MathF.Floor(most.X - grid.Corner.X)),
        Math.Max(0, (int)MathF.Floor(least.Z - grid.Corner.Y)), Math.Min(grid.Depth - 1, (int)MathF.Floor(most.Z - grid.Corner.Y)));

    Triangle Half(int x, int z, int half)
    {
        grid.Triangle(x, z, half, out var a, out var b, out var c);
        return new() { A = a, B = b, C = c };
    }

    /// <summary>No number where the cell has no surface, and then below nothing.</summary>
    float Highest(int x, int z) =>
        MathF.Max(MathF.Max(grid[x, z], grid[x + 1, z]), MathF.Max(grid[x, z + 1], grid[x + 1, z + 1]));

    /// <summary>Whether a triangle lies below or above a point, or misses it by no more than a margin.</summary>
    bool Covers(int x, int z, int half, in JVector point, float margin)
    {
        var (u, v) = (point.X - grid.Corner.X - x, point.Z - grid.Corner.Y - z);
        if (MathF.Min(u, v) < -margin || MathF.Max(u, v) > 1 + margin)
            return false;
        var across = HeightGrid.CutsAcross(grid[x, z], grid[x + 1, z], grid[x, z + 1], grid[x + 1, z + 1]);
        var beyond = across ? u + v - 1 : u - v;
        return half == 0 ? beyond <= margin : beyond >= -margin;
    }
}
