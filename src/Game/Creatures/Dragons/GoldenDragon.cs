using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Sleeps on its hoard until somebody hurts it, and never again. Awake, it goes at everybody in its hall, near and far, with another blow
/// for each distance.
/// </summary>
public sealed class GoldenDragon : Dragon, ISpecies
{
    // Its blows by the numbers of their clips, and the second impact of its rush.
    const int Stamp = 1, Rush = 2, Far_Stamp = 3, Leap = 4, Both_Feet = 5, Sweep = 6, Seizes = 31;

    const string Left = "fore3.L", Right = "fore3.R";
    const int Skins = 3;

    const float Leash = 50; // metres from its hoard
    const float Under_Foot = 3; // metres around a foot
    const float Breathes = 2; // seconds between two blows, while it has somebody before it
    const float Aims = .5f; // seconds in which it turns to where its blow will fall, before it sets out
    const float Whirls = 145; // degrees a second: once round while its clip lasts, so that the tail hits whoever stands before it

    // Where that is, and how far it goes for it against what the clip shows.
    Vector3 aim;
    float stride;

    public static Species Kinds => new Species<GoldenDragon, GoldenDragon_Network, GoldenDragon_Network_Ragdoll>(
        new Animal_Template("Golden_Dragon", "golden-dragon", Animals_Group.Golden_Dragon, Build.Dragon)
        {
            Type = Animals_Type.attack, Senses = (40, 12, 120), Touch = 25, Feet = [Left, Right],
            Hp = 9000, Damage = 80, Most_Harm = 50, Reach = 10, Angle = 45, Run = 7, Food = 60, Experience = 50000,
            Sounds = MountainDragon.Template.Sounds,
        });

    protected override Traits Defaults => new() { Sleeps = true, Riders_To_Fell = 5, Rises_With_Riders = true, Lies_At_Least = 7 };

    protected override Which Strangers => Which.Not(Animals_Group.Golden_Dragon);

