/*
 * Turns keys and camera direction into the movement of a wolf, and shows it alike to all players.
 * On the steering side Step moves the body, shows the state and then reads the actions; elsewhere
 * Stream receives the same fields and calls Show. Lasting states travel in the stream, while
 * blows, howls and attacks go out as calls to all. While the body is not animated, steering is off
 * and only the time on the ground counts.
 */
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Scenarios;

/// <summary>A wolf on the stage that follows keyboard and mouse: it walks where the camera looks, runs, swims, howls, lies and gets up when it was thrown over.</summary>
public sealed class Steered_Wolf : Component, IStreamed
{
    const float Walk = 1.5f, Run = 6.5f, Boost = 10.5f, Creep = .9f, Swim = 1.6f;
    const float Push = 7, Brake = 12;
    const float Gravity = 9.81f;
    /// <summary>
    /// In water deeper than .85 it swims, with its position held .62 below the surface.
    /// </summary>
    const float FloatingDepth = .85f, Draught = .62f;

    Animator animator = null!;
    ActiveRagdoll body = null!;
    CharacterMover mover = null!;
    /// <summary>
    /// Speed along its own forward direction, speed downwards, and seconds spent lying limp.
    /// </summary>
    float speed, falling, lying;
    bool rests, dances, digs, creeps, swims, rises;
    NetView view = null!;

    Input Input => World.Input;

    [NetCall] public void Be_Struck(Vector3 force) => body.React(0, force);

    /// <summary>
    /// Writer and reader share this one list, so its order is the format. Nothing else here sets
    /// rises back to false; that is left to Once.
    /// </summary>
    public void Stream(ref StateStream s)
    {
        s.Value(ref speed);
        s.Value(ref rests);
        s.Value(ref dances);
        s.Value(ref digs);
        s.Value(ref creeps);
        s.Value(ref swims);
        s.Once(ref rises);
        if (s.Writing)
            return;
        if (rises)
            Rise();
        Show();
    }

    protected override void Wake()
    {
        view = Object.Need<NetView>();
        animator = Object.Need<Animator>();
        body = Object.Need<ActiveRagdoll>();
        mover = Object.Need<CharacterMover>();
        body.Finished += () => body.IsFull = false;
    }

    protected override void Step(float dt)
    {
        if (body.State != BodyState.Animated)
        {
            Lie_Until_Rested(dt);
            return;
        }
        // The sideways part exceeds the body's tolerance by 4, whatever that is: 40 gives 44.
        if (Input.Pressed(Key.F))
            view.Call(nameof(Be_Struck), To.All, Object.Right * (body.HitTolerance + 4) + Vector3.UnitY * 3);
        Go(dt);
        Show();
        Act();
    }

    void Lie_Until_Rested(float dt)
    {
        speed = 0;
        // Only a limp body counts; any other state starts the time again from 0.
        lying = body.State == BodyState.Ragdoll ? lying + dt : 0;
        if (lying < 2.5f)
            return;
        rises = true;
        Rise();
    }

    void Rise()
    {
        // A rise may also arrive by stream, when this body is no longer limp or was never thrown.
        // Then there is nothing to blend back.
        if (body.State != BodyState.Ragdoll)
            return;
        animator.CrossFade("Stand Up", 0);
        body.BlendBack();
    }

    void Act()
    {
        var moves = Wish() != Vector3.Zero;
        // The ^ binds before the &&: Z turns resting on or off, no key leaves it as it is, and any
        // wish to move ends it.
        rests = !moves && rests ^ Input.Pressed(Key.Z);
        dances = !moves && Input.Held(Key.N);
        digs = !moves && Input.Held(Key.G);
        if (!moves && Input.Pressed(Key.H))
            view.Call(nameof(Do), To.All, "howling", 1);
        if (Input.Pressed(Key.Space))
            view.Call(nameof(Do), To.All, "AttackType", World.Random.Whole(1, 5));
    }

    /// <summary>What is begun in a moment is told to all; what lasts is streamed.</summary>
    [NetCall] void Do(string what, int how) => animator.Set(what, how);

    void Go(float dt)
    {
        var wish = Wish();
        var depth = World.Land.WaterDepth(Object.Position.X, Object.Position.Z);
        swims = depth > FloatingDepth;
        creeps = !swims && Input.Held(Key.C);
        // The first case that fits wins: standing, howling or attacking gives 0, and swimming goes
        // before creeping. Q counts only together with the left shift.
        var goal = wish == Vector3.Zero || animator.StateTag is "Howling" or "Attack" ? 0
            : swims ? Swim : creeps ? Creep
            : !Input.Held(Key.LeftShift) ? Walk : Input.Held(Key.Q) ? Boost : Run;
        // From 0 to a run of 6.5 takes about .93 seconds at 7 per second; braking back at 12 takes
        // about .54.
        speed = Angles.Step_Towards(speed, goal, (goal > speed ? Push : Brake) * dt);
        if (wish != Vector3.Zero)
        {
            // The faster it runs, the wider it turns.
            var turn = Angles.Wrap(Angles.Yaw_Of(wish) - Object.Yaw);
            // At most 260 degrees a second when standing, 120 at full boost. A wish 90 degrees to
            // the side asks for 810 and is clamped, while small angles close gently.
            var most = Angles.Ease(260, 120, speed / Boost) * dt;
            Object.Yaw += Math.Clamp(turn * 9 * dt, -most, most);
        }
        var way = Object.Forward * speed * dt;
        if (swims)
        {
            // Ground height plus depth is the water's surface: ground at -2 under 1.7 of water
            // gives -.3, and less the draught -.92. Height is closed by a share of the gap each
            // step, so it bobs up without a jump.
            var surface = World.Land.Height(Object.Position) + depth - Draught;
            way.Y = (surface - Object.Position.Y) * 4 * dt;
            falling = 0;
        }
        else
        {
            // On its feet it keeps to the ground downhill too.
            falling = mover.Grounded ? 0 : falling + Gravity * dt;
            // When grounded it is pressed down by as much as it goes forward, plus .02, which
            // keeps contact on slopes up to 45 degrees. In the air only the fall counts.
            way.Y = -MathF.Max(falling * dt, mover.Grounded ? speed * dt + .02f : 0);
        }
        mover.Move(way);
    }

    /// <summary>
    /// Sets howling and AttackType back to 0, so what Do sets lasts until the next Show. That is
    /// why Step calls Act after it.
    /// </summary>
    void Show()
    {
        animator.Set("resting", rests);
        animator.Set("howling", 0);
        animator.Set("dance", dances);
        animator.Set("diging", digs);
        animator.Set("AttackType", 0);
        animator.Set("speed", speed / 5);
        animator.Set("runstick", creeps ? -1 : 0);
        animator.Set("swiming", swims);
    }

    /// <summary>Where the player wants to go, as the camera sees it.</summary>
    Vector3 Wish()
    {
        var wish = new Vector3(Input.Axis("Horizontal"), 0, Input.Axis("Vertical"));
        // Zero is returned as it is, since normalising it would give NaN. Otherwise the length
        // becomes 1, so a diagonal is no faster than straight ahead.
        return wish == Vector3.Zero ? wish : Vector3.Normalize(Vector3.Transform(wish, Angles.Turn(World.Camera?.Object.Yaw ?? 0)));
    }
}
