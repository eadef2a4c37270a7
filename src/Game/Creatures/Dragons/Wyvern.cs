using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Sleeps in the first of her two arenas until somebody wounds her. On the ground she strikes with the hands of her wings, whirls round
/// with her tail, and rears up to come down with all her weight; before her jaws nobody survives. Whenever she has suffered enough she
/// changes to her other arena, and from there she also hunts on the wing.
/// </summary>
public sealed partial class Wyvern : Swooping_Dragon, ISpecies
{
    // Her blows, by the numbers of their clips.
    const int Left_Hand = 1, Right_Hand = 2, Lash_Left = 3, Lash_Right = 4, Bite = 5, Bite_Aside = 6, Stomp = 8;

    // Where each falls: metres to her right and ahead, and around there. Then the force of it, and where it throws its victims.
    static readonly (Vector3 Middle, float Radius, float Force, Vector3 Push)[] falls =
    [
        default,
        (new(-2.4f, 0, 5), 3.2f, 30, Vector3.UnitY), (new(2.4f, 0, 5), 3.2f, 30, Vector3.UnitY),
        (new(-7, 0, 4), 4.5f, 0, -Vector3.UnitX), (new(7, 0, 4), 4.5f, 0, Vector3.UnitX),
        (new(0, 0, 9.5f), 2.6f, 0, -Vector3.UnitY), (new(0, 0, 8), 2.6f, 0, -Vector3.UnitY), (new(0, 0, 8), 2.6f, 0, -Vector3.UnitY),
        (default, 7, 60, Vector3.UnitY),
        (default, 0, 60, Vector3.UnitZ), (default, 0, 0, -Vector3.UnitY),
    ];

    // From where each of her weapons reaches somebody, in metres from her.
    const float Tail_From = 5;
    const float Hands_From = 7;
    const float Aside_From = 7.5f; // her jaws, to the side
    const float Ahead_From = 8.5f; // her jaws, ahead
    const float Ahead = 10; // degrees to either side that count as ahead

    // Her whirl: once round.
    const float Whirl_From = 1.2f; // seconds of her clip
    const float Whirl_To = 2.2f; // seconds of her clip
    const float Whirls = 360; // degrees a second

    // By her tail a victim is thrown so much farther than the blow that he just stands.
    const float Lashes = 3;

    // No wolf survives her jaws.
    const float Deadly = 9999;

    const float Turns = 2.4f; // share of what is left to turn to an enemy, in a second
    const float Roars_Again = 14; // seconds between two roars at those who bite her

    const float Patience = 10; // seconds in which she gets at an enemy or gives up
    const float Arena = 45; // metres from its middle that are her business
    const float Beside_Moat = 40; // metres from the middle of the second one, where she turns back

    // Wounds after which she changes to the other arena.
    const float stage_move_damage = 4000;

    int stage, fist_count;
    float roared_at;

    /// <summary>Her health when she last changed her arena.</summary>
    float stage_hp;

    public static Species Kinds => new Species<Wyvern, Wyvern_Network, Wyvern_Network_Ragdoll>(
        new Animal_Template("Wyvern", "wyvern", Animals_Group.Wyvern, Build.Dragon)
        {
            Type = Animals_Type.attack, Flies = true, Coats = ..1, Senses = (60, 15, 160), Touch = 25,
            Feet = ["hand.L", "hand.R", "hind3.L", "hind3.R"],
            Hp = 22000, Damage = 85, Most_Harm = 60, Reach = 11, Angle = 60, Run = 7, Food = 60, Experience = 200000,
            Sounds = new()
            {
                Squeak = Sounds.wyvern_death, Roar = Sounds.wyvern_roar, Attack = Sounds.wyvern_attack, Thud = Sounds.dragon_thump,
                Step = [Sounds.dragon_thump], Idle = Sounds.dragon_idle, Idle_Volume = .5f, Breath = Sounds.dragon_fly,
            },
        });

    protected override Traits Defaults => new() { Sleeps = true, Announces = true, Closes_Room = true, Rewards = Rewarded.Everybody };

    protected override void Begin()
    {
        base.Begin();
        if (stage_hp <= 0)
            stage_hp = hp;
    }

    protected override void Stream_Own(ref StateStream s)
    {
        base.Stream_Own(ref s);
        s.Value(ref stage);
        s.Value(ref stage_hp);
        s.Value(ref fist_count);
        Stream_Flight(ref s);
    }

