using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How it leaves its hall: up through the hole in the roof, over the rock, and down on the field.</summary>
public sealed partial class BossDragon
{
    const float Narrow = 18; // metres from the hole within which it keeps its wings close
    const float Below_The_Hole = 13; // metres above the ground, when it has come there

    Vector3[]? course;
    bool has_pierced;

    /// <summary>It is still below the mountain. When it has left, the fallen come back at the field, on every client.</summary>
    public bool caveFlag
    {
        get;
        private set
        {
            if (field && !value && World.Find<RespawnManager>() is { } respawn)
            {
                respawn.Set_Respawn(0, false);
                respawn.Set_Respawn(1, true);
            }
            field = value;
        }
    } = true;

    // Whoever joins during the flight must know it too.
    Vector3[] Move_Points_0 => course ??= Game.Index.Course(World, "Move Points 0");

    protected override void After_Fall()
    {
        if (_characterState == AnimalState.Flying_Start)
            Arrive();
        else
            base.After_Fall();
    }

    void Leave_Cave()
    {
        caveFlag = false;
        Set_Out(AnimalState.Flying_Start);
    }

    void Fly_Out()
    {
        if (flight!.Aloft)
        {
            // Its last clip may have been cut short.
            if (!flight.Flies && checkTimer > Longest_Start)
                Arrive();
            return;
        }
        Stop();
        if (checkTimer > Longest_Start)
            OnStartFly();
    }

    /// <summary>From now on the field is its home, wherever it has come down.</summary>
    void Arrive()
    {
        flight!.End();
        init_position = World.Land.Find("Field_Init_Position")?.At ?? Object.Position;
        Enter(AnimalState.Scream);
    }

    void Show_Flight()
    {
        flight!.Show(_Animator, starts: _characterState == AnimalState.Flying_Start);
        var pierces = flight.Flies && Move_Points_0 is [var hole, ..] && Vector3.Distance(Object.Position, hole) < Narrow;
        _Animator.Set("pierce", pierces);
        if (pierces && !has_pierced)
            World.Falling_Rocks(Object.Position, radius: 12, height: 30);
        has_pierced = pierces;
    }

    [ByName]
    void OnStartFly()
    {
        if (!view.IsMine || flight!.Aloft || _characterState != AnimalState.Flying_Start)
            return;
        if (Move_Points_0 is not [var hole, ..])
            Arrive();
        else
            flight.Take([World.Land.Grounded(hole) + new Vector3(0, Below_The_Hole, 0), .. Move_Points_0], Cruise, stops: true);
    }

    [ByName]
    void OnFlyingEnd()
    {
        if (view.IsMine && _characterState == AnimalState.Flying_Start)
            Arrive();
    }
}
