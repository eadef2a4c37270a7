using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Wings. While a creature is in the air this alone places and turns it, on its owner's client and on all others. It flies along ways
/// that everybody draws alike, so a copy only has to know how far its owner has come. The next way is told before the present one ends.
/// </summary>
public sealed partial class Flight : Component, IStreamed
{
    const float Gravity = 9.8f;

    const float Steepest = 48; // degrees of a bank
    const float Quickest = 130; // degrees that it turns in a second of flight
    const float Hover_Turn = 60; // degrees that it turns in a second of a hover

    const float Pitches = .8f; // of a slope, what the body shows
    const float Carried_From = 12; // m/s: below, the beat of its wings carries it, and not its way

    const float Hovers_Below = 7; // m/s
    const float Glides_Above = 11; // m/s
    const float Lands_Within = 8; // metres before the ground, where it spreads its wings against the air

    // Two corners of each landing: metres before its end, and above the ground.
    const float Approach = 34;
    const float Approach_Height = 11;
    const float Flare = 9;
    const float Flare_Height = 2.4f;

    // Metres above the ground.
    const float Stands_Below = 2; // it is on its feet
    const float Stirs_Below = 13; // its wings stir the grass
    const float Sweeps_Below = 5; // it raises dust, when it is fast enough
    const float Sweeps_From = 20; // m/s

    Way now = new(), next = new();
    float gone, speed, bank, pitch, roll;
    bool hasNext, isLow;
    NetView view = null!;
    ActiveRagdoll body = null!;
    Gust gust = null!;
    Every wake = new(.14f);

    /// <summary>It gets so fast and so near to the ground that this is felt there. On every client, once for each time.</summary>
    public event Action? Sweeps;

    /// <summary>Metres a second, each second.</summary>
    public float Push { get; set; } = 6;
    public float Brake { get; set; } = 7;

    /// <summary>Degrees a second by which it spins about its length, like a drill.</summary>
    public float Spin { get; set; }

    /// <summary>It does not stand: it flies or hovers.</summary>
    public bool Aloft { get; private set; }

    /// <summary>It is on a way. Else it hovers, and keeps its place like anybody who stands.</summary>
    public bool Flies => Aloft && !(now.Stops && Left <= 0);

    /// <summary>Metres of the present way.</summary>
    public float Left => Aloft ? MathF.Max(0, now.Length - gone) : 0;
    public float Speed => speed;

    /// <summary>It stands on the ground, or is on a way that stops.</summary>
    public bool Comes_To_Rest => Flies ? hasNext ? next.Stops : now.Stops : Above_Ground < Stands_Below;

    /// <summary>Where all that it knows of its way ends, and metres until there.</summary>
    public Vector3 Goal => hasNext ? next.End : now.End;
    public float To_Go => hasNext ? Left + next.Length : Left;

    /// <summary>It is time to say what comes after the present way. Told at its end, copies would shoot past the corner.</summary>
    public bool Wants_Next => !Flies || !now.Stops && !hasNext && Left < speed * .8f;

    /// <summary>Flies through these points: after the present way, or at once when it hovers or stands.</summary>
    /// <param name="stops">Hovers at the last one, or stands there when that is on the ground.</param>
    public void Take(ReadOnlySpan<Vector3> through, float pace, bool stops = false)
    {
        number++;
        if (Flies)
        {
            next.Lead(number, now.End, now.End_Heading, through, pace, stops, World.Land);
            hasNext = true;
            return;
        }
        now.Lead(number, Object.Position, Vector3.Normalize(Object.Forward with { Y = .25f }), through, pace, stops, World.Land);
        Rise();
        speed = 0;
    }

    /// <summary>Comes down at a place, against the way that it has come.</summary>
    public void Take_To_Ground(Vector3 place, float pace)
    {
        var from = Flies ? now.End : Object.Position;
        var way = (place - from) with { Y = 0 };
        way = way.Length() > 1 ? Vector3.Normalize(way) : Vector3.Normalize(Object.Forward with { Y = 0 });
        Take([place - way * Approach + new Vector3(0, Approach_Height, 0), place - way * Flare + new Vector3(0, Flare_Height, 0), place],
            pace, stops: true);
    }

    /// <summary>Where the ground is flattest within some metres.</summary>
    public Vector3 Find_Landing(Vector3 near, float range = 15)
    {
        const int tries = 12;
        var (best, least) = (near, float.PositiveInfinity);
        for (var i = 0; i < tries; i++)
        {
            // A spiral of even steps leaves no side out.
            var at = near + Vector3.Transform(new(0, 0, range * i / tries), Angles.Turn(i * 137.5f));
            var steep = 1 - World.Land.Normal(at.X, at.Z).Y + World.Land.WaterDepth(at.X, at.Z);
            if (steep < least)
                (best, least) = (at, steep);
        }
        return World.Land.Grounded(best);
    }

