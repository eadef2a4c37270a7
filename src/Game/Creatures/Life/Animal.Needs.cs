using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Thirst, hunger and wounds.</summary>
public abstract partial class Animal
{
    const float Gulp = 10;

    public Need thirst, hungry;

    /// <summary>Seconds of rest that heal the worst wounds.</summary>
    public float recovery_time = 60;

    float recovery_timer;

    /// <summary>Nothing keeps it lying when it is well.</summary>
    protected virtual bool Is_Rested => true;

    /// <summary>While it stands on its feet.</summary>
    protected virtual void Check_Needs(float dt)
    {
        hungry.Grow(dt);
        Check_Scent(dt);
        if (Scene.thirstZones.Count == 0)
            return;
        thirst.Grow(dt);
        if (thirst.Is_Urgent && _characterState is AnimalState.Idle or AnimalState.Walking)
            Set_Thirst();
    }

    protected void Set_Thirst()
    {
        if (Water() is not { } water)
            return;
        Enter(AnimalState.Thirst_Search);
        destination = water;
    }

    /// <summary>Where it drinks.</summary>
    protected virtual Vector3? Water() => Scene.thirstZones.Get_Best_Target(Object.Position)?.Position;

    /// <summary>It has drunk enough.</summary>
    protected virtual void Be_Quenched() => Set_Idle();

    void Go_To_Water()
    {
        Go(walk_speed, destination);
        var mouth = pivot_head;
        if (World.Land.WaterDepth(mouth.X, mouth.Z) > 0 || Has_Arrived)
            Enter(AnimalState.Thirst);
    }

    [ByName]
    protected void OnDrinking()
    {
        if (!view.IsMine || _characterState != AnimalState.Thirst)
            return;
        thirst.Take(Gulp);
        if (thirst.Is_Met)
            Be_Quenched();
    }

    protected void Check_Recovery(float dt)
    {
        if ((recovery_timer += dt) < 1)
            return;
        recovery_timer = 0;
        hp = MathF.Min(hp_max, hp + hp_max / recovery_time);
    }
}
