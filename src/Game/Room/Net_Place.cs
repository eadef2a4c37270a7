using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Keeps the copies of an object where it is on its owner's client. It does so by itself for simple things; a creature's network
/// component builds upon it.
/// </summary>
public class Net_Place : Component, IStreamed
{
    bool first_flag;
    Vector3 correctPlayerPos;
    Quaternion correctPlayerRot = Quaternion.Identity;
    bool isMaster;

    protected NetView View { get; private set; } = null!;

    /// <summary>This copy may be moved towards its owner's place. Not so where a limp body lies.</summary>
    protected virtual bool Follows => true;

    /// <summary>Once at the beginning, and whenever this client gets the object or gives it away.</summary>
    protected virtual void Set_Master(bool isMine) { }

    public virtual void Stream(ref StateStream s)
    {
        // Whoever has just given the object away goes on from where it was.
        if (s.Writing)
            (correctPlayerPos, correctPlayerRot, first_flag) = (Object.Position, Object.Rotation, true);
        s.Value(ref correctPlayerPos);
        s.Value(ref correctPlayerRot);
        if (first_flag || s.Malformed)
            return;
        first_flag = true;
        Snap();
    }

    /// <summary>The copy jumps to where its owner has it.</summary>
    protected void Snap()
    {
        Object.Position = correctPlayerPos;
        Object.Rotation = correctPlayerRot;
    }

    protected override void Wake() => View = Object.Need<NetView>();

    protected override void Begin() => Set_Master(isMaster = View.IsMine);

    protected override void Step(float dt)
    {
        if (View.IsMine != isMaster)
            Set_Master(isMaster = !isMaster);
        if (isMaster || !first_flag || !Follows)
            return;
        Object.Position = Angles.Ease(Object.Position, correctPlayerPos, 5 * dt);
        Object.Rotation = Angles.Ease(Object.Rotation, correctPlayerRot, 10 * dt);
    }
}
