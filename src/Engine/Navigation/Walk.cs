namespace Pawstead.Engine;

/// <summary>Where an agent is on its way.</summary>
sealed class Walk
{
    /// <summary>Who cannot get nearer than this because others stand there is satisfied.</summary>
    public const float CrowdedWithin = 2;

    /// <summary>The corners still to come begin at <see cref="Next"/>.</summary>
    public readonly List<Vector2> Corners = [];
    public int Next;
    public Vector2 Goal;

    /// <summary>It wants to get somewhere.</summary>
    public bool UnderWay;

    /// <summary>The way must be looked for. An old one may still be followed meanwhile.</summary>
    public bool Seeks;
    public bool IsQueued;

    public Vector2 Velocity, Wish;
    public long LastMoved;
    public float Remaining;

    /// <summary>Seconds without getting on: who waits long yields less, and in the end looks for another way.</summary>
    public float Waited, Stuck, Idle;

    Vector2 sought, crowdedGoal = new(float.NaN);

    public bool HasWay => Next < Corners.Count;

    public void HeadFor(Vector2 goal, Vector2 from, float stopping)
    {
        Goal = goal;
        if (UnderWay) return;
        var distance = Vector2.Distance(from, goal);
        var crowded = Vector2.Distance(goal, crowdedGoal) < 1 && distance < CrowdedWithin + 1;
        if (distance <= MathF.Max(stopping, .05f) || crowded)
        {
            Remaining = crowded ? 0 : distance;
            return;
        }
        (UnderWay, Seeks, Remaining) = (true, true, float.PositiveInfinity);
    }

    /// <summary>Follows a goal that has left its cell: by a bent last stretch, or by a new search.</summary>
    public void FollowGoal(NavGrid grid, Vector2 from)
    {
        if (Seeks || Vector2.DistanceSquared(Goal, sought) < 1) return;
        var before = Corners.Count - Next > 1 ? Corners[^2] : from;
        if (HasWay && grid.IsClear(before, Goal)) (Corners[^1], sought) = (Goal, Goal);
        else Seeks = true;
    }

    public void Take(List<Vector2> way)
    {
        Corners.Clear();
        Corners.AddRange(way);
        (Next, Seeks, Stuck, sought) = (0, false, 0, Goal);
    }

    /// <summary>Skips the corners that are passed already.</summary>
    public Vector2 NextCorner(NavGrid grid, Vector2 from)
    {
        while (Next < Corners.Count - 1)
        {
            var square = Vector2.DistanceSquared(from, Corners[Next]);
            if (square >= .36f && (square >= 9 || !grid.IsClear(from, Corners[Next + 1]))) break;
            Next++;
        }
        Remaining = Vector2.Distance(from, Corners[Next]);
        for (var i = Next; i + 1 < Corners.Count; i++) Remaining += Vector2.Distance(Corners[i], Corners[i + 1]);
        return Corners[Next];
    }

    public void Stop(bool crowded = false)
    {
        crowdedGoal = crowded ? Goal : new(float.NaN);
        if (crowded) Remaining = 0;
        Corners.Clear();
        (Next, UnderWay, Seeks, Idle, Stuck) = (0, false, false, 0, 0);
    }
}
