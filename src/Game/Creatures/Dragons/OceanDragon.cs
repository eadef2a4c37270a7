using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Has fins for wings, and walks. It bites at a distance and carries its victim about. Who gets below its neck makes it back off, unless it
/// has just roared: then it stomps. Its young are always hungry, and when one dies, a grown one comes to see.
/// </summary>
public sealed class OceanDragon : Dragon, ISpecies
{
    const int Bite = 1, Stomp = 2;

    const float Below = 5; // metres that a stomp reaches
    const float Close = 3; // metres within which a young one bites to all sides

    const float Leash = 50; // metres from its home or its enemy
    const float Backs_Off = 3; // seconds
    const float There = 5; // metres: near enough

    const float Felt_From = 50; // metres
    const float Most_Force = 70; // of a stomp

    static readonly Animal_Template grown = new("OceanDragon", "ocean-dragon", Animals_Group.OceanDragon, Build.Dragon)
    {
        Type = Animals_Type.attack, Senses = (45, 15, 140), Touch = 20, Feet = MountainDragon.Template.Feet,
        Hp = 12000, Damage = 75, Most_Harm = 50, Reach = 8, Angle = 60, Food = 50, Experience = 30000,
        Sounds = new()
        {
            Squeak = Sounds.oceandragon_death, Roar = Sounds.oceandragon_roar, Attack = Sounds.oceandragon_attack,
            Thud = Sounds.dragon_thump,
            Idle = Sounds.dragon_idle, Idle_Volume = .5f,
        },
    };

    // What it did before it went at its enemy.
    AnimalState before_hunt;

    public static Species Kinds => new Species<OceanDragon, OceanDragon_Network, OceanDragon_Network_Ragdoll>(
        grown, new(grown, "OceanDragon_Baby")
        {
            Blueprint = "ocean-dragon-young", Gender = Animals_Gender.young, Build = Build.Giant, Touch = 10, Feet = [],
            Hp = 2000, Damage = 25, Most_Harm = 40, Reach = 3.5f, Run = 6, Food = 20, Experience = 5000,
        });

    protected override Traits Defaults => new() { Notices_Prey = true, Hunger = Is_Young ? (.1f, .2f) : default };

    protected override Which Strangers => Which.Not(Animals_Group.OceanDragon);

    protected override void Join_Scene()
    {
        if (Is_Young)
            Scene.Set_Predators(Object);
    }

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Walking: base.Set_State(dt); Look_Out(dt); break;
            case AnimalState.Position_Search: Run_There(); Look_Out(dt); break;
            case AnimalState.Attack_Search: Hunt(); break;
            case AnimalState.Attack_Move: Take_Aim(dt); break;
            case AnimalState.Attack: Stop(); break;
            case AnimalState.Attack_Running when Has_Run_About(dt, Backs_Off): Set_Hunting(AnimalState.Attack_Running); break;
            case AnimalState.Attack_Running: break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void Stand()
    {
        Stop();
        if (checkTimer < idleWaitTime)
            return;
        if (hungry.Is_Urgent)
            Run_To(Somewhere());
        else if (World.Random.Chance(Screams) && Finds_Strangers())
        {
            jaws.Let_Go();
            Enter(AnimalState.Scream);
        }
        else if (!Is_Young && Vector3.Distance(Object.Position, init_position) > Leash)
            Run_To(init_position);
        else
            Set_Walking(Get_Random_Position());
    }

    // Whoever swims out of the cove is gone.
    protected override bool Minds(Animal_Data one) => !Carries(one.Object) && Perceives(one)
        && (Vector3.Distance(Object.Position, one.Place) <= _Animal_Data.attack_distance || Can_Reach(one));

    protected override void After_Scream()
    {
        if (Finds_Strangers())
            Go_At_Nearest(AnimalState.Scream);
        else
            Set_Idle();
    }

    // It goes on with what it does, whatever hurts.
    protected override void Feel_Pain() { }

    protected override void Strike(int number)
    {
        if (number == Stomp)
            Strike(new Blow(Bearing.Around, MathF.Min(Most_Force, _Animal_Data.damage), Vector3.UnitY) { Reach = Below });
        else if (Is_Young)
            Snap();
        else
            Seize();
    }

