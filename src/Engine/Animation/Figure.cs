namespace Pawstead.Engine;

/// <summary>Bends the joints of a creature so that it holds a pose over its feet. Places are in the frame of its object.</summary>
sealed partial class Figure(Anatomy anatomy)
{
    // Degrees beyond which no leg carries.
    const float Toppled = 30;

    readonly Vector3[] rest = anatomy.Standing;
    readonly Stand[] stands = new Stand[4];
    float hips, shoulders, foreGround, hindGround;
    Sink hindSink, foreSink;

    public Vector3[] Positions { get; } = [.. anatomy.Rest];
    public Quaternion[] Rotations { get; } = [.. anatomy.Rest.Select(static _ => Quaternion.Identity)];

    /// <param name="way">Where the object is: the feet are given in the world.</param>
    /// <param name="height">How far below it the land is, for those that fly and swim.</param>
    public void Take(in Pose pose, Footwork feet, Momentum momentum, in GaitFigures gait, in Journey way, float height, float share,
        float dt)
    {
        var back = Quaternion.Conjugate(way.Rotation);
        for (var leg = 0; leg < 4; leg++)
        {
            ref readonly var foot = ref feet[leg];
            stands[leg] = new(Vector3.Transform(foot.At - way.Position, back) / way.Scale, Vector3.Transform(foot.Stance, back) / way.Scale,
                foot.Yaw - way.Yaw, foot.Load, foot.Heel + pose.Leg(leg).Heel);
        }
        HoldTrunk(pose, feet, momentum, gait, share, dt);
        (foreGround, hindGround) = (momentum.ForeGround - height * pose.Hang, momentum.HindGround - height * pose.Hang);
        if (MathF.Abs(pose.Lean) > Toppled || pose.Hang > 0)
            LayLegs(pose, height);
        HoldHead(pose, momentum);
        HangTail(pose, momentum);
        for (var leg = anatomy.First; leg < 4; leg++)
        {
            BendLeg(anatomy.Legs[leg], stands[leg], leg < 2, pose.Hang);
            if (MathF.Max(pose.Hang, pose.Spread) is > 0 and var aloft && anatomy.Led[anatomy.Legs[leg].Hip] >= 0)
                SpreadLeg(anatomy.Legs[leg], pose, aloft);
        }
        foreach (var joint in anatomy.Stiff)
            Hang(joint, Led(pose, joint));
    }

