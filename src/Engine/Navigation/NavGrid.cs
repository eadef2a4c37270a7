namespace Pawstead.Engine;

/// <summary>Where an animal can go.</summary>
public enum Going
{
    /// <summary>On land, and in water in which it can stand.</summary>
    Land,
    /// <summary>Where it is deep enough to swim.</summary>
    Water,
    /// <summary>On land and in water.</summary>
    Anywhere,
}

/// <summary>
/// Where animals of one size and kind can walk on a land, in cells of 1 m. It never changes, so searches on workers may read it.
/// </summary>
public sealed class NavGrid
{
    const float WadingDepth = .6f, SwimmingDepth = .5f, SteepestGradient = 1;

    /// <summary>Lower things are stepped over.</summary>
    const float LeastObstacle = .35f;

    /// <summary>Animals walk below what hangs higher.</summary>
    const float Headroom = 2.2f;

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
        NumberRegions();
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

    void MarkGround(Land land, Going going)
    {
        var ground = land.Ground;
        var border = Math.Max((int)land.Border, 1);
        for (var z = border; z < depth - border; z++)
        {
            for (var x = border; x < width - border; x++)
            {
                float a = ground[x, z], b = ground[x + 1, z], c = ground[x, z + 1], d = ground[x + 1, z + 1];
                var east = MathF.Max(MathF.Abs(b - a), MathF.Abs(d - c));
                var north = MathF.Max(MathF.Abs(c - a), MathF.Abs(d - b));
                var middle = corner + new Vector2(x + .5f, z + .5f);
                var water = land.WaterDepth(middle.X, middle.Y);
                var steep = east * east + north * north > SteepestGradient * SteepestGradient;
                var free = going switch
                {
                    Going.Land => !steep && water <= WadingDepth,
                    Going.Water => water >= SwimmingDepth,
                    _ => !steep || water >= SwimmingDepth,
                };
                room[z * width + x] = free ? byte.MaxValue : (byte)0;
                costs[z * width + x] = (byte)(10 + MathF.Min(10 * (east + north), 30));
            }
        }
    }

    void Block(HeightGrid ground, in Obstacle obstacle)
    {
        // The border is blocked already.
        if (obstacle.Layer == Layer.BG_WALL) return;
        var (position, size) = (obstacle.Position, obstacle.Size);
        var height = ground.Height(position.X, position.Z);
        switch (obstacle.Shape)
        {
            case ObstacleShape.Capsule:
                // Lying and leaning ones are blocked bit by bit, as far as nobody fits below.
                var half = Vector3.Transform(new(0, size.Y / 2 - size.X, 0), obstacle.Rotation);
                var steps = (int)(2 * MathF.Sqrt(half.X * half.X + half.Z * half.Z)) + 1;
                for (var i = 0; i <= steps; i++)
                {
                    var at = position + half * (2f * i / steps - 1);
                    var above = at.Y - ground.Height(at.X, at.Z);
                    if (above < size.X + Headroom && above > LeastObstacle - size.X) Block(new(at.X, at.Z), size.X);
                }
                break;
            case ObstacleShape.Ball when position.Y + size.X > height + LeastObstacle:
                var below = height - position.Y;
                Block(new(position.X, position.Z), MathF.Sqrt(MathF.Max(size.X * size.X - below * below, 0)));
                break;
            case ObstacleShape.Box:
                var along = Vector3.Transform(new(0, 0, size.Z / 2), obstacle.Rotation);
                var across = Vector3.Transform(new(size.X / 2, 0, 0), obstacle.Rotation);
                var thick = MathF.Abs(Vector3.Transform(new(0, size.Y / 2, 0), obstacle.Rotation).Y);
                for (var z = -1f; z <= 1; z += 1 / MathF.Max(size.Z, 1))
                {
                    for (var x = -1f; x <= 1; x += 1 / MathF.Max(size.X, 1))
                    {
                        var at = position + along * z + across * x;
                        if (at.Y - thick < ground.Height(at.X, at.Z) + Headroom)
                            Block(new(at.X, at.Z), .05f);
                    }
                }
                break;
        }
    }

    void Block(Vector2 middle, float radius)
    {
        // A cell that is merely grazed stays free, or woods would close.
        const float half = .4f;
        var local = middle - corner;
        for (var z = Math.Max((int)(local.Y - radius - .5f), 0); z <= Math.Min((int)(local.Y + radius + .5f), depth - 1); z++)
        {
            for (var x = Math.Max((int)(local.X - radius - .5f), 0); x <= Math.Min((int)(local.X + radius + .5f), width - 1); x++)
            {
                var away = Vector2.Max(Vector2.Abs(new Vector2(x + .5f, z + .5f) - local) - new Vector2(half), Vector2.Zero);
                if (away.LengthSquared() <= radius * radius) room[z * width + x] = 0;
            }
        }
    }

    void MeasureRoom()
    {
        for (var cell = width + 1; cell < room.Length - width - 1; cell++)
            Shrink(cell, room[cell - 1], room[cell - width], room[cell - width - 1], room[cell - width + 1]);
        for (var cell = room.Length - width - 2; cell > width; cell--)
            Shrink(cell, room[cell + 1], room[cell + width], room[cell + width + 1], room[cell + width - 1]);

        void Shrink(int cell, int beside, int before, int acrossOne, int acrossOther)
        {
            if (room[cell] == 0) return;
            var most = Math.Min(Math.Min(beside, before) + 2, Math.Min(acrossOne, acrossOther) + 3);
            if (most < room[cell]) room[cell] = (byte)most;
        }
    }

    void NumberRegions()
    {
        var open = new Stack<int>();
        var number = 0;
        for (var start = 0; start < room.Length; start++)
        {
            if (room[start] == 0 || regions[start] != 0) continue;
            regions[start] = ++number;
            open.Push(start);
            while (open.TryPop(out var cell))
            {
                Visit(cell - 1);
                Visit(cell + 1);
                Visit(cell - width);
                Visit(cell + width);
            }
        }

        void Visit(int cell)
        {
            if (room[cell] == 0 || regions[cell] != 0) return;
            regions[cell] = number;
            open.Push(cell);
        }
    }

    void Link(Jump jump)
    {
        Vector2 from = new(jump.Start.X, jump.Start.Z), to = new(jump.End.X, jump.End.Z);
        if (!IsWalkable(from) || !IsWalkable(to)) return;
        if (!jumps.TryGetValue(CellAt(from), out var here)) jumps[CellAt(from)] = here = [];
        here.Add(jump);

        // Whoever gets to its start gets to all that its end leads to.
        var (before, after) = (RegionAt(from), RegionAt(to));
        var starts = jumpable.Where(pair => pair.To == before).Select(static pair => pair.From).Append(before).ToArray();
        var ends = jumpable.Where(pair => pair.From == after).Select(static pair => pair.To).Append(after).ToArray();
        foreach (var start in starts)
            foreach (var end in ends)
                jumpable.Add((start, end));
    }
}
