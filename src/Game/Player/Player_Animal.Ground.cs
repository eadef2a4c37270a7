using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Falling, climbing and swimming. Heights are metres for an animal of its usual size.</summary>
public abstract partial class Player_Animal
{
    const float Gravity = 9.81f, Fastest_Fall = 30;

    // From this height on it does not just jump down.
    const float High = 5;

    // It swims where water reaches its chest, until it is so shallow that it has come over the edge of the shore. So deep it lies in it.
    const float Chest = .68f, Shallow = .45f, Draught = .62f;
    const float Climb_Seconds = 1.1f;

    protected internal bool swiming;
    protected bool falldown, climb;

    float verticalSpeed, waterLevel;
    bool start_wall_climb;
    Vector3 matchTarget, foot_of_climb;
    float climbed;

    /// <summary>Its feet are in water, and not on the ice above it.</summary>
    protected bool isInWater { get; private set; }

    /// <summary>On its feet it keeps to the ground downhill too.</summary>
    float Sink(float dt)
    {
        verticalSpeed = mover.Grounded ? 0 : MathF.Min(verticalSpeed + Gravity * dt, Fastest_Fall);
        return -MathF.Max(verticalSpeed * dt, mover.Grounded ? moveSpeed * velocity * dt + .02f : 0);
    }

    float Float(float dt)
    {
        verticalSpeed = 0;
        var rise = (waterLevel - Draught * Object.Scale - Object.Position.Y) * 4 * dt;
        // Where it touches ground it scrambles up, so that no steep bank stops it.
        return moveSpeed > 0 && waterLevel - World.Land.Height(Object.Position) < Chest * Object.Scale ? MathF.Max(rise, .001f) : rise;
    }

    void Check_Ground()
    {
        if (mover.Grounded || swiming)
        {
            if (falldown)
                Land_On_Feet();
        }
        else if (!falldown && !Object.Ray(Object.Position, -Vector3.UnitY, High, Layers.Default, out _))
        {
            falldown = true;
            Enter(AnimalState.FallDown);
        }
    }

    void Land_On_Feet()
    {
        falldown = false;
        moveSpeed = 0;
        if (!swiming)
            Enter(AnimalState.Idle);
    }

    void Check_Water()
    {
        var at = Object.Position;
        var depth = World.Land.WaterDepth(at.X, at.Z);
        waterLevel = World.Land.Height(at) + depth;
        isInWater = depth > 0 && at.Y < waterLevel;
        if (swiming && depth <= Shallow * Object.Scale)
        {
            swiming = false;
            Enter(AnimalState.Walking);
        }
        else if (!swiming && isInWater && waterLevel - at.Y > Chest * Object.Scale)
        {
            swiming = true;
            falldown = climb = false;
            Enter(AnimalState.Swimming);
        }
    }

    /// <summary>Ledges that can be climbed have a point on top, where the climb ends.</summary>
    void Check_Climb()
    {
        if (climb || falldown || swiming || moveSpeed == 0
            || !Object.Ray(Object.Position + Vector3.UnitY * Chest * Object.Scale, Object.Forward, 2, Layer.Actions, out var hit)
            || !hit.Collider.Object.Name.StartsWith("climb_", StringComparison.Ordinal)
            || hit.Collider.Object.Children is not [var top, ..])
            return;
        matchTarget = top.Position;
        (climb, start_wall_climb) = (true, false);
        moveSpeed = 0;
        Enter(AnimalState.Climbing);
    }

    /// <summary>First up the wall, then onto the ledge, as long as the clip takes.</summary>
    void Climb(float dt)
    {
        if (!start_wall_climb)
            return;
        climbed += dt / Climb_Seconds;
        var at = Angles.Ease(foot_of_climb, matchTarget, climbed * 1.3f - .3f);
        Object.Position = at with { Y = Angles.Ease(foot_of_climb.Y, matchTarget.Y, climbed * 1.5f) };
    }

    [ByName]
    void Start_Wall_Climb() => (start_wall_climb, foot_of_climb, climbed) = (true, Object.Position, 0);

    [ByName]
    void End_Wall_Climb()
    {
        start_wall_climb = false;
        if (!view.IsMine || !climb)
            return;
        climb = false;
        Object.Position = matchTarget;
        Enter(AnimalState.Idle);
    }

    /// <summary>Whoever falls out of the world is back where it was born.</summary>
    void Check_Init_Position()
    {
        var root = body.Bones[0].Body;
        if (MathF.Abs(root.Position.Y) < 300)
            return;
        root.Position += init_position - Object.Position;
        root.Velocity = Vector3.Zero;
        Object.Position = init_position;
        verticalSpeed = 0;
    }
}
