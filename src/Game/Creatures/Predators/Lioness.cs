using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Lions of both sexes and their cubs. A pride lies about its home most of the day. A hungry one creeps up to the nearest prey, or takes
/// what others have killed. Whoever comes too near is driven off, prey too.
/// </summary>
public sealed class Lioness : Pack_Hunter, ISpecies
{
    const int Heavy = 1;
    const float Level = .5f; // metres that the ground may rise or fall beside it
    const float Around = 1.5f; // metres to each side, where that is felt
    const float Longest_Grip = 20; // seconds

    // Metres from its home within which it hunts players.
    const float Hunting_Ground = 60;

    // Seconds that it leaves a player to go away after a blow.
    const float Gives_Leave = 6;

    static readonly Animal_Template lion = new("Lion", "lion", Animals_Group.lion, Build.Giant)
    {
        Type = Animals_Type.attack,
        Hp = 800, Damage = 30, Most_Harm = 40, Reach = 2.8f, Angle = 40, Run = 7.8f, Food = 25, Experience = 7000,
        Sounds = new() { Squeak = Sounds.lion_squeak, Attack = Sounds.lion_attack },
    };

    static readonly Animal_Template lioness = new(lion, "Lioness")
    {
        Blueprint = "lioness", Gender = Animals_Gender.female,
        Hp = 500, Damage = 20, Reach = 2.6f, Food = 22, Experience = 5000,
    };

    static readonly Animal_Template cub = new(lion, "Lion_Baby")
    {
        Blueprint = "lion-cub", Gender = Animals_Gender.young,
        Hp = 80, Damage = 4, Most_Harm = 20, Reach = 1.5f, Walk = 1.2f, Run = 5.5f, Food = 6, Experience = 500,
    };

    float gives_leave_until;

    public static Species Kinds => new Species<Lioness, Lioness_Network, Lioness_Network_Ragdoll>(lion, lioness, cub);

    protected override Traits Defaults => new()
    {
        Looks_Every = 1, Calm_Distance = 35, Scent = float.PositiveInfinity, Hunger = (.1f, .2f), Strikes_Prey = true, Notices_Prey = true,
        Riders_To_Fell = _Animal_Data.gender switch { Animals_Gender.male => 4, Animals_Gender.female => 3, _ => 1 },
    };

    // What it hangs on is too large to be left soon.
    protected override bool May_Rise =>
        base.May_Rise && (_Ragdoll.Lain >= Longest_Grip || Object.Need<HangOn>().Held?.Get<Animal_Data>()?.group
        is not (Animals_Group.elephant or Animals_Group.buffalo or Animals_Group.giraffe or Animals_Group.rhino));

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Resting or AnimalState.Sleeping: Doze(dt); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void Stand()
    {
        if (checkTimer >= idleWaitTime && !hungry.Is_Urgent && !Is_Threatened_Within(Hearing)
            && World.Random.Whole(0, 3) is > 0 and var way && Is_On_Level_Ground())
            Lie(way == 1 ? AnimalState.Resting : AnimalState.Sleeping);
        else
            base.Stand();
    }

    // The pride keeps together because each has its home there.
    protected override Vector3 Get_Random_Position() =>
        Vector3.Distance(Object.Position, init_position) > Sight ? init_position : base.Get_Random_Position();

    protected override bool Minds(Animal_Data one) => base.Minds(one)
        && (one.group != Animals_Group.wolf || one == damager
            || Vector3.Distance(one.Place, init_position) <= Hunting_Ground && !(Only_Drives_Off(one) && Lets_Go(one)));

    /// <summary>With food in its belly it does not hunt players.</summary>
    bool Only_Drives_Off(Animal_Data one) => one.group == Animals_Group.wolf && !hungry.Is_Urgent;

    /// <summary>He runs from its home, or has just been struck.</summary>
    bool Lets_Go(Animal_Data one) => World.Time < gives_leave_until
        || one.animals_state == AnimalState.Running && Vector3.Dot(one.Object.Forward, one.Place - init_position) > 0;

