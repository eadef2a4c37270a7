using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// A creature's hold on a part of another one's body. The holder's client decides about it; on all others it follows what is streamed,
/// also for those who come later. It ends with either of the two.
/// </summary>
public abstract class Hold : Component, IStreamed
{
    // Newtons for each kilogram of a body that goes along through the air, at any speed. A grown wolf weighs as much as fifteen small ones.
    const float Lifting = 33;

    int parent_viewID, index;
    Vector3 point;
    Ragdoll? body;

    /// <summary>The creature that is held.</summary>
    public SceneObject? Held => Part == null ? null : body?.Object;

    /// <summary>The part by which it is held.</summary>
    public BodyBone? Part { get => field is { Body.Object.IsGone: false } ? field : null; private set; }

    internal NetView View { get; private set; } = null!;

    /// <param name="at">The place in the world where the hold sits, when that is not the joint of the part.</param>
    public void Take(BodyBone part, Vector3? at = null)
    {
        var thing = part.Body.Object;
        (parent_viewID, index) = (thing.Root.Need<NetView>().Id, part.Index);
        point = at is { } place ? thing.ToLocal(place) : Vector3.Zero;
        Follow();
    }

    public void Let_Go()
    {
        parent_viewID = 0;
        Follow();
    }

    void IStreamed.Stream(ref StateStream s)
    {
        s.Value(ref parent_viewID);
        s.Value(ref index);
        s.Value(ref point);
    }

    /// <summary>The strength of a grip that no body of this weight falls behind.</summary>
    protected static float Lifts(ActiveRagdoll body) => body.Weight * Lifting;

    protected abstract void Join(Ragdoll body, BodyBone part, Vector3 point);
    protected abstract void Part_From(Ragdoll body);

    protected override void Wake() => View = Object.Need<NetView>();

    protected override void Step(float dt) => Follow();

    protected override void Ended() => Release();

    /// <summary>Makes the hold what the fields say. The held creature may appear later than the news of it.</summary>
    void Follow()
    {
        if (Part is { } now && now.Index == index && body!.View.Id == parent_viewID)
            return;
        Release();
        if (parent_viewID == 0)
            return;
        if (World.Room.Find(parent_viewID)?.Get<Ragdoll>() is { } found && (uint)index < found.Body.Bones.Count
            && found.Can_Be_Held_By(View, found.Body.Bones[index].Body.Object.ToWorld(point)))
        {
            (body, Part) = (found, found.Body.Bones[index]);
            Join(found, Part, point);
        }
        else if (View.IsMine)
            parent_viewID = 0;
    }

    void Release()
    {
        if (body is not { } released)
            return;
        (body, Part) = (null, null);
        Part_From(released);
    }
}
