namespace Pawstead.Engine;

/// <summary>The joints of a blueprint by what they are for, and the measures that make one clip fit every build.</summary>
sealed class Anatomy
{
    // Bones never stretch to their full length: a straight knee looks broken.
    public const float Straight = .985f;

    // The share of its length up to which a leg carries with ease.
    public const float Easy = .97f;

    // The way of the shoulder blade along the ribs, in leg lengths.
    public const float Glide = .13f;

    readonly Blueprint blueprint;

    public Anatomy(Blueprint blueprint)
    {
        this.blueprint = blueprint;
        Rest = [.. blueprint.Joints.Select(static joint => joint.Position)];
        (Pelvis, Chest, Head, Jaw) = (Needed("pelvis"), Needed("chest"), Needed("head"), blueprint.JointIndex("jaw"));
        Spine = blueprint.JointIndex("spine");
        Necks = [.. Chain("neck").Prepend(blueprint.JointIndex("neck")).Where(static joint => joint >= 0).Distinct()];
        if (Necks.Length == 0)
            throw new ContentException($"{blueprint.Name}: the animal has no joint 'neck'.");
        (Tail, Trunk) = ([.. Chain("tail")], [.. Chain("trunk")]);
        Ears = [blueprint.JointIndex("ear.L"), blueprint.JointIndex("ear.R")];
        First = blueprint.JointIndex(blueprint.LegJoints["fore"][0] + ".R") >= 0 ? 0 : 2;
        var hind = LegsOf("hind");
        Legs = [.. First == 0 ? LegsOf("fore") : hind, .. hind];
        int[] moved = [Pelvis, Spine, Chest, Head, Jaw, .. Necks, .. Tail, .. Trunk, .. Ears,
            .. Legs.SelectMany(static leg => new[] { leg.Hip, leg.Knee, leg.Ankle, leg.Foot })];
        Stiff = [.. Enumerable.Range(0, Rest.Length).Except(moved)];
        (Standing, Posture) = ([.. Rest], [.. Rest.Select(static _ => Quaternion.Identity)]);
        foreach (var leg in Legs)
            Stand(leg);
        Led = [.. Rest.Select(static _ => -1)];
        Leg = Rest[Legs[0].Hip].Y;
        Stance = 2 * Enumerable.Range(0, 4).Min(Reach);
        TrunkLength = Vector3.Distance(Rest[Pelvis], Rest[Chest]);

        var flesh = blueprint.Body.Parts.OfType<Capsule>().Where(static part => part.Kind == CapsuleKind.Flesh).ToArray();
        ForeBelly = Lowest(flesh, Chest, .5f * Leg);
        HindBelly = Lowest(flesh, Pelvis, .6f * Leg);
        HalfWidth = flesh.Where(part => IsTrunk(part.Joint)).Select(static part => part.From.X + part.FromRadius * part.Flat)
            .DefaultIfEmpty(.25f * Leg).Max();
        var muzzle = flesh.Where(static part => part.Joint == "head")
            .SelectMany(static part => new[] { (At: part.From, Radius: part.FromRadius), (At: part.To, Radius: part.ToRadius) })
            .Select(static end => end.At with { X = 0, Z = end.At.Z + end.Radius })
            .DefaultIfEmpty(Rest[Head] + new Vector3(0, 0, .4f * Leg));
        Nose = muzzle.MaxBy(static end => end.Z) - Rest[Head];
    }

    /// <summary>Where the joints are as they are drawn.</summary>
    public Vector3[] Rest { get; }

    /// <summary>
    /// Where they are when the animal stands, and how they are turned then. Only wings on which it walks are drawn otherwise: spread.
    /// </summary>
    public Vector3[] Standing { get; }
    public Quaternion[] Posture { get; }
    public int Pelvis { get; }
    public int Spine { get; }
    public int Chest { get; }
    public int[] Necks { get; }
    public int Head { get; }
    public int Jaw { get; }

    /// <summary>Left and right, -1 where there is none.</summary>
    public int[] Ears { get; }
    public int[] Tail { get; }
    public int[] Trunk { get; }

    /// <summary>Fore left, fore right, hind left, hind right.</summary>
    public LegJoints[] Legs { get; }

    /// <summary>The first leg that carries: 0, or 2 for an animal on two legs. There the missing ones are doubles of the others.</summary>
    public int First { get; }
    public bool IsTwoLegged => First == 2;

    /// <summary>For each joint the place of its turn in <see cref="Pose.Led"/>, or -1 when no clip leads it.</summary>
    public int[] Led { get; }

    /// <summary>Joints that only go with their parents.</summary>
    public int[] Stiff { get; }

    /// <summary>Height of the shoulder joint: the measure of most lengths.</summary>
    public float Leg { get; }
    public float TrunkLength { get; }

    /// <summary>How far the body can go over a standing foot before it must sink.</summary>
    public float Stance { get; }

