namespace Pawstead.Engine;

/// <summary>
/// Finds the easiest way between two places of a grid. A search can be continued over several ticks,
/// and what it may cost is counted in cells, not in time, so that a seed gives the same game everywhere.
/// </summary>
sealed class PathSearch
{
    // Tenths of a metre to the next square, beside it and over the corner.
    const int Straight = 10, Across = 14;

    // What each of them costs: on the best ground, and more beside a wall.
    const int LeastCost = 10, BesideWall = 8;

    /// <summary>What a straight way costs, in cells.</summary>
    const int GlanceCost = 10;

    readonly List<int> cells = [];
    NavGrid? grid;
    int[] costs = [], from = [], stamps = [], steps = [];
    int[] heapCells = new int[4096], heapCosts = new int[4096];
    int waiting, search, goalCell;
    Vector2 start, goal;

    /// <summary>It may leap up and down ledges, as animals do. A player's wolf cannot.</summary>
    public bool Leaps { get; init; } = true;

    /// <summary>The corners of the way that was found, the goal last.</summary>
    public List<Waypoint> Corners { get; } = [];

    public void Begin(NavGrid on, Vector2 at, Vector2 to)
    {
        if (costs.Length != on.Cells)
            (costs, from, stamps) = (new int[on.Cells], new int[on.Cells], new int[on.Cells]);
        if (grid != on) steps = on.Steps;
        (grid, start, goal) = (on, at, to);
        Corners.Clear();
        waiting = 0;
        search++;
        goalCell = grid.CellAt(goal);
        Reach(grid.CellAt(start), -1, 0);
    }

    /// <summary>Goes on for at most so many cells, which it takes off the budget. True when the way is found.</summary>
    public bool GoOn(ref int budget)
    {
        var (room, ground) = (grid!.Room, grid.Costs);
        if (waiting == 1 && grid.IsClear(start, goal))
        {
            budget -= GlanceCost;
            Corners.Add(new(goal));
            return true;
        }
        while (waiting > 0 && budget > 0)
        {
            var cell = Nearest(out var expected);
            if (expected > costs[cell] + Guess(cell)) continue;
            if (cell == goalCell)
            {
                PullTight();
                return true;
            }
            budget--;
            for (var i = 0; i < steps.Length; i++)
            {
                var next = cell + steps[i];
                if (room[next] == 0 || i >= 4 && (room[cell + steps[i % 2]] == 0 || room[cell + steps[i / 2]] == 0)) continue;
                Reach(next, cell, costs[cell] + (i < 4 ? Straight : Across) * (ground[next] + (room[next] <= 2 ? BesideWall : 0)));
            }
            if (Leaps && grid.JumpsFrom(cell) is { } jumps)
                foreach (var jump in jumps)
                    Reach(EndOf(jump), cell, costs[cell] + (int)(Straight * LeastCost * Vector3.Distance(jump.Start, jump.End)));
        }
        return waiting == 0;
    }

    void Reach(int cell, int before, int cost)
    {
        if (stamps[cell] == search && costs[cell] <= cost) return;
        (stamps[cell], costs[cell], from[cell]) = (search, cost, before);
        Push(cell, cost + Guess(cell));
    }

    int Guess(int cell)
    {
        var (x, z) = (Math.Abs(cell % grid!.Width - goalCell % grid.Width), Math.Abs(cell / grid.Width - goalCell / grid.Width));
        return LeastCost * (x > z ? Straight * x + (Across - Straight) * z : Straight * z + (Across - Straight) * x);
    }

    // Keeps of the cells only the corners that cannot be cut.
    void PullTight()
    {
        cells.Clear();
        for (var cell = goalCell; cell >= 0; cell = from[cell]) cells.Add(cell);
        cells.Reverse();
        var at = start;
        for (var i = 0; i < cells.Count - 1;)
        {
            if (JumpBetween(cells[i], cells[i + 1]) is { } jump)
            {
                Corners.Add(new(new(jump.Start.X, jump.Start.Z), jump));
                at = new(jump.End.X, jump.End.Z);
                i++;
                continue;
            }
            // Looks farther and farther ahead, then back by halves.
            var (seen, stride) = (i + 1, 1);
            for (; Sees(seen + stride, seen); stride *= 2) seen += stride;
            for (; stride >= 1; stride /= 2)
                if (Sees(seen + stride, seen))
                    seen += stride;
            i = seen;
            at = grid!.Middle(cells[i]);
            Corners.Add(new(at));
        }
        if (Corners is [.., { Jump: null }]) Corners[^1] = new(goal);
        else Corners.Add(new(goal));

        bool Sees(int index, int from)
        {
            if (index >= cells.Count || !grid!.IsClear(at, grid.Middle(cells[index]))) return false;
            for (var i = from; i < index; i++)
                if (JumpBetween(cells[i], cells[i + 1]) != null)
                    return false;
            return true;
        }
    }

    Jump? JumpBetween(int cell, int next)
    {
        if (Array.IndexOf(steps, next - cell) < 0)
            foreach (var jump in grid!.JumpsFrom(cell) ?? [])
                if (EndOf(jump) == next)
                    return jump;
        return null;
    }

    int EndOf(Jump jump) => grid!.CellAt(new(jump.End.X, jump.End.Z));

    void Push(int cell, int cost)
    {
        if (waiting == heapCells.Length)
        {
            Array.Resize(ref heapCells, waiting * 2);
            Array.Resize(ref heapCosts, waiting * 2);
        }
        var at = waiting++;
        while (at > 0 && heapCosts[(at - 1) / 2] > cost)
        {
            var above = (at - 1) / 2;
            (heapCells[at], heapCosts[at]) = (heapCells[above], heapCosts[above]);
            at = above;
        }
        (heapCells[at], heapCosts[at]) = (cell, cost);
    }

    int Nearest(out int cost)
    {
        var first = heapCells[0];
        cost = heapCosts[0];
        waiting--;
        var (last, lastCost) = (heapCells[waiting], heapCosts[waiting]);
        var at = 0;
        while (at * 2 + 1 < waiting)
        {
            var below = at * 2 + 1;
            if (below + 1 < waiting && heapCosts[below + 1] < heapCosts[below]) below++;
            if (heapCosts[below] >= lastCost) break;
            (heapCells[at], heapCosts[at]) = (heapCells[below], heapCosts[below]);
            at = below;
        }
        (heapCells[at], heapCosts[at]) = (last, lastCost);
        return first;
    }
}