    protected override void Set_State(float dt)
    {
        flying_timer += dt;
        Heal_Alone(dt);
        switch (_characterState)
        {
            case AnimalState.Walking: base.Set_State(dt); Look_Out(dt); break;
            case AnimalState.Attack_Search: Hunt(); break;
            case AnimalState.Attack_Move: Line_Up(dt, Turns); break;
            case AnimalState.Attack: Follow_Through(dt); break;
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
        jaws.Let_Go();
        if (Vector3.Distance(Object.Position, init_position) >= (stage == 0 ? Arena : Beside_Moat))
            Enter(AnimalState.Position_Search);
        else
            Set_Walking(Get_Random_Position());
    }

    /// <summary>Stands and rests, unless she feels like shaking her wings or roaring.</summary>
    void Calm_Down()
    {
        Set_Idle();
        if (World.Random.Chance(Screams))
            idle = 1;
        else if (World.Random.Chance(Screams))
            Set_Scream();
    }

    void Set_Scream()
    {
        roared_at = World.Time;
        jaws.Let_Go();
        Forget();
        Enter(AnimalState.Scream);
    }

    /// <summary>She lifts her head. When she has come to her feet, she roars.</summary>
    protected override void Wake_Up() => idle = 1;

    /// <summary>At rest she answers a wound, and when she has had enough of this arena she leaves it.</summary>
    protected override void Feel_Pain()
    {
        base.Feel_Pain();
        if (_characterState != AnimalState.Idle)
            return;
        if (World.Time - roared_at > Roars_Again && World.Random.Chance(Screams))
            Set_Scream();
        else if (stage_hp - hp >= stage_move_damage)
            Change_Arena();
    }

    protected override void After_Scream()
    {
        if (!Goes_At_Somebody())
            Set_Idle();
    }

    // Who stays out of her arena is safe from her on the ground.
    protected override bool Minds(Animal_Data one) => !Carries(one.Object) && Vector3.Distance(one.Place, init_position) <= Arena;

    void Look_Out(float dt)
    {
        if (!look_out.Due(dt))
            return;
        if (stage == 1 && flying_timer >= Between_Flights)
            Begin_Hunt(isLow: World.Random.Chance(Low_Hunts));
        else
            Goes_At_Somebody();
    }

    bool Goes_At_Somebody()
    {
        if (!Chooses_Enemy())
            return false;
        Enter(AnimalState.Attack_Search);
        return true;
    }

    void Hunt()
    {
        if (!Measure_Threat(out var distance, out var aside) || predator is not { Is_Alive: true } enemy
            || !Minds(enemy) || checkTimer >= Patience)
            Calm_Down();
        else if (distance > _Animal_Data.attack_distance)
            Run_At(enemy, run_speed);
        else if (Choose_Attack(distance, aside) is > 0 and var blow)
            Begin_Attack(blow);
        else
            Enter(AnimalState.Attack_Move);
    }

    int Choose_Attack(float distance, float aside)
    {
        var dice = World.Random;
        if (aside > _Animal_Data.attack_angle / 2)
            return distance <= Tail_From ? Stomp : aside <= 90 ? dice.Whole(Lash_Left, Lash_Right + 1) : 0;
        if (distance < Hands_From)
            return Stomp;
        if (distance >= Ahead_From && aside <= Ahead)
            return Bite;
        if (distance is >= Aside_From and <= Ahead_From)
            return dice.Whole(Bite_Aside, Bite_Aside + 2);
        fist_count = dice.Whole(1, 5);
        return dice.Whole(Left_Hand, Right_Hand + 1);
    }

    void Follow_Through(float dt)
    {
        Stop();
        if (attack is Lash_Left or Lash_Right && checkTimer is > Whirl_From and < Whirl_To)
            Object.Yaw += (attack == Lash_Left ? Whirls : -Whirls) * dt;
    }

    protected override void Fall_Upon(int blow)
    {
        var (_, _, force, push) = falls[blow];
        var isDeadly = blow is >= Bite and < Stomp;
        if (isDeadly || blow == Grip)
            Grab();
        Strike(new Blow(Bearing.Around, force, push)
        {
            Reach = float.PositiveInfinity, Beside = danger, Spares_Fallen = true, Fells = isDeadly || blow == Grip,
            Throws = blow is Lash_Left or Lash_Right ? Lashes : 0, Harm = blow == Grip ? 0 : isDeadly ? Deadly / _Animal_Data.damage : 1,
        });
    }

    /// <summary>One hand after the other, as long as she likes.</summary>
    protected override void After_Attack()
    {
        if (attack is Left_Hand or Right_Hand && --fist_count > 0)
            Begin_Attack(attack == Left_Hand ? Right_Hand : Left_Hand);
        else
            Calm_Down();
    }

    protected override void Cry_At_Impact()
    {
        if (attack == Swoop)
            Cry(sounds.Attack, 1);
        else if (attack is not (Lash_Left or Lash_Right))
            World.Heavy_Landing(danger.Middle, danger.Radius / 6);
        Shake_Ground();
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("sleep", _characterState == AnimalState.Sleeping ? 1 + idle : 0);
        _Animator.Set("shakeIdle", _characterState == AnimalState.Idle && idle == 1);
        _Animator.Set("attackIdle", predator != null);
        Show_Flight();
    }

    [ByName]
    void OnSleepingEnd()
    {
        if (view.IsMine && _characterState == AnimalState.Sleeping)
            Set_Scream();
    }

    [ByName] void OnShakeIdleEnd() => idle = 0;

    [ByName]
    void OnAim(int number)
    {
        if (view.IsMine)
            Threaten(number, World.Land.Grounded(Object.ToWorld(falls[number].Middle)), falls[number].Radius,
                _Animator.Until(nameof(OnAttack), out _));
    }
}

public sealed class Wyvern_Network : Animal_Network<Wyvern>;
public sealed class Wyvern_Network_Ragdoll : Animal_Network_Ragdoll<Wyvern>;
