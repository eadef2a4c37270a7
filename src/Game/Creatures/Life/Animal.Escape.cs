using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How it runs away.</summary>
public abstract partial class Animal
{
    const float New_Way_Seconds = 3;
    const float Near = 3; // metres from a place that is tried, where it must find footing
    const int Tries = 5;

    /// <summary>How fast it can still run.</summary>
    protected virtual float Check_Run_Speed() => run_speed;

    /// <summary>Wounds and riders slow it down, but never below a walk.</summary>
    protected float Hampered_Speed() => hangOn_count > 0 ? walk_speed : MathF.Max(walk_speed, run_speed * hp / hp_max);

    /// <summary>The threat is still too near: it may turn and fight, or call for help.</summary>
    protected virtual void Feel_Cornered(float distance) { }

    protected void Set_Escape(Animal_Data from)
    {
        Enter(AnimalState.Escape);
        predator = from;
        destination = Get_Escape();
    }

    void Flee(float dt)
    {
        if (predator is not { } threat)
        {
            Set_Idle();
            return;
        }
        var distance = Vector3.Distance(Object.Position, threat.Place);
        if ((destination_time += dt) >= New_Way_Seconds || Has_Arrived)
        {
            destination_time = 0;
            look?.Target = null;
            destination = Get_Escape();
        }
        Go(Check_Run_Speed(), Within_Walls(dt));
        if (distance > Traits.Calm_Distance && checkTimer >= Traits.Calm_Seconds)
            Set_Idle();
        else if (distance <= Traits.Calm_Distance)
            Feel_Cornered(distance);
    }

    /// <summary>A place away from the threat: on ahead when it is chased, and never past the one whom it flees from.</summary>
    protected Vector3 Get_Escape()
    {
        if (predator is not { } threat)
            return Object.Position;
        var away = (Object.Position - threat.Place) with { Y = 0 };
        var isChased = MathF.Abs(Angles.YawOf(threat.Object.ToLocal(Object.Position))) <= 70;
        var ahead = isChased ? threat.Object.Forward : Vector3.Dot(Object.Forward, away) > 0 ? Object.Forward : away;
        ahead = Vector3.Normalize(ahead with { Y = 0 });
        var aside = new Vector3(ahead.Z, 0, -ahead.X);
        var place = Object.Position;
        // Rather along a shore than into the lake.
        for (var tries = 0; tries < Tries; tries++)
            if (nv.FindFooting(Object.Position + (ahead + aside * World.Random.Real(-1, 1)) * Sight, Near, out place))
                break;
        return place;
    }
}
