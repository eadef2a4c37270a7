using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// The prototype of the player's wolf, beside which it stands in the same object. Body, gait, water, ledges and looks are today's. This
/// adds what only the prototype does: it jumps over what lies in its way, dives, rests when left alone, and has keys to try its falls.
/// </summary>
public sealed class WolfPlayer : Component
{
    /// <summary>What carries it in the water. With much less it sinks deep before it comes up.</summary>
    public const float Buoyancy = 1000;

    const float Leap_Speed = 7.5f, Leap_Height = 1, Plunge = -10, Draught = .8f;

    // Left alone it first sniffs about, and later lies down.
    const float Sniffs_After = 60, Rests_After = 30;

    Player_Wolf wolf = null!;
    ActiveRagdoll body = null!;
    Animator animator = null!;
    AnimalState before;
    Vector3 matchTarget, start;
    float leapt, verticalSpeed, depth, idle_time;

    /// <summary>0, then 1 when it sniffs about, and 11 when it rests.</summary>
    public int idle { get; private set; }

    public bool jump_over { get; private set; }

    public float swim_verticalSpeed { get; private set; } = Buoyancy;

    public void Set_Swim_VerticalSpeed(float speed) => swim_verticalSpeed = speed;

    /// <summary>A blow from ahead that throws it over.</summary>
    public void Hit_Test() => body.React(0, Object.Forward * -100);

    protected override void Begin() =>
        (wolf, body, animator) = (Object.Need<Player_Wolf>(), Object.Need<ActiveRagdoll>(), Object.Need<Animator>());

    protected override void Step(float dt)
    {
        Take_Keys();
        Idle(dt);
        if (jump_over)
            Jump_Over(dt);
        else
            Look_Ahead();
        Dive(dt);
        before = wolf._characterState;
    }

    void Take_Keys()
    {
        var input = World.Input;
        if (input.Pressed(Key.Enter))
            Hit_Test();
        if (input.Pressed(Key.LeftSuper))
            wolf.Set_Attack(1);
        if (input.Pressed(Key.RightSuper))
            wolf.Set_Howling();
        if (input.Pressed(Key.H))
        {
            // It lies until it is told to rise.
            wolf.Enabled = jump_over = false;
            body.Fall();
        }
        if (input.Pressed(Key.G) && body is { IsFull: true, State: BodyState.Ragdoll })
        {
            wolf.Enabled = true;
            Object.Need<Ragdoll>().GetUp();
        }
    }

    void Idle(float dt)
    {
        idle_time = wolf._characterState == AnimalState.Idle && body.State == BodyState.Animated ? idle_time + dt : 0;
        idle = idle_time < Sniffs_After ? 0 : idle_time < Sniffs_After + Rests_After ? 1 : 11;
        animator.Set("resting", idle == 11);
        if (idle == 1)
            animator.Set("smell", true);
    }

    /// <summary>Whatever can be jumped over has a point behind it, where the jump ends.</summary>
    void Look_Ahead()
    {
        if (wolf._characterState != AnimalState.Running || body.State != BodyState.Animated
            || !Object.Ray(Object.Position + Vector3.UnitY * .4f, Object.Forward, 2, Layer.Actions, out var hit)
            || hit.Collider.Object is not { Tag: "jump_over", Children: [var target, ..] })
            return;
        (jump_over, leapt, start, matchTarget) = (true, 0, Object.Position, target.Position);
        animator.CrossFade("Jump Bite", .1f);
    }

    void Jump_Over(float dt)
    {
        leapt = MathF.Min(1, leapt + Leap_Speed * dt / Vector3.Distance(start, matchTarget));
        Object.Position = Angles.Ease(start, matchTarget, leapt) + Vector3.UnitY * Leap_Height * MathF.Sin(MathF.PI * leapt);
        jump_over = leapt < 1 && body.State == BodyState.Animated;
    }

    void Dive(float dt)
    {
        if (wolf._characterState != AnimalState.Swimming)
        {
            if (before == AnimalState.Swimming)
                swim_verticalSpeed = Buoyancy;
            (verticalSpeed, depth) = (Plunge, 0);
            return;
        }
        if (swim_verticalSpeed >= Buoyancy)
            return;
        verticalSpeed += swim_verticalSpeed * depth * depth * dt * .1f;
        var (ground, surface) = (World.Land.Height(Object.Position), World.Land.OnSurface(Object.Position).Y - Draught * Object.Scale);
        depth = Math.Clamp(depth - verticalSpeed * dt, 0, MathF.Max(0, surface - ground));
        Object.Position = Object.Position with { Y = surface - depth };
    }
}

/// <summary>Whoever comes through here on the way into the water dives.</summary>
public sealed class Jump_Info : Component
{
    public float swim_verticalSpeed = 1;

    protected override void Touched(Collider other)
    {
        if (other.Object.Root is { Tag: "Player" } player)
            player.Get<WolfPlayer>()?.Set_Swim_VerticalSpeed(swim_verticalSpeed);
    }
}
