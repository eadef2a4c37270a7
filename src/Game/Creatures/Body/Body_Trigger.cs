using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Tells a creature what touches one of its parts, by a message with the collider.</summary>
public abstract class Body_Trigger(string message) : Component
{
    protected override void Touched(Collider other) => Object.Root.Send(message, other, Receiver.Required);
}

public sealed class Catch_Trigger() : Body_Trigger("OnTriggerEnter_Catch");
public sealed class Mouse_Trigger() : Body_Trigger("OnTriggerEnter_Mouse");
public sealed class Tail_Trigger() : Body_Trigger("OnTriggerEnter_Tail");
public sealed class Ram_Trigger() : Body_Trigger("OnTriggerEnter_Ram");

/// <summary>Marks a place on a large body where a leaping hunter can get its teeth in.</summary>
public sealed class BitePoint : Component
{
    /// <summary>Which part of the body it is on.</summary>
    public BodyBone Part => Object.Root.Need<ActiveRagdoll>().NearestBone(Object.Position);
}
