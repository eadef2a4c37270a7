using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Hooved prey: it lives in a herd, and grazes, drinks, rests and flees.</summary>
public abstract partial class Herbivore : Animal
{
    protected override Living_List Kin => Scene.herbivores;

    protected override void Join_Scene() => Scene.Set_Herbivore(Object);

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("eating", _characterState == AnimalState.Eating);
        _Animator.Set("resting", _characterState == AnimalState.Resting);
    }
}
