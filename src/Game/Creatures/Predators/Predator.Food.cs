using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How it comes by its food: it takes from thieves, kills the living, and carries home what it leaves.</summary>
public abstract partial class Predator
{
    const float Close = 10; // metres: while it eats or sleeps, it minds nobody farther away
    const float Step_Back = 2.5f; // metres
    const float Finds_Way = .5f; // seconds

    /// <summary>It is out for food, and eats until it is full.</summary>
    protected bool hungry_flag;

    /// <summary>The name of the place where its kind lies, if the map has one.</summary>
    protected virtual string Den_Name => "";

    protected SceneObject? Den => World.FindNamed(Den_Name);

    Captured Load => Object.Need<Captured>();

    protected override bool Take_From(Animal_Data thief)
    {
        Go_At(thief);
        return true;
    }

    /// <summary>Undisturbed it prefers what is dead already; else it runs after the nearest prey that it hears.</summary>
    protected void Check_Prey()
    {
        if (!Is_Threatened_Within(Close) && Check_Carcass())
            return;
        if (Scene.herbivores.Get_Distance_Count(Object.Position, Hearing) > 0
            && Scene.herbivores.Get_Best_Target(Object.Position)?.Get<Animal_Data>() is { } prey)
            Go_At(prey);
    }

    /// <summary>Whom it was after is dead.</summary>
    protected virtual void Have_Killed(Animal_Data one)
    {
        if (hungry_flag)
            Eat_Of(one.Object);
        else
            Set_Idle();
    }

    protected override void Be_Full()
    {
        hungry_flag = false;
        Set_Idle();
    }

    /// <summary>Goes somewhere with what it eats of, and puts it down there.</summary>
    protected void Carry_Off(Vector3 to)
    {
        Set_Rest(to);
        if (eatting_ragdoll is { } food)
            Load.Take(food);
    }

    /// <summary>If there is one.</summary>
    protected void Go_To_Den()
    {
        if (Den is { } den)
            Set_Rest(den.Position);
    }

    /// <summary>Goes somewhere to lie down.</summary>
    protected void Set_Rest(Vector3 at)
    {
        Enter(AnimalState.Resting_Search);
        destination = at;
    }

    protected virtual void Lie_Down() => Enter(AnimalState.Resting);

    void Go_To_Rest()
    {
        Go(walk_speed, destination);
        if (Vector3.Distance(Object.Position, destination) > 1 && (checkTimer < Finds_Way || !Has_Arrived))
            return;
        if (Load.Part == null)
        {
            Lie_Down();
            return;
        }
        // Beside what it has brought, not on it.
        var away = (Object.Position - Load.Part.Body.Position) with { Y = 0 };
        Load.Let_Go();
        checkTimer = 0;
        destination = World.Land.Grounded(Object.Position + away * (Step_Back / MathF.Max(away.Length(), .1f)));
    }
}
