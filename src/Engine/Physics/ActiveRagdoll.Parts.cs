using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;

namespace Pawstead.Engine;

/// <summary>The parts of the body: led by the skeleton while the creature is awake, and leading it while it is limp.</summary>
public sealed partial class ActiveRagdoll
{
    // In which a falling body still resists.
    const float SlackSeconds = .5f;

    // After which nothing keeps creeping down a slope.
    const float SleepSeconds = 10;

    // Metres per second at a height of one metre. What is higher falls longer.
    const float Topple = 1;
    const float HitSpeed = 3;
    const float MostHitSpeed = 8;
    const float MostFallSpeed = 12;

    // What touches a limp body shoves it aside no faster than this. One that is faster already only gains so much in a step.
    const float MostShove = 3; // metres a second
    const float MostGain = .6f; // metres a second

    // Of a part, beside the speed of the whole creature.
    const float MostOwnSpeed = 2;
    const float MostSpin = 1000;

    readonly StoredPose lying = new();
    readonly List<AngularServo> muscles = [];
    IReadOnlyList<Limb> limbs = [];
    BodyBone[] bones = [];
    float[] speeds = [];
    Collider[] parts = [];

    // For each joint its own part, or -1.
    int[] partOfJoint = [];
    RigidBody? joined;
    Vector3 lastPosition, speed;
    float grownWeight;
    bool partsEnabled = true;

    /// <summary>The parts, in an order that all clients share. The first is the root of the body.</summary>
    public IReadOnlyList<BodyBone> Bones => bones;

    /// <summary>In kilograms. The young grow.</summary>
    public float Weight => grownWeight * Growth;

    float Growth => MathF.Pow(Object.Scale, 3);

    /// <summary>Off for creatures that nobody is near to. A limp body keeps its parts until it has risen.</summary>
    public bool PartsEnabled
    {
        get => partsEnabled;
        set
        {
            partsEnabled = value;
            EnableParts();
        }
    }

    /// <summary>The part whose joint is nearest to a place in the world.</summary>
    public BodyBone NearestBone(Vector3 to)
    {
        var nearest = bones[0];
        foreach (var bone in bones)
            if (Vector3.DistanceSquared(bone.Body.Position, to) < Vector3.DistanceSquared(nearest.Body.Position, to))
                nearest = bone;
        return nearest;
    }

    void MakeParts()
    {
        var joints = skeleton.Blueprint.Joints;
        limbs = Leg is { } leg ? LimbsOf(leg) : Limbs.Of(skeleton.Blueprint);
        grownWeight = limbs.Sum(static limb => limb.Mass);
        (bones, parts, speeds) = (new BodyBone[limbs.Count], new Collider[limbs.Count], new float[limbs.Count]);
        partOfJoint = new int[joints.Count];
        for (var i = 0; i < partOfJoint.Length; i++)
            partOfJoint[i] = Leg == null || skeleton.HangsOn(i, limbs[0].Joint) ? -1 : 0;
        for (var i = 0; i < bones.Length; i++)
        {
            var limb = limbs[i];
            partOfJoint[limb.Joint] = i;
            var thing = Object.AddChild(joints[limb.Joint].Name);
            thing.AttachTo(skeleton, limb.Joint);
            parts[i] = thing.Add<Collider>();
            parts[i].Shape = limb.Shape;
            var body = thing.Add<Body>();
            (body.Kinematic, body.MostSpin, body.Drag) = (true, MostSpin, .6f);
            parts[i].Bone = bones[i] = new(i, limb.Region, limb.Parent < 0 ? null : bones[limb.Parent], body) { Whole = this };
        }
        lastPosition = Object.Position;
        SetLayers();
    }

    void SetLayers()
    {
        foreach (var part in parts)
            part.Object.Layer = IsLost(part.Bone!) ? Layer.Ragdoll_Ignore : IsLimp ? activeLayer : inactiveLayer;
    }

    void EnableParts()
    {
        foreach (var part in parts)
            part.Enabled = partsEnabled || IsLimp;
    }

    void MeasureSpeed(float dt)
    {
        if (dt == 0)
            return;
        speed = (Object.Position - lastPosition) / dt;
        if (speed.Length() > MostFallSpeed)
            speed = speed.Length() > 3 * MostFallSpeed ? Vector3.Zero : Vector3.Normalize(speed) * MostFallSpeed;
        lastPosition = Object.Position;
    }

    /// <summary>Lets the whole body go, with the speed that its parts have.</summary>
    void Drop()
    {
        rises = false;
        IsFull = true;
        lying.Take(skeleton);
        Enter(BodyState.Ragdoll);
        var moved = parts[0].Rigid != null;
        EnableParts();
        var growth = Growth;
        var aside = Object.Right * (World.Random.Chance(.5f) ? Topple : -Topple);
        foreach (var bone in bones)
        {
            var body = bone.Body;
            var own = moved ? body.Velocity - speed : Vector3.Zero;
            body.Kinematic = false;
            body.Mass = limbs[bone.Index].Mass * growth;
            // A quick change of clips must not throw the body, and its back leans to one side: nobody falls straight onto all fours.
            body.Velocity = speed + own * MathF.Min(1, MostOwnSpeed / own.Length())
                + aside * MathF.Sqrt(MathF.Max(0, body.Position.Y - Object.Position.Y));
        }
        Join();
    }

    /// <param name="force">As a share of what the creature withstands.</param>
    void Push(int hit, Vector3 force)
    {
        var push = force * HitSpeed;
        if (push.Length() > MostHitSpeed)
            push = Vector3.Normalize(push) * MostHitSpeed;
        for (var i = 0; i < bones.Length; i++)
            bones[i].Body.Velocity += push * (i == hit ? 1 : .5f);
        untouched = 0;
    }

    /// <summary>Before a step.</summary>
    internal void RememberSpeeds()
    {
        for (var i = 0; i < bones.Length && IsLimp; i++)
            speeds[i] = bones[i].Body.Velocity.Length();
    }

    /// <summary>After the step. Whoever rises within the body of another would else throw it away.</summary>
    void LimitShoves()
    {
        for (var i = 0; i < bones.Length; i++)
        {
            var (now, most) = (bones[i].Body.Velocity, MathF.Max(speeds[i] + MostGain, MostShove));
            if (now.LengthSquared() > most * most)
                bones[i].Body.Velocity = Vector3.Normalize(now) * most;
        }
    }

    void FallAsleep()
    {
        if (parts[0].Rigid is { IsActive: true } root && !World.Physics.IsHeld(Object))
            World.Physics.Jitter.ForceSleepIsland(root.Island);
    }
}
