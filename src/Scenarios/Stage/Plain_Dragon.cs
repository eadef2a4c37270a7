/*
 * Flies a dragon round the corners tagged "Dragon_Fly_Target" as a chain of states. Fly starts it,
 * OnStartFly moves it on to the course, Fly_On hands the corners to the Flight in portions, Hover
 * waits and then sends it down, and OnFlyGlideToLandingEnd returns it to idle. The count of
 * corners handed over is streamed, so another player who takes the dragon over can go on from
 * there.
 */
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Scenarios;

/// <summary>A dragon that only flies: up, round a course, a while in one place, and down again.</summary>
public sealed class Plain_Dragon : Animal
{
    const float Cruise = 17, Hovers = 4;
    const int Corners_At_Once = 4;

    Vector3[]? course;
    /// <summary>
    /// Corners already given to the flight, which may be ahead of those it has reached.
    /// </summary>
    int passed;

    // Whoever gets it in the air must know it too.
    Vector3[] Course => course ??= Game.Index.Course(World, "Dragon_Fly_Target");

    protected override Traits Defaults => new() { Riders_To_Fell = 3, Riders_To_Hold = 3 };
    protected override Living_List Kin => Scene.predators;
    protected override bool Is_Watchful => false;

    /// <summary>"Plain Dragon", for all players of a room.</summary>
    public static void Add_To(Content content, CreatureLibrary creatures) => content.Add_Shared("Plain Dragon", thing =>
    {
        thing.Add_Animal_Body(creatures, "mountain-dragon");
        var agent = thing.Add<NavAgent>();
        (agent.Speed, agent.Radius) = (0, 3);
        thing.Need<ActiveRagdoll>().HitTolerance = 1000;
        thing.Add_Creature_Rules().group = Animals_Group.Mountain_Dragon;
        thing.Add<Flight>();
        var dragon = thing.Add<Plain_Dragon>();
        dragon.hp = dragon.hp_max = 1000;
        thing.Add<Plain_Dragon_Network>();
        thing.Add<Plain_Dragon_Network_Ragdoll>();
    });

    /// <summary>Flies once round its course.</summary>
    public void Fly()
    {
        // Without this a second flight would find the course used up and go straight to hovering.
        passed = 0;
        Enter(AnimalState.Flying_Start);
    }

    protected override void Join_Scene() => Scene.Set_PredatorsALL(Object);

    protected override void Stream_Own(ref StateStream s) => s.Value(ref passed);

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Flying_Move: Fly_On(); break;
            case AnimalState.Flying_Attack_Ready: Hover(dt); break;
            // Ends the flight only; the step to idle is taken in OnFlyGlideToLandingEnd. While it
            // still flies, the glide falls through to the default.
            case AnimalState.Flying_Glide_Landing when !flight!.Flies: flight.End(); break;
            default: Stop(); break;
        }
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        flight!.Show(_Animator, starts: _characterState == AnimalState.Flying_Start);
    }

    void Fly_On()
    {
        if (!flight!.Wants_Next)
            return;
        // Reached only when the flight asks for more after the last portion, so the course is
        // flown out before the hovering begins.
        if (passed == Course.Length)
        {
            Enter(AnimalState.Flying_Attack_Ready);
            return;
        }
        // Twelve corners go out as 0 to 3, 4 to 7 and 8 to 11; with ten, the last portion would
        // hold two. Only the last one tells the flight to stop at its end.
        var next = Math.Min(passed + Corners_At_Once, Course.Length);
        flight.Take(Course.AsSpan(passed..next), Cruise, stops: next == Course.Length);
        passed = next;
    }

    void Hover(float dt)
    {
        // It keeps turning to init_position, near which it will also look for a landing.
        flight!.Face(init_position, dt);
        if (checkTimer < Hovers)
            return;
        Enter(AnimalState.Flying_Glide_Landing);
        flight.Take_To_Ground(flight.Find_Landing(init_position), Cruise);
    }

    /// <summary>
    /// Called by its name, so renaming it would break the start. Only the owner changes the state,
    /// and a call that comes in any other state is ignored.
    /// </summary>
    [ByName]
    void OnStartFly()
    {
        if (view.IsMine && _characterState == AnimalState.Flying_Start)
            Enter(AnimalState.Flying_Move);
    }

    /// <summary>
    /// Also called by name and answered by the owner alone. The flight is ended before the dragon
    /// goes idle.
    /// </summary>
    [ByName]
    void OnFlyGlideToLandingEnd()
    {
        if (!view.IsMine || _characterState != AnimalState.Flying_Glide_Landing)
            return;
        flight!.End();
        Set_Idle();
    }
}

public sealed class Plain_Dragon_Network : Animal_Network<Plain_Dragon>;
public sealed class Plain_Dragon_Network_Ragdoll : Animal_Network_Ragdoll<Plain_Dragon>;
