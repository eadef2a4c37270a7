using System.Collections.Concurrent;

namespace Pawstead.Engine;

/// <summary>What a creature's body is made of where it can be touched and fall: a piece of flesh around a bone.</summary>
/// <param name="Joint">The joint that the piece hangs on. Both ends are measured from there, as the animal stands at rest.</param>
/// <param name="Parent">The piece that holds this one, -1 for the pelvis.</param>
/// <param name="Pivot">Where it is held, in the frame of the animal at rest.</param>
/// <param name="Mass">In kilograms at full size.</param>
sealed record Limb(BodyRegion Region, int Joint, int Parent, Vector3 Pivot, Vector3 From, Vector3 To, float Radius, float Mass)
{
    // A slice of the trunk as shares of its radius: to the side, and up. On its narrow breastbone no limp body stays upright.
    static readonly Vector2[] slice = [new(.25f, -.95f), new(.8f, -.3f), new(.8f, .45f), new(.3f, .95f)];

    /// <summary>The trunk has flat flanks, on which it comes to lie. All else is round.</summary>
    public Shape Shape
    {
        get
        {
            if (!IsTrunk)
                return Shape.Capsule(From, To, Radius);
            var along = Vector3.Normalize(To - From);
            var up = Vector3.Normalize(Vector3.UnitY - along * along.Y);
            return Shape.Hull([.. from end in new[] { From - along * Radius / 2, To + along * Radius / 2 }
                from corner in slice
                from side in new[] { -1, 1 }
                select end + Radius * (side * corner.X * Vector3.UnitX + corner.Y * up)]);
        }
    }

    public bool IsTrunk { get; init; }
}

/// <summary>
/// The pieces of an animal's body, found from its flesh and joints. All clients count them in this order: pelvis, chest, neck,
/// head, the legs (fore left, fore right, hind left, hind right, each upper before lower), then tail, trunk and wings.
/// </summary>
sealed class Limbs
{
    static readonly ConcurrentDictionary<Blueprint, Limbs> known = [];

    // The fur gives way where the body lies.
    const float Firm = .85f;
    // Of flesh and fur together.
    const float Density = 600;

    readonly Blueprint blueprint;
    readonly List<Limb> limbs = [];

    Limbs(Blueprint blueprint)
    {
        this.blueprint = blueprint;
        var anatomy = new Anatomy(blueprint);
        var rest = anatomy.Rest;
        var trunk = anatomy.Spine < 0 ? anatomy.Chest : anatomy.Spine;

        Add(BodyRegion.Spine, -1, anatomy.Pelvis);
        Add(BodyRegion.Chest, 0, anatomy.Chest, anatomy.Spine);
        limbs[0] = limbs[0] with { IsTrunk = true };
        limbs[1] = limbs[1] with { IsTrunk = true, Pivot = rest[trunk] };
        Add(BodyRegion.Head, 1, anatomy.Necks);
        Add(BodyRegion.Head, 2, anatomy.Head);
        var head = limbs[3];
        limbs[3] = Weigh(head with { To = anatomy.Nose * (1 - head.Radius / anatomy.Nose.Length()) });

        (BodyRegion Upper, BodyRegion Lower)[] legs =
        [
            (BodyRegion.LeftShoulder, BodyRegion.LeftElbow), (BodyRegion.RightShoulder, BodyRegion.RightElbow),
            (BodyRegion.LeftHip, BodyRegion.LeftKnee), (BodyRegion.RightHip, BodyRegion.RightKnee),
        ];
        for (var i = anatomy.First; i < legs.Length; i++)
        {
            var leg = anatomy.Legs[i];
            Add(legs[i].Upper, i < 2 ? 1 : 0, leg.Hip);
            Add(legs[i].Lower, limbs.Count - 1, leg.Knee, leg.Ankle);
        }

        AddChain(BodyRegion.Spine, 0, anatomy.Tail);
        AddChain(BodyRegion.Head, 3, anatomy.Trunk);
        AddChain(BodyRegion.Chest, 1, Wing("L"));
        AddChain(BodyRegion.Chest, 1, Wing("R"));

        // A thin tail on a heavy body would never come to rest.
        var least = limbs.Sum(static limb => limb.Mass) * .01f;
        for (var i = 0; i < limbs.Count; i++)
            limbs[i] = limbs[i] with { Mass = MathF.Max(limbs[i].Mass, least) };
    }

    public static IReadOnlyList<Limb> Of(Blueprint blueprint) => known.GetOrAdd(blueprint, static one => new(one)).limbs;

    // Who walks on its wings has their arms among its legs already.
    int[] Wing(string side) => blueprint.LegJoints["fore"].Contains("wing1") ? []
        : [.. Enumerable.Range(1, 9).Select(i => blueprint.JointIndex($"wing{i}.{side}")).TakeWhile(static joint => joint >= 0)];

    // A chain hangs well enough with two pieces.
    void AddChain(BodyRegion region, int parent, int[] joints)
    {
        if (joints.Length == 0)
            return;
        var half = (joints.Length + 1) / 2;
        Add(region, parent, joints[..half]);
        if (half < joints.Length)
            Add(region, limbs.Count - 1, joints[half..]);
    }

    /// <summary>A piece from the thickest flesh of each of its joints. The first joint carries it.</summary>
    void Add(BodyRegion region, int parent, params ReadOnlySpan<int> joints)
    {
        var first = joints[0];
        var at = blueprint.Joints[first].Position;
        Capsule? thickest = null;
        List<Vector3> ends = [];
        foreach (var joint in joints)
            if (joint >= 0 && ThickestFlesh(joint) is { } flesh)
            {
                ends.Add(flesh.From);
                ends.Add(flesh.To);
                if (thickest == null || Thickness(flesh) > Thickness(thickest))
                    thickest = flesh;
            }
        if (thickest == null)
        {
            ends.Add(at);
            ends.Add(joints.Length > 1 ? blueprint.Joints[joints[^1]].Position : at);
        }

        var from = ends.MinBy(end => Vector3.DistanceSquared(end, at));
        var to = ends.MaxBy(end => Vector3.DistanceSquared(end, from));
        limbs.Add(Weigh(new(region, first, parent, at, from - at, to - at, Firm * (thickest == null ? .03f : Thickness(thickest)), 0)));
    }

    Capsule? ThickestFlesh(int joint)
    {
        // Only the right side is written.
        var name = blueprint.Joints[joint].Name;
        var left = name.EndsWith(".L");
        var flesh = blueprint.Body.Parts.OfType<Capsule>()
            .Where(part => part.Kind == CapsuleKind.Flesh && part.Joint == (left ? Blueprint.TwinName(name) : name)).MaxBy(Thickness);
        return flesh == null || !left ? flesh : flesh with { From = Mirror(flesh.From), To = Mirror(flesh.To) };
    }

    static float Thickness(Capsule flesh) => (flesh.FromRadius + flesh.ToRadius) / 2 * MathF.Sqrt(flesh.Flat);
    static Vector3 Mirror(Vector3 point) => point with { X = -point.X };

    static Limb Weigh(Limb limb) => limb with
    {
        Mass = Density * MathF.PI * limb.Radius * limb.Radius * (Vector3.Distance(limb.From, limb.To) + 4 / 3f * limb.Radius),
    };
}
