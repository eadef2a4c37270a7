using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Where a course leads through deep water, a crocodile swims along it all its life. Whoever falls in is dead at the first bite, and goes
/// round with it for a while.
/// </summary>
public sealed partial class Crocodile
{
    const float Dart_Speed = 3, Patrol_Speed = 1.5f; // m/s
    const float Carries_Seconds = 10;
    const float There = 1.5f; // metres from a place
    const float Snaps_From = 2.2f; // metres between its head and the prey

    List<Vector3> swimming_target = [];
    int swimming_target_focus;

    bool swims => swimming_target.Count > 0;

    protected override void Begin()
    {
        base.Begin();
        if (!nv.Floats)
            return;
        swimming_target = [.. World.Marked("Swimming_Target").OrderBy(one => Vector3.DistanceSquared(one, init_position))];
        if (swims)
            nv.Going = Going.Water;
    }

    protected override void Stream_Own(ref StateStream s)
    {
        base.Stream_Own(ref s);
        s.Value(ref swimming_target_focus, 0, byte.MaxValue);
    }

    void Patrol()
    {
        if (!swims)
        {
            Set_Idle();
            return;
        }
        var next = swimming_target[swimming_target_focus % swimming_target.Count];
        Go(Patrol_Speed, next);
        if (Is_At(next))
            swimming_target_focus = (swimming_target_focus + 1) % swimming_target.Count;
        if (jaws.Held != null && checkTimer >= Carries_Seconds)
            jaws.Let_Go();
    }

    void Dart()
    {
        if (predator is not { } prey || !Lives(prey))
        {
            Forget();
            Enter(AnimalState.Swimming);
            return;
        }
        Go(Dart_Speed, destination = prey.Place);
        nv.Yields = false;
        if (Flat(pivot_head - prey.Place) <= Snaps_From)
            Begin_Attack(1, AnimalState.SwimmingAttack);
        else if (Has_Arrived || !Can_Reach(prey))
            Enter(AnimalState.SwimmingPosition_Search); // he stands on land
    }

    void Swim_Home()
    {
        Go(Dart_Speed, destination = init_position);
        if (!Is_At(init_position) && !Has_Arrived)
            return;
        Forget();
        Enter(AnimalState.Swimming);
    }

    /// <summary>No player's animal outlives this bite. Whom it has, it takes along.</summary>
    void Drown()
    {
        Enter(AnimalState.Swimming);
        foreach (var one in Struck)
            if (one.Get<Player_Animal>() is { } player)
                DoHitReaction(0, one.Object, new(0, -Vector3.UnitY, player.hp_max));
    }

    bool Is_At(Vector3 place) => Flat(Object.Position - place) <= There;

    static float Flat(Vector3 way) => (way with { Y = 0 }).Length();
}
