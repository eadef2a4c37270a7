using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Minds nobody until it is bitten. Then it draws in head and legs, waits, and comes after whoever is near, as slowly as it does
/// everything.
/// </summary>
public sealed class Turtle : Armoured, ISpecies
{
    const float At_Home = 1, Wall = 10;

    // It has been hurt, and looks for who it was.
    bool attack_mode;

    public static Species Kinds => new Species<Turtle, Turtle_Network, Turtle_Network_Ragdoll>(
        new Animal_Template("Turtle", "turtle", Animals_Group.Turtle, Build.Heavy)
        {
            Type = Animals_Type.defence_and_attack, Senses = (20, 5, 160), Going = Going.Anywhere,
            Hp = 80, Damage = 5, Most_Harm = 20, Reach = 1.2f, Angle = 40, Walk = .5f, Run = .5f, Food = 6, Experience = 250,
        });

    protected override Traits Defaults => new() { Looks_Every = 1, Herd_Distance = float.PositiveInfinity, Riders_To_Hold = 0 };

    protected override float Shuts_In => .4f;
    protected override float Fight_Speed => walk_speed;
    protected override float Turns_Within => _Animal_Data.attack_distance;

    protected override bool Is_Watchful => attack_mode
        && _characterState is AnimalState.Walking or AnimalState.Attack_Search or AnimalState.Attack_Idle;

    protected override void Begin()
    {
        base.Begin();
        attack_mode = _Animal_Data.type == Animals_Type.attack;
        attackWaitTime += World.Random.Real(0, 1);
    }

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Home_Search: Crawl_Home(); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void Stand()
    {
        // It bears no grudge.
        attack_mode &= _Animal_Data.type != Animals_Type.defence_and_attack;
        base.Stand();
    }

    // A head that turns so slowly looks past nothing.
    protected override bool Perceives(Animal_Data one) =>
        !Carries(one.Object) && (Vector3.Distance(Object.Position, one.Place) <= Hearing
            || MathF.Abs(Get_Target_Angle(one.Place)) <= _Animal_Data.search_angle / 2);

    protected override void Notice(Animal_Data one)
    {
        Set_Predator(one);
        Enter(AnimalState.Attack_Search);
    }

    protected override void Feel_Pain()
    {
        if (!attack_mode)
            Draw_In();
        attack_mode = true;
    }

    protected override void Come_Out() => Enter(AnimalState.Attack_Idle);

    protected override void End_Fight() => Set_Idle();

    protected override void Go_After(float distance)
    {
        if (distance > Sight)
            End_Fight();
        else if (Object.Ray(pivot_head, Object.Forward, Wall, Layer.BG_WALL, out _))
            Enter(AnimalState.Home_Search);
    }

    protected override void Stream_Own(ref StateStream s) => s.Value(ref attack_mode);

    void Crawl_Home()
    {
        Go(walk_speed, destination = init_position);
        if (Vector3.Distance(Object.Position, init_position) <= At_Home || Has_Arrived)
            Set_Idle();
    }
}

public sealed class Turtle_Network : Animal_Network<Turtle>;
public sealed class Turtle_Network_Ragdoll : Animal_Network_Ragdoll<Turtle>;
