using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>What a creature has seized with its jaws or a claw, and carries or drags along.</summary>
public sealed class Captured : Hold
{
    Grip grip = null!;

    /// <summary>Which joint of the carrier holds, and where on it.</summary>
    public string Joint = "jaw";
    public Vector3 Offset = new(0, 0, .08f);

    protected override void Wake()
    {
        base.Wake();
        var skeleton = Object.Need<Skeleton>();
        var holder = Object.AddChild(Joint);
        holder.Hang_On(skeleton, skeleton.Joint(Joint));
        holder.LocalPosition = Offset;
        grip = holder.Add<Grip>();
    }

    protected override void Join(Ragdoll body, BodyBone part, Vector3 point)
    {
        body.carriers.Add(this);
        grip.Held = part.Body;
        if (View.IsMine)
            body.View.Call(nameof(Ragdoll.Net_Captured), To.OwnerOrMaster, View.Id);
    }

    protected override void Part_From(Ragdoll body)
    {
        body.carriers.Remove(this);
        grip.Held = null;
    }
}