    void HoldTrunk(in Pose pose, Footwork feet, Momentum momentum, in GaitFigures gait, float share, float dt)
    {
        var size = anatomy.Leg;
        var bob = gait.Bob * size * share;
        // Down puts the underside of the trunk on the ground: the belly, or the flank when it lies on its side.
        var flank = MathF.Abs(MathF.Sin(pose.Lean * Angles.Radians));
        hips = Angles.Ease(rest[anatomy.Pelvis].Y, Lying(rest[anatomy.Pelvis].Y - anatomy.HindBelly), pose.Down)
            + (pose.Hips + momentum.Hips) * size + momentum.HindGround + bob * (feet[2].Support + feet[3].Support - 1);
        shoulders = Angles.Ease(rest[anatomy.Chest].Y, Lying(rest[anatomy.Chest].Y - anatomy.ForeBelly), pose.Down)
            + (pose.Shoulders + momentum.Shoulders) * size + momentum.ForeGround + bob * (feet[0].Support + feet[1].Support - 1);

        // Hind feet ahead and forefeet back: the animal is gathered for its next leap, its back round.
        var gathered = Math.Clamp((Ahead(2) + Ahead(3) - Ahead(0) - Ahead(1)) / (2 * size), -1, 1);
        var roll = gait.Roll * share * (feet[1].Support + feet[3].Support - feet[0].Support - feet[2].Support) / 2;
        var trunk = new Trunk(
            Angles.Turn(pose.Turn, 0, -pose.Lean - momentum.Lean - roll),
            pose.Arch + gait.Flex * share * gathered,
            (pose.Bend + momentum.Bend) / 2,
            // Hip and shoulder go with the foot that is ahead.
            Math.Clamp((Ahead(2) - Ahead(3)) / size, -1, 1) * 9,
            // On two legs the shoulders turn against the hips.
            Math.Clamp((Ahead(0) - Ahead(1)) / size, -1, 1) * (anatomy.IsTwoLegged ? -8 : 6),
            new(pose.Side * size + momentum.Side, 0, pose.Ahead * size),
            (pose.Tip + (anatomy.IsTwoLegged ? 40 * (momentum.Hips - momentum.Shoulders) : 0)) * Angles.Radians);

        hips -= hindSink.Value;
        shoulders -= foreSink.Value;
        PlaceTrunk(trunk);
        if (pose.Reach > 0 && Stoop(pose, momentum) is > 0 and var stoop)
        {
            shoulders -= stoop;
            PlaceTrunk(trunk);
        }
        var (fore, hind) = (Missing(0, 1), Missing(2, 3));
        foreSink.Follow(fore.Soon, feet[0].IsLed || feet[1].IsLed, size, dt);
        hindSink.Follow(hind.Soon, feet[2].IsLed || feet[3].IsLed, size, dt);
        if (fore.Now > 0 || hind.Now > 0)
        {
            shoulders -= foreSink.Give(fore.Now);
            hips -= hindSink.Give(hind.Now);
            PlaceTrunk(trunk);
        }

        float Lying(float belly) => Angles.Ease(belly, anatomy.HalfWidth, flank);
    }

    /// <summary>On its flank a creature stretches its legs to the side, not to the ground, and in the air they go with the trunk.</summary>
    void LayLegs(in Pose pose, float height)
    {
        var share = Math.Clamp(MathF.Max(pose.Hang, (MathF.Abs(pose.Lean) - Toppled) / (90 - Toppled)), 0, 1);
        for (var leg = anatomy.First; leg < 4; leg++)
        {
            var girdle = leg < 2 ? anatomy.Chest : anatomy.Pelvis;
            var own = pose.Leg(leg);
            var foot = rest[anatomy.Legs[leg].Foot] + new Vector3(own.X, own.Y, own.Z) * anatomy.Leg;
            var laid = Positions[girdle] + Vector3.Transform(foot - rest[girdle], Rotations[girdle]);
            laid.Y = MathF.Max(laid.Y - rest[anatomy.Legs[leg].Foot].Y, -height * pose.Hang);
            stands[leg] = stands[leg] with { At = Vector3.Lerp(stands[leg].At, laid, share) };
        }
    }

    /// <summary>How far a foot is ahead of where it stands at rest.</summary>
    float Ahead(int leg) => stands[leg].At.Z - rest[anatomy.Legs[leg].Foot].Z;

    void PlaceTrunk(in Trunk trunk)
    {
        var (pelvis, spine, chest) = (anatomy.Pelvis, anatomy.Spine, anatomy.Chest);
        var line = rest[chest] - rest[pelvis];
        // On four legs the trunk hangs between two heights. On two it tips about the hips.
        var pitch = trunk.Tip + (anatomy.IsTwoLegged ? 0
            : MathF.Atan2(line.Y, line.Z) - MathF.Asin(Math.Clamp((shoulders - hips) / anatomy.TrunkLength, -.97f, .97f)));
        var whole = trunk.Turn * Quaternion.CreateFromAxisAngle(Vector3.UnitX, pitch);
        Rotations[pelvis] = whole * Angles.Turn(trunk.HipTurn - trunk.Bend, -trunk.Arch / 2);
        Rotations[chest] = whole * Angles.Turn(trunk.ShoulderTurn + trunk.Bend, trunk.Arch / 2);
        Positions[pelvis] = default;
        if (spine >= 0)
        {
            Rotations[spine] = whole;
            Positions[spine] = Vector3.Transform(anatomy.Bone(spine), Rotations[pelvis]);
            Positions[chest] = Positions[spine] + Vector3.Transform(anatomy.Bone(chest), whole);
        }
        else
        {
            Positions[chest] = Vector3.Transform(line, Rotations[pelvis]);
        }
        var middle = (rest[pelvis] + rest[chest]) / 2 + trunk.Shift;
        var shift = anatomy.IsTwoLegged ? (rest[pelvis] + trunk.Shift) with { Y = hips }
            : new Vector3(middle.X, (hips + shoulders) / 2, middle.Z) - Positions[chest] / 2;
        Positions[pelvis] += shift;
        Positions[chest] += shift;
        if (spine >= 0)
            Positions[spine] += shift;
        for (var leg = anatomy.First; leg < 4; leg++)
            Positions[anatomy.Legs[leg].Hip] = Hip(leg);
    }

