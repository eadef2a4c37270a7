using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Too heavy to run from anybody. It faces whoever comes near, goes at him, and strikes; only many who hang on it bring it down. Its young
/// do not fight: they stay with their mother, and cry for her when they are hurt.
/// </summary>
public abstract class Colossus : Herbivore
{
    const int Left = 2, Right = 3;

    /// <summary>Beyond this force a blow does not throw farther.</summary>
    protected virtual float Most_Force => 70;

    bool Charges => Traits.Charge.Reach > 0;

    protected float Blow_Force => MathF.Min(Most_Force, _Animal_Data.damage);

    protected override bool Is_Watchful => base.Is_Watchful && !Is_Young && _characterState != AnimalState.Attack_Running;

    // Who charges does so only at whoever has hurt it, and at once.
    protected override bool Is_Provoked => Charges ? damager != null && damager == predator : base.Is_Provoked;

    protected override void Set_State(float dt)
    {
        // Its own weight carries it on for some steps. It runs no farther, but turns after whom it means.
        if (_characterState == AnimalState.Attack && predator is { } enemy)
            Turn_To(enemy.Place, dt);
        else
            base.Set_State(dt);
    }

    protected override void Notice(Animal_Data one)
    {
        Set_Predator(one);
        Enter(AnimalState.Attack_Idle);
    }

    protected override void Answer_Threat(bool isNear)
    {
        if (May_Charge)
            Go_At_Threat();
    }

    // Its horn goes in to the side where the enemy is.
    protected override int Choose_Attack(float aside) =>
        aside > _Animal_Data.attack_angle / 2 ? 0 : Get_Target_Angle(predator!.Place) < 0 ? Left : Right;

    protected override void Strike(int number) =>
        Strike(new Blow(Bearing.Ahead, Blow_Force, number == 1 ? -Vector3.UnitX : Vector3.UnitX));

    protected override void Help_Child(Animal_Data attacker)
    {
        // Every bite makes it cry again. She goes on with what she has begun.
        if (body.State != BodyState.Animated || attacker == predator && _characterState != AnimalState.Attack_Idle)
            return;
        Set_Predator(attacker);
        Go_At_Threat();
    }

    protected override void Feel_Pain()
    {
        base.Feel_Pain();
        if (Is_Young)
            Enter(AnimalState.Mom_Search);
    }

    // Its clips tell when it calls.
    protected override void Cry_At_Impact() { }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("run_attack", run_attack);
        _Animator.Set("attack", run_attack ? 0 : attack);
    }

    void Go_At_Threat()
    {
        if (Charges)
            Set_Attack_Running();
        else
            Enter(AnimalState.Attack_Search);
    }
}
