using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// A male goes at everybody whom he sees; mothers and cubs only when they come to where he lives. A mother runs from wolves and from him,
/// until somebody lays a paw on her or her cub. The cub stays near her, and runs to her when it is hurt. What lies far from home is carried
/// there before it is eaten.
/// </summary>
public sealed class PolarBear : Bear, ISpecies
{
    const string Young = "Polar_Bear_Baby";
    const float Own_Ground = 40;

    static readonly Animal_Template male = new("Polar_Bear_Male", "polar-bear", Animals_Group.polar_bear_enemy, Build.Giant)
    {
        Type = Animals_Type.attack, Senses = (30, 10, 110),
        Hp = 3500, Damage = 50, Most_Harm = 50, Reach = 3.2f, Angle = 50, Run = 7, Food = 35, Experience = 10000, Sounds = Voice,
    };

    static readonly Animal_Template female = new(male, "Polar_Bear_Female")
    {
        Group = Animals_Group.polar_bear, Gender = Animals_Gender.female, Scale = .85f,
        Hp = 2500, Damage = 40, Reach = 3, Food = 30, Experience = 8000,
    };

    static readonly Animal_Template cub = new(female, Young)
    {
        Blueprint = "polar-bear-cub", Gender = Animals_Gender.young, Build = Build.Medium, Scale = 1, Never_Carried = true,
        Hp = 120, Damage = 0, Most_Harm = 20, Run = 6.4f, Food = 8, Experience = 600,
    };

    // Somebody has hurt her or her cub: she fears nobody until she has had a meal in peace.
    bool mom_help;

    public static Species Kinds => new Species<PolarBear, PolarBear_Network, PolarBear_Network_Ragdoll>(male, female, cub);

    protected override Traits Defaults => new()
    {
        Looks_Every = 1, Hunger = Is_Young ? default : (.1f, .2f), Scent = float.PositiveInfinity, Notices_Prey = true, Calm_Distance = 30,
        Lies_Still = .1f,
        Riders_To_Fell = _Animal_Data.gender switch { Animals_Gender.male => 5, Animals_Gender.female => 3, _ => 1 },
        Company = [Young],
    };

    protected override bool Is_Watchful => base.Is_Watchful && !Is_Young;

    protected override bool Is_Rested => checkTimer >= idleWaitTime;

    bool Is_Mother => _Animal_Data.gender == Animals_Gender.female;
    bool Is_Far_From_Home => Vector3.Distance(Object.Position, init_position) > Hearing;

    protected override string? Baby() => Is_Mother ? Young : null;

    protected override void Stream_Own(ref StateStream s)
    {
        base.Stream_Own(ref s);
        s.Value(ref mom_help);
    }

    protected override void Stand()
    {
        Stop();
        if (checkTimer < idleWaitTime)
            return;
        checkTimer = 0;
        if (hp < hp_max)
        {
            if (Wants_Rest)
                Enter(AnimalState.Resting);
            return;
        }
        switch (World.Random.Whole(0, 4))
        {
            case 1: Set_Walking(Get_Random_Position()); break;
            case 2: Enter(AnimalState.Resting); break;
            case 3: Enter(AnimalState.Smelling); break;
        }
    }

    // Nobody is too strong for him, and she has to know whom she runs from.
    protected override bool Is_Settled_With(Animal_Data one) => false;

    protected override bool Minds(Animal_Data one) => base.Minds(one)
        && (one.group != Animals_Group.polar_bear || Vector3.Distance(one.Place, init_position) <= Own_Ground);

    // Each has the ice about its home to itself.
    protected override Vector3 Get_Random_Position() =>
        Vector3.Distance(Object.Position, init_position) > Own_Ground ? init_position : base.Get_Random_Position();

    // Prey does not disturb a meal.
    protected override void Find_Others(List<SceneObject> found, float distance) => Find_Others(found, distance,
        withPrey: _characterState is not (AnimalState.Eating or AnimalState.Eating_Search or AnimalState.Resting_Search));

    protected override void Notice(Animal_Data one)
    {
        Set_Predator(one);
        if (Is_Mother && !mom_help && one.group is Animals_Group.wolf or Animals_Group.polar_bear_enemy)
            Set_Escape(one);
        else
            Go_At(one);
    }

    protected override void Feel_Pain()
    {
        if (Is_Young)
            Enter(AnimalState.Mom_Search);
        else if (Is_Mother && Lives(damager))
            Defend(damager);
    }

    protected override void Help_Child(Animal_Data attacker) => Defend(attacker);

    void Defend(Animal_Data attacker)
    {
        mom_help = true;
        if (attacker == predator && _characterState is AnimalState.Attack or AnimalState.Attack_Search)
            return;
        Set_Predator(attacker);
        if (_characterState != AnimalState.Attack)
            Enter(AnimalState.Attack_Search);
    }

    /// <summary>Whatever lies dead beside it is food, when nobody else is near.</summary>
    protected override void After_Attack()
    {
        Set_Idle();
        if (Is_Threatened_Within(Hearing) || Find_Carcass() is not { } carcass
            || Vector3.Distance(carcass.Need<Animal_Data>().Place, Object.Position) > Hearing)
            return;
        mom_help = false;
        Eat_Of(carcass);
    }

    protected override void Have_Killed(Animal_Data one) => After_Attack();

    /// <summary>A mother leaves alone what somebody stands over. With nothing to find, they go on looking.</summary>
    protected override void Look_For_Food()
    {
        var food = Find_Carcass()?.Get<Animal_Data>();
        if (food == null)
            Set_Walking(Get_Random_Position());
        else if (!Is_Mother || Scene.predatorsALL.Get_Distance_Count(food.Place, Hearing, Which.Not(Animals_Group.wolf)) == 0)
            Check_Carcass();
    }

    protected override void Swallow()
    {
        base.Swallow();
        if (_characterState == AnimalState.Eating && Is_Far_From_Home)
            Carry_Off(init_position);
    }

    protected override void Be_Full() => Enter(AnimalState.Sleeping);

    /// <summary>At home it goes on with its meal.</summary>
    protected override void Lie_Down()
    {
        if (eatting_ragdoll is { } food)
            Eat_Of(food.Body.Object.Root);
        else
            Set_Idle();
    }
}

public sealed class PolarBear_Network : Animal_Network<PolarBear>;
public sealed class PolarBear_Network_Ragdoll : Animal_Network_Ragdoll<PolarBear>;
