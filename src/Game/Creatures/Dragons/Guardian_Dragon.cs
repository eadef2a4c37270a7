using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Keeps a valley for a species of wolves. It wanders about its nest, goes at strangers and carries them off in its jaws. Who gets below it
/// makes it rise, and every few minutes it takes to the air for a hunt. Another guardian is its numbers, and what it does from above.
/// </summary>
public abstract partial class Guardian_Dragon : Dragon
{
    /// <summary>Its attacks, by the numbers of their clips.</summary>
    protected const int Bite = 1, Lunge = 2, Rise = 3, Call = 4;

    const float Runs_Off = 10; // seconds that it runs about with its victim
    const float Below = 4; // metres: whoever is nearer is below its belly

    const float Lunges_From = 1.3f; // times its reach
    const float Bursts = 1.5f; // times its run, in a lunge
    const float Burst = 12; // m/s, each second, until it is so fast

    protected override Traits Defaults => new() { Territory = 50, Riders_To_Fell = 3, Lies_At_Least = 7 };

    protected override void Join_Scene() => Take_Sides();
    protected override Which Strangers => Which.Not(_Animal_Data.wolf);

    /// <summary>It is time for what only this guardian does.</summary>
    protected virtual bool Wants_To_Call() => false;

    /// <summary>Somebody has got below its belly.</summary>
    protected virtual void Strike_Below() => Begin_Attack(Rise);

    protected override void Begin()
    {
        base.Begin();
        Add_Ram(Body_Reach, new(0, Body_Height, 0));
    }

    protected override void Set_State(float dt)
    {
        flying_timer += dt;
        Heal_Alone(dt);
        switch (_characterState)
        {
            case AnimalState.Walking when look_out.Due(dt) && Finds_Strangers(): Go_At_Strangers(); break;
            case AnimalState.Attack_Search: Hunt(); break;
            case AnimalState.Attack when attack == Rise: Hang_Above(); break;
            case AnimalState.Attack when attack != Lunge: Stop(); break;
            case AnimalState.Attack_Running when Has_Run_About(dt, Runs_Off): Drop_Victim(); break;
            case AnimalState.Attack_Running: break;
            default:
                if (!Set_Flying_State(dt))
                    base.Set_State(dt);
                break;
        }
    }

    protected override void Stand()
    {
        Stop();
        if (checkTimer < idleWaitTime)
            return;
        if (Vector3.Distance(Object.Position, init_position) > Traits.Territory)
            Enter(AnimalState.Position_Search);
        else if (World.Random.Chance(Screams) && Finds_Strangers())
            Enter(AnimalState.Scream);
        else
            Set_Walking(Get_Random_Position());
    }

    void Go_At_Strangers()
    {
        if (Wants_To_Call())
            Begin_Attack(Call);
        else if (Wants_To_Fly())
            Take_Off();
        else if (Picks_Enemy())
            Enter(AnimalState.Attack_Search);
        else
            Set_Running_Off();
    }

    /// <summary>One of the strangers by chance. It has none when he hangs on it.</summary>
    protected bool Picks_Enemy()
    {
        if (strangers.Count == 0 || strangers[World.Random.Whole(0, strangers.Count)] is not { IsGone: false } one || Carries(one))
            return false;
        Set_Predator(one.Need<Animal_Data>());
        return true;
    }

    void Hunt()
    {
        if (!Measure_Threat(out var distance, out var aside) || predator is not { Is_Alive: true } enemy)
            Set_Idle();
        else if (!Minds(enemy) || Vector3.Distance(Object.Position, init_position) > Traits.Territory)
            Enter(AnimalState.Position_Search);
        else if (distance <= Below)
            Strike_Below();
        else if (distance <= _Animal_Data.attack_distance)
            Enter(AnimalState.Attack_Move);
        else if (distance <= _Animal_Data.attack_distance * Lunges_From && aside <= _Animal_Data.attack_angle / 2)
        {
            Begin_Attack(Lunge);
            // Out of whatever turn it was in.
            (nv.Speed, nv.Acceleration) = (run_speed * Bursts, Burst);
        }
        else
            Run_At(enemy, run_speed);
    }

    protected override int Choose_Attack(float aside) => aside <= _Animal_Data.attack_angle / 2 ? Bite : 0;

    protected override void Strike(int number) => Seize();

    protected override bool Runs_Down(SceneObject one) => base.Runs_Down(one) || Scene.herbivores.Contains(one);

    protected override void Shake_All() =>
        Watched_Within(float.PositiveInfinity)?.Shake(3, new(1.25f), new(1, .25f, .25f), distance: .01f, speed: 20, decay: .5f);

    /// <summary>After a bite it drops its victim. From a lunge it runs off with him.</summary>
    protected override void After_Attack()
    {
        if (jaws.Held != null && attack == Lunge)
            Set_Running_Off();
        else
            Drop_Victim();
    }

    /// <summary>What its body does to those in its way: in flight by its belly, on the ground by its feet.</summary>
    protected override HIT_INFO? Ram() => _characterState switch
    {
        AnimalState.Flying_Attack_Move => new(100, Object.Forward, _Animal_Data.damage),
        AnimalState.Attack_Running => new(MathF.Min(70, _Animal_Data.damage), -Vector3.UnitY, _Animal_Data.damage),
        _ => null,
    };

    protected override void Send_Animator()
    {
        base.Send_Animator();
        flight!.Show(_Animator, starts: _characterState == AnimalState.Flying_Move);
    }

    protected void Set_Running_Off()
    {
        Enter(AnimalState.Attack_Running);
        destination = Get_Random_Position();
    }

    protected override void After_Scream() => Set_Walking(Get_Random_Position());
}