    // Prey that keeps its distance does not concern it until it is hungry; at a meal or on a hunt, none does.
    protected override bool Perceives(Animal_Data one) => base.Perceives(one)
        && (one.type == Animals_Type.attack
            || !Is_Young && Vector3.Distance(one.Place, Object.Position) <= Hearing && _characterState
                is AnimalState.Idle or AnimalState.Walking or AnimalState.Attack_Idle or AnimalState.Attack_Idle_Move);

    // It turns to those whom it sees, not to where it hurts.
    protected override void Feel_Pain() => Gives_Way();

    /// <summary>Cubs eat what the others have killed.</summary>
    protected override void Look_For_Food()
    {
        if (Is_Young)
            Check_Carcass();
        else
            base.Look_For_Food();
    }

    protected override Animal_Data? Choose_Prey()
    {
        var hunter = Scene.predatorsALL.Get_Best_Target(Object.Position, Strangers)?.Get<Animal_Data>() is { } one && Minds(one)
            ? one : null;
        return base.Choose_Prey() is { } prey && (hunter == null || Way_To(prey) < Way_To(hunter)) ? prey : hunter;

        float Way_To(Animal_Data one) => Vector3.DistanceSquared(one.Place, Object.Position);
    }

    // Each hunts for itself.
    protected override void Has_Gripped(SceneObject prey) { }

    protected override void Evade(float distance) =>
        Enter(distance < predator!.attack_distance ? AnimalState.Attack_Escape_Jump : AnimalState.Attack_Escape);

    protected override float Breath => 10;

    protected override void Go_On(float distance, float aside)
    {
        if (distance > Hearing && Only_Drives_Off(predator!))
            Set_Idle();
        else
            base.Go_On(distance, aside);
    }

    // It saves its strength until it is near.
    protected override float Approaching_Speed => walk_speed;
    protected override float Eyes_Of(Animal_Data prey) => 90;

    /// <summary>From afar it charges. Closer, it waits until its prey looks away again.</summary>
    protected override void Be_Seen(float distance)
    {
        if (distance >= Hearing)
            Rush();
        else
            base.Be_Seen(distance);
    }

    protected override int Next_Blow() => World.Random.Whole(Heavy, Heavy + 2);

    protected override void Strike(int number)
    {
        Strike(number == Heavy ? new Blow(Bearing.Ahead, 70, Vector3.UnitZ) : new(Bearing.Ahead, 30, -Vector3.UnitX) { Harm = .2f });
        foreach (var one in Struck)
            if (one.group == Animals_Group.wolf)
                gives_leave_until = World.Time + Gives_Leave;
    }

    /// <summary>A heavy blow is followed by a look at what it has done.</summary>
    protected override void After_Attack()
    {
        if (Lives(predator) && (attack == Heavy || !Minds(predator)))
            Set_Idle();
        else
            base.After_Attack();
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        Send_Cat();
        _Animator.Set("attack", _characterState == AnimalState.Attack ? attack : 0);
        _Animator.Set("jumping", _characterState == AnimalState.Attack_Escape_Jump);
    }

    /// <summary>Now and then it turns over, falls asleep or wakes up.</summary>
    void Doze(float dt)
    {
        Stop();
        if (_characterState == AnimalState.Resting)
            Check_Recovery(dt);
        if (hungry.Is_Urgent || checkTimer >= idleWaitTime && World.Random.Chance(.25f))
            Set_Idle();
        else if (checkTimer >= idleWaitTime)
            Lie(AnimalState.Sleeping);
    }

    /// <summary>On its belly, on either side, or rolled up.</summary>
    void Lie(AnimalState state)
    {
        Enter(state);
        idle = World.Random.Whole(0, 3);
    }

    bool Is_On_Level_Ground()
    {
        var (land, here) = (World.Land, Object.Position);
        foreach (var side in (ReadOnlySpan<Vector3>)[Object.Forward, -Object.Forward, Object.Right, -Object.Right])
            if (MathF.Abs(land.Height(here + side * Around) - land.Height(here)) > Level)
                return false;
        return true;
    }

    [ByName]
    void OnJumpingEnd()
    {
        if (view.IsMine && _characterState == AnimalState.Attack_Escape_Jump)
            Enter(AnimalState.Attack_Search);
    }
}

public sealed class Lioness_Network : Animal_Network<Lioness>;
public sealed class Lioness_Network_Ragdoll : Animal_Network_Ragdoll<Lioness>;
