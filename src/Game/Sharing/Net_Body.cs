using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>A body that lies limp lies on every client where its owner has it, also for those who join later.</summary>
public class Net_Body : Component, IStreamed
{
    const float Slack = .1f; // metres; a copy that lies so near to the owner's is left where it is
    const float PullPerSecond = 10; // share of the way to where it should lie

    bool first_flag;
    float standing;
    Vector3 correctPlayerPos_rigidbody;

    protected NetView View { get; private set; } = null!;
    protected ActiveRagdoll Ragdoll { get; private set; } = null!;

    // Whoever carries it does so on every client, and whatever it hangs on is everywhere too.
    bool IsHeld => Get<Ragdoll>() is { captured_count: > 0 } || Get<HangOn>() is { Part: not null };

    Body Root => Ragdoll.Bones[0].Body;

    public virtual void Stream(ref StateStream s)
    {
        var isLimp = Ragdoll.State == BodyState.Ragdoll;
        s.Value(ref isLimp);
        if (!isLimp)
        {
            first_flag = true;
            return;
        }
        var (position, velocity) = (Root.Position, Root.Velocity);
        s.Value(ref position);
        s.Value(ref velocity);
        if (s.Writing || s.Malformed)
            return;
        correctPlayerPos_rigidbody = position + velocity * s.Age;
        if (!first_flag)
        {
            // It died before we came: here it still stands, and falls where it lies.
            Root.Position = correctPlayerPos_rigidbody + Vector3.UnitY * standing;
            first_flag = true;
        }
        if (Ragdoll.State == BodyState.Ragdoll)
            Root.Velocity = velocity;
    }

    protected override void Wake()
    {
        View = Object.Need<NetView>();
        Ragdoll = Object.Need<ActiveRagdoll>();
        standing = Root.Position.Y - Object.Position.Y;
    }

    protected override void PhysicsStep(float dt)
    {
        if (View.IsMine || !first_flag || IsHeld || Ragdoll.State != BodyState.Ragdoll)
            return;
        var off = correctPlayerPos_rigidbody - Root.Position;
        // The ground is the same for all: only in the air or in water does the height need help.
        if (MathF.Abs(off.Y) < standing)
            off.Y = 0;
        if (off.Length() > Slack)
            Root.Position += off * MathF.Min(1, PullPerSecond * dt);
    }
}
