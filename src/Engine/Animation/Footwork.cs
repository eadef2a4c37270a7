namespace Pawstead.Engine;

/// <summary>
/// Sets the feet of a creature. A foot that carries stays where it landed, however the body moves over it;
/// the others swing to where the body will need them. Places are in the world.
/// </summary>
sealed class Footwork(Anatomy anatomy)
{
    readonly Foot[] feet = new Foot[4];
    bool placed;

    public ref readonly Foot this[int leg] => ref feet[leg];

    /// <summary>The next step begins with the feet under the body, as after a jump or a fall.</summary>
    public void Forget() => placed = false;

    /// <param name="cycle">The moment of the gait, 0 to 1.</param>
    public void Step(in Journey way, in Pose pose, in GaitFigures gait, in Stride stride, float cycle, in Footing ground, float dt)
    {
        for (var leg = 0; leg < 4; leg++)
            Step(leg, way, pose, gait, stride, cycle, ground, dt);
        placed = true;
    }

    void Step(int leg, in Journey way, in Pose pose, in GaitFigures gait, in Stride stride, float cycle, in Footing ground, float dt)
    {
        ref var foot = ref feet[leg];
        var size = anatomy.Leg * way.Scale;
        var own = pose.Leg(leg);
        var rest = anatomy.Rest[anatomy.Legs[leg].Foot];
        var track = 1 + (gait.Track - 1) * stride.Share;
        var home = new Vector3(rest.X * track + own.X * anatomy.Leg, 0, rest.Z + own.Z * anatomy.Leg) * way.Scale;
        var wish = way.Position + Vector3.Transform(home, way.Rotation);
        var phase = cycle - gait.Landings[leg];
        phase -= MathF.Floor(phase);
        foot.Ground = (ground.On(foot.At).Y - way.Position.Y) / way.Scale;
        foot.Support = phase < stride.Duty ? MathF.Sin(MathF.PI * phase / stride.Duty) : 0;
        if (phase < stride.Duty && foot.HasSwung)
        {
            // The moment of landing may fall between two ticks.
            if (foot.Swing > 0)
                phase = 1;
            else
                foot.HasSwung = false;
        }

        if (!placed)
        {
            foot = new() { At = ground.On(wish), Yaw = way.Yaw, Load = 1 };
            return;
        }
        if (pose.Loose > .5f || own.Y > .01f)
        {
            // The clip leads this foot.
            if (!foot.IsLed)
                foot.Drift = foot.At - ground.On(wish);
            (foot.IsLed, foot.Swing, foot.Load) = (true, 0, 0);
            foot.Drift *= MathF.Exp(-10 * dt);
            foot.At = ground.On(wish) + foot.Drift + new Vector3(0, own.Y * size, 0);
            foot.Yaw = way.Yaw;
            foot.Heel = Angles.Ease(foot.Heel, 0, 10 * dt);
            return;
        }
        if (foot.IsLed)
        {
            foot.IsLed = false;
            foot.At = ground.On(foot.At);
        }

        var astray = Vector2.Distance(new(foot.At.X, foot.At.Z), new(wish.X, wish.Z));
        if (foot.Swing == 0)
        {
            foot.Load = 1;
            foot.Heel = 0;
            var due = stride.Rate > .3f && phase >= stride.Duty && !foot.HasSwung && 1 - phase > .3f * (1 - stride.Duty);
            var strained = astray > .8f * size;
            var astrayAtRest = stride.Rate <= .3f && astray > .12f * size + .6f * foot.Patience * size && Others_Stand(leg);
            if (!due && !strained && !astrayAtRest)
            {
                foot.Patience = MathF.Max(0, foot.Patience - dt);
                return;
            }
            foot.From = foot.At;
            foot.HasSwung = due;
            foot.Left = due ? 1 : Settling_Seconds(size);
        }

        // The body goes on while the foot swings, and half a stance more until it stands above the foot.
        var untilLanding = 1 - phase;
        foot.Left -= dt;
        var left = foot.HasSwung && stride.Rate > 0 ? MathF.Min(foot.Left, untilLanding / stride.Rate) : foot.Left;
        var ahead = foot.HasSwung ? untilLanding + stride.Duty / 2 : left * stride.Rate + stride.Duty / 4;
        var turn = stride.Turn * ahead;
        var goal = way.Position + Vector3.Transform(stride.Way * ahead, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn / 2))
            + Vector3.Transform(home, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn) * way.Rotation);
        foot.Swing = left <= dt / 2 ? 1 : foot.Swing + (1 - foot.Swing) * MathF.Min(1, dt / (left + dt));
        var t = foot.Swing;
        if (t >= .999f)
        {
            foot.At = ground.On(goal);
            (foot.Swing, foot.Load, foot.Heel, foot.Yaw, foot.Patience) = (0, 1, 0, way.Yaw + turn, .1f);
            return;
        }
        var (start, end) = (ground.On(foot.From), ground.On(goal));
        // Up before it leaves, and over its place before it comes down.
        var at = Vector3.Lerp(start, end, Smooth((t - .05f) / .87f));
        var far = Math.Clamp(Vector3.Distance(start, end) / (.7f * size), .3f, 1);
        at.Y += gait.Lift * size * far * MathF.Sin(MathF.PI * MathF.Pow(t, .8f));
        foot.At = at;
        foot.Heel = gait.Fold * far * MathF.Sin(MathF.PI * MathF.Pow(t, .75f));
        foot.Load = Smooth((t - .75f) * 4) + Smooth((.2f - t) * 5);
        foot.Yaw = way.Yaw + turn * t;
    }

    bool Others_Stand(int leg)
    {
        for (var other = 0; other < 4; other++)
            if (other != leg && feet[other].Swing > 0 && (other ^ leg) != 3)
                return false;
        return true;
    }

    // Large animals settle more slowly.
    static float Settling_Seconds(float size) => .28f * MathF.Sqrt(size / .6f);

    static float Smooth(float x)
    {
        x = Math.Clamp(x, 0, 1);
        return x * x * (3 - 2 * x);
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

        /// <summary>1 while the foot stands, and rising to it shortly before: the body must stay in reach.</summary>
        public float Load;

        /// <summary>How much the leg pushes in the gait: 0 at landing and lifting, 1 halfway.</summary>
        public float Support;

        internal Vector3 From, Drift;
        internal float Swing, Left, Patience;
        internal bool HasSwung, IsLed;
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
    public Vector3 On(Vector3 at) =>
        at with { Y = Weight == 0 ? Centre.Y : Centre.Y + (Land.Height(at.X, at.Z) - Centre.Y) * Weight };
}
