using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Sleeps in the first of her two arenas until somebody wounds her. On the ground she strikes with the hands of her wings, whirls round with
/// her tail, and rears up to come down with all her weight; before her jaws nobody survives. Whenever she has suffered enough she changes
/// to her other arena, and from there she also hunts on the wing.
/// </summary>
public sealed partial class Wyvern : Swooping_Dragon, ISpecies
{
    // Her blows, by the numbers of their clips.
    const int Left_Hand = 1, Right_Hand = 2, Lash_Left = 3, Lash_Right = 4, Bite = 5, Bite_Aside = 6, Stomp = 8;

    const string Left = "hand.L", Right = "hand.R";

    // Metres around a hand, around her when she stomps, and around what closes: her jaws, and the end of her tail.
    const float Under_Hand = 3.5f, Stomps = 7, Bites = 3.2f, Lashes = 3;

    // Metres from her: the nearest that her tail reaches, and from where her hands, her jaws to the side and her jaws ahead do.
    const float Tail_From = 5, Hands_From = 7, Aside_From = 7.5f, Ahead_From = 8.5f, Ahead = 10;

    // Seconds that she rears up, in which her jaws close, and of her whirl: when it begins and ends, and degrees a second, once round.
    const float Rears = 2, Closing = .24f, Whirl_From = .5f, Whirl_To = 1.4f, Whirls = 400;

    // No wolf survives her jaws. And as far as from her middle to the tip of her tail nobody is out of reach.
    const float Deadly = 9999, Length = 20;

    // Seconds in which she gets at an enemy or gives up, and metres from the middle of her arena that are her business.
    const float Patience = 10, Arena = 45;

    // Wounds after which she changes to the other arena.
    const float stage_move_damage = 8000;

    int stage, fist_count;

    /// <summary>Her health when she last changed her arena.</summary>
    float stage_hp;
    float jaws_close_at;

    public static Species Kinds => new Species<Wyvern, Wyvern_Network, Wyvern_Network_Ragdoll>(
        new Animal_Template("Wyvern", "wyvern", Animals_Group.Wyvern, Build.Dragon)
        {
            Type = Animals_Type.attack, Flies = true, Coats = ..1, Senses = (60, 15, 160), Touch = 25, Feet = [Left, Right, "hind3.L", "hind3.R"],
            Hp = 64000, Damage = 100, Most_Harm = 60, Reach = 11, Angle = 60, Run = 7, Food = 60, Experience = 200000, Points = 4000,
            Sounds = new()
            {
                Squeak = Sounds.wyvern_death, Roar = Sounds.wyvern_roar, Attack = Sounds.wyvern_attack, Thud = Sounds.dragon_thump,
                Step = [Sounds.dragon_thump], Idle = Sounds.dragon_idle, Idle_Volume = .5f, Breath = Sounds.dragon_fly,
            },
        });

    protected override Traits Defaults => new() { Sleeps = true, Closes_Room = true, Rewards = Rewarded.Everybody };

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
        switch (_characterState)
        {
            case AnimalState.Walking: base.Set_State(dt); Look_Out(dt); break;
            case AnimalState.Attack_Search: Hunt(); break;
            case AnimalState.Attack_Move: Line_Up(dt); break;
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
        if (Vector3.Distance(Object.Position, init_position) >= Arena)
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
        if (World.Random.Chance(Screams))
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
        if (!Finds_Strangers())
            return false;
        strangers.RemoveAll(one => !Perceives(one.Need<Animal_Data>()));
        if (strangers.Count == 0)
            return false;
        // Any of them: those at her feet are not worse than those before her jaws.
        Set_Predator(strangers[World.Random.Whole(0, strangers.Count)].Need<Animal_Data>());
        Enter(AnimalState.Attack_Search);
        return true;
    }

    void Hunt()
    {
        if (!Measure_Threat(out var distance, out var aside) || predator is not { animals_state: not AnimalState.Death } enemy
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
        {
            var side = attack == Lash_Left ? -1 : 1;
            Object.Yaw -= side * Whirls * dt;
            foreach (var joint in (ReadOnlySpan<string>)["tail3", "tail5"])
                Strike(Hit(joint, Lashes, 0, Vector3.UnitX * side) with { Throws = 3, Once = true });
        }
        else if (World.Time < jaws_close_at && jaws.Held == null)
        {
            Strike(Hit("jaw", Bites, 0, -Vector3.UnitY) with { Throws = 3, Harm = Deadly / _Animal_Data.damage, Only_First = true, Once = true });
            Keep();
        }
    }

    protected override void Strike(int number)
    {
        var up = Vector3.UnitY;
        switch (number)
        {
            case Left_Hand: Strike(Hit(Left, Under_Hand, 30, up)); break;
            case Right_Hand: Strike(Hit(Right, Under_Hand, 30, up)); break;
            case Stomp: Strike(new Blow(Bearing.Around, 60, up) { Reach = Stomps }); break;
            case Swoop: Strike(Hit(Talons, Under_Talons, 60, Vector3.UnitZ)); break;
        }
    }

    /// <summary>Whoever is so near to one of her joints.</summary>
    Blow Hit(string joint, float around, float force, Vector3 push) =>
        new(Bearing.Around, force, push) { Reach = Length, Beside = (Place_Of(joint), around) };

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
        if (attack is Left_Hand or Right_Hand)
            World.Heavy_Landing(Place_Of(attack == Left_Hand ? Left : Right), .6f);
        else if (attack == Stomp)
            World.Heavy_Landing(Object.Position + Object.Forward * 3, 1.2f);
        if (attack is Swoop)
            Cry(sounds.Attack, 1);
        else
            Cry(sounds.Thud);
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

    /// <summary>She rears up: time to get away from below her.</summary>
    [ByName] void OnStomp() => World.Warn(Object.Position, Stomps, Rears, Wonders.Storm_Danger);

    [ByName] void Start_Mouse_Capture() => jaws_close_at = World.Time + Closing;
}

public sealed class Wyvern_Network : Animal_Network<Wyvern>;
public sealed class Wyvern_Network_Ragdoll : Animal_Network_Ragdoll<Wyvern>;
