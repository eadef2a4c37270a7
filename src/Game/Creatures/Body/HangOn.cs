using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// The bite by which a hunter hangs on a larger animal, limp from its teeth, until it lets go or is shaken off. The animal hears of it
/// by the messages "Set_HangOn_Count" and "Destroy_HangOn".
/// </summary>
public sealed class HangOn : Hold
{
    const float MostShake = 100;

    /// <summary>The bone by which the hunter hangs.</summary>
    public const int Head = 3;

    /// <summary>How much shaking it withstands: squared speeds, summed up tick by tick from the second second on.</summary>
    public float hangOnPower = 6000;

    ActiveRagdoll hunter = null!;
    SceneObject? joint;
    float seconds, hangOnDamage;

    /// <summary>Called by the client of an animal that frees itself.</summary>
    [NetCall(From.Neighbour)]
    public void Net_HangOff()
    {
        if (Held?.Get<NetView>() is { } animal && animal.Is_Run_By(View.Sender!))
            Let_Go();
    }

    protected override void Wake()
    {
        base.Wake();
        hunter = Object.Need<ActiveRagdoll>();
    }

    protected override void Step(float dt)
    {
        base.Step(dt);
        if (Part == null || !View.IsMine || (seconds += dt) < 1)
            return;
        hangOnDamage += MathF.Min(MostShake, hunter.Bones[Head].Body.Velocity.LengthSquared());
        if (hangOnDamage >= hangOnPower)
            Let_Go();
    }

    protected override void Join(Ragdoll body, BodyBone part, Vector3 point)
    {
        (seconds, hangOnDamage) = (0, 0);
        joint = part.Body.Object.AddChild("HangOn", point);
        var grip = joint.Add<Grip>();
        grip.Strength = MathF.Max(grip.Strength, Lifts(hunter));
        grip.Held = hunter.Bones[Head].Body;
        hunter.Fall();
        // The prey takes up the run, or its hunter would swing right round it.
        foreach (var bone in hunter.Bones)
            bone.Body.Velocity *= .2f;
        body.riders.Add(this);
        body.Object.Send("Set_HangOn_Count", Receiver.Required);
    }

    protected override void Part_From(Ragdoll body)
    {
        joint!.Remove();
        body.riders.Remove(this);
        if (!body.Object.IsGone)
            body.Object.Send("Destroy_HangOn", Receiver.Required);
    }
}
