using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What it does, state by state.</summary>
public abstract partial class Animal
{
    /// <summary>Stands with nothing in mind.</summary>
    protected void Set_Idle()
    {
        Enter(AnimalState.Idle);
        Forget();
    }

    protected void Set_Walking(Vector3 to)
    {
        Enter(AnimalState.Walking);
        destination = to;
    }

    /// <summary>One tick of the present state, while the body stands on its feet.</summary>
    protected virtual void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Idle: Stand(); break;
            case AnimalState.Walking: Walk(dt); break;
            case AnimalState.Eating_Search: Go_To_Food(dt); break;
            case AnimalState.Eating: Eat(); break;
            case AnimalState.Thirst_Search: Go_To_Water(); break;
            case AnimalState.Thirst: Stop(); break;
            case AnimalState.Resting: Rest(dt); break;
            case AnimalState.Mom_Search: Go_To_Mom(); break;
            case AnimalState.Position_Search: Go_Home(); break;

            case AnimalState.Escape: Flee(dt); break;
            case AnimalState.Attack_Idle: Face_Off(); break;
            case AnimalState.Attack_Idle_Move: Face_Threat(dt); break;
            case AnimalState.Attack_Search: Charge(); break;
            case AnimalState.Attack_Running: Run_Down(); break;
            case AnimalState.Attack_Move: Turn_To_Strike(dt); break;
            case AnimalState.Attack: Follow_Blow(dt); break;
            case AnimalState.Counterattack: Stop(); break; // it kicks where it stands
        }
    }

    protected virtual void Stand()
    {
        Stop();
        if (checkTimer < idleWaitTime)
            return;
        if (Wants_Rest)
            Enter(AnimalState.Resting);
        else if (Vector3.Distance(Object.Position, init_position) > Traits.Strays)
            Enter(AnimalState.Position_Search);
        else
            Set_Walking(Lost_Child() ?? Find_Straggler(Traits.Herd_Distance) ?? Get_Random_Position());
    }

    void Walk(float dt)
    {
        Go(walk_speed, Within_Walls(dt));
        if (checkTimer < walkWaitTime && Vector3.Distance(Object.Position, destination) > 1)
            return;
        After_Walk();
    }

    protected virtual void After_Walk()
    {
        if (Traits.Grazes)
            Set_Grazing();
        else
            Set_Idle();
    }

    /// <summary>It lies down rather than go for a walk.</summary>
    protected virtual bool Wants_Rest => hp < hp_max && !Is_Threatened_Within(Sight);

    protected void Rest(float dt)
    {
        Stop();
        Check_Recovery(dt);
        if (hp >= hp_max && Is_Rested)
            Set_Idle();
    }
}
