namespace Pawstead.Engine;

/// <summary>Bends the joints of a creature so that it holds a pose over its feet. Places are in the frame of its object.</summary>
sealed partial class Figure(Anatomy anatomy)
{
    // Degrees beyond which no leg carries.
    const float Toppled = 30;

    readonly Vector3[] rest = anatomy.Rest;
    readonly Stand[] stands = new Stand[4];
    float hips, shoulders;

    public Vector3[] Positions { get; } = [.. anatomy.Rest];
    public Quaternion[] Rotations { get; } = [.. anatomy.Rest.Select(static _ => Quaternion.Identity)];

    /// <param name="way">Where the object is: the feet are given in the world.</param>
    public void Take(in Pose pose, Footwork feet, Momentum momentum, in GaitFigures gait, in Journey way, float share)
    {
        var back = Quaternion.Conjugate(way.Rotation);
        for (var leg = 0; leg < 4; leg++)
        {
            ref readonly var foot = ref feet[leg];
            stands[leg] = new(Vector3.Transform(foot.At - way.Position, back) / way.Scale, foot.Yaw - way.Yaw, foot.Load,
                foot.Heel + pose.Leg(leg).Heel);
        }
        Hold_Trunk(pose, feet, momentum, gait, share);
        if (MathF.Abs(pose.Lean) > Toppled)
            Lay_Legs(pose);
        Hold_Head(pose, momentum);
        Hang_Tail(pose, momentum);
        for (var leg = 0; leg < 4; leg++)
            Bend_Leg(anatomy.Legs[leg], stands[leg], leg < 2, leg < 2 ? momentum.Fore_Ground : momentum.Hind_Ground);
        foreach (var joint in anatomy.Stiff)
            Hang(joint, Quaternion.Identity);
    }

    void Hold_Trunk(in Pose pose, Footwork feet, Momentum momentum, in GaitFigures gait, float share)
    {
        var size = anatomy.Leg;
        var bob = gait.Bob * size * share;
        // Down puts the underside of the trunk on the ground: the belly, or the flank when it lies on its side.
        var flank = MathF.Abs(MathF.Sin(pose.Lean * Angles.Radians));
        hips = Angles.Ease(rest[anatomy.Pelvis].Y, Lying(rest[anatomy.Pelvis].Y - anatomy.Hind_Belly), pose.Down)
            + (pose.Hips + momentum.Hips) * size + momentum.Hind_Ground + bob * (feet[2].Support + feet[3].Support - 1);
        shoulders = Angles.Ease(rest[anatomy.Chest].Y, Lying(rest[anatomy.Chest].Y - anatomy.Fore_Belly), pose.Down)
            + (pose.Shoulders + momentum.Shoulders) * size + momentum.Fore_Ground + bob * (feet[0].Support + feet[1].Support - 1);

        // Hind feet ahead and forefeet back: the animal is gathered for its next leap, its back round.
        var gathered = (Ahead(2) + Ahead(3) - Ahead(0) - Ahead(1)) / (2 * size);
        var roll = gait.Roll * share * (feet[1].Support + feet[3].Support - feet[0].Support - feet[2].Support) / 2;
        var trunk = new Trunk(
            Angles.Turn(pose.Turn, 0, -pose.Lean - momentum.Lean - roll),
            pose.Arch + gait.Flex * share * gathered,
            (pose.Bend + momentum.Bend) / 2,
            // Hip and shoulder go with the foot that is ahead.
            Math.Clamp((Ahead(2) - Ahead(3)) / size, -1, 1) * 9,
            Math.Clamp((Ahead(0) - Ahead(1)) / size, -1, 1) * 6,
            new(pose.Side * size + momentum.Side, 0, pose.Ahead * size));

        Place_Trunk(trunk);
        if (pose.Reach > 0 && Stoop(pose, momentum) is > 0 and var stoop)
        {
            shoulders -= stoop;
            Place_Trunk(trunk);
        }
        // Down where the planted feet would not be reached; the second look corrects what tipping the trunk changed.
        for (var look = 0; look < 2; look++)
        {
            var (fore, hind) = (MathF.Max(Missing(0), Missing(1)), MathF.Max(Missing(2), Missing(3)));
            if (fore <= 0 && hind <= 0)
                break;
            hips -= MathF.Max(0, hind);
            shoulders -= MathF.Max(0, fore);
            Place_Trunk(trunk);
        }

        float Lying(float belly) => Angles.Ease(belly, anatomy.Half_Width, flank);
    }

    /// <summary>On its flank a creature stretches its legs to the side, not to the ground.</summary>
    void Lay_Legs(in Pose pose)
    {
        var share = MathF.Min(1, (MathF.Abs(pose.Lean) - Toppled) / (90 - Toppled));
        for (var leg = 0; leg < 4; leg++)
        {
            var girdle = leg < 2 ? anatomy.Chest : anatomy.Pelvis;
            var own = pose.Leg(leg);
            var foot = rest[anatomy.Legs[leg].Foot] + new Vector3(own.X, own.Y, own.Z) * anatomy.Leg;
            var laid = Positions[girdle] + Vector3.Transform(foot - rest[girdle], Rotations[girdle]);
            laid.Y = MathF.Max(laid.Y - rest[anatomy.Legs[leg].Foot].Y, 0);
            stands[leg] = stands[leg] with { At = Vector3.Lerp(stands[leg].At, laid, share) };
        }
    }

    /// <summary>How far a foot is ahead of where it stands at rest.</summary>
    float Ahead(int leg) => stands[leg].At.Z - rest[anatomy.Legs[leg].Foot].Z;

    void Place_Trunk(in Trunk trunk)
    {
        var (pelvis, spine, chest) = (anatomy.Pelvis, anatomy.Spine, anatomy.Chest);
        var line = rest[chest] - rest[pelvis];
        var pitch = MathF.Atan2(line.Y, line.Z) - MathF.Asin(Math.Clamp((shoulders - hips) / anatomy.Trunk_Length, -.97f, .97f));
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
        var shift = new Vector3(middle.X, (hips + shoulders) / 2, middle.Z) - Positions[chest] / 2;
        Positions[pelvis] += shift;
        Positions[chest] += shift;
        if (spine >= 0)
            Positions[spine] += shift;
        for (var leg = 0; leg < 4; leg++)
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

    /// <summary>How much too high the hip is for its foot.</summary>
    float Missing(int leg)
    {
        var stand = stands[leg];
        if (stand.Load == 0)
            return 0;
        var joints = anatomy.Legs[leg];
        var hip = Positions[joints.Hip];
        var foot = stand.At + new Vector3(0, rest[joints.Foot].Y, 0);
        var length = anatomy.Length(leg);
        var across = (hip.X - foot.X) * (hip.X - foot.X) + (hip.Z - foot.Z) * (hip.Z - foot.Z);
        return stand.Load * (hip.Y - foot.Y - MathF.Sqrt(MathF.Max(0, length * length - across)));
    }

    readonly record struct Trunk(Quaternion Turn, float Arch, float Bend, float HipTurn, float ShoulderTurn, Vector3 Shift);

    /// <param name="At">The point under the ball of the foot.</param>
    /// <param name="Yaw">Radians.</param>
    readonly record struct Stand(Vector3 At, float Yaw, float Load, float Heel);
}
