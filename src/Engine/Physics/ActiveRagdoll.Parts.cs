using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Pawstead.Engine;

/// <summary>The parts of the body: led by the skeleton while the creature is awake, and leading it while it is limp.</summary>
public sealed partial class ActiveRagdoll
{
    // In which a falling body still resists.
    const float SlackSeconds = .5f;

    // After which nothing keeps creeping down a slope.
    const float SleepSeconds = 10;

    const float HitSpeed = 3;
    const float MostHitSpeed = 8;
    const float MostFallSpeed = 12;
    const float MostSpin = 1000;

    readonly StoredPose lying = new();
    readonly List<AngularServo> muscles = [];
    IReadOnlyList<Limb> limbs = [];
    BodyBone[] bones = [];
    Collider[] parts = [];

    // For each joint its own part, or -1.
    int[] partOfJoint = [];
    RigidBody? joined;
    Vector3 lastPosition, speed;
    float weight;
    bool partsEnabled = true;

    /// <summary>The parts, in an order that all clients share. The first is the root of the body.</summary>
    public IReadOnlyList<BodyBone> Bones => bones;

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

    void MakeParts()
    {
        var joints = skeleton.Blueprint.Joints;
        limbs = Limbs.Of(skeleton.Blueprint);
        (bones, parts) = (new BodyBone[limbs.Count], new Collider[limbs.Count]);
        partOfJoint = new int[joints.Count];
        Array.Fill(partOfJoint, -1);
        for (var i = 0; i < bones.Length; i++)
        {
            var limb = limbs[i];
            partOfJoint[limb.Joint] = i;
            var thing = Object.AddChild(joints[limb.Joint].Name);
            thing.Hang_On(skeleton, limb.Joint);
            parts[i] = thing.Add<Collider>();
            parts[i].Shape = Shape.Capsule(limb.From, limb.To, limb.Radius);
            var body = thing.Add<Body>();
            (body.Kinematic, body.MostSpin) = (true, MostSpin);
            var size = Object.Scale;
            body.Mass = limb.Mass * size * size * size;
            parts[i].Bone = bones[i] = new(i, limb.Region, limb.Parent < 0 ? null : bones[limb.Parent], body) { Whole = this };
        }
        weight = limbs.Sum(static limb => limb.Mass);
        lastPosition = Object.Position;
        SetLayers();
    }

    void SetLayers()
    {
        foreach (var part in parts)
            part.Object.Layer = IsLimp ? activeLayer : inactiveLayer;
    }

    void EnableParts()
    {
        foreach (var part in parts)
        {
            part.Enabled = partsEnabled || IsLimp;
            part.Refresh();
        }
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
        foreach (var bone in bones)
        {
            if (!moved || bone.Body.Velocity.Length() > MostFallSpeed)
                bone.Body.Velocity = speed;
            bone.Body.Kinematic = false;
        }
        Join();
    }

    /// <summary>Joints are made as the animal stands at rest, so that their limits are those of its build, and then bent to the present pose.</summary>
    void Join()
    {
        joined = parts[0].Rigid;
        muscles.Clear();
        if (joined == null)
            return;
        var (at, turn, size) = (Object.Position, Object.Rotation, Object.Scale);
        foreach (var part in parts)
            part.PlaceRigid(at + Vector3.Transform(skeleton.Blueprint.Joints[limbs[part.Bone!.Index].Joint].Position * size, turn), turn);
        for (var i = 1; i < parts.Length; i++)
            Join(limbs[i], parts[limbs[i].Parent].Rigid!, parts[i].Rigid!);
        foreach (var part in parts)
            part.PlaceRigid();
        if (!useJoints)
            return;
        for (var i = 1; i < parts.Length; i++)
        {
            var muscle = World.Physics.Jitter.CreateConstraint<AngularServo>(parts[limbs[i].Parent].Rigid!, parts[i].Rigid!);
            muscle.Initialize();
            muscles.Add(muscle);
        }
    }

    void Unjoin()
    {
        muscles.Clear();
        joined = null;
        foreach (var part in parts)
            foreach (var constraint in part.Rigid?.Constraints.ToArray() ?? [])
                if (constraint.Body1.Tag is Collider { Bone: not null } && constraint.Body2.Tag is Collider { Bone: not null })
                    World.Physics.Jitter.Remove(constraint);
    }

    void Join(Limb limb, RigidBody holder, RigidBody held)
    {
        var jitter = World.Physics.Jitter;
        var pivot = Object.To_World(limb.Pivot);
        var (bend, twist) = limb.Region switch
        {
            BodyRegion.LeftElbow or BodyRegion.RightElbow => (AngularLimit.FromDegree(-100, 10), 0),
            BodyRegion.LeftKnee or BodyRegion.RightKnee => (AngularLimit.FromDegree(-10, 100), 0),
            BodyRegion.Chest => (AngularLimit.FromDegree(0, 25), 20),
            BodyRegion.Spine => (AngularLimit.FromDegree(0, 50), 20),
            BodyRegion.Head => (AngularLimit.FromDegree(0, 45), 30),
            _ => (AngularLimit.FromDegree(0, 50), 15f),
        };
        if (twist == 0)
        {
            _ = new HingeJoint(jitter, holder, held, pivot, Object.Right, bend);
            return;
        }
        var along = JVector.NormalizeSafe(Vector3.Transform(limb.To - limb.From, Object.Rotation));
        jitter.CreateConstraint<BallSocket>(holder, held).Initialize(pivot);
        jitter.CreateConstraint<ConeLimit>(holder, held).Initialize(along, bend);
        jitter.CreateConstraint<TwistAngle>(holder, held).Initialize(along, along, AngularLimit.FromDegree(-twist, twist));
    }

    /// <summary>How much the muscles still hold, from 1 to 0.</summary>
    void SetMuscles(float share)
    {
        if (muscles.Count == 0 || joined != parts[0].Rigid)
            return;
        // Heavy animals have long levers too: what holds a wolf does not hold an elephant.
        var torque = MathF.Max(0, share) * weight * Object.Scale * skeleton.Blueprint.Height;
        foreach (var muscle in muscles)
        {
            muscle.MaximumTorque = torque;
            muscle.IsEnabled = torque > 0;
        }
    }

    /// <param name="force">As a share of what the creature withstands.</param>
    void Push(int hit, Vector3 force)
    {
        var push = force * HitSpeed;
        if (push.Length() > MostHitSpeed)
            push = Vector3.Normalize(push) * MostHitSpeed;
        for (var i = 0; i < bones.Length; i++)
            bones[i].Body.Velocity += push * (i == hit ? 1 : .5f);
        seconds = 0;
    }

    void FallAsleep()
    {
        if (parts[0].Rigid is not { IsActive: true } root || World.Physics.Grips.Exists(grip => grip.Held?.Object.Root == Object))
            return;
        World.Physics.Jitter.ForceSleepIsland(root.Island);
    }
}
