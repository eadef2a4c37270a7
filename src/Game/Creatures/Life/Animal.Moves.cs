using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How it gets from place to place.</summary>
public abstract partial class Animal
{
    const float Fallen_Out = -100;

    // Metres a second, gained or lost in a second.
    const float Stroll = 2.5f, Push = 8, Brake = 9;

    const float Turning = .5f; // metres a second while it turns
    const float Beyond = 3; // metres behind whom it runs at: else it would slow down before him
    const float At_Home = 5; // metres from its home

    // Metres beside walkable ground on which a leap still ends.
    const float Foothold = .8f;

    Every feel = new(.1f);

    // Above the ground or the water, in a leap.
    float height;

    /// <summary>In front of its eyes.</summary>
    protected Vector3 pivot_head => skeleton.WorldPosition(head);

    /// <summary>It finishes its bite, or has to get up first.</summary>
    protected bool Is_Busy => _Animator.StateTag is "Eating" or "Resting" or "REST" or "Sleeping" or "Sitting" or "Attack" or "Attacks";

    /// <summary>It is where it wanted to go, or as near as one can get.</summary>
    protected bool Has_Arrived => nv.Destination == destination && nv.Remaining <= 1;

    /// <summary>Comes to a halt, out of a gallop within some steps.</summary>
    protected void Stop() => nv.Speed = MathF.Max(0, nv.Speed - Brake * World.StepSeconds);

    protected void Go(float speed, Vector3 to)
    {
        if (Is_Busy)
        {
            Stop();
            return;
        }
        // It turns before it runs.
        var turns = nv.Velocity != default && MathF.Abs(Get_Target_Angle(Object.Position + nv.Velocity)) > 50;
        nv.Speed = turns ? MathF.Min(speed, Turning) : speed;
        nv.Acceleration = nv.Velocity.Length() > nv.Speed + 1 ? Brake : speed > walk_speed ? Push : Stroll;
        nv.TurnSpeed = speed > walk_speed ? 240 : 120;
        nv.Destination = to;
        nv.Yields = true;
    }

    /// <summary>Its clip leaps. The agent would slide it along, so it rests until <see cref="Have_Landed"/>.</summary>
    /// <param name="stride">How far it goes, against what the clip shows.</param>
    protected void Go_With_Clip(float stride = 1)
    {
        var way = _Animator.Travel * new Vector3(stride, 1, stride);
        // A fall may have ended its last leap in the air.
        height = MathF.Max(0, (nv.Enabled ? 0 : height) + way.Y);
        nv.Enabled = false;
        var next = Object.Position + way with { Y = 0 };
        Object.Position = nv.Settled(nv.FindFooting(next, Foothold, out _) ? next : Object.Position) + Vector3.UnitY * height;
    }

    protected void Have_Landed() => (height, nv.Enabled) = (0, true);

    protected void Run_At(Animal_Data one, float speed) => Go(speed, Past(one));

    // Who aims right at somebody slows down before him.
    Vector3 Past(Animal_Data one)
    {
        var way = one.Place - Object.Position;
        return one.Place + way * (Beyond / MathF.Max(way.Length(), 1));
    }

    /// <param name="pace">How quick it is about it. Without more, as quick as it walks.</param>
    protected void Turn_To(Vector3 point, float dt, float? pace = null)
    {
        Stop();
        var way = (point - Object.Position) with { Y = 0 };
        Object.Rotation = Angles.Look(Angles.Slerp(Object.Forward, way, dt * (pace ?? walk_speed)), Object.Rotation);
    }

    /// <summary>Somewhere for a stroll.</summary>
    protected virtual Vector3 Get_Random_Position() => Get_Random_Position(Hearing);

    protected Vector3 Get_Random_Position(float range)
    {
        var dice = World.Random;
        var place = Object.Position + new Vector3(dice.Real(-range, range), 0, dice.Real(-range, range));
        // Who lives in water strolls there.
        return nv.Going == Going.Water && nv.FindFooting(place, range, out var water) ? water : nv.Settled(place);
    }

    /// <summary>That one belongs to its herd.</summary>
    protected virtual bool Keeps_With(Animal mate) => mate.GetType() == GetType();

    /// <summary>Where one of its kind is that has gone too far away, or nothing.</summary>
    protected Vector3? Find_Straggler(float distance)
    {
        foreach (var one in Kin)
            if (one != Object && one.Get<Animal>() is { } mate && Keeps_With(mate) && mate.Is_Alive
                && Vector3.Distance(one.Position, Object.Position) > distance)
                return one.Position;
        return null;
    }

    /// <summary>Where it wants to go. Before the end of the map it turns home.</summary>
    protected Vector3 Within_Walls(float dt)
    {
        // What it turns away from is not in its way.
        if (feel.Due(dt) && MathF.Abs(Get_Target_Angle(destination)) < 45
            && Object.Ray(pivot_head, Object.Forward, 10, Layer.BG_WALL, out _))
            destination = init_position;
        return destination;
    }

    protected void Go_Home()
    {
        Go(run_speed, destination = init_position);
        if (Vector3.Distance(Object.Position, init_position) <= At_Home || Has_Arrived)
            Set_Idle();
    }

    /// <summary>Whoever falls out of the world, or gets where nobody can walk, is home again.</summary>
    void Check_Init_Position()
    {
        if (_Animal_Data.root.Position.Y > Fallen_Out && (body.State != BodyState.Animated || !nv.Enabled || nv.OnMesh))
            return;
        body.Bones[0].Body.Position += init_position - Object.Position;
        Object.Position = init_position;
    }
}
