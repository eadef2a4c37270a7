using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A hunter. It goes at whom it notices, runs after him and strikes.</summary>
public abstract class Predator : Animal
{
    protected override Living_List Kin => Scene.predators;

    protected override void Join_Scene() => Scene.Set_Predators(Object);

    protected static bool Lives([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] Animal_Data? one) =>
        one is { animals_state: not AnimalState.Death };

    protected override void Set_State(float dt)
    {
        if (_characterState == AnimalState.Attack_Search)
            Chase();
        else
            base.Set_State(dt);
    }

    /// <summary>Which of its blows comes next.</summary>
    protected virtual int Next_Blow() => 1;

    /// <summary>Whom it was after has died.</summary>
    protected virtual void Have_Killed() => Set_Idle();

    /// <summary>He is out of its reach, or beside it: it may leap or give up.</summary>
    protected virtual void Go_On(float distance, float aside) { }

    protected void Chase()
    {
        if (!Measure_Threat(out var distance, out var aside))
            Set_Idle();
        else if (!Lives(predator))
            Have_Killed();
        else if (distance <= _Animal_Data.attack_distance && (distance <= 1 || aside <= _Animal_Data.attack_angle))
            Begin_Attack(Next_Blow());
        else
        {
            Go(Check_Run_Speed(), predator.Place);
            Go_On(distance, aside);
        }
    }

    // Its clips tell when it growls.
    protected override void Cry_At_Impact() { }
}
