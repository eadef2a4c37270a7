using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Guards a place in the home of a wolf species, and sides with it. It roars at all others, or goes at them at once, and never gives up
/// a chase. When nobody is left it goes back to its place.
/// </summary>
public sealed class DevilWolf : Predator, ISpecies
{
    const float Behind = 3, At_Home = 5;

    // Somebody got to its side. From then on it goes round its enemies.
    bool running_random;

    public static Species Kinds => new Species<DevilWolf, DevilWolf_Network, DevilWolf_Network_Ragdoll>(
        new Animal_Template("DevilWolf", "devil-wolf", Animals_Group.devil_wolf, Build.Heavy)
        {
            Type = Animals_Type.attack,
            Hp = 450, Damage = 18, Most_Harm = 40, Reach = 2.6f, Angle = 50, Run = 6.2f, Food = 15, Experience = 3000, Points = 60,
            Sounds = new()
            {
                Squeak = Sounds.devilwolf_squeak, Attack = Sounds.devilwolf_attack, Roar = Sounds.devilwolf_roar,
                Idle = Sounds.devilwolf_idle, Idle_Volume = .5f,
            },
        });

    protected override Traits Defaults => new() { Lies_Still = .01f };

    protected override void Join_Scene()
    {
        Side_With_Home();
        if (_Animal_Data.wolf == Scene.player_wolf_type)
        {
            Scene.Set_Families(Object);
            // Nobody's own guard feels his teeth.
            (body.ActiveLayer, body.InactiveLayer) = (Layer.ColliderLayer, Layer.ColliderInactiveLayer);
        }
        else
            Scene.Set_Enemies(Object);
    }

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Position_Search: Go_Home(); break;
            case AnimalState.Attack_Idle: Stop(); break; // until the roar is over
            case AnimalState.Attack_Running_Random: Go_Round(); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void Stand()
    {
        Stop();
        if (checkTimer < idleWaitTime)
            return;
        if (Vector3.Distance(Object.Position, init_position) > Sight && !Is_Threatened_Within(Hearing))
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

    // It never tires of a chase.
    protected override void Go_On(float distance, float aside) { }

    protected override int Next_Blow() => World.Random.Whole(1, 4);

    protected override void Strike(int number) =>
        running_random |= Strike(new Blow(Bearing.Ahead, 80, number switch
        {
            1 => -Vector3.UnitX,
            2 => Vector3.UnitX - Vector3.UnitY,
            _ => Vector3.UnitZ,
        }));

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

    void Go_Home()
    {
        Go(run_speed, init_position);
        if (Vector3.Distance(Object.Position, init_position) <= At_Home)
            Set_Idle();
    }

    void Go_Round()
    {
        if (predator is not { } enemy)
        {
            Set_Idle();
            return;
        }
        Go(run_speed, enemy.Place - enemy.Object.Forward * Behind);
        if (nv.Remaining <= 1 || checkTimer >= walkWaitTime)
            Enter(AnimalState.Attack_Search);
    }

    /// <summary>All clients see the same: it comes from the place. Elsewhere it is as its template says.</summary>
    void Side_With_Home()
    {
        var home = World.Territory.Home_Of;
        if (home == Wolf_Type.none)
            return;
        _Animal_Data.wolf = home;
        Object.Need<Looks>().Wear(Array.IndexOf(Wolf_Species.All, home));
    }

    [ByName] void OnRoar() => Cry(sounds.Roar);

    [ByName]
    void OnRoarEnd()
    {
        if (view.IsMine && _characterState == AnimalState.Attack_Idle)
            Enter(AnimalState.Attack_Search);
    }
}

public sealed class DevilWolf_Network : Animal_Network<DevilWolf>;
public sealed class DevilWolf_Network_Ragdoll : Animal_Network_Ragdoll<DevilWolf>;
