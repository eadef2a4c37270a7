using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Pawstead.Engine;

/// <summary>The ground of a map. It never moves, and its heights are those of the world.</summary>
sealed class GroundShape(float[] heights, int columns, float cell, Vector3 corner) : Shape
{
    GroundProxy? proxy;

    internal override void Join(Collider collider)
    {
        proxy = new(collider, heights, columns, cell, corner);
        collider.World.Physics.Jitter.DynamicTree.AddProxy(proxy, false);
    }

    internal override void Leave(Collider collider) => collider.World.Physics.Jitter.DynamicTree.RemoveProxy(proxy!);
}

/// <summary>
/// The ground in the world of bodies. Each cell is two triangles, and each triangle the top of a deep prism:
/// what falls fast and is thin still finds something to rest on.
/// </summary>
sealed partial class GroundProxy : IDynamicTreeProxy, IRayCastable, ISweepTestable
{
    const float Depth = 3;
    const float Notice = 2;

    readonly float[] heights;
    readonly int columns, rows;
    readonly float cell;
    readonly Vector3 corner;
    readonly ulong firstContact;

    public GroundProxy(Collider collider, float[] heights, int columns, float cell, Vector3 corner)
    {
        Collider = collider;
        (this.heights, this.columns, this.cell, this.corner) = (heights, columns, cell, corner);
        rows = heights.Length / (columns + 1) - 1;
        if (columns < 1 || rows < 1 || (columns + 1) * (rows + 1) != heights.Length)
            throw new ArgumentException($"{heights.Length} heights do not fill rows of {columns + 1}.");
        (firstContact, _) = Jitter2.World.RequestId(2 * columns * rows);
        // What comes down fast must be noticed a step before it arrives.
        WorldBoundingBox = new(
            corner + new Vector3(0, heights.Min() - Depth, 0),
            corner + new Vector3(columns * cell, heights.Max() + Notice, rows * cell));
    }

    public Collider Collider { get; }
    public int SetIndex { get; set; } = -1;
    public int NodePtr { get; set; } = -1;
    public JVector Velocity => JVector.Zero;
    public JBoundingBox WorldBoundingBox { get; }

    /// <summary>One half of a cell, seen from above: A at the corner of the half, B and C on the diagonal.</summary>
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

    /// <summary>Cells under a box: from the first up to the last.</summary>
    readonly record struct Cells(int X0, int X1, int Z0, int Z1);

    Cells Under(in JVector least, in JVector most) => new(
        Math.Max(0, (int)MathF.Floor((least.X - corner.X) / cell)), Math.Min(columns - 1, (int)MathF.Floor((most.X - corner.X) / cell)),
        Math.Max(0, (int)MathF.Floor((least.Z - corner.Z) / cell)), Math.Min(rows - 1, (int)MathF.Floor((most.Z - corner.Z) / cell)));

    JVector Corner(int x, int z) => new(corner.X + x * cell, corner.Y + heights[z * (columns + 1) + x], corner.Z + z * cell);

    Triangle Half(int x, int z, int half) => half == 0
        ? new() { A = Corner(x, z), B = Corner(x, z + 1), C = Corner(x + 1, z) }
        : new() { A = Corner(x + 1, z + 1), B = Corner(x + 1, z), C = Corner(x, z + 1) };

    float Highest(int x, int z)
    {
        var i = z * (columns + 1) + x;
        return corner.Y + MathF.Max(MathF.Max(heights[i], heights[i + 1]), MathF.Max(heights[i + columns + 1], heights[i + columns + 2]));
    }

    /// <summary>Whether a triangle lies below or above a point, or misses it by no more than a margin, as a share of the cell.</summary>
    bool Covers(int x, int z, int half, in JVector point, float margin)
    {
        var (right, ahead) = ((point.X - corner.X) / cell - x, (point.Z - corner.Z) / cell - z);
        return half == 0
            ? right >= -margin && ahead >= -margin && right + ahead <= 1 + margin
            : right <= 1 + margin && ahead <= 1 + margin && right + ahead >= 1 - margin;
    }
}
