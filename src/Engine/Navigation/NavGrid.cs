namespace Pawstead.Engine;

/// <summary>
/// Where animals of one size and kind can walk on a land, in cells of 1 m. It never changes, so searches on workers may read it.
/// </summary>
public sealed partial class NavGrid
{
    readonly Vector2 corner;
    readonly int width, depth;

    // For each cell the way to the nearest blocked one in half metres, 0 where it is blocked itself.
    readonly byte[] room;

    // Ten on level ground, up to forty on steep slopes.
    readonly byte[] costs;
    readonly int[] regions;

    // By the cell in which they start, and which regions they lead to from which.
    readonly Dictionary<int, List<Jump>> jumps = [];
    readonly HashSet<(int From, int To)> jumpable = [];

    /// <param name="width">How much wider than an ordinary animal they are who use it, in metres on each side.</param>
    internal NavGrid(Land land, Going going, int wider)
    {
        var ground = land.Ground;
        (corner, width, depth) = (ground.Corner, ground.Width, ground.Depth);
        room = new byte[width * depth];
        costs = new byte[room.Length];
        regions = new int[room.Length];
        MarkGround(land, going);
        foreach (var obstacle in land.Obstacles) Block(ground, obstacle);
        MeasureRoom();
        if (wider > 0)
        {
            foreach (ref var cell in room.AsSpan()) cell = cell > wider * 2 ? byte.MaxValue : (byte)0;
            MeasureRoom();
        }
        NumberRegions(land);
        foreach (var jump in land.Jumps) Link(jump);
    }

    /// <summary>Neighbours of a cell: first the straight ones, then those across a corner.</summary>
    internal int[] Steps => [-1, 1, -width, width, -width - 1, -width + 1, width - 1, width + 1];
    internal int Width => width;
    internal int Cells => room.Length;
    internal byte[] Room => room;
    internal byte[] Costs => costs;

    internal List<Jump>? JumpsFrom(int cell) => jumps.Count == 0 ? null : jumps.GetValueOrDefault(cell);

    public bool IsWalkable(Vector2 place) => Contains(place) && room[CellAt(place)] > 0;

    /// <summary>Places with the same number can be reached from each other on foot. 0 is blocked.</summary>
    public int RegionAt(Vector2 place) => Contains(place) ? regions[CellAt(place)] : 0;

    /// <summary>The nearest place to stand: any, or one that can be reached from a region.</summary>
    public bool FindNearest(Vector2 to, float within, out Vector2 found, int from = 0)
    {
        var cell = NearestCell(to, within, from);
        found = cell < 0 ? to : cell == CellAt(to) && Contains(to) ? to : Middle(cell);
        return cell >= 0;
    }

    /// <summary>Nothing is in the way between two places.</summary>
    public bool IsClear(Vector2 from, Vector2 to)
    {
        if (!Contains(from) || !Contains(to)) return false;
        from -= corner;
        to -= corner;
        int x = (int)from.X, z = (int)from.Y;
        var (wayX, wayZ) = (to.X - from.X, to.Y - from.Y);
        var (stepX, stepZ) = (wayX > 0 ? 1 : -1, wayZ > 0 ? 1 : -1);
        var (acrossX, acrossZ) = (wayX == 0 ? float.MaxValue : MathF.Abs(1 / wayX), wayZ == 0 ? float.MaxValue : MathF.Abs(1 / wayZ));
        var nextX = wayX == 0 ? float.MaxValue : (stepX > 0 ? x + 1 - from.X : from.X - x) * acrossX;
        var nextZ = wayZ == 0 ? float.MaxValue : (stepZ > 0 ? z + 1 - from.Y : from.Y - z) * acrossZ;
        if (room[z * width + x] == 0) return false;
        for (var left = Math.Abs((int)to.X - x) + Math.Abs((int)to.Y - z); left > 0; left--)
        {
            if (MathF.Abs(nextX - nextZ) < 1e-5f)
            {
                // Through a corner: both neighbours must be free.
                if (room[z * width + x + stepX] == 0 || room[(z + stepZ) * width + x] == 0) return false;
                x += stepX;
                z += stepZ;
                nextX += acrossX;
                nextZ += acrossZ;
                left--;
            }
            else if (nextX < nextZ)
            {
                x += stepX;
                nextX += acrossX;
            }
            else
            {
                z += stepZ;
                nextZ += acrossZ;
            }
            if ((uint)x >= width || (uint)z >= depth || room[z * width + x] == 0) return false;
        }
        return true;
    }

    internal bool Contains(Vector2 place)
    {
        var local = place - corner;
        return local.X >= 0 && local.Y >= 0 && local.X < width && local.Y < depth;
    }

    internal int CellAt(Vector2 place)
    {
        var local = place - corner;
        return Math.Clamp((int)local.Y, 0, depth - 1) * width + Math.Clamp((int)local.X, 0, width - 1);
    }

    internal Vector2 Middle(int cell) => corner + new Vector2(cell % width + .5f, cell / width + .5f);

    int NearestCell(Vector2 to, float within, int from)
    {
        var start = CellAt(to);
        int startX = start % width, startZ = start / width;
        var (best, bestSquare) = (-1, within * within);
        // A place that is no number is near to nothing: even so the search ends at the borders.
        var farthest = MathF.Min(within + 1, Math.Max(width, depth));
        for (var ring = 0; ring <= farthest; ring++)
        {
            for (var z = Math.Max(startZ - ring, 0); z <= Math.Min(startZ + ring, depth - 1); z++)
            {
                var whole = z == startZ - ring || z == startZ + ring;
                for (var x = startX - ring; x <= startX + ring; x += whole || ring == 0 ? 1 : ring * 2)
                {
                    if ((uint)x >= width) continue;
                    var cell = z * width + x;
                    if (room[cell] == 0 || from != 0 && regions[cell] != from && !jumpable.Contains((from, regions[cell]))) continue;
                    var square = cell == start ? 0 : Vector2.DistanceSquared(Middle(cell), to);
                    if (square <= bestSquare) (best, bestSquare) = (cell, square);
                }
            }
            if (best >= 0 && ring * ring > bestSquare) break;
        }
        return best;
    }
}
