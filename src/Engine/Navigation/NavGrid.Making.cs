namespace Pawstead.Engine;

/// <summary>How it is made of a land.</summary>
public sealed partial class NavGrid
{
    const float WadingDepth = .6f, SwimmingDepth = .5f, SteepestGradient = 1;

    /// <summary>Lower things are stepped over.</summary>
    const float LeastObstacle = .35f;

    /// <summary>Fewer cells that lead nowhere are no ground to walk on.</summary>
    const int Islet = 12;

    /// <summary>Animals walk below what hangs higher.</summary>
    const float Headroom = 2.2f;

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

    void NumberRegions(Land land)
    {
        var open = new Stack<int>();
        var region = new List<int>();
        var number = 0;
        for (var start = 0; start < room.Length; start++)
        {
            if (room[start] == 0 || regions[start] != 0) continue;
            regions[start] = ++number;
            region.Clear();
            region.Add(start);
            open.Push(start);
            while (open.TryPop(out var cell))
            {
                Visit(cell - 1);
                Visit(cell + 1);
                Visit(cell - width);
                Visit(cell + width);
            }
            // Whoever falls into a gap between trees would find no way out of it.
            if (region.Count < Islet && !land.Jumps.Any(jump => IsHere(jump.Start) || IsHere(jump.End)))
                foreach (var cell in region) (room[cell], regions[cell]) = (0, 0);
        }

        bool IsHere(Vector3 end) => region.Contains(CellAt(new(end.X, end.Z)));

        void Visit(int cell)
        {
            if (room[cell] == 0 || regions[cell] != 0) return;
            regions[cell] = number;
            region.Add(cell);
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
