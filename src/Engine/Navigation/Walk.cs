namespace Pawstead.Engine;

/// <summary>Where an agent is on its way.</summary>
sealed class Walk
{
    /// <summary>Who cannot get nearer than this because others stand there is satisfied.</summary>
    public const float CrowdedWithin = 2;

    const float There = .1f;

    /// <summary>The corners still to come begin at <see cref="Next"/>.</summary>
    public readonly List<Waypoint> Corners = [];
    public int Next;
    public Vector2 Goal;

    /// <summary>It wants to get somewhere.</summary>
    public bool UnderWay;

    /// <summary>The way must be looked for. An old one may still be followed meanwhile.</summary>
    public bool Seeks;
    public bool IsQueued;

    public Vector2 Velocity, Wish;
    public long LastMoved;

    /// <summary>Where it was when it last got on.</summary>
    public Vector2 Since;
    public float Remaining;

    /// <summary>Seconds without getting on: who waits long yields less, and in the end looks for another way.</summary>
    public float Waited, Stuck, Idle;

    /// <summary>The jump it is in, and how many metres of it are done.</summary>
    public Jump? Crossing;
    public float Crossed;

    // Where it gave up getting nearer to which goal: others stand there, or no way leads on.
    Vector2 sought, nearestTo = new(float.NaN), nearest;

    public bool HasWay => Next < Corners.Count;

    public void HeadFor(Vector2 goal, Vector2 from, float stopping)
    {
        // A goal that jumps needs another way, however little was left of the old one.
        Seeks |= UnderWay && Vector2.DistanceSquared(Goal, goal) >= 1;
        Goal = goal;
        if (UnderWay) return;
        var distance = Vector2.Distance(from, goal);
        var isNearest = Vector2.Distance(goal, nearestTo) < 1 && Vector2.Distance(from, nearest) < CrowdedWithin + 1;
        if (distance <= MathF.Max(stopping, .05f) || isNearest)
        {
            Remaining = isNearest ? 0 : distance;
            return;
        }
        (UnderWay, Seeks, Remaining) = (true, true, float.PositiveInfinity);
    }

    /// <summary>Follows a goal that has left its cell: by a bent last stretch, or by a new search.</summary>
    public void FollowGoal(NavGrid grid, Vector2 from)
    {
        if (Seeks || Vector2.DistanceSquared(Goal, sought) < 1) return;
        var before = Corners.Count - Next > 1 ? Corners[^2] : new(from);
        if (HasWay && before.Jump == null && grid.IsClear(before.At, Goal)) (Corners[^1], sought) = (new(Goal), Goal);
        else Seeks = true;
    }

    public void Take(List<Waypoint> way)
    {
        Corners.Clear();
        Corners.AddRange(way);
        (Next, Seeks, Stuck, sought) = (0, false, 0, Goal);
    }

    /// <summary>Skips the corners that are passed already.</summary>
    public Vector2 NextCorner(NavGrid grid, Vector3 stands)
    {
        var from = new Vector2(stands.X, stands.Z);
        while (Next < Corners.Count - 1)
        {
            var square = Vector2.DistanceSquared(from, Corners[Next].At);
            if (Corners[Next].Jump is { } jump)
            {
                // From where it stands: several who press to the same edge would never get there.
                if (square < 1) (Crossing, Crossed) = (jump with { Start = stands }, 0);
                break;
            }
            if (square >= .09f && (square >= 9 || !grid.IsClear(from, Corners[Next + 1].At))) break;
            Next++;
        }
        Remaining = Vector2.Distance(from, Corners[Next].At);
        for (var i = Next; i + 1 < Corners.Count; i++) Remaining += Vector2.Distance(Corners[i].At, Corners[i + 1].At);
        return Corners[Next].At;
    }

    /// <summary>Goes on with a jump. Returns where it is in the air, or at its end.</summary>
    public Vector3 Cross(float way)
    {
        var (start, end, _) = Crossing!.Value;
        Crossed += way;
        var (length, share) = (Vector3.Distance(start, end), 1f);
        if (Crossed < length) share = Crossed / length;
        else (Crossing, Next) = (null, Next + 1);
        // A leap rises a little above the straight line.
        return Vector3.Lerp(start, end, share) + new Vector3(0, .6f * length * share * (1 - share), 0);
    }

    /// <summary>It gets no nearer. Who was at his goal goes back there when he is pushed aside.</summary>
    public void Stop(Vector2 at)
    {
        Crossing = null;
        (nearestTo, nearest, Remaining) = (Vector2.Distance(at, Goal) < There ? new(float.NaN) : Goal, at, 0);
        Corners.Clear();
        (Next, UnderWay, Seeks, Idle, Stuck) = (0, false, false, 0, 0);
    }
}
