using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Lets an animal live on its owner's client and mirrors it on all others. It stands behind the behaviour in the template, whose
/// set-up runs everywhere before it is switched off where the animal is not owned.
/// </summary>
public abstract class Animal_Network<T> : Net_Place, IStreamed where T : Animal
{
    ActiveRagdoll body = null!;

    protected T Animal { get; private set; } = null!;

    // On its way through the air a copy places itself.
    protected override bool Follows => Animal.flight is not { Flies: true } && body.State == BodyState.Animated
        && Animal is { hp: > 0, Is_Alive: true };

    public override void Stream(ref StateStream s)
    {
        base.Stream(ref s);
        Animal.Stream(ref s);
    }

    void IStreamed.Stream_Changes(ref StateStream s) => Animal.Stream_Changes(ref s);

    protected override void Set_Master(bool isMine) => Animal.Set_Master(isMine);

    protected override void Wake()
    {
        base.Wake();
        Animal = Object.Need<T>();
        body = Object.Need<ActiveRagdoll>();
    }
}

/// <summary>Keeps an animal's limp body and its carcass in one place for all.</summary>
public abstract class Animal_Network_Ragdoll<T> : Net_Body where T : Animal;
