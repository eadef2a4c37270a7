using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// The black dragon sleeps below its mountain until somebody comes too near. Each distance has its blow, and each blow may be the first of
/// five. Half dead it breaks out through the roof, and fights on over the field that it once burnt.
/// </summary>
public sealed partial class BossDragon : Dragon, ISpecies
{
    const float Wakes = 25; // metres: whoever comes so near wakes it
    const float Below = 10; // metres: it leaps over him
    const float Leash = 50; // metres that it strays
    const float Far = 16; // metres from which it looks for somebody nearer

    const float Hunts = 10; // seconds, then it thinks again
    const float Regards = 14; // degrees a second by which it turns to its enemy between two series of blows
    const float Rounds_On = 50; // degrees a second by which it turns to roar at him

    // Of all times that it sees an enemy: it begins with fire, wind or a leap into the air.
    const float Begins_High = .21f;
    const int Most_Further = 4;

    // How many blows follow the present one, and the seconds that it rests then.
    int further;
    float attack_idle_time;

    // Or a pack at its feet would see nothing but leaps.
    bool has_leapt;

    public static Species Kinds => new Species<BossDragon, BossDragon_Network, BossDragon_Network_Ragdoll>(
        new Animal_Template("BlackDragon", "black-dragon", Animals_Group.BossDragon, Build.Dragon)
        {
            Type = Animals_Type.attack, Flies = true, Senses = (80, 20, 180), Touch = 45,
            Feet = ["fore3.L", "fore3.R", "hind3.L", "hind3.R"],
            Hp = 40000, Damage = 125, Most_Harm = 60, Reach = 40, Angle = 60, Walk = 2, Run = 9, Food = 60, Experience = 250000,
            Sounds = new()
            {
                Squeak = Sounds.blackdragon_death, Roar = Sounds.blackdragon_roar, Attack = Sounds.blackdragon_attack,
                Idle = Sounds.dragon_idle,
                Breath = Sounds.dragon_fly, Step = [Sounds.dragon_thump],
            },
        });

    protected override Traits Defaults => new() { Sleeps = true, Announces = true, Closes_Room = true, Rewards = Rewarded.Species };

    protected override Which Strangers => Which.Not(Animals_Group.BossDragon);

    bool Is_Disturbed => Finds_Strangers() && Vector3.Distance(strangers[0].Position, Object.Position) <= Wakes;

    protected override void Begin()
    {
        // Up to twice as long. It leaves nobody in peace.
        idleWaitTime = 1.2f;
        base.Begin();
        lay = new(.4f);
        _Ragdoll.Fallen += () =>
        {
            if (!Is_Alive)
                Start(Go_Out());
        };
        // Its roar fills all of its country.
        World.SoundManager?.play_distance = 1000;
    }

    protected override void Stream_Own(ref StateStream s)
    {
        base.Stream_Own(ref s);
        s.Value(ref further);
        s.Value(ref attack_idle_time);
        var isInCave = caveFlag;
        s.Value(ref isInCave);
        caveFlag = isInCave;
    }

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Sleeping or AnimalState.Resting when look_out.Due(dt) && Is_Disturbed: Wake_Up(); break;
            case AnimalState.Scream: Regard(dt, Rounds_On); break;
            case AnimalState.Attack_Search: Hunt(dt); break;
            case AnimalState.Jumping or AnimalState.Attack: Follow_Through(dt); break;
            case AnimalState.Attack_Idle: Rest_From_Blows(dt); break;
            case AnimalState.Flying_Start: Fly_Out(); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void Stand()
    {
        Stop();
        if (checkTimer < idleWaitTime)
            return;
        if (caveFlag && hp <= hp_max / 2)
            Leave_Cave();
        else if (Vector3.Distance(Object.Position, init_position) > Leash)
            Enter(AnimalState.Position_Search);
        else if (!Chooses_Enemy())
            Settle_Down();
        else if (World.Random.Chance(Screams))
            Enter(AnimalState.Scream);
        else if (World.Random.Chance(Begins_High))
            Begin_Attack(World.Random.Whole(Breath, Slam + 1));
        else
            Enter(AnimalState.Attack_Search);
    }

    /// <summary>Where a whole pack has fallen it sleeps again, and its wounds close.</summary>
    void Settle_Down()
    {
        if (hp < hp_max && !Is_Threatened_Within(Leash))
            Enter(AnimalState.Resting);
        else
            Set_Walking(Get_Random_Position());
    }

    protected override void Wake_Up()
    {
        Chooses_Enemy();
        base.Wake_Up();
    }

    protected override void After_Scream()
    {
        Chooses_Enemy();
        Enter(AnimalState.Attack_Search);
    }

    /// <summary>Rock hides whoever stands behind it, and water whoever swims.</summary>
    protected override bool Perceives(Animal_Data one) => one.animals_state != AnimalState.Swimming && base.Perceives(one)
        && !Object.Line(Place_Of("chest"), one.Place + Vector3.UnitY, Layer.BG, out _);

    protected override bool Minds(Animal_Data one) => !Carries(one.Object);

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("sleep", _characterState is AnimalState.Sleeping or AnimalState.Resting);
        _Animator.Set("jumpForward", _characterState == AnimalState.Jumping);
        Show_Flight();
    }

    void Hunt(float dt)
    {
        if (checkTimer > Hunts || !Measure_Threat(out var distance, out var aside)
            || predator is not { Is_Alive: true } enemy || enemy.Get<Ragdoll>() is { Is_Down: true })
        {
            Set_Idle();
            return;
        }
        if (distance <= Below && !has_leapt)
            Enter(AnimalState.Jumping);
        else if ((distance <= Below ? Stomp : Choose_Blow(distance, aside, World.Random)) is > 0 and var blow)
        {
            further = World.Random.Whole(0, Most_Further + 1);
            attack_idle_time = further + 2;
            Begin_Attack(blow);
        }
        else
        {
            if (distance >= Far && look_out.Due(dt))
                Chooses_Enemy();
            Run_At(enemy, run_speed);
        }
    }

    /// <summary>After a series of blows it needs some breath: the time for those who kept away.</summary>
    void Rest_From_Blows(float dt)
    {
        Regard(dt, Regards);
        if (checkTimer >= attack_idle_time)
            Set_Idle();
    }

    /// <summary>The fire in it dies too, crack by crack.</summary>
    IEnumerator<float> Go_Out()
    {
        const float seconds = 9;
        for (var age = 0f; age < seconds; age += World.StepSeconds)
        {
            Object.Need<CreatureBody>().Crust = new(.2f, .19f, .2f, age / seconds);
            yield return 0;
        }
    }

    /// <summary>Turns to its enemy where it stands.</summary>
    /// <param name="pace">Degrees a second.</param>
    void Regard(float dt, float pace)
    {
        Stop();
        if (predator is { } enemy)
            Object.Yaw += Math.Clamp(Get_Target_Angle(enemy.Place) * 3, -pace, pace) * dt;
    }
}

public sealed class BossDragon_Network : Animal_Network<BossDragon>;
public sealed class BossDragon_Network_Ragdoll : Animal_Network_Ragdoll<BossDragon>;
