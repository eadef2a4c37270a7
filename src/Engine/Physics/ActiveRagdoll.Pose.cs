namespace Pawstead.Engine;

/// <summary>What the limp body does to the joints that are drawn, and back.</summary>
public sealed partial class ActiveRagdoll
{
    static readonly Layers floors = Layers.Of(Layer.BG, Layer.Default, Layer.Ice);

    /// <summary>After each physics step: the joints go with the parts of the limp body.</summary>
    internal void LeadSkeleton()
    {
        if (!IsLimp || parts[0].Rigid is not { } root)
            return;
        // The body was out of the world meanwhile, and came back in pieces.
        if (joined != root)
            Join();
        if (!root.IsActive)
            return;
        LimitShoves();
        for (var joint = 0; joint < partOfJoint.Length; joint++)
        {
            if (partOfJoint[joint] < 0)
            {
                lying.Carry(skeleton, joint);
                continue;
            }
            var (at, turn) = parts[partOfJoint[joint]].FrameOfRigid();
            SetJoint(joint, at, turn);
        }
        BendBack();
        foreach (var part in parts)
            part.RememberPlace();
    }

    /// <summary>The joint in the middle of the back has no part of its own, and shares what the two beside it bend.</summary>
    void BendBack()
    {
        var chest = limbs[1];
        var middle = skeleton.Blueprint.Joints[chest.Joint].Parent;
        if (partOfJoint[middle] >= 0)
            return;
        var turn = skeleton.Rotations[chest.Joint];
        skeleton.Positions[middle] = skeleton.Positions[chest.Joint]
            + Vector3.Transform(chest.Pivot - skeleton.Blueprint.Joints[chest.Joint].Position, turn);
        skeleton.Rotations[middle] = Quaternion.Slerp(skeleton.Rotations[limbs[0].Joint], turn, .5f);
    }

    /// <summary>Moves and turns the limp body as one, so that one of its parts comes to a place.</summary>
    internal void Carry(BodyBone bone, Vector3 at, Quaternion turn)
    {
        // Copies are put where their owner has them in every step, and must sleep all the same.
        if (!IsLimp || parts[bone.Index].IsAt(at, turn))
            return;
        var thing = bone.Body.Object;
        var (from, way) = (thing.Position, turn * Quaternion.Conjugate(thing.Rotation));
        for (var joint = 0; joint < partOfJoint.Length; joint++)
            SetJoint(joint, at + Vector3.Transform(skeleton.WorldPosition(joint) - from, way), way * skeleton.WorldRotation(joint));
        foreach (var part in parts)
            part.PlaceRigid();
    }

    /// <summary>Brings the object to the lying body, whose parts stay where they are, and lets the skeleton lead them again.</summary>
    void Gather()
    {
        var joints = partOfJoint.Length;
        var places = new (Vector3 At, Quaternion Turn)[joints];
        for (var joint = 0; joint < joints; joint++)
            places[joint] = (skeleton.WorldPosition(joint), skeleton.WorldRotation(joint));

        var rear = bones[0].Body.Position;
        var ahead = (bones[4].Body.Position + bones[6].Body.Position) / 2 - rear;
        Object.Rotation = Angles.Look(ahead with { Y = 0 }, Object.Rotation);
        Object.Position = Object.Ray(rear, -Vector3.UnitY, 3, floors, out var floor) ? floor.Point : World.Land.Grounded(rear);
        for (var joint = 0; joint < joints; joint++)
            SetJoint(joint, places[joint].At, places[joint].Turn);

        lying.Take(skeleton);
        Unjoin();
        foreach (var bone in bones)
            bone.Body.Kinematic = true;
    }

    void SetJoint(int joint, Vector3 at, Quaternion turn)
    {
        skeleton.Positions[joint] = Object.ToLocal(at);
        skeleton.Rotations[joint] = Quaternion.Normalize(Quaternion.Conjugate(Object.Rotation) * turn);
    }
}
