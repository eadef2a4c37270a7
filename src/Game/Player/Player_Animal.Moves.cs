using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How it goes where the player wants. Speeds are shares of <see cref="velocity"/>.</summary>
public abstract partial class Player_Animal
{
    // What it gains and loses in a second.
    const float Push = 1.4f, Brake = 2.4f;

    // Times its velocity, like all speeds here.
    const float Fastest = 2.1f, Run = .9f, Swim = .32f;

    // What it keeps back of its walk when it creeps. Little is left to a cub.
    const float Stealth = .15f;

    // Degrees to each side. A dead rabbit farther aside lies beside a large wolf's jaws.
    const float Before_It = 8;

    // Metres to the side for each ahead, where the player looks out of its eyes.
    const float Steers = .18f;

    /// <summary>Metres per second at a speed of 1.</summary>
    public float velocity = 5;

    protected internal float moveSpeed;
    protected internal bool input_flag;
    protected float targetSpeed;

    float runstick_axis_virtual_y, runningTime;

    /// <summary>How fast it walks, and what each unit of the pushed run stick adds.</summary>
    protected virtual float Walk_Speed => .3f;
    protected virtual float Run_Factor => .01f;

    /// <summary>What thirst or the like leaves of a running speed.</summary>
    protected virtual float Strength => 1;

    // It finishes what it does, or has to be let go first.
    bool Is_Bound => _characterState is AnimalState.Attack or AnimalState.howl or AnimalState.Sheeting or AnimalState.Pissing
        or AnimalState.Diging or AnimalState.Dance or AnimalState.HangOn or AnimalState.JumpBite or AnimalState.Climbing
        or AnimalState.FallDown or AnimalState.Mating;

    /// <summary>It waits for somebody where it stands.</summary>
    protected virtual bool Holds_Still => false;

    void Move(float dt, bool mayMove)
    {
        var wish = Wish();
        input_flag = wish != Vector3.Zero;
        runstick_axis_virtual_y = runstick?.axis_virtual.Y ?? 0;
        Check_Water();
        if (Scene.user_run_help && runstick_axis_virtual_y != 0)
            End_Help();
        if (climb || jump_bite)
            return;
        if (!mayMove || Is_Bound || Holds_Still)
            wish = Vector3.Zero;
        // In the air it flies on.
        if (!falldown)
        {
            targetSpeed = _characterState == AnimalState.Attack ? Follow_Blow(dt) : wish == Vector3.Zero && !Glides_Out ? 0 : swiming ? Swim
                : Get_Speed(MathF.Min(1, wish.Length()));
            var isSlower = targetSpeed <= moveSpeed;
            moveSpeed = Angles.StepTowards(moveSpeed, targetSpeed,
                (_characterState == AnimalState.Attack && !(isSlower && has_struck) ? Thrust : isSlower ? Brake : Push) * dt);
        }
        if (wish != Vector3.Zero)
            Rotate(wish, dt);
        var way = Object.Forward * moveSpeed * velocity * dt;
        way.Y = swiming ? Float(dt) : Sink(dt);
        mover.Move(way);
        if (dt > 0)
            Notice_Walls();
        Check_Ground();
        if (mayMove && !Is_Bound && !swiming)
            Enter_Gait();
        runningTime = _characterState == AnimalState.Running ? runningTime + dt : 0;
    }

    /// <summary>Nobody runs on the spot: before a tree or a cliff it falls into a walk.</summary>
    void Notice_Walls()
    {
        var made = (mover.Velocity with { Y = 0 }).Length() / velocity;
        if (!swiming && made < moveSpeed / 2)
            moveSpeed = MathF.Max(made, MathF.Min(moveSpeed, Walk_Speed));
    }

    void End_Help()
    {
        Scene.user_run_help = false;
        World.FindTagged("Help")?.Active = false;
    }

    /// <summary>Where the player wants to go, as the camera sees it.</summary>
    protected Vector3 Wish()
    {
        var wish = new Vector3(World.Input.Axis("Horizontal"), 0, World.Input.Axis("Vertical"));
        // Its own eyes turn with it: sideways it steers, and it does not go back.
        if (World.Camera?.Get<Close_View>() is { IsOn: true })
            wish = new(wish.X * Steers, 0, MathF.Max(wish.Z, MathF.Abs(wish.X)));
        return wish == Vector3.Zero ? To_Kill() : Vector3.Transform(wish, Angles.Turn(World.Camera?.Object.Yaw ?? 0));
    }

    /// <summary>Whoever rests after a kill goes the last steps to it by himself.</summary>
    Vector3 To_Kill()
    {
        if (World.Time - killed_at > 3 || attack_target.Target is not { } prey
            || _characterState is not (AnimalState.Idle or AnimalState.Walking))
            return Vector3.Zero;
        var way = (prey.Place - Object.Position) with { Y = 0 };
        if (way.Length() > Bite_Distance * Size)
            return Vector3.Normalize(way);
        // It may lie beside its paws.
        return MathF.Abs(Get_Target_Angle(prey.Place)) > Before_It ? way * .1f : Vector3.Zero;
    }

    float Get_Speed(float pushed)
    {
        var speed = MathF.Min(pushed, Walk_Speed);
        if (runstick is not { axis.Y: not 0 } stick)
            return speed;
        if (stick.axis.Y < 0)
            return speed + stick.axis.Y * Stealth;
        speed += (stick.runStick_boost ? 1.8f : 1) * stick.axis.Y * stick.axis_virtual.Y * Run_Factor;
        return (speed + MathF.Min(_Animal_Data.speed * .01f, 1)) * Strength;
    }

    /// <summary>The faster it runs, the wider it turns.</summary>
    void Rotate(Vector3 wish, float dt)
    {
        var turn = Angles.Wrap(Angles.YawOf(wish) - Object.Yaw);
        var most = Angles.Ease(260, 120, moveSpeed / Fastest) * dt;
        Object.Yaw += Math.Clamp(turn * 9 * dt, -most, most);
    }

    void Enter_Gait()
    {
        // Standing still it may eat and drink.
        if (moveSpeed == 0 && _characterState is AnimalState.Eating or AnimalState.Drinking)
            return;
        Enter(moveSpeed >= Run ? AnimalState.Running
            : runstick is { axis.Y: < 0 } ? AnimalState.Creeping
            : moveSpeed > 0 ? AnimalState.Walking : AnimalState.Idle);
    }
}
