using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;

namespace Pawstead.Engine;

/// <summary>What holds the parts of a limp body together.</summary>
public sealed partial class ActiveRagdoll
{
    /// <summary>Joints are made on the animal at rest, so that their limits are those of its build. Then they bend to its pose.</summary>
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
        for (var i = 1; i < parts.Length && useJoints; i++)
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
        var pivot = Object.ToWorld(limb.Pivot);
        if (limb.Region is BodyRegion.LeftElbow or BodyRegion.RightElbow or BodyRegion.LeftKnee or BodyRegion.RightKnee)
        {
            var isFore = limb.Region is BodyRegion.LeftElbow or BodyRegion.RightElbow;
            var bend = isFore ? AngularLimit.FromDegree(-100, 10) : AngularLimit.FromDegree(-10, 100);
            _ = new HingeJoint(jitter, holder, held, pivot, Object.Right, bend);
            return;
        }
        // Degrees up and down or ahead and back, to the sides, and around itself.
        var (swing, spread, twist) = limb.Region switch
        {
            BodyRegion.Chest => (25, 20, 15),
            BodyRegion.Spine => (50, 50, 20),
            BodyRegion.Head => (45, 45, 30),
            _ => (50, 26, 10),
        };
        var along = Vector3.Normalize(Vector3.Transform(limb.To - limb.From, Object.Rotation));
        // Legs cross but hardly spread, so that a limp body rolls onto its flank and its legs lie down.
        var inwards = Object.Right * limb.Region switch
        {
            BodyRegion.LeftShoulder or BodyRegion.LeftHip => .25f,
            BodyRegion.RightShoulder or BodyRegion.RightHip => -.25f,
            _ => 0,
        };
        jitter.CreateConstraint<BallSocket>(holder, held).Initialize(pivot);
        jitter.CreateConstraint<EllipticalConeLimit>(holder, held).Initialize(
            Vector3.Normalize(along + inwards), along, Vector3.Cross(along, Object.Right),
            AngularLimit.FromDegree(0, swing), AngularLimit.FromDegree(0, spread));
        jitter.CreateConstraint<TwistAngle>(holder, held).Initialize(along, along, AngularLimit.FromDegree(-twist, twist));
    }

    /// <summary>How much the muscles still hold, from 1 to 0.</summary>
    void SetMuscles(float share)
    {
        if (muscles.Count == 0 || joined != parts[0].Rigid)
            return;
        // Heavy animals have long levers too: what holds a wolf does not hold an elephant.
        var torque = .5f * share * Weight * Object.Scale * skeleton.Blueprint.Height;
        foreach (var muscle in muscles)
            if (torque > 0)
                muscle.MaximumTorque = torque;
            else
                World.Physics.Jitter.Remove(muscle);
        if (torque <= 0)
            muscles.Clear();
    }
}
