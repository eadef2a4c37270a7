using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Hooved prey: it lives in a herd, and grazes, drinks, rests and flees.</summary>
public abstract partial class Herbivore : Animal
{
    const float Beside_The_Leader = 12;
    const int Tries = 3;

    protected override Living_List Kin => Scene.herbivores;

    protected override void Join_Scene() => Scene.Set_Herbivore(Object);

    /// <summary>
    /// The eldest of a herd goes where it likes, and the others rather go there too. So they drift over the land together.
    /// </summary>
    protected override Vector3 Get_Random_Position()
    {
        var goal = base.Get_Random_Position();
        if (Find_Leader() is not { } leader)
            return goal;
        for (var tries = 0; tries < Tries && Vector3.Distance(goal, leader) > Beside_The_Leader; tries++)
            if (base.Get_Random_Position() is var other && Vector3.Distance(other, leader) < Vector3.Distance(goal, leader))
                goal = other;
        return goal;
    }

    Vector3? Find_Leader()
    {
        var (eldest, place) = (view.Id, default(Vector3?));
        foreach (var one in Kin)
            if (one.Get<Herbivore>() is { } mate && Keeps_With(mate) && mate.view.Id < eldest)
                (eldest, place) = (mate.view.Id, one.Position);
        return place;
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        if (!Takes_Its_Time)
            return;
        _Animator.Set("idle", idle);
        // It drinks as it grazes.
        _Animator.Set("eating", _characterState is AnimalState.Eating or AnimalState.Thirst);
    }
}