    /// <summary>A grown one keeps its victim until it hunts again. A young one has eaten, if there was anything to eat.</summary>
    protected override void After_Attack()
    {
        var hasEaten = Is_Young && predator is { Is_Alive: false };
        Set_Idle();
        if (!hasEaten)
            return;
        hungry.Take(Need.Full);
        Run_To(init_position);
    }

    protected override void Cry_At_Impact()
    {
        if (attack != Stomp)
            return;
        Cry(sounds.Thud);
        Watched_Within(Felt_From)?.Shake(5, new(1, 3, 1), new(1, 2, 1), distance: .1f, speed: 30, decay: 2);
    }

    protected override void Shake_All()
    {
        Cry(sounds.Roar);
        if (!Is_Young)
            Watched_Within(float.PositiveInfinity)?.Shake(8, new(2, 3, 2), Vector3.One, distance: .05f, speed: 30, decay: 0);
    }

    protected override void Stream_Own(ref StateStream s) => s.Value(ref before_hunt);

    protected override void Show_Change(AnimalState before)
    {
        if (!Is_Alive && Is_Young && view.IsMine)
            Call_Help();
    }

    void Look_Out(float dt)
    {
        if (look_out.Due(dt) && Finds_Strangers())
            Go_At_Nearest(AnimalState.Idle);
    }

    void Go_At_Nearest(AnimalState before)
    {
        Set_Predator(strangers[0].Need<Animal_Data>());
        Set_Hunting(before);
    }

    void Set_Hunting(AnimalState before)
    {
        Enter(AnimalState.Attack_Search);
        before_hunt = before;
    }

    void Hunt()
    {
        jaws.Let_Go();
        if (!Measure_Threat(out var distance, out var aside) || distance > Leash || look_out.Due(World.StepSeconds) && !Minds(predator!))
            Set_Idle();
        else if (distance > _Animal_Data.attack_distance)
            Run_At(predator!, Is_Young || before_hunt == AnimalState.Attack_Running ? run_speed : walk_speed);
        else if (distance <= (Is_Young ? Close : Below))
            Meet_Below();
        else if (aside <= _Animal_Data.attack_angle / 2)
            Begin_Attack(Bite);
        else if (Is_Young)
            Back_Off();
        else
            Enter(AnimalState.Attack_Move);
    }

    void Meet_Below()
    {
        if (Is_Young)
            Begin_Attack(Bite);
        else if (before_hunt == AnimalState.Scream)
            Begin_Attack(Stomp);
        else
            Back_Off();
    }

    void Back_Off()
    {
        Enter(AnimalState.Attack_Running);
        destination = Get_Random_Position();
    }

    void Take_Aim(float dt)
    {
        if (!Measure_Threat(out _, out var aside))
            Set_Idle();
        else if (aside <= _Animal_Data.attack_angle / 2)
            Set_Hunting(before_hunt);
        else
            Turn_To(predator!.Place, dt, run_speed);
    }

    void Run_To(Vector3 place)
    {
        Enter(AnimalState.Position_Search);
        destination = place;
    }

    void Run_There()
    {
        Go(run_speed, destination);
        if (Has_Arrived || Vector3.Distance(Object.Position, destination) <= There)
            Set_Idle();
    }

    /// <summary>One of the places where prey is found, but none far from its cove. Else any other.</summary>
    Vector3 Somewhere()
    {
        var places = World.FindNamed("Random_Positions")?.Children ?? [];
        return places.Count > 0 && places[World.Random.Whole(0, places.Count)].Position is var place
            && Vector3.Distance(place, init_position) <= Leash && Can_Get_To(place) ? place
            : nv.FindFooting(Get_Random_Position(), There, out var near) && Can_Get_To(near) ? near : init_position;
    }

    void Call_Help()
    {
        List<OceanDragon> all = [];
        World.FindAll(all);
        all.Find(static one => one is { Is_Young: false, hp: > 0, Is_Alive: true })
            ?.view.Call(nameof(Net_Set_Position), To.OwnerOrMaster, Object.Position);
    }

    /// <summary>A young one has died there.</summary>
    [NetCall(From.Kin)]
    void Net_Set_Position(Vector3 position)
    {
        if (view.IsMine && _characterState is AnimalState.Idle or AnimalState.Walking)
            Run_To(position);
    }
}

public sealed class OceanDragon_Network : Animal_Network<OceanDragon>;
public sealed class OceanDragon_Network_Ragdoll : Animal_Network_Ragdoll<OceanDragon>;
