using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Guards a place for a players' species. It roars at all others, or goes at them at once, and never tires of a chase. Who gets to its side
/// makes it go round its enemies from then on. When nobody is left it goes back to its place.
/// </summary>
public abstract class Guard : Predator
{
    const float Behind = 3;

    // Somebody got to its side.
    bool running_random;

    protected override void Join_Scene() => Take_Sides();

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Attack_Idle: Stop(); break; // until the roar is over
            case AnimalState.Attack_Running_Random: Go_Round(Behind); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void Stand()
    {
        Stop();
        if (checkTimer < idleWaitTime)
            return;
        if (Vector3.Distance(Object.Position, init_position) > MathF.Min(Sight, Traits.Territory) && !Is_Threatened_Within(Hearing))
            Enter(AnimalState.Position_Search);
        else
            Set_Walking(Get_Random_Position());
    }

    // It knows of everybody who comes near its place.
    protected override bool Perceives(Animal_Data one) => true;

    protected override void Notice(Animal_Data one)
    {
        Set_Predator(one);
        Enter(World.Random.Chance(.5f) ? AnimalState.Attack_Idle : AnimalState.Attack_Search);
    }

    protected override float Check_Run_Speed() => run_speed;

    protected override void Go_On(float distance, float aside) { }

    protected override int Next_Blow() => World.Random.Whole(1, 4);

    /// <summary>What its blow of that number does.</summary>
    protected abstract Blow Blow_Of(int number);

    protected override void Strike(int number) => running_random |= Strike(Blow_Of(number));

    protected override void After_Attack()
    {
        var enemy = predator;
        Set_Idle();
        if (!Lives(enemy))
            return;
        predator = enemy;
        if (running_random)
            Enter(AnimalState.Attack_Running_Random);
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("roar", _characterState == AnimalState.Attack_Idle);
        _Animator.Set("attack", attack);
    }

    [ByName] void OnRoar() => Cry(sounds.Roar);

    [ByName]
    void OnRoarEnd()
    {
        if (view.IsMine && _characterState == AnimalState.Attack_Idle)
            Enter(AnimalState.Attack_Search);
    }
}
