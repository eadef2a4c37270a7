using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Falling and swimming. Heights are metres for an animal of its usual size.</summary>
public abstract partial class Player_Animal
{
    const float Gravity = 9.81f, Fastest_Fall = 30;

    // From this height on it does not just jump down.
    const float High = 5;

    // Metres a second at which it comes down from some 15 m. Then its legs give way.
    const float Hard_Landing = 17;

    // Metres of water, for a wolf.
    const float pivot_chest = .85f; // from here on, over its chest, it swims
    const float Shallow = .45f; // here it has come over the edge of the shore, and stands

    // So far ahead it feels for the ground: from a steep bank it glides out, before its head has gone under.
    const float Feels = .9f;

    // The steepest ground it walks up, in degrees, on land and out of the water.
    const float Hill = 45, Bank = 70;

    // Metres a second by which it settles into the water then.
    const float Settles = .9f;

    // Water this little over its soles is land to it: its surface lies more than a metre below that point.
    const float pivot_water = 1.23f;

    protected internal bool swiming;
    protected bool falldown;

    bool deep_ahead;
    float verticalSpeed, waterLevel;

    /// <summary>So deep it lies in the water when it swims.</summary>
    protected virtual float Draught => .8f;

    /// <summary>Its feet are in water, and not on the ice above it.</summary>
    protected bool isInWater { get; private set; }

    float Depth => waterLevel - World.Land.Height(Object.Position);

    /// <summary>It has begun to swim where it could still stand, and glides on into the deep.</summary>
    bool Glides_Out => swiming && Depth <= Shallow * Size;

    /// <summary>On its feet it keeps to the ground downhill too.</summary>
    float Sink(float dt)
    {
        verticalSpeed = mover.Grounded ? 0 : MathF.Min(verticalSpeed + Gravity * dt, Fastest_Fall);
        return -MathF.Max(verticalSpeed * dt, mover.Grounded ? moveSpeed * velocity * dt + .02f : 0);
    }

    float Float(float dt)
    {
        verticalSpeed = 0;
        var rise = MathF.Max((waterLevel - Draught * Size - Object.Position.Y) * 4, -Settles) * dt;
        // Where it touches ground it scrambles up, so that no steep bank stops it.
        return moveSpeed > 0 && mover.Grounded && !deep_ahead && Depth < pivot_chest * Size ? MathF.Max(rise, .001f) : rise;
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
        if (swiming)
            return;
        Enter(AnimalState.Idle);
        if (verticalSpeed < Hard_Landing)
            return;
        World.Spawn("Dust", Object.Position);
        Object.Need<Damage_Controller>().StartRagdoll();
    }

    void Check_Water()
    {
        var at = Object.Position;
        var depth = World.Land.WaterDepth(at.X, at.Z);
        waterLevel = World.Land.Height(at) + depth;
        // Out of the water it scrambles up where it would not walk on land.
        mover.SlopeLimit = depth > 0 ? Bank : Hill;
        isInWater = depth > 0 && waterLevel - at.Y > (pivot_water - 1) * Size;
        // Who stops in time stays on the shore.
        var ahead = at + Object.Forward * (input_flag ? Feels : Feels / 2) * Size;
        deep_ahead = World.Land.WaterDepth(ahead.X, ahead.Z) > pivot_chest * Size && World.Land.OnSurface(ahead).Y > at.Y;
        if (swiming && depth <= Shallow * Size && !deep_ahead)
        {
            swiming = false;
            Enter(AnimalState.Walking);
        }
        else if (!swiming && (isInWater && waterLevel - at.Y > pivot_chest * Size || moveSpeed > 0 && deep_ahead))
        {
            swiming = true;
            falldown = climb = false;
            Enter(AnimalState.Swimming);
        }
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