    /// <summary>The shoulder blade glides along the ribs with the foot, so a forelimb reaches further than its bones are long.</summary>
    Vector3 Hip(int leg)
    {
        var hip = anatomy.Legs[leg].Hip;
        var girdle = leg < 2 ? anatomy.Chest : anatomy.Pelvis;
        var bone = rest[hip] - rest[girdle];
        if (leg < 2)
            bone.Z += Math.Clamp(.3f * Ahead(leg), -Anatomy.Glide * anatomy.Leg, Anatomy.Glide * anatomy.Leg);
        return Positions[girdle] + Vector3.Transform(bone, Rotations[girdle]);
    }

    /// <summary>How much too high one end of the trunk is for its feet, and for their comfort.</summary>
    (float Now, float Soon) Missing(int left, int right)
    {
        var (a, b) = (Missing(left), Missing(right));
        return (MathF.Max(a.Now, b.Now), MathF.Max(a.Soon, b.Soon));
    }

    (float Now, float Soon) Missing(int leg)
    {
        var stand = stands[leg];
        if (stand.Load == 0)
            return (-1, -1);
        var joints = anatomy.Legs[leg];
        var hip = Positions[joints.Hip];
        var foot = stand.Stance + new Vector3(0, rest[joints.Foot].Y, 0);
        var across = (hip.X - foot.X) * (hip.X - foot.X) + (hip.Z - foot.Z) * (hip.Z - foot.Z);
        var (height, length) = (hip.Y - foot.Y, anatomy.Length(leg));
        return (stand.Load < 1 ? -1 : height - Above(length), stand.Load * (height - Above(Anatomy.Easy * length)));

        float Above(float reach) => MathF.Sqrt(MathF.Max(0, reach * reach - across));
    }

    /// <param name="Tip">Radians forwards.</param>
    readonly record struct Trunk(Quaternion Turn, float Arch, float Bend, float HipTurn, float ShoulderTurn, Vector3 Shift, float Tip);

    /// <param name="At">The point under the ball of the foot.</param>
    /// <param name="Stance">Where it stood last or will stand next.</param>
    /// <param name="Yaw">Radians.</param>
    readonly record struct Stand(Vector3 At, Vector3 Stance, float Yaw, float Load, float Heel);

    /// <summary>
    /// How far one end of the trunk has sunk for the reach of its legs. It comes up slowly: at a run a body stays low
    /// instead of bouncing.
    /// </summary>
    struct Sink
    {
        const float Deepest = .35f;

        Spring depth;
        float held;

        public readonly float Value => depth.Value;

        public void Follow(float missing, bool isFree, float size, float dt)
        {
            held = MathF.Max(MathF.Max(held - (isFree ? 2 : .16f) * size * dt, 0), depth.Value + missing);
            // Ground that is farther away is not reached by stooping: it swims, or falls.
            held = MathF.Min(held, Deepest * size);
            depth.Pull(held, 26, 1, dt);
        }

        public float Give(float missing)
        {
            missing = MathF.Max(missing, 0);
            depth.Value += missing;
            return missing;
        }
    }
}
