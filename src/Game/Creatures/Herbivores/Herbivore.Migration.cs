using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// The great migration: where a map has a way for it, whole herds run from one end to the other, over everyone in their way.
/// Towards the end they shake off whoever hangs on them.
/// </summary>
public abstract partial class Herbivore
{
    const int Stages = 8, Wild_From = 6;

    Vector3[] route = [];
    int move_position_index;
    Every shake = new(.3f);

    /// <summary>Takes part, where there is a migration.</summary>
    protected virtual bool Migrates => false;

    protected override void Begin()
    {
        base.Begin();
        if (Migrates && World.FindTagged("Move End Position") is { } end)
            Set_Out(end.Position);
    }

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Idle when Takes_Its_Time && idle != 0: Stop(); break; // until its clip is over
            case AnimalState.Move_Big_Scale: Migrate(dt); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void Stand()
    {
        // Who has fallen, or rested, runs on.
        if (route.Length > 0 && checkTimer >= idleWaitTime && hp >= hp_max)
            Enter(AnimalState.Move_Big_Scale);
        else
            base.Stand();
    }

    protected override bool Is_Watchful => base.Is_Watchful && _characterState != AnimalState.Move_Big_Scale;

    protected override HIT_INFO? Ram() =>
        _characterState == AnimalState.Move_Big_Scale ? new(70, Object.Forward, _Animal_Data.damage) : base.Ram();

    protected override void Stream_Own(ref StateStream s)
    {
        if (route.Length > 0)
            s.Value(ref move_position_index, 0, Stages);
    }

    void Set_Out(Vector3 end)
    {
        var places = new List<SceneObject>();
        route = new Vector3[Stages + 1];
        for (var stage = 0; stage < Stages; stage++)
        {
            places.Clear();
            World.FindAllTagged($"Move Points {stage}", places);
            if (places.Count == 0)
            {
                World.Log.Write($"The migration has no place tagged \"Move Points {stage}\".");
                route = [];
                return;
            }
            route[stage] = places[World.Random.Whole(0, places.Count)].Position;
        }
        route[Stages] = end;
        init_position = route[3];
        Add_Ram(1.5f);
        Enter(AnimalState.Move_Big_Scale);
    }

    void Migrate(float dt)
    {
        Go(run_speed, route[move_position_index]);
        if (Vector3.Distance(Object.Position, route[move_position_index]) <= 3)
        {
            if (move_position_index == Stages)
            {
                Object.Remove();
                return;
            }
            move_position_index++;
        }
        if (move_position_index >= Wild_From && shake.Due(dt))
            Shake_Off();
    }
}
