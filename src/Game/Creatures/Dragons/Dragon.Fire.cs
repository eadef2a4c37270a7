using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>The fire of those who breathe it.</summary>
public abstract partial class Dragon
{
    /// <summary>Between two patches of burning ground.</summary>
    protected Every lay = new(1);

    float flames, breath_until;

    /// <summary>Where its breath comes from, and which way it goes.</summary>
    protected virtual (Vector3 At, Vector3 Way) Breath_Way =>
        (Place_Of("jaw"), Vector3.Transform(Vector3.UnitZ, skeleton.WorldRotation(skeleton.Joint("head"))));

    /// <summary>On every client.</summary>
    protected void Breathe_Fire(float seconds, float reach)
    {
        (breath_until, flames) = (World.Time + seconds, reach);
        World.Fire_Breath(() => Breath_Way, seconds, reach);
    }

    protected void Hold_Breath() => breath_until = 0;

    /// <summary>The ground burns wherever its breath reaches it.</summary>
    protected void Lay_Fire(float dt)
    {
        var (from, way) = Breath_Way;
        if (World.Time < breath_until && lay.Due(dt) && Object.Line(from, from + way * flames * 2, Layer.BG, out var hit))
            Leave(nameof(Damager_Dragon_Guardian), hit.Point, Quaternion.Identity);
    }

    protected void Leave(string peril, Vector3 at, Quaternion turn) =>
        World.Room.Spawn(peril, at, turn)?.Send("Set_Mom", view.Id, Receiver.Required);

    [ByName] void OnFireSound() => Cry(Sounds.dragon_fire);
}
