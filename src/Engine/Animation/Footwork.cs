namespace Pawstead.Engine;

/// <summary>
/// Sets the feet of a creature. A foot that carries stays where it landed, however the body moves over it;
/// the others swing to where the body will need them. Places are in the world.
/// </summary>
sealed class Footwork(Anatomy anatomy)
{
    readonly Foot[] feet = new Foot[4];
    bool placed;

    // The present tick, for all four feet.
    Journey way;
    GaitFigures gait;
    Stride stride;
    Footing ground;
    float size, dt, firm;

    public ref readonly Foot this[int leg] => ref feet[leg];

    /// <summary>The next step begins with the feet under the body, as after a jump or a fall.</summary>
    public void Forget() => placed = false;

    /// <param name="cycle">The moment of the gait, 0 to 1.</param>
    public void Step(in Journey way, in Pose pose, in GaitFigures gait, in Stride stride, float cycle, in Footing ground, float dt)
    {
        (this.way, this.gait, this.stride, this.ground, this.dt) = (way, gait, stride, ground, dt);
        size = anatomy.Leg * way.Scale;
        // The leap of a small animal passes a foot within a tick or two: the body need not care for its reach.
        firm = stride.Way.Length() * stride.Rate * dt < .4f * anatomy.Stance * way.Scale ? 1 : 0;
        for (var leg = anatomy.First; leg < 4; leg++)
        {
            ref var foot = ref feet[leg];
            var own = pose.Leg(leg);
            var rest = anatomy.Standing[anatomy.Legs[leg].Foot];
            var track = 1 + (gait.Track - 1) * stride.Share;
            var home = new Vector3(rest.X * track + own.X * anatomy.Leg, 0, rest.Z + own.Z * anatomy.Leg) * way.Scale;
            var under = way.Position + Vector3.Transform(home, way.Rotation);
            var phase = Phase(ref foot, cycle - gait.Landings[leg]);

            if (!placed)
                foot = new() { At = ground.On(under), Yaw = way.Yaw, Load = 1 };
            else if (pose.Loose > .5f || own.Y > .01f)
                Lead(ref foot, ground.On(under), own.Y * size);
            else
            {
                if (foot.IsLed)
                    (foot.IsLed, foot.At) = (false, ground.On(foot.At));
                if (foot.Swing > 0 || Lifts(leg, under, phase))
                    Swing(ref foot, home, under, 1 - phase);
            }
            foot.Ground = (ground.On(foot.At).Y - way.Position.Y) / way.Scale;
            if (foot.Swing == 0)
                foot.Stance = foot.At - way.Position;
        }
        if (anatomy.First == 2)
            (feet[0], feet[1]) = (feet[2], feet[3]);
        placed = true;
    }

    float Phase(ref Foot foot, float phase)
    {
        phase -= MathF.Floor(phase);
        foot.Support = phase < stride.Duty ? MathF.Sin(MathF.PI * phase / stride.Duty) : 0;
        if (phase >= stride.Duty || !foot.HasStepped)
            return phase;
        // The moment of landing may fall between two ticks.
        if (foot.Swing > 0)
            return 1;
        foot.HasStepped = false;
        return phase;
    }

    /// <summary>The clip moves this foot.</summary>
    void Lead(ref Foot foot, Vector3 under, float height)
    {
        if (!foot.IsLed)
            foot.Drift = foot.At - under;
        (foot.IsLed, foot.Swing, foot.Load) = (true, 0, 0);
        foot.Drift *= MathF.Exp(-10 * dt);
        foot.At = under + foot.Drift + new Vector3(0, height, 0);
        foot.Yaw = way.Yaw;
        foot.Heel = Angles.Ease(foot.Heel, 0, 10 * dt);
    }

    bool Lifts(int leg, Vector3 under, float phase)
    {
        ref var foot = ref feet[leg];
        (foot.Load, foot.Heel) = (firm, 0);
        var astray = Vector2.Distance(new(foot.At.X, foot.At.Z), new(under.X, under.Z));
        var isMoving = stride.Rate > .3f;
        var isDue = isMoving && phase >= stride.Duty && !foot.HasStepped && 1 - phase > .3f * (1 - stride.Duty);
        var isLeftBehind = astray > .6f * anatomy.Stance * way.Scale;
        foot.Patience = MathF.Max(0, foot.Patience - dt);
        var comesHome = !isMoving && astray > (.12f + .6f * foot.Patience) * size && OthersStand(leg);
        if (!isDue && !isLeftBehind && !comesHome)
            return false;
        foot.From = foot.At;
        foot.HasStepped = isDue;
        // Large animals settle more slowly.
        foot.Left = isDue ? 1 : .28f * MathF.Sqrt(size / .6f);
        return true;
    }

    bool OthersStand(int leg)
    {
        for (var other = anatomy.First; other < 4; other++)
            if (other != leg && feet[other].Swing > 0 && (other ^ leg) != 3)
                return false;
        return true;
    }