    /// <summary>Height of the underside of chest and loins, and half the width of the trunk.</summary>
    public float ForeBelly { get; }
    public float HindBelly { get; }
    public float HalfWidth { get; }

    /// <summary>The tip of the muzzle, from the joint of the head.</summary>
    public Vector3 Nose { get; }

    public int Parent(int joint) => blueprint.Joints[joint].Parent;

    /// <summary>From its parent to the joint, as it is drawn.</summary>
    public Vector3 Bone(int joint) => Rest[joint] - Rest[Parent(joint)];

    /// <summary>
    /// Raised, then swept back, then twisted, in degrees: the way a shoulder moves a wing. The left side is the mirror of the right.
    /// </summary>
    public static Quaternion Turned(Vector3 turn, bool isLeft)
    {
        turn *= Angles.Radians;
        var side = isLeft ? -1 : 1;
        return Quaternion.CreateFromAxisAngle(Vector3.UnitZ, side * turn.X) * Quaternion.CreateFromAxisAngle(Vector3.UnitY, side * turn.Y)
            * Quaternion.CreateFromAxisAngle(Vector3.UnitX, turn.Z);
    }

    /// <summary>A leg from hip to the ball of the foot, as straight as it gets.</summary>
    public float Length(int leg) =>
        Straight * (Bone(Legs[leg].Knee).Length() + Bone(Legs[leg].Ankle).Length()) + .95f * Bone(Legs[leg].Foot).Length();

    /// <summary>How far ahead a foot gets when the hip is allowed to sink by a sixteenth.</summary>
    float Reach(int leg)
    {
        var easy = Easy * Length(leg);
        var height = .94f * (Standing[Legs[leg].Hip].Y - Standing[Legs[leg].Foot].Y);
        var reach = MathF.Sqrt(MathF.Max(.04f * height * height, easy * easy - height * height));
        return leg < 2 ? reach + Glide * Leg : reach;
    }

    /// <summary>
    /// From now on clips lead this joint and its twin. Gives the place of its turn, or -1 when the body moves it by itself.
    /// </summary>
    /// <param name="joint">In the middle, or at the right.</param>
    public int Lead(int joint)
    {
        var isLeg = blueprint.LegJoints.Values.Any(leg => leg.Contains(blueprint.Joints[joint].Name[..^2]));
        if (!Stiff.Contains(joint) && !isLeg)
            return -1;
        if (Led[joint] < 0)
        {
            // Right and left stand side by side.
            var next = Led.Max() is >= 0 and var last ? last / 6 * 6 + 6 : 0;
            if (next >= 3 * Pose.MostLed)
                throw new ContentException($"{blueprint.Name}: clips lead at most {Pose.MostLed / 2} pairs of joints.");
            (Led[blueprint.Twin(joint)], Led[joint]) = (next + 3, next);
        }
        return Led[joint];
    }

    void Stand(LegJoints leg)
    {
        var turn = Quaternion.Identity;
        foreach (var joint in (ReadOnlySpan<int>)[leg.Hip, leg.Knee, leg.Ankle, leg.Foot])
        {
            if (joint != leg.Hip)
                Standing[joint] = Standing[Parent(joint)] + Vector3.Transform(Bone(joint), turn);
            var name = blueprint.Joints[joint].Name;
            Posture[joint] = turn *= Turned(blueprint.Stances.GetValueOrDefault(name[..^2]), name.EndsWith(".L"));
        }
    }

    bool IsTrunk(string joint) => joint is "pelvis" or "spine" or "chest";

    float Lowest(Capsule[] flesh, int joint, float otherwise) =>
        flesh.Where(part => part.Joint == blueprint.Joints[joint].Name)
            .Select(static part => MathF.Min(part.From.Y - part.FromRadius, part.To.Y - part.ToRadius)).DefaultIfEmpty(otherwise).Min();

    IEnumerable<int> Chain(string name)
    {
        for (var i = 1; i <= 9; i++)
            if (blueprint.JointIndex(name + i) is >= 0 and var joint)
                yield return joint;
    }

    LegJoints[] LegsOf(string pair)
    {
        var names = blueprint.LegJoints[pair];
        return [Leg(".L"), Leg(".R")];

        LegJoints Leg(string side) =>
            new(Needed(names[0] + side), Needed(names[1] + side), Needed(names[2] + side), Needed(names[3] + side));
    }

    int Needed(string joint) => blueprint.JointIndex(joint) is >= 0 and var found ? found
        : throw new ContentException($"{blueprint.Name}: the animal has no joint '{joint}', so it cannot be moved.");
}

/// <summary>The joints of a leg: hip or shoulder, knee or elbow, ankle or wrist, and the ball of the foot.</summary>
readonly record struct LegJoints(int Hip, int Knee, int Ankle, int Foot);
