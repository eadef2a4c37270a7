namespace Pawstead.Engine;

/// <summary>
/// What a body does beside its clips. It sits on the creature or on a child of it, works while it is switched on,
/// and stops while the body lies limp.
/// </summary>
public abstract class Habit : Component
{
    protected override void Wake() => Object.Root.Need<Animator>().Add(this);
}

/// <summary>Sets the feet on the land instead of on the level of the object. A creature without it does so too.</summary>
public sealed class FootGrounding : Habit
{
    /// <summary>1 follows the land wholly, 0 not at all.</summary>
    public float Weight { get; set; } = 1;
}

/// <summary>Bends the back into turns.</summary>
public sealed class SpineAnimator : Habit
{
    /// <summary>How much the back keeps to the clip: 1 wholly. A creature without this component bends at the usual half.</summary>
    public float Plain { get; set; } = .5f;
}

/// <summary>Lets the tail swing after the body.</summary>
public sealed class TailAnimator : Habit
{
    /// <summary>How much the tail keeps to the clip: 1 wholly. A creature without this component swings it freely.</summary>
    public float Plain { get; set; }
}

/// <summary>Turns head and neck to something.</summary>
public sealed class LookAnimator : Habit
{
    const float MostYaw = 85, MostPitch = 40;

    SceneObject? target;
    Spring yaw, pitch, steady;

    public SceneObject? Target
    {
        get => target is { IsGone: true } ? null : target;
        set => target = value;
    }

    /// <summary>What is farther away than so many metres is left alone.</summary>
    public float Reach { get; set; } = float.PositiveInfinity;

    /// <summary>How far it turns towards the target, 0 to 1.</summary>
    public float Lead { get; set; } = 1;

    /// <summary>How much the head keeps to the clip: 1 wholly.</summary>
    public float Plain { get; set; }

    /// <summary>How little it looks elsewhere meanwhile, as its clip would have it: 1 not at all.</summary>
    public float Steady { get; set; }

    /// <summary>Adds the turn to a pose.</summary>
    internal void Bend(ref Pose pose, Vector3 head, float dt)
    {
        var (yawGoal, pitchGoal, steadyGoal) = (0f, 0f, 0f);
        if (Runs && Target is { } goal && Vector3.Distance(goal.Position, Object.Root.Position) < Reach)
        {
            var way = Object.Root.ToLocal(goal.Position) - head;
            var bearing = Angles.YawOf(way);
            // What lies behind its back it lets go.
            if (MathF.Abs(bearing) < 140)
            {
                var share = Math.Clamp(Lead * (1 - Plain), 0, 1);
                yawGoal = Math.Clamp(bearing, -MostYaw, MostYaw) * share;
                var rise = MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()) / Angles.Radians;
                pitchGoal = Math.Clamp(-rise, -MostPitch, MostPitch) * share;
                steadyGoal = Steady;
            }
        }
        yaw.Pull(yawGoal, 7, 1, dt);
        pitch.Pull(pitchGoal, 7, 1, dt);
        steady.Pull(steadyGoal, 7, 1, dt);
        var own = 1 - steady.Value;
        pose.NeckTurn = pose.NeckTurn * own + yaw.Value * .5f;
        pose.HeadTurn = pose.HeadTurn * own + yaw.Value * .5f;
        pose.Neck = pose.Neck * own + pitch.Value * .4f;
        pose.Head = pose.Head * own + pitch.Value;
    }
}

/// <summary>The habits of one creature.</summary>
sealed class Habits
{
    FootGrounding? grounding;
    SpineAnimator? spine;
    TailAnimator? tail;

    public LookAnimator? Look { get; private set; }

    /// <summary>How much feet follow the land, the back a turn and the tail the body, 0 to 1.</summary>
    public float Grounded => grounding == null ? 1 : grounding.Runs ? Math.Clamp(grounding.Weight, 0, 1) : 0;
    public float Supple => spine == null ? .5f : spine.Runs ? 1 - spine.Plain : 0;
    public float Lively => tail == null ? 1 : tail.Runs ? 1 - tail.Plain : 0;

    public void Add(Habit habit)
    {
        switch (habit)
        {
            case FootGrounding one: grounding = one; break;
            case SpineAnimator one: spine = one; break;
            case TailAnimator one: tail = one; break;
            case LookAnimator one: Look = one; break;
        }
    }
}
