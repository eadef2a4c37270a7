namespace Pawstead.Engine;

/// <summary>Legs, head and tail of a figure, hung on its trunk.</summary>
sealed partial class Figure
{
    // Radians below the level: steeper, the back would look broken at the shoulders.
    const float SteepestNeck = 1;

    void BendLeg(LegJoints joints, in Stand stand, bool fore, float hang)
    {
        var body = Rotations[anatomy.Parent(joints.Hip)];
        var hip = Positions[joints.Hip];
        var (upper, lower) = (rest[joints.Knee] - rest[joints.Hip], rest[joints.Ankle] - rest[joints.Knee]);
        var (a, b) = (upper.Length(), lower.Length());
        var sole = rest[joints.Ankle] - rest[joints.Foot];
        var foot = stand.At + new Vector3(0, rest[joints.Foot].Y, 0);
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, stand.Yaw);
        if (hang > 0)
            turn = Quaternion.Slerp(turn, body, Math.Clamp(hang, 0, 1));

        // The sole goes with the leg, so the heel rises when the foot is left behind.
        var line = hip - foot;
        var restLine = rest[joints.Hip] - rest[joints.Foot];
        var swing = MathF.Atan2(line.Z, line.Y) - MathF.Atan2(restLine.Z, restLine.Y);
        var lift = Math.Clamp(swing * (fore ? .9f : .7f), -.5f, 1.2f) + stand.Heel * Angles.Radians;
        var ankle = Vector3.Transform(sole, turn * Quaternion.CreateFromAxisAngle(Vector3.UnitX, lift));
        var lowest = (fore ? foreGround : hindGround) + rest[joints.Foot].Y;
        if (foot.Y + ankle.Y < lowest)
            ankle = Raised(ankle, lowest - foot.Y);

        // Out of reach, the ankle comes nearer to the line from foot to hip, and at last the foot leaves its place.
        var most = Anatomy.Straight * (a + b);
        var length = sole.Length();
        var away = line.Length();
        if (Vector3.Distance(hip, foot + ankle) > most)
        {
            var towards = line / away;
            var side = ankle - towards * Vector3.Dot(ankle, towards);
            var along = Math.Clamp((away * away + length * length - most * most) / (2 * away * length), -1, 1);
            ankle = length * (towards * along
                + (side.LengthSquared() > 1e-10f ? Vector3.Normalize(side) * MathF.Sqrt(1 - along * along) : default));
            if (away > most + length)
                foot = hip - towards * (most + length);
        }
        ankle += foot;

        var reach = ankle - hip;
        var far = Math.Clamp(reach.Length(), MathF.Abs(a - b) + .05f * a, a + b);
        var straight = Vector3.Normalize(reach);
        var restReach = Vector3.Normalize(upper + lower);
        // Knees bend the way they do at rest, turned with the leg forwards or backwards.
        var bend = upper - restReach * Vector3.Dot(upper, restReach);
        var seen = Vector3.Transform(straight, Quaternion.Conjugate(body));
        var angle = MathF.Atan2(restReach.Z, -restReach.Y) - MathF.Atan2(seen.Z, -seen.Y);
        bend = Vector3.Transform(bend, body * Quaternion.CreateFromAxisAngle(Vector3.UnitX, angle));
        bend = Vector3.Normalize(bend - straight * Vector3.Dot(bend, straight));
        var middle = (a * a - b * b + far * far) / (2 * far);
        var bulge = MathF.Sqrt(MathF.Max(0, a * a - middle * middle));
        var centre = hip + straight * middle;
        if (centre.Y + bend.Y * bulge < lowest)
            bend = Aside(straight, (lowest - centre.Y) / MathF.Max(bulge, 1e-4f), Vector3.Transform(upper with { Y = 0, Z = 0 }, body));
        var knee = centre + bend * bulge;