    /// <summary>Turns to somebody where it hovers.</summary>
    public void Face(Vector3 point, float dt)
    {
        var aside = Math.Clamp(Angles.YawOf(Object.ToLocal(point)), -Hover_Turn, Hover_Turn);
        (bank, pitch) = (Angles.Ease(bank, 0, 3 * dt), Angles.Ease(pitch, 0, 3 * dt));
        Object.Rotation = Angles.Turn(Object.Yaw + aside * dt, pitch, bank);
    }

    /// <summary>How it holds its wings follows from its way, which all clients know.</summary>
    /// <param name="starts">It is about to leave the ground.</param>
    public void Show(Animator animator, bool starts)
    {
        var lands = Flies && now.Stops && MathF.Abs(now.End.Y - World.Land.Height(now.End)) < 1;
        var isSlow = !Flies || speed < Hovers_Below && gone > Left;
        animator.Set("flying", Aloft || starts);
        animator.Set("start_fly", Aloft);
        animator.Set("flyStationary", Aloft && !lands && isSlow);
        animator.Set("glide", Flies && speed > Glides_Above && (lands || Object.Forward.Y < -.12f));
        animator.Set("glideToLanding", lands && Left < Lands_Within);
    }

    /// <summary>From now on its feet carry it, or nothing does.</summary>
    public void End()
    {
        if (!Aloft)
            return;
        (Aloft, hasNext, speed, bank, pitch, roll) = (false, false, 0, 0, 0, 0);
        if (body.IsFull)
            return;
        Object.Yaw = Object.Yaw;
        Get<NavAgent>()?.Enabled = view.IsMine;
    }

    protected override void Wake()
    {
        view = Object.Need<NetView>();
        body = Object.Need<ActiveRagdoll>();
        gust = Object.Add<Gust>();
    }

    protected override void Step(float dt)
    {
        view.StatesPerSecond = Flies ? In_Flight : At_Rest;
        var above = Above_Ground;
        gust.Strength = Angles.Ease(gust.Strength, Aloft && above > 0 ? MathF.Max(0, 1 - above / Stirs_Below) : 0, 6 * dt);
        if (!Flies || body.State == BodyState.Ragdoll)
            return;
        Sweep(above, dt);
        // Downhill it is faster.
        var wanted = now.Pace * (1 - .35f * Heading(gone, 3).Y);
        if (now.Stops)
            wanted = MathF.Min(wanted, MathF.Sqrt(2 * Brake * Left) + .6f);
        speed = Angles.StepTowards(speed, wanted, (wanted > speed ? Push : Brake * 1.6f) * dt);
        gone += speed * dt + Make_Up(dt);
        if (hasNext && gone >= now.Length)
        {
            (gone, last_length) = (gone - now.Length, now.Length);
            (now, next, hasNext) = (next, now, false);
        }
        Object.Position = Point(gone) + beside;
        Turn(dt);
    }

    void Sweep(float above, float dt)
    {
        var sweeps = speed > Sweeps_From && above is > 0 and < Sweeps_Below;
        if (sweeps && !isLow)
            Sweeps?.Invoke();
        isLow = sweeps;
        if (sweeps && wake.Due(dt))
            World.Wake(Object.Position);
    }

    void Rise()
    {
        (Aloft, hasNext, gone, lag, last_length, beside) = (true, false, 0, 0, 0, default);
        Get<NavAgent>()?.Enabled = false;
    }

    /// <summary>It leans as its speed and the bend ahead ask for, and points where it flies.</summary>
    void Turn(float dt)
    {
        var reach = MathF.Max(4, speed * .45f);
        var (here, there) = (Heading(gone, 3), Heading(gone + reach, 4));
        var bend = Angles.Wrap(Angles.YawOf(there) - Angles.YawOf(here)) * Angles.Radians / reach;
        var lean = Math.Clamp(-MathF.Atan(speed * speed * bend / Gravity) / Angles.Radians * .85f, -Steepest, Steepest);
        bank = Angles.Ease(bank, lean, 3 * dt);
        var slope = -MathF.Asin(Math.Clamp(here.Y, -1, 1)) / Angles.Radians;
        pitch = Angles.Ease(pitch, slope * Pitches * Math.Clamp(speed / Carried_From, 0, 1), 4 * dt);
        roll = Spin > 0 ? Angles.Wrap(roll + Spin * dt) : Angles.Ease(roll, 0, 4 * dt);
        // The last metres of a way say little about where it points.
        var turn = now.Stops && Left < 4 ? 0 : Angles.Wrap(Angles.YawOf(here) - Object.Yaw);
        Object.Rotation = Angles.Turn(
            Object.Yaw + Math.Clamp(turn * MathF.Min(1, 10 * dt), -Quickest * dt, Quickest * dt), pitch, bank + roll);
    }

    float Above_Ground => Object.Position.Y - World.Land.Height(Object.Position);

    Vector3 Heading(float at, float reach)
    {
        var way = Point(at + reach) - Point(at - reach);
        return way.LengthSquared() < 1e-6f ? Object.Forward : Vector3.Normalize(way);
    }

    Vector3 Point(float at) => hasNext && at > now.Length ? next.Point(at - now.Length) : now.Point(at);
}