    /// <param name="home">Where the foot stands at rest, seen from the object.</param>
    /// <param name="under">The same place in the world, now.</param>
    /// <param name="untilLanding">The share of the cycle that is left.</param>
    void Swing(ref Foot foot, Vector3 home, Vector3 under, float untilLanding)
    {
        // The body goes on while the foot swings, and half a stance more until it stands above the foot.
        foot.Left -= dt;
        var left = foot.HasStepped && stride.Rate > 0 ? MathF.Min(foot.Left, untilLanding / stride.Rate) : foot.Left;
        var halfStance = foot.HasStepped ? stride.Duty / 2 : stride.Duty / 4;
        var ahead = halfStance + (foot.HasStepped ? untilLanding : left * stride.Rate);
        var turn = stride.Turn * ahead;
        var goal = ground.On(way.Position + Vector3.Transform(stride.Way * ahead, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn / 2))
            + Vector3.Transform(home, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn) * way.Rotation));

        foot.Swing = left <= dt / 2 ? 1 : foot.Swing + (1 - foot.Swing) * MathF.Min(1, dt / (left + dt));
        var t = foot.Swing;
        foot.Yaw = way.Yaw + turn * t;
        if (t >= .999f)
        {
            (foot.At, foot.Swing, foot.Load, foot.Heel, foot.Patience) = (goal, 0, firm, 0, .1f);
            return;
        }
        // Up before it leaves, and over its place before it comes down.
        var start = ground.On(foot.From);
        var far = Math.Clamp(Vector3.Distance(start, goal) / (.7f * size), .3f, 1);
        foot.At = Near(under, Vector3.Lerp(start, goal, Angles.Soft((t - .05f) / .9f)));
        foot.At.Y += gait.Lift * size * far * MathF.Sin(MathF.PI * MathF.Pow(t, .8f));
        foot.Heel = gait.Fold * far * MathF.Sin(MathF.PI * MathF.Pow(t, .75f));
        // The body gives before the foot lands, and comes up when it has left.
        foot.Load = firm * (t < .5f ? Angles.Soft(1 - t * 4) : Angles.Soft((t - .7f) / .3f));
        if (t >= .5f)
            foot.Stance = Vector3.Transform(home, way.Rotation) + stride.Way * halfStance + new Vector3(0, goal.Y - way.Position.Y, 0);
    }

    /// <summary>A body in flight takes its feet along: none stays further behind or ahead than a leg would swing.</summary>
    Vector3 Near(Vector3 under, Vector3 at)
    {
        var (x, z) = (at.X - under.X, at.Z - under.Z);
        var distance = MathF.Sqrt(x * x + z * z);
        var free = .52f * anatomy.Stance * way.Scale;
        if (distance <= free)
            return at;
        var more = .3f * free;
        var share = (free + more * (1 - MathF.Exp((free - distance) / more))) / distance;
        return new(under.X + x * share, at.Y, under.Z + z * share);
    }

    /// <summary>A foot: the point under its ball.</summary>
    public struct Foot
    {
        public Vector3 At;
        public float Yaw;

        /// <summary>How much higher than the object the ground below is, in the measure of the object.</summary>
        public float Ground;

        /// <summary>Degrees that the wrist is folded.</summary>
        public float Heel;

        /// <summary>1 while the foot stands, more than 0 shortly after and before.</summary>
        public float Load;

        /// <summary>Where the foot stood last or will stand next, from the object: what the body must stay in reach of.</summary>
        public Vector3 Stance;

        /// <summary>How much the leg pushes in the gait: 0 at landing and lifting, 1 halfway.</summary>
        public float Support;

        /// <summary>The clip moves it.</summary>
        public bool IsLed;

        internal Vector3 From, Drift;
        internal float Swing, Left, Patience;
        internal bool HasStepped;
    }
}

/// <summary>Where a creature is, and how it moves: what its feet must follow.</summary>
/// <param name="Yaw">Radians.</param>
/// <param name="Velocity">Metres a second.</param>
/// <param name="TurnRate">Radians a second, to the right.</param>
readonly record struct Journey(Vector3 Position, Quaternion Rotation, float Yaw, float Scale, Vector3 Velocity, float TurnRate);

/// <summary>What a gait makes of the present speed.</summary>
/// <param name="Rate">Cycles a second.</param>
/// <param name="Duty">The share of the cycle that a foot stands.</param>
/// <param name="Way">Metres of the body in one cycle.</param>
/// <param name="Turn">Radians of the body in one cycle.</param>
/// <param name="Share">0 at rest, 1 from a slow walk on.</param>
readonly record struct Stride(float Rate, float Duty, Vector3 Way, float Turn, float Share);

/// <summary>The ground as feet find it: the land, or the level of the object where the land does not count.</summary>
readonly record struct Footing(Land Land, Vector3 Centre, float Weight)
{
    public Vector3 On(Vector3 at) => at with { Y = Weight == 0 ? Centre.Y : Centre.Y + Rise(at) * Weight };

    /// <summary>No foot stands on a wall or over an edge: the steeper it is beyond what can be walked, the less it counts.</summary>
    float Rise(Vector3 at)
    {
        var rise = Land.Height(at.X, at.Z) - Centre.Y;
        var most = .05f + 1.2f * Vector2.Distance(new(at.X, at.Z), new(Centre.X, Centre.Z));
        return MathF.Abs(rise) <= most ? rise : most * most / rise;
    }
}
