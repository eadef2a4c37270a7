using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Lives alone around its den. Fed, it rests there; a hungry male lies in wait where prey passes, kills, and drags home what he leaves.
/// A tigress lives on what lies dead, and bears one young when she has had enough of it. Both go at whoever comes near, and stand over
/// their food.
/// </summary>
public sealed partial class Tiger : Predator, ISpecies
{
    const float Fed = 70, Hungry = 50; // levels of food, of a hundred
    const float Range = 30; // metres of a stroll, and from the den
    const float Patience = 30; // seconds
    const float Territory = 130; // metres around its home in which it hunts

    static readonly Animal_Template male = new("Tiger_Male", "tiger", Animals_Group.tiger, Build.Giant)
    {
        Type = Animals_Type.attack, Senses = (30, 17, 160),
        Hp = 1500, Damage = 40, Most_Harm = 40, Reach = 3, Angle = 60, Run = 8, Food = 25, Experience = 10000,
        Sounds = new() { Squeak = Sounds.tiger_squeak, Attack = Sounds.tiger_attack },
    };

    static readonly Animal_Template female = new(male, "Tiger_Female")
    {
        Gender = Animals_Gender.female, Scale = .9f,
        Hp = 1100, Damage = 35, Reach = 2.8f, Experience = 8000,
    };

    readonly List<SceneObject> huntZones = [];
    Every look_for_food = new(1);
    SceneObject? huntZone;

    public static Species Kinds => new Species<Tiger, Tiger_Network, Tiger_Network_Ragdoll>(male, female);

    protected override Traits Defaults => new()
    {
        Looks_Every = 1, Calm_Distance = 35, Scent = 80, Hunger = (.1f, .2f), Thirst = Is_Tigress ? default : (.1f, .1f),
        Riders_To_Fell = Is_Tigress ? 3 : 5, Lies_Still = .1f, Lies_At_Most = 0, Strikes_Prey = true,
        Company = [Young],
    };

    protected override string Den_Name => "Tiger_Rest_Point";

    bool Is_Tigress => _Animal_Data.gender == Animals_Gender.female;

    protected override bool Is_Watchful =>
        base.Is_Watchful && _characterState is not (AnimalState.Trapping or AnimalState.Trapping_Search);

    protected override void Begin()
    {
        base.Begin();
        World.FindAllTagged("HuntZone", huntZones);
    }

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Hunting_Hide_Search: Go_To_Ambush(dt); break;
            case AnimalState.Hunting_Hide: Lie_In_Wait(); break;
            case AnimalState.Hunting_Search: Stalk(); break;
            case AnimalState.Trapping: Stop(); break; // until the show is over
            case AnimalState.Trapping_Search: Face_Rival(); break;
            case AnimalState.Resting or AnimalState.Sleeping: Doze(dt); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void Stand()
    {
        Stop();
        if (hungry.Level >= Fed)
            Set_Rest((Den ?? Nearest_Zone())?.Position ?? Object.Position);
        else if (checkTimer < idleWaitTime)
            return;
        else if (Is_Tigress && Den is { } den && (Is_Due || Vector3.Distance(den.Position, Object.Position) > Range))
            Set_Rest(den.Position); // there she also finds what he brings home
        else
            Set_Walking(Get_Random_Position(Range));
    }

    protected override void Check_Needs(float dt)
    {
        base.Check_Needs(dt);
        if (thirst.Is_Urgent && _characterState == AnimalState.Sleeping)
            Set_Thirst();
        if (!look_for_food.Due(dt))
            return;
        if (_characterState is AnimalState.Idle or AnimalState.Resting or AnimalState.Sleeping)
            Check_Hungry();
        else if (hungry_flag && _characterState
                 is AnimalState.Walking or AnimalState.Hunting_Hide or AnimalState.Hunting_Hide_Search or AnimalState.Hunting_Search)
            Check_Prey();
    }

    // Asleep, it does not mind who strolls past before its eyes.
    protected override bool Perceives(Animal_Data one) =>
        Sees(one)
            ? _characterState != AnimalState.Sleeping
                || one.animals_state is not (AnimalState.Idle or AnimalState.Walking or AnimalState.Creeping)
            : Hears(one);

    protected override void Notice(Animal_Data one)
    {
        var stays = _characterState == AnimalState.Eating;
        base.Notice(one);
        if (stays)
            Enter(AnimalState.Trapping_Search);
    }

