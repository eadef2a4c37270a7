using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>What a creature has seized with its jaws or a claw, and carries or drags along.</summary>
public sealed class Captured : Hold
{
    // Degrees by which the heaviest load draws the neck down.
    const float Deepest = 65;

    // A load that reaches down to its forelegs it carries beside them, with its head turned by so much.
    const float Aside = 55;

    // Newtons of a grip. With less, a wolf would trail behind a dragon in flight.
    const float Strong = 4; // for each kilogram of the carrier
    const float Weakest = 1500, Strongest = 15000;

    // Newtons for each kilogram of a limp body that is dragged over the ground.
    const float Friction = 11.5f;

    const float Light = .12f; // of the carrier's weight
    const float Calm = 9; // how quickly a light load stops whirling about: more is quicker

    Grip? grip;
    Skeleton skeleton = null!;
    ActiveRagdoll carrier = null!;
    int neck;
    float bow, load;
    Vector3 place;

    /// <summary>Which joint of the carrier holds, and where on it.</summary>
    public string Joint
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Hang_Up();
        }
    } = "jaw";
    public Vector3 Offset
    {
        get;
        set
        {
            field = value;
            grip?.Object.LocalPosition = value;
        }
    } = new(0, 0, .08f);

    /// <summary>What it carries draws its neck down.</summary>
    public bool Stoops = true;

    float Force => Math.Clamp(carrier.Weight * Strong, Weakest, Strongest);

    /// <summary>That body comes along. What is heavier would stay where it lies.</summary>
    public bool Can_Drag(ActiveRagdoll body) => body.Weight * Friction <= Force;

    protected override void Wake()
    {
        base.Wake();
        carrier = Object.Need<ActiveRagdoll>();
        skeleton = Object.Need<Skeleton>();
        grip = Object.AddChild("Grip").Add<Grip>();
        Hang_Up();
    }

    void Hang_Up()
    {
        if (grip is not { Object: var holder })
            return;
        neck = Joint == "jaw" ? skeleton.Neck : -1;
        holder.AttachTo(skeleton, skeleton.Joint(Joint) is >= 0 and var joint ? joint : skeleton.Joint("head"));
        holder.LocalPosition = Offset;
    }

    protected override void Step(float dt)
    {
        base.Step(dt);
        var speed = (Object.Position - place) / World.StepSeconds;
        place = Object.Position;
        // A light load hangs from the jaws as if held by its neck. Free, it would whirl about them with every bound.
        if (Part is { } part && load < Light)
            foreach (var bone in part.Whole.Bones)
                bone.Body.Velocity = Angles.Ease(bone.Body.Velocity, speed, Calm * dt);
    }

    protected override void LateStep(float dt)
    {
        bow = Angles.Ease(bow, Part == null ? 0 : Deepest * load, 4 * dt);
        if (Stoops && bow > 1 && neck >= 0 && carrier.State == BodyState.Animated)
            skeleton.Turn(neck, Angles.Turn(Aside * Math.Clamp(3 * (bow / Deepest / Light - 1), 0, 1))
                * Quaternion.CreateFromAxisAngle(Object.Right, bow * Angles.Radians));
    }

    protected override void Join(Ragdoll body, BodyBone part, Vector3 point)
    {
        body.carriers.Add(this);
        load = MathF.Min(1, body.Body.Weight / carrier.Weight);
        grip!.Strength = Get<Dragon>() == null ? Force : MathF.Max(Force, Lifts(body.Body));
        grip.Held = part.Body;
        if (View.IsMine)
            body.View.Call(nameof(Ragdoll.Net_Captured), To.OwnerOrMaster, View.Id);
    }

    protected override void Part_From(Ragdoll body)
    {
        body.carriers.Remove(this);
        grip!.Held = null;
    }
}
