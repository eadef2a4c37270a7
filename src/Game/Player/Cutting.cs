using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>A leg that was torn off a dead wolf: it lies about, is carried and eaten, in the coat of its wolf.</summary>
public sealed class Cutting : Component, IStreamed
{
    public int coat;

    public void Wear(int coat)
    {
        this.coat = coat;
        Object.Need<Coats>().Wear(coat);
    }

    void IStreamed.Stream_Changes(ref StateStream s)
    {
        s.Value(ref coat);
        if (!s.Writing && !s.Malformed)
            Wear(coat);
    }

    protected override void Wake()
    {
        Object.Need<Animal_Data>().animals_state = AnimalState.Death;
        var body = Object.Need<ActiveRagdoll>();
        body.UseJoints = false;
        body.ActiveLayer = body.InactiveLayer = Object.Layer = Layer.Ragdoll;
        body.Fall();
    }
}
