using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// A cub that lives at the home of its parents. By day it trots after them and plays with small prey, at night it sleeps in the den.
/// It eats what they have left for it.
/// </summary>
public sealed partial class WolfCub : Animal, ISpecies
{
    public const int Coats = 4;

    const float Chase = 30; // metres over which it chases others
    const float Near = 10; // metres within which a parent or the den matters
    const float Chase_Seconds = 10, Settling_Seconds = 2;

    // Levels of its needs, of a hundred.
    const float Peckish = 30; // it looks for a meal
    const float Tempted = 70; // it wants what a parent has brought
    const float Sips = 90; // it drinks in company

    Every look_for_prey = new(.5f), look_for_food = new(1);
    SceneObject? target;
    int skin;

    public static Species Kinds => new Species<WolfCub, WolfCub_Network, WolfCub_Network_Ragdoll>(new Animal_Template(
        "WolfCub", "wolf-cub", Animals_Group.wolf, Build.Slight)
    {
        Movement = "home-cub", Type = Animals_Type.attack, Gender = Animals_Gender.young, Cries_When_Eaten = true,
        Senses = (Chase, Near, 160),
        Hp = 30, Most_Harm = 15, Food = 4, Experience = 0,
        Sounds = new() { Squeak = Pawstead.Game.Sounds.cub_hit },
    });

    protected override Traits Defaults => new() { Hunger = (.1f, .2f), Thirst = (.01f, .1f), Lies_Still = .01f };
    protected override Living_List Kin => Scene.families;

    /// <summary>It lives among its family, and has no fear of anybody.</summary>
    protected override bool Is_Watchful => false;

    Vector3 Den => Mark("Home");
    Vector3 Before_The_Den => Mark("Home_Exit");

    void Set_SkinnedMeshRenderer(int index) => Object.Need<Looks>().Wear(skin = index);

    protected override void Join_Scene() => Join_Family();