        Positions[joints.Knee] = knee;
        Positions[joints.Ankle] = ankle;
        Positions[joints.Foot] = foot;
        Rotations[joints.Hip] = Aim(body, upper, knee - hip);
        Rotations[joints.Knee] = Aim(Rotations[joints.Hip], lower, ankle - knee);
        Rotations[joints.Ankle] = Aim(turn, -sole, foot - ankle);
        // Toes stay flat on the ground until the foot leaves it.
        Rotations[joints.Foot] = turn * Quaternion.CreateFromAxisAngle(Vector3.UnitX, lift * (1 - stand.Load));
        foreach (var joint in (ReadOnlySpan<int>)[joints.Hip, joints.Knee, joints.Ankle, joints.Foot])
            Rotations[joint] *= anatomy.Posture[joint];
    }

    /// <summary>A leg that is also a wing: off the ground its clip leads it.</summary>
    void SpreadLeg(LegJoints leg, in Pose pose, float share)
    {
        // The arm is up before its fingers open, or they would sweep the ground.
        share = 1 - MathF.Pow(1 - Math.Clamp(share, 0, 1), 3);
        foreach (var joint in (ReadOnlySpan<int>)[leg.Hip, leg.Knee, leg.Ankle, leg.Foot])
        {
            var parent = anatomy.Parent(joint);
            if (joint != leg.Hip)
                Positions[joint] = Positions[parent] + Vector3.Transform(anatomy.Bone(joint), Rotations[parent]);
            Rotations[joint] = Quaternion.Slerp(Rotations[joint], Rotations[parent] * Led(pose, joint), share);
        }
    }

    Quaternion Led(in Pose pose, int joint)
    {
        var at = anatomy.Led[joint];
        return at < 0 ? Quaternion.Identity : Anatomy.Turned(new(pose.Led[at], pose.Led[at + 1], pose.Led[at + 2]), isLeft: at % 6 != 0);
    }

    /// <summary>The same bone with its end at another height.</summary>
    static Vector3 Raised(Vector3 bone, float height)
    {
        var length = bone.Length();
        height = MathF.Min(height, .95f * length);
        var level = new Vector2(bone.X, bone.Z);
        level *= MathF.Sqrt(length * length - height * height) / MathF.Max(level.Length(), 1e-4f);
        return new(level.X, height, level.Y);
    }

    /// <summary>Turns a knee that would bend into the ground outwards, until it rises by as much.</summary>
    static Vector3 Aside(Vector3 leg, float rise, Vector3 outwards)
    {
        var up = Vector3.Normalize(Vector3.UnitY - leg * leg.Y + new Vector3(0, 1e-4f, 0));
        var side = Vector3.Cross(leg, up);
        var share = Math.Clamp(rise / MathF.Max(up.Y, .01f), -1, 1);
        return up * share + side * MathF.CopySign(MathF.Sqrt(1 - share * share), Vector3.Dot(outwards, side));
    }

    /// <summary>How the neck is set: it turns about a point deep between the shoulders, not about its first joint.</summary>
    Neckline SetNeck(in Pose pose, Momentum momentum)
    {
        var chest = Rotations[anatomy.Chest];
        var forward = Vector3.Transform(Vector3.UnitZ, chest);
        var level = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(forward.X, forward.Z));
        // Upright the head keeps its own level, lying on the flank it goes with the chest.
        var carried = Quaternion.Slerp(level, chest, .25f + .75f * Math.Clamp(MathF.Abs(pose.Lean) / 60, 0, 1));
        var turn = pose.NeckTurn + momentum.Look;
        var head = carried * Angles.Turn(turn + pose.HeadTurn + momentum.Look * .5f, pose.Head + momentum.Nod, -pose.HeadTilt);

        var root = new Vector3(0, -.2f, -.05f) * anatomy.Leg;
        var pivot = Positions[anatomy.Chest] + Vector3.Transform(anatomy.Bone(anatomy.Necks[0]) + root, chest);
        var whole = rest[anatomy.Head] - rest[anatomy.Necks[0]] - root;
        var drop = pose.Nose * anatomy.Leg + momentum.ForeGround - pivot.Y - Vector3.Transform(anatomy.Nose, head).Y;
        return new(carried, head, pivot, root, turn, new Vector2(whole.Z, whole.Y).Length(), MathF.Atan2(whole.Y, whole.Z), drop);
    }

    /// <summary>How much lower the shoulders must be for the nose to get where it reaches.</summary>
    float Stoop(in Pose pose, Momentum momentum)
    {
        var neck = SetNeck(pose, momentum);
        return pose.Reach * (-neck.Drop - neck.Length * MathF.Sin(SteepestNeck));
    }

    void HoldHead(in Pose pose, Momentum momentum)
    {
        var neck = SetNeck(pose, momentum);
        var pitch = pose.Neck + momentum.Nod;
        if (pose.Reach > 0)
        {
            var steep = -MathF.Asin(Math.Clamp(neck.Drop / neck.Length, -1, 1));
            pitch = Angles.Ease(pitch, (neck.Rise + MathF.Min(steep, SteepestNeck)) / Angles.Radians, pose.Reach);
        }

        var at = neck.Pivot;
        for (var i = 0; i < anatomy.Necks.Length; i++)
        {
            var joint = anatomy.Necks[i];
            // From -1 at the root to 1 below the head.
            var along = anatomy.Necks.Length > 1 ? 2f * i / (anatomy.Necks.Length - 1) - 1 : 0;
            var rotation = neck.Carried * Angles.Turn(neck.Turn * (i + 1) / anatomy.Necks.Length, pitch + pose.NeckCurl * along);
            at += Vector3.Transform(i == 0 ? -neck.Root : anatomy.Bone(joint), i == 0 ? rotation : Rotations[anatomy.Necks[i - 1]]);
            Positions[joint] = at;
            Rotations[joint] = rotation;
        }
        Positions[anatomy.Head] = at + Vector3.Transform(anatomy.Bone(anatomy.Head), Rotations[anatomy.Necks[^1]]);
        Rotations[anatomy.Head] = neck.Head;

        if (anatomy.Jaw >= 0)
            Hang(anatomy.Jaw, Angles.Turn(0, pose.Jaw));
        for (var side = 0; side < 2; side++)
            if (anatomy.Ears[side] >= 0)
                Hang(anatomy.Ears[side], Angles.Turn((1 - side * 2) * pose.EarsOut, -pose.Ears - momentum.Ears));
        for (var i = 0; i < anatomy.Trunk.Length; i++)
        {
            var share = (i + 1f) / anatomy.Trunk.Length;
            Hang(anatomy.Trunk[i], Angles.Turn(
                (pose.TrunkSide + momentum.Trunk.Side(i)) / anatomy.Trunk.Length,
                -(pose.Trunk / anatomy.Trunk.Length + pose.TrunkCurl * share * 2 / anatomy.Trunk.Length) + momentum.Trunk.Up(i)));
            Lay(anatomy.Trunk, i, Vector3.Transform(Vector3.UnitZ, neck.Head) with { Y = 0 }, foreGround);
        }
    }

    void HangTail(in Pose pose, Momentum momentum)
    {
        var tail = anatomy.Tail;
        var tipped = MathF.Asin(Math.Clamp(Vector3.Transform(Vector3.UnitZ, Rotations[anatomy.Pelvis]).Y, -1, 1)) / Angles.Radians;
        var behind = Vector3.Transform(-Vector3.UnitZ, Rotations[anatomy.Pelvis]) with { Y = 0 };
        for (var i = 0; i < tail.Length; i++)
        {
            // Most of the lift is in the root of the tail, which also makes up for the tipping of the hips.
            var lift = i == 0 ? pose.Tail * .6f + .6f * tipped : pose.Tail * .4f / (tail.Length - 1);
            Hang(tail[i], Angles.Turn(
                -pose.TailSide / tail.Length + momentum.Tail.Side(i),
                lift + pose.TailCurl / tail.Length + momentum.Tail.Up(i)));
            Lay(tail, i, behind, hindGround);
        }
    }

    /// <summary>Tail or trunk lie on the ground where they would hang into it.</summary>
    /// <param name="aside">The way that the rest then takes.</param>
    void Lay(int[] chain, int link, Vector3 aside, float ground)
    {
        if (chain.Length == 1)
            return;
        var joint = chain[link];
        var bone = anatomy.Bone(chain[Math.Min(link + 1, chain.Length - 1)]);
        var end = Vector3.Transform(bone, Rotations[joint]);
        var lowest = .1f * anatomy.Leg + ground - Positions[joint].Y;
        if (end.Y >= lowest)
            return;
        var away = Vector3.Normalize(new Vector3(end.X, 0, end.Z) + aside * bone.Length());
        Rotations[joint] = Angles.FromTo(end, Raised(away * bone.Length(), lowest)) * Rotations[joint];
    }

    void Hang(int joint, Quaternion turn)
    {
        var parent = anatomy.Parent(joint);
        Positions[joint] = Positions[parent] + Vector3.Transform(anatomy.Bone(joint), Rotations[parent]);
        Rotations[joint] = Rotations[parent] * turn;
    }

    /// <summary>Turns a bone from where its parent would hold it into a direction.</summary>
    static Quaternion Aim(Quaternion parent, Vector3 bone, Vector3 direction) =>
        Angles.FromTo(Vector3.Transform(bone, parent), direction) * parent;

    /// <param name="Carried">How head and neck would stand without a pose of their own.</param>
    /// <param name="Root">From the first joint of the neck to its pivot.</param>
    /// <param name="Turn">Degrees to the right.</param>
    /// <param name="Length">From the pivot to the head, and its angle at rest.</param>
    /// <param name="Drop">How much higher than the pivot the head must be for the nose to reach its place.</param>
    readonly record struct Neckline(
        Quaternion Carried, Quaternion Head, Vector3 Pivot, Vector3 Root, float Turn, float Length, float Rise, float Drop);
}
