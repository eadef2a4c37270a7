namespace Pawstead.Engine;

/// <summary>All agents of a world: looks for their ways in turn, and lets them pass each other.</summary>
sealed partial class Crowd(World world)
{
    /// <summary>Cells that all searches of a tick may look at together: about a millisecond.</summary>
    const int SearchBudget = 5000;

    /// <summary>Who has not come so many metres in a second is stuck.</summary>
    const float GettingOn = .3f;

    readonly List<NavAgent> all = [];
    readonly List<NavAgent> moving = [];
    readonly List<Vector2> places = [];
    readonly Queue<NavAgent> seeking = [];
    readonly PathSearch search = new();
    NavAgent? sought;
    long tick = -1;

    public void Add(NavAgent agent) => all.Add(agent);

    public void Remove(NavAgent agent) => all.Remove(agent);

    /// <summary>Once a tick, whoever asks first. All look at where the others are before anyone moves.</summary>
    public void Move(float dt)
    {
        if (tick == world.Ticks || dt <= 0) return;
        tick = world.Ticks;
        Gather();
        Seek();
        SortIntoSquares();
        for (var i = 0; i < moving.Count; i++) Choose(i, dt);
        for (var i = 0; i < moving.Count; i++) Go(i, dt);
    }

    void Gather()
    {
        moving.Clear();
        places.Clear();
        foreach (var agent in all)
        {
            var walk = agent.Walk;
            if (!agent.Runs) continue;
            // Whoever was off begins from rest.
            if (walk.LastMoved != tick - 1) walk.Crossing = null;
            if (walk.LastMoved != tick - 1 || agent.Speed <= 0) walk.Velocity = default;
            walk.LastMoved = tick;
            if (walk is { UnderWay: true, Crossing: null }) walk.FollowGoal(agent.Grid, agent.Here);
            if (walk is { Seeks: true, IsQueued: false })
            {
                walk.IsQueued = true;
                seeking.Enqueue(agent);
            }
            moving.Add(agent);
            places.Add(agent.Here);
        }
    }

    void Seek()
    {
        for (var budget = SearchBudget; budget > 0;)
        {
            if (sought == null && !BeginNext(ref budget)) return;
            if (!search.GoOn(ref budget)) return;
            // Who has jumped meanwhile asks again when it has landed.
            if (sought!.Walk.Crossing == null) sought.Walk.Take(search.Corners);
            sought = null;
        }
    }

    bool BeginNext(ref int budget)
    {
        while (seeking.TryDequeue(out var agent))
        {
            var walk = agent.Walk;
            walk.IsQueued = false;
            if (!agent.IsOn || !walk.UnderWay) continue;
            var grid = agent.Grid;
            if (!grid.FindNearest(agent.Here, NavAgent.Leeway * 4, out var from))
            {
                walk.Stop(agent.Here);
                continue;
            }
            if (!grid.FindNearest(walk.Goal, float.MaxValue, out var to, grid.RegionAt(from))) to = from;
            // To find the nearest shore, all cells up to it are looked at.
            budget -= (int)Vector2.DistanceSquared(walk.Goal, to) / 4;
            search.Begin(grid, from, to);
            sought = agent;
            return true;
        }
        return false;
    }

    void Go(int index, float dt)
    {
        var (agent, place) = (moving[index], places[index]);
        var walk = agent.Walk;
        if (walk.Crossing != null)
        {
            agent.Leap(dt);
            return;
        }
        var change = walk.Wish - walk.Velocity;
        var most = agent.Acceleration * dt;
        walk.Velocity = agent.Speed <= 0 ? default : change.Length() <= most ? walk.Wish : walk.Velocity + Vector2.Normalize(change) * most;

        var grid = agent.Grid;
        var next = place + walk.Velocity * dt + PushApart(index, dt);
        if (next == place) return;
        // Who stands beside the walkable ground may always get back to it.
        if (grid.IsWalkable(place) && !grid.IsWalkable(next))
        {
            if (grid.IsWalkable(new(next.X, place.Y))) next.Y = place.Y;
            else if (grid.IsWalkable(new(place.X, next.Y))) next.X = place.X;
            else next = place;
        }
        if (walk.HasWay)
        {
            var isHeld = agent.Speed > 0 && Vector2.Distance(next, walk.Since) < GettingOn;
            (walk.Since, walk.Stuck) = isHeld ? (walk.Since, walk.Stuck + dt) : (next, 0);
            // It begins anew from rest: who presses against a corner in full swing never gets round it.
            if (walk.Stuck > 1) (walk.Stuck, walk.Seeks, walk.Velocity) = (0, true, default);
        }
        agent.Put(next, dt);
    }
}

public sealed partial class World
{
    internal Crowd Crowd => field ??= new(this);
}
