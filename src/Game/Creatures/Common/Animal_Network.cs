using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Lets an animal live on its owner's client and mirrors it on all others. It stands behind the behaviour in the template, whose
/// set-up runs everywhere before it is switched off where the animal is not owned.
/// </summary>
public abstract class Animal_Network<T> : Net_Place where T : Animal
{
    ActiveRagdoll body = null!;

    protected T Animal { get; private set; } = null!;

    protected override bool Follows =>
        body.State == BodyState.Animated && Animal.hp > 0 && Animal._characterState != AnimalState.Death;

    public override void Stream(ref StateStream s)
    {
        base.Stream(ref s);
        var state = Animal._characterState;
        s.Value(ref state);
        Animal.Stream(ref s);
        if (s.Writing)
            return;
        if (Animal.getUp_flag)
        {
            Animal.getUp_flag = false;
            Animal.GetUp();
        }
        if (state == AnimalState.Death && Animal._characterState != AnimalState.Death)
            Animal.Set_Death();
        Animal.Send_Animator();
        Animal._characterState = state;
    }

    protected override void Set_Master(bool isMine) =>
        Animal.Enabled = Animal.nv.Enabled = isMine && Animal._characterState != AnimalState.Death;

    protected override void Wake()
    {
        base.Wake();
        Animal = Object.Need<T>();
        body = Object.Need<ActiveRagdoll>();
    }
}

/// <summary>Keeps an animal's limp body and its carcass in one place for all.</summary>
public abstract class Animal_Network_Ragdoll<T> : Net_Body where T : Animal
{
    protected T Animal { get; private set; } = null!;

    protected override void Wake()
    {
        base.Wake();
        Animal = Object.Need<T>();
    }
}