    protected override void Feel_Pain()
    {
        // A blow that has begun still falls on him for whom it was meant.
        if (Lives(damager) && !Gives_Way() && _characterState != AnimalState.Attack)
            Go_At(damager);
    }

    protected override void Strike(int number)
    {
        if (predator is { } one)
            Strike(new Blow(Bearing.Ahead, 100, -Vector3.UnitX) { Only = one });
    }

    // A tigress eats whatever lies dead, but that does not make her a hunter.
    protected override void Have_Killed(Animal_Data one)
    {
        if (Is_Tigress)
            Eat_Of(one.Object);
        else
            base.Have_Killed(one);
    }

    /// <summary>What he leaves he takes home.</summary>
    protected override void Be_Full()
    {
        base.Be_Full();
        if (Den is { } den)
            Carry_Off(den.Position);
    }

    protected override void After_Meal()
    {
        base.After_Meal();
        if (Is_Tigress)
            Go_To_Den();
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        Send_Cat();
        _Animator.Set("lurking", _characterState == AnimalState.Hunting_Hide);
        _Animator.Set("trapping", _characterState == AnimalState.Trapping);
        _Animator.Set("attack", attack);
    }

    void Check_Hungry()
    {
        if (Is_Tigress)
        {
            Check_Carcass();
            return;
        }
        hungry_flag = hungry.Level < Hungry;
        if (!hungry_flag || Check_Carcass())
            return;
        huntZone = Nearest_Zone();
        if (huntZone == null)
        {
            Set_Walking(Get_Random_Position(Range));
            return;
        }
        Enter(AnimalState.Hunting_Hide_Search);
        destination = huntZone.Position;
    }

    /// <summary>Where prey passes. There it looks the way that the place is laid out.</summary>
    void Go_To_Ambush(float dt)
    {
        if (huntZone is not { IsGone: false } zone)
            Set_Idle();
        else if (Vector3.Distance(Object.Position, zone.Position) > 1 && !Has_Arrived)
            Go(walk_speed, destination);
        else if (Vector3.Dot(Object.Forward, zone.Forward) > .999f)
            Enter(AnimalState.Hunting_Hide);
        else
            Turn_To(Object.Position + zone.Forward, dt);
    }

    /// <summary>Until something comes. When nothing does, it goes where the prey is.</summary>
    void Lie_In_Wait()
    {
        Stop();
        if (checkTimer >= Patience && Find_Game() != null)
            Enter(AnimalState.Hunting_Search);
    }

    void Stalk()
    {
        if (Find_Game()?.Get<Animal_Data>() is { } game && Can_Reach(game))
            Go(walk_speed, game.Place);
        else
            Set_Idle();
    }

    /// <summary>The nearest prey in its country, a rabbit only when there is nothing better.</summary>
    SceneObject? Find_Game()
    {
        foreach (var which in (ReadOnlySpan<Which>)[Which.Not(Animals_Group.rabbit), default])
            if (Scene.herbivores.Get_Best_Target(Object.Position, which) is { } game
                && Vector3.Distance(game.Position, init_position) < Territory)
                return game;
        return null;
    }

    void Face_Rival()
    {
        if (!Measure_Threat(out _, out var aside))
            Enter(AnimalState.Eating_Search);
        else if (aside <= 30)
            Enter(AnimalState.Trapping);
        else
            Go(walk_speed, predator!.Place);
    }

    void Doze(float dt)
    {
        Stop();
        Check_Recovery(dt);
        if (hungry.Level < Fed && Is_Fresh)
            Set_Idle();
    }

    SceneObject? Nearest_Zone() => huntZones.MinBy(zone => Vector3.DistanceSquared(zone.Position, Object.Position));

    /// <summary>It has shown whose food this is.</summary>
    [ByName]
    void OnEndTrapping()
    {
        if (!view.IsMine || _characterState != AnimalState.Trapping)
            return;
        if (Scene.predatorsALL.Get_Best_Target(Object.Position, Strangers)?.Get<Animal_Data>() is { } rival
            && Vector3.Distance(rival.Place, Object.Position) <= Sight)
            Go_At(rival);
        else
            Set_Idle();
    }
}

public sealed class Tiger_Network : Animal_Network<Tiger>;
public sealed class Tiger_Network_Ragdoll : Animal_Network_Ragdoll<Tiger>;
