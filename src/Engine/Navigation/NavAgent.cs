namespace Pawstead.Engine;

public enum PathResult
{
    /// <summary>There is no footing at either end.</summary>
    None,
    /// <summary>The way ends as near to the goal as one can get.</summary>
    Partial,
    Complete,
}

/// <summary>Walks its object over the land: finds ways around obstacles and makes room for others.</summary>
public sealed class NavAgent : Component
{
    /// <summary>How far beside walkable ground an animal still counts as on it: in a leap, or against a tree.</summary>
    internal const float Leeway = 5;

    /// <summary>An animal at a trunk or on a low rock can be reached: that is the reach of a neck.</summary>
    const float Reach = 1.8f;

    /// <summary>The share of a turn that is made in a second, until little is left of it.</summary>
    const float TurnEase = 8;

    NavGrid? grid;
    Vector2 lookedAt = new(float.NaN);
    bool lookedOn;

    /// <summary>The setting, not the measured speed. 0 stops at once.</summary>
    public float Speed { get; set; } = 3.5f;
    public float Acceleration { get; set; } = 8;

    /// <summary>It goes round others. Who does not runs into them.</summary>
    public bool Yields { get; set; } = true;
    public float StoppingDistance { get; set; }
    public float Radius { get; set; } = .5f;
    public Going Going { get; set; }

    /// <summary>How deep its soles hang below the surface when it swims.</summary>
    public float Draft { get; set; } = .5f;

    /// <summary>The water here carries it.</summary>
    public bool Floats => Going != Going.Land && World.Land.WaterDepth(Object.Position.X, Object.Position.Z) > Draft;

    /// <summary>Degrees a second at which the object turns to where it goes. 0 leaves the turning to others.</summary>
    public float TurnSpeed { get; set; } = 240;

    /// <summary>Holds still without forgetting the way.</summary>
    public bool Stopped { get; set; }

    /// <summary>Where to go. It may be set every tick: a new way is looked for only when it must.</summary>
    public Vector3 Destination
    {
        get;
        set
        {
            field = value;
            Walk.HeadFor(Flat(value), Here, StoppingDistance);
        }
    }

    public Vector3 Velocity => IsOn ? new(Walk.Velocity.X, 0, Walk.Velocity.Y) : default;

    /// <summary>Metres of the way that are left, endless while it is still looked for.</summary>
    public float Remaining => Walk.Seeks ? float.PositiveInfinity : Walk.Remaining;

    /// <summary>It is switched on, and walkable ground lies within 5 m, whatever moves the object.</summary>
    public bool OnMesh
    {
        get
        {
            if (!IsOn) return false;
            var place = Here;
            if (place == lookedAt && grid == Grid) return lookedOn;
            (lookedAt, grid) = (place, Grid);
            return lookedOn = Grid.FindNearest(place, Leeway, out _);
        }
    }

    internal Walk Walk { get; } = new();
    internal NavGrid Grid => World.Land.Grid(Going, Radius);
    internal Vector2 Here => Flat(Object.Position);
    internal bool IsOn => Enabled && Object is { IsActive: true, IsGone: false };

    /// <summary>The jump between two parts of the mesh that it is in. It crosses by itself at its speed.</summary>
    public Jump? Crossing => IsOn ? Walk.Crossing : null;

    /// <summary>Answers from what is connected, without looking for the way.</summary>
    public PathResult FindPath(Vector3 goal)
    {
        if (!IsOn || !Grid.FindNearest(Here, Leeway, out var start)) return PathResult.None;
        return Grid.FindNearest(Flat(goal), Reach, out _, Grid.RegionAt(start)) ? PathResult.Complete : PathResult.Partial;
    }

    /// <summary>Where its soles are at a place: on the ground, or in the water in which it swims.</summary>
    public Vector3 Settled(Vector3 place)
    {
        var land = World.Land;
        var afloat = Going == Going.Land ? 0 : MathF.Max(0, land.WaterDepth(place.X, place.Z) - Draft);
        return place with { Y = land.Height(place.X, place.Z) + afloat };
    }

    /// <summary>The nearest place to which it could ever go. False when there is none that near.</summary>
    public bool FindFooting(Vector3 near, float within, out Vector3 found)
    {
        var any = Grid.FindNearest(Flat(near), within, out var place);
        found = Settled(new(place.X, 0, place.Y));
        return any;
    }

    protected override void Wake() => World.Crowd.Add(this);

    protected override void Ended() => World.Crowd.Remove(this);

    private protected override void Navigate(float dt) => World.Crowd.Move(dt);

    internal void Put(Vector2 place, float dt)
    {
        Object.Position = Settled(new(place.X, 0, place.Y));
        TurnTo(Walk.Velocity, dt);
    }

    internal void Leap(float dt)
    {
        var (start, end, _) = Walk.Crossing!.Value;
        Object.Position = Walk.Cross(Speed * dt);
        Walk.Velocity = Speed <= 0 ? default : Vector2.Normalize(Flat(end - start)) * Speed;
        TurnTo(Walk.Velocity, dt);
    }

    void TurnTo(Vector2 way, float dt)
    {
        if (TurnSpeed <= 0 || way.LengthSquared() < .04f) return;
        var turn = Angles.Wrap(Angles.YawOf(new(way.X, 0, way.Y)) - Object.Yaw);
        // Eased, or making room for others would show as a tremble.
        Object.Yaw += Math.Clamp(turn * TurnEase * dt, -TurnSpeed * dt, TurnSpeed * dt);
    }

    static Vector2 Flat(Vector3 point) => new(point.X, point.Z);
}
