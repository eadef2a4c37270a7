using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Ambles about and sniffs. It swipes left and right, and rears to come down on all who are before it, those too who hang on it. It gives
/// up whoever gets out of its sight.
/// </summary>
public abstract class Bear : Predator
{
    const int Left = 1, Right = 2, Slam = 3;
    const float Far = 30; // metres of a stroll
    const float Sniffs = 5; // seconds

    const float Near_Enough = .8f; // of its reach
    const float Claws = 25; // metres a second, lost in a second when it brakes

    protected static Animal_Sounds Voice => new()
    {
        Squeak = Sounds.bear_squeak, Attack = Sounds.bear_attack, Idle = Sounds.bear_idle, Step = Sounds.grizzly_step,
        Thud = Sounds.bear_thud,
    };

    protected bool Lies => _characterState is AnimalState.Resting or AnimalState.Sleeping;

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Smelling: Sniff(); break;
            case AnimalState.Resting or AnimalState.Sleeping: Rest(dt); break;
            case AnimalState.Attack: Swing(dt); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void After_Walk() => Enter(AnimalState.Smelling);

    protected override Vector3 Get_Random_Position() => Get_Random_Position(Far);

    // Asleep it only hears.
    protected override bool Perceives(Animal_Data one) => _characterState != AnimalState.Sleeping && Sees(one) || Hears(one);

    protected override float Check_Run_Speed() => run_speed;

    protected override void Go_On(float distance, float aside)
    {
        if (distance > Sight)
            Set_Idle();
    }

    protected override int Next_Blow() => World.Random.Whole(Left, Slam + 1);

    protected override void Strike(int number) => Strike(new Blow(Bearing.Ahead, _Animal_Data.damage / 2, number switch
    {
        Left => -Vector3.UnitX,
        Right => Vector3.UnitX,
        _ => Vector3.UnitY,
    })
    { Riders = number == Slam });

    protected override void Send_Animator()
    {
        base.Send_Animator();
        Send_Cat();
        _Animator.Set("smell", _characterState == AnimalState.Smelling);
        _Animator.Set("attack", attack);
    }

    /// <summary>It follows whom it means, and digs in its claws before it runs past him.</summary>
    void Swing(float dt)
    {
        if (!Measure_Threat(out var distance, out _))
        {
            Set_Idle();
            return;
        }
        var enemy = predator!.Place;
        nv.Destination = enemy;
        if (distance > _Animal_Data.attack_distance * Near_Enough)
            return;
        (nv.Speed, nv.Acceleration, nv.TurnSpeed) = (MathF.Max(0, nv.Speed - Claws * dt), Claws, 0);
        Turn_To(enemy, dt);
    }

    void Sniff()
    {
        Stop();
        if (checkTimer >= Sniffs)
            Set_Idle();
    }

    [ByName]
    void Attack_Dust_Effect()
    {
        Raise_Dust("fore4.L");
        Raise_Dust("fore4.R");
        Cry(sounds.Thud);
        Shake_Ground();
    }
}