    protected override void Begin()
    {
        base.Begin();
        // Each of a hall has a gold of its own.
        List<GoldenDragon> all = [];
        World.FindAll(all);
        Object.Need<Looks>().Wear(all.IndexOf(this) % Skins);
    }

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Walking: base.Set_State(dt); Look_Out(dt); break;
            case AnimalState.Attack_Search: Hunt(); break;
            case AnimalState.Attack_Move: Line_Up(dt); break;
            case AnimalState.Attack: Follow_Through(dt); break;
            default: base.Set_State(dt); break;
        }
        if (_characterState is AnimalState.Idle or AnimalState.Walking or AnimalState.Attack_Search or AnimalState.Attack_Move
            && Vector3.Distance(Object.Position, init_position) > Leash)
            Enter(AnimalState.Position_Search);
    }

    protected override void Stand()
    {
        Stop();
        if (predator == null && look_out.Due(World.StepSeconds))
            Chooses_Enemy(isPerceived: false);
        if (checkTimer < (predator == null ? idleWaitTime : Breathes))
            return;
        if (World.Random.Chance(Screams))
            Enter(AnimalState.Scream);
        else if (predator != null)
            Enter(AnimalState.Attack_Search);
        else
            Set_Walking(Get_Random_Position());
    }

    // However far away he is from it, but not whom it would have to leave its hoard for.
    protected override bool Minds(Animal_Data one) =>
        !Carries(one.Object) && Vector3.Distance(one.Place, init_position) <= Leash && Can_Reach(one);

    protected override void After_Scream()
    {
        if (predator == null)
            Set_Walking(Get_Random_Position());
        else if (Count_Threats(Place_Of(Left), Under_Foot) > 0)
            Begin_Attack(Stamp);
        else
            Enter(AnimalState.Attack_Search);
    }

    protected override void Strike(int number)
    {
        var (up, aside) = (Vector3.UnitY, Vector3.UnitX);
        switch (number)
        {
            case Stamp: Hit(up, 1.5f); break;
            case Rush: Hit(aside, 3, riders: false); break;
            case Far_Stamp or Leap or Both_Feet: Hit(up, 2); break;
            case Sweep: Hit(aside, 5); break;
            case Seizes:
                // Its rush has just thrown him over.
                Strike(new Blow(Bearing.Around, 0, -up)
                {
                    Beside = (Place_Of("jaw"), 3), Fells = true, Only_First = true, Takes_Fallen = true,
                });
                Keep();
                break;
        }
    }

    protected override void After_Attack()
    {
        Have_Landed();
        Drop_Victim();
    }

    protected override void Cry_At_Impact()
    {
        if (attack is Stamp or Far_Stamp or Leap or Both_Feet)
            World.Heavy_Landing(Place_Of(Left), .6f);
        if (attack is Leap or Both_Feet)
            World.Heavy_Landing(Place_Of(Right), .6f);
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("wakeup", _characterState != AnimalState.Sleeping);
    }

    /// <summary>Metres around the place where a blow falls, and seconds until it does.</summary>
    static (float Reach, float Seconds) Measure(int blow) => blow switch
    {
        Stamp => (Under_Foot, 1),
        Rush => (5, 1.15f),
        Leap => (5, 1.5f),
        Sweep => (10, 1.25f),
        _ => (5, 1.3f),
    };

    /// <summary>Whoever stands where the ground has warned him.</summary>
    void Hit(Vector3 push, float throws, bool riders = true)
    {
        var reach = Measure(attack).Reach;
        Strike(new Blow(Bearing.Around, 0, push)
        {
            Reach = reach + Vector3.Distance(Object.Position, aim), Beside = (aim, reach), Throws = throws, Riders = riders,
        });
    }

    /// <summary>Its blow sets out. On every client the ground tells where it will fall.</summary>
    [ByName]
    void OnThreat(int blow)
    {
        aim = blow switch
        {
            Stamp => Place_Of(Left),
            Both_Feet or Sweep => Object.Position,
            _ when view.IsMine => aim,
            _ => predator?.Place ?? Object.Position,
        };
        var (reach, seconds) = Measure(blow);
        World.Warn(aim, reach, seconds, Wonders.Fire_Danger);
    }

    void Look_Out(float dt)
    {
        if (!look_out.Due(dt) || !Finds_Strangers() || !strangers.Exists(one => Perceives(one.Need<Animal_Data>())))
            return;
        Chooses_Enemy(isPerceived: false);
        Enter(AnimalState.Attack_Search);
    }

    void Hunt()
    {
        if (!Measure_Threat(out var distance, out var aside) || predator is not { animals_state: not AnimalState.Death } enemy
            || look_out.Due(World.StepSeconds) && !Minds(enemy))
        {
            Set_Idle();
            return;
        }
        var isAhead = aside <= _Animal_Data.attack_angle;
        switch (distance / _Animal_Data.attack_distance)
        {
            case <= .5f: Begin_Attack(Both_Feet); break;
            case <= 1.5f when !isAhead: Enter(AnimalState.Attack_Move); break;
            case <= 1: Begin_Attack(Sweep); break;
            case <= 1.5f: Go_At(Far_Stamp, distance - 3, 9); break;
            case <= 2.3f when isAhead: Go_At(Rush, distance - 7, 10); break;
            case <= 3 when isAhead: Go_At(Leap, distance - 3, 18); break;
            default: Run_At(enemy, run_speed); break;
        }
    }

    /// <summary>Its blow comes down where the enemy is now.</summary>
    /// <param name="way">Metres until it can hit him.</param>
    /// <param name="usual">Metres that the clip goes until then.</param>
    void Go_At(int blow, float way, float usual)
    {
        Begin_Attack(blow);
        (aim, stride) = (predator!.Place, way / usual);
    }

    void Follow_Through(float dt)
    {
        var goes = attack is Far_Stamp or Rush or Leap;
        if (goes && checkTimer < Aims)
            Turn_To(aim, dt, run_speed);
        else
            Stop();
        if (goes)
            Go_With_Clip(stride);
        else if (attack == Sweep)
            Object.Yaw += Whirls * dt;
    }
}

public sealed class GoldenDragon_Network : Animal_Network<GoldenDragon>;
public sealed class GoldenDragon_Network_Ragdoll : Animal_Network_Ragdoll<GoldenDragon>;
