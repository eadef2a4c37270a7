using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Plays about its mother, eats where she eats, and runs to her from strangers. Without her it hides in the den, and there it arches its
/// back and bites.
/// </summary>
public sealed class Tiger_Baby : Predator, ISpecies
{
    const float Inside = 3;

    // Degrees by which its enemy may step aside.
    const float Aside = 45;

    public static Species Kinds => new Species<Tiger_Baby, Tiger_Baby_Network, Tiger_Baby_Network_Ragdoll>(
        new Animal_Template("Tiger_Baby", "tiger-cub", Animals_Group.tiger, Build.Slight)
        {
            Type = Animals_Type.attack, Gender = Animals_Gender.young, Senses = (17, 17, 110), Comes_Alive = true, Small = true,
            Hp = 80, Damage = 5, Most_Harm = 20, Reach = 1.5f, Angle = 40, Walk = 1.2f, Run = 5.5f, Food = 6, Experience = 500,
            Sounds = new() { Attack = Sounds.tiger_attack },
        });

    protected override Traits Defaults => new()
    {
        Looks_Every = 1, Leash = 30, Scent = 80, Bite = 0, Riders_To_Hold = 1, Lies_At_Most = 10,
    };

    protected override string Den_Name => "Tiger_Rest_Point";

    // It sees nobody so far away, but does not turn its back on him whom it has seen.
    protected override float Faces_Within => 30;

    // Now it creeps under her, now it stays a leap away.
    protected override float At_Her_Side => World.Random.Whole(1, 5);

    protected override bool Is_Watchful => base.Is_Watchful && _characterState
        is not (AnimalState.Attack_Search or AnimalState.Eating_Search or AnimalState.Resting_Search or AnimalState.Mom_Search);

    protected override void Set_State(float dt)
    {
        if (_characterState == AnimalState.Resting_Search)
            Hide();
        else
            base.Set_State(dt);
    }

    protected override void Stand()
    {
        Stop();
        Check_Recovery(World.StepSeconds);
        if (checkTimer >= idleWaitTime)
            Set_Walking(Get_Random_Position());
    }

    // Who eats goes on eating.
    protected override void Notice(Animal_Data one)
    {
        Set_Predator(one);
        if (_characterState is not (AnimalState.Idle or AnimalState.Walking))
            return;
        if (Mom != null)
            Enter(AnimalState.Mom_Search);
        else if (Den != null && !Has_Lost_Mom)
            Go_To_Den();
        else
            Enter(AnimalState.Attack_Idle);
    }

    protected override void Feel_Pain() { }

    /// <summary>It stays where it is, and turns to him: whoever wants it must come.</summary>
    protected override void Answer_Threat(bool isNear)
    {
        if (Measure_Threat(out _, out var aside) && aside > Aside)
            Lose_Sight();
    }

    protected override int Choose_Attack(float aside) => aside <= _Animal_Data.attack_angle ? 1 : 0;

    protected override void Strike(int number) => Strike(new Blow(Bearing.Ahead, 10, Vector3.UnitZ) { Only_First = true });

    protected override void After_Attack()
    {
        if (Lives(predator))
            Enter(AnimalState.Attack_Idle);
        else
            Set_Idle();
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        Send_Climb();
        _Animator.Set("idle", _characterState == AnimalState.Attack_Idle);
        _Animator.Set("attack", _characterState == AnimalState.Attack);
    }

    void Hide()
    {
        Go(run_speed, destination);
        if (Vector3.Distance(Object.Position, destination) <= Inside)
            Enter(AnimalState.Attack_Idle);
    }

    /// <summary>Its mother has found food.</summary>
    [NetCall(From.Kin)]
    public void Net_Set_Eating_Search(int carcass_viewID)
    {
        if (view.IsMine && Is_Alive && Creature(carcass_viewID) is { Is_Alive: false } food)
            Eat_Of(food.Object);
    }
}

public sealed class Tiger_Baby_Network : Animal_Network<Tiger_Baby>;
public sealed class Tiger_Baby_Network_Ragdoll : Animal_Network_Ragdoll<Tiger_Baby>;