    protected override void Begin()
    {
        base.Begin();
        Set_SkinnedMeshRenderer(skin);
        if (view.IsMine)
            Enter(AnimalState.Sleeping);
    }

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Idle or AnimalState.Walking when Is_Called_Along(): break;
            case AnimalState.Mom_Search: Trot_Behind(); break;
            case AnimalState.Walking: base.Set_State(dt); Look_For_Prey(dt); break;
            case AnimalState.Target_Search: Run_After_Target(); break;
            case AnimalState.Position_Search: Run_To_Place(); break;
            case AnimalState.Sleeping_Search: Go_To_Bed(AnimalState.Sleeping_Ready); break;
            case AnimalState.Home_Search: Go_To_Bed(AnimalState.Sitting_Ready); break;
            case AnimalState.Sleeping_Ready: Make_Itself_Comfortable(AnimalState.Sleeping); break;
            case AnimalState.Sitting_Ready: Make_Itself_Comfortable(AnimalState.Sitting); break;
            case AnimalState.Sleeping: Sleep(); break;
            case AnimalState.Sitting: Stop(); break; // too hungry to play, until there is food or a parent calls
            default: base.Set_State(dt); break;
        }
    }

    protected override void Stand()
    {
        Stop();
        if (thirst.Level < Sips && Parent_Within(Near) is { _characterState: AnimalState.Drinking })
            Set_Thirst();
        if (_characterState != AnimalState.Idle || checkTimer < idleWaitTime)
            return;
        if (World.Is_Night)
            Enter(AnimalState.Sleeping_Search);
        else if (hungry.Is_Urgent)
            Enter(AnimalState.Home_Search);
        else if (!Is_Around_The_Den(Object) && Parent_Within(Near) == null)
            Run_To(Before_The_Den);
        else if (Nearest_Prey() is { } prey)
            Run_After(prey);
        else
            Set_Walking(Is_Near(Den) ? Before_The_Den : Parent_To_Join() ?? Get_Random_Position(Near));
    }

    protected override void Be_Full() => Join_Others();
    protected override void Be_Quenched() => Join_Others();

    /// <summary>It runs to where somebody is.</summary>
    void Join_Others()
    {
        if (Parent_To_Join() is { } place)
            Run_To(place);
        else if (Parent_Within(Near) == null)
            Run_To(Before_The_Den);
        else
            Set_Idle();
    }

    // Not all with their noses in the same place.
    protected override Vector3? Water() =>
        World.Land.Find("Position_Thirst") is { At: var shelf } ? World.Random.Around(shelf, 1.2f) : base.Water();

    protected override void Check_Needs(float dt)
    {
        base.Check_Needs(dt);
        if (hungry.Level <= Tempted && look_for_food.Due(dt)
            && _characterState
                is AnimalState.Idle or AnimalState.Walking or AnimalState.Sleeping or AnimalState.Home_Search or AnimalState.Sitting
            && Scene.carcass.Get_Best_Target(Object.Position, Inedible) is { } food
            && (hungry.Level <= Peckish || Is_Near(food.Position) && Parent_Within(Near) != null))
            Eat_Of(food);
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("drink", _characterState == AnimalState.Thirst);
        _Animator.Set("sitting", _characterState == AnimalState.Sitting);
    }

    void Look_For_Prey(float dt)
    {
        if (_characterState == AnimalState.Walking && look_for_prey.Due(dt) && Nearest_Prey() is { } prey)
            Run_After(prey);
    }

    void Run_After(SceneObject one)
    {
        Enter(AnimalState.Target_Search);
        target = one;
    }

    void Run_To(Vector3 place)
    {
        Enter(AnimalState.Position_Search);
        destination = place;
    }

    void Run_After_Target()
    {
        if (target is not { IsGone: false } one || checkTimer >= Chase_Seconds || Vector3.Distance(one.Position, Object.Position) <= 1
            || !Is_Around_The_Den(one) && !Is_Parent(one))
            Set_Idle();
        else
            Go(run_speed, one.Position);
    }

    void Run_To_Place()
    {
        Go(run_speed, destination);
        if (Vector3.Distance(Object.Position, destination) <= 1 || Has_Arrived)
            Set_Idle();
    }

    /// <summary>It looks for a free place in the den, beside those who lie there already.</summary>
    void Go_To_Bed(AnimalState ready)
    {
        Go(run_speed, destination = Den);
        // The others may lie in the middle.
        if (Vector3.Distance(Object.Position, destination) > 2 && !Has_Arrived)
            return;
        Enter(ready);
        destination = World.Land.Grounded(World.Random.Around(Object.Position, 2));
    }

    void Make_Itself_Comfortable(AnimalState down)
    {
        Go(walk_speed, destination);
        if (checkTimer >= Settling_Seconds || Vector3.Distance(Object.Position, destination) <= .05f)
            Enter(down);
    }

    void Sleep()
    {
        Stop();
        if (!World.Is_Night)
            Join_Others();
    }

    bool Is_Near(Vector3 place) => Vector3.Distance(place, Object.Position) <= Near;

    // Nobody so small is let out of sight.
    bool Is_Around_The_Den(SceneObject one) => Vector3.Distance(one.Position, Den) <= Chase;

    /// <summary>With a parent about it does not go far for a game.</summary>
    SceneObject? Nearest_Prey() =>
        Scene.herbivores.Get_Best_Target(Object.Position) is { } prey && Is_Around_The_Den(prey)
        && Vector3.Distance(prey.Position, Object.Position) <= (Parent_Within(Near) == null ? Chase : Near) ? prey : null;

    /// <summary>A place of its home. Elsewhere it is at home where it was born.</summary>
    Vector3 Mark(string name) => World.Land.Find(name)?.At ?? init_position;
}

public sealed class WolfCub_Network : Animal_Network<WolfCub>;
public sealed class WolfCub_Network_Ragdoll : Animal_Network_Ragdoll<WolfCub>;
